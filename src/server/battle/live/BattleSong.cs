using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The song of a battle: its notes, and what they are worth.</summary>
sealed class BattleSong
{
    const int UsualRotation = 4, Hard = 2;

    /// <summary>The points that a note brings for each unit of its weight, by judgement. The weight comes from the card in front.</summary>
    readonly double[] worth;

    readonly int group, rotation, weightWithoutCard;

    public BattleSong(Catalogue catalogue, int code)
    {
        JsonObject row = catalogue.Row("MusicData", code)
            ?? throw new ContentException($"A battle season names the song {code}, which isn't there.");
        (Code, Rules, group) = (code, new BattleRules(catalogue), row.Number("group"));
        rotation = row.Number("cardRotation") is > 0 and var measures ? measures : UsualRotation;
        Notes = ChartNote.Read(row.Text("seqMusicBattle"));
        worth = Scoring.Worth(catalogue, Notes.Length, Hard);
        weightWithoutCard = catalogue.Config("CARD_BALANCE_VALUE");
    }

    public int Code { get; }
    public BattleRules Rules { get; }

    /// <summary>In the order of their times.</summary>
    public ChartNote[] Notes { get; }

    /// <summary>From the start to the last note.</summary>
    public TimeSpan Length => TimeSpan.FromSeconds(Notes[^1].Second);

    /// <summary>The cards of the song's group that the call's player has equipped.</summary>
    public OwnedCard[] DeckOf(Call call) =>
    [
        .. Cards.Of(call.Database, call.Player)
            .Where(card => card.IsEquipped && MasterCard.All(call.Catalogue).GetValueOrDefault(card.Card)?.Group == group),
    ];

    /// <summary>The places of the deck take turns in front, the empty ones too. A battle counts as hard, and has no fever.</summary>
    public double Score(ChartNote note, Judgement judgement, OwnedCard?[] deck) =>
        worth[(int)judgement] * (weightWithoutCard + (deck is [] ? 0 : deck[(int)note.Measure / rotation % deck.Length]?.Score ?? 0));

    /// <summary>The most points that the notes can bring with this deck.</summary>
    public double MostScore(OwnedCard[] deck) =>
        worth.Max() * Notes.Length * (weightWithoutCard + deck.Select(static card => card.Score).DefaultIfEmpty().Max());
}
