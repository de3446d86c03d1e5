/*
 * Drives a button, checkboxes, a scroll bar, a switch and a colour tween, and checks the state
 * they end in. The tests build widgets with the helpers of KitStage, let a few steps pass so that
 * these start, and send input through Touch or Drag, which run a step per event. Longer Step calls
 * give colours, alphas and knobs time to settle before they are read. A Drag with a single point
 * presses and releases in one place, so it serves as a tap.
 */
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.UICheckbox;

namespace Glimmerix.Tests.Kit;

public sealed class ControlTests : KitStage
{
    [Fact]
    public void AButtonShowsWhetherItIsPressedAndLocked()
    {
        // The label is not touchable itself; includeHierarchy makes it take the button's colour as
        // well.
        UISprite sprite = AddSprite().Touchable(), label = AddSprite(x: 200);
        UIButton button = sprite.Object.Add(
            new UIButton { includeHierarchy = [label.Object], pressed = Color.Black, disabledColor = new Color(1, 0, 0) });
        int clicks = 0;
        sprite.Object.Add(new UIButtonMessage { onClick = _ => clicks++ });
        Step(2);
        Touch(InputKind.TouchDown, 0, 0);
        Step(20);
        Assert.Equal((Color.Black, Color.Black), (sprite.color, label.color));
        Touch(InputKind.TouchUp, 0, 0);
        Step(20);
        Assert.Equal((Color.White, 1), (sprite.color, clicks));

        button.isEnabled = false;
        Step(20);
        // A tap on the locked button must leave the count at 1 and the disabled colour in place.
        Drag((0, 0));
        Step(20);
        Assert.Equal((new Color(1, 0, 0), 1), (sprite.color, clicks));
        // This restores the colour with no step in between, while isEnabled above is given 20
        // steps.
        button.enabledImmediate = true;
        Assert.Equal(Color.White, sprite.color);
    }

    [Fact]
    public void ACheckboxSaysWhoChangedIt()
    {
        List<(string, FLAG)> told = [];
        var root = new SceneObject("Root", Panel.Transform);
        // Both boxes share a parent and have option set, so they act as one choice: checking b
        // unchecks a.
        UICheckbox a = Add("a", startsChecked: true), b = Add("b", startsChecked: false);
        Step(2);
        Assert.Equal([("a", FLAG.Checked | FLAG.Auto), ("b", FLAG.Auto)], Told());
        // Clicking an option that is already checked changes nothing, so no listener is called.
        a.OnClick();
        Assert.Empty(Told());
        b.OnClick();
        // Box a loses its mark as a consequence and hears Auto, while the clicked b hears Checked
        // without Auto. Setting isChecked from code adds Auto to Checked. Both times the box that
        // loses is told first.
        Assert.Equal([("a", FLAG.Auto), ("b", FLAG.Checked)], Told());
        a.isChecked = true;
        Assert.Equal([("b", FLAG.Auto), ("a", FLAG.Checked | FLAG.Auto)], Told());
        Step(20);
        Assert.Equal((1f, 0f), (a.checkSprite!.alpha, b.checkSprite!.alpha));

        UICheckbox Add(string name, bool startsChecked) => new SceneObject(name, root.Transform).Add(new UICheckbox
        {
            option = true, startsChecked = startsChecked, checkSprite = AddSprite(parent: root.Transform),
            onStateChange = flag => told.Add((name, flag)),
        });

        (string, FLAG)[] Told()
        {
            (string, FLAG)[] all = [.. told];
            // Emptying the list lets the next assertion see just the calls made since this one.
            told.Clear();
            return all;
        }
    }

    [Fact]
    public void TheThumbOfAScrollBarFollowsTheFinger()
    {
        UISprite track = AddSprite(x: -200, width: 400, height: 20), thumb = AddSprite(x: -200, width: 100, height: 20);
        track.pivot = thumb.pivot = UIWidget.Pivot.Left;
        // The smaller Z puts the thumb before the track, so a press where both lie reaches the
        // thumb.
        thumb.Transform.LocalPosition = new Vec3(-200, 0, -1);
        int changes = 0, ends = 0;
        UIScrollBar bar = Panel.Object.Add(new UIScrollBar
        {
            background = track.Touchable(), foreground = thumb.Touchable(), barSize = 0.25f, onChange = _ => changes++, onEnd = _ => ends++,
        });
        Step(2);
        Drag((0, 0));
        // The thumb covers 0.25 of 400, which leaves 300 to travel. A tap on the track at 0
        // centres the thumb there: its left edge is at -50, and (-50 + 200) / 300 = 0.5.
        Assert.Equal((0.5f, 1), (MathF.Round(bar.scrollValue, 3), ends));
        // This press lands on the thumb but off its centre, and that offset is kept: 75 of 300
        // adds 0.25.
        Drag((30, 0), (105, 0));
        Assert.Equal(0.75f, MathF.Round(bar.scrollValue, 3));
        changes = 0;
        (bar.scrollValue, bar.scrollValue) = (1.7f, 1);
        // The tuple stores 1.7 first, which is held to 1 and reported, then 1 again, which is no
        // change.
        Assert.Equal((1f, 1), (bar.scrollValue, changes));
        bar.inverted = true;
        Step();
        Assert.Equal(-200, thumb.Transform.LocalPosition.X);
    }

    /// <summary>
    /// In the last row inverse puts the on side at position 0, so a pull to 0.6 crosses the middle
    /// and switches off.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0.6f, true)]
    [InlineData(false, false, 0.4f, false)]
    [InlineData(true, false, 0.6f, true)]
    [InlineData(true, true, 0.6f, false)]
    public void ASwitchTurnsWhenItsKnobIsPulledFarEnough(bool isOn, bool inverse, float pull, bool expected)
    {
        UISprite track = AddSprite(width: 200, height: 40), knob = AddSprite(width: 40, height: 40).Touchable();
        UICheckbox state = new SceneObject("State", Panel.Transform).Add(new UICheckbox { startsChecked = isOn });
        UIDragAndDrop drag = knob.Object.Add(new UIDragAndDrop { Bounds = track.Transform, UseY = false });
        UISwitch made = Panel.Object.Add(new UISwitch { Chk = state, Button = drag, Inverse = inverse });
        Step(3);
        Assert.Equal(UISwitch.CalcNormalPos(isOn, inverse), drag.NormalizedPos.X);
        // The knob's centre can run 200 - 40 = 160 units, from -80 to 80, so position 0.6 is x =
        // 16.
        float start = -80 + 160 * drag.NormalizedPos.X;
        Drag((start, 0), (-80 + 160 * pull, 0));
        Assert.Equal(expected, state.isChecked);

        // A whole way takes 0.2 s, and a tap turns it too.
        Step(12);
        Assert.Equal(UISwitch.CalcNormalPos(expected, inverse), MathF.Round(drag.NormalizedPos.X, 3));
        float end = -80 + 160 * drag.NormalizedPos.X;
        Touch(InputKind.TouchDown, end, 0);
        // A cancelled touch does not count as a tap, so the state must stay.
        Touch(InputKind.TouchCancel, end, 0);
        Assert.Equal(expected, state.isChecked);
        Drag((end, 0));
        Assert.Equal(!expected, state.isChecked);
    }

    /// <summary>
    /// Halfway, EaseIn gives 1 - sin(45°) = 0.2929, and the steeper form squares it to 0.0858.
    /// Steep EaseOut mirrors that: 1 - 0.0858 = 0.9142. Between black and white the red channel
    /// equals the curve's value.
    /// </summary>
    [Theory]
    [InlineData(UITweener.Method.Linear, false, 0.5f)]
    [InlineData(UITweener.Method.EaseIn, false, 0.2929f)]
    [InlineData(UITweener.Method.EaseIn, true, 0.0858f)]
    [InlineData(UITweener.Method.EaseOut, true, 0.9142f)]
    [InlineData(UITweener.Method.EaseInOut, false, 0.5f)]
    [InlineData(UITweener.Method.BounceIn, false, 0.7656f)]
    public void AColourPassesAlongACurve(UITweener.Method method, bool isSteep, float expected)
    {
        UISprite sprite = AddSprite();
        TweenColor tween =
            sprite.Object.Add(new TweenColor { from = Color.Black, to = Color.White, method = method, steeperCurves = isSteep });
        tween.Sample(0.5f, isFinished: false);
        Assert.Equal(expected, sprite.color.R, 0.0001f);
        // With a duration of 0 the end colour is applied at once and the tween is left disabled.
        Assert.False(TweenColor.Begin(sprite.Object, 0, Color.Clear).Enabled);
        Assert.Equal(Color.Clear, sprite.color);
    }
}
