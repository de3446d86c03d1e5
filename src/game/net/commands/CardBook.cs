namespace Glimmerix.Net;

/// <summary>The collection of all cards that a player ever held.</summary>
public abstract class CardBook : ICommand
{
    public static Client.NetworkHandler getList(Action<Client.NetworkHandler, CardBookInfo?>? callback, long targetUserObjectID) =>
        Send("getList", AnyReply(callback), targetUserObjectID);

    /// <param name="cardObjectIDList">A JSON list of card object ids.</param>
    public static Client.NetworkHandler regist(
        Action<Client.NetworkHandler, List<CardBookThemePointData>?>? callback, string cardObjectIDList) =>
        Send("regist", Reply(callback), cardObjectIDList);

    public static Client.NetworkHandler getReward(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long achievementCode, short achievementType) =>
        Send("getReward", Reply(callback), achievementCode, achievementType);

    public static Client.NetworkHandler setFavoriteGroup(Action<Client.NetworkHandler>? callback, IEnumerable<int> groupCodeList) =>
        Send("setFavoriteGroup", callback, WireJson.Write(groupCodeList));

    public static Client.NetworkHandler getFavoriteGroup(Action<Client.NetworkHandler, List<int>?>? callback) =>
        Send("getFavoriteGroup", AnyReply(callback));

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("CardBook", method, false, reply, paramz);
}
