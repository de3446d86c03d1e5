/*
 * Sends the calls that read or change a player's profile: pictures, nickname, lobby backgrounds,
 * statistics and rewards. Most go through the class's Send, which signs them with ignoreAsset
 * false; the two for bought pictures call Signed themselves to pass true. Typed answers are
 * unwrapped by Reply or AnyReply before the callback runs. Only getUserData changes the client's
 * own state; after the other calls, the caller has to update whatever it shows or keeps.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The player's profile, and other players'.</summary>
public abstract partial class Account
{
    public static Call changeLanguage(Action<Call>? callback, short language) =>
        Send("changeLanguage", callback, language);

    public static Call changeProfileImage(Action<Call>? callback, int profileCode) =>
        Send("changeProfileImage", callback, profileCode);

    /// <summary>
    /// Goes to Signed directly, because Send has no way to pass ignoreAsset true.
    /// </summary>
    public static Call buyProfileImage(Action<Call>? callback, int code) =>
        Signed("Account", "buyProfileImage", ignoreAsset: true, callback, code);

    /// <summary>Gives the codes of the bought profile pictures.</summary>
    public static Call getBuyProfileImage(Action<Call, List<int>?>? callback) =>
        Signed("Account", "getBuyProfileImage", ignoreAsset: true, Reply(callback));

    /// <summary>
    /// Besides giving the player to the callback, sets Client.userObjectID through TakePlayer. If
    /// the reply has no player, the id stays as it was and the callback gets null.
    /// </summary>
    public static Call getUserData(Action<Call, Player?>? callback) =>
        Send("getUserData", AnyReply<LoginResponse>((handle, reply) =>
        {
            if (reply?.player is { } player)
            {
                // The nickname comes beside the player in the reply, not inside it, so it must be
                // copied before the callback sees the player.
                player.nickname = reply.nickname;
                TakePlayer(player);
            }

            callback?.Invoke(handle, reply?.player);
        }));

    public static Call getUserDataWithNickname(Action<Call, User?>? callback, string nickname) =>
        Send("getUserDataWithNickname", AnyReply(callback), nickname);

    public static Call searchUser(Action<Call, List<SearchUserInfo>?>? callback, string nickname) =>
        Send("searchUser", Reply(callback), nickname);

    public static Call isValidNickname(Action<Call>? callback, string nickname) =>
        Send("isValidNickname", callback, nickname);

    public static Call changeNickname(Action<Call>? callback, string nickname) =>
        Send("changeNickname", callback, nickname);

    public sealed class MyLobbyBgData
    {
        public int bgCode { get; set; }
    }

    public static Call getMyLobbyBgList(Action<Call, List<MyLobbyBgData>?>? callback) => Send("getMyLobbyBgList", Reply(callback));

    public static Call changeMyLobbyBg(Action<Call>? callback, short code) =>
        Send("changeMyLobbyBg", callback, code);

    public static Call changeLobbyBgList(Action<Call>? callback, int newBgCode, bool equip) =>
        Send("changeLobbyBgList", callback, newBgCode, equip);

    /// <summary>
    /// The player is picked by the id passed in, not by Client.userObjectID.
    /// </summary>
    public static Call getMyInfo(Action<Call, PlayerInfo?>? callback, long targetUserObjectID) =>
        Send("getMyInfo", Reply(callback), targetUserObjectID);

    /// <summary>
    /// Both values are sent whatever the category, so the caller fills the one that the category
    /// uses; strValue may be null.
    /// </summary>
    public static Call changeMyInfo(Action<Call>? callback, PlayerInfoCategory category, long numberValue, string? strValue) =>
        Send("changeMyInfo", callback, (int)category, numberValue, strValue);

    public static Call getStatistics(Action<Call, List<StatisticsInfo>?>? callback, long targetUserObjectID) =>
        Send("getStatistics", Reply(callback), targetUserObjectID);

    /// <summary>
    /// The type travels as a short, whereas changeMyInfo sends its category as an int, so new enum
    /// values must fit a short.
    /// </summary>
    public static Call setStatistics(Action<Call>? callback, StatisticsInfoType type, string target, int value) =>
        Send("setStatistics", callback, (short)type, target, value);

    public static Call getUserMusicContentsStatus(Action<Call, List<MusicContentInfo>?>? callback) =>
        Send("getUserMusicContentsStatus", Reply(callback));

    public static Call unlockUserMusicContents(Action<Call, MusicContentInfo?>? callback, short contentsCode, short type) =>
        Send("unlockUserMusicContents", Reply(callback), contentsCode, type);

    public static Call requestReward(Action<Call>? callback, string type) =>
        Send("requestReward", callback, type);

    public static Call checkQRCodeCouponUseAndProvide(Action<Call>? callback, string couponCode) =>
        Send("checkQRCodeCouponUseAndProvide", callback, couponCode);

    /// <summary>
    /// Passes no callback and returns no handle, so the caller can't learn whether the save
    /// succeeded. A login reply carries two values of the same names.
    /// </summary>
    public static void savePlayTime(int playTimeTakeable, int playTimeStatus) =>
        Send("savePlayTime", null, playTimeTakeable, playTimeStatus);
}
