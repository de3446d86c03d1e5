/*
 * Keeps one row in cardBook for each player and card, apart from the cards table, so that selling
 * a card leaves its entry in place. Register copies grades from owned cards into the book, and
 * theme points are worked out from those grades whenever they are asked for. Rewards for a full
 * book are left to Ladders.
 */
using Dapper;

namespace Glimmerix.Server;

/// <summary>Every card that a player has ever had, in the best grade.</summary>
static class CardBook
{
    public static readonly CallTable Calls = new("CardBook")
    {
        SignedIn =
        {
            ["getList"] = GetList,
            ["regist"] = Register,
            ["getReward"] = static call => Ladders.Take(call, call.Int(0), (Ladder)call.Int(1)),
            ["getFavoriteGroup"] = static call => call.Database.Query<int>(
                "SELECT code FROM favouriteGroups WHERE player = @Player ORDER BY place", new { call.Player }),
            ["setFavoriteGroup"] = SetFavouriteGroups,
        },
    };

    static object? GetList(Call call)
    {
        // The owner comes from the client and may be another player, so the reward codes below are
        // looked up through call.For(owner). They are 0 when Ladders.Next has none.
        long owner = call.Long(0);
        return new
        {
            card = call.Database.Query<(long Card, long Grade, long CreatedAt)>(
                    "SELECT card, grade, createdAt FROM cardBook WHERE player = @owner ORDER BY card", new { owner })
                .Select(static entry => new { cardID = entry.Card, grade = entry.Grade, createdAt = entry.CreatedAt }),
            themePointList = ThemePointList(call, owner),
            cardRewardCode = Ladders.Next(call.For(owner), Ladder.Cards)?.Code() ?? 0,
            themeRewardCode = Ladders.Next(call.For(owner), Ladder.ThemePoints)?.Code() ?? 0,
            totalBuff = 0,
        };
    }

    static object? Register(Call call)
    {
        // Only cards of the caller count, and other ids are passed over. Copies of one card become
        // one row with the highest grade: grades 2 and 4 give 4. If the book has 4 already, the
        // last WHERE keeps both its grade and its createdAt.
        call.Database.Execute(
            """
            INSERT INTO cardBook (player, card, grade, createdAt)
            SELECT player, card, MAX(grade), @NowMs FROM cards WHERE player = @Player AND id IN @cards GROUP BY card
            ON CONFLICT DO UPDATE SET grade = excluded.grade, createdAt = excluded.createdAt WHERE excluded.grade > grade
            """,
            new { call.NowMs, call.Player, cards = call.List<long>(0) });
        return ThemePointList(call, call.Player);
    }

    /// <summary>The best grade of each card, by the card's code.</summary>
    public static Dictionary<int, int> BestGrades(Call call, long owner) =>
        call.Database.Query<(int, int)>("SELECT card, grade FROM cardBook WHERE player = @owner", new { owner }).ToDictionary();

    static object ThemePointList(Call call, long owner) => ThemePoints.Of(call.Catalogue, BestGrades(call, owner))
        .Select(static theme => new { groupID = theme.Group, themeID = theme.Theme, themePoint = theme.Points });

    /// <summary>
    /// Replaces the whole list, so an empty one leaves no favourites.
    /// </summary>
    static object? SetFavouriteGroups(Call call)
    {
        call.Database.Execute("DELETE FROM favouriteGroups WHERE player = @Player", new { call.Player });
        // Runs once for each code. The place is the index in the client's list, from 0, and
        // getFavoriteGroup sorts by it to return the same order.
        call.Database.Execute(
            "INSERT INTO favouriteGroups (player, place, code) VALUES (@Player, @place, @code)",
            call.List<int>(0).Select((code, place) => new { call.Player, place, code }));
        return null;
    }
}
