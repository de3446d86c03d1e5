using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// A member of a league group at one moment. `Best` has their five best songs, the best first. Until they have scored, `Since` is their
/// time.
/// </summary>
sealed record LeagueMember(long Player, SongScore[] Best, long Since, bool IsRival)
{
    public long Total => Best.Sum(static song => (long)song.Score);
    public long UpdatedAt => Best.Select(static song => song.At).DefaultIfEmpty(Since).Max();
}

/// <summary>Up to three players of one class, and sixteen rivals whose scores suit it. Clients fill the rest of the places.</summary>
sealed record LeagueGroup(int Week, int Class, int Squad)
{
    public const int Songs = 5;

    const int MostPlayers = 3;
    const int RivalCount = 16;

    // The rivals of a group are drawn from so many whose skill suits its class.
    const int Neighbourhood = 36;

    // The scores of a group's weakest and strongest rival, as multiples of the class's par.
    const double Weakest = 0.35, Strongest = 1.5;

    public Period Period => Period.Week(Week);

    public static int HighestClass(Catalogue catalogue) => catalogue.Rows("LeagueWeeklyInfoData").Count - 1;

    /// <summary>The first group with room for the call's player.</summary>
    public static LeagueGroup ToJoin(Call call, int week, int leagueClass)
    {
        ILookup<int, int> seats = call.Database.Query<int>(
            "SELECT squad FROM leagueWeeks WHERE week = @week AND class = @leagueClass AND player <> @Player",
            new { week, leagueClass, call.Player })
            .ToLookup(static squad => squad);
        return new(week, leagueClass, Enumerable.Range(0, seats.Count + 1).First(squad => seats[squad].Count() < MostPlayers));
    }

    /// <summary>About what a member of this class scores in a week.</summary>
    public static int Average(JsonObject leagueClass, int week) =>
        (int)(leagueClass.Number("~par") * Songs * (Weakest + Strongest) / 2
            * (0.95 + new Dice((ulong)(week * 100 + leagueClass.Code())).Next(1000) / 1e4));

    public JsonObject Rules(Catalogue catalogue) => catalogue.Row("LeagueWeeklyInfoData", Class)!;

    /// <summary>The members, first place first, sorted as in clients. The scores of rivals are those at this time.</summary>
    public List<LeagueMember> Standings(Call call, DateTimeOffset time)
    {
        IReadOnlyList<Rival> all = Rivals.All(call);
        IEnumerable<LeagueMember> rivals = all.Skip(Class * (all.Count - Neighbourhood) / HighestClass(call.Catalogue)).Take(Neighbourhood)
            .OrderBy(rival => rival.Luck(Week, Class, Squad).Next()).Take(RivalCount)
            .OrderBy(static rival => rival.Skill)
            .Select((rival, order) => Member(call, rival, double.Lerp(Weakest, Strongest, order / (RivalCount - 1.0)), time));
        IEnumerable<(long Player, long JoinedAt)> players = call.Database.Query<(long Player, long JoinedAt)>(
            "SELECT player, joinedAt FROM leagueWeeks WHERE week = @Week AND class = @Class AND squad = @Squad",
            new { Week, Class, Squad });
        return
        [
            .. rivals.Concat(players.Select(one => Member(call, one.Player, one.JoinedAt)))
                .OrderByDescending(static member => member.Total).ThenBy(static member => member.UpdatedAt)
                .ThenByDescending(static member => member.Player),
        ];
    }

    public LeagueMember Member(Call call, long player, long since)
    {
        IEnumerable<SongScore> best = call.Database.Query<SongScore>(
            "SELECT * FROM leagueScores WHERE player = @player AND week = @Week ORDER BY score DESC, at LIMIT @Songs",
            new { player, Week, Songs });
        return new LeagueMember(player, [.. best], since, IsRival: false);
    }

    public LeagueMember Member(Call call, Rival rival, double strength, DateTimeOffset time)
    {
        Random luck = rival.Luck(Week, Class);
        int par = Rules(call.Catalogue).Number("~par");
        SongScore?[] scores =
        [
            .. SongScore.OpenSongs(call.Catalogue).OrderBy(_ => luck.Next()).Take(Songs).ToArray()
                .Select(song => SongScore.OfRival(luck, song.Code(), par * strength, Period, firstWithin: 0.45, time)),
        ];
        return new LeagueMember(
            rival.Player, [.. scores.OfType<SongScore>().OrderByDescending(static song => song.Score)], Period.StartMs, IsRival: true);
    }

    /// <summary>The leader card of the member's best play this week, or else the best card that they have equipped.</summary>
    public object? LeaderCard(Call call, long player) => call.Database.Query<(int Card, int Grade, int Level)>(
            "SELECT card, grade, level FROM leagueScores WHERE player = @player AND week = @Week AND card NOT NULL "
            + "ORDER BY score DESC, at LIMIT 1",
            new { player, Week })
        .Select(static card => (object)new { c = card.Card, g = card.Grade, l = card.Level })
        .FirstOrDefault() ?? Cards.Leader(call.Database, player);

    /// <summary>A member's row, with five slots for songs.</summary>
    public Dictionary<string, object?> Show(Call call, LeagueMember member)
    {
        Dictionary<string, object?> row = Players.Face(call, member.Player, LeaderCard(call, member.Player));
        row["level"] = 0;
        row["updatedAt"] = member.UpdatedAt;
        row["isArenaMember"] = false;
        for (int slot = 1; slot <= Songs; slot++)
        {
            SongScore? song = member.Best.ElementAtOrDefault(slot - 1);
            (row[$"music{slot}ID"], row[$"score{slot}"]) = (song?.Song ?? -1, song?.Score ?? 0);
        }
        return row;
    }
}
