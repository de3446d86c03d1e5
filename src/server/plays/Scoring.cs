using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>What notes are worth, as clients count it.</summary>
static class Scoring
{
    /// <summary>More than any deck starts a song with.</summary>
    public const int MostStartBonus = 1000;

    /// <summary>By judgement.</summary>
    static readonly string[] rates = ["MISS", "GOOD", "PERFECT", "SPERFECT"];

    static readonly string[] difficulties = ["EASY", "NORMAL", "HARD"];

    /// <summary>The points that a note of a chart brings for each unit of its weight, by judgement.</summary>
    public static double[] Worth(Catalogue catalogue, int notes, int difficulty, double fever = 0)
    {
        double whole = catalogue.Config("NOTE_BALANCE_VALUE")
            * catalogue.ConfigRow($"DIFFICULT_BONUS_{difficulties[difficulty]}").Fraction("floatValue");
        return
        [
            .. rates.Select((name, judgement) => judgement == 0
                ? 0
                : (catalogue.ConfigRow($"JUDGEMENT_SCORE_{name}").Fraction("floatValue") + fever) * whole / notes),
        ];
    }

    /// <summary>The score that these counts (from miss upwards) can't exceed: that with the best card and the highest fever.</summary>
    public static double Most(Call call, Play play, JsonObject song, int notes, int[] counts)
    {
        Catalogue catalogue = call.Catalogue;
        double[] worth = Worth(
            catalogue, notes, play.Difficulty, Enumerable.Range(1, 4).Max(level => Setting($"FEVER_LEVEL_SCORE_{level}")));
        int card = Cards.Of(call.Database, call.Player)
            .Where(card => MasterCard.All(catalogue).GetValueOrDefault(card.Card)?.Group == song.Number("group"))
            .Select(static card => card.Score).DefaultIfEmpty().Max();
        double anniversaries = Setting("RELEASE_BONUS_VALUE") + song.Numbers("artistCode").Length * Setting("BIRTHDAY_BONUS_VALUE");
        double league = play.Kind == PlayKind.StarLeague ? StarDays.ScoreBonus(call, play.Start) : 0;
        return (MostStartBonus + (catalogue.Config("CARD_BALANCE_VALUE") + card) *
            counts.Zip(worth, static (count, each) => count * each).Sum())
            * (1 + league / 100) * (1 + anniversaries / 100);

        double Setting(string name) => catalogue.ConfigRow(name).Fraction("floatValue");
    }
}
