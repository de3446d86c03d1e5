using System.Numerics;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>One product: its picture, its name, how many are left, and its price on the button that buys it.</summary>
public class StoreItem : View, IEachFrame
{
    public enum EVENT { Buy, Detail, Use }
    public enum EVENT_STORE { NONE, NEW, EVENT, LIMITED }

    public class Param
    {
        public short code;
        public WWWFile.DownloadPath? productPath, productBGPath;

        /// <summary>The price. With a symbol it is real money, otherwise <see cref="paymentIcon"/> shows the currency.</summary>
        public string price = "", priceSymbol = "";
        public short paymentIcon = -1;

        public bool isSoldout, isCount, newitem;
        public string count = "";

        /// <summary>2 is a small product, of which two fit into a column. All other values are large ones.</summary>
        public int sizeType = 1;

        // The codes of texts, or 0 for none.
        public int productName;
        public int? productDesc;

        public short badgeIconType;

        /// <summary>Whether the product is shown alone, as in the question before a purchase.</summary>
        public bool igonre;

        /// <summary>Returns the remaining time of the sale. It is called regularly; an empty text hides the clock.</summary>
        public Func<string>? remainingTime;

        /// <summary>Stands above the remaining time. Empty for none.</summary>
        public string timeLimitHeader = "";

        /// <summary>Whether there is a button that opens a description.</summary>
        public bool hasDetail;

        public Action<EVENT, Param>? onClickListener;
    }

    const double TickSeconds = 0.1;

    public Image light = null!;
    public RawImage rawImageBox = null!, rawImageBG = null!, costImage = null!;
    public Label textPrice = null!, infoText_Title = null!, infoText_Desc = null!;
    public Label RemainTxt = null!, headerTimeLimit = null!, textTimeLimit = null!, textSoldOut = null!;
    public TicketButton storebutton = null!;
    public Button btnDetail = null!;
    public SceneObject objSoldOut = null!, newObj = null!, objTimeLimit = null!, clock = null!, priceLine = null!, marks = null!;
    public SceneObject[] newBadgeList = [];

    /// <summary>The size into which the picture has to fit.</summary>
    public Vector2 pictureRoom;

    double nextTick;

    public Param? paramBuffer { get; private set; }

    /// <summary>Whether its button has the colour of free things. Only read when the tile is built.</summary>
    public bool IsFree { get; init; }

    public void Refresh(Param p)
    {
        paramBuffer = p;
        // A large tile without a product picture shows a member, whose face would be too bright in the light.
        light.Object.Active = p.productPath != null || p.productBGPath == null;
        rawImageBox.ShowFitted(p.productPath, pictureRoom);
        rawImageBG.ShowFitted(p.productBGPath, GetRectTransform.Size);
        ShowPrice(p.priceSymbol.Length > 0 ? $"{p.priceSymbol} {p.price}" : p.price, p.priceSymbol.Length > 0 ? -1 : p.paymentIcon);
        infoText_Title.Text = Say(p.productName);
        infoText_Desc.Text = Say(p.productDesc ?? 0);
        RemainTxt.Text = p.isCount ? p.count : p.igonre ? "" : Say(INFINITE_PAYMENT);
        ShowStamp(p.isSoldout ? Say(STORE_SOLD_OUT) : null);
        headerTimeLimit.Text = p.timeLimitHeader;
        (headerTimeLimit.Object.Active, clock.Active) = (p.timeLimitHeader.Length > 0, p.timeLimitHeader.Length == 0);
        newObj.Active = p.newitem;
        foreach ((int index, SceneObject badge) in newBadgeList.Index())
            badge.Active = index + (int)EVENT_STORE.NEW == p.badgeIconType;
        btnDetail.Object.Active = p.hasDetail;
        storebutton.Interactable = true;
        OnRefresh();
        Tick();
    }

    /// <summary>Adds the parts that only this kind of product has, when the tile is built.</summary>
    internal virtual void AddParts(StoreTiles.Size size) { }

    /// <summary>Shows what is particular to this kind of product.</summary>
    protected virtual void OnRefresh() { }

    /// <summary>Shows what changes with the time.</summary>
    protected virtual void Tick()
    {
        string left = paramBuffer!.remainingTime?.Invoke() ?? "";
        objTimeLimit.Active = left.Length > 0;
        textTimeLimit.Text = left;
    }

    internal void Report(EVENT what) => paramBuffer?.onClickListener?.Invoke(what, paramBuffer);

    protected void ShowPrice(string text, int icon)
    {
        textPrice.Text = text;
        ShowCurrency(costImage, icon);
    }

    protected static void ShowCurrency(RawImage image, int icon) =>
        image.ShowFitted(icon > 0 ? ExtraResourceControl.FindPath((short)icon) : null, new Vector2(StoreTiles.CoinSize));

    /// <summary>Shows a text across the picture that says why the product can't be bought.</summary>
    protected void ShowStamp(string? text)
    {
        objSoldOut.Active = text != null;
        textSoldOut.Text = text ?? "";
    }

    public void EachFrame()
    {
        if (paramBuffer == null || Clock.Unscaled < nextTick)
            return;

        nextTick = Clock.Unscaled + TickSeconds;
        Tick();
    }
}

/// <summary>A kind of product with a record of its own.</summary>
public abstract class StoreItem<TParam> : StoreItem where TParam : StoreItem.Param
{
    protected TParam Shown => (TParam)paramBuffer!;
}
