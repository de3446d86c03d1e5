using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Item = Glimmerix.Lobby.MyLobbyBgStroreItem;

namespace Glimmerix.Lobby;

/// <summary>Background products, two to a row.</summary>
public sealed class MyLobbyBgStoreSlotView : View
{
    const float Gap = 12;

    /// <summary>Its sender is the product's place in the list.</summary>
    public enum EVENT { Item }

    /// <summary>Answers none for a place behind the last.</summary>
    public delegate Item.Param? OnGetParamDelegate(int dataIndex, Item.OPEN_TYPE openType);

    public required FilledList list;

    int maxCount = -1;
    OnGetParamDelegate onGetParamDelegate = null!;

    public static MyLobbyBgStoreSlotView Make(float width, float height)
    {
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

    /// <summary>Stands in its place while no product passes the filters.</summary>
    public static SceneObject MakeEmpty(float width, float height) => Tickets.Tile(
        "Empty", width, height, Scenery.SplitDisc(52, Palette.Sky, Palette.Mint).MiddleAt(0.5f, 0.5f, 0, 28),
        Pieces.Icon("ImageOutline", size: 56).MiddleAt(0.5f, 0.5f, 0, 28),
        Text.Body(LocaleControl.GetString(LocaleCodes.MYLOBBY_NOITEM_TITLE), color: Palette.InkQuiet)
            .Sized(width - 48, 52).MiddleAt(0.5f, 0.5f, 0, -64));

    /// <summary>Shows so many products, from the top.</summary>
    public void SetSlot(int maxCount, OnGetParamDelegate onGetParamDelegate)
    {
        (this.maxCount, this.onGetParamDelegate) = (maxCount, onGetParamDelegate);
        list.Show<MyLobbyBgStoreCellView>((maxCount + 1) / 2, (cell, row) =>
            cell.SetSlot(
                row, (index, type) => index < this.maxCount ? this.onGetParamDelegate(index, type) : null,
                index => DoEvent(EVENT.Item, index)));
    }

    public override void Refresh() => list.Scroller.Refresh();
}

/// <summary>A row of two backgrounds.</summary>
public sealed class MyLobbyBgStoreCellView : ListCell
{
    public required Item[] itemList;

    int row;
    MyLobbyBgStoreSlotView.OnGetParamDelegate? onGetParamDelegate;
    Action<int>? onClickListener;

    public void SetSlot(int row, MyLobbyBgStoreSlotView.OnGetParamDelegate onGetParamDelegate, Action<int> onClickListener)
    {
        (this.row, this.onGetParamDelegate, this.onClickListener) = (row, onGetParamDelegate, onClickListener);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        foreach ((int place, Item item) in itemList.Index())
        {
            Item.Param? p = onGetParamDelegate?.Invoke(row * itemList.Length + place, Item.OPEN_TYPE.STORE);
            item.Object.Active = p != null;
            if (p is null)
                continue;

            p.onClickListener = (index, _) => onClickListener?.Invoke(index);
            item.SetParam(p);
            item.Refresh();
        }
    }
}
