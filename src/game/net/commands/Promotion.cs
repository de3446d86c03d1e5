/*
 * Fetches news, adverts and events, and claims what they give. Most calls go through Send, which
 * puts the player's id and token first. The two that use client.request directly send neither, so
 * they don't depend on a signed-in player. Results reach the callbacks and are not stored here.
 */
using Glimmerix.Messages;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>Banners, adverts and events, which the operator runs beside the game.</summary>
public abstract class Promotion : ICommand
{
    public static Call getNewsData(Action<Call, List<News>?>? callback) =>
        Send("getNewsData", Reply(callback));

    public static Call getAdminInfo(Action<Call, List<ADInfo>?>? callback) =>
        Send("getAdminInfo", Reply(callback));

    /// <summary>Asks for the reward of an advert that was watched.</summary>
    public static Call provideAdminReward(Action<Call, List<RecentProvide>?>? callback, ADType type) =>
        Send("provideAdminReward", Reply(callback), (short)type);

    public static Call getCollectEventInfo(Action<Call, CollectEventInfo?>? callback, short code) =>
        Send("getCollectEventInfo", Reply(callback), code);

    /// <summary>Opens a box of a collect event.</summary>
    public static Call playGotcha(Action<Call, PlayGotcha?>? callback, int code, CollectEventBoxOpenType type) =>
        Send("playGotcha", Reply(callback), code, (short)type);

    /// <summary>
    /// Sends the known notice version as its only parameter. Moving this call to Send would put the
    /// id and token before it and change the parameter order.
    /// </summary>
    public static Call getGMEvent(Action<Call, GameEventInfo?>? callback) =>
        client.request(Reply(callback), ignoreAsset: false, "Promotion", "getGMEventInfo", ServerNoticeControl.ServerNoticeVersion);

    /// <summary>
    /// The server answers with a bare list, which is wrapped here. Null stays null, so a failed
    /// call can be told from an empty list, which gives an UpdateNotice without entries.
    /// </summary>
    public static Call getUpdateNoticeData(Action<Call, UpdateNotice?>? callback) =>
        client.request(
            Reply(callback, (List<UpdateNoticeInfo>? notices) => notices == null ? null : new UpdateNotice { noticeInfo = notices }),
            ignoreAsset: false, "Promotion", "getNoticePopupData");

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Promotion", method, ignoreAsset: false, reply, paramz);
}
