namespace Glimmerix.Music;

/// <summary>A cell of the list. It contains a view for each kind of row in its list, and shows the one that its entry needs.</summary>
public sealed class SelectMusicSlotCellView : ListCell
{
    /// <summary>Exactly one of the three is set.</summary>
    public readonly record struct Param(
        SelectMusicFoldingView.Param? headerParams = null, SelectMusicItemView.Params? itemParams = null,
        SelectMusicStarItemView.Params? itemStarParams = null);

    /// <summary>How far a row slides after sorting.</summary>
    const float Way = 120;

    /// <summary>The whole row, or the button of a league day.</summary>
    public required Button button;
    public required CanvasGroup contents;
    public SelectMusicFoldingView? folding;
    public SelectMusicItemView? item;
    public SelectMusicStarItemView? itemStar;

    Func<int, Param>? onEventListener;
    Action<int>? onClickListener;

    /// <summary>How far the row has slid in: 0 is invisible and moved aside, 1 is in its place.</summary>
    public float Arrival
    {
        set
        {
            contents.Alpha = value;
            contents.Object.Rect!.AnchoredPosition = new(-Way * (1 - value), 0);
        }
    }

    public void SetSlot(Func<int, Param> describe, Action<int> click)
    {
        onEventListener = describe;
        onClickListener = click;
        Arrival = 1;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        Param row = onEventListener?.Invoke(DataIndex) ?? default;
        folding?.Object.Active = row.headerParams != null;
        item?.Object.Active = row.itemParams != null;
        if (row.headerParams is { } header)
            folding?.Refresh(header);
        if (row.itemParams is { } song)
            item?.Refresh(song);
        if (row.itemStarParams is { } day)
            itemStar?.Refresh(day);
    }

    protected override void WakeUp() => button.Clicked += () => onClickListener?.Invoke(DataIndex);
}
