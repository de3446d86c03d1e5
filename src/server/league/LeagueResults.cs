using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The end of a league week: up, down or the same class again, and the reward of the place.</summary>
static class LeagueResults
{
    public static object Take(Call call)
    {
        var seat = LeagueSeat.Last(call);
        if (seat is not { IsAwaited: true })
            throw new Refusal(seat?.Week == LastWeek(call) ? ResponseCode.RewardTaken : ResponseCode.RewardNotDue);

        int next = LeagueSeat.Enter(call).Class;
        IEnumerable<Reward> rewards = seat.Result == LeagueResult.Due ? RewardsOf(call, seat) : [];
        seat.Mark(call, LeagueResult.Shown);
        return new
        {
            leagueClass = seat.Class,
            updateClass = next,
            // A player who stays in their class is offered the next one for a ticket.
            jumpedClass = next == seat.Class ? Math.Min(next + 1, LeagueGroup.HighestClass(call.Catalogue)) : next,
            reward = call.Give("weeklyLeague", rewards),
            rankInfo = seat.Group.Standings(call, call.Now).Select(member =>
            {
                Dictionary<string, object?> row =
                    Players.Face(call, member.Player, seat.Group.LeaderCard(call, member.Player));
                row["updateAt"] = member.UpdatedAt;
                row["totalScore"] = Math.Min(member.Total, int.MaxValue);
                return row;
            }),
        };
    }

    public static object? JumpUp(Call call)
    {
        var last = LeagueSeat.Last(call);
        int leagueClass = LeagueSeat.Enter(call).Class;
        if (last is not { Result: LeagueResult.Interrupted or LeagueResult.Shown }
            || leagueClass == LeagueGroup.HighestClass(call.Catalogue))
            throw new Refusal(ResponseCode.RewardTaken);
        if (!call.TryTake(Goods.JumpUpTicket))
            throw new Refusal(ResponseCode.NoTicket);

        LeagueSeat.Take(call, leagueClass + 1);
        last.Mark(call, LeagueResult.Seen);
        return null;
    }

    /// <summary>
    /// While a result is shown, the player can only visit the store. Once they attend, clear a song or play in the star league, they have
    /// seen it all.
    /// </summary>
    public static void Notice(Call call, Deed deed)
    {
        if (deed.Kind is DeedKind.Attended or DeedKind.SongCleared or DeedKind.StarLeaguePlayed
            && LeagueSeat.Last(call) is { Result: LeagueResult.Shown } last)
            last.Mark(call, LeagueResult.Seen);
    }

    /// <summary>Called at a sign-in. Last week's result is shown, again if it was interrupted. Older weeks are paid by letter.</summary>
    public static void CatchUp(Call call)
    {
        LeagueSeat.ForgetUnseen(call);
        // This comes before older results are marked as seen, since those change no class.
        LeagueSeat.Enter(call);
        var values = new
        {
            call.Player, lastWeek = LastWeek(call), LeagueResult.Due, LeagueResult.Interrupted, LeagueResult.Shown, LeagueResult.Seen,
        };
        IEnumerable<LeagueSeat> missed = call.Database.Query<LeagueSeat>(
            "SELECT * FROM leagueWeeks WHERE player = @Player AND week < @lastWeek AND result = @Due", values);
        call.Post(
            Letter.Of(LetterTexts.LeagueSubject, LetterTexts.LeagueBody, LetterKind.Event),
            missed.SelectMany(seat => RewardsOf(call, seat)));

        // A week that is paid but still runs was paid while the clock was ahead. Its result will be shown again.
        call.Database.Execute(
            """
            UPDATE leagueWeeks SET result = @Seen WHERE player = @Player AND week < @lastWeek;
            UPDATE leagueWeeks SET result = @Interrupted
            WHERE player = @Player AND ((week = @lastWeek AND result = @Shown) OR (week > @lastWeek AND result > @Due))
            """,
            values);
    }

    /// <summary>The player's class after this week. Players who have been away for longer than a week don't fall.</summary>
    public static int ClassAfter(Call call, LeagueSeat seat)
    {
        JsonObject rules = seat.Group.Rules(call.Catalogue);
        int place = PlaceIn(call, seat);
        int step = place < rules.Number("promote") ? 1
            : seat.Week == LastWeek(call)
                && place >= call.Catalogue.Config("LEAGUE_WEEKLY_MAX_MEMBER_COUNT") - rules.Number("degrade") ? -1
            : 0;
        return Math.Clamp(seat.Class + step, 0, LeagueGroup.HighestClass(call.Catalogue));
    }

    static int LastWeek(Call call) => Period.Week(call.Now).Number - 1;

    /// <summary>The player's place at the end of the week, from 0, with the scores that they have so far.</summary>
    public static int PlaceIn(Call call, LeagueSeat seat) =>
        seat.Group.Standings(call, seat.Group.Period.End).FindIndex(member => member.Player == call.Player);

    /// <summary>The rewards for the place: its first row, as clients show it, its bonus rows that run now, and the waiting gifts.</summary>
    static IEnumerable<Reward> RewardsOf(Call call, LeagueSeat seat)
    {
        int place = PlaceIn(call, seat);
        return call.Catalogue.Rows("LeagueWeeklyRewardData")
            .Where(row => row.Number("leagueClass") == seat.Class && row.Number("grade") == place)
            .Where((row, order) => order == 0 || (row.Has("timeEndAt") && row.RunsAt(call.Now)))
            .Select(static row => Reward.OfProvidable(row.Number("itemType"), row.Number("quantity")))
            .Append(new Reward(Goods.FreeHeadphone, LeagueScores.EmptyGifts(call).Count));
    }
}
