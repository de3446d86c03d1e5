using System.Globalization;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A note of a battle's chart. Only single ones carry items.</summary>
readonly record struct BattleNote(double Second, double Measure, bool IsSingle);

/// <summary>The song of a battle: its notes, and what they are worth.</summary>
sealed class BattleSong
{
    const int TicksPerBeat = 48, LastLane = 12, UsualRotation = 4;

    /// <summary>By judgement.</summary>
    static readonly string[] Rates = ["MISS", "GOOD", "PERFECT", "SPERFECT"];

    /// <summary>What a note brings for each unit of its weight, by judgement.</summary>
    readonly double[] worth;

    readonly int group, rotation, weightWithoutCard;

    public BattleSong(Catalogue catalogue, int code)
    {
        JsonObject row = catalogue.Row("MusicData", code)
            ?? throw new ContentException($"A battle season names the song {code}, which isn't there.");
        (Code, Rules, group) = (code, new BattleRules(catalogue), row.Number("group"));
        rotation = row.Number("cardRotation") is > 0 and var measures ? measures : UsualRotation;
        Notes = [.. Read(Path.Combine(AppContext.BaseDirectory, "content", row.Text("seqMusicBattle").TrimStart('@')))];

        double whole = catalogue.Config("NOTE_BALANCE_VALUE") * catalogue.ConfigRow("DIFFICULT_BONUS_HARD").Fraction("floatValue");
        worth = [.. Rates.Select(rate => catalogue.ConfigRow($"JUDGEMENT_SCORE_{rate}").Fraction("floatValue") * whole / Notes.Length)];
        weightWithoutCard = catalogue.Config("CARD_BALANCE_VALUE");
    }

    public int Code { get; }
    public BattleRules Rules { get; }

    /// <summary>In the order of their times.</summary>
    public BattleNote[] Notes { get; }

    /// <summary>From the start to the last note.</summary>
    public TimeSpan Length => TimeSpan.FromSeconds(Notes[^1].Second);

    /// <summary>What the call's player has equipped of the song's group.</summary>
    public OwnedCard[] DeckOf(Call call) =>
    [
        .. Cards.Of(call.Database, call.Player)
            .Where(card => card.IsEquipped && MasterCard.All(call.Catalogue).GetValueOrDefault(card.Card)?.Group == group),
    ];

    /// <summary>The cards take turns in front, and so do the empty places. A battle counts as hard, and has no fever.</summary>
    public double Score(BattleNote note, Judgement judgement, OwnedCard?[] deck) =>
        worth[(int)judgement] * (weightWithoutCard + (deck is [] ? 0 : deck[(int)note.Measure / rotation % deck.Length]?.Score ?? 0));

    /// <summary>No play with this deck gets more from its notes.</summary>
    public double MostScore(OwnedCard[] deck) =>
        worth.Max() * Notes.Length * (weightWithoutCard + deck.Select(card => card.Score).DefaultIfEmpty().Max());

    /// <summary>Lines of "tempo TICK BPM BEATS", and of "TICK LENGTH CHANNEL OBJECT PROPERTY" for events.</summary>
    static IEnumerable<BattleNote> Read(string path)
    {
        string[][] lines = File.ReadLines(path).Select(line => line.Split(' ')).ToArray();
        (double Tick, double Bpm, double Beats)[] tempos = lines.Where(words => words[0] == "tempo")
            .Select(words => (Tick: Number(words[1]), Bpm: Number(words[2]), Beats: Number(words[3]))).ToArray();
        foreach (string[] words in lines.Where(words => words.Length == 5 && char.IsDigit(words[0][0]) && Number(words[2]) <= LastLane))
        {
            (double tick, double second, double measure) = (Number(words[0]), 0.0, 0.0);
            foreach ((double Tick, double Bpm, double Beats) tempo in tempos.Reverse().Where(tempo => tempo.Tick < Number(words[0])))
            {
                double beats = (tick - tempo.Tick) / TicksPerBeat;
                (tick, second, measure) = (tempo.Tick, second + beats * 60 / tempo.Bpm, measure + beats / tempo.Beats);
            }
            yield return new BattleNote(second, measure, IsSingle: words[4] == "0");
        }

        static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);
    }
}
