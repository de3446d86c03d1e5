using System.Data;
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

enum CardGrade { C, B, A, S, R }

/// <summary>A card in a player's hands.</summary>
sealed record OwnedCard
{
    public long Id { get; init; }
    public int Card { get; init; }
    public int Grade { get; init; }
    public int Level { get; init; }
    public int Energy { get; init; }
    public int Score { get; init; }
    public bool IsEquipped { get; init; }
    public bool IsLocked { get; init; }

    /// <summary>The card with the names that clients expect.</summary>
    public object Show() => new
    {
        objectID = Id, cardID = Card, grade = Grade, level = Level, energy = Energy, score = Score, isEquip = IsEquipped, isLock = IsLocked,
    };
}

static class Cards
{
    public static IEnumerable<OwnedCard> Of(IDbConnection database, long player) =>
        database.Query<OwnedCard>("SELECT * FROM cards WHERE player = @player ORDER BY id", new { player });

    public static int Count(IDbConnection database, long player) =>
        database.ExecuteScalar<int>("SELECT COUNT(*) FROM cards WHERE player = @player", new { player });

    /// <summary>The card that stands for a player beside their name: the best of those they play with.</summary>
    public static object? Leader(IDbConnection database, long player) => database.Query<OwnedCard>(
            "SELECT * FROM cards WHERE player = @player AND isEquipped ORDER BY grade DESC, level DESC, score DESC, id LIMIT 1",
            new { player })
        .Select(static card => new { c = card.Card, g = card.Grade, l = card.Level })
        .FirstOrDefault();

    /// <summary>Gives a card, with stats drawn from the range of its grade and level, whether or not there is room.</summary>
    public static OwnedCard Give(Call call, long player, int card, CardGrade grade, int level = 1)
    {
        JsonObject range = call.Catalogue.Row("CardBalanceData", (int)grade * 5 + level - 1)!;
        return call.Database.QuerySingle<OwnedCard>(
            """
            INSERT INTO cards (player, card, grade, level, energy, score) VALUES (@player, @card, @grade, @level, @energy, @score)
            RETURNING *
            """,
            new
            {
                player,
                card,
                grade = (int)grade,
                level,
                energy = call.Random.Next(range.Number("minEnergy"), range.Number("maxEnergy") + 1),
                score = call.Random.Next(range.Number("minScore"), range.Number("maxScore") + 1),
            });
    }
}
