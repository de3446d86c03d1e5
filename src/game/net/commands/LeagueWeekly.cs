/*
 * Sends the weekly league's calls for the signed-in player through one helper; where a call uses
 * Reply, the caller gets a typed result, or null if the call has failed.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The weekly league.</summary>
public abstract class LeagueWeekly : ICommand
{
    public static Call getRank(Action<Call, LeagueWeeklyInfo?>? callback) =>
        Send("getRank", Reply(callback));

    public static Call getWeeklyReward(Action<Call, LeagueWeeklyReward?>? callback) =>
        Send("getReward", Reply(callback));

    public static Call takeLeagueGiftAll(Action<Call, List<GiveSendHeadphone>?>? callback) =>
        Send("takeLeagueGiftAll", Reply(callback));

    /// <summary>
    /// The callback goes to the client unwrapped, so the caller has to look at the call itself for
    /// success.
    /// </summary>
    public static Call jumpUp(Action<Call>? callback) => Send("jumpUp", callback);

    static Call Send(string method, Action<Call>? reply) => Signed("LeagueWeekly", method, ignoreAsset: false, reply);
}
