using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>Rewards for coming every day.</summary>
[Unbuilt]
public static class AttendanceSystemControl
{
    public static void Open() { }
    public static void Close() { }
    public static void GetPlaytimeAttendanceInfo(Action<int, PlaytimeAttendance?> callback, short code, int step) { }
    public static void GetNewAndComebackAttendanceInfo(Action<int> callback) => callback((int)ResponseCode.OK);
    public static void CheckEventAttendanceInfo(Action<int> callback) => callback((int)ResponseCode.OK);
}
