using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// CardIntensifyData: the chance and the price of an upgrade, for each grade and level of the card and of the card that is spent on it. The
/// 28,000 cells are computed, since nobody could keep them by hand.
/// </summary>
static class UpgradeTable
{
    public const string Name = "CardIntensifyData";

    const int LevelsBelowR = 5, FirstR = 20, Steps = 120;

    /// <summary>The chance in percent when both cards are equal, and its factor for each step that the spent card is weaker.</summary>
    const double EvenChance = 70, PerStep = 0.85;

    /// <summary>How much of a step one level of an R card counts.</summary>
    const double StepOfRLevel = 0.15;

    /// <summary>Grade and level as one number: C1 is 0, R1 is 20.</summary>
    public static int StepOf(OwnedCard card) => card.Grade * LevelsBelowR + card.Level - 1;

    public static (double Rate, int Price) Find(Catalogue catalogue, OwnedCard target, OwnedCard spent)
    {
        JsonObject row = catalogue.Row(Name, StepOf(target))!;
        string column = Column(StepOf(spent));
        return (row.Fraction(column), row.Number($"{column}Price"));
    }

    public static List<JsonObject> Rows() => [.. Enumerable.Range(0, Steps - 1).Select(Row)];

    static JsonObject Row(int target)
    {
        var row = new JsonObject { ["code"] = target };
        bool raisesGrade = target < FirstR && target % LevelsBelowR == LevelsBelowR - 1;
        int price = target < FirstR ? 100 * (target + 1) : 2500 + 50 * (target - FirstR);
        for (int spent = 0; spent < Steps; spent++)
        {
            double chance = EvenChance * Math.Pow(PerStep, Strength(target) - Strength(spent));
            row[Column(spent)] = raisesGrade ? 100 : Math.Clamp(Math.Round(chance), 1, 100);
            row[$"{Column(spent)}Price"] = raisesGrade ? 4 * price : price + 20 * Math.Min(spent, FirstR);
        }
        return row;
    }

    static double Strength(int step) => step < FirstR ? step : FirstR + (step - FirstR) * StepOfRLevel;

    static string Column(int step) =>
        step < FirstR ? $"{(CardGrade)(step / LevelsBelowR)}{step % LevelsBelowR + 1}" : $"R{step - FirstR + 1}";
}
