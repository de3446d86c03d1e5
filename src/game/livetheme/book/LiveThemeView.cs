using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Ui;
using static System.FormattableString;

namespace Glimmerix.LiveThemes;

/// <summary>The pages of the book. Arrows, dragging and the wheel turn them.</summary>
public sealed class LiveThemeView : View, IListSource
{
    const float PageWidth = 2 * LiveThemeItemView.Width + 16;

    readonly Label page = Text.Number(color: Palette.Paper, align: TextAlign.Center).Named("PageNumber");

    LiveThemeCellView template = null!;
    LiveThemeCellView.OnEventListener? onEventListener;
    RecyclingList scroller = null!;
    SceneObject arrows = null!, leftButton = null!, rightButton = null!;
    int maxCount;

    public int CurrentPageIndex { get; private set; }

    /// <summary>Gets the page at which the book has stopped.</summary>
    public Action<int>? PageJumpComplete { get; set; }

    /// <param name="book">The view that gets the events of the arrows.</param>
    public static LiveThemeView Make(LiveThemeBookView book)
    {
        var view = new LiveThemeView();
        view.scroller = InvenPieces.Scroller("Pages", view).Filling();
        view.scroller.Snaps = true;
        view.scroller.JumpOffset = 0.5f;
        view.scroller.JumpCellOffset = 0.5f;
        view.scroller.Snapped = (_, reached) => view.PageJumpComplete?.Invoke(reached);
        view.leftButton = Buttons.Round("ChevronLeft").Named("BtnPrevious").Raising(book, LiveThemeBookView.EVENT.Previous);
        view.rightButton = Buttons.Round("ChevronRight").Named("BtnNext").Raising(book, LiveThemeBookView.EVENT.Next);
        view.arrows = Pieces.Box("Arrows", view.leftButton.MiddleAt(0, 0.5f, -24), view.rightButton.MiddleAt(1, 0.5f, 24)).Filling();
        SceneObject pages = Pieces.Box("Book", view.scroller, view.arrows, view.page.Sized(120, 24).MiddleAt(0.5f, 0, 0, -18));
        view.template = InvenPieces.CellTemplate<LiveThemeCellView>(LiveThemeCellView.Build, pages);
        return pages.Sized(PageWidth, LiveThemeItemView.Height + 8).Add(view);
    }

    /// <summary>Opens the first page.</summary>
    public void SetData(int pages, LiveThemeCellView.OnEventListener listener)
    {
        (maxCount, onEventListener) = (pages, listener);
        SetCurrentPage(0);
        scroller.Reload(0);
    }

    public override void Refresh() => scroller.Refresh();

    public void SetCurrentPage(int index)
    {
        CurrentPageIndex = index;
        (leftButton.Active, rightButton.Active) = (index > 0, index + 1 < maxCount);
        page.Text = maxCount == 0 ? "" : Invariant($"{index + 1} / {maxCount}");
    }

    /// <summary>Goes to a page. Before the first page is the last one, and after the last the first.</summary>
    public void JumpToDataIndex(int dataIndex, bool isTween)
    {
        int target = dataIndex < 0 ? maxCount - 1 : dataIndex >= maxCount ? 0 : dataIndex;
        scroller.JumpTo(target, isTween, () => PageJumpComplete?.Invoke(target));
    }

    /// <summary>Sets which themes are shown. While there is only one, pages can't be turned.</summary>
    public void SetPageAnchor(LiveThemeBookView.PAGE_TYPE type)
    {
        (scroller.Find(CurrentPageIndex) as LiveThemeCellView)?.SetPageAnchor(type);
        scroller.Enabled = arrows.Active = type == LiveThemeBookView.PAGE_TYPE.Normal;
    }

    int IListSource.GetNumberOfCells(RecyclingList list) => maxCount;
    float IListSource.GetCellViewSize(RecyclingList list, int dataIndex) => PageWidth;

    ListCell IListSource.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        LiveThemeCellView cell = list.Take(template);
        cell.Object.Active = true;
        cell.SetItem(onEventListener!);
        return cell;
    }
}
