namespace Glimmerix.Accounts;

/// <summary>Signing in and out.</summary>
public static class LoginControl
{
    [Unbuilt]
    public static bool IsGuest => true;

    [Unbuilt]
    public static bool IsLogined => false;

    /// <summary>The player's ticket of the login queue; 0 outside it.</summary>
    [Unbuilt]
    public static ulong SequentialLoginID => 0;

    [Unbuilt]
    public static void SequentialLoginCancel() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void ClearAccount(bool isDeleteQuorvaAccountData) { }

    /// <summary>Signs in again with the stored account, and answers 1000, or -1000 when there is none.</summary>
    [Unbuilt]
    public static void UpdateAccessToken(Action<int> callback) => callback(-1000);
}
