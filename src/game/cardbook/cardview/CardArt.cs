using System.Text;
using Glimmerix.Net;
using Glimmerix.Ui;
using static System.FormattableString;

namespace Glimmerix.CardBooks;

/// <summary>The parts of cards that the game draws itself, and their animations. Pictures and frames come from the server.</summary>
public static class CardArt
{
    const float StarSize = 13, StripHeight = 18;

    static readonly Sprite[] marks =
        [.. Enum.GetNames<CardMarkedView.MARK_INDEX>()
            .Select(static name => VectorArt.Paint($"""<use href="#card-mark-{name.ToLowerInvariant()}"/>""", 30, 30))];

    public static Sprite Sparkle { get; } = VectorArt.Paint("""<use href="#card-sparkle" fill="#FFFFFF"/>""", 24, 24);

    /// <summary>White rays, to be tinted. They turn behind something that the player has just won.</summary>
    public static Sprite Rays { get; } =
        VectorArt.Paint("""<use href="#card-rays" transform="scale(2)"/>""", new Rect(-256, -256, 512, 512));

    internal static Sprite Light { get; } = VectorArt.Paint("""<rect width="64" height="8" fill="url(#card-light)"/>""", 64, 8);

    internal static Sprite FoilStrip { get; } = VectorArt.Paint(
        """<rect x="1" y="1" width="58" height="18" rx="9" fill="#0C1034" fill-opacity=".85" stroke="url(#card-foil)" stroke-width="2"/>""",
        60, 20);

    /// <summary>The three sparkles of an R card take turns.</summary>
    internal static Clip Twinkle { get; } = new Clip("Twinkle", 2.4f, ClipWrap.Loop)
        .Scale("0", (0, 0, Easing.InOut), (0.45f, 1, Easing.InOut), (1, 0))
        .Scale("1", (0, 0), (0.7f, 0, Easing.InOut), (1.15f, 1, Easing.InOut), (1.7f, 0))
        .Scale("2", (0, 0), (1.4f, 0, Easing.InOut), (1.85f, 1, Easing.InOut), (2.4f, 0));

    public static Sprite Mark(CardMarkedView.MARK_INDEX index) => marks[(int)index];

    /// <summary>The part of a card's picture that a grade shows. A wide picture contains two poses. The right one is for S and R.</summary>
    public static Rect PoseOf(CardGrade grade, Texture picture) => picture.Width <= picture.Height ? Rect.Unit
        : new Rect(grade is CardGrade.S or CardGrade.R ? 0.5f : 0, 0, 0.5f, 1);

    public static Sprite Back(float width, float height) => VectorArt.Paint(
        Invariant($"""<use href="#card-back" transform="scale({width / CardPieces.LargeSize.X} {height / CardPieces.LargeSize.Y})"/>"""),
        width, height);

    /// <summary>
    /// A star for each level of the grade. The reached ones have the grade's colour. Over a picture they are on a dark strip.
    /// </summary>
    internal static Sprite Stars(CardGrade grade, int level, int maxLevel, bool onNight)
    {
        float width = maxLevel * StarSize + 9;
        (string fill, string edge) = Marks.GradeColors((int)grade);
        var markup = new StringBuilder(
            onNight ? Invariant($"""<rect width="{width}" height="{StripHeight}" rx="9" fill="#0C1034" opacity=".85"/>""") : "");
        for (int i = 0; i < maxLevel; i++)
        {
            string paint = i < level
                ? $"""fill="{(onNight ? fill : edge)}" """
                : $"""fill="{(onNight ? "#FFF8EE" : "#1A1B3F")}" opacity=".2" """;
            markup.Append(
                Invariant($"""<use href="#star" {paint} transform="translate({4.5f + i * StarSize} 2.3) scale({StarSize / 24})"/>"""));
        }

        return VectorArt.Paint(markup.ToString(), width, StripHeight);
    }

    internal static string SelectEffectName(CardGrade grade) => $"card_select_effect_{grade}";

    /// <summary>Rays that turn behind a card, larger and stronger with its grade.</summary>
    internal static Clip SelectEffect(CardGrade grade)
    {
        (float size, Color first, Color second) = grade switch
        {
            CardGrade.A => (0.8f, Color.Parse("7DA6FF"), Color.Parse("7DA6FF").WithAlpha(0.6f)),
            CardGrade.S => (0.95f, Palette.Marigold, Color.Parse("FFF3D0")),
            _ => (1.1f, Color.Parse("FF7FA6"), Palette.FocusOnNight),
        };
        return new Clip(SelectEffectName(grade), 4, ClipWrap.Loop)
            .Turn("Rays", (0, 0), (4, -30))
            .Scale("Rays", (0, size, Easing.InOut), (2, size * 1.06f, Easing.InOut), (4, size))
            .Recolor("Rays", (0, first, Easing.InOut), (2, second, Easing.InOut), (4, first));
    }
}
