using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>Shows the offers that pop up.</summary>
[Unbuilt]
public static class PopupListStoreAssist
{
    public static void Open(Action? callback, bool isAuto, bool hasCheckBox, bool isLink, AttendanceType type, bool isAttendance) =>
        callback?.Invoke();
}
