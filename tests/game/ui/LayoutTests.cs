/*
 * Checks how rectangles are placed, sized, padded, unfolded and culled. Each test builds its
 * rectangles with the Rect helper or from widgets, applies a layout component or extension method,
 * and compares the outcome with numbers worked out by hand. Components that work over time need
 * Step before they are read, while direct calls show their result at once. Some tests change the
 * static Screen, and one the Device as well, and they set these back at their end.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests.Interface;

public sealed class LayoutTests : Stage
{
    /// <summary>
    /// Makes a rectangle with its pivot in the middle unless another is given. The pivot matters in
    /// these tests because LocalPosition is the pivot's place, not a corner's.
    /// </summary>
    static RectTransform Rect(float width, float height, Vector2? pivot = null, Transform? parent = null)
    {
        RectTransform rect = SceneObject.WithRect("Rect", parent).Rect!;
        (rect.SizeDelta, rect.Pivot) = (new Vector2(width, height), pivot ?? new Vector2(0.5f));
        return rect;
    }

    [Fact]
    public void ARectangleIsPlacedByAnyOfItsEdges()
    {
        (Action<RectTransform?, Vector2> Place, Vector2 Corner)[] places =
        [
            (UIExtension.SetLeftBottomPosition, new(0, 0)), (UIExtension.SetLeftTopPosition, new(0, 1)),
            (UIExtension.SetRightBottomPosition, new(1, 0)), (UIExtension.SetRightTopPosition, new(1, 1)),
            (UIExtension.SetLeftPosition, new(0, 0.5f)), (UIExtension.SetRightPosition, new(1, 0.5f)),
            (UIExtension.SetTopPosition, new(0.5f, 1)), (UIExtension.SetBottomPosition, new(0.5f, 0)),
        ];
        foreach (Vector2 pivot in (Vector2[])[new(0.5f), new(0, 1), new(0.25f, 0.75f)])
        {
            foreach ((Action<RectTransform?, Vector2> place, Vector2 corner) in places)
            {
                RectTransform rect = Rect(100, 40, pivot);
                place(rect, new Vector2(10, 20));
                // Works back from the pivot to the edge that was placed. With the pivot at (0.25,
                // 0.75), Bounds.Min is (-25, -30), so for the right top the local position must be
                // (-65, 10): -65 - 25 + 100 = 10 and 10 - 30 + 40 = 20.
                Assert.Equal(new Vector2(10, 20), (Vector2)rect.LocalPosition + rect.Bounds.Min + corner * rect.Size);
            }
        }
    }

    [Fact]
    public void SizesChangeAroundThePivotWhateverTheAnchors()
    {
        RectTransform outer = Rect(300, 200), inner = Rect(0, 0, new Vector2(0, 1), outer);
        (inner.AnchorMin, inner.AnchorMax) = (Vector2.Zero, Vector2.One);
        Vec3 before = inner.LocalPosition;
        // The anchors span the whole 300 by 200 parent, so a size written straight into SizeDelta
        // would count on top of that. SetSize has to allow for it and leave the pivot where it
        // was.
        inner.SetSize(new Vector2(50, 60));
        inner.SetWidth(70);
        Assert.Equal((new Vector2(70, 60), before), (inner.GetSize(), inner.LocalPosition));
        // The pair with its gap is 100 + 10 + 60 = 170 wide and runs from -85 to 85 when centred.
        // The left one therefore ends at 15 and the right one begins at 25.
        Assert.Equal(new UIExtension.CenterPositionAB(15, 25), UIExtension.CalculateCenterLeftRight(Rect(100, 1), Rect(60, 1), 10));
        Assert.Equal(0, UIExtension.GetWidth(null));
    }

    /// <summary>
    /// Both cases lose 100 of 2000 on one side, which is 0.05, and the same share is kept free on
    /// the opposite side. The 50 missing at the top and bottom changes nothing, so the anchors
    /// still run from 0 to 1 in height.
    /// </summary>
    [Theory]
    [InlineData(ScreenOrientation.LandscapeLeft, 100)]
    [InlineData(ScreenOrientation.LandscapeRight, 0)]
    public void ANotchIsKeptFreeOnBothSides(ScreenOrientation orientation, float left)
    {
        Screen.Set(new Vector2(2000, 1000), new Rect(left, 50, 1900, 900));
        Device.Orientation = orientation;
        RectTransform rect = Rect(0, 0, pivot: null, Rect(2000, 1000));
        rect.Object.Add<CanvasPadding>();
        Step();
        Assert.Equal((new Vector2(0.05f, 0), new Vector2(0.95f, 1)), (rect.AnchorMin, rect.AnchorMax));
        Screen.Set(new Vector2(2000, 1000));
        // No step follows, so the padding must answer this message itself, and a screen without a
        // notch gives the full width back.
        BroadcastTunnel<string, Vector2>.Notify(BroadcastKey.ScreenResolutionChecker, Screen.Size);
        Assert.Equal((Vector2.Zero, Vector2.One), (rect.AnchorMin, rect.AnchorMax));
        Device.Orientation = ScreenOrientation.LandscapeLeft;
        Screen.Set(new Vector2(1136, 640));
    }

    [Fact]
    public void APreparedLayoutIsTakenByItsNumber()
    {
        RectTransform from = Rect(30, 40, new Vector2(1, 0)), to = Rect(1, 1);
        (from.LocalPosition, from.LocalAngle) = (new Vec3(5, 6, 7), 90);
        MultiTransform layouts = to.Object.Add(new MultiTransform { Transforms = [new MultiTransform.TransformData(from)] });
        // There is one prepared layout, so number 1 is out of range and Apply answers false
        // instead of throwing.
        Assert.Equal((true, false), (layouts.Apply(0), layouts.Apply(1)));
        Assert.Equal(
            (from.LocalPosition, from.Size, from.Pivot, from.LocalRotation), (to.LocalPosition, to.Size, to.Pivot, to.LocalRotation));

        Canvas canvas = SceneObject.WithRect("Canvas").Add<Canvas>();
        MultiResolutionCanvasScaler sizes =
            canvas.Object.Add(new MultiResolutionCanvasScaler { CanvasScaler = canvas, Resolutions = [new Vector2(500, 400)] });
        // The tuple is evaluated from left to right, so Resolution is read after Apply(0) has set
        // it.
        Assert.Equal((false, true, new Vector2(500, 400)), (sizes.Apply(-1), sizes.Apply(0), canvas.Resolution));
    }

    [Fact]
    public void AnAccordionsEntryOpensToWhatItHolds()
    {
        SceneObject accordion = Templates.Make(static () =>
            Widgets.Accordion(300, Widgets.Entry("Cards", 300, Pieces.Box("Child").Sized(280, 40).High(40))));
        UIAccordionElement entry = accordion.GetInTree<UIAccordionElement>(includeInactive: true)!;
        entry.IsOn = true;
        Step(10);
        // Ten frames in, the entry must be part of the way between its closed height of 52 and its
        // open height of 100, so a jump to either end would fail.
        Assert.InRange(entry.Object.Rect!.Size.Y, 60, 85);
        Step(20);
        Assert.Equal(100, entry.Object.Rect.Size.Y);
        entry.IsOn = false;
        Step(30);
        Assert.Equal(52, entry.Object.Rect.Size.Y);
    }

    [Fact]
    public void ElementsOutsideTheWindowAreSwitchedOff()
    {
        RectTransform window = Rect(200, 100), element = Rect(50, 20, new Vector2(0, 0));
        element.LocalScale = new Vector3(2, 2, 1);
        RectCulling culling = window.Object.Add(new RectCulling { cullRectTrans = window });
        culling.Add(element);
        (bool Seen, float X)[] places = [(true, 199), (false, 200), (true, -299), (false, -300)];
        // The window reaches from -100 to 100. An x of 199 becomes 99.5, just inside, and 200
        // becomes 100, which only touches the edge and counts as outside. On the left, -299
        // becomes -149.5, and the element's width of 50 brings its right edge to -99.5.
        foreach ((bool isSeen, float x) in places)
        {
            // Places count in the element's own units, which are twice as large.
            element.Position = new Vec3(x, 0);
            Step();
            Assert.Equal((isSeen, x), (element.Object.Active, x));
        }

        // A taller screen reaches further down, not up.
        Screen.Set(new Vector2(200, 200));
        culling.Type = RectCulling.TYPE.Expand;
        // Halved, the element spans -145 to -125, below the window's own lower edge of -50, and is
        // still seen. At 110 it starts at 55, above the upper edge of 50, which Expand has not
        // moved.
        element.Position = new Vec3(0, -290);
        Step();
        Assert.True(element.Object.Active);
        element.Position = new Vec3(0, 110);
        Step();
        Assert.False(element.Object.Active);

        // Called while the element is switched off, after which a place inside the window no
        // longer switches it on. It takes SetEnableAndActivateAll to bring it back.
        culling.UpdateEnables();
        element.Position = default;
        Step();
        Assert.False(element.Object.Active);
        culling.SetEnableAndActivateAll(true);
        Step();
        Assert.Equal((true, 0, -1, null), (element.Object.Active, culling.IndexOf(element), culling.IndexOf(window), culling.GetAt(1)));
        Screen.Set(new Vector2(1136, 640));
    }
}
