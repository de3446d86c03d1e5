/*
 * Shows the weekly league, while LeagueResults and LeagueScores count scores and give rewards.
 * Both methods start from the caller's seat, whose group supplies the standings and the rows for
 * the client.
 */
namespace Glimmerix.Server;

/// <summary>The weekly league: the five best songs of a week, in a group of one's own class.</summary>
static class LeagueWeekly
{
    public static readonly CallTable Calls = new("LeagueWeekly")
    {
        SignedIn =
        {
            ["getRank"] = GetRank,
            ["getReward"] = LeagueResults.Take,
            ["jumpUp"] = LeagueResults.JumpUp,
            ["takeLeagueGiftAll"] = LeagueScores.TakeGifts,
        },
        OnClear = LeagueScores.Count,
        OnDeed = LeagueResults.Notice,
        OnSignIn = (Action<Call>)WorldRankings.PostRewards + LeagueResults.CatchUp,
        Season = SeasonedLeagues.Enter,
    };

    /// <summary>Any player's week, with their class. A rival in the caller's group has the same scores as in the group.</summary>
    public static object ShowPlayer(Call call, long player)
    {
        _ = Players.Get(call.Database, player);
        // Relies on the caller having a seat, and fails with a null reference if there is none.
        LeagueGroup group = LeagueSeat.Of(call)!.Group;
        if (group.Standings(call, call.Now).Find(one => one.Player == player) is not { } member)
        {
            // The player is outside the caller's group, so a group is made up for this answer. Its
            // class is that of the player's own seat, or else a rival's skill scaled to the
            // classes: 0.6 with a highest class of 10 gives 6. With neither it is 0.
            Rival? rival = Rivals.Find(call, player);
            var seat = LeagueSeat.Of(call.For(player));
            int leagueClass = seat?.Class ?? (int)Math.Round((rival?.Skill ?? 0) * LeagueGroup.HighestClass(call.Catalogue));
            group = new LeagueGroup(Period.Week(call.Now).Number, leagueClass, 0);
            member = rival is null ? group.Member(call, player, call.NowMs) : group.Member(call, rival, 1, call.Now);
        }
        // Here the group is either the caller's or the made-up one, so the class fits the player
        // shown.
        Dictionary<string, object?> row = group.Show(call, member);
        row["leagueClass"] = group.Class;
        return new { leagueInfo = row };
    }

    static object GetRank(Call call)
    {
        // The averages are for the week before the group's own, one for each row of
        // LeagueWeeklyInfoData.
        LeagueGroup group = LeagueSeat.Of(call)!.Group;
        return new
        {
            leagueClass = group.Class,
            lastWeekAverage = call.Catalogue.Rows("LeagueWeeklyInfoData").Select(row => LeagueGroup.Average(row, group.Week - 1)),
            endAt = group.Period.EndMs,
            ranking = group.Standings(call, call.Now).Select(member => group.Show(call, member)),
        };
    }
}
