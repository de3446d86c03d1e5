/*
 * Registers a builder for each of the two message popups and holds what they build. A builder gets
 * an empty frame and its popup, makes a tree of scene objects, inserts it in the frame and stores
 * the parts that change in the popup's fields, for the popup to fill. List also hands Row to its
 * filled list as the maker of rows. Labels and pictures whose content depends on a message start
 * empty.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>Builds the post box and the popup for one message.</summary>
static class MessageTemplates
{
    /// <summary>
    /// The list, its rows, the empty tile and the arrows are all placed from these numbers, so a
    /// change here moves them together.
    /// </summary>
    const float SideWidth = 184, ListWidth = 760, ListHeight = 376, RowHeight = 72, FootHeight = 56, Gap = 16, GiftHeight = 180;

    /// <summary>
    /// The runtime calls this by itself before other code of the module is used, so no caller is
    /// needed. It must stay static, without parameters or result.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<MessageListPopup>("Custom/Popup_Message_List", PopupWidth.Large, List);
        Popup.AddTemplate<MessageContentsPopup>("Custom/Popup_Message_Contents", PopupWidth.Medium, Contents);
    }

    static void List(PopupFrame frame, MessageListPopup popup)
    {
        // 376 + 16 + 56 = 448. The list hangs from the top and the foot stands on the bottom,
        // which leaves the gap between them.
        const float Height = ListHeight + Gap + FootHeight;
        // The popup has its own buttons at the foot of the page, so the frame's row of buttons is
        // switched off.
        frame.Buttons.Active = false;

        SceneObject page = Pieces.Box("Page").Sized(frame.InnerWidth, Height);
        ToggleGroup tabs = page.Add<ToggleGroup>();
        // Tab puts each tab on the page itself, which is why the tabs are missing from the parts
        // inserted below. The place must match the index in the array.
        popup.boxButton = [Tab("TabAll", "i-mail", 0), Tab("TabSelect", "i-cards", 1)];
        // Starts under the two tabs, at 2 * 64 = 128, and with its height of 248 ends at 376,
        // level with the list's lower edge.
        SceneObject evening = Pieces.Picture("Evening", Drawing("post-box", SideWidth, 248)).At(0, 1, 0, -128).Object;
        TicketButton ad = Buttons.Make(ButtonLook.Secondary, "", SideWidth, FootHeight, "i-play").Named("BtnAd").At(0, 0);
        Image adMark = Marks.Dot().MiddleAt(1, 1, -8, -4);
        ad.Object.With(adMark);
        TicketButton offerwall =
            Buttons.Make(ButtonLook.Quiet, "", 72, FootHeight, "i-gift").Named("BtnOfferwall").At(0, 0, SideWidth + 20);

        popup.list = FilledList.Make("Messages", ListWidth, ListHeight, Row).At(1, 1);
        // Must equal the height that Row gives its ground, hence the shared constant.
        popup.itemHeight = RowHeight;
        popup.objUpArrow = Arrow("ArrowUp", "ChevronUp", 0);
        popup.objDownArrow = Arrow("ArrowDown", "ChevronDown", -ListHeight);
        popup.textEmpty = Text.Row(color: Palette.InkQuiet, align: TextAlign.Center).Sized(ListWidth - 80, 48).At(0.5f, 0, 0, 64);
        // Has the list's size and corner, so that it covers exactly the same place.
        popup.objEmpty = Tickets.Tile("Empty", ListWidth, ListHeight,
            Pieces.Picture("Envelope", Drawing("post-empty", 240, 180)).At(0.5f, 1, 0, -64), popup.textEmpty).At(1, 1);

        popup.textNotice = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Sized(ListWidth, FootHeight).At(1, 0);
        // Moved in by the bar's room, because the rows are narrower than the list by the same
        // amount.
        TicketButton all = Buttons.Primary("", 240, FootHeight).Named("BtnReceiptAll").At(1, 0, -FilledList.BarRoom);

        // The arrows come after the list and the empty tile, whose edges they overlap.
        frame.Insert(page.High(Height).With(
            evening, ad, offerwall, popup.list, popup.objEmpty, popup.objUpArrow, popup.objDownArrow, popup.textNotice, all));
        popup.btnReceipt = new ButtonCache(all.Object);
        popup.BtnAd = new ButtonCache(ad.Object);
        popup.objAdAvailable = adMark.Object;
        popup.btnAdOfferwall = new ButtonCache(offerwall.Object);

        // Tabs stand 64 apart, downwards from the top. The shared group ties them together, and
        // the cast needs the tab's first inked part to be its label; anything else throws.
        MessageListPopup.BoxButton Tab(string name, string icon, int place)
        {
            TicketTab tab = Tickets.Tab("", icon, SideWidth).Named(name).At(0, 1, 0, -64 * place);
            tab.Group = tabs;
            page.With(tab);
            return new MessageListPopup.BoxButton(tab, (Label)tab.Inked[0]);
        }

        // Centred over the rows rather than the whole list: they span from ListWidth to BarRoom,
        // measured from the right, and the middle is half of the sum. A y of 0 is the list's upper
        // edge, -ListHeight the lower.
        static SceneObject Arrow(string name, string icon, float y) => Pieces.Shape(name, Shapes.Pill, Palette.Blue).Sized(40, 20)
            .MiddleAt(1, 1, -(ListWidth + FilledList.BarRoom) / 2, y).Object.With(Pieces.Icon(icon, Palette.Paper, 20));
    }

    /// <summary>
    /// Makes one row without a message. The MessageItem added at the end holds its changing parts,
    /// so the same row can be filled with different messages.
    /// </summary>
    static SceneObject Row()
    {
        // The stamp ends at 40 + 24 = 64, 12 before the text. The stub is the part behind the
        // fold, where the row's action is.
        const float Width = ListWidth - FilledList.BarRoom, TextStart = 76, TextWidth = 452, StubWidth = 140;
        Image ground = Pieces.Shape("Message", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(Width, RowHeight);
        // Lets the row's ground receive touches for btnDetail, which uses it as its target
        // graphic.
        ground.Touchable = true;
        Image stamp = Pieces.Picture("Kind", null).Sized(48, 52).MiddleAt(0, 0.5f, 40);

        // Both lines may contain players' names.
        FlowTitle title = Widgets.Title(TextWidth, 28, Text.Row().AsName()).At(0, 1, TextStart, -11);
        // Ends at 76 + 312 = 388. The countdown shares the line and starts at 76 + 452 - 120 =
        // 408, so a long name stays 20 clear of it.
        Label sender = Text.Caption().AsName().Named("Sender").Sized(TextWidth - 140, 20).At(0, 0, TextStart, 12);
        Label left = Text.Caption(align: TextAlign.Left).Named("Left").Filling(20);
        SceneObject countdown = Pieces.Box("Countdown", Pieces.Icon("i-clock", Palette.InkQuiet, 16).At(0, 0.5f), left)
            .Sized(120, 20).At(0, 0, TextStart + TextWidth - 120, 12);
        Image goods = Pieces.Picture("Goods", null).Sized(MessageItem.GoodsSize, MessageItem.GoodsSize).MiddleAt(1, 0.5f, -StubWidth - 36);

        string take = Say(LocaleCodes.MESSAGE_CONTENTS_POP_BTN_GET_REWARD);
        // This button, the delete button and the expired label share the middle of the stub, so
        // they are alternatives for one place.
        TicketButton receipt = Buttons.Make(ButtonLook.Claim, take, 108, 44).Named("BtnReceipt").MiddleAt(1, 0.5f, -StubWidth / 2, 2);
        Button delete = Buttons.Round("TrashCanOutline", ink: Palette.InkQuiet).Named("BtnDelete").MiddleAt(1, 0.5f, -StubWidth / 2);
        Label expired = Text.Small(color: Palette.Error, align: TextAlign.Center).Sized(116, 48).MiddleAt(1, 0.5f, -StubWidth / 2);

        SceneObject row = ground.Object.With(stamp, title, sender, countdown, goods,
            Marks.Fold(RowHeight - 16, Palette.InkQuiet).MiddleAt(1, 0.5f, -StubWidth), receipt, delete, expired);
        // The sprites are told apart by position only: card, notice, event, gift. Keep that order.
        return row.Add(new MessageItem
        {
            btnDetail = row.Add(new Button { TargetGraphic = ground }), btnReceipt = receipt, btnDelete = delete,
            imageType = stamp, imageGoods = goods, flowTitle = title, sender = sender,
            remainingTime = left, objRemaining = countdown, expiredTime = expired,
            typeSprites = Widgets.Sprites(row, Stamp("card"), Stamp("notice"), Stamp("event"), Stamp("gift")),
        }).Object;

        static Sprite Stamp(string kind) => Drawing($"post-stamp-{kind}", 48, 52);
    }

    /// <summary>
    /// Nests picture, gift and text in a content box, that box in a window, and the window beside
    /// its scroll bar in the letter. Only the content scrolls.
    /// </summary>
    static void Contents(PopupFrame frame, MessageContentsPopup popup)
    {
        float width = frame.InnerWidth;
        popup.picture = SceneObject.WithRect("Picture").Add<RawImage>();
        popup.imageGift = Pieces.Picture("Gift", null).Sized(300, GiftHeight);
        popup.imageGiftParent = Spotlight.Stage(width, GiftHeight, Spotlight.Light(170), popup.imageGift);
        popup.body = Text.Body(lines: int.MaxValue).Named("Message");
        SceneObject content = Pieces.Box("Content", popup.picture, popup.imageGiftParent, popup.body);
        SceneObject window = Pieces.Box("Sheet", content).Sized(width, 0).Filling();
        window.AsWindow();
        ScrollBar bar = FilledList.Bar().Filling(width + 8, 0, -14);
        // Starts without height. The popup gets the letter's layout element as its room and can
        // set the height once the content is known.
        SceneObject letter = Pieces.Box("Letter", window, bar).Sized(width, 0).High(0);
        frame.Insert(letter);

        // The text stands on the sheet, not in the frame's place for messages.
        popup.messageText = [popup.body];
        popup.btnPicture = popup.picture.Object.Add<Button>();
        popup.room = letter.Get<LayoutElement>()!;
        popup.sheet = window.Add(new ScrollBox { Content = content.Rect, VerticalBar = bar });
        // The popup gets both this button and the frame's whole row of buttons, so it can switch
        // the row as one.
        popup.btnReceipt = new ButtonCache(frame.AddButton("BtnReceipt", ButtonLook.Primary).Object);
        popup.objReceiptBtn = frame.Buttons;
        // The order fixes each sprite's index. For a count of 3, Gift paints the sides -1, 1 and
        // 0, turned by -17, 17 and 0 degrees, so the middle piece lies over its neighbours and the
        // parcel over them all.
        popup.giftSprites = Widgets.Sprites(popup.imageGiftParent,
            Gift("c-point", 3), Gift("c-phones", 1), Gift("c-premium", 1), Gift("c-premium", 3), Gift("c-premium", 5));
        popup.messageBase = null;
        frame.MessageBase.Active = false;
    }

    /// <summary>Draws goods that come out of an open parcel.</summary>
    static Sprite Gift(string goods, int count) => VectorArt.Paint(string.Concat(Enumerable.Range(0, count)
        .Select(place => place - count / 2).OrderByDescending(Math.Abs).Select(side => FormattableString.Invariant(
            $"""<use href="#{goods}" transform="translate(150 190) rotate({side * 17}) translate(-51 -174) scale(3.2)"/>""")))
        + """<use href="#post-parcel"/>""", 300, GiftHeight);

    /// <summary>
    /// Refers to a drawing by its id, which goes into the markup as it is. Callers pass the size at
    /// which the picture is shown.
    /// </summary>
    static Sprite Drawing(string id, float width, float height) => VectorArt.Paint($"""<use href="#{id}"/>""", width, height);
}
