/*
 * Checks how scrolled content moves when it is set by code, pulled by a finger, turned by the
 * wheel or led by a bar, and where it comes to rest. Most tests begin with Box, whose content
 * hangs from the top of its window, so that the content's AnchoredPosition.Y is the distance
 * scrolled: 0 at the top and 400 - 100 = 300 at the bottom. The helpers of Sheet step a frame for
 * each event, and a longer Step lets a movement run out.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class ScrollTests : Sheet
{
    /// <summary>A window of 100 x 100 in the middle of the screen onto content 400 high.</summary>
    ScrollBox Box(float height = 400)
    {
        Image window = Put<Image>(Root, "window");
        ScrollBox box = window.Object.Add<ScrollBox>();
        box.Content = SceneObject.WithRect("content", window.Transform).Rect!;
        // Held by its top left corner, so a positive Y lifts the content and shows what is further
        // down.
        box.Content.Place(new Vector2(0, 1), Vector2.Zero, new Vector2(100, height));
        Step();
        return box;
    }

    [Fact]
    public void PositionOneIsTheTop()
    {
        ScrollBox box = Box();
        Assert.Equal(1, box.VerticalPosition);
        // Positions run against the distance: Y is (1 - position) * 300, which gives 300 for 0 and
        // 150 for 0.5.
        box.VerticalPosition = 0;
        Assert.Equal(300, box.Content!.AnchoredPosition.Y, 3);
        box.VerticalPosition = 0.5f;
        Assert.Equal(150, box.Content.AnchoredPosition.Y, 3);
        Assert.Equal(0.5f, box.Position.Y, 3);

        // Content that fits into the window stays at its top, wherever it is scrolled to.
        ScrollBox small = Box(60);
        small.VerticalPosition = 0;
        Assert.Equal(1, small.VerticalPosition);
        Assert.Equal(0, small.Content!.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void OnlyTheEdgeFadesBeyondWhichThereIsMore()
    {
        ScrollBox box = Box();
        RectMask mask = box.Object.Add(new RectMask { Softness = new Vector2(0, 12) });
        Vector2 reach = new(0, 12);
        // A side with no reach is one that fades. Halfway both fade; at the top the second side,
        // the upper one, gets its 12 and stops fading, and at the bottom the first does.
        foreach ((float position, (Vector2, Vector2) expected) in ((float, (Vector2, Vector2))[])
            [(0.5f, default), (1, (default, reach)), (0, (reach, default))])
        {
            box.VerticalPosition = position;
            Step();
            Assert.Equal(expected, mask.Reach);
        }

        // Switching the box off gives both sides their reach at once, without a frame. Switched on
        // again, it still stands at position 0, where the loop left it.
        box.Enabled = false;
        Assert.Equal((reach, reach), mask.Reach);
        box.Enabled = true;
        Step();
        Assert.Equal((reach, default), mask.Reach);
    }

    /// <summary>
    /// The soft edges leave 10 to 90 of the window clear. An item from 20 to 60 is there already.
    /// One from 95 to 135 must rise by 135 - 90 = 45. One that ends at 400 would need 310 but the
    /// content stops at 300. One of 90 is too high for the 80 that are clear, so its middle, at 95,
    /// goes to the window's middle, at 50.
    /// </summary>
    [Theory]
    [InlineData(40, 20, 0)]
    [InlineData(40, 95, 45)]
    [InlineData(40, 360, 300)]
    [InlineData(90, 50, 45)]
    public void WhatIsRevealedStandsClearOfTheSoftEdges(float height, float down, float moved)
    {
        ScrollBox box = Box();
        box.Object.Add(new RectMask { Softness = new Vector2(0, 10) });
        RectTransform item = SceneObject.WithRect("item", box.Content).Rect!;
        item.Place(new Vector2(0, 1), new Vector2(0, -down), new Vector2(100, height));
        box.Reveal(item);
        Step(60);
        Assert.Equal(moved, box.Content!.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void ASecondFingerDoesNotPull()
    {
        ScrollBox box = Box();
        Down(0, 0, finger: 1);
        Move(0, 20, finger: 1);
        Down(0, 0, finger: 2);
        Move(0, 49, finger: 2);
        Up(0, 49, finger: 2);
        Move(0, 45, finger: 1);
        // The first 20 pixels only start the drag, so finger 1 at 45 has pulled 45 - 20 = 25.
        // Neither the moves of finger 2 nor its release count.
        Assert.Equal(25, box.Content!.AnchoredPosition.Y, 2);
    }

    sealed class Watched : ScrollBox
    {
        public readonly List<Vector2> Positions = [];
        protected override void SetContentPosition(Vector2 position)
        {
            // Noted before the limit of 120 is applied, so the list holds what was asked for, not
            // where the content went.
            Positions.Add(position);
            base.SetContentPosition(Vector2.Min(position, new Vector2(0, 120)));
        }
    }

    [Fact]
    public void AFlickGoesOnAndComesToRest()
    {
        ScrollBox box = Box();
        int moves = 0;
        box.Moved += _ => moves++;
        Down(0, 0);
        for (int y = 20; y <= 80; y += 10)
            Move(0, y);

        float dragged = box.Content!.AnchoredPosition.Y;
        // The pull counts from 20, where the drag began: 80 - 20 = 60.
        Assert.Equal(60, dragged, 1);
        Up(0, 80);
        Assert.InRange(box.Velocity.Y, 200, 700);
        Step(300);
        Assert.InRange(box.Content.AnchoredPosition.Y, dragged + 50, 300);
        Assert.Equal(Vector2.Zero, box.Velocity);
        // Once at rest the box must also stop raising Moved.
        int before = moves;
        Step(10);
        Assert.Equal(before, moves);
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic)]
    [InlineData(ScrollMovement.Clamped)]
    public void ItsEndsGiveWayOrHold(ScrollMovement movement)
    {
        ScrollBox box = Box();
        box.Movement = movement;
        Down(0, 40);
        Move(0, 10);
        Move(0, -40);
        // Pulling down at the top gives a negative Y. The finger goes 50 further after the drag
        // has begun; an elastic end follows only part of that, a clamped one not at all.
        float beyond = -box.Content!.AnchoredPosition.Y;
        if (movement == ScrollMovement.Clamped)
            Assert.Equal(0, beyond, 3);
        else
            Assert.InRange(beyond, 5, 45);

        Up(0, -40);
        Step(60);
        Assert.Equal(0, box.Content.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void EveryMovementPassesTheSetterThatKindsReplace()
    {
        Watched box = Put<Image>(Root, "window").Object.Add<Watched>();
        box.Content = SceneObject.WithRect("content", box.Transform).Rect!.Place(new Vector2(0, 1), Vector2.Zero, new Vector2(100, 400));
        Down(0, 0);
        Move(0, 20);
        Move(0, 45);
        Up(0, 45);
        Step(200);
        // The finger pulls only 45 - 20 = 25. The flick brings the rest, through the same setter,
        // until the limit holds it.
        Assert.Equal(120, box.Content.AnchoredPosition.Y, 3);
        Assert.True(box.Positions.Count > 10);
    }

    [Fact]
    public void TheWheelScrollsAndTheBarFollowsAndLeads()
    {
        ScrollBox box = Box();
        ScrollBar bar = Put<Image>(Root, "bar", x: 200).Object.Add<ScrollBar>();
        bar.Handle = Put<Image>(bar.Transform, "handle").Object.Rect!.Fill();
        box.VerticalBar = bar;
        Wheel(0, 0, -2);
        Step(60);
        // Two notches move 120, and the bar shows 1 - 120 / 300 = 0.6.
        Assert.Equal(120, box.Content!.AnchoredPosition.Y, 2);
        Assert.Equal(0.6f, bar.Value, 2);

        Down(200, 20);
        // The bar ends at -50, so this pulls the handle beyond its end and the content must stop
        // at 300.
        Move(200, -100);
        Up(200, -100);
        Step();
        Assert.Equal(300, box.Content.AnchoredPosition.Y, 2);
    }

    [Fact]
    public void AWheelComesToRestOnOneOfItsItems()
    {
        var chosen = new List<int>();
        PickerWheel wheel = Put<Image>(Root, "wheel").Object.Add<PickerWheel>();
        wheel.Content = SceneObject.WithRect("items", wheel.Transform).Rect!.Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(100, 0));
        wheel.Content.Object.Add<Column>();
        // The content starts with no height and gets it from the items that the column stacks.
        wheel.Content.Object.Add<FitContent>().Axes = Axes.Y;
        for (int i = 0; i < 5; i++)
            Put<Image>(wheel.Content, i.ToString(), height: 30);

        wheel.Changed += chosen.Add;
        wheel.Arrange();
        wheel.Choose(0);
        Step();
        Assert.Equal(0, (float)wheel.Transform.ToLocal(wheel.Content[0].Position).Y, 3);
        Down(0, 0);
        Move(0, 25);
        Move(0, 65);
        Up(0, 65);
        Step(120);
        // Which item the flick reaches is left open, but its centre must stand in the middle of
        // the wheel.
        Assert.Equal(0, (float)wheel.Transform.ToLocal(wheel.Content[wheel.Chosen].Position).Y, 1);
        Assert.True(wheel.Chosen > 0);
        wheel.Choose(4);
        Assert.Equal(4, chosen[^1]);
        Assert.Equal(4, wheel.Chosen);
    }

    [Fact]
    public void SettingTheBarMovesTheContent()
    {
        ScrollBox box = Box();
        box.VerticalBar = Put<Image>(Root, "bar", x: 200).Object.Add<ScrollBar>();
        Step();
        // The content follows within the setter, with no frame in between.
        box.VerticalBar.Value = 0;
        Assert.Equal(300, box.Content!.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void AHorizontalBarsHandleIsAsLongAsWhatIsSeen()
    {
        ScrollBox box = Box();
        box.Content!.Place(new Vector2(0, 1), Vector2.Zero, new Vector2(400, 100));
        ScrollBar bar = Put<Image>(Root, "bar", x: 200).Object.Add<ScrollBar>();
        bar.Handle = Put<Image>(bar.Transform, "handle").Object.Rect!.Fill();
        box.HorizontalBar = bar;
        Step();
        // The window shows 100 of 400, so the handle takes the first quarter of the bar.
        Assert.Equal((Vector2.Zero, new Vector2(0.25f, 1)), (bar.Handle.AnchorMin, bar.Handle.AnchorMax));
    }
}
