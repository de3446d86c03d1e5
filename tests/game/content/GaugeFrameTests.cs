/*
 * Checks that setting the value of a GaugeFrame moves its tail and sizes its strip along with the
 * filled bar. The test builds the gauge from bare scene objects, sets two values and compares the
 * outcome.
 */
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Tests.Content;

public class GaugeFrameTests : Stage
{
    /// <summary>
    /// A quarter of 200 is 50, and the strip adds the start padding of 10 to make 60. The value 7
    /// is cut to 1, where the last padding counts too: 200 + 10 + 5 = 215. NaN counts as 0, and the
    /// tail is hidden at both ends.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.25f, 50, true, 60)]
    [InlineData(0f, 0f, 0, false, null)]
    [InlineData(float.NaN, 0f, 0, false, null)]
    [InlineData(7f, 1f, 200, false, 215)]
    public void MarkerAndStripFollowTheBar(float value, float filled, float width, bool hasTail, int? stripWidth)
    {
        SceneObject root = SceneObject.WithRect("Gauge"), tail = SceneObject.WithRect("Tail", root.Transform);
        Image bar = SceneObject.WithRect("Bar", root.Transform).Add(new Image { Kind = ImageKind.Filled });
        Image strip = SceneObject.WithRect("Strip", root.Transform).Add<Image>();
        bar.Transform.LocalPosition = new Vec3(-100, 0);
        GaugeFrame gauge = root.Add(new GaugeFrame
        {
            bar = bar, tail = new UICache(tail), decoration = strip, maxWidth = 200, decorationPaddingStart = 10, decorationPaddingLast = 5,
            IsActiveTail = true, IsActiveDecoration = true,
        });

        // Starting from 0.5 makes the tested value a real change, even when it is 0.
        gauge.Value = 0.5f;
        gauge.Value = value;
        Assert.Equal((filled, filled, width), (gauge.Value, bar.FillAmount, gauge.Width));
        Assert.Equal((hasTail, stripWidth != null), (tail.Active, strip.Object.Active));
        if (hasTail)
            Assert.Equal(-100 + width, tail.Transform.LocalPosition.X);
        if (stripWidth is { } wide)
            Assert.Equal(wide, strip.Object.Rect!.Size.X);
    }
}
