/*
 * Pays out the step rewards of the card book, keeping as progress the level last taken by a player
 * on a ladder. Take asks Next for the lowest step above that level and compares its threshold with
 * the total from Reached, then stores the level and gives the reward. The total is worked out
 * afresh from the book on each call, and taking a reward uses none of it up.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>What the steps of CollectionAchievementData count.</summary>
enum Ladder { Cards, ThemePoints }

/// <summary>The rewards of the card book. They are taken one after the other, each once.</summary>
static class Ladders
{
    /// <summary>The next reward. Null when all are taken.</summary>
    public static JsonObject? Next(Call call, Ladder ladder)
    {
        int? taken = call.Database.ExecuteScalar<int?>(
            "SELECT level FROM collectionSteps WHERE player = @Player AND ladder = @ladder", new { call.Player, ladder });
        // Before the first reward `taken` is null, so the comparison is false and its negation
        // lets every level through. With 3 taken, the lowest level above 3 is next.
        return call.Catalogue.Rows("CollectionAchievementData")
            .Where(step => step.Number("collectionPointType") == (int)ladder && !(step.Number("level") <= taken))
            .MinBy(static step => step.Number("level"));
    }

    public static List<Grant> Take(Call call, int code, Ladder ladder)
    {
        // Only the code of the next step passes, so steps can't be skipped.
        if (Next(call, ladder) is not { } step || step.Code() != code || Reached(call, ladder) < step.Number("pointValue"))
            throw new Refusal(ResponseCode.CollectionStepNotDue);

        call.Database.Execute(
            "INSERT OR REPLACE INTO collectionSteps (player, ladder, level) VALUES (@Player, @ladder, @level)",
            new { call.Player, ladder, level = step.Number("level") });
        return call.Give("", call.Catalogue.RewardOfIcon(step.Number("rewardIcon"), step.Number("rewardQuantity")));
    }

    /// <summary>Counts as the client does: only what has a slot on a page that is shown.</summary>
    static int Reached(Call call, Ladder ladder)
    {
        Dictionary<int, int> book = CardBook.BestGrades(call, call.Player);
        Catalogue catalogue = call.Catalogue;
        if (ladder == Ladder.Cards)
            return MasterCard.All(catalogue).Values.Count(card => card.IsShown && IsShown(card.Group) && book.ContainsKey(card.Code));

        bool countsLimited = catalogue.Rows("GameConfigData")
            .Any(static row => row.Text("~name") == "CARDBOOK_ADD_LIMITED_THEMEPOINT_ON" && row.Flag("booleanValue"));
        // A theme without a ThemeData row gives null, which isn't 1, so it counts as unlimited.
        return ThemePoints.Of(catalogue, book)
            .Where(theme => theme.Group != MasterCard.Withdrawn && IsShown(theme.Group))
            .Where(theme => countsLimited || catalogue.Row("ThemeData", theme.Theme)?.Number("limitedType") != 1)
            .Sum(static theme => theme.Points);

        bool IsShown(int group) => catalogue.Row("GroupData", group)?.RunsAt(call.Now) ?? false;
    }
}
