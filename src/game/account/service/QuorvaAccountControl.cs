using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>The maker's own accounts. Nobody can sign in to one yet.</summary>
[Unbuilt]
public static class QuorvaAccountControl
{
    // The content says so: whether joining is possible, and whether the player is to be told what it brings.
    public static bool _isEnableQuorvaAccountJoin { get; set; } = true;
    public static bool _isQuorvaAccountJoinEventPopup { get; set; }

    /// <summary>The next visit to the lobby tells about joining.</summary>
    public static bool _isViewJoinEvent { get; set; }

    public static string GetUserID() => "";
    public static string GetEmail() => "";
    public static void ViewMyGamePage() { }
    public static bool GetEnableReward() => false;
    public static void GetInfo(string accessToken, Action<bool, QuorvaAccountInfoEntity?> callback) => callback(false, null);
    public static void RefreshAccessToken(bool isNotice, Action<bool> callback) => callback(false);
    public static void FindID(string email, string region, Action<bool> callback) => callback(false);
    public static void FindPassword(string email, string region, Action<bool> callback, bool isNotice) => callback(false);
    public static void DeleteQuorvaAccountData() => LoginControl.ConnectingQuorvaAccountStep = 0;
    public static void RequestQuorvaAccountReward(Action<bool> callback) => callback(false);
}
