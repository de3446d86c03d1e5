using System.Globalization;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// A row with any number of entries that needs only a few objects. An object that leaves the view on one side is reused on the other.
/// Events say which object has to show which entry.
/// </summary>
public partial class UIDraggableCircularPanel : Component, ILateFrame, IKitPress, IKitDrag
{
    /// <summary>What happens at the ends.</summary>
    public enum LIST_ALGORITHM
    {
        Limit,

        /// <summary>The list can be pulled beyond its ends and springs back.</summary>
        LimitSpring,

        /// <summary>There are no ends, since the first entry follows the last.</summary>
        Circular,
    }

    const float NoTarget = float.MaxValue;

    bool isReady;

    /// <summary>The number of entries at the start. With -1 other code sets it.</summary>
    public int testItemCount = -1;

    /// <summary>The parent of the objects that show entries.</summary>
    public Transform? BasePositionTransfrom;

    public LIST_ALGORITHM ListAlgorithm;

    /// <summary>The visible length, and the distance of two entries, in units.</summary>
    public int ViewSize = 1, ItemSize = 1;

    /// <summary>The number of empty places before the first entry.</summary>
    public int ItemOffsetCount;

    /// <summary>How fast the list springs back: the part of the way in a second.</summary>
    public float SpringSpeed = 15;

    /// <summary>The panel that shows the list. If it isn't set, that is the one on its own object.</summary>
    public UIPanel? ExternalPanel;

    public int ItemCount { get; private set; }
    public float MaximumScrollBounds { get; private set; }
    public float CurrentScrollPosition { get; private set; }

    /// <summary>The index at the left end; -1 before it was ever scrolled.</summary>
    public int CurrentFirstIndex { get; private set; } = -1;

    /// <summary>The index that will be at the left end when the list has stopped.</summary>
    public int NextFirstIndex { get; private set; }
    public int PageIndex { get; private set; }

    /// <summary>The position to which the list springs back. The largest number if it doesn't.</summary>
    public float SpringTargetPosition { get; private set; } = NoTarget;

    public UIPanel? Panel => ExternalPanel.Live() ?? Get<UIPanel>();
    public float ViewSizeHalf => ViewSize / 2f;
    public float ItemSizeHalf => ItemSize / 2f;

    /// <summary>How many objects the view needs.</summary>
    public int CurrentViewItemCount => (ViewSize + ItemSize - 1) / ItemSize;
    public int CurrentEndIndex => CalcIndex(CurrentFirstIndex + CurrentViewItemCount);
    public bool IsScrollEnabled => MaximumScrollBounds >= ViewSize;

    /// <summary>The position from 0 to 1. It is only valid if <see cref="IsScrollEnabled"/> is true.</summary>
    public float NormalizedPos
    {
        get => CurrentScrollPosition / MaximumScrollBounds;
        set => SetScroll((value is < 0 or > 1 ? value - MathF.Floor(value) : value) * MaximumScrollBounds, force: false);
    }

    protected override void FirstFrame() => InitOnce();

    /// <summary>Prepares the list. Other code may need it before its first frame.</summary>
    void InitOnce()
    {
        if (isReady)
            return;

        isReady = true;
        BuildItems(runtime: true);
        DragMomentumStopDistance = Math.Max(DragMomentumStopDistance, LeastStopDistance);
        if (testItemCount != -1)
            SetItemCount(testItemCount, 0, forceUpdate: true);

        ListenToScrollBar();
    }

    public void LateFrame()
    {
        float passed = clock.Next();
        UpdateSpring(passed);
        UpdateMomentum(passed);
        UpdateScrollBarAlpha(passed);
    }

    protected override void Enabling() => clock.Restart();

    protected override void Destroying()
    {
        // Where the whole list goes, its slots have gone before it.
        for (int i = 0; i < Items.Count; i++)
            if (Items[i].go is { Active: true })
                TellData(i, isValid: false);
    }

    /// <param name="forceUpdate">Whether to report all entries again, even if their number hasn't changed.</param>
    public void SetItemCount(int count, float scrollPosition, bool forceUpdate)
    {
        InitOnce();
        forceUpdate |= count != ItemCount;
        ItemCount = count;
        int hidden = ItemSize * (count - CurrentViewItemCount);

        // The last entry has to become fully visible.
        int overhang = ListAlgorithm == LIST_ALGORITHM.Circular ? 0 : Math.Max(0, CurrentViewItemCount * ItemSize - ViewSize);
        MaximumScrollBounds = hidden < 0 ? 0 : hidden + overhang;
        if (count > 0)
        {
            PageIndex = oldPageIndex = NextFirstIndex = oldNextFirstIndex = -1;
            SetScroll(scrollPosition, forceUpdate);
            return;
        }

        for (int i = 0; i < Items.Count; i++)
            if (Items[i].go.Live() is { } shown)
                shown.Active = false;
    }

    /// <param name="force">Whether to report all entries again and stop any movement.</param>
    public void SetScroll(float pos, bool force)
    {
        if (ItemCount == 0 || (pos == CurrentScrollPosition && !force))
            return;

        CurrentScrollPosition = CalcScrollBounds(pos);
        UpdateItemIndexes(force);
        UpdateItemPositions();
        UpdateItemTransforms();
        UpdateItemFinally(force);
        UpdateScrollbars();
        if (force)
            StopDragAnimation();
    }

    public void SetScrollWithoutUpdate(float pos)
    {
        if (ItemCount != 0 && pos != CurrentScrollPosition)
            CurrentScrollPosition = CalcScrollBounds(pos);
    }

    public void Refresh() => SetScroll(CurrentScrollPosition, force: true);

    public void SetFirstIndex(int idx, bool animation) => GoTo(idx * ItemSize, animation);
    public void SetCenterIndex(int cenIdx, bool animation) => GoTo(CalcCenterScrollPos(cenIdx), animation);

    void GoTo(float pos, bool animation)
    {
        pos = CalcScrollBoundsDefault(pos);
        if (animation)
            SetAnimateScroll(pos);
        else
            SetScroll(pos, force: true);
    }

    /// <summary>Moves the list gradually to a position.</summary>
    public void SetAnimateScroll(float pos)
    {
        Refresh();
        DragMomentum = pos - CurrentScrollPosition;
        PlayDragAnimation();
    }

    void UpdateSpring(float passed)
    {
        // If it sprang back while moving to an entry, it would stop beside that.
        if (SpringTargetPosition == NoTarget || IsPressed || (IsMoving && DragAlgorithm == DRAG_ALGORITHM.Page))
            return;

        float target = SpringTargetPosition, step = (target - CurrentScrollPosition) * Math.Clamp(SpringSpeed * passed, 0, 1);
        if (Math.Abs(step) > 0.001f)
        {
            SetScroll(CurrentScrollPosition + step, force: false);
            return;
        }

        // If no time has passed, there was no step.
        if (passed <= 0)
            return;

        SetScroll(FloatToInt(target), force: false);
        SpringTargetPosition = NoTarget;
    }

    public bool Contains(int idx) => idx >= 0 && idx < ItemCount;
    public bool ContainsCurrentView(int idx) => idx >= CurrentFirstIndex && idx < CurrentEndIndex;

    /// <summary>The number of the object that shows this index, counted from the left, or -1 if there is none.</summary>
    public int ToControlIndex(int idx) => idx >= CurrentFirstIndex && idx < CurrentFirstIndex + Items.Count ? idx - CurrentFirstIndex : -1;

    public int CalcIndex(int idx) => ItemCount == 0 ? 0 : ListAlgorithm switch
    {
        LIST_ALGORITHM.Limit => Math.Clamp(idx, 0, ItemCount + ItemOffsetCount),
        LIST_ALGORITHM.LimitSpring => idx,
        _ => (idx % ItemCount + ItemCount) % ItemCount,
    };

    public int Value2Offset(int idx) => idx - ItemOffsetCount;
    public int Offset2Value(int offsetIdx) => offsetIdx + ItemOffsetCount;
    public int CalcMaximumScrollBounds(int count) => ItemSize * (count - CurrentViewItemCount);
    public float CalcScrollBoundsDefault(float pos) => Math.Clamp(pos, 0, MaximumScrollBounds);
    public float CalcCenterScrollPos(int cenIdx) => ItemSizeHalf + cenIdx * ItemSize - ViewSizeHalf;
    public int CalcCenterIdxToFirstIdx(int cenIdx) => cenIdx - CurrentViewItemCount / 2;

    /// <summary>Limits a position. If the list springs back, this only sets the position to which it does.</summary>
    public float CalcScrollBounds(float pos)
    {
        switch (ListAlgorithm)
        {
            case LIST_ALGORITHM.Limit:
                return CalcScrollBoundsDefault(pos);
            case LIST_ALGORITHM.LimitSpring:
                SpringTargetPosition = pos < 0 ? 0 : pos > MaximumScrollBounds ? MaximumScrollBounds : NoTarget;
                return pos;
            default:
                float round = MaximumScrollBounds + CurrentViewItemCount * ItemSize;
                return pos < 0 ? round + pos % round : pos > round ? pos % round : pos;
        }
    }

    /// <summary>Cuts off the fraction, but 7.95 and above count as 8.</summary>
    public static int FloatToInt(float val) => (int)(val * 10 + (val < 0 ? 0 : 0.5f)) / 10;

    /// <summary>Sorts objects by their names, which are numbers.</summary>
    public static int NameSort(SceneObject l, SceneObject r) =>
        int.Parse(l.Name, CultureInfo.InvariantCulture).CompareTo(int.Parse(r.Name, CultureInfo.InvariantCulture));
}
