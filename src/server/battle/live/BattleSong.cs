using System.Globalization;

namespace Glimmerix.Server;

/// A note of a battle's chart. Only single ones carry items.
readonly record struct BattleNote(double Second, double Measure, bool IsSingle);

/// The song of a battle: its notes, and what they are worth.
sealed class BattleSong
{
    const int TicksPerBeat = 48, LastLane = 12, UsualRotation = 4;

    /// By judgement.
    static readonly string[] Rates = ["MISS", "GOOD", "PERFECT", "SPERFECT"];

    /// What a note brings for each unit of its weight, by judgement.
    readonly double[] worth;

    readonly int group, rotation, weightWithoutCard;

    public BattleSong(Catalogue catalogue, int code)
    {
        var row = catalogue.Row("MusicData", code)
            ?? throw new ContentException($"A battle season names the song {code}, which isn't there.");
        (Code, Rules, group) = (code, new BattleRules(catalogue), row.Number("group"));
        rotation = row.Number("cardRotation") is > 0 and var measures ? measures : UsualRotation;
        Notes = [.. Read(Path.Combine(AppContext.BaseDirectory, "content", row.Text("seqMusicBattle").TrimStart('@')))];

        var whole = catalogue.Config("NOTE_BALANCE_VALUE") * catalogue.ConfigRow("DIFFICULT_BONUS_HARD").Fraction("floatValue");
        worth = [.. Rates.Select(rate => catalogue.ConfigRow($"JUDGEMENT_SCORE_{rate}").Fraction("floatValue") * whole / Notes.Length)];
        weightWithoutCard = catalogue.Config("CARD_BALANCE_VALUE");
    }

    public int Code { get; }
    public BattleRules Rules { get; }

    /// In the order of their times.
    public BattleNote[] Notes { get; }

    /// From the start to the last note.
    public TimeSpan Length => TimeSpan.FromSeconds(Notes[^1].Second);

    /// What the call's player has equipped of the song's group.
    public OwnedCard[] DeckOf(Call call) =>
    [
        .. Cards.Of(call.Database, call.Player)
            .Where(card => card.IsEquipped && MasterCard.All(call.Catalogue).GetValueOrDefault(card.Card)?.Group == group),
    ];

    /// The cards take turns in front, and so do the empty places. A battle counts as hard, and has no fever.
    public double Score(BattleNote note, Judgement judgement, OwnedCard?[] deck) =>
        worth[(int)judgement] * (weightWithoutCard + (deck is [] ? 0 : deck[(int)note.Measure / rotation % deck.Length]?.Score ?? 0));

    /// No play with this deck gets more from its notes.
    public double MostScore(OwnedCard[] deck) =>
        worth.Max() * Notes.Length * (weightWithoutCard + deck.Select(card => card.Score).DefaultIfEmpty().Max());

    /// Lines of "tempo TICK BPM BEATS", and of "TICK LENGTH CHANNEL OBJECT PROPERTY" for events.
    static IEnumerable<BattleNote> Read(string path)
    {
        var lines = File.ReadLines(path).Select(line => line.Split(' ')).ToArray();
        var tempos = lines.Where(words => words[0] == "tempo")
            .Select(words => (Tick: Number(words[1]), Bpm: Number(words[2]), Beats: Number(words[3]))).ToArray();
        foreach (var words in lines.Where(words => words.Length == 5 && char.IsDigit(words[0][0]) && Number(words[2]) <= LastLane))
        {
            var (tick, second, measure) = (Number(words[0]), 0.0, 0.0);
            foreach (var tempo in tempos.Reverse().Where(tempo => tempo.Tick < Number(words[0])))
            {
                var beats = (tick - tempo.Tick) / TicksPerBeat;
                (tick, second, measure) = (tempo.Tick, second + beats * 60 / tempo.Bpm, measure + beats / tempo.Beats);
            }
            yield return new BattleNote(second, measure, IsSingle: words[4] == "0");
        }

        static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);
    }
}
