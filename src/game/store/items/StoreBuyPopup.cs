/*
 * Asks for confirmation of a purchase, with a tile of the product above the message. The caller
 * fills Params, including a PayShortage that has already compared the prices with the balances.
 * OnBuild swaps the texts if money is short, then MakeCell chooses the tile by Params.type.
 * Backgrounds and artist packs have builders of their own; the other kinds go through Show, which
 * prepares a StoreItem record. OnBuild relies on the shelf and the gift button that the registered
 * template has created.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Stores.PaymentCategoryControl;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Asks whether to buy something. It says when the money is short, and lets the player go on even then.</summary>
public sealed class StoreBuyPopup : Popup<StoreBuyPopup.Params>
{
    public enum TYPE
    {
        NONE = -1, Diamond, RhythmPoint, Headphone, CardPack, InvenExpand, Recommend, Popup, Special, MyLobby, MyStore, ArtistPack,
    }

    /// <summary>Whether the player can pay a product's one or two prices, and the texts for the popup if not.</summary>
    public sealed class PayShortage
    {
        /// <summary>
        /// Translates payment categories into cash types and leaves the comparison to the other
        /// constructor. A missing second category stays null.
        /// </summary>
        public PayShortage(PaymentCategory type_1, int price_1, PaymentCategory? type_2 = null, int? price_2 = null)
            : this(PaymentCash.GetCashType(type_1), price_1, type_2 is { } second ? PaymentCash.GetCashType(second) : null, price_2) { }

        public PayShortage(CashType type_1, int price_1, CashType? type_2 = null, int? price_2 = null)
        {
            // With no cash type there is nothing to compare: IsPayShortage stays false and the
            // texts stay empty.
            if (type_1 == CashType.NONE)
                return;

            List<(CashType Type, bool IsShort)> tests = [(type_1, !PaymentCash.CashCountCheck(type_1, price_1))];
            // The second price counts only if both its type and its amount are given.
            if ((type_2, price_2) is ({ } type, { } price))
                tests.Add((type, !PaymentCash.CashCountCheck(type, price)));
            // One line for each tested price, including those that the player can pay, so with two
            // currencies both balances are listed. One short price is enough for IsPayShortage.
            PayShortageTxt = string.Join(
                '\n', tests.Select(static test => PaymentCash.GetPayShortageMsg(test.Type, isAddUserPayText: true, test.IsShort)));
            IsPayShortage = tests.Exists(static test => test.IsShort);
            if (IsPayShortage)
            {
                // With two prices the message is asked for NONE instead of the first type, because
                // either of them may be the short one.
                Message = PaymentCash.GetPayShortageMsg(
                    tests.Count > 1 ? CashType.NONE : type_1, isAddUserPayText: false, isShortageColor: false);
                BtnOkTxt = Say(COMMON_OK);
            }
        }

        public bool IsPayShortage { get; }
        public string Message { get; } = "";

        /// <summary>The text that says how much the player has.</summary>
        public string PayShortageTxt { get; } = "";

        public string BtnOkTxt { get; } = "";
    }

    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// Selects the tile in MakeCell. NONE, and values without a case there such as Diamond, get
        /// a plain StoreItem.
        /// </summary>
        public TYPE type = TYPE.NONE;
        public WWWFile.DownloadPath? productPath, iconPath;
        public string price = "", priceSymbol = "", secondPrice = "";
        public short paymentIcon, secondPaymentIcon;

        /// <summary>The locale code of the product's name.</summary>
        public int name;

        /// <summary>How often the player can still buy an offer that pops up by itself.</summary>
        public int buyCount;

        /// <summary>The number of card slots before and after the purchase.</summary>
        public string currentQuantity = "", increasedQuantity = "";

        /// <summary>If the player can't pay, its message and button text replace the usual ones.</summary>
        public PayShortage? payShortageData;

        public bool isGift;
        public string? btnGiftText;

        /// <summary>These are called when the gift or detail button is pressed. The popup stays open.</summary>
        public Action<StoreBuyPopup>? giftClickedCallback, detailClickedCallback;

        /// <summary>
        /// Each of these serves one type: the code MyLobby, myStoreItem MyStore, and
        /// artistPackItemParam ArtistPack. MakeCell doesn't test for them, so the one that matches
        /// the type must be set.
        /// </summary>
        public short myLobbyStoreCode;
        public MyStoreItem.Param? myStoreItem;
        public ArtistPackItem.Params? artistPackItemParam;
    }

    const float StageHeight = 260;

    SceneObject shelf = null!;
    ButtonCache btnGift = null!;
    SceneObject? cell;

    protected override void OnBuild()
    {
        // PayShortage data may be passed even if the player can pay; it is then treated like null
        // and the caller's texts stay.
        PayShortage? shortage = Shown.payShortageData is { IsPayShortage: true } ? Shown.payShortageData : null;
        // The texts are replaced in Params itself, before the base class builds, so that it
        // already finds the new ones there.
        if (shortage != null)
            (Shown.message, Shown.btnOkText) = (shortage.Message, shortage.BtnOkTxt);
        base.OnBuild();

        btnGift.SetActive(Shown.isGift);
        btnGift.Text = Shown.btnGiftText ?? "";

        // The shelf outlives a single build, so the tile of the previous product has to go first,
        // or both would stand on it. On the first build there is none.
        cell?.Destroy();
        (cell, Label name) = MakeCell(Shown, shortage != null);
        if (shortage == null)
            return;

        // The balances stand in place of the product's name. Two of them also take the room below it, which is free then.
        name.Text = "";
        Label balances = Text.Small(shortage.PayShortageTxt, Palette.InkQuiet, TextAlign.Center).Filling(10, 0, 10);
        balances.Style = balances.Style with { MinSize = 10 };
        name.Object.With(
            Pieces.Shape("Balances", Shapes.Pill, Palette.Paper).Filling(0, Shown.secondPrice.Length > 0 ? -17 : 0).Object.With(balances));
    }

    (SceneObject Cell, Label Name) MakeCell(Params p, bool isShort) => p.type switch
    {
        TYPE.CardPack => Show<CardPackStoreItem>(p, new CardPackStoreItem.Param { iconPath = p.iconPath, isReflection = true }),
        TYPE.InvenExpand => Show<InvenExpandStoreItem>(
            p, isShort
                ? new InvenExpandStoreItem.Param()
                : new InvenExpandStoreItem.Param { currentQuantity = p.currentQuantity, IncreasedQuantity = p.increasedQuantity }),
        TYPE.Special =>
            Show<SpecialStoreItem>(p, new SpecialStoreItem.Param { secondprice = p.secondPrice, secondPaymentIcon = p.secondPaymentIcon }),
        TYPE.Popup =>
            Show<StoreItem>(p, new StoreItem.Param { isCount = true, count = LocaleText.Fill(POPUP_POPUPSTORE_AMOUNT, p.buyCount) }),
        TYPE.MyStore => Show<MyStoreItem>(p, p.myStoreItem!.Alone()),
        TYPE.MyLobby => ShowBackground(LobbyBgStoreDataControl.Find(p.myLobbyStoreCode)!),
        TYPE.ArtistPack => ShowArtistPack(p.artistPackItemParam!),
        _ => Show<StoreItem>(p, new StoreItem.Param()),
    };

    (SceneObject, Label) ShowArtistPack(ArtistPackItem.Params product)
    {
        ArtistPackItem item =
            Templates.Make(static () => ArtistPackItem.Make(ArtistPackItem.TYPE.StoreBuyPopup).MiddleAt(0.5f, 0.5f).Object, shelf.Transform)
            .Get<ArtistPackItem>()!;
        // The popup hides when the item starts to show its details and returns when that is
        // complete, provided that it is still open.
        item.Refresh(product);
        (item.onClickDetailStart, item.onClickDetailComplete) = (Hide, this.ShowIfOpen);
        // The label returned with the tile is the one that shows the product's name, because
        // OnBuild puts the balances in its place.
        return (item.Object, item.productName);
    }

    (SceneObject, Label) ShowBackground(LobbyBgStoreDataControl.Data product)
    {
        const float Width = 330;
        MyLobbyBgStroreItem item =
            Templates.Make(static () => MyLobbyBgStroreItem.Make(Width).Object, shelf.Transform).Get<MyLobbyBgStroreItem>()!;
        item.SetParam(MyLobbyControl.GetMyLobbyBgStoreItemParm(product, MyLobbyBgStroreItem.OPEN_TYPE.STORE_BUY));
        item.Refresh();
        return (item.Object, item.title);
    }

    (SceneObject, Label) Show<T>(Params p, StoreItem.Param shown) where T : StoreItem, new()
    {
        // The MyStore record comes from the caller's own product and keeps its values. The other
        // records are fresh, so the popup's picture, price and name are copied in.
        if (shown is not MyStoreItem.Param)
        {
            shown.productPath = p.productPath;
            shown.price = p.price;
            shown.priceSymbol = p.priceSymbol;
            shown.paymentIcon = p.paymentIcon;
            shown.productName = p.name;
        }
        // With this set, a tile without a count leaves its count line empty instead of showing the
        // INFINITE_PAYMENT text.
        shown.igonre = true;
        shown.newitem = false;
        shown.productBGPath = null;
        shown.hasDetail = p.detailClickedCallback != null;
        // The listener ignores which event it gets and treats it as a request for details, since a
        // tile of size Alone has its buy button switched off.
        shown.onClickListener = (_, _) => p.detailClickedCallback?.Invoke(this);

        // T and the type of the record must belong together: StoreItem<TParam> casts the record to
        // its own Param, so a wrong pair throws during Refresh.
        StoreItem item = StoreTiles.Make(static () => new T(), StoreTiles.Size.Alone, shelf.Transform);
        item.Refresh(shown);
        return (item.Object, item.infoText_Title);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StoreBuyPopup>("Custom/Popup_Store_Buy", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0);

        TicketButton gift = frame.AddButton("BtnGift", ButtonLook.Secondary);
        // Shown is read at the press, not here: the template is built apart from the parameters of
        // a particular opening.
        gift.Clicked = () => popup.Shown.giftClickedCallback?.Invoke(popup);
        popup.btnGift = new ButtonCache(gift.Object);

        popup.shelf = Pieces.Box("Shelf").Filling();
        frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, StageHeight, Spotlight.Light(260), popup.shelf));
        popup.WithButtons(frame, hasCancel: false);
    });
}
