using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// CardIntensifyData: for every grade and level, the chance and the price of spending a card of every other on it.
/// Its 28,000 cells are worked out, since nobody could keep them by hand.
static class UpgradeTable
{
    public const string Name = "CardIntensifyData";

    const int LevelsBelowR = 5, FirstR = 20, Steps = 120;

    /// A card raises its equal so often, in percent. Each step that it is weaker leaves this part of the chance.
    const double EvenChance = 70, PerStep = 0.85;

    /// An R card's levels count as so much of a step each.
    const double StepOfRLevel = 0.15;

    /// Grade and level as one number: C1 is 0, R1 is 20.
    public static int StepOf(OwnedCard card) => card.Grade * LevelsBelowR + card.Level - 1;

    public static (double Rate, int Price) Find(Catalogue catalogue, OwnedCard target, OwnedCard spent)
    {
        var (row, column) = (catalogue.Row(Name, StepOf(target))!, Column(StepOf(spent)));
        return (row.Fraction(column), row.Number($"{column}Price"));
    }

    public static List<JsonObject> Rows() => [.. Enumerable.Range(0, Steps - 1).Select(Row)];

    static JsonObject Row(int target)
    {
        var row = new JsonObject { ["code"] = target };
        var raisesGrade = target < FirstR && target % LevelsBelowR == LevelsBelowR - 1;
        var price = target < FirstR ? 100 * (target + 1) : 2500 + 50 * (target - FirstR);
        for (var spent = 0; spent < Steps; spent++)
        {
            var chance = EvenChance * Math.Pow(PerStep, Strength(target) - Strength(spent));
            row[Column(spent)] = raisesGrade ? 100 : Math.Clamp(Math.Round(chance), 1, 100);
            row[$"{Column(spent)}Price"] = raisesGrade ? 4 * price : price + 20 * Math.Min(spent, FirstR);
        }
        return row;
    }

    static double Strength(int step) => step < FirstR ? step : FirstR + (step - FirstR) * StepOfRLevel;

    static string Column(int step) =>
        step < FirstR ? $"{(CardGrade)(step / LevelsBelowR)}{step % LevelsBelowR + 1}" : $"R{step - FirstR + 1}";
}
