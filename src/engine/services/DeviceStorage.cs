namespace Glimmerix.Engine;

/// <summary>What may be wrong with the preferences and the secrets, on which a player's account hangs.</summary>
public static class DeviceStorage
{
    /// <summary>Whether either was damaged beyond repair. It stays so, also after a new start, until <see cref="AcceptLoss"/>.</summary>
    public static bool IsLost => Either(static file => file.IsLost);

    /// <summary>Whether either could not be written the last time.</summary>
    public static bool IsUnsaved => Either(static file => file.IsUnsaved);

    public static void AcceptLoss() => Either(static file => file.AcceptLoss());

    static bool Either(Func<ValueFile, bool> question) => Preferences.Ask(question) | SecureStore.Ask(question);
}
