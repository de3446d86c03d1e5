namespace Glimmerix.Net;

/// <summary>The weekly arena.</summary>
public abstract class Arena : ICommand
{
    /// <summary>The callback's list is always none: the server tells nothing about the entry.</summary>
    public static Client.NetworkHandler enterArena(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        Signed("Arena", "enterArena", false, handle => callback?.Invoke(handle, null), code);

    public static Client.NetworkHandler getRank(Action<Client.NetworkHandler, ArenaWeeklyInfo?>? callback) =>
        Signed("Arena", "getArenaRank", false, Reply(callback));

    public static Client.NetworkHandler getArenaReward(Action<Client.NetworkHandler, ArenaLeagueReward?>? callback) =>
        Signed("Arena", "getArenaReward", false, Reply(callback));

    public static Client.NetworkHandler getDailyMic(Action<Client.NetworkHandler, DailyMic?>? callback) =>
        Signed("Arena", "getDailyMic", true, Reply(callback));

    public static Client.NetworkHandler getArenaData(Action<Client.NetworkHandler, ArenaBasicInfo>? callback) =>
        Signed("Arena", "getArenaData", true, handle => callback?.Invoke(handle, Result<ArenaBasicInfo>(handle) ?? new ArenaBasicInfo()));
}
