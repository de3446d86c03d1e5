/*
 * Checks the way from a finger or mouse on the screen to the widget beneath it, and the components
 * that place things by screen, finger or panel. Input goes in through Touch, Drag or Input.Report,
 * in units of the stage that Pixel turns into screen positions. Ear components on the buttons
 * write what they are told into one shared list, which Told hands over and empties, so a test
 * compares the exact order of messages since the last look. Buttons need frames to pass after they
 * are added, hence the Step(2) before the first touch.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using Glimmerix.Util;

namespace Glimmerix.Tests.Kit;

public sealed class TouchTests : KitStage
{
    readonly List<string> told = [];

    /// <summary>
    /// Writes into the list of the test that made it, with the object's name in front, so the order
    /// between several buttons can be read as well.
    /// </summary>
    sealed class Ear(List<string> told) : Component, IKitPress, IKitDrag, IKitDrop, IKitClick, IKitSelect
    {
        public void OnPress(bool isPressed)
        {
            Tell(isPressed ? "press" : "release");
            // Switches itself off in the middle of its own press, after telling of it, to show
            // whether the release still arrives.
            if (isPressed && Object.Name == "shy")
                Object.Active = false;
        }

        public void OnDrag(Vector2 delta) => Tell("drag");
        public void OnDrop(SceneObject dropped) => Tell($"drop {dropped.Name}");
        public void OnClick() => Tell("click");
        public void OnSelect(bool isSelected) => Tell(isSelected ? "select" : "deselect");

        void Tell(string what) => told.Add($"{Object.Name}: {what}");
    }

    /// <summary>
    /// The name matters beyond the messages: a drop reports the name of what was dropped, and "shy"
    /// sets off the switch in Ear.
    /// </summary>
    UISprite AddButton(string name, float x, float y = 0, Transform? parent = null)
    {
        UISprite button = AddSprite(x: x, y: y, parent: parent).Touchable();
        button.Object.Name = name;
        button.Object.Add(new Ear(told));
        return button;
    }

    /// <summary>
    /// Copies before clearing, since the list itself goes on being filled.
    /// </summary>
    string[] Told()
    {
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    [Theory]
    [InlineData(1136, 640)]
    [InlineData(2400, 1080)]
    [InlineData(800, 600)]
    [InlineData(600, 900)]
    public void TouchesMeetWhatIsSeenThereOnAnyScreen(int width, int height)
    {
        Screen.Set(new Vector2(width, height));
        AddButton("a", -520, -290);
        Step(2);
        // A single point is a press and a release in place. The button is 64 wide, so the second
        // point, 40 to its left, meets nothing and takes the selection away.
        Drag((-520, -290));
        Assert.Equal(["a: press", "a: release", "a: select", "a: click"], Told());
        Drag((-560, -290));
        Assert.Equal(["a: deselect"], Told());

        // The way back from screen to stage must end where Pixel began, but for float rounding.
        Vector2 corner = PavoPosition.TouchPosToPavoLocalPos(Pixel(-520, -290));
        Assert.True(Vector2.Distance(corner, new Vector2(-520, -290)) < 0.01f, corner.ToString());
    }

    [Fact]
    public void AFingerThatSlidesOffClicksAndOneThatDragsDrops()
    {
        AddButton("a", 0);
        AddButton("b", 100);
        Step(2);
        // Position 36 is outside the button, whose edge is at 32, but 6 units are too short a way
        // to count as a drag for a finger, so the click still comes.
        Drag((30, 0), (36, 0));
        Assert.Equal(["a: press", "a: release", "a: select", "a: click"], Told());
        Drag((0, 0), (50, 0), (100, 0));
        // A drag ends in a drop on what lies under the finger, and neither selects nor clicks the
        // button it began on.
        Assert.Equal(["a: press", "a: drag", "a: drag", "a: release", "b: drop a"], Told());

        // A mouse is steadier: who slides off with it has thought better of the press.
        Touch(InputKind.TouchDown, 30, 0, isMouse: true);
        Touch(InputKind.TouchMove, 36, 0, isMouse: true);
        Touch(InputKind.TouchUp, 36, 0, isMouse: true);
        // For a mouse the same 6 units are a drag. No drop follows, because nothing lies at 36:
        // "b" begins at 68.
        Assert.Equal(["a: press", "a: drag", "a: release"], Told());
    }

    [Fact]
    public void AFingerThatTheSystemTakesAwayOnlyLetsGo()
    {
        AddButton("a", 0);
        AddButton("b", 100);
        Step(2);
        Touch(InputKind.TouchDown, 0, 0);
        Touch(InputKind.TouchCancel, 0, 0);
        Touch(InputKind.TouchDown, 0, 0);
        Touch(InputKind.TouchMove, 100, 0);
        // The finger is over "b" here, yet a cancelled touch drops nothing, just as the one before
        // it clicked nothing.
        Touch(InputKind.TouchCancel, 100, 0);
        Assert.Equal(["a: press", "a: release", "a: press", "a: drag", "a: release"], Told());

        // Nor does a button stay pressed whose finger was lifted unseen.
        Touch(InputKind.TouchDown, 0, 0);
        UICamera.EnableProcessTouch = false;
        // This lift is not processed, so "a" still counts as pressed. The next touch has to
        // release it first, and without a click.
        Touch(InputKind.TouchUp, 0, 0);
        UICamera.EnableProcessTouch = true;
        Told();
        Drag((100, 0));
        Assert.Equal(["a: release", "b: press", "b: release", "b: select", "b: click"], Told());
    }

    [Fact]
    public void EachFingerHasItsOwnPress()
    {
        AddButton("a", 0);
        AddButton("b", 100);
        Step(2);
        // The touches are reported together and handled in one frame. Finger 0 goes to "a" and ten
        // more to "b", of which nine arrive: ten fingers are followed at a time, the eleventh is
        // ignored.
        for (int finger = 0; finger < 11; finger++)
            Input.Report(new InputEvent(InputKind.TouchDown) { Touch = finger, Position = Pixel(finger == 0 ? 0 : 100, 0) });

        Step();
        string[] presses = Told();
        Assert.Equal((1, 9), (presses.Count(what => what == "a: press"), presses.Count(what => what == "b: press")));
        Touch(InputKind.TouchUp, 0, 0);
        Assert.Equal(["a: release", "a: select", "a: click"], Told()[..3]);
    }

    [Fact]
    public void WhatIsClippedSwitchedOffOrGoneIsNotTouched()
    {
        AddButton("inside", 0);
        AddButton("outside", 200);
        AddButton("shy", 0, 60);
        (Panel.clipping, Panel.clipRange) = (UIDrawCall.Clipping.HardClip, new Vector4(0, 0, 300, 300));
        Step(2);
        Drag((200, 0));
        Assert.Empty(Told());
        Drag((0, 60));
        Assert.Equal(["shy: press", "shy: release"], Told()[..2]);

        UICamera.EnableProcessTouch = false;
        Drag((0, 0));
        Assert.Empty(Told());
    }

    [Theory]
    [InlineData(1136, 640)]
    [InlineData(1136, 1080)]
    [InlineData(2400, 1080)]
    public void WhatIsDraggedStaysUnderTheFingerAndInItsBounds(int width, int height)
    {
        Screen.Set(new Vector2(width, height));
        UISprite field = AddSprite(width: 400, height: 100), knob = AddSprite(width: 100, height: 40).Touchable();
        UIDragAndDrop drag = knob.Object.Add(new UIDragAndDrop { Bounds = field.Transform, UseY = false });
        Step(2);
        Touch(InputKind.TouchDown, 20, 0);
        Touch(InputKind.TouchMove, 100, 30);
        // The knob keeps its distance to the finger: taken at 20 and led to 100, it stands at 80.
        // The 30 units upward are lost, as UseY is off.
        Assert.Equal(new Vec3(80, 0), Rounded(knob.Transform.LocalPosition));

        // A second finger on it neither moves it nor lets it go.
        Touch(InputKind.TouchDown, 60, 0, finger: 1);
        Touch(InputKind.TouchMove, -100, 0, finger: 1);
        Touch(InputKind.TouchUp, -100, 0, finger: 1);
        Assert.Equal((new Vec3(80, 0), true), (Rounded(knob.Transform.LocalPosition), drag.IsPressed));
        Touch(InputKind.TouchMove, 400, 0);
        // The whole knob stays within the field: 200 - 100 / 2 = 150, which is 1 in normalised
        // terms, as the middle is 0.5.
        Assert.Equal((new Vec3(150, 0), 1), (Rounded(knob.Transform.LocalPosition), MathF.Round(drag.NormalizedPos.X, 3)));
        Touch(InputKind.TouchUp, 400, 0);
        drag.NormalizedPos = new Vector2(0.5f);
        Assert.Equal(default, Rounded(knob.Transform.LocalPosition));

        // The first 60 units hold the knob; it moves by what is beyond them.
        drag.DragHoldDistance = 60;
        Drag((0, 0), (50, 0));
        Assert.Equal(default, Rounded(knob.Transform.LocalPosition));
        Drag((0, 0), (90, 0));
        Assert.Equal(new Vec3(30, 0), Rounded(knob.Transform.LocalPosition));

        drag.IsEnabled = false;
        Drag((30, 0), (90, 0));
        Assert.Equal(new Vec3(30, 0), Rounded(knob.Transform.LocalPosition));

        // Cuts float noise and leaves Z out; adding 0 turns a negative zero into a plain one.
        static Vec3 Rounded(Vec3 place) => new(Math.Round(place.X, 2) + 0, Math.Round(place.Y, 2) + 0);
    }

    [Fact]
    public void APositionHasManyNames()
    {
        Screen.Set(new Vector2(2400, 1080));
        // Called by hand, as no frame is stepped that could bring the values up to date with the
        // new screen.
        PavoPosition.Update();
        // At a rate of 640/1080 the 1136 units take 1917 pixels, and 2400 - 1917 = 483 is what
        // both sides have left over together.
        Assert.Equal((483f, 640 / 1080f), (MathF.Round(PavoPosition.CurrentBezelOffsetX, 2), PavoPosition.CurrentRate));
        // Pixel 0, 0 is the upper left of the 1136 by 640 area, not of the wider screen. A world
        // unit is 320 local ones, and game positions count from the lower left: 320 + 568 = 888,
        // -160 + 320 = 160.
        Assert.Equal(new Vector2(-568, 320), PavoPosition.PixelPosToPavoLocalPos(0, 0));
        Assert.Equal(Vector2.Zero, PavoPosition.PavoLocalPosToPixelPos(-568, 320));
        Assert.Equal(new Vector2(320, -160), PavoPosition.ConvertPavoWorldPosToLocalPos(1, -0.5f));
        Assert.Equal(new Vector2(888, 160), PavoPosition.PavoWorldPosToGamePos(1, -0.5f));
    }

    [Fact]
    public void AnAnchorHoldsToTheScreensEdgeClearOfNotches()
    {
        Screen.Set(new Vector2(2400, 1080), new Rect(88, 0, 2312, 1080));
        var held = new SceneObject("Held", Root.Transform);
        held.Add(new GXSAnchor { anchorPosition = GXSAnchor.AnchorPoint.Top_Left, offset = new Vector2(10, -20) });
        float edge = ScreenHelper.GetScreenPosition().X / 2;
        // The 88 pixels kept free on the left count half, as 44 units. The height is 320 - 20 =
        // 300.
        Assert.Equal(new Vec3(-edge + 44 + 10, 300), held.Transform.LocalPosition);
        UIFollower follower = new SceneObject("Follower").Add(new UIFollower { target = held });

        Screen.Set(new Vector2(1136, 640));
        // The anchor moves on this message, the follower during a frame, so both are needed before
        // the two places can agree.
        BroadcastTunnel<string, Vector2>.Notify(BroadcastKey.ScreenResolutionChecker, Screen.Size);
        Step();
        Assert.Equal(
            (new Vec3(-568 + 10, 300.5), held.Transform.LocalPosition), (held.Transform.LocalPosition, follower.Transform.LocalPosition));
    }

    [Fact]
    public void WhatIsPulledOutOfAPanelSpringsBack()
    {
        (Panel.clipping, Panel.clipRange) = (UIDrawCall.Clipping.HardClip, new Vector4(0, 0, 200, 100));
        Transform target = AddSprite(x: 90).Transform;
        Step(2);
        Assert.True(Panel.ConstrainTargetToBounds(target, immediate: false));
        Step(60);
        // The sprite reached to 90 + 32 = 122 and the panel ends at 100, so it goes back by 22 to
        // 68. The spring needs frames for that; afterwards nothing is left to move and the answer
        // is false.
        Assert.Equal((68, false), (Math.Round(target.LocalPosition.X, 2), Panel.ConstrainTargetToBounds(target, immediate: true)));

        // A target longer than the panel may be anywhere that leaves no gap.
        target.LocalScale = new Vector3(300, 32, 1);
        // At 60 it spans -90 to 210 and leaves a gap of 10 on the left; at 50 it spans -100 to
        // 200.
        target.LocalPosition = new Vec3(60, 0);
        Assert.True(Panel.ConstrainTargetToBounds(target, immediate: true));
        Assert.Equal(50, Math.Round(target.LocalPosition.X, 2));
    }
}
