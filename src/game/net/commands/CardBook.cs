/*
 * Sends the calls for the player's card collection: its contents, registering cards, achievement
 * rewards and favourite groups. All go through Send, which signs them for the server's CardBook
 * class, and the callbacks get the unwrapped answers.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The collection of all cards that a player ever held.</summary>
public abstract class CardBook : ICommand
{
    public static Call getList(Action<Call, CardBookInfo?>? callback, long targetUserObjectID) =>
        Send("getList", AnyReply(callback), targetUserObjectID);

    /// <param name="cardObjectIDList">A JSON list of card object ids.</param>
    public static Call regist(Action<Call, List<CardBookThemePointData>?>? callback, string cardObjectIDList) =>
        Send("regist", Reply(callback), cardObjectIDList);

    public static Call getReward(Action<Call, List<RecentProvide>?>? callback, long achievementCode, short achievementType) =>
        Send("getReward", Reply(callback), achievementCode, achievementType);

    /// <summary>
    /// Takes the codes themselves and writes the JSON here, whereas regist expects text that is
    /// already JSON.
    /// </summary>
    public static Call setFavoriteGroup(Action<Call>? callback, IEnumerable<int> groupCodeList) =>
        Send("setFavoriteGroup", callback, WireJson.Write(groupCodeList));

    public static Call getFavoriteGroup(Action<Call, List<int>?>? callback) =>
        Send("getFavoriteGroup", AnyReply(callback));

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("CardBook", method, ignoreAsset: false, reply, paramz);
}
