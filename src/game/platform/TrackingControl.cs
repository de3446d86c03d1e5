namespace Glimmerix.Platforms;

/// <summary>Tells the analytics what the player does.</summary>
public static class TrackingControl
{
    [Unbuilt]
    public static void TrackEvent_iOSDeviceInfo(string category, string name) { }
}
