namespace Glimmerix.Net;

/// <summary>The weekly league.</summary>
public abstract class LeagueWeekly : ICommand
{
    public static Client.NetworkHandler getRank(Action<Client.NetworkHandler, LeagueWeeklyInfo?>? callback) =>
        Send("getRank", Reply(callback));

    public static Client.NetworkHandler getWeeklyReward(Action<Client.NetworkHandler, LeagueWeeklyReward?>? callback) =>
        Send("getReward", Reply(callback));

    public static Client.NetworkHandler takeLeagueGiftAll(Action<Client.NetworkHandler, List<GiveSendHeadphone>?>? callback) =>
        Send("takeLeagueGiftAll", Reply(callback));

    public static Client.NetworkHandler jumpUp(Action<Client.NetworkHandler>? callback) => Send("jumpUp", callback);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply) => Signed("LeagueWeekly", method, false, reply);
}
