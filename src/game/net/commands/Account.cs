using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The player's identity: signing in, linking accounts, and the session's token.</summary>
public abstract partial class Account : ICommand
{
    /// <summary>After a failed login there is no player and no id, the date is the earliest one, and the rest is 0.</summary>
    public delegate void LoginResult(
        Call handle, Player? player, DateTime createdAt, long? authObjectID, int playTimeTakeable, int playTimeStatus);

    /// <summary>Makes an id and a password for this device. <see cref="createAccount"/> then makes the account.</summary>
    public static Call createAuthentication(Action<Call, Authentication?>? callback) =>
        client.request(Reply(callback), ignoreAsset: false, "Account", "createAuthentication");

    public static Call createAccount(
        Action<Call>? callback, AuthProvider authProvider, string authProviderUserID, string authProviderAccessToken,
        string nickname, short languageCode, Channel channel) =>
        client.request(
            callback, ignoreAsset: false, "Account", "createAccount",
            (int)authProvider, authProviderUserID, authProviderAccessToken, nickname, languageCode, (short)channel);

    public static Call createSNSAccount(
        Action<Call>? callback, AuthProvider authProvider, string authProviderUserID, string authProviderAccessToken,
        int snsChannel, string idToken, string nickname, short languageCode, Channel deviceType) =>
        client.request(
            callback, ignoreAsset: false, "Account", "createSNSAccount",
            (int)authProvider, authProviderUserID, authProviderAccessToken, snsChannel, idToken, nickname, languageCode, (short)deviceType);

    /// <param name="isUpdateAccessToken">Renews an expired session. The call is sent before all that are waiting.</param>
    public static Call login(
        LoginResult? callback, AuthProvider authProvider, string authProviderUserID, string authProviderAccessToken, string versionString,
        Channel channel, bool immediately, bool isUpdateAccessToken, bool isIgnoreAssetUpdate)
    {
        object?[] paramz = [(int)authProvider, authProviderUserID, authProviderAccessToken, (short)channel, versionString, immediately];
        Action<Call> reply = LoggedIn(callback);
        return TakePlayerFirst(isUpdateAccessToken
            ? client.requestFront(reply, isIgnoreAssetUpdate, "Account", "login", paramz)
            : client.request(reply, isIgnoreAssetUpdate, "Account", "login", paramz));
    }

    public static Call loginSNS(LoginResult? callback, string idToken, string versionString, Channel device, int snsChannel) =>
        TakePlayerFirst(
            client.request(LoggedIn(callback), ignoreAsset: false, "Account", "loginSNS", snsChannel, idToken, (int)device, versionString));

    public static Call leave(
        Action<Call>? callback, AuthProvider authProvider, string authProviderUserID, string currentAuthProviderAccessToken) =>
        Send("leave", callback, (int)authProvider, authProviderUserID, currentAuthProviderAccessToken);

    /// <summary>
    /// If a new access token has come, confirms it with the server and uses it from then on. Then it runs the callback, with the confirming
    /// call if there was one. Every reply goes through here before its own callback runs.
    /// </summary>
    public static void ApplyAccessToken(Action<Call?> callback)
    {
        if (!Client.isRefreshAccessToken)
        {
            callback(null);
            return;
        }

        Client.isRefreshAccessToken = false;
        Send("applyAccessToken", handle =>
        {
            client.AdoptNextToken();
            callback(handle);
        });
    }

    public static Call changeAuthentication(
        Action<Call, List<RecentProvide>?>? callback, long authObjectId, string curAuthAccessToken, AuthProvider authProvider,
        string newAuthUserID, string newAuthAccessToken, Channel newChannel) =>
        Send(
            "changeAuthentication", Reply(callback),
            authObjectId, curAuthAccessToken, (int)authProvider, newAuthUserID, newAuthAccessToken, (int)newChannel);

    /// <summary>Tells whether a social account has a player.</summary>
    public static Call checkSNS(Action<Call, bool>? callback, string idToken, int snsChannel) =>
        client.request(
            AnyReply<SignedReply>((handle, reply) => callback?.Invoke(handle, reply?.isSigned ?? false)),
            ignoreAsset: false, "Account", "checkSNS", snsChannel, idToken);

    public static Call connectSNS(Action<Call>? callback, string idToken, int snsChannel) =>
        Send("connectSNS", callback, snsChannel, idToken);

    public static Call disconnectSNSBegin(Action<Call, DisconnectResponse?>? callback) =>
        Send("disconnectSNSBegin", AnyReply(callback));

    public static Call disconnectSNSConfirm(Action<Call>? callback) => Send("disconnectSNSConfirm", callback);

    /// <summary>Turns the player's account into one of the account service.</summary>
    public static Call conversion(Action<Call>? callback, string idToken) =>
        Send("conversion", callback, (int)SNSPlatformType.QUORVA_ACCOUNT, idToken);

    public static Call disconnectQuorvaSSO(Action<Call, DisconnectResponse?>? callback, string idToken) =>
        Send("disconnectQuorvaSSO", AnyReply(callback), idToken);

    public static Call checkQuorvaSSOReward(Action<Call, CheckQuorvaSSORewardEntity?>? callback, string quorvaid_token) =>
        Send("checkQuorvaSSOReward", AnyReply(callback), quorvaid_token);

    /// <summary>Gives the user id and password that belong to an Apple sign-in.</summary>
    public static Call checkAppleID(Action<Call, string, string>? callback, string authoricationCode) =>
        client.request(
            AnyReply<AppleReply>((handle, reply) => callback?.Invoke(handle, reply?.userId ?? "", reply?.password ?? "")),
            ignoreAsset: false, "Account", "checkAppleID", authoricationCode);

    public static Call DeleteAppleTokenData(long userObjectID, string accessToken, string authorizationCode, Action<Call>? callback) =>
        client.request(callback, ignoreAsset: false, "Account", "deleteAppleTokenData", userObjectID, accessToken, authorizationCode);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Account", method, ignoreAsset: false, reply, paramz);

    /// <summary>Sets the player's id before the login's token is confirmed, since the token is only valid with that id.</summary>
    static Call TakePlayerFirst(Call login)
    {
        login.request.accept = handle => TakePlayer(Result<LoginResponse>(handle)?.player);
        return login;
    }

    static void TakePlayer(Player? player)
    {
        if (player != null)
            Client.userObjectID = player.objectID;
    }

    static Action<Call> LoggedIn(LoginResult? callback) => handle =>
    {
        LoginResponse? reply = Result<LoginResponse>(handle);
        if (reply?.player is { } player)
        {
            player.specialUserCode = reply.specialUserCode;
            player.nickname = reply.nickname;
            player.userType = reply.userType;
        }

        DateTime createdAt = reply?.createdAt > 0 ? TimeExtension.MsToDateTime(reply.createdAt) : DateTime.MinValue;
        callback?.Invoke(handle, reply?.player, createdAt, reply?.authObjectID, reply?.playTimeTakeable ?? 0, reply?.playTimeStatus ?? 0);
    };

    sealed class SignedReply
    {
        public bool isSigned { get; set; }
    }

    sealed class AppleReply
    {
        public string? userId { get; set; }
        public string? password { get; set; }
    }
}
