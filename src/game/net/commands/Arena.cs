/*
 * Sends the calls of the weekly arena and hands their typed answers to the callbacks through
 * Reply. Each goes straight to Signed because ignoreAsset differs: true for getDailyMic and
 * getArenaData, false for the others.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The weekly arena.</summary>
public abstract class Arena : ICommand
{
    /// <summary>The list in the callback is always null, since the server sends nothing about the entry.</summary>
    public static Call enterArena(Action<Call, List<RecentProvide>?>? callback, short code) =>
        Signed("Arena", "enterArena", ignoreAsset: false, handle => callback?.Invoke(handle, null), code);

    public static Call getRank(Action<Call, ArenaWeeklyInfo?>? callback) =>
        Signed("Arena", "getArenaRank", ignoreAsset: false, Reply(callback));

    public static Call getArenaReward(Action<Call, ArenaLeagueReward?>? callback) =>
        Signed("Arena", "getArenaReward", ignoreAsset: false, Reply(callback));

    public static Call getDailyMic(Action<Call, DailyMic?>? callback) =>
        Signed("Arena", "getDailyMic", ignoreAsset: true, Reply(callback));

    /// <summary>
    /// A null answer becomes a new ArenaBasicInfo, so the callback needs no null check but must
    /// look at the handle to notice a failure.
    /// </summary>
    public static Call getArenaData(Action<Call, ArenaBasicInfo>? callback) =>
        Signed("Arena", "getArenaData", ignoreAsset: true, Reply(callback, (ArenaBasicInfo? info) => info ?? new ArenaBasicInfo()));
}
