namespace Glimmerix.Storage;

/// <summary>The game's texts, by locale code.</summary>
public static class LocaleControl
{
    [Unbuilt]
    public static string GetString(int code32) => "";

    /// <summary>In the language of the device, before the player's own is known.</summary>
    [Unbuilt]
    public static string GetString_DeviceLanguage(int code32) => "";
}
