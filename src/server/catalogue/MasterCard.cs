using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// A row of CardData, with what its member and its theme say about it.
sealed class MasterCard
{
    /// The group of what has left the game.
    public const int Withdrawn = 9999;

    // How a member's type answers whether their cards are drawn, shown and counted.
    const int Always = 0;
    const int InIssuedThemes = 1;

    MasterCard(Catalogue catalogue, JsonObject row)
    {
        Row = row;
        (Code, Group, Artist, Theme) = (row.Code(), row.Number("group"), row.Number("artist"), row.Number("theme"));
        Weight = row.Fraction("percentage");
        IsMaterial = row.Number("material") == 1;
        IsLimited = catalogue.Row("ThemeData", Theme)?.Number("limitedType") == 1;
        if (IsMaterial || catalogue.Row("ArtistData", Artist) is not { } artist) return;

        var type = catalogue.Row("ArtistTypeData", artist.Number("artistType"));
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

    /// How likely a pack holds it, against the others.
    public double Weight { get; }

    public bool IsMaterial { get; }
    public bool IsLimited { get; }
    public bool CanBeEquipped { get; }

    /// It may be upgraded and exchanged.
    public bool CanBeWorkedOn { get; }

    /// It has a slot in the card book.
    public bool IsShown { get; }

    /// Its theme earns points there.
    public bool CountsInBook { get; }

    /// Its member appears in packs, in this theme.
    public bool CanBeGot { get; }

    /// It can be got, within its own times and past its opening.
    public bool IsOutAt(DateTimeOffset time) => CanBeGot && Row.RunsAt(time) && !(time < Row.Time("openingTime"));

    /// By code, in the table's order.
    public static IReadOnlyDictionary<int, MasterCard> All(Catalogue catalogue) => catalogue.Derived(
        static catalogue => catalogue.Rows("CardData").Select(row => new MasterCard(catalogue, row)).ToDictionary(card => card.Code));
}
