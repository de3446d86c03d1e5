/*
 * Shows a scrolling row of small cards and reports which one is pressed. SetData stores the count
 * and a callback, then reloads the list, which asks back through the IListSource methods for the
 * number, width and cells. Each cell fetches its own data from the callback by index, so the view
 * holds no card data. SetData must come before Refresh, because the callback is null until then.
 */
using Glimmerix.CardBooks;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The row of small cards that scrolls along the lower edge.</summary>
public sealed class InvenCardView : View, IListSource
{
    public enum EVENT
    {
        /// <summary>Sent with the card's index.</summary>
        Item,
    }

    const float Space = 106;

    InvenCardCellView template = null!;
    Label count = null!, empty = null!;
    /// <summary>
    /// Called whenever a cell is refreshed and its result is not kept, so it should be cheap and
    /// must accept each index from 0 to maxCount - 1.
    /// </summary>
    Func<int, CardSmallView.Params> cellData = null!;
    int maxCount;
    bool lightsMaterials;

    public RecyclingList Scroller { get; private set; } = null!;
    public string Count { set => count.Text = value; }

    /// <summary>The text that is shown while the list has no cards.</summary>
    public string Empty { set => empty.Text = value; }

    /// <param name="lightsMaterials">Whether material cards are highlighted.</param>
    /// <param name="isReload">Whether the list scrolls back to its start.</param>
    public void SetData(int maxCount, bool lightsMaterials, Func<int, CardSmallView.Params> cellData, bool isReload)
    {
        // The fields are set before the reload, since the list reads them through GetNumberOfCells
        // and the cells while it rebuilds.
        this.maxCount = maxCount;
        this.lightsMaterials = lightsMaterials;
        this.cellData = cellData;
        empty.Object.Active = maxCount == 0;
        if (isReload)
            Scroller.Reload(0);
        else
            Scroller.Reload();
    }

    /// <summary>
    /// Redraws from the same callback and count. If the number of cards has changed, call SetData
    /// instead.
    /// </summary>
    public override void Refresh() => Scroller.Refresh();

    public int GetNumberOfCells(RecyclingList scroller) => maxCount;
    public float GetCellViewSize(RecyclingList scroller, int dataIndex) => Space;

    public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        // Cells are taken from the list by template and may have shown another card before, so the
        // cell is refreshed before it is handed over.
        InvenCardCellView cell = scroller.Take(template);
        cell.RefreshCellView();
        return cell;
    }

    internal static InvenCardView Build()
    {
        var view = new InvenCardView
        {
            count = Text.Small(color: Palette.Paper).Named("Count").Sized(240, 24).At(0, 1, 24, -12),
            empty = Text.Body(color: Palette.PaperQuiet).Named("Empty").Filling(24, 16, 24, 44),
        };
        // A step of the wheel moves the row by two cells: 2 × 106 = 212.
        view.Scroller = InvenPieces.Scroller("CardList", view).Filling(8, 12, 8, 44);
        (view.Scroller.Padding, view.Scroller.WheelStep) = (new Margins(10, 0, 10, 0), 2 * Space);
        SceneObject handle = Shape("Handle", Shapes.Pill, Palette.PaperQuiet.WithAlpha(0.5f)).Filling();
        SceneObject bar = Box("Bar", handle).Sized(1040, 6).At(0.5f, 0, 0, 7);
        // The bar is only 6 high, so its touch area is widened to make it easier to hit.
        bar.Add<TouchArea>().TouchMargin = 6;
        view.Scroller.HorizontalBar = bar.Add(new ScrollBar { Handle = handle.Rect, TakesFocus = false });
        SceneObject panel = NightPanel("Cards").Sized(Canvas.DesignSize.X - 2 * Edge, 204)
            .With(view.count, view.empty, view.Scroller, bar);
        // Made after the view, because each cell keeps a reference to it for its data and events.
        view.template = CellTemplate<InvenCardCellView>(() => InvenCardCellView.Build(view), panel);
        return panel.Add(view);
    }

    sealed class InvenCardCellView(InvenCardView list, CardSmallView card, SceneObject light) : ListCell
    {
        public override void RefreshCellView()
        {
            CardSmallView.Params p = list.cellData(DataIndex);
            card.RefreshWithMark(p);
            // Needs both: the card can serve as a material, and the list is in the mode that
            // points such cards out.
            light.Active = p.isMaterialCard && list.lightsMaterials;

            // A card that is chosen as a material is drawn smaller.
            card.Transform.LocalScale = new(p.isMaterial ? 0.86f : 1);
        }

        public static SceneObject Build(InvenCardView list)
        {
            CardSmallView card = CardPieces.Small();
            SceneObject light = Picture("Light", Shapes.Glow).Sized(150, 170), place = Box("Cell", light, card).Sized(Space, 150);
            InvenCardCellView cell = place.Add(new InvenCardCellView(list, card, light));
            // Reads DataIndex at the time of the press. A cell can be reused for another card, so
            // an index captured here would go stale.
            place.Pressable(card.photo).Clicked = () => list.DoEvent(EVENT.Item, cell.DataIndex);
            return place;
        }
    }
}
