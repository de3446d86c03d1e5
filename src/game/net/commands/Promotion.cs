using Glimmerix.Messages;

namespace Glimmerix.Net;

/// <summary>What the operator runs beside the game: banners, ads, events.</summary>
public abstract class Promotion : ICommand
{
    public static Client.NetworkHandler getNewsData(Action<Client.NetworkHandler, List<News>?>? callback) =>
        Send("getNewsData", Reply(callback));

    public static Client.NetworkHandler getAdminInfo(Action<Client.NetworkHandler, List<ADInfo>?>? callback) =>
        Send("getAdminInfo", Reply(callback));

    /// <summary>The reward for a watched ad.</summary>
    public static Client.NetworkHandler provideAdminReward(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, ADType type) =>
        Send("provideAdminReward", Reply(callback), (short)type);

    public static Client.NetworkHandler getCollectEventInfo(Action<Client.NetworkHandler, CollectEventInfo?>? callback, short code) =>
        Send("getCollectEventInfo", Reply(callback), code);

    /// <summary>Opens a box of a collect event.</summary>
    public static Client.NetworkHandler playGotcha(
        Action<Client.NetworkHandler, PlayGotcha?>? callback, int code, CollectEventBoxOpenType type) =>
        Send("playGotcha", Reply(callback), code, (short)type);

    public static Client.NetworkHandler getGMEvent(Action<Client.NetworkHandler, GameEventInfo?>? callback) =>
        client.request(Reply(callback), false, "Promotion", "getGMEventInfo", ServerNoticeControl.ServerNoticeVersion);

    public static Client.NetworkHandler getUpdateNoticeData(Action<Client.NetworkHandler, UpdateNotice?>? callback) =>
        client.request(
            Reply<List<UpdateNoticeInfo>>((handle, notices) =>
                callback?.Invoke(handle, notices == null ? null : new UpdateNotice { noticeInfo = notices })),
            false, "Promotion", "getNoticePopupData");

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("Promotion", method, false, reply, paramz);
}
