using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A row of CardData, with what its member and its theme say about it.</summary>
sealed class MasterCard
{
    /// <summary>The group of cards that have left the game.</summary>
    public const int Withdrawn = 9999;

    // Values in the columns of ArtistTypeData that say whether a member's cards are drawn, shown and counted.
    const int Always = 0;
    const int InIssuedThemes = 1;

    MasterCard(Catalogue catalogue, JsonObject row)
    {
        Row = row;
        Code = row.Code();
        Group = row.Number("group");
        Artist = row.Number("artist");
        Theme = row.Number("theme");
        Weight = row.Fraction("percentage");
        IsMaterial = row.Number("material") == 1;
        IsLimited = catalogue.Row("ThemeData", Theme)?.Number("limitedType") == 1;
        if (IsMaterial || catalogue.Row("ArtistData", Artist) is not { } artist)
            return;

        JsonObject? type = catalogue.Row("ArtistTypeData", artist.Number("artistType"));
        CanBeWorkedOn = type?.Flag("cardUseType") ?? true;
        IsShown = Holds("viewType");
        CountsInBook = Holds("cardBookScoreType");
        CanBeEquipped = Group != Withdrawn && (type?.Flag("equipType") ?? true);
        CanBeGot = Group != Withdrawn && Holds("cardAppearType");

        bool Holds(string column) => (type?.Number(column) ?? Always) switch
        {
            Always => true,
            InIssuedThemes => artist.Numbers("issueThemeCode").Contains(Theme),
            _ => false,
        };
    }

    public JsonObject Row { get; }
    public int Code { get; }
    public int Group { get; }
    public int Artist { get; }
    public int Theme { get; }

    /// <summary>How likely packs contain the card, compared with others.</summary>
    public double Weight { get; }

    public bool IsMaterial { get; }
    public bool IsLimited { get; }
    public bool CanBeEquipped { get; }

    /// <summary>It may be upgraded and exchanged.</summary>
    public bool CanBeWorkedOn { get; }

    /// <summary>It has a slot in the card book.</summary>
    public bool IsShown { get; }

    /// <summary>Whether its theme earns points in the card book.</summary>
    public bool CountsInBook { get; }

    /// <summary>Whether its member appears in packs with this theme.</summary>
    public bool CanBeGot { get; }

    /// <summary>Whether the card can be got at this time: within its own times, and after its opening.</summary>
    public bool IsOutAt(DateTimeOffset time) => CanBeGot && Row.RunsAt(time) && !(time < Row.Time("openingTime"));

    /// <summary>By code, in the table's order.</summary>
    public static IReadOnlyDictionary<int, MasterCard> All(Catalogue catalogue) => catalogue.Derived(
        static catalogue => catalogue.Rows("CardData").Select(row => new MasterCard(catalogue, row))
            .ToDictionary(static card => card.Code));
}
