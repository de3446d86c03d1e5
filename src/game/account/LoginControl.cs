namespace Glimmerix.Accounts;

/// <summary>Signing in and out.</summary>
public static class LoginControl
{
    public static int NicknameMinLength { get; set; } = 2;
    public static int NicknameMaxLength { get; set; } = 12;
    public static int PasswordMinLength { get; set; } = 6;
    public static int PasswordMaxLength { get; set; } = 20;
    public static int QuorvaAccountID_MinLength { get; set; } = 6;
    public static int QuorvaAccountID_MaxLength { get; set; } = 20;

    // In seconds: a shorter wait in the login queue isn't shown, a longer one isn't begun.
    public static int sequentialLoginPopupSkipTime { get; set; } = 3;
    public static int sequentialLoginMaxWaitTime { get; set; } = 1800;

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
