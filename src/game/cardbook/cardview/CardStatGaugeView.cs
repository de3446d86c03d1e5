/*
 * Draws a stat as two bars over one ground: riseBar reaches to the new value, and the main bar in
 * front of it stops where the gain begins, so the difference shows in the second colour. Build
 * creates the pieces and returns an empty gauge. ApplyGauge sets both bars, ShowMoving adds the
 * spark and the light, and Clear resets it all.
 */
using Glimmerix.Content;
using Glimmerix.Ui;
using static System.FormattableString;

namespace Glimmerix.CardBooks;

/// <summary>The gauge of one stat. The part that was just gained has another colour.</summary>
public sealed class CardStatGaugeView : View
{
    const float Height = 12;

    public GaugeFrame gaugeFrame = null!;
    public Image riseBar = null!;

    public float Value { get => gaugeFrame.Value; set => gaugeFrame.Value = value; }

    /// <summary>
    /// With max 200, current 120 and delta 30, riseBar fills to 0.6 and the main bar to 0.45, which
    /// leaves 0.15 visible as the gain.
    /// </summary>
    public void ApplyGauge(int max, int current, int delta)
    {
        // Returns without touching the bars, so they keep what they showed;
        // CardStatInfoView.Refresh clears them beforehand.
        if (max <= 0 || current <= 0)
            return;

        // A loss counts as no gain. Otherwise the subtraction below would lengthen the bar beyond
        // the current value.
        delta = Math.Max(0, delta);
        riseBar.FillAmount = delta > 0 ? (float)current / max : 0;
        if (current > delta)
            Value = (float)(current - delta) / max;
    }

    /// <summary>Shows a spark at the end of the bar and a light on it, until the gauge is cleared.</summary>
    public void ShowMoving() => gaugeFrame.IsActiveTail = gaugeFrame.IsActiveDecoration = true;

    public void Clear()
    {
        Value = riseBar.FillAmount = 0;
        gaugeFrame.IsActiveTail = gaugeFrame.IsActiveDecoration = false;
    }

    public static CardStatGaugeView Build(float width, Color color)
    {
        Sprite pill =
            VectorArt.Paint(Invariant($"""<rect width="{width}" height="{Height}" rx="{Height / 2}" fill="#FFFFFF"/>"""), width, Height);
        // All three share one pill, so equal fill amounts end at the same point. The rise is added
        // before the bar and is covered by it up to the old value.
        Image ground = Pieces.Picture("Gauge", pill, Palette.PaperEmpty), rise = Bar("Rise", Palette.Mint), bar = Bar("Bar", color);
        Image shine = Pieces.Shape("Shine", Shapes.Pill, Color.White).Sized(width, Height).At(0, 0.5f);
        shine.Object.Plays(new Clip("Shine", 0.8f, ClipWrap.Loop).Fade("", (0, 0, Easing.InOut), (0.4f, 0.5f, Easing.InOut), (0.8f, 0)));
        Image spark = Pieces.Picture("Tail", CardArt.Sparkle, Palette.MarigoldLip);
        ground.Object.With(rise, bar, shine, spark);

        GaugeFrame frame = ground.Object.Add(new GaugeFrame
        {
            background = ground, bar = bar, tail = new UICache(spark.Object), decoration = shine, maxWidth = width,
        });
        CardStatGaugeView view = ground.Object.Add(new CardStatGaugeView { gaugeFrame = frame, riseBar = rise });
        // Needs the frame and riseBar in place, as it writes to both.
        view.Clear();
        return view;

        Image Bar(string name, Color fill)
        {
            Image image = Pieces.Picture(name, pill, fill).At(0, 0.5f);
            image.Kind = ImageKind.Filled;
            return image;
        }
    }
}
