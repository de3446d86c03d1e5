namespace Glimmerix.Ui.Kit;

/// <summary>What the list tells its owner. Each record is used again: don't keep it.</summary>
public partial class UIDraggableCircularPanel
{
    public abstract class EventParam
    {
        public required UIDraggableCircularPanel cp { get; init; }
    }

    public sealed class OnEventUpdateCurrentIndexParam : EventParam { public int currentFirstIndex; }
    public sealed class OnEventUpdateNextIndexParam : EventParam { public int nextIndex; }
    public sealed class OnEventUpdatePageParam : EventParam { public int pageIndex; }
    public sealed class OnEventUpdateScrollParam : EventParam { public float oldPosition; }

    public sealed class OnEventUpdateDataParam : EventParam
    {
        /// <summary>The object that is to show an entry, or doesn't show one any more.</summary>
        public SceneObject? dpo;

        /// <summary>The place in the list, and the number of the entry that belongs there.</summary>
        public int index, offsetIndex;

        /// <summary>Which object it is, counted from the left, and which it was in the beginning.</summary>
        public int controlIndex, controlOriginalArrayIndex;
    }

    public Action<OnEventUpdateCurrentIndexParam>? OnEventUpdateCurrentIndex;
    public Action<OnEventUpdateNextIndexParam>? OnEventUpdateNextIndex;
    public Action<OnEventUpdatePageParam>? OnEventUpdatePage;
    public Action<OnEventUpdateScrollParam>? OnEventUpdateScroll;

    /// <summary>An object has to show an entry, or to show none.</summary>
    public Action<OnEventUpdateDataParam>? OnEventUpdateData, OnEventReleaseData;

    readonly OnEventUpdateCurrentIndexParam currentIndexParam;
    readonly OnEventUpdateNextIndexParam nextIndexParam;
    readonly OnEventUpdatePageParam pageParam;
    readonly OnEventUpdateScrollParam scrollParam;
    readonly OnEventUpdateDataParam dataParam;
    int oldFirstIndex = -1, oldNextFirstIndex, oldPageIndex;
    float oldScrollPosition;

    public UIDraggableCircularPanel()
    {
        currentIndexParam = new OnEventUpdateCurrentIndexParam { cp = this };
        nextIndexParam = new OnEventUpdateNextIndexParam { cp = this };
        pageParam = new OnEventUpdatePageParam { cp = this };
        scrollParam = new OnEventUpdateScrollParam { cp = this };
        dataParam = new OnEventUpdateDataParam { cp = this };
    }

    /// <summary>Tells what the last scrolling changed.</summary>
    protected virtual void UpdateItemFinally(bool force)
    {
        CalcNextFirstIndex();
        if (HasChanged(ref oldFirstIndex, CurrentFirstIndex))
        {
            currentIndexParam.currentFirstIndex = CurrentFirstIndex;
            OnEventUpdateCurrentIndex?.Invoke(currentIndexParam);
        }

        if (HasChanged(ref oldNextFirstIndex, NextFirstIndex))
        {
            nextIndexParam.nextIndex = NextFirstIndex;
            OnEventUpdateNextIndex?.Invoke(nextIndexParam);
        }

        if (DragAlgorithm == DRAG_ALGORITHM.Page && HasChanged(ref oldPageIndex, PageIndex))
        {
            pageParam.pageIndex = PageIndex;
            OnEventUpdatePage?.Invoke(pageParam);
        }

        // A listener may scroll the list again: what it was told meanwhile isn't told once more.
        for (int i = 0; i < Items.Count; i++)
            if (Items[i].go.Live() is { } shown && (force || Items[i].toldIndex != Items[i].index))
                TellData(i, isValid: shown.Active);

        if (oldScrollPosition == CurrentScrollPosition)
            return;

        scrollParam.oldPosition = oldScrollPosition;
        oldScrollPosition = CurrentScrollPosition;
        OnEventUpdateScroll?.Invoke(scrollParam);
    }

    static bool HasChanged(ref int old, int now)
    {
        bool hasChanged = old != now;
        old = now;
        return hasChanged;
    }

    /// <summary>Has one index shown anew. False when it isn't in view.</summary>
    public bool SendEventUpdateData(int idx, bool isValid)
    {
        if (!ContainsCurrentView(idx) || ToControlIndex(idx) is not (>= 0 and var place))
            return false;

        TellData(place, isValid);
        return true;
    }

    void TellData(int place, bool isValid)
    {
        Item item = Items[place];
        item.toldIndex = item.index;
        (dataParam.dpo, dataParam.index, dataParam.offsetIndex) = (item.go, item.index, item.offsetIndex);
        (dataParam.controlIndex, dataParam.controlOriginalArrayIndex) = (place, item.originalControlArrayIndex);
        (isValid ? OnEventUpdateData : OnEventReleaseData)?.Invoke(dataParam);
    }
}
