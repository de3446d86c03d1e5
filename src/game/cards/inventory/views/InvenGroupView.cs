/*
 * Shows the decks as full-width pages of an endless sideways list that snaps. SetData hands over
 * the page count and a function that gives a page's data, and the list then asks back through
 * IListSource for the count, the width and the cells. The arrows only raise Left and Right;
 * turning the page is left to whoever calls MovePage. A snap and MovePage both report the page
 * with PageReached.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;

namespace Glimmerix.Cards;

/// <summary>The decks as pages. After the last one comes the first again.</summary>
public sealed class InvenGroupView : View, IListSource
{
    public enum EVENT
    {
        /// <summary>Sent with the page's index.</summary>
        PageReached,
        Left, Right,

        /// <summary>Sent with the member's index.</summary>
        Item,
        AutoEquip, AllUnequip, SelectTheme, SelectMusic, SelectSubGroup, Help,
    }

    internal const float PageWidth = 1000, PageHeight = 296;

    InvenGroupItemView template = null!;
    Label count = null!;
    int maxCount;

    public RecyclingList Scroller { get; private set; } = null!;
    public string Count { set => count.Text = value; }
    internal Func<int, InvenGroupItemView.Params> PageData { get; private set; } = null!;

    public void SetData(int maxCount, Func<int, InvenGroupItemView.Params> pageData)
    {
        (this.maxCount, PageData) = (maxCount, pageData);
        // Comes after both fields are set, since the list gets its length from maxCount through
        // GetNumberOfCells.
        Scroller.Reload();
    }

    public override void Refresh() => Scroller.Refresh();

    public void JumpToDataIndex(int dataIndex) => Scroller.JumpTo(dataIndex, glides: false);

    /// <summary>Glides to a page. Left of the first page is the last one.</summary>
    public void MovePage(bool isLeft, int dataIndex)
    {
        // An index past either end wraps to the opposite end: with 5 pages, -1 becomes 4 and 5
        // becomes 0.
        int page = dataIndex < 0 ? maxCount - 1 : dataIndex >= maxCount ? 0 : dataIndex;
        // The direction is passed on its own because the indexes mislead at the ends: going right
        // from page 4 to page 0 lowers the index.
        Scroller.JumpTo(page, glides: true, () => DoEvent(EVENT.PageReached, page), isLeft ? -1 : 1);
    }

    public int GetNumberOfCells(RecyclingList scroller) => maxCount;
    public float GetCellViewSize(RecyclingList scroller, int dataIndex) => PageWidth;

    public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        InvenGroupItemView page = scroller.Take(template);
        page.RefreshCellView();
        return page;
    }

    internal static InvenGroupView Build()
    {
        var view = new InvenGroupView
        {
            count = Text.Number(size: 12, color: Palette.PaperQuiet, align: TextAlign.Center)
                .Named("Count").Sized(56, 18).At(1, 0.5f, -12, -40),
        };
        view.Scroller = InvenPieces.Scroller("Decks", view).Sized(PageWidth, PageHeight);
        (view.Scroller.IsEndless, view.Scroller.Snaps) = (true, true);
        view.Scroller.Snapped = (_, page) => view.DoEvent(EVENT.PageReached, page);
        SceneObject groups = Pieces.Box("Groups", view.Scroller, view.count,
            Arrow("BtnLeft", "ChevronLeft", EVENT.Left).At(0, 0.5f, 18), Arrow("BtnRight", "ChevronRight", EVENT.Right).At(1, 0.5f, -18));
        // Made last, since the template hangs below groups, which must exist by then.
        view.template = CellTemplate<InvenGroupItemView>(() => InvenGroupItemView.Build(view), groups);
        return groups.Sized(Canvas.DesignSize.X, PageHeight).Add(view);

        SceneObject Arrow(string name, string icon, EVENT what) => Buttons.Round(icon, iconSize: 30).Named(name).Raising(view, what);
    }
}
