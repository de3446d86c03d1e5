namespace Glimmerix.Engine;

/// <summary>Says whether the preferences and the secrets are in order. The player's account depends on both.</summary>
public static class DeviceStorage
{
    /// <summary>Reads both. If the system refuses, this throws before the game could take the player for a new one.</summary>
    public static void Open() => Either(static _ => false);

    /// <summary>Whether one of them was damaged beyond repair. Restarts keep this, until <see cref="AcceptLoss"/>.</summary>
    public static bool IsLost => Either(static file => file.IsLost);

    /// <summary>Whether one of the two could not be written the last time.</summary>
    public static bool IsUnsaved => Either(static file => file.IsUnsaved);

    public static void AcceptLoss() => Either(static file => file.AcceptLoss());

    static bool Either(Func<ValueFile, bool> question) => Preferences.Ask(question) | SecureStore.Ask(question);
}
