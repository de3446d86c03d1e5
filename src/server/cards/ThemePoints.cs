using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// What the themes of a card book have earned: each grade's points, once all of a theme's shown cards have reached that grade.
/// </summary>
static class ThemePoints
{
    const int OfThemes = 1;

    /// <summary>`best` is the highest grade in the book by card. Themes that have earned nothing are left out.</summary>
    public static IEnumerable<(int Group, int Theme, int Points)> Of(Catalogue catalogue, IReadOnlyDictionary<int, int> best)
    {
        JsonObject[] steps = catalogue.Rows("CollectionPointData")
            .Where(static row => row.Number("collectionPointType") == OfThemes).ToArray();
        return
            from theme in catalogue.Derived(static catalogue => MasterCard.All(catalogue).Values
                .Where(static card => card.IsShown).GroupBy(static card => (card.Group, card.Theme))
                    .Where(static cards => cards.Any(static card => card.CountsInBook)).ToArray())
            let lowest = theme.Min(card => best.GetValueOrDefault(card.Code, -1))
            where lowest >= 0
            select (theme.Key.Group, theme.Key.Theme,
                steps.Where(row => row.Number("cardGrade") <= lowest).Sum(static row => row.Number("pointValue")));
    }
}
