/*
 * Gives callers fixed answers, with no end time and no marks, and OpenPopupStore runs its callback
 * at once whatever the type, so a flow that waits on it goes on.
 */
using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The daily gifts of events.</summary>
[Unbuilt]
public static class EventAttendanceControl
{
    public static short GiftBoxCode { get; set; } = 1504;

    public static void Open() { }
    public static DateTime? NewAndComebackEndTime => null;
    public static bool IsUpdateNewAndComebackAttendanceButton() => false;
    public static bool IsNewAndComebackAttendance() => false;
    public static bool IsNewMark() => false;
    public static void OpenPopupStore(Action? callback, AttendanceType type) => callback?.Invoke();
}
