/*
 * Checks a scrolling list that shows many entries with a few slots, which it moves and uses again.
 * Add builds the slots and the list and records its events in told; Told returns and empties that
 * record, so an assertion sees what happened since the last call. Tests set a count and then
 * scroll by SetScroll, by touch or through a scroll bar. Unless a test says otherwise the view is
 * 500 wide, an entry 120, and there are 6 slots, so the furthest scroll is count * 120 - 500.
 */
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.UIDraggableCircularPanel;

namespace Glimmerix.Tests.Kit;

public sealed class ListTests : KitStage
{
    readonly List<string> told = [];

    UIDraggableCircularPanel Add(LIST_ALGORITHM form, int view = 500, int item = 120, int slots = 6)
    {
        var place = new SceneObject("Slots", Panel.Transform);
        for (int i = 0; i < slots; i++)
        {
            // The slots are named 0 to 5 at first, but the list renames a slot after the entry it
            // shows, which is why the events below can name an object "6".
            UISprite button = AddSprite(parent: new SceneObject(i.ToString(), place.Transform).Transform).Touchable();
            button.Object.Add<UIDraggableCircularPanelContents>();
            button.Object.Add(new UIButtonMessage { onClick = _ => told.Add("click") });
        }

        UIDraggableCircularPanel list = Panel.Object.Add(new UIDraggableCircularPanel
        {
            BasePositionTransfrom = place.Transform, ListAlgorithm = form, ViewSize = view, ItemSize = item, DragHoldDistance = 0,
            OnEventUpdateData = e => told.Add($"{e.dpo!.Name}: {e.offsetIndex} at {e.controlIndex}"),
            OnEventReleaseData = e => told.Add($"{e.dpo!.Name}: released"),
        });
        // One step lets the list start before a test sets its count.
        Step();
        return list;
    }

    string[] Told()
    {
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    /// <summary>Which entries are seen, and where the first one stands.</summary>
    static (string Entries, double First) Seen(UIDraggableCircularPanel list)
    {
        List<int> seen = [];
        // Slots without an entry are inactive and are left out, yet the position returned is that
        // of the first slot in any case.
        for (int i = 0; i < list.Items.Count; i++)
            if (list.Items[i].go!.Active)
                seen.Add(list.Items[i].offsetIndex);
        return (string.Join(' ', seen), list.Items[0].go!.Transform.LocalPosition.X);
    }

    /// <summary>
    /// Ten entries are 1200 long, so Limit stops at 1200 - 500 = 700; there entry 5 stands at 5 *
    /// 120 - 700 = -100, and the sixth slot has no entry. Three entries are shorter than the view
    /// and stay at 0. Circular wraps by 1200: -100 becomes 1100, where entry 9 stands at 1080 -
    /// 1100 = -20.
    /// </summary>
    [Theory]
    [InlineData(LIST_ALGORITHM.Limit, 10, 999, 700, "5 6 7 8 9", -100)]
    [InlineData(LIST_ALGORITHM.Limit, 3, 50, 0, "0 1 2", 0)]
    [InlineData(LIST_ALGORITHM.LimitSpring, 10, -80, -80, "0 1 2 3 4 5", 80)]
    [InlineData(LIST_ALGORITHM.Circular, 10, -100, 1100, "9 0 1 2 3 4", -20)]
    [InlineData(LIST_ALGORITHM.Circular, 10, 1300, 100, "0 1 2 3 4 5", -100)]
    public void EachFormEndsInItsOwnWay(LIST_ALGORITHM form, int count, float to, float expected, string entries, double first)
    {
        UIDraggableCircularPanel list = Add(form);
        list.SetItemCount(count, 0, forceUpdate: true);
        list.SetScroll(to, force: false);
        Assert.Equal((expected, (entries, first)), (list.CurrentScrollPosition, Seen(list)));
        Step(120);
        // LimitSpring may stand at -80 for a while but must spring back to 0; the other forms keep
        // their place.
        Assert.Equal(Math.Max(0, expected), list.CurrentScrollPosition);
    }

    [Fact]
    public void AListenerThatScrollsAgainLeavesNoOldEntries()
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        list.SetItemCount(30, 0, forceUpdate: true);
        string[] shown = new string[list.Items.Count];
        list.OnEventUpdateData = e => shown[e.controlOriginalArrayIndex] = e.dpo!.Name;
        // The handler scrolls on from inside the outer SetScroll, from entry 10 to entry 12. If
        // the outer call then went on with its old indices, shown would hold names that differ
        // from those of the slots.
        list.OnEventUpdateCurrentIndex = _ => list.SetScroll(1440, force: false);
        list.SetScroll(1200, force: false);
        for (int i = 0; i < list.Items.Count; i++)
            Assert.Equal(list.Items[i].go!.Name, shown[list.Items[i].originalControlArrayIndex]);
    }

    [Fact]
    public void OnlyTheObjectThatIsUsedAgainShowsSomethingNew()
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        list.SetItemCount(10, 0, forceUpdate: true);
        Assert.Equal(["0: 0 at 0", "1: 1 at 1", "2: 2 at 2", "3: 3 at 3", "4: 4 at 4", "5: 5 at 5"], Told());
        // At 119 the last unit of entry 0 is still in view, so no slot is used again. At 130 entry
        // 0 is out, and its slot moves to the last place, 5, to show entry 6.
        list.SetScroll(119, force: false);
        Assert.Empty(Told());
        list.SetScroll(130, force: false);
        Assert.Equal(["6: 6 at 5"], Told());

        list.ItemOffsetCount = 1;
        list.SetScroll(0, force: true);
        // With one entry of offset, the forced scroll reports a released slot before anything
        // else.
        Assert.Equal("0: released", Told()[0]);
        list.SetItemCount(0, 0, forceUpdate: true);
        Assert.Equal("", Seen(list).Entries);
        // Slots switched off by a count of 0 must come back even when no update is forced.
        list.SetItemCount(3, 0, forceUpdate: false);
        Assert.Equal("0 1 2", Seen(list).Entries);
    }

    /// <summary>
    /// The list starts at 300 with entries of 100. A momentum of 30 falls back to 300 and 50 goes
    /// on to 400. A large one is held to PageMoveLimit entries: 300 + 3 * 100 = 600.
    /// </summary>
    [Theory]
    [InlineData(50, 1, 400)]
    [InlineData(30, 1, 300)]
    [InlineData(-60, 1, 200)]
    [InlineData(900, 1, 400)]
    [InlineData(900, 3, 600)]
    public void APageComesToRestOnAnEntry(float momentum, float limit, float expected)
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit, item: 100);
        (list.DragAlgorithm, list.PageMoveLimit) = (DRAG_ALGORITHM.Page, limit);
        list.SetItemCount(30, 300, forceUpdate: true);
        // CalcDragPageMomentum returns the way still to go, so adding the position gives the place
        // of rest.
        Assert.Equal(expected, list.CurrentScrollPosition + list.CalcDragPageMomentum(momentum));
    }

    /// <summary>
    /// The first two rows pull past an end, 0 or 10 * 100 - 500 = 500, and return to it. In the
    /// last one the finger moves the list from 900 to about 995, and it goes on to 1100, which
    /// wraps to 100, rather than back through the whole list.
    /// </summary>
    [Theory]
    [InlineData(LIST_ALGORITHM.LimitSpring, 0, 130, 0)]
    [InlineData(LIST_ALGORITHM.LimitSpring, 500, -130, 500)]
    [InlineData(LIST_ALGORITHM.Circular, 900, -95, 100)]
    public void AFlickOverTheEndTakesTheShortWayToAnEntry(LIST_ALGORITHM form, float from, float way, float expected)
    {
        UIDraggableCircularPanel list = Add(form, item: 100);
        list.DragAlgorithm = DRAG_ALGORITHM.Page;
        list.SetItemCount(10, from, forceUpdate: true);
        Drag((200, 0), (200 + way / 2, 0), (200 + way, 0));
        Assert.InRange(Math.Abs(list.DragMomentum), 50, 150);
        Step(120);
        Assert.Equal(expected, list.CurrentScrollPosition);
    }

    [Fact]
    public void AFlickGoesOnAndCancelsTheButtonUnderTheFinger()
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        list.SetItemCount(40, 0, forceUpdate: true);
        Told();
        Touch(InputKind.TouchDown, 240, 0);
        Touch(InputKind.TouchMove, 180, 0);
        // The finger moves left by 60 and the list forward by 60; the momentum is 35 times the
        // way, 2100.
        Assert.Equal((60f, 2100f), (MathF.Round(list.CurrentScrollPosition), MathF.Round(list.DragMomentum)));
        Touch(InputKind.TouchMove, 170, 0);
        // A second move adds 10 * 35 = 350 to what is left, and the sum is damped by 0.67 to
        // 1641.5.
        Assert.Equal((2100 + 350) * 0.67f, list.DragMomentum, 0.1f);
        Touch(InputKind.TouchUp, 170, 0);
        Assert.DoesNotContain("click", Told());
        Step(120);
        // The drag gave 70 and the momentum carries the list about 1641 further.
        Assert.Equal((1711f, 0f), (list.CurrentScrollPosition, list.DragMomentum));

        // A finger stops it, and a tap is still a click.
        list.SetAnimateScroll(0);
        Step();
        Touch(InputKind.TouchDown, 0, 0);
        // The press must stop the animated scroll within its own step, since the place is taken
        // right after it.
        float stopped = list.CurrentScrollPosition;
        Step(10);
        Assert.Equal(stopped, list.CurrentScrollPosition);
    }

    /// <summary>
    /// Finger left by 60 is forward: less the hold of 10, the list goes from 400 to 450. A first
    /// step backward does not move it.
    /// </summary>
    [Theory]
    [InlineData(60, 400)]
    [InlineData(-60, 450)]
    public void OfTheFirstStepOnlyTheWayForwardBeyondTheHoldMovesTheList(float way, float expected)
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        list.DragHoldDistance = 10;
        list.SetItemCount(40, 400, forceUpdate: true);
        Touch(InputKind.TouchDown, 200, 0);
        Touch(InputKind.TouchMove, 200 + way, 0);
        Assert.Equal(expected, MathF.Round(list.CurrentScrollPosition));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFingerThatLetsGoIsAlwaysNoticed(bool isLocked)
    {
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        list.SetItemCount(40, 0, forceUpdate: true);
        Touch(InputKind.TouchDown, 240, 0);
        Assert.True(list.IsPressed);
        // Locking or emptying the list while a finger is down must not swallow the release, or
        // IsPressed would stay true.
        list.IsLock = isLocked;
        if (!isLocked)
            list.SetItemCount(0, 0, forceUpdate: true);

        Touch(InputKind.TouchUp, 240, 0);
        Assert.False(list.IsPressed);
    }

    [Fact]
    public void TheBarShowsWhereTheListStandsAndMovesIt()
    {
        UIScrollBar bar =
            new SceneObject("Bar", Panel.Transform).Add(new UIScrollBar { background = AddSprite(), foreground = AddSprite() });
        UIDraggableCircularPanel list = Add(LIST_ALGORITHM.Limit);
        // Add is used here for its slots; its list is removed so that a new one can start with the
        // bar already set.
        list.Remove();
        list = Panel.Object.Add(new UIDraggableCircularPanel
        {
            BasePositionTransfrom = list.BasePositionTransfrom, ViewSize = 500, ItemSize = 120, ScrollBar = bar, testItemCount = 20,
        });
        // No SetItemCount comes before the first scroll, so testItemCount supplies the entries.
        Step(2);
        list.SetScroll(list.MaximumScrollBounds / 2, force: false);
        Assert.Equal(0.5f, bar.scrollValue);
        bar.scrollValue = 1;
        Assert.Equal(list.MaximumScrollBounds, list.CurrentScrollPosition);
        // Two entries, 240 long, fit into the view of 500, so there is nothing to scroll and the
        // bar fades out.
        list.SetItemCount(2, 0, forceUpdate: true);
        Step(30);
        Assert.Equal(0, bar.alpha);
    }

    /// <summary>
    /// Values are cut towards zero, but a positive one just below a whole number counts as that
    /// number: 7.96 gives 8, 7.94 gives 7. Negative ones are simply cut, so -7.96 gives -7.
    /// </summary>
    [Theory]
    [InlineData(7.96f, 8)]
    [InlineData(7.94f, 7)]
    [InlineData(-12.34f, -12)]
    [InlineData(-7.96f, -7)]
    public void PlacesAreWholeUnits(float value, int expected) => Assert.Equal(expected, FloatToInt(value));
}
