using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The light of each grade: the rarer a card, the brighter and wider it shines.</summary>
static class CardShine
{
    /// <summary>A white glow, to be tinted.</summary>
    public static Sprite Halo { get; } = VectorArt.Paint(
        """
        <radialGradient id="halo"><stop stop-color="#fff"/><stop offset=".45" stop-color="#fff" stop-opacity=".45"/>
        <stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient><circle cx="64" cy="64" r="64" fill="url(#halo)"/>
        """, 128, 128);

    public static Color ColorOf(CardGrade grade) => Color.Parse(Marks.GradeColors(Step(grade)).Fill[1..]);

    /// <summary>From 0 for C to 1 for R.</summary>
    public static float Strength(CardGrade grade) => Step(grade) / (float)CardGrade.R;

    public static int Step(CardGrade grade) => grade is >= CardGrade.C and <= CardGrade.R ? (int)grade : 0;
}
