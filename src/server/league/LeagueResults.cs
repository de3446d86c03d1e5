using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The end of a league week: up, down or the same class again, and the reward of the place.</summary>
static class LeagueResults
{
    public static object Take(Call call)
    {
        (LeagueSeat? seat, int week) = (LeagueSeat.Latest(call), Period.Week(call.Now).Number);
        if (seat is null || seat.Week >= week)
            throw new Refusal(HadSeat(call, week - 1) ? ResponseCode.RewardTaken : ResponseCode.RewardNotDue);
        if (seat.Week < week - 1)
            throw new Refusal(ResponseCode.RewardExpired);

        (LeagueGroup group, JsonObject rules) = (seat.Group, seat.Group.Rules(call.Catalogue));
        List<LeagueMember> standings = group.Standings(call, call.Now);
        int place = standings.FindIndex(member => member.Player == call.Player);
        int highest = LeagueGroup.HighestClass(call.Catalogue);
        int step = place < rules.Number("promote") ? 1
            : place >= call.Catalogue.Config("LEAGUE_WEEKLY_MAX_MEMBER_COUNT") - rules.Number("degrade") ? -1
            : 0;
        int next = Math.Clamp(seat.Class + step, 0, highest);
        LeagueSeat.Take(call, next, mayJump: next < highest);
        return new
        {
            leagueClass = seat.Class,
            updateClass = next,
            jumpedClass = Math.Min(next + 1, highest),
            reward = call.Give("weeklyLeague", RewardsOf(call, seat.Class, place)),
            rankInfo = standings.Select(member =>
            {
                Dictionary<string, object?> row = Players.Face(call, member.Player, group.LeaderCard(call, member.Player));
                (row["updateAt"], row["totalScore"]) = (member.UpdatedAt, Math.Min(member.Total, int.MaxValue));
                return row;
            }),
        };
    }

    public static object? JumpUp(Call call)
    {
        if (LeagueSeat.Of(call) is not { MayJump: true } seat || !seat.Runs(call))
            throw new Refusal(ResponseCode.RewardTaken);
        if (!call.TryTake(Goods.JumpUpTicket))
            throw new Refusal(ResponseCode.NoTicket);
        LeagueSeat.Take(call, seat.Class + 1);
        return null;
    }

    static bool HadSeat(Call call, int week) => call.Database.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM leagueWeeks WHERE player = @Player AND week = @week)", new { call.Player, week });

    /// <summary>The first row of the place, as clients show it, and the bonuses of that place that run.</summary>
    static IEnumerable<Reward> RewardsOf(Call call, int leagueClass, int place) => call.Catalogue.Rows("LeagueWeeklyRewardData")
        .Where(row => row.Number("leagueClass") == leagueClass && row.Number("grade") == place)
        .Where((row, order) => order == 0 || (row.ContainsKey("timeEndAt") && row.RunsAt(call.Now)))
        .Select(static row => Reward.OfProvidable(row.Number("itemType"), row.Number("quantity")));
}
