namespace Glimmerix.Ui.Kit;

/// <summary>The events of the list. Their parameter objects are reused, so they must not be kept.</summary>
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

        /// <summary>The index in the list, and the number of its entry.</summary>
        public int index, offsetIndex;

        /// <summary>The object's number, counted from the left, and the number that it had at first.</summary>
        public int controlIndex, controlOriginalArrayIndex;
    }

    public Action<OnEventUpdateCurrentIndexParam>? OnEventUpdateCurrentIndex;
    public Action<OnEventUpdateNextIndexParam>? OnEventUpdateNextIndex;
    public Action<OnEventUpdatePageParam>? OnEventUpdatePage;
    public Action<OnEventUpdateScrollParam>? OnEventUpdateScroll;

    /// <summary>Called when an object has to show an entry, and when it has to show none.</summary>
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

    /// <summary>Reports what the last movement has changed.</summary>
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

        // A listener may scroll the list. Entries that were reported because of that aren't reported again.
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

    /// <summary>Reports an entry again, so that it is updated. Returns false if it isn't visible.</summary>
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
        dataParam.dpo = item.go;
        dataParam.index = item.index;
        dataParam.offsetIndex = item.offsetIndex;
        dataParam.controlIndex = place;
        dataParam.controlOriginalArrayIndex = item.originalControlArrayIndex;
        (isValid ? OnEventUpdateData : OnEventReleaseData)?.Invoke(dataParam);
    }
}
