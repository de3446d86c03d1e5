namespace Glimmerix.Platforms;

/// <summary>Tells the analytics what the player does.</summary>
public static class TrackingControl
{
    [Unbuilt]
    public static void Open(string versionString) { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static void StartSession() { }

    [Unbuilt]
    public static void EndSession() { }

    [Unbuilt]
    public static void TrackEvent_iOSDeviceInfo(string category, string name) { }
}
