namespace Glimmerix.Net;

/// <summary>The player's profile, and other players'.</summary>
public abstract partial class Account
{
    public static Client.NetworkHandler changeLanguage(Action<Client.NetworkHandler>? callback, short language) =>
        Send("changeLanguage", callback, language);

    public static Client.NetworkHandler changeProfileImage(Action<Client.NetworkHandler>? callback, int profileCode) =>
        Send("changeProfileImage", callback, profileCode);

    public static Client.NetworkHandler buyProfileImage(Action<Client.NetworkHandler>? callback, int code) =>
        Signed("Account", "buyProfileImage", true, callback, code);

    /// <summary>Gives the codes of the bought profile pictures.</summary>
    public static Client.NetworkHandler getBuyProfileImage(Action<Client.NetworkHandler, List<int>?>? callback) =>
        Signed("Account", "getBuyProfileImage", true, Reply(callback));

    public static Client.NetworkHandler getUserData(Action<Client.NetworkHandler, Player?>? callback) =>
        Send("getUserData", AnyReply<LoginResponse>((handle, reply) =>
        {
            if (reply?.player is { } player)
            {
                player.nickname = reply.nickname;
                TakePlayer(player);
            }

            callback?.Invoke(handle, reply?.player);
        }));

    /// <summary>Another player's data; the caller reads the reply.</summary>
    public static Client.NetworkHandler getUserData(Action<Client.NetworkHandler>? callback, long searchUserObjectID) =>
        Send("getUserData", callback, searchUserObjectID);

    public static Client.NetworkHandler getUserDataWithNickname(Action<Client.NetworkHandler, User?>? callback, string nickname) =>
        Send("getUserDataWithNickname", AnyReply(callback), nickname);

    public static Client.NetworkHandler searchUser(Action<Client.NetworkHandler, List<SearchUserInfo>?>? callback, string nickname) =>
        Send("searchUser", Reply(callback), nickname);

    public static Client.NetworkHandler isValidNickname(Action<Client.NetworkHandler>? callback, string nickname) =>
        Send("isValidNickname", callback, nickname);

    public static Client.NetworkHandler changeNickname(Action<Client.NetworkHandler>? callback, string nickname) =>
        Send("changeNickname", callback, nickname);

    public static Client.NetworkHandler getMyLobbyBgList(Action<Client.NetworkHandler>? callback) => Send("getMyLobbyBgList", callback);

    public static Client.NetworkHandler changeMyLobbyBg(Action<Client.NetworkHandler>? callback, short code) =>
        Send("changeMyLobbyBg", callback, code);

    public static Client.NetworkHandler changeLobbyBgList(Action<Client.NetworkHandler>? callback, int newBgCode, bool equip) =>
        Send("changeLobbyBgList", callback, newBgCode, equip);

    public static Client.NetworkHandler getMyInfo(Action<Client.NetworkHandler, PlayerInfo?>? callback, long targetUserObjectID) =>
        Send("getMyInfo", Reply(callback), targetUserObjectID);

    public static Client.NetworkHandler changeMyInfo(
        Action<Client.NetworkHandler>? callback, PlayerInfoCategory category, long numberValue, string? strValue) =>
        Send("changeMyInfo", callback, (int)category, numberValue, strValue);

    public static Client.NetworkHandler getStatistics(Action<Client.NetworkHandler, List<StatisticsInfo>?>? callback, long targetUserObjectID) =>
        Send("getStatistics", Reply(callback), targetUserObjectID);

    public static Client.NetworkHandler setStatistics(
        Action<Client.NetworkHandler>? callback, StatisticsInfoType type, string target, int value) =>
        Send("setStatistics", callback, (short)type, target, value);

    public static Client.NetworkHandler getUserMusicContentsStatus(Action<Client.NetworkHandler, List<MusicContentInfo>?>? callback) =>
        Send("getUserMusicContentsStatus", Reply(callback));

    public static Client.NetworkHandler unlockUserMusicContents(
        Action<Client.NetworkHandler, MusicContentInfo?>? callback, short contentsCode, short type) =>
        Send("unlockUserMusicContents", Reply(callback), contentsCode, type);

    public static Client.NetworkHandler requestReward(Action<Client.NetworkHandler>? callback, string type) =>
        Send("requestReward", callback, type);

    public static Client.NetworkHandler checkQRCodeCouponUseAndProvide(Action<Client.NetworkHandler>? callback, string couponCode) =>
        Send("checkQRCodeCouponUseAndProvide", callback, couponCode);

    /// <summary>Tells the device's advertising id. It goes without the access token.</summary>
    public static Client.NetworkHandler changeADID(Action<Client.NetworkHandler>? callback, string value, int platform) =>
        client.request(callback, false, "Account", "changeADID", Client.userObjectID, value, platform);

    public static void savePlayTime(int playTimeTakeable, int playTimeStatus) => Send("savePlayTime", null, playTimeTakeable, playTimeStatus);
}
