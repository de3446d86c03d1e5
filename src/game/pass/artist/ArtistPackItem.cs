/*
 * Builds the tile of an artist pack for the store's list or for the buy popup, and keeps it up to
 * date. Make creates the parts once; their click handlers read paramBuffer only when touched, so
 * the same tile can later show another pack. Refresh must come before any touch and before
 * RefreshUseState, since both need paramBuffer. Refresh sets what is fixed for a pack, and
 * RefreshUseState what changes with time, ownership or the pack in use.
 */
using Glimmerix.Accounts;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Pass.ArtistStoreDataControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

/// <summary>The tile of an artist pack: the member, what the pack holds, and the button that buys it or puts it to use.</summary>
public sealed partial class ArtistPackItem : View
{
    public const float Width = 379, Height = 132;

    /// <summary>
    /// The medallion begins at Edge, 12, and ends at 124, so Left, 112 + 24 = 136, keeps a gap of
    /// 12 before the texts.
    /// </summary>
    const float Medallion = 112, Left = Medallion + 24, Edge = 12, ButtonWidth = 146, ButtonHeight = 40;

    /// <summary>Called before and after the description, if it is opened from the question whether to buy.</summary>
    public Action? onClickDetailStart, onClickDetailComplete;

    public Label productName = null!;

    RawImage productImage = null!;
    Label periodText = null!, bottomText = null!, priceText = null!;
    SceneObject voiceIcon = null!, signIcon = null!, lockIcon = null!, usedRing = null!, bottomRt = null!;
    /// <summary>
    /// The order counts: RefreshUseState matches a badge's place in this array with the row's
    /// BgdgeIconType.
    /// </summary>
    SceneObject[] badgeIcon = null!;
    Image priceIconImage = null!;
    TicketButton btnBuy = null!, btnEquip = null!, btnUnequip = null!;
    TYPE type;

    /// <summary>
    /// Null until the first Refresh, so whoever calls RefreshUseState from outside has to check it.
    /// </summary>
    public Params? paramBuffer { get; private set; }

    public static ArtistPackItem Make(TYPE type)
    {
        var item = new ArtistPackItem
        {
            type = type,
            productImage = StoreTiles.Picture("Product").Sized(Medallion, Medallion).MiddleAt(0.5f, 0.5f),
            usedRing = Pieces.Picture("Used", Shapes.Disc, Palette.Marigold).Filling(-5, -5, -5, -5).Object,
            lockIcon = Pieces.Picture("Lock", Shapes.Disc, Palette.Night.WithAlpha(0.6f)).Filling().Object
                .With(Pieces.Icon("i-lock", Palette.Paper, 36)),
            productName = Text.Row().Named("Name").Sized(Width - Left - 48, 44).At(0, 1, Left, -8),
            periodText = Text.Caption("", Palette.Badge).Named("Period").Sized(Width - Left - Edge, 20).At(0, 1, Left, -53),
            voiceIcon = Mark("Voice", "MicrophoneOutline"),
            signIcon = Mark("Signature", "Draw"),
            bottomText = Text.Small("", Palette.InkQuiet, TextAlign.Center).Named("Text").Filling(10, 2, 10, 2),
            priceIconImage = Pieces.Good("c-diamond", StoreTiles.CoinSize),
            priceText = StoreTiles.Amount(type == TYPE.StorePopup ? ButtonLook.Secondary.Text : Palette.Ink, 16),
            badgeIcon =
            [
                StoreTiles.Badge(STORE_BADGE_NEW, Palette.Badge), StoreTiles.Badge(STORE_BADGE_EVENT, Palette.Good),
                StoreTiles.Badge(STORE_BADGE_LIMITED, Palette.Warning),
            ],
        };
        // In the store, the row with the price is put into this button's text further down.
        item.btnBuy = Button("BtnBuy", ButtonLook.Secondary, 0, static p => p.onClickListener);
        // Shares its listener with the button below. The listener itself finds out from the pack
        // in use whether to put the pack on or take it off.
        item.btnEquip = Button("BtnEquip", ButtonLook.Primary, STORE_POP_MENU_ARTISTPACK_APPLY, static p => p.onClickEquipListener);
        item.btnUnequip = Button("BtnUnequip", ButtonLook.Quiet, STORE_POP_MENU_ARTISTPACK_REMOVE, static p => p.onClickEquipListener);

        // A pack that is not for sale tells why when it is touched here.
        Button bottom = Pieces.Shape("BtnWhy", Shapes.Pill, Palette.Paper)
            .Sized(ButtonWidth, ButtonHeight).At(1, 0, -Edge, Edge).Pressable();
        // Calls the same listener as the buy button; it chooses the notice for a free or
        // unpurchasable pack before any question to buy.
        bottom.Clicked = () => item.paramBuffer!.onClickListener(item.paramBuffer.code);
        item.bottomRt = bottom.Object.With(item.bottomText);

        // In the question whether to buy, the price is shown without a button.
        (type == TYPE.StorePopup ? item.btnBuy.Transform.Find("Base/Text")!.Object : item.bottomRt)
            .With(Pieces.Row("Price", 5, item.priceIconImage, item.priceText).Filling());

        // Half of 28 is 14, so a centre 12 + 14 = 26 from the corner leaves a margin of Edge. The
        // button thus covers 12 to 40 from the right, within the 48 that the name leaves free.
        Button detail = Buttons.Round("Help", 28, iconSize: 20).Named("BtnDetail").MiddleAt(1, 1, -Edge - 14, -Edge - 14);
        detail.Clicked = item.OnClickDetail;
        SceneObject marks = Pieces.Row("Marks", 6, item.voiceIcon, item.signIcon).Sized(78, ButtonHeight).At(0, 0, Left, Edge);
        marks.Get<Row>()!.Align = new(0, 0.5f);
        SceneObject medallion = Pieces.Box("Medallion", item.usedRing, item.productImage, item.lockIcon).Sized(Medallion, Medallion);
        SceneObject tile = Pieces.Shape("ArtistPack", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(Width, Height).Object.With(
            medallion.At(0, 0.5f, Edge), item.productName, item.periodText, marks,
            item.btnBuy, item.btnEquip, item.btnUnequip, bottom, detail);
        // All badges can lie on the same spot, because RefreshUseState lights one at most.
        foreach (SceneObject badge in item.badgeIcon)
            tile.With(badge.At(0, 1, 6, -6));
        return tile.Add(item);

        // Takes a function that picks the listener, not the listener itself: there are no Params
        // yet when the tile is built, and they change when it is reused.
        TicketButton Button(string name, ButtonLook look, int text, Func<Params, Action<short>> listener)
        {
            TicketButton button = Buttons.Make(look, Say(text), ButtonWidth, ButtonHeight).Named(name);
            button.Clicked = () => listener(item.paramBuffer!)(item.paramBuffer!.code);
            return button.At(1, 0, -Edge, Edge + 2);
        }

        static SceneObject Mark(string name, string icon) =>
            Pieces.Shape(name, Shapes.Pill, Palette.Paper).Sized(36, 36).Object.With(Pieces.Icon(icon, Palette.Blue, 22));
    }

    public void Refresh(Params p)
    {
        // Has to be stored first, as RefreshUseState reads it back at the end.
        paramBuffer = p;
        ArtistStoreDataControl.Data row = p.Row;
        URLsControl.SetCdnTexture(productImage, row.ProductImagePath, autoEnabled: true);
        productName.Text = Say(row.ProductName);
        (voiceIcon.Active, signIcon.Active) = (p.voiceOn, p.signOn);
        ShowPrice(row);
        RefreshUseState();
    }

    /// <summary>Shows what can change while the tile is visible.</summary>
    public void RefreshUseState()
    {
        Params p = paramBuffer!;
        // Asks for ownership too, so a pack that the player doesn't own is not marked as used even
        // if its code is still the current one.
        bool isUsed = p.purchased && p.Row.ArtistPackID == UserControl.ArtistPackCode;
        // The first match wins, and null means that there is a price to show. A free pack whose
        // sale has ended therefore shows the end of the sale, not that it is a reward.
        string? notPrice = p.Row.IsNonPurchasable ? "-"
            : p.isLock ? Say(MYSTORE_TIME_END_TEXT)
            : p.Row.PaymentType == PaymentType.Free ? Say(ARTIST_PACK_NOT_HAVE) : null;
        (periodText.Text, bottomText.Text) = (p.periodText, notPrice ?? "");
        // Of the four buttons in this corner, exactly one is active: buy or the plain pill for a
        // pack not owned, equip or unequip for an owned one. In the buy popup the pill takes the
        // place of the buy button.
        btnBuy.Object.Active = !p.purchased && notPrice == null && type == TYPE.StorePopup;
        bottomRt.Active = !p.purchased && !btnBuy.Object.Active;
        // A touch has something to explain only in the store and before the sale has ended. In the
        // buy popup, the pill merely carries the price.
        bottomRt.Get<Button>()!.Interactable = !p.isLock && type == TYPE.StorePopup;
        // Hides icon and amount together through their common row, which in the buy popup lies in
        // the same pill as bottomText and would overlap it.
        priceText.Transform.Parent!.Object.Active = notPrice == null;
        (btnEquip.Object.Active, btnUnequip.Object.Active) = (p.purchased && !isUsed, isUsed);
        (lockIcon.Active, usedRing.Active) = (p.isLock, isUsed);
        // BgdgeIconType counts from 1, the array from 0: type 2 lights the badge at place 1, the
        // one for events, and 0 lights none. The pack in use shows no badge.
        foreach ((int place, SceneObject badge) in badgeIcon.Index())
            badge.Active = !isUsed && p.Row.BgdgeIconType == place + 1;
    }

    protected override void Destroying() => productImage.Texture = null;

    void ShowPrice(ArtistStoreDataControl.Data row)
    {
        // NONE means a payment without an icon of its own, so the amount comes with its symbol
        // from the localized price of the SKU. Both branches must set the text, since a reused
        // tile still has the price of its last pack.
        PaymentCategoryControl.PaymentCash.TYPE cash = ProvidableItemControl.ProvidableCash.GetProvidableCashType((int)row.PaymentType);
        priceIconImage.Object.Active = cash != PaymentCategoryControl.PaymentCash.TYPE.NONE;
        if (priceIconImage.Object.Active)
        {
            priceIconImage.Sprite = PaymentCategoryControl.PaymentCash.GetSprite(cash);
            priceText.Text = row.Price.ToCommaSeparatedStringR();
            return;
        }

        StoreControl.GetLocalizedPriceString(row.Sku, row.Price, out string symbol, out string price);
        priceText.Text = $"{symbol} {price}";
    }

    void OnClickDetail()
    {
        // The second callback is handed on, not called here, because the description is still open
        // when the listener returns.
        onClickDetailStart?.Invoke();
        paramBuffer!.onClickDetailListener(paramBuffer.code, type, onClickDetailComplete);
    }
}
