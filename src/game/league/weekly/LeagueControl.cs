using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>
/// The player's week in the weekly league, as it was last fetched. Classes, groups and rewards are the server's to decide.
/// </summary>
public static partial class LeagueControl
{
    /// <summary>A gift from a member who has passed the player. It is empty when they have left the group.</summary>
    public sealed record LeagueTakeHeadphone(string Nickname = "", WWWFile.DownloadPath? ProfilePath = null, int Quantity = 0);

    static LeagueWeeklyInfoControl.Data? infoData;

    /// <summary>How many places a group has.</summary>
    public static int MaxCount { get; set; } = 20;

    public static short ForcedPromote { get; set; } = 5;

    public static bool IsOpened { get; private set; }
    public static LeagueWeeklyClass LeagueClass { get; private set; }

    /// <summary>Last week's average score of each class.</summary>
    public static int[] LastLeagueAverage { get; private set; } = [];

    public static DateTime EndTime { get; private set; }

    /// <summary>The group in order. Places without a member are filled with made-up characters.</summary>
    public static WeeklyRanking[] RankingList { get; private set; } = [];

    public static WeeklyRanking? MyRanking { get; private set; }

    public static string ClassName => infoData?.ClassName ?? "";
    public static string TipImageUrl => infoData?.TipImageUrl ?? "";
    public static short Promote => infoData?.Promote ?? 0;
    public static short Degrade => infoData?.Degrade ?? 0;

    public static void Open(LeagueWeeklyInfo league)
    {
        IsOpened = true;
        infoData = LeagueWeeklyInfoControl.Find((int)league.leagueClass);
        LeagueClass = league.leagueClass;
        LastLeagueAverage = league.lastWeekAverage ?? [];
        EndTime = TimeExtension.MsToDateTime(league.endAt);

        RankingList = Place(league.ranking, static row => new WeeklyRanking(row), static place => new WeeklyRanking(place));
        // If the new list doesn't have the player, the previous entry stays, unless it was another player's.
        MyRanking = MyRanking?.User?.ObjectID == UserControl.ObjectID ? MyRanking : null;
        if (Array.Find(RankingList, static entry => entry.IsMe) is { } mine)
            ShowAsKnownHere(MyRanking = mine);
        NpcControl.SetupNpc(RankingList, MaxCount, NpcControl.TYPE.Weekly);
    }

    public static WeeklyRanking? Find(int rank) => RankingList.ElementAtOrDefault(rank);

    public static WeeklyRanking? GetRanking(long objectID) =>
        objectID == NpcControl.ObjectID ? null : Array.Find(RankingList, entry => entry.User?.ObjectID == objectID);

    public static int GetLastLeagueAverage(LeagueWeeklyClass leagueClass) => LastLeagueAverage.ElementAtOrDefault((int)leagueClass);

    /// <summary>Whether the week has ended, so that its result can be fetched.</summary>
    public static bool IsReward(DateTime now) => now >= EndTime;

    public static void GetRank(Action<int> callback) => LeagueWeekly.getRank((handle, league) =>
    {
        if (league != null)
        {
            Open(league);
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserLeague);
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserEmblem);
            BroadcastTunnel<string, int>.Notify(BroadcastKey.LeagueRankRefresh, MyRanking?.Rank ?? -1);
        }
        callback(handle.outcome);
    });

    /// <summary>Takes the reward. The caller gives its goods to the player.</summary>
    public static void GetWeeklyReward(Action<int, Reward?> callback) => LeagueWeekly.getWeeklyReward((handle, model) =>
    {
        Reward? reward = model == null ? null : new Reward(model);
        if (reward != null)
        {
            // The next list gets new characters. The result still has those of the old week.
            NpcControl.SetBuilding(NpcControl.TYPE.Weekly, true);
            TrackingBusinessControl.SendProvideList(reward.ProvideList, null, "weeklyLeague");
        }
        callback(handle.outcome, reward);
    });

    /// <summary>Takes all gifts. Each counts as one headphone, whatever its quantity, and is added at once.</summary>
    public static void TakeLeagueGiftAll(Action<int, List<LeagueTakeHeadphone>?> callback) =>
        LeagueWeekly.takeLeagueGiftAll((handle, gifts) =>
        {
            if (gifts is not { Count: > 0 and var count })
            {
                callback(handle.outcome, null);
                return;
            }

            UserControl.FreeHeadphone += count;
            TrackingControl.TrackEvent(
                TrackingControl.Economy, "earnHP", "normal", null, "quantity", count, "FREE_leagueFallAstern", count);
            callback(handle.outcome, [.. gifts.OfType<GiveSendHeadphone>().Select(static gift => GetRanking(gift.senderID) is { } sender
                ? new LeagueTakeHeadphone(sender.Name, ViewControl.ToProfilePath(sender.ProfileCode), gift.quantity)
                : new LeagueTakeHeadphone())]);
        });

    /// <summary>Exactly <see cref="MaxCount"/> places: the best of the rows, then empty ones.</summary>
    static T[] Place<TRow, T>(TRow[]? rows, Func<TRow, T> wrap, Func<int, T> empty) where T : Ranking
    {
        List<T> members = [.. (rows ?? []).OfType<TRow>().Select(wrap)];
        members.Sort(Ranking.Compare);
        T[] places = [.. Enumerable.Range(0, MaxCount).Select(place => members.ElementAtOrDefault(place) ?? empty(place))];
        foreach ((int place, T entry) in places.Index())
            entry.Rank = place;
        return places;
    }

    /// <summary>Gives the player's entry the name and picture that this device knows, which may be newer than the server's list.</summary>
    static void ShowAsKnownHere(WeeklyRanking mine)
    {
        Player me = UserControl.Me!;
        if (ProfileControl.Find(mine.ProfileCode)?.GroupCode == InventoryControl.NotAvailableGroupCode
            && ProfileControl.FirstData is { } first)
        {
            UserControl.ChangeProfileImage(first, null);
            me.profileCode = first.Code;
        }
        me.leaderCard = mine.User!.Data!.leaderCard;
        mine.UpdateUser(me);
    }
}
