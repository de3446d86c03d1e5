/*
 * Plays presses, drags and mouse moves to a canvas and checks which components hear of them, and
 * in what order. Small components that handle pointer events write a line for each call into one
 * static story. A test sets out boxes by their centres, moves the pointer with the helpers of
 * Sheet, which step frames as they go, and compares the text that Told returns. Told also empties
 * the story, so a check covers only what came since the last one.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class PointerTests : Sheet
{
    static readonly List<string> story = [];

    public PointerTests() => story.Clear();

    static string Told()
    {
        string told = string.Join(", ", story);
        story.Clear();
        return told;
    }

    class Tapped : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent eventData) => story.Add(Object.Name + " down");
        public void OnPointerUp(PointerEvent eventData) => story.Add(Object.Name + " up");
        public void OnPointerClick(PointerEvent eventData) => story.Add(Object.Name + " click");
    }

    sealed class Dragged : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent eventData) => story.Add(Object.Name + " begin");
        public void OnDrag(PointerEvent eventData) => story.Add($"{Object.Name} by {eventData.Delta.X}");
        public void OnEndDrag(PointerEvent eventData) => story.Add(Object.Name + " end");
    }

    sealed class Hovered : Component, IPointerEnter, IPointerExit, IDrop
    {
        public void OnPointerEnter(PointerEvent eventData) => story.Add(Object.Name + " in");
        public void OnPointerExit(PointerEvent eventData) => story.Add(Object.Name + " out");
        public void OnDrop(PointerEvent eventData) => story.Add($"{eventData.Dragged!.Name} on {Object.Name}");
    }

    Image Box(Transform parent, string name, float x = 0, float y = 0, float size = 100) => Put<Image>(parent, name, x, y, size, size);

    [Fact]
    public void WhatLiesInFrontTakesTheTouchOrHandsItUp()
    {
        // The later sibling lies in front. Inner covers the middle of front but handles nothing,
        // so the press it takes goes up to front. That is why both are made untouchable below.
        Image back = Box(Root, "back"), front = Box(Root, "front"), inner = Box(front.Transform, "inner", size: 20);
        back.Object.Add<Tapped>();
        front.Object.Add<Tapped>();
        Tap(0, 0);
        Assert.Equal("front down, front up, front click", Told());

        inner.Touchable = front.Touchable = false;
        Tap(0, 0);
        Assert.Equal("back down, back up, back click", Told());

        front.Touchable = true;
        front.Object.Add<CanvasGroup>().BlocksTouches = false;
        Tap(0, 0);
        Assert.Equal("back down, back up, back click", Told());

        // A canvas of a higher order lies in front of everything.
        Canvas high = Put<Canvas>(Root, "high");
        // Sent behind its siblings, the canvas can only win by its order.
        high.Transform.ToBack();
        high.Order = 5;
        Box(high.Transform, "top").Object.Add<Tapped>();
        Tap(0, 0);
        Assert.Equal("top down, top up, top click", Told());
    }

    [Fact]
    public void AfterTheScreenTurnsASecondClickOnlyCountsForWhatTookTheFirst()
    {
        Image before = Box(Root, "before"), back = Box(Root, "back", x: 200);
        foreach (Image box in (Image[])[before, back, Box(Root, "elsewhere", x: 400)])
            box.Object.Add<Tapped>();
        Tap(200, 0);
        Told();
        Pointer.Main.Turn();
        Tap(200, 0);
        Tap(400, 0);
        Tap(0, 0);
        // Split gives one piece more than there are clicks, so this asks for a click from each of
        // the three taps.
        Assert.Equal(3, Told().Split("click").Length - 1);

        // This box covers one that was tapped a moment ago. Quick taps give it no click, but it
        // answers once 30 more frames have passed.
        Box(Root, "after").Object.Add<Tapped>();
        Tap(0, 0);
        Tap(0, 0);
        Assert.DoesNotContain("click", Told());
        Step(30);
        Tap(0, 0);
        Assert.Contains("after click", Told());

        // Much later it is no second click, also at the same place.
        Box(Root, "next").Object.Add<Tapped>();
        Step(60);
        Pointer.Main.Turn();
        Tap(0, 0);
        Assert.Contains("next click", Told());

        // What the next frame hears was pressed before this one was drawn, however slow it is.
        Box(Root, "late").Object.Add<Tapped>();
        Pointer.Main.Turn();
        // Reported by hand, since Down would step a frame of the usual length. The point is the
        // middle of the screen, (0, 0) for Up.
        Input.Report(new InputEvent(InputKind.TouchDown) { Position = new Vector2(568, 320) });
        Step(length: 0.6);
        Up(0, 0);
        Assert.DoesNotContain("click", Told());
    }

    [Fact]
    public void OnlyWhatIsSeenCanBeTouched()
    {
        // The mask ends 30 from the middle and the box 100, so 40 lies on the box but is cut off,
        // while 20 is seen.
        RectMask mask = Put<RectMask>(Root, "mask", width: 60, height: 60);
        Image box = Box(mask.Transform, "box", size: 200);
        box.Object.Add<Tapped>();
        Tap(40, 0);
        Assert.Equal("", Told());
        Tap(20, 0);
        Assert.Equal("box down, box up, box click", Told());

        var texture = new Texture(2, 1);
        // Only the right pixel is made opaque. On a box from -100 to 100, a tap at -20 is at 0.4
        // of the width, on the left pixel, and one at 20 is at 0.6, on the right.
        texture.SetPixel(1, 0, Color32.White);
        (box.Sprite, box.TouchAlpha) = (new Sprite(texture), 0.5f);
        Tap(-20, 0);
        Assert.Equal("", Told());
        Tap(20, 0);
        Assert.Equal("box down, box up, box click", Told());

        World.Roots[0].Object.Active = false;
        Tap(20, 0);
        Assert.Equal("", Told());
    }

    [Fact]
    public void APressDuringTheFrameThatBroughtSomethingNewDoesNotAnswerItHoweverSlowTheFrame()
    {
        Box(Root, "new").Object.Add<Tapped>();
        Step();
        Pointer.Main.Rest();
        Input.Report(new InputEvent(InputKind.TouchDown) { Position = new Vector2(568, 320) });
        Step(length: 0.5);
        Up(0, 0);
        // Not even the down is heard, as the press was reported before the slow frame began.
        Assert.Equal("", Told());

        Tap(0, 0);
        Assert.Equal("new down, new up, new click", Told());
    }

    [Fact]
    public void APressBecomesADragAfterTwentyPixels()
    {
        Image list = Box(Root, "list", size: 400);
        list.Object.Add<Dragged>();
        Box(list.Transform, "button").Object.Add<Tapped>();
        Box(Root, "bin", x: 300).Object.Add<Hovered>();

        Down(0, 0);
        Move(19, 0);
        Up(19, 0);
        Assert.Equal("button down, button up, button click", Told());

        Down(0, 0);
        // Exactly 20 already counts as a drag. The button gets its up without a click, and the
        // list, its parent, takes over with the whole 20; the next move adds 300 - 20 = 280. On
        // release the drop comes before the end.
        Move(20, 0);
        Move(300, 0);
        Up(300, 0);
        Assert.Equal(
            "button down, button up, list begin, list by 20, bin in, list by 280, list on bin, list end, bin out", Told());

        Pointer.Main.DragThreshold = 5;
        Down(0, 0);
        Move(6, 0);
        // A cancelled touch ends the drag too, so the list still hears its end.
        Report(InputKind.TouchCancel, 6, 0);
        Assert.Equal("button down, button up, list begin, list by 6, list end", Told());
    }

    [Fact]
    public void TheMouseEntersAndLeavesWithoutAButton()
    {
        Image outer = Box(Root, "outer", size: 200);
        outer.Object.Add<Hovered>();
        Box(outer.Transform, "inner").Object.Add<Hovered>();
        Hover(0, 0);
        // 80 is past inner, which ends at 50, but within outer, which ends at 100.
        Hover(80, 0);
        Assert.Equal("outer in, inner in, inner out", Told());

        // Something that moves away from under the pointer is left, too.
        outer.Object.Rect!.AnchoredPosition = new Vector2(500, 0);
        // No event is reported here: the frames themselves have to notice that the box has gone.
        Step(4);
        Assert.Equal("outer out", Told());
    }
}
