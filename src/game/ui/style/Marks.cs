using System.Globalization;

namespace Glimmerix.Ui;

/// <summary>What a mark means: nothing, something new, or something that the player can claim.</summary>
public enum Sign { None, New, Claim }

/// <summary>Small marks for screens and controls.</summary>
public static class Marks
{
    const float DotSize = 18, SparkleSize = 20;

    // The fill and edge colours of the grades C, B, A, S and R.
    static readonly (string Letter, string Fill, string Edge)[] grades =
    [
        ("C", "#B4BCDC", "#566088"), ("B", "#5FD9C2", "#0E7A66"), ("A", "#7DA6FF", "#2150C4"), ("S", "#FFCB45", "#A65F00"),
        ("R", "#FF7FA6", "#B0246E"),
    ];

    static readonly (string Name, Color Color)[] difficulties =
    [
        ("EASY", Color.Parse("0E7A66")), ("NORMAL", Color.Parse("2E62D9")), ("HARD", Color.Parse("C4243B")),
    ];

    /// <summary>The light rim shows the dot on night to players who see red as dark.</summary>
    internal static Sprite RedDot { get; } = VectorArt.Paint(
        """<circle cx="9" cy="9" r="7.75" fill="#D62A44" stroke="#FFF8EE" stroke-width="1.5"/>""", 18, 18);

    static readonly Sprite sparkle = VectorArt.Paint("""
        <path d="M14 2c1.5 7.5 4.5 10.5 12 12c-7.5 1.5-10.5 4.5-12 12c-1.5-7.5-4.5-10.5-12-12c7.5-1.5 10.5-4.5 12-12z"
            fill="#FFC53D" stroke="#1A1B3F" stroke-width="1.6" stroke-linejoin="round"/>
        """, 28, 28);

    /// <summary>
    /// Makes a red dot. It means that the player can claim something for free here, and nothing else. For something that the player only
    /// hasn't seen yet, use <see cref="New"/>.
    /// </summary>
    public static Image Dot() => Pieces.Picture("New", RedDot).Sized(DotSize, DotSize);

    /// <summary>Makes the mark for something that the player hasn't seen yet.</summary>
    public static Image New() => Pieces.Picture("New", sparkle).Sized(SparkleSize, SparkleSize);

    /// <summary>Adds a mark to an object. The question decides at each moment which sign it shows.</summary>
    public static SceneObject Marked(this SceneObject place, Image mark, Func<Sign> ask)
    {
        place.Add(new Question<Sign>(ask, mark.Show));
        mark.Object.Active = false;
        return place.With(mark);
    }

    /// <summary>Adds a mark that can only be a red dot.</summary>
    public static SceneObject Marked(this SceneObject place, Image mark, Func<bool> isClaimable) =>
        place.Marked(mark, () => isClaimable() ? Sign.Claim : Sign.None);

    static void Show(this Image mark, Sign sign)
    {
        mark.Object.Active = sign != Sign.None;
        (mark.Sprite, float size) = sign == Sign.Claim ? (RedDot, DotSize) : (sparkle, SparkleSize);
        mark.Sized(size, size);
    }

    /// <summary>Makes a badge with a number, for things that are waiting.</summary>
    public static (SceneObject Badge, Label Count) Count(int count = 0)
    {
        Label label = Text.Caption(count.ToString(CultureInfo.InvariantCulture), Color.White, TextAlign.Center).Named("Text").Filling();
        return (Pieces.Shape("Count", Shapes.Pill, Palette.Badge).Sized(22, 22).Object.With(label), label);
    }

    /// <summary>The fill and edge colours of a grade from 0 (C) to 4 (R), as text for drawings.</summary>
    public static (string Fill, string Edge) GradeColors(int grade) => (grades[grade].Fill, grades[grade].Edge);

    /// <summary>Makes the badge of a card's grade, from 0 (C) to 4 (R). A higher grade has more dots.</summary>
    public static SceneObject Grade(int grade, float size = 48)
    {
        (string letter, string fill, string edge) = grades[grade];
        if (grade == grades.Length - 1)
            fill = "url(#card-foil)";
        Sprite hexagon = VectorArt.Paint($"""<use href="#badge" fill="{fill}" color="{edge}"/>""", 56, 52);
        SceneObject pips = Pieces.Row("Pips", size / 24);
        for (int i = 0; i <= grade; i++)
            pips.With(Pieces.Shape("Pip", Shapes.Pill, Palette.Ink).Sized(size / 12, size / 12));

        Label name = Text.Number(letter, size * 0.42f, align: TextAlign.Center).Named("Text");
        return Pieces.Picture("Grade", hexagon).Sized(size * 56 / 48, size * 52 / 48).Object.With(
            name.Filling(0, size * 0.2f), pips.Sized(size, size / 12).At(0.5f, 0, 0, size * 0.24f));
    }

    public static string DifficultyName(int difficulty) => difficulties[difficulty].Name;

    /// <summary>A song's difficulty from 0 (EASY) to 2 (HARD), with one to three dots.</summary>
    public static SceneObject Difficulty(int difficulty)
    {
        (string name, Color color) = difficulties[difficulty];
        SceneObject dots = Pieces.Row("Dots", 3).Sized(30, 6);
        for (int i = 0; i <= difficulty; i++)
            dots.With(Pieces.Shape("Dot", Shapes.Pill, Color.White).Sized(6, 6));

        return Pieces.Shape("Difficulty", Shapes.Pill, color).Sized(112, 26).Object.With(
            Text.Caption(name, Color.White, TextAlign.Center).Named("Text").Filling(34, 0, 8), dots.At(0, 0.5f, 8));
    }

    public static Color DifficultyColor(int difficulty) => difficulties[difficulty].Color;

    /// <summary>The dotted line before a ticket's stub, upright.</summary>
    public static Image Fold(float height, Color color) => Pieces.Picture("Fold", VectorArt.Paint(FormattableString.Invariant($"""
        <path d="M2 2V{height - 1}" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-dasharray="0.01 8.99" opacity=".5"/>
        """),
        4, height), color);

    /// <summary>Makes the horizontal dotted line between two parts of a ticket.</summary>
    public static Image FoldAcross(float width, Color color)
    {
        Image fold = Pieces.Picture("Fold", Shapes.Fold, color.WithAlpha(0.4f)).Sized(width, 3);
        fold.Kind = ImageKind.Tiled;
        return fold;
    }

    /// <summary>A short remark on a coloured pill, as wide as its text.</summary>
    public static SceneObject Chip(string text, Color? color = null, string? icon = null)
    {
        SceneObject chip = Pieces.Row("Chip", 4).Sized(80, 26);
        Image ground = chip.Add<Image>();
        ground.Sprite = Shapes.Pill;
        ground.Kind = ImageKind.Sliced;
        ground.Color = color ?? Palette.Badge;
        ground.Touchable = false;
        if (icon != null)
            chip.With(Pieces.Icon(icon, Color.White, 16));

        Label label = Text.Caption(text, Color.White, TextAlign.Center).Named("Text").Sized(60, 18);
        label.Style = label.Style with { Wrap = false, MaxLines = 1 };
        label.Object.Add<FitContent>().Axes = Axes.X;
        chip.Get<Row>()!.Padding = new Margins(10, 0, 10, 0);
        chip.Add<LayoutElement>().Height = 26;
        chip.Add<FitContent>().Axes = Axes.X;
        return chip.With(label);
    }

    /// <summary>Makes the display for the balance of a currency, with a button to get more.</summary>
    public static (SceneObject Chip, Label Amount, Button More) Currency(string good)
    {
        Label amount = Text.Number(color: Palette.Paper).Named("Text").Filling(38, 0, 38);
        Button more = Buttons.Round("i-plus", 26, Palette.Marigold, iconSize: 16).Named("Button");
        SceneObject chip = Pieces.Shape("Chip", Shapes.Pill, Palette.Night.WithAlpha(0.55f)).Sized(148, 36).Object.With(
            Pieces.Good(good, 28).MiddleAt(0, 0.5f, 18), amount, more.MiddleAt(1, 0.5f, -18));
        return (chip, amount, more);
    }
}
