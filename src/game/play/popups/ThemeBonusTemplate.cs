/*
 * Builds the display that precedes a song, with its pictures, clips and card layout.
 * IngameThemeBonus drives it: it places the cards with PlaceOf, plays AnimIntro, then on the lit
 * cards AnimThemeCardScale and three times AnimThemeCardLoop, and at last one of the two outros.
 * Drawings paints the pictures that Build finds by name in its atlas. The clips find their targets
 * by node path, so the names in Build and Slot must agree with the paths in the clips.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Kit.KitPieces;

namespace Glimmerix.Play;

/// <summary>A heading, the deck in one or two rows, and the effect of its theme.</summary>
static class ThemeBonusTemplate
{
    const float HeadingRow = 222, ResultRow = -212;
    /// <summary>
    /// Paths from the "Base" node, which plays these clips. Renaming a node in Build without its
    /// path here would leave that part unanimated.
    /// </summary>
    const string Blinds = "Back/Blind", Heading = "Back/Heading", Result = "Back/Result", Deck = "Cards/Deck";

    /// <summary>
    /// The result is held at scale 0, since it appears only in the outro.
    /// </summary>
    public static readonly Clip AnimIntro = new Clip("Intro", 0.6f)
        .Alpha(Blinds, (0, 0, Easing.Out), (0.24f, Palette.Blind.A))
        .Scale(Heading, (0, 0, Easing.Overshoot), (0.3f, 1))
        .Scale(Deck, (0.12f, 0, Easing.Overshoot), (0.5f, 1))
        .Scale(Result, (0, 0));

    /// <summary>
    /// In the outro of 1.3 seconds the result is full size from 0.24 to 1.1, gone at 1.26, and the
    /// darkness fades until 1.3.
    /// </summary>
    public static readonly Clip AnimOutro = Outro("Outro", 1.3f), AnimOutroNoTheme = Outro("OutroNoTheme", 1.4f);

    /// <summary>
    /// Starts at the scale of 0.9 that Slot sets and ends at scale 1 and light 0.7, where the loop
    /// begins, so nothing jumps between the clips.
    /// </summary>
    public static readonly Clip AnimThemeCardScale = new Clip("Scale", 0.3f)
        .Scale("Lit", (0, 0.9f, Easing.Overshoot), (0.3f, 1))
        .Slide("Lit", (0, Vector2.Zero, Easing.Overshoot), (0.3f, new Vector2(0, 10)))
        .Alpha("Lit/Light", (0, 0, Easing.Out), (0.3f, 0.7f));

    /// <summary>
    /// Begins and ends with the same values, so it can be repeated. It leaves the position alone,
    /// and the card stays raised by 10.
    /// </summary>
    public static readonly Clip AnimThemeCardLoop = new Clip("Loop", 0.28f)
        .Scale("Lit", (0, 1, Easing.Out), (0.1f, 1.04f, Easing.InOut), (0.28f, 1))
        .Alpha("Lit/Light", (0, 0.7f, Easing.Out), (0.1f, 1, Easing.InOut), (0.28f, 0.7f));

    /// <summary>
    /// Each level's badge has lit stars up to its level and dim ones after: "level-2" has two lit
    /// and one dim. Its width of 144 just holds three stars 48 apart, so more levels would need a
    /// wider picture.
    /// </summary>
    public static AtlasDrawing[] Drawings() =>
    [
        Banner("theme", 380, Palette.Marigold, Palette.MarigoldLip,
            Line(Say(INGAME_RESULT_BONUS_POINT_THEME_TEXT), 190, 32, 26, Palette.Ink, room: 340)),
        Banner("no-theme", 380, Palette.Blue, Palette.BlueLip, Line(Say(THEME_BONUS_NONE_TITLE), 190, 32, 26, Palette.Paper, room: 340)),
        new("hint", Line(Say(THEME_BONUS_HINT), 300, 16, 20, Palette.Paper, 700, room: 592), 600, 32),
        .. Enumerable.Range(1, IngameThemeBonus.MostLevels).SelectMany(static level => (AtlasDrawing[])
        [
            new($"level-{level}", string.Concat(Enumerable.Range(0, IngameThemeBonus.MostLevels).Select(star => star < level
                ? $"""<use href="#bigstar" transform="translate({star * 48 + 2} 2) scale(1.8)"/>"""
                : $"""<use href="#star" fill="#4A59B8" transform="translate({star * 48 + 2} 2) scale(1.8)"/>""")), 144, 48),
            Banner($"rave-{level}", 420, Palette.Paper, Palette.SandLip,
                """<use href="#i-flame" color="#FF5B61" transform="translate(24 14) scale(1.5)"/>"""
                + Line(Fill(THEME_BONUS_FEVER, FeverName(level)), 228, 32, 26, Palette.Ink, room: 324)),
        ]),
    ];

    /// <summary>The place and scale of a card in the deck. Up to seven cards are in one row, more in two.</summary>
    public static (Vector2 Position, float Scale) PlaceOf(int card, int count)
    {
        // An odd deck has its extra card in the upper row. Of 9 cards, 5 are above and 4 below, so
        // card 6 is in column 1 of the lower row.
        int upper = count <= 7 ? count : (count + 1) / 2,
            inRow = card < upper ? upper : count - upper, column = card < upper ? card : card - upper;
        float scale = upper < count ? 1.1f : count <= 5 ? 1.7f : 1.4f;
        // Columns are counted from the row's middle, which keeps a row of any length centred. For
        // card 6 of 9, x is (1 - 1.5) * 106 * 1.1 = -58.3 and y is -58.
        return (new Vector2((column - (inRow - 1) / 2f) * 106 * scale, upper == count ? 16 : card < upper ? 92 : -58), scale);
    }

    /// <summary>
    /// The headings share one place, and so do the badges, as BuildLayout shows only those that fit
    /// the theme level. The second atlas must hold the "glow" behind the cards.
    /// </summary>
    public static IngameThemeBonus Build(IngameView view, UIAtlas atlas, UIAtlas cards)
    {
        IEnumerable<int> levels = Enumerable.Range(1, IngameThemeBonus.MostLevels);
        UISprite theme = Sprite(atlas, "theme"), noTheme = Sprite(atlas, "no-theme"), hint = Sprite(atlas, "hint", 0, 48);
        var popup = new IngameThemeBonus
        {
            view = view,
            Levels = [.. levels.Select(level => Sprite(atlas, $"level-{level}", 0, 52).Object.Cached())],
            Raves = [.. levels.Select(level => Sprite(atlas, $"rave-{level}", 0, -16).Object.Cached())],
            CardBuffer = [.. Enumerable.Range(0, CardAtlas.Slots).Select(_ => Slot(cards))],
            Theme = theme.Object.Cached(),
            NoTheme = noTheme.Object.Cached(),
            Hint = hint.Object.Cached(),
        };

        SceneObject root = Node("Base", 0, 0,
            Panel("Back", PlayLayers.ThemeBonus, Blind(atlas), Node("Heading", 0, HeadingRow, theme, noTheme),
                Node("Result", 0, ResultRow, [hint, .. popup.Levels.Concat(popup.Raves).Select(static part => part.gameObject!)])),
            Panel("Cards", PlayLayers.ThemeCards, Node("Deck", 0, 0, [.. popup.CardBuffer.Select(static slot => slot.Place.gameObject!)])));
        // Only the inner node is hidden. The component is on the outer one, and IsOpened asks
        // whether the inner one is active.
        popup.Base = root.Playing(AnimIntro, AnimOutro, AnimOutroNoTheme).Hidden();
        return Node("ThemeBonus", 0, 0, root).Add(popup);
    }

    /// <summary>
    /// The outer node takes the place and scale from BuildLayout, while the clips move "Lit" inside
    /// it. On a single node the clips would overwrite the layout.
    /// </summary>
    static IngameThemeBonus.Slot Slot(UIAtlas atlas)
    {
        var card = IngameCardObject.Build(atlas, 1);
        SceneObject lit =
            Node("Lit", 0, 0, Sprite(atlas, "glow", size: new Vector2(260, 300)).Tinted(Color.White.WithAlpha(0)).Named("Light"), card);
        lit.Transform.LocalScale = new Vector3(0.9f, 0.9f, 1);
        return new IngameThemeBonus.Slot(Node("Slot", 0, 0, lit).Playing(AnimThemeCardScale, AnimThemeCardLoop), card);
    }

    /// <summary>
    /// LevelName gets the fever level counted from Begin, so the banner names the same level that
    /// the outro sets.
    /// </summary>
    static string FeverName(int themeLevel) => HudArt.LevelName(IngameThemeBonus.FeverOf(themeLevel) - IngameView.FEVER.Begin);

    /// <summary>
    /// The ticket is painted without text, and the content is laid over it in the ticket's own
    /// coordinates. Hence the callers centre their words at half the width and at 32, half of
    /// ButtonHeight, or further right beside the flame.
    /// </summary>
    static AtlasDrawing Banner(string name, float width, Color face, Color lip, string content) =>
        Ticket(name, ButtonLook.Primary with { Face = face, Lip = lip }, "", width).With(content);

    /// <summary>The result appears and stays for a while, then everything disappears.</summary>
    static Clip Outro(string name, float length) => new Clip(name, length)
        .Scale(Result, (0, 0, Easing.Overshoot), (0.24f, 1), (length - 0.2f, 1, Easing.In), (length - 0.04f, 0))
        .Scale(Heading, (length - 0.2f, 1, Easing.In), (length - 0.04f, 0))
        .Scale(Deck, (length - 0.2f, 1, Easing.In), (length - 0.04f, 0))
        .Alpha(Blinds, (length - 0.2f, Palette.Blind.A), (length, 0));
}
