/*
 * Lays out background products as a scrolling list with two items to a row. SetSlot on the view
 * cuts the products into pairs and hands them to the row cells, which turn a product into an
 * item's Param and refresh the item. A press comes back through the callback given to the cell and
 * leaves the view as EVENT.Item with the product. Build the view with Make, then fill it with
 * SetSlot.
 */
using Glimmerix.Storage;
using Glimmerix.Ui;
using Item = Glimmerix.Lobby.MyLobbyBgStroreItem;
using Product = Glimmerix.Stores.LobbyBgStoreDataControl.Data;

namespace Glimmerix.Lobby;

/// <summary>Background products, two to a row.</summary>
public sealed class MyLobbyBgStoreSlotView : View
{
    const float Gap = 12;

    /// <summary>Raised with the product that was pressed.</summary>
    public enum EVENT { Item }

    public required FilledList list;

    public static MyLobbyBgStoreSlotView Make(float width, float height)
    {
        // The gap comes off before halving, so that two items and the gap fill the row: a row of
        // 612 gives items of 300.
        float row = width - FilledList.BarRoom, item = (row - Gap) / 2;
        var list = FilledList.Make("Backgrounds", width, height, () =>
        {
            Item[] items = [Item.Make(item).At(0, 1), Item.Make(item).At(1, 1)];
            return Pieces.Box("Row", items[0], items[1]).Sized(row, Item.HeightOf(item))
                .Add(new MyLobbyBgStoreCellView { itemList = items }).Object;
        }, Gap);
        list.Scroller.Object.Add<ListGlide>();
        return list.Object.Add(new MyLobbyBgStoreSlotView { list = list });
    }

    /// <summary>Shown instead of the list while no product passes the filters.</summary>
    public static SceneObject MakeEmpty(float width, float height) => Tickets.Tile(
        "Empty", width, height, Scenery.SplitDisc(52, Palette.Sky, Palette.Mint).MiddleAt(0.5f, 0.5f, 0, 28),
        Pieces.Icon("ImageOutline", size: 56).MiddleAt(0.5f, 0.5f, 0, 28),
        Text.Body(Say(LocaleCodes.MYLOBBY_NOITEM_TITLE), color: Palette.InkQuiet)
            .Sized(width - 48, 52).MiddleAt(0.5f, 0.5f, 0, -64));

    /// <summary>Shows these products, from the top.</summary>
    public void SetSlot(List<Product> products)
    {
        // Chunk keeps the order and may leave a short last row: five products give rows of 2, 2
        // and 1, and an empty list gives no rows.
        Product[][] rows = [.. products.Chunk(2)];
        list.Show<MyLobbyBgStoreCellView>(rows.Length, (cell, row) => cell.SetSlot(rows[row], product => DoEvent(EVENT.Item, product)));
    }

    public override void Refresh() => list.Scroller.Refresh();
}

/// <summary>A row of one or two backgrounds.</summary>
public sealed class MyLobbyBgStoreCellView : ListCell
{
    public required Item[] itemList;

    Product[] products = [];
    Action<Product>? onClickListener;

    public void SetSlot(Product[] products, Action<Product> onClickListener)
    {
        (this.products, this.onClickListener) = (products, onClickListener);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        foreach ((int place, Item item) in itemList.Index())
        {
            // With one product, place 1 is not below the length 1, so the second item is hidden.
            item.Object.Active = place < products.Length;
            if (!item.Object.Active)
                continue;

            Item.Param p = MyLobbyAssist.StoreItemParamSetting(products[place], Item.OPEN_TYPE.STORE);
            p.onClickListener = onClickListener;
            // SetParam just stores p and Refresh draws it, so p has to be complete by then.
            item.SetParam(p);
            item.Refresh();
        }
    }
}
