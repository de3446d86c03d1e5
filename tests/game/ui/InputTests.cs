/*
 * Drives touch and keyboard input through UI components and checks what they show and report. The
 * constructor builds a canvas with a camera, and its rectangle, held in root, is the parent that
 * Put falls back on. Touch reports one event and runs a step, and Tap joins a press and a release,
 * so the components have had a frame for each event before a test looks at them. Where the order
 * of reactions matters, callbacks write words into a list that is compared as a whole.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests.Interface;

/// <summary>What fingers do to a screen's components.</summary>
public sealed class InputTests : Stage
{
    readonly RectTransform root;

    /// <summary>
    /// xUnit builds a new instance for each test case, so the canvas, the camera and root are made
    /// afresh before each one.
    /// </summary>
    public InputTests()
    {
        new SceneObject("Routines").Add<CoroutineTaskManager>();
        Canvas canvas = SceneObject.WithRect("Canvas").Add<Canvas>();
        canvas.Camera = new SceneObject("Camera").Add<Camera>();
        root = canvas.Object.Rect!;
    }

    /// <summary>
    /// Puts the component on a new rectangle in the middle of its parent, or of the canvas when
    /// none is given. The object is named after the component's type, which the caret's lookup
    /// further down relies on.
    /// </summary>
    T Put<T>(T component, float width = 200, float height = 100, Transform? parent = null) where T : Component
    {
        var made = SceneObject.WithRect(typeof(T).Name, parent ?? root);
        made.Rect!.Place(new Vector2(0.5f), default, new Vector2(width, height));
        return made.Add(component);
    }

    /// <summary>
    /// Counts x and y from the middle of a 1136 by 640 screen, hence 568 and 320, so they match the
    /// places of what Put has centred on the canvas.
    /// </summary>
    void Touch(InputKind kind, float x, float y)
    {
        Input.Report(new InputEvent(kind) { Position = new Vector2(568 + x, 320 + y) });
        Step();
    }

    void Tap(float x, float y)
    {
        Touch(InputKind.TouchDown, x, y);
        Touch(InputKind.TouchUp, x, y);
    }

    [Fact]
    public void AScrollViewStaysInItsLimitsAndTellsWhenItRests()
    {
        List<string> told = [];
        RectTransform content = SceneObject.WithRect("Content").Rect!;
        ScrollRectExt scroll = Put(new ScrollRectExt
        {
            Content = content, useMaxClamped = true, maxClampedPosition = new Vector2(0, 250),
            OnBeginDragHandler = () => told.Add("begin"), OnEndVelocityHandler = place => told.Add($"rest at {place:0.0}"),
        });
        content.SetParent(scroll.Transform, keepWorld: false);
        content.Place(new Vector2(0.5f, 1), default, new Vector2(200, 600));
        scroll.Object.Add<TouchArea>();
        scroll.Object.Add(new ScrollRectListener { scrollDelegate = new Ear(told) });
        Step();
        Touch(InputKind.TouchDown, 0, -40);
        // From -40 the finger travels 340 upwards in all, but the content stops at 250, the limit
        // in maxClampedPosition. OnBeginDragHandler is told before the listener, so "begin" comes
        // ahead of "heard".
        Touch(InputKind.TouchMove, 0, 0);
        Touch(InputKind.TouchMove, 0, 300);
        Assert.Equal((250f, "begin,heard"), (content.AnchoredPosition.Y, string.Join(',', told)));
        Touch(InputKind.TouchUp, 0, 300);
        // The content is 600 high in a view of 100, which leaves 500 to scroll, and 250 of that is
        // the 0.5 reported. The 600 frames also leave room for a second report, which would
        // lengthen the list.
        Step(600);
        Assert.Equal("begin,heard,rest at 0.5", string.Join(',', told));
    }

    sealed class Ear(List<string> told) : IBeginDrag
    {
        public void OnBeginDrag(PointerEvent eventData) => told.Add("heard");
    }

    [Fact]
    public void AHintGoesWhileThePlayerWrites()
    {
        InputFieldExt field = Put(new InputFieldExt());
        Label hint = Put(new Label { Text = "Name" }, parent: field.Transform), text = Put(new Label(), parent: field.Transform);
        (field.Label, field.Placeholder) = (text, hint);
        field.Object.Add<TouchArea>();
        CaretStick stick = field.Object.Add(new CaretStick { input = field, padding = new Vector2(0, 3) });
        field.Object.Active = false;
        field.Object.Active = true;
        Transform caret = field.Transform.Find("InputFieldExt Input Caret")!;
        double height = caret.LocalPosition.Y;
        // The second round shows that the padding does not add up: the caret must stand at height
        // + 3 again, not at height + 6.
        for (int i = 0; i < 2; i++)
        {
            Tap(0, 0);
            Assert.Equal((false, false, height + 3), (hint.Object.Active, hint.Enabled, caret.LocalPosition.Y));
            Pointer.Main.Select(null);
            Step();
            Assert.Equal((true, true), (hint.Object.Active, hint.Enabled));
        }

        Pointer.Main.Select(field.Object);
        // With text in the field, losing the selection must not bring the hint back.
        field.Text = "Mirabi";
        Pointer.Main.Select(null);
        Assert.False(hint.Object.Active);
    }

    [Fact]
    public void AClickFlashesAndClearPixelsLetItThrough()
    {
        var picture = new Texture(2, 1);
        // Only the right one of two pixels is made white. Stretched over 200 units, it covers x
        // from 0 to 100, so the tap at 50 meets it, while the tap at -50 meets the clear one,
        // below the alpha limit of 0.5.
        picture.Pixels[1] = Color32.White;
        Image image = Put(new Image { Sprite = new Sprite(picture) });
        image.Object.Add(new ImageAlphaHit { alpha = 0.5f });
        image.Object.Add(new ButtonClickEffect { effectImage = image, alphaValue = 0.8f, fadeOutTime = 0.2f });
        Step();
        Tap(-50, 0);
        Assert.Equal(0, image.Tint.A);
        Tap(50, 0);
        Assert.Equal(0.8f, image.Tint.A);
        // These frames outlast the fade of 0.2 seconds.
        Step(15);
        Assert.Equal(0, image.Tint.A);
    }

    [Fact]
    public void TheKeyboardsRingIsSeenOnTheGroundBehindIt()
    {
        new SceneObject("Game").Add<FocusRing>();
        Image tile = Put(new Image());
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Large), Palette.Paper).Filling();
        root.Object.With(ground);
        // The ground fills the canvas and was added after the tile, so it has to go behind it.
        ground.Transform.ToBack();
        tile.Object.Add<Button>();
        foreach ((Color behind, Color ring) in new[] { (Palette.Paper, Palette.FocusOnPaper), (Palette.Night, Palette.FocusOnNight) })
        {
            ground.Color = behind;
            Input.Report(new InputEvent(InputKind.KeyDown) { Key = Key.Tab });
            Step(2);
            Assert.Equal(ring, tile.Transform.Find("Focus")!.Object.Get<Image>()!.Color);
            // Taps beside the tile, whose right edge is at 100, before the next background is
            // tried.
            Tap(300, 0);
            Step();
        }
    }

    /// <summary>
    /// Without a mask the ring is 112 wide, 6 more than the control on each side, and comes before
    /// the portrait among the siblings. With a mask it keeps to the control's 100 and is not placed
    /// before the portrait.
    /// </summary>
    [Theory]
    [InlineData(false, 112)]
    [InlineData(true, 100)]
    public void TheKeyboardsRingPassesBehindWhatStandsOutAndNoMaskCutsItOff(bool isMasked, float width)
    {
        new SceneObject("Game").Add<FocusRing>();
        Image control = Put(new Image { Sprite = Shapes.Pill }, 100, 48);
        // At 60 high in a control of 48, the portrait stands out by 6 above and below.
        Image portrait = Put(new Image { Touchable = false }, 60, 60, control.Transform);
        control.Object.Add<Button>();
        if (isMasked)
            control.Object.Add<ShapeMask>();

        Input.Report(new InputEvent(InputKind.KeyDown) { Key = Key.Tab });
        Step(2);
        Image ring = control.Transform.Find("Focus")!.Object.Get<Image>()!;
        Assert.Equal((Shapes.PillRing, width, !isMasked),
            (ring.Sprite, ring.Object.Rect!.Size.X, ring.Transform.SiblingIndex < portrait.Transform.SiblingIndex));
    }

    [Fact]
    public void OneOfSeveralChoicesIsLit()
    {
        ToggleGroup group = new SceneObject("Group").Add<ToggleGroup>();
        DisableToggle[] choices = [.. Enumerable.Range(0, 2).Select(i => Widgets.Choice(i, "Mail", group))];
        for (int i = 0; i < 2; i++)
            root.Object.With(choices[i].MiddleAt(0.5f, 0.5f, i * 300 - 150));

        Step();
        // The second choice is tapped first, so that the tap on the first must also put the other
        // one out.
        Tap(150, 0);
        Tap(-150, 0);
        Assert.Equal((true, false), (choices[0].isOn, choices[0].disabledObj!.Active));
        Assert.Equal((false, true), (choices[1].isOn, choices[1].disabledObj!.Active));
        choices[1].disabledObj = null;
        // This choice is off already. With no disabledObj left to show that, the target graphic's
        // colour has to.
        choices[1].isOn = false;
        Assert.Equal(choices[1].disabledOFF, choices[1].toggle!.TargetGraphic!.Color);
    }
}
