/*
 * Builds the area beside the menus and decides what it shows. MakeShelves pairs some store types
 * with a view and a fill action in ownShelves; a type without an entry uses productShelf. SetItems
 * picks the shelf for the current mType, makes it the only active one and calls its Fill. Ordinary
 * products go through FillProducts, which shares the width between the product list and its side
 * views, and leaves for the front page when the menu has no products.
 */
using Glimmerix.App;
using Glimmerix.Pass;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>The part beside the menus. It shows the products of the selected menu, or the view that its store type has.</summary>
public sealed partial class StorePopup
{
    /// <param name="Fill">Shows the products. The argument says whether the list stays scrolled as it is.</param>
    sealed record Shelf(SceneObject Object, Action<bool> Fill);

    readonly Dictionary<TYPE, Shelf> ownShelves = [];
    Shelf productShelf = null!;

    StoreSlotView slotView = null!;
    StoreRoomView roomView = null!;
    PointRewardItemView pointRewardView = null!;
    StoreBgStoreView bgStoreView = null!;

    /// <summary>Called while the template is built.</summary>
    SceneObject MakeShelves()
    {
        slotView = StoreSlotView.Make(ShelfWidth);
        // The room view gets what one large tile and a gap leave of the shelf, because
        // FillProducts narrows slotView to one large tile beside it.
        roomView = StoreRoomView.Make(ShelfWidth - StoreTiles.Measure(StoreTiles.Size.Large).X - StoreTiles.Gap);
        pointRewardView = PointRewardItemView.Make();
        SceneObject products = Pieces.Box("Products", slotView, roomView.At(1, 1), pointRewardView.At(0, 1)).Filling();
        productShelf = new Shelf(products, FillProducts);

        bgStoreView = StoreBgStoreView.Make(this, ShelfWidth, StoreSlotView.Height);
        ownShelves[TYPE.BGStore] = new Shelf(bgStoreView.Object, FillBackgrounds);

        var news = StoreNewsView.Make(ShelfWidth, StoreSlotView.Height);
        news.OnPress(StoreNewsView.EVENT.MoveStore, (short code) => OnClickMoveStore(code));
        // DisplayList is read at each fill, so SetNews can notice by reference that the list was
        // replaced.
        ownShelves[TYPE.NewBanner] = new Shelf(news.Object, keepsPlace => news.SetNews(StoreNewsControl.DisplayList, keepsPlace));

        var myStore = MyStoreView.Make(ShelfWidth);
        ownShelves[TYPE.MyStore] = new Shelf(myStore.Object, wasInView =>
        {
            // The view is hidden until its list is there.
            myStore.Object.Active = false;
            MyStoreAssist.Show(this, myStore, wasInView);
        });

        var packs = ArtistPackView.Make(this, ShelfWidth, StoreSlotView.Height);
        ArtistPackAssist? seller = null;
        ownShelves[TYPE.ArtistPack] = new Shelf(packs.Object, keepsPlace =>
        {
            seller ??= new ArtistPackAssist(this);
            packs.SetArtistPackStore(seller.SetParams(CurrentMenu.Code));
            if (keepsPlace)
                packs.RefreshActiveCellViews();
            else
                packs.Refresh();
        });

        return Pieces.Box("Shelf", [products, .. ownShelves.Values.Select(static shelf => shelf.Object)])
            .Sized(ShelfWidth, StoreSlotView.Height);
    }

    /// <summary>
    /// CurrentMenu must be set before this call: the choice of shelf, the banner and the fill all
    /// read it.
    /// </summary>
    void SetItems(bool keepsPlace)
    {
        Shelf chosen = ownShelves.GetValueOrDefault(mType, productShelf);
        foreach (Shelf shelf in ownShelves.Values.Append(productShelf))
            shelf.Object.Active = shelf == chosen;
        bannerImg.ShowFitted(CurrentMenu.BannerImagePath, bannerRoom);
        // Comes after the switching above, because a fill may change it again: MyStore hides its
        // view at once, and an empty product menu selects another menu.
        chosen.Fill(keepsPlace);
    }

    void FillBackgrounds(bool keepsPlace)
    {
        if (keepsPlace)
            bgStoreView.RefreshInPlace();
        else
            bgStoreView.SelectTapSort(CurrentMenu.Code);
    }

    void FillProducts(bool keepsPlace)
    {
        List<StoreItem.Param> items = Flow.GetParams(CurrentMenu);
        if (items.Count == 0)
        {
            // The menu lists are brought up to date before the front page is selected. That page
            // has its own shelf, so the nested SetItems does not come back here.
            StoreMenuControl.UpdateDisplayListAll();
            RefreshMenuList();
            SetState(FrontPage);
            return;
        }

        bool hasPoints = items.Exists(static item => item is RecommendStoreItem.Param { pointState: true });
        pointRewardView.Object.Active = hasPoints;
        roomView.Object.Active = mType == TYPE.InvenExpand;
        // Size and place are set at each fill, so nothing remains from the menu before.
        // InvenExpand then overrides them below, moving the list to the left edge to make room for
        // roomView.
        slotView.Sized(ShelfWidth - (hasPoints ? PointRewardItemView.Width + StoreTiles.Gap : 0), StoreSlotView.Height).At(1, 1);
        if (hasPoints)
            ShowPointReward();
        if (mType == TYPE.InvenExpand)
        {
            roomView.Refresh();
            slotView.Sized(StoreTiles.Measure(StoreTiles.Size.Large).X, StoreSlotView.Height).At(0, 1);
        }
        slotView.SetSlot(items, keepsPlace);
    }

    void ShowPointReward()
    {
        pointRewardView.Show(this, CurrentMenu.Code);
        // Unequal counts mean that points are still to be fetched; the view is shown now and once
        // more when the answer comes.
        if (PointRewardControl.CurrentPoint.Count == PointRewardControl.DisplayList.Count)
            return;

        StoreControl.GetPointRewardInfo(LoadingIndicator.Until((bool _) =>
        {
            // By now the store may be closed or the view switched off. CurrentMenu is read at this
            // moment, so the menu selected now counts, not the one at the time of the request.
            if (IsOpened && pointRewardView.Object.Active)
                pointRewardView.Show(this, CurrentMenu.Code);
        }), loginState: false);
    }
}
