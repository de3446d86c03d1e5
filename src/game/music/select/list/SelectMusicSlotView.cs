using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The list of songs, folders or league days. It only has cells for the rows in view.</summary>
public sealed class SelectMusicSlotView : View, IListSource, IBeginDrag, IEachFrame
{
    /// <summary>A row was pressed, or the button that changes the day's song. Both are sent with the row's index.</summary>
    public enum EVENT { Slot, Change }

    const float LargeCell = 1.2f;

    // A flick moves freely at first, and then slows down more and more.
    const float RampSpeed = 1.8f, MinRate = 0.135f;

    public required RecyclingList scroller;
    public required SelectMusicSlotCellView cellViewPrefab;

    /// <summary>The distance between two rows.</summary>
    public required float space;

    Func<int, SelectMusicSlotCellView.Param>? describe;
    Action<int>? click;
    int maxCount, largeCellIndex;

    /// <summary>Loads the list again, and scrolls to its start.</summary>
    /// <param name="largeCell">The index of the one row that is higher than the others.</param>
    public void SetSlot(int count, Func<int, SelectMusicSlotCellView.Param> rows, EVENT eventClick, int largeCell = -1)
    {
        maxCount = count;
        describe = rows;
        largeCellIndex = largeCell;
        click = index => DoEvent(eventClick, index);
        scroller.Source = this;
        scroller.Reload(0);
    }

    public override void Refresh() => scroller.Refresh();

    public void JumpToDataIndex(int dataIndex, bool isTween)
    {
        if (dataIndex >= 0)
            scroller.JumpTo(dataIndex, isTween);
    }

    public int GetNumberOfCells(RecyclingList list) => maxCount;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => dataIndex == largeCellIndex ? space * LargeCell : space;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        SelectMusicSlotCellView cell = list.Take(cellViewPrefab);
        cell.SetSlot(describe!, click!);
        return cell;
    }

    public void OnBeginDrag(PointerEvent eventData) => scroller.DecelerationRate = 1;

    public void EachFrame() => scroller.DecelerationRate = Math.Max(MinRate, scroller.DecelerationRate - Clock.Delta * RampSpeed);

    protected override void WakeUp() => scroller.Get<ScrollRectListener>()?.scrollDelegate = this;
}
