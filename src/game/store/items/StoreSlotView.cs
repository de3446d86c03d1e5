/*
 * Arranges products in columns and shows them in a horizontal list that recycles its cells.
 * SetSlot sorts the products into columns, spreads the spare width and reloads the list, which
 * then asks through IListSource for the number, widths and cells of the columns. Each cell is a
 * StoreMatrixCellView, which keeps the tiles it has built and refreshes a matching one where it
 * can.
 */
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>A row of products. A column has one large or two small products, and the large ones come first.</summary>
public sealed class StoreSlotView : View, IListSource
{
    /// <summary>
    /// The 12 beyond a tile's height leaves room for the scroll bar, which is 6 high.
    /// </summary>
    public const float Height = StoreTiles.Height + 12;

    const int SmallCell = 2;
    const float MostExtraWidth = 100;

    RecyclingList scroller = null!;
    StoreMatrixCellView template = null!;
    List<StoreItem.Param[]> columns = [];
    float extraWidth;

    public static StoreSlotView Make(float width)
    {
        SceneObject handle = Pieces.Shape("Handle", Shapes.Pill, Palette.InkQuiet.WithAlpha(0.4f)).Filling().Object;
        SceneObject bar = Pieces.Box("Bar", handle).Filling(0, 0, 0, Height - 6), window = Pieces.Box("Scroller").Filling(0, 12);
        bar.Add<TouchArea>();
        window.AsWindow(isAcross: true);

        StoreSlotView view = Pieces.Box("Products", window, bar).Sized(width, Height).Add<StoreSlotView>();
        view.scroller = window.Add(new RecyclingList
        {
            Horizontal = true, Vertical = false, Spacing = StoreTiles.Gap, WheelStep = 176,
            HorizontalBar = bar.Add(new ScrollBar { Handle = handle.Rect, TakesFocus = false }),
        });
        window.Add<ListGlide>();
        view.template = Templates.Make(static () => Pieces.Box("Column").Add<StoreMatrixCellView>().Object, view.Transform)
            .Get<StoreMatrixCellView>()!;
        // The template only serves to be copied, so it stays hidden; GetCellView switches on the
        // cells taken from it.
        view.template.Object.Active = false;
        return view;
    }

    /// <summary>Shows these products. If they don't fill the row, the small ones get wider, and all are centred.</summary>
    /// <param name="keepsPlace">Whether the row stays scrolled as it is, instead of starting with the first product.</param>
    public void SetSlot(IReadOnlyList<StoreItem.Param> items, bool keepsPlace)
    {
        int before = columns.Count;
        // A large A and small B, C and D become [A], [B, C] and [D]. Products keep their order
        // within each size.
        columns =
        [
            .. items.Where(static item => item.sizeType != SmallCell).Chunk(1),
            .. items.Where(static item => item.sizeType == SmallCell).Chunk(2),
        ];
        int small = columns.Count(static column => SizeOf(column) == StoreTiles.Size.Small);
        // Spare measures the columns through this field, so the value of the previous call has to
        // be cleared before the new one is worked out.
        extraWidth = 0;
        // In a row 800 wide, one large and two small columns leave 810 - 612 = 198, so each small
        // column grows by 99. At 900 the share of 149 is cut to 100, and the 98 left over is
        // halved into a padding of 49.
        extraWidth = small == 0 ? 0 : MathF.Floor(Math.Min(Spare() / small, MostExtraWidth));
        (scroller.Padding, scroller.Source) = (new Margins(Spare() / 2, 0, 0, 0), this);
        // The place is kept as a fraction of the scroll size, and only if the number of columns is
        // unchanged. The test for a size above 0 avoids a division by zero.
        scroller.Reload(
            keepsPlace && before == columns.Count && scroller.ScrollSize > 0 ? scroller.ScrollPosition / scroller.ScrollSize : 0);
    }

    /// <summary>
    /// The first product speaks for the column, because Chunk yields no empty arrays and SetSlot
    /// doesn't mix sizes.
    /// </summary>
    static StoreTiles.Size SizeOf(StoreItem.Param[] column) =>
        column[0].sizeType == SmallCell ? StoreTiles.Size.Small : StoreTiles.Size.Large;

    float ExtraWidthOf(StoreItem.Param[] column) => SizeOf(column) == StoreTiles.Size.Small ? extraWidth : 0;

    float WidthOf(StoreItem.Param[] column) => StoreTiles.Measure(SizeOf(column)).X + ExtraWidthOf(column);

    /// <summary>
    /// Every column is counted with a gap after it, but the last needs none, so one gap is added to
    /// the row's width. Columns that overflow the row give 0.
    /// </summary>
    float Spare() => Math.Max(0, GetRectTransform.Size.X + StoreTiles.Gap - columns.Sum(column => WidthOf(column) + StoreTiles.Gap));

    int IListSource.GetNumberOfCells(RecyclingList scroller) => columns.Count;

    float IListSource.GetCellViewSize(RecyclingList scroller, int dataIndex) => WidthOf(columns[dataIndex]);

    ListCell IListSource.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        StoreMatrixCellView cell = scroller.Take(template);
        cell.Object.Active = true;
        cell.SetSlot(columns[dataIndex], SizeOf(columns[dataIndex]), ExtraWidthOf(columns[dataIndex]));
        return cell;
    }
}

/// <summary>A column of products. It keeps the tiles that it has made, and uses them again for the same kind of product.</summary>
public sealed class StoreMatrixCellView : ListCell
{
    /// <summary>
    /// Holds what is fixed when a tile is built, so equal keys mean that a tile can be reused. The
    /// slot is part of it because two products of one kind in a column need a tile each.
    /// </summary>
    sealed record TileKind(Type Type, bool IsFree, StoreTiles.Size Size, float ExtraWidth, int Slot);

    readonly Dictionary<TileKind, StoreItem> tiles = [];

    internal void SetSlot(StoreItem.Param[] column, StoreTiles.Size size, float extraWidth)
    {
        // A recycled cell may still show tiles of its former column, so all are hidden before the
        // needed ones are switched on.
        foreach (StoreItem tile in tiles.Values)
            tile.Object.Active = false;

        foreach ((int slot, StoreItem.Param p) in column.Index())
        {
            var kind = new TileKind(p.GetType(), p is CardPackStoreItem.Param { isAD: true }, size, extraWidth, slot);
            // Slot 0 is anchored to the top of the column and slot 1 to the bottom.
            if (!tiles.TryGetValue(kind, out StoreItem? tile))
                tiles[kind] = tile = StoreTiles.Make(() => ViewOf(p), size, Transform, extraWidth).At(0, 1 - slot);
            (tile.Object.Name, tile.Object.Active) = ($"Item{p.code}", true);
            tile.Refresh(p);
        }
    }

    static StoreItem ViewOf(StoreItem.Param p) => p switch
    {
        RecommendStoreItem.Param => new RecommendStoreItem(),
        SpecialStoreItem.Param => new SpecialStoreItem(),
        CardPackStoreItem.Param pack => new CardPackStoreItem { IsFree = pack.isAD },
        InvenExpandStoreItem.Param => new InvenExpandStoreItem(),
        FreeDiamondStoreItem.Param => new FreeDiamondStoreItem { IsFree = true },
        MyStoreItem.Param => new MyStoreItem(),
        _ => new StoreItem(),
    };
}
