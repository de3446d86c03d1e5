/*
 * Draws one background product as a ticket and decides from its Param which marks, price and
 * caption apply. Make builds the parts once; after that a caller hands over a Param with SetParam
 * and calls Refresh, which writes it to the parts. While the time chip is visible, EachFrame
 * counts it down and calls Refresh once the sale has ended, so the item changes to its ended state
 * without a new Param. BackgroundBadges, which the detail popup uses too, shows the chip for
 * limited and event products.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>A background as a product: its picture with marks and the time that is left, above its name and its price or state.</summary>
public sealed partial class MyLobbyBgStroreItem : View, IEachFrame
{
    const float Rim = 8, Foot = 44, StateWidth = 132;
    const long TickMs = 100;

    /// <summary>
    /// The order matters: a product's SellType is cast to this enum, so 0 is Normal, 1 Limited, 2
    /// Event and 3 Free.
    /// </summary>
    public enum ITEM_TYPE { Normal, Limited, Event, Free }

    /// <summary>ArenaCoin stands for every price in coins.</summary>
    public enum SELL_TYPE { Inapp, Diamond, RhythmPoint, ArenaCoin, None }
    public enum OPEN_TYPE { STORE, STORE_BUY, REWARD }

    public sealed class Param
    {
        public string? price, priceSymbol, bgName, sellName, sku, haveName, usingName, eventName;
        /// <summary>
        /// endAt is compared with TimeControl.CurrentTimeMs, so it is in milliseconds; 0 means that
        /// the sale has no end.
        /// </summary>
        public long startAt, endAt;
        public bool haveState, usingState, newitem, leaderItem, isNonPurchasable;
        public WWWFile.DownloadPath? bgPath;
        public ITEM_TYPE itemType;
        public SELL_TYPE sellType;
        public OPEN_TYPE openType;
        public Sprite? cashIcon;
        public Color titleColor, bgColor;
        public LobbyBgStoreDataControl.Data? product;
        public Action<LobbyBgStoreDataControl.Data>? onClickListener;
    }

    public required ChangeBgItem bgImage;
    public required BackgroundBadges badges;
    public required Image backgroundImage, priceIcon;
    public required Label title, timeLimit, priceText, messageItemDec;
    public required SceneObject timeLimitObj, lockedObj, badgeNew, badgeLeader, priceObj;

    Param paramBuffer = new();
    long lastTime;

    /// <summary>
    /// The picture is 16:9 between two rims, with one rim above it and the foot below. A width of
    /// 300 gives 284 * 9 / 16 = 159.75, rounded to 160, plus 8 and 44: 212.
    /// </summary>
    public static float HeightOf(float width) => MathF.Round((width - 2 * Rim) * 9 / 16) + Rim + Foot;

    public static MyLobbyBgStroreItem Make(float width)
    {
        Image ground = Pieces.Shape("Background", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(width, HeightOf(width));
        ground.Touchable = true;
        SceneObject time = Marks.Chip("", Palette.Night.WithAlpha(0.8f), "ClockOutline").At(0, 0, 2 * Rim, Foot + Rim);
        Image coin = Pieces.Good("c-diamond", 26);
        Label amount = Text.Number(size: 19, color: Palette.Marigold).Sized(60, 28);
        amount.Object.Add<FitContent>().Axes = Axes.X;
        SceneObject price = Pieces.Row("Price", 4, coin, amount).Sized(StateWidth, 28).At(1, 0, -18, 8);
        price.Add<FitContent>().Axes = Axes.X;

        var item = new MyLobbyBgStroreItem
        {
            backgroundImage = ground, bgImage = ChangeBgItem.Make(width - 2 * Rim).At(0.5f, 1, 0, -Rim), badges = BackgroundBadges.Make(),
            title = Text.Small().Named("Title").Sized(width - StateWidth - 44, Foot - 4).At(0, 0, 18, 2),
            messageItemDec = Text.Caption(align: TextAlign.Right).Named("State").Sized(StateWidth, Foot - 4).At(1, 0, -18, 2),
            priceObj = price, priceIcon = coin, priceText = amount, timeLimitObj = time, timeLimit = time.FindComponent<Label>("Text")!,
            lockedObj = Pieces.Shape("Locked", Shapes.Rounded, Palette.Blind).Filling().Object
                .With(Pieces.Icon("i-lock", Palette.Paper, 44)),
            badgeNew = Marks.New().At(1, 1, -2, -2).Object, badgeLeader = BackgroundBadges.Leader().At(1, 1, -2 * Rim, -2 * Rim),
        };
        item.bgImage.Object.With(item.lockedObj);
        ground.Object.With(
            item.bgImage, item.badges.At(0, 1, 2 * Rim, -2 * Rim), time, item.title,
            item.messageItemDec, price, item.badgeLeader, item.badgeNew);
        ground.Object.Add(item).Object.Add(new Button { TargetGraphic = item.bgImage.image, Clicked = item.OnClick });
        return item;
    }

    public void SetParam(Param p) => paramBuffer = p;
    public void OnClick() => paramBuffer.onClickListener?.Invoke(paramBuffer.product!);

    public override void Refresh()
    {
        Param p = paramBuffer;
        // A sale counts as timed just for a player who doesn't have the background, so an owned
        // one neither counts down nor locks. At the very millisecond of endAt the sale is over.
        bool isTimed = !p.haveState && p.endAt > 0, isOver = isTimed && p.endAt <= TimeControl.CurrentTimeMs;
        bool isFree = p.itemType == ITEM_TYPE.Free;
        badgeNew.Active = p.newitem && !isFree;
        badgeLeader.Active = p.leaderItem;
        lockedObj.Active = isOver && !isFree;
        timeLimitObj.Active = isTimed && !isOver;
        if (timeLimitObj.Active)
            WriteTimeLeft();

        bgImage.UpdateBG(p.bgPath);
        badges.Show(p.itemType);
        backgroundImage.Color = p.bgColor;
        title.Text = p.bgName ?? "";
        title.Color = p.titleColor;

        bool isOwnInStore = p is { openType: OPEN_TYPE.STORE, haveState: true };
        bool isWithheld = p is { isNonPurchasable: true, haveState: false };
        // The price is hidden once the sale is over, and for a product that is owned in the store
        // view, withheld or without a sell type. The caption shares this corner and can then take
        // its place.
        priceObj.Active = p.sellType != SELL_TYPE.None && !isOver && !isOwnInStore && !isWithheld;
        priceIcon.Object.Active = p.sellType != SELL_TYPE.Inapp;
        priceIcon.Sprite = p.cashIcon;
        // A null symbol or price joins as an empty string. Prices in game money rely on this,
        // since they come without a symbol.
        priceText.Text = p.priceSymbol + p.price;

        // The first matching case wins, so in the store an owned background shows its state
        // whatever its type. A limited product gets eventName once it is over; while it is on sale
        // it falls to the last case, where the caption is null and the price stands alone.
        string? caption = p switch
        {
            { openType: OPEN_TYPE.REWARD } => p.bgName,
            _ when isOwnInStore => p.usingState ? p.usingName : p.haveName,
            { itemType: ITEM_TYPE.Event } => isOver ? p.eventName : p.sellName,
            { itemType: ITEM_TYPE.Limited } when isOver => p.eventName,
            _ => isFree ? p.eventName : null,
        };
        messageItemDec.Text = caption is null ? "" : isWithheld ? "-" : caption;
        messageItemDec.Color = p.openType == OPEN_TYPE.REWARD
            ? p.titleColor
            : isOwnInStore && p.usingState ? Palette.FocusOnNight : Palette.PaperQuiet;
    }

    public void EachFrame()
    {
        // The chip's visibility, set by Refresh, is also the switch for the countdown. lastTime
        // holds the writes to about ten a second.
        if (!timeLimitObj.Active || TimeControl.CurrentTimeMs - lastTime < TickMs)
            return;

        // Refresh hides the chip once endAt has passed, so later frames stop at the check above.
        if (paramBuffer.endAt <= TimeControl.CurrentTimeMs)
            Refresh();
        else
            WriteTimeLeft();
    }

    /// <summary>
    /// Also stamps lastTime, from which EachFrame measures the next tick.
    /// </summary>
    void WriteTimeLeft()
    {
        var left = TimeSpan.FromMilliseconds(paramBuffer.endAt - (lastTime = TimeControl.CurrentTimeMs));
        timeLimit.Text = TimeControl.GetTimeLeftString(STORE_REMAIN_TIME, left);
    }
}

/// <summary>The chip on a background that is only sold for a time, or comes from an event.</summary>
public sealed class BackgroundBadges : Component
{
    public required SceneObject badgeLimited, badgeEvent;

    public static BackgroundBadges Make()
    {
        SceneObject limited = Marks.Chip("").At(0, 1), ofEvent = Marks.Chip("", Palette.Good).At(0, 1);
        return Pieces.Box("Badges", limited, ofEvent).Sized(80, 26)
            .Add(new BackgroundBadges { badgeLimited = limited, badgeEvent = ofEvent });
    }

    /// <summary>The star on the background of the player's info card.</summary>
    public static SceneObject Leader() =>
        Pieces.Shape("Leader", Shapes.Pill, Palette.Marigold).Sized(32, 32).Object.With(Pieces.Icon("Star", size: 22));

    /// <summary>
    /// Normal and Free hide both chips. The texts are written here because Make leaves them empty.
    /// </summary>
    public void Show(MyLobbyBgStroreItem.ITEM_TYPE type)
    {
        badgeLimited.Active = type == MyLobbyBgStroreItem.ITEM_TYPE.Limited;
        badgeEvent.Active = type == MyLobbyBgStroreItem.ITEM_TYPE.Event;
        badgeLimited.FindComponent<Label>("Text")!.Text = Say(MYLOBBY_BG_STORE_LIMITED_ITEM);
        badgeEvent.FindComponent<Label>("Text")!.Text = Say(MYLOBBY_BG_STORE_EVENT_ITEM);
    }
}
