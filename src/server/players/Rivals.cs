using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>A player that the server has made up. The skill runs from 0 to 1.</summary>
sealed record Rival
{
    public long Player { get; init; }
    public int Number { get; init; }
    public double Skill { get; init; }

    /// <summary>The rival's usual score with a song, from that of a beginner's cards to that of the best cards.</summary>
    public double Score => 120_000 * Math.Pow(30, Skill);

    /// <summary>
    /// Random numbers that are the same whenever the same is asked. So a rival's scores need no storing, and follow any clock.
    /// </summary>
    public Random Luck(params ReadOnlySpan<int> question)
    {
        int seed = Number;
        foreach (int part in question)
            seed = new Dice(((ulong)(uint)seed << 32) | (uint)part).Next(int.MaxValue);
        return new Random(seed);
    }
}

/// <summary>The players whom a player meets in league, rankings, battle and search: those of the table Rivals.</summary>
static class Rivals
{
    /// <summary>Weakest first.</summary>
    public static IReadOnlyList<Rival> All(Call call) => call.Database.Query<Rival>("SELECT * FROM rivals ORDER BY skill").AsList();

    public static Rival? Find(Call call, long player) =>
        call.Database.QuerySingleOrDefault<Rival>("SELECT * FROM rivals WHERE player = @player", new { player });

    /// <summary>Called at each start. Adds missing rivals, and gives all of them new cards if the content has lost one of theirs.</summary>
    public static void Settle(Call call)
    {
        IEnumerable<int> held = call.Database.Query<int>("SELECT DISTINCT card FROM cards JOIN rivals USING (player)");
        bool isOutdated = !held.All(MasterCard.All(call.Catalogue).ContainsKey);
        var known = All(call).ToDictionary(static rival => rival.Number);
        MasterCard[][][] decks = MadeUp.Decks(call).ToArray();
        foreach (JsonObject row in call.Catalogue.Rows("Rivals"))
        {
            if (known.TryGetValue(row.Code(), out Rival? rival) && !isOutdated)
                continue;
            rival ??= Add(call, row);
            FitOut(call.For(rival.Player) with { Random = rival.Luck() }, rival, row, decks);
        }
    }

    static Rival Add(Call call, JsonObject row)
    {
        long player = MadeUp.Player(call, row.Text("nickname"), TimeSpan.FromDays(30 + 600 * row.Fraction("skill")));
        call.Database.Execute("UPDATE players SET specialCode = @code WHERE id = @player", new { code = row.Number("special"), player });
        return call.Database.QuerySingle<Rival>(
            "INSERT INTO rivals (player, number, skill) VALUES (@player, @number, @skill) RETURNING *",
            new { player, number = row.Code(), skill = row.Fraction("skill") });
    }

    /// <summary>Gives the rival a deck of every group, the best one for their favourite group.</summary>
    static void FitOut(Call call, Rival rival, JsonObject row, MasterCard[][][] decks)
    {
        call.Database.Execute("DELETE FROM cards WHERE player = @Player; DELETE FROM cardBook WHERE player = @Player", new { call.Player });
        var grade = (CardGrade)Math.Min(rival.Skill * 5, (int)CardGrade.R);
        MasterCard[][] favourite = decks[rival.Number % decks.Length];
        MasterCard[] AnyFull(MasterCard[][] themes) => themes[call.Random.Next(themes.Count(theme => theme.Length == themes[0].Length))];

        foreach (MasterCard[][]? themes in decks.Where(themes => themes != favourite))
            MadeUp.Equip(call, AnyFull(themes), (CardGrade)Math.Max(0, (int)grade - call.Random.Next(1, 3)));
        MasterCard[] deck = AnyFull(favourite);
        OwnedCard leader = MadeUp.Equip(call, deck, grade).MaxBy(static card => (card.Grade, card.Level))!;
        MadeUp.Register(call);

        MadeUp.Dress(call, MasterCard.All(call.Catalogue)[leader.Card]);
        InfoCards.Change(call, InfoEntry.LeaderCard, leader.Id);
        InfoCards.Change(call, InfoEntry.LeaderTheme, deck[0].Theme);
        InfoCards.Change(call, InfoEntry.Status, 0, row.Text("status"));
    }
}
