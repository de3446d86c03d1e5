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

        /// <summary>A price with a symbol is real money; any other has the icon of its currency.</summary>
        public string price = "", priceSymbol = "";
        public short paymentIcon = -1;

        public bool isSoldout, isCount, newitem;
        public string count = "";

        /// <summary>2 takes half a column; any other a whole one.</summary>
        public int sizeType = 1;

        // Locale codes; 0 for none.
        public int productName;
        public int? productDesc;

        public short badgeIconType;

        /// <summary>Shows the product alone, as the question before a purchase does.</summary>
        public bool igonre;

        /// <summary>Asked again and again for how long the sale goes on; an empty text hides the clock.</summary>
        public Func<string>? remainingTime;

        /// <summary>Whether there is more to be told of it.</summary>
        public bool hasDetail;

        public Action<EVENT, Param>? onClickListener;
    }

    const double TickSeconds = 0.1;

    public Image light = null!;
    public RawImage rawImageBox = null!, rawImageBG = null!, costImage = null!;
    public Label textPrice = null!, infoText_Title = null!, infoText_Desc = null!;
    public Label RemainTxt = null!, textTimeLimit = null!, textSoldOut = null!;
    public TicketButton storebutton = null!;
    public Button btnDetail = null!;
    public SceneObject objSoldOut = null!, newObj = null!, objTimeLimit = null!, priceLine = null!, marks = null!;
    public SceneObject[] newBadgeList = [];

    /// <summary>The room that the picture is fitted into.</summary>
    public Vector2 pictureRoom;

    double nextTick;

    public Param? paramBuffer { get; private set; }

    /// <summary>Whether its button has the colour of free things. Only read when the tile is built.</summary>
    public bool IsFree { get; init; }

    public void Refresh(Param p)
    {
        paramBuffer = p;
        // Without a product on it, a large tile shows a member, whose face the light would bleach.
        light.Object.Active = p.productPath != null || p.productBGPath == null;
        rawImageBox.ShowFitted(p.productPath, pictureRoom);
        rawImageBG.ShowFitted(p.productBGPath, GetRectTransform.Size);
        ShowPrice(p.priceSymbol.Length > 0 ? $"{p.priceSymbol} {p.price}" : p.price, p.priceSymbol.Length > 0 ? -1 : p.paymentIcon);
        infoText_Title.Text = Say(p.productName);
        infoText_Desc.Text = Say(p.productDesc ?? 0);
        RemainTxt.Text = p.isCount ? p.count : p.igonre ? "" : Say(INFINITE_PAYMENT);
        ShowStamp(p.isSoldout ? Say(STORE_SOLD_OUT) : null);
        newObj.Active = p.newitem;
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

        // One sign at most lies on the picture.
        foreach ((int index, SceneObject badge) in newBadgeList.Index())
            badge.Active = !objTimeLimit.Active && index + (int)EVENT_STORE.NEW == paramBuffer.badgeIconType;
    }

    internal void Report(EVENT what) => paramBuffer?.onClickListener?.Invoke(what, paramBuffer);

    protected static string Say(int code) => code == 0 ? "" : LocaleControl.GetString(code);

    protected void ShowPrice(string text, int icon)
    {
        textPrice.Text = text;
        ShowCurrency(costImage, icon);
    }

    protected static void ShowCurrency(RawImage image, int icon) =>
        image.ShowFitted(icon > 0 ? ExtraResourceControl.FindPath((short)icon) : null, new Vector2(StoreTiles.CoinSize));

    /// <summary>Says across the picture why it isn't to be had.</summary>
    protected void ShowStamp(string? text)
    {
        (objSoldOut.Active, textSoldOut.Text) = (text != null, text ?? "");
        rawImageBox.Color = Color.White.WithAlpha(text == null ? 1 : 0.6f);
    }

    public void EachFrame()
    {
        if (paramBuffer == null || Clock.Unscaled < nextTick)
            return;

        nextTick = Clock.Unscaled + TickSeconds;
        Tick();
    }
}
