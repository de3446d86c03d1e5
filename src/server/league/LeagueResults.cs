using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The end of a league week: up, down or the same class again, and the reward of the place.</summary>
static class LeagueResults
{
    const string Kind = "LeagueWeeks";

    public static object Take(Call call)
    {
        (LeagueSeat? seat, int week) = (LeagueSeat.Latest(call), Period.Week(call.Now).Number);
        if (seat is null || seat.Week >= week)
            throw new Refusal(HadSeat(call, week - 1) ? ResponseCode.RewardTaken : ResponseCode.RewardNotDue);

        (List<LeagueMember> standings, int next, IEnumerable<Reward> rewards) = End(call, seat);
        LeagueSeat.Take(call, next, mayJump: true);
        return new
        {
            leagueClass = seat.Class,
            updateClass = next,
            // A ticket is offered to those whom the week has left where they are.
            jumpedClass = next == seat.Class ? Math.Min(next + 1, LeagueGroup.HighestClass(call.Catalogue)) : next,
            reward = call.Give("weeklyLeague", rewards),
            rankInfo = standings.Select(member =>
            {
                Dictionary<string, object?> row =
                    Players.Face(call, member.Player, seat.Group.LeaderCard(call, member.Player));
                (row["updateAt"], row["totalScore"]) = (member.UpdatedAt, Math.Min(member.Total, int.MaxValue));
                return row;
            }),
        };
    }

    public static object? JumpUp(Call call)
    {
        if (LeagueSeat.Of(call) is not { MayJump: true } seat || !seat.Runs(call)
            || seat.Class == LeagueGroup.HighestClass(call.Catalogue))
            throw new Refusal(ResponseCode.RewardTaken);
        if (!call.TryTake(Goods.JumpUpTicket))
            throw new Refusal(ResponseCode.NoTicket);
        LeagueSeat.Take(call, seat.Class + 1);
        return null;
    }

    /// <summary>
    /// At a sign-in. Whoever left the game before a result, or its offer of a jump, was over sees last week's again. Of an older week they
    /// hear by post, and it lets nobody fall.
    /// </summary>
    public static void CatchUp(Call call)
    {
        call.Database.Execute("DELETE FROM leagueWeeks WHERE player = @Player AND mayJump", new { call.Player });
        if (LeagueSeat.Latest(call) is not { } seat || seat.Week >= Period.Week(call.Now).Number - 1)
            return;

        (_, int next, IEnumerable<Reward> rewards) = End(call, seat);
        call.Post(Letter.Of(LetterTexts.LeagueSubject, LetterTexts.LeagueBody, LetterKind.Event), rewards);
        LeagueSeat.Take(call, Math.Max(next, seat.Class));
    }

    /// <summary>The class that follows, and what is still to be paid for the week.</summary>
    static (List<LeagueMember> Standings, int Next, IEnumerable<Reward> Rewards) End(Call call, LeagueSeat seat)
    {
        JsonObject rules = seat.Group.Rules(call.Catalogue);
        List<LeagueMember> standings = seat.Group.Standings(call, call.Now);
        int place = standings.FindIndex(member => member.Player == call.Player);
        int step = place < rules.Number("promote") ? 1
            : place >= call.Catalogue.Config("LEAGUE_WEEKLY_MAX_MEMBER_COUNT") - rules.Number("degrade") ? -1
            : 0;
        int next = Math.Clamp(seat.Class + step, 0, LeagueGroup.HighestClass(call.Catalogue));
        if (!Gifts.Take(call, Kind, seat.Week))
            return (standings, next, []);

        var gifts = new Reward(Goods.FreeHeadphone, LeagueScores.EmptyGifts(call).Count);
        return (standings, next, [.. RewardsOf(call, seat.Class, place), gifts]);
    }

    static bool HadSeat(Call call, int week) => call.Database.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM leagueWeeks WHERE player = @Player AND week = @week)", new { call.Player, week });

    /// <summary>The first row of the place, as clients show it, and the bonuses of that place that run.</summary>
    static IEnumerable<Reward> RewardsOf(Call call, int leagueClass, int place) => call.Catalogue.Rows("LeagueWeeklyRewardData")
        .Where(row => row.Number("leagueClass") == leagueClass && row.Number("grade") == place)
        .Where((row, order) => order == 0 || (row.ContainsKey("timeEndAt") && row.RunsAt(call.Now)))
        .Select(static row => Reward.OfProvidable(row.Number("itemType"), row.Number("quantity")));
}
