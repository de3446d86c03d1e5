/*
 * Keeps the switch for debug events in the preferences, so it outlasts a restart. The methods for
 * sessions, user data and events have empty bodies here, so calling them sends nothing. The switch
 * works without Open.
 */
namespace Glimmerix.Platforms;

/// <summary>Tells the analytics what the player does.</summary>
public static class TrackingControl
{
    /// <summary>
    /// Names the stored switch. Under another key, a choice already saved would no longer be found.
    /// </summary>
    const string DebugEventKey = "iOS_DebugEvent_On";

    /// <summary>Whether the steps of the start are told too.</summary>
    public static bool iOSDebugEventOn
    {
        // Only a stored 1 counts as on; other numbers read as false.
        get => Preferences.GetInt(DebugEventKey) == 1;
        set => Preferences.SetInt(DebugEventKey, value ? 1 : 0);
    }

    [Unbuilt]
    public static void Open(string versionString) { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static void StartSession() { }

    [Unbuilt]
    public static void EndSession() { }

    [Unbuilt]
    public static void SetCustomCohort(int variableIndex, string value) { }

    [Unbuilt]
    public static void SetUserLevel(int userLevel) { }

    [Unbuilt]
    public static void SetTargetingData(string userGroup, int userData) { }

    [Unbuilt]
    public static void TrackEvent(
        string? category, string name, string? parameter1, string? parameter2,
        string? value1Name, long value1, string? value2Name, long value2, string? value3Name, long value3) { }

    [Unbuilt]
    public static void TrackEvent_iOSDeviceInfo(string category, string name) { }
}
