using System.Data;
using Dapper;

namespace Glimmerix.Server;

enum CardGrade { C, B, A, S, R }

/// A card in a player's hands.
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

    /// The names that travel.
    public object Show() => new
    {
        objectID = Id, cardID = Card, grade = Grade, level = Level, energy = Energy, score = Score, isEquip = IsEquipped, isLock = IsLocked,
    };
}

static class Cards
{
    public static IEnumerable<OwnedCard> Of(IDbConnection database, long player) =>
        database.Query<OwnedCard>("SELECT * FROM cards WHERE player = @player ORDER BY id", new { player });

    /// The card that stands for a player beside their name: the best of those they play with.
    public static object? Leader(IDbConnection database, long player) => database.Query<OwnedCard>(
            "SELECT * FROM cards WHERE player = @player AND isEquipped ORDER BY grade DESC, level DESC, score DESC, id LIMIT 1",
            new { player })
        .Select(card => new { c = card.Card, g = card.Grade, l = card.Level })
        .FirstOrDefault();

    /// Draws a card at level 1 with stats from its grade's range.
    public static OwnedCard Give(Call call, long player, int card, CardGrade grade)
    {
        var range = call.Catalogue.Rows("CardBalanceData").First(row => row.Number("code") == (int)grade * 5);
        return call.Database.QuerySingle<OwnedCard>(
            "INSERT INTO cards (player, card, grade, energy, score) VALUES (@player, @card, @grade, @energy, @score) RETURNING *",
            new
            {
                player,
                card,
                grade = (int)grade,
                energy = Random.Shared.Next(range.Number("minEnergy"), range.Number("maxEnergy") + 1),
                score = Random.Shared.Next(range.Number("minScore"), range.Number("maxScore") + 1),
            });
    }
}
