/*
 * Builds a pill with a percentage and recolours it for a day. Make creates the parts once, and
 * Show may then be called again for each new value. Other tiles use ColorOfDay too, so their
 * colours match the tag's.
 */
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The bonus of a day in the star league. Its colour becomes warmer during the week.</summary>
public sealed class BonusTag : Component
{
    static readonly Color[] days =
        [.. ((string[])["B9C2F2", "8FD0F5", "7FF0DC", "B8EE8C", "FFE08A", "FFC53D", "FF9A78"]).Select(Color.Parse)];

    /// <summary>
    /// Swells to 1.08 within 0.2 seconds, is back at 1 after 0.6 and rests until the loop restarts
    /// at 1.6.
    /// </summary>
    static readonly Clip beat = new Clip("Beat", 1.6f, ClipWrap.Loop).Scale("", (0, 1, Easing.Out), (0.2f, 1.08f, Easing.InOut), (0.6f, 1));

    public required Image tagImage;
    public required Label addScore;
    public required ClipPlayer tagAnimation;

    /// <param name="index">From 0.</param>
    public static Color ColorOfDay(int index) => days[Math.Clamp(index, 0, days.Length - 1)];

    public static BonusTag Make()
    {
        Label text = Text.Number(align: TextAlign.Center).Named("Text").Filling(4, 0, 4);
        Image ground = Pieces.Shape("Tag", Shapes.Pill, Color.White).Sized(76, 28);
        SceneObject tag = ground.Object.With(text);
        return tag.Add(new BonusTag { tagImage = ground, addScore = text, tagAnimation = tag.Add<ClipPlayer>().Add(beat) });
    }

    public void Show(int index, int percent, bool isLively)
    {
        addScore.Text = $"+{percent}<size=14><b> %</b></size>";
        tagImage.Color = ColorOfDay(index);
        // Without a bonus the whole tag disappears, though its text and colour are still set.
        Object.Active = percent > 0;
        if (isLively)
            tagAnimation.Play();
        else
            tagAnimation.Stop();
    }
}
