/*
 * Two popups that sell parts of a pass. StarPassBuyPopup only shows an offer and leaves the
 * presses to its opener's callbacks. StarPassTierBuyPopup runs its purchase itself: the player
 * chooses a number of tiers, confirms, and the diamonds are checked before the request goes out.
 * Its limit, price and preview all follow from the tier at opening and the chosen count, so a
 * change of the count must go through Choose to keep them in step.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.App.ViewPieces;

namespace Glimmerix.Pass;

/// <summary>Offers a pass's premium track.</summary>
public sealed class StarPassBuyPopup : Popup<StarPassBuyPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? itemPath;
        public string priceSymbol = "", price = "", buyText = "";
        /// <summary>
        /// Each gets the popup, since it neither hides nor closes itself on a press.
        /// </summary>
        public required Action<Popup> clickDetail, clickBuy;
    }

    public RawImage itemImage = null!;
    public ButtonCache btnBuy = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StarPassBuyPopup>(
        "Custom/Popup_StarPass_Buy", PopupWidth.Medium, static (frame, popup) =>
    {
        // The product window is twice as wide as it is high.
        float height = MathF.Round(frame.InnerWidth / 2);
        popup.itemImage = SceneObject.WithRect("Product").Filling().Add(new RawImage { Touchable = false, Enabled = false });
        TicketButton buy = Buttons.Primary(width: 280).Named("BtnBuy");
        // Shown is read at the press, so this handler, set once, uses the Params of that moment.
        buy.Clicked = Pressing(() => popup.Shown.clickBuy(popup));
        popup.btnBuy = new ButtonCache(buy.Object);
        Button detail = Buttons.Round("Help", 36).Named("BtnDetail").At(1, 1, -20, -16);
        detail.Clicked = Pressing(() => popup.Shown.clickDetail(popup));
        popup.WithMessage(frame, remarks: 0);
        SceneObject window = Pieces.Shape("Window", Shapes.Ticket(Bite.Medium), Palette.Surface)
            .Sized(frame.InnerWidth, height).Object.High(height);
        window.Add<ShapeMask>();
        frame.InsertFirst(window.With(popup.itemImage, detail));
        frame.Buttons.With(buy);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Shown.itemPath != null)
            URLsControl.SetCdnTexture(itemImage, Shown.itemPath, autoEnabled: true);
        // With "Buy", "$" and "9.99" the button reads "Buy  $9.99".
        btnBuy.Text = $"{Shown.buyText}  {Shown.priceSymbol}{Shown.price}";
    }
}

/// <summary>Sells tiers for diamonds, and shows the premium rewards of the chosen tiers.</summary>
public sealed class StarPassTierBuyPopup : Popup<StarPassTierBuyPopup.Params>
{
    /// <summary>
    /// A cell is 92 wide and 92 + 22 = 114 high. GridHeight is the most that the preview window
    /// takes up; further rows are reached by scrolling.
    /// </summary>
    const float Tile = 92, Caption = 22, GridHeight = 256;

    public new sealed class Params : Popup.Params
    {
        public required StarPassControl.DataInfo pass;
        public required Popup starpasspopup;

        /// <summary>Set if the popup closes because the pass is over.</summary>
        public bool hasEnded;
    }

    public TileGrid goodsView = null!;
    public Label quantityText = null!;
    public ButtonCache btnBuy = null!;

    /// <summary>
    /// curretnLevel is read once when the popup is built, and selectBuyCount counts the tiers above
    /// it.
    /// </summary>
    int selectBuyCount, curretnLevel;

    /// <summary>
    /// With 50 tiers and the player at tier 12, up to 38 can be chosen.
    /// </summary>
    int MaxBuyCount => Shown.pass.PassMaxTier - curretnLevel;
    int BuyPrice => Shown.pass.Row.TierPrice * selectBuyCount;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StarPassTierBuyPopup>(
        "Custom/Popup_StarPassTier_Buy", PopupWidth.Medium, static (frame, popup) =>
    {
        TicketButton buy = Buttons.Make(
            ButtonLook.Primary, Say(LocaleCodes.STARPASS_TIER_POPUP_BTN), 260, currency: "c-diamond").Named("BtnBuy");
        buy.Clicked = Pressing(popup.BuyTier);
        popup.goodsView = TileGrid.Make(Cell, new Vector2(Tile, Tile + Caption), frame.InnerWidth, GridHeight).At(0.5f, 0.5f);
        popup.quantityText = Text.Number(size: 26, align: TextAlign.Center).Sized(120, 48);
        popup.btnBuy = new ButtonCache(buy.Object);
        popup.WithMessage(frame, remarks: 0);
        frame.Buttons.With(Step("BtnPrev", "Minus", -1), popup.quantityText, Step("BtnNext", "i-plus", 1), buy);
        frame.Insert(Pieces.Box("Preview", popup.goodsView).Sized(frame.InnerWidth, GridHeight).High(GridHeight));

        // The buttons only propose a count and stay enabled at the ends of the range; Choose turns
        // down what doesn't fit.
        Button Step(string name, string icon, int tiers)
        {
            Button button = Buttons.Round(icon, face: Palette.Sand).Named(name);
            button.Clicked = Pressing(() => popup.Choose(popup.selectBuyCount + tiers));
            return button;
        }

        static SceneObject Cell() => Pieces.Box("Tier",
            Text.Caption(align: TextAlign.Center).Named("Title").Sized(Tile, Caption).At(0.5f, 1), GoodsTile.Tile(Tile).At(0.5f, 0));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (selectBuyCount, curretnLevel) = (1, Shown.pass.CurrentStarPassTier());
        btnBuy.Text = Say(LocaleCodes.STARPASS_TIER_POPUP_BTN);
        RefreshTierBuyItem();
    }

    /// <summary>
    /// Keeps the count from 1 to MaxBuyCount. At 38 of 38 a press on plus asks for 39 and changes
    /// nothing.
    /// </summary>
    void Choose(int count)
    {
        if (count < 1 || count > MaxBuyCount)
            return;

        selectBuyCount = count;
        RefreshTierBuyItem();
    }

    void RefreshTierBuyItem()
    {
        quantityText.Text = $"{selectBuyCount} / {MaxBuyCount}";
        btnBuy.Price = BuyPrice.ToCommaSeparatedStringI();
        goodsView.Fill(selectBuyCount, (index, cell) =>
        {
            // The index starts at 0 and the current tier is already reached, so from tier 12 a
            // count of 3 shows tiers 13, 14 and 15.
            int tier = curretnLevel + index + 1;
            // A tier without a premium reward keeps its cell and title, with no icon and a
            // quantity of 0.
            PremiumPassRewardControl.Data? reward = Shown.pass.GetTierOfReward(tier)?.premiumData;
            cell.FindComponent<Label>("Title")!.Text = LocaleText.Fill(LocaleCodes.STARPASS_POPUP_TIER, tier);
            cell.FindComponent<GoodsTile>("Goods")!.Show(reward?.PremiumPassitemIcon, reward?.PremiumPassQuantity ?? 0);
        });

        // Scrolls to the last chosen tier.
        RectTransform window = goodsView.Object.Rect!, tiles = goodsView.scroller.Content!;
        // Must follow Fill, which sets the height of the tiles, and precede the offset, which uses
        // the new window height. Tiles 400 high give a window of 256 and an offset of 144; tiles
        // 114 high give a window of 114 and an offset of 0.
        window.Resize(window.Size.X, Math.Min(tiles.Size.Y, GridHeight));
        tiles.AnchoredPosition = new Vector2(0, tiles.Size.Y - window.Size.Y);
    }

    /// <summary>
    /// Hides the popup while the question is open and brings it back if the player declines. Pay
    /// gets the tier to reach, not the count: from tier 12 with 3 chosen, that is 15.
    /// </summary>
    void BuyTier()
    {
        Hide();
        ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_CHECK_BUY_TIER_POPUP, isOk =>
        {
            if (!isOk)
                ShowIfOpen();
            else if (UserControl.Diamond < BuyPrice)
                ViewControl.OpenDiamondShortagePopup(GoToStore);
            else
                Pay((short)(curretnLevel + selectBuyCount), BuyPrice);
        });
    }

    void GoToStore()
    {
        // Taken before Close, so that the store's callback doesn't need the Params of a closed
        // popup.
        Popup passPopup = Shown.starpasspopup;
        Close();
        StoreAssist.Open(StorePopup.TYPE.Diamond, callback: null, _ => passPopup.Live()?.Close());
    }

    /// <summary>
    /// The request names the pass and the tier but no price. The price is passed in as a number so
    /// that the amount taken off later is the one that was checked against the diamonds.
    /// </summary>
    void Pay(short tier, int price) => StarPassControl.GetBuyTier(LoadingIndicator.Until(code =>
    {
        if (code.IsOk)
        {
            // The local diamond count drops, and the popup closes, only in the callback of the
            // reward popup.
            ViewControl.StarPassTierBuyReward($"{tier}", $"{tier}", () =>
            {
                UserControl.DecreaseDiamond(price);
                Close();
            });
        }
        else if (code == (int)ResponseCode.NOT_STARPASS_PERIOD)
        {
            // Set before Close, so that whoever handles the closing can already tell the end of
            // the pass from an ordinary close.
            Shown.hasEnded = true;
            Close();
        }
        else
        {
            ApiExceptControl.Except(code, null);
        }
    }), Shown.pass.Row.StarPassID, tier);
}
