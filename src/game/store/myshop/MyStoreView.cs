/*
 * Builds the shop's page once in Make and refills it with each SetMyStore, which keeps its Param
 * in paramBuffer. The buttons and the tick reach the shop's logic only through the actions in that
 * Param, so before the first SetMyStore they do nothing. EachFrame renews the countdown at
 * intervals and then calls onTick, by which MyStoreAssist notices that the goods are due.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The personal shop's six goods, and beside them the time until they change and the price of changing them now.</summary>
public sealed class MyStoreView : View, IEachFrame
{
    public sealed class Param
    {
        public required Action onHelp, onPaidRefresh, onTick;
        public required MyStoreInfoControl.Data.ResetPagePrice renewal;
        public required int remainCount, limit;
        public required List<StoreItem.Param> items;
    }

    /// <summary>
    /// In seconds. The countdown shows whole seconds, so it lags by about half a second at most.
    /// </summary>
    const float Period = 0.5f;

    StoreSlotView goods = null!;
    Label freeRemainTime = null!, paidRemainTimePrice = null!, paidRemainCount = null!;
    RawImage paidRemainTimePriceImage = null!;
    TicketButton paidButton = null!;
    Param? paramBuffer;
    double nextTick;

    public static MyStoreView Make(float width)
    {
        Vector2 side = StoreTiles.Measure(StoreTiles.Size.Large);
        // Leaves 18 on either side of the centred texts: a counter 300 wide gives them 264.
        float inner = side.X - 36;
        var view = new MyStoreView
        {
            goods = StoreSlotView.Make(width - side.X - StoreTiles.Gap).At(1, 1),
            freeRemainTime = Text.Number("", 34, Palette.Paper, TextAlign.Center).Named("Time").Sized(inner, 44).At(0.5f, 1, 0, -204),
            paidRemainCount = Text.Caption("", Palette.PaperQuiet, TextAlign.Center).Sized(inner, 18).At(0.5f, 0, 0, 80),
            paidRemainTimePrice = StoreTiles.Amount(Palette.Ink, 20), paidRemainTimePriceImage = StoreTiles.Picture("Currency"),
        };

        TicketButton renew = view.paidButton = Buttons.Primary("", inner, 52).Named("BtnRenew").At(0.5f, 0, 0, 20);
        // The price row goes into the button's own text object, which is why the caption is blank.
        // The path must match the parts of the button.
        renew.Transform.Find("Base/Text")!.Object.With(
            Pieces.Row("Price", 5, view.paidRemainTimePriceImage, view.paidRemainTimePrice).Filling());
        // Reads paramBuffer at the time of the press, so this handler is set only once and still
        // follows each new Param.
        renew.Clicked = () => view.paramBuffer?.onPaidRefresh();
        Button help = Buttons.Round("Help", 28, iconSize: 20).Named("BtnShopHelp").MiddleAt(1, 1, -30, -32);
        help.Clicked = () => view.paramBuffer?.onHelp();

        SceneObject counter =
            Pieces.Shape("Counter", Shapes.Ticket(Bite.Medium), Palette.SurfaceRaised).Sized(side.X, side.Y).At(0, 1).Object.With(
            Pieces.Picture("Light", Shapes.Glow).Sized(190, 190).MiddleAt(0.5f, 1, 0, -98),
            Pieces.Good("c-gift", 120).MiddleAt(0.5f, 1, 0, -98),
            Text.Small(Say(MYSTORE_FREE_REFRESH_TIME_TITLE), Palette.PaperQuiet, TextAlign.Center).Sized(inner, 22).At(0.5f, 1, 0, -182),
            view.freeRemainTime, Marks.FoldAcross(inner, Palette.Paper).At(0.5f, 0, 0, 142),
            Text.Row(Say(MYSTORE_PAID_REFRESH_TITLE), Palette.Paper, TextAlign.Center).Sized(inner, 28).At(0.5f, 0, 0, 100),
            view.paidRemainCount, renew, help);
        return Pieces.Box("MyStore", counter, view.goods).Sized(width, StoreSlotView.Height).Add(view);
    }

    /// <summary>
    /// Answers for the list that was set last, so ask before SetMyStore replaces it. Without a list
    /// it returns false.
    /// </summary>
    public bool ShowsAsNew(MyStoreInfo.MyStore entry) =>
        paramBuffer?.items.Exists(item => item is MyStoreItem.Param { newitem: true } shown && shown.entry == entry) == true;

    public void SetMyStore(Param p)
    {
        paramBuffer = p;
        Object.Active = true;
        bool isFree = p.renewal.ResetPrice == 0;
        paidRemainTimePrice.Text = isFree ? Say(MYSTORE_PAID_REFRESH_PRICE_FREE) : p.renewal.ResetPrice.ToCommaSeparatedStringI(3);
        paidRemainTimePriceImage.ShowFitted(
            isFree ? null : ExtraResourceControl.FindPath(p.renewal.ResetIcon), new Vector2(StoreTiles.CoinSize));
        // Only dims the button. A press still reaches onPaidRefresh, which tells the player why
        // there is no renewal.
        paidButton.Object.GetOrAdd<CanvasGroup>().Alpha = p.remainCount > 0 ? 1 : 0.45f;
        string count = LocaleText.Fill(MYSTORE_PAID_REFRESH_REMAIN_COUNT_FORMAT, p.remainCount, p.limit);
        paidRemainCount.Text = $"{Say(MYSTORE_PAID_REFRESH_REMAIN_COUNT_TITLE)} {count}";
        goods.SetSlot(p.items, keepsPlace: false);
        // Shown at once, as the next tick may be up to half a second away.
        ShowTime();
    }

    public void EachFrame()
    {
        if (paramBuffer == null || Clock.Unscaled < nextTick)
            return;

        // Counted from now, not from the planned time, so a long frame causes one tick and no
        // burst: a tick at 13.2 sets the next to 13.7. It is set before onTick, which may open a
        // popup.
        nextTick = Clock.Unscaled + Period;
        ShowTime();
        paramBuffer.onTick();
    }

    void ShowTime()
    {
        // TotalHours is cut to whole hours, so 1 hour 59 minutes gives 1 and 59. Exactly 24 hours
        // gives 24, where Hours would give 0.
        TimeSpan left = TimeControl.LeftUntil(MyStoreInfoControl.RefreshTime);
        freeRemainTime.Text = MyStoreInfoControl.IsSellEndTimeNewCheck()
            ? Say(MYSTORE_TIME_END_TEXT)
            : LocaleText.Fill(MYSTORE_FREE_REFRESH_TIME_FORMAT, (int)left.TotalHours, left.Minutes, left.Seconds);
    }
}
