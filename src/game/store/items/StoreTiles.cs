/*
 * Builds product tiles in code. Make wraps Build in a template and returns the StoreItem placed
 * under the given parent. Build takes an empty item, derives the measures from the size, creates
 * the parts and stores them in the item's fields, then attaches the item to the tile's ground and
 * lets AddParts add what its kind needs. The tile has no content until StoreItem.Refresh fills
 * these fields, and its buttons report back through the item.
 */
using System.Numerics;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>Builds the tile of a product, in each of its sizes.</summary>
static class StoreTiles
{
    /// <summary>Half a column, a whole one, and alone in a popup.</summary>
    public enum Size { Small, Large, Alone }

    public const float Height = 410, Gap = 10, CoinSize = 24;

    const float ChipHeight = 20;

    /// <summary>The Enter key doesn't press a button with a price, since the page with it may have opened by itself.</summary>
    static readonly ButtonLook price = ButtonLook.Primary with { IsMain = false };

    /// <summary>
    /// Two small tiles of (410 - 10) / 2 = 200 and the gap between them are as high as a large one.
    /// </summary>
    public static Vector2 Measure(Size size) => size switch
    {
        Size.Small => new(166, (Height - Gap) / 2),
        Size.Large => new(250, Height),
        _ => new(260, 236),
    };

    /// <param name="extraWidth">Additional width for small tiles, if the row has room to spare.</param>
    public static StoreItem Make(Func<StoreItem> kind, Size size, Transform parent, float extraWidth = 0) =>
        Templates.Make(() => Build(kind(), size, extraWidth).Object, parent).Get<StoreItem>()!;

    /// <summary>
    /// Everything that AddParts overrides read, such as pictureRoom, rawImageBox, storebutton and
    /// priceLine, must be set before the call near the end.
    /// </summary>
    public static T Build<T>(T item, Size size, float extraWidth = 0) where T : StoreItem
    {
        bool isLarge = size == Size.Large;
        Vector2 tile = Measure(size) + new Vector2(extraWidth, 0);
        (float picture, float middle, float button, float edge) = size switch
        {
            Size.Small => (72f, -64f, 36f, 10f),
            Size.Large => (200f, -130f, 52f, 18f),
            _ => (120f, -70f, 40f, 12f),
        };
        Color ink = isLarge ? Palette.Paper : Palette.Ink, quiet = isLarge ? Palette.Paper : Palette.InkQuiet;
        // The texts stack upwards from above, which lies 6 over the button. A small tile has 10 +
        // 36 + 6 = 52 and a text width of 166 - 20 = 146; a large one has 76 and 214.
        float width = tile.X - 2 * edge, above = edge + button + 6;

        item.pictureRoom = new Vector2(picture);
        item.rawImageBG = Picture("Background").MiddleAt(0.5f, 0.5f);
        item.rawImageBox = Picture("Product").MiddleAt(0.5f, 1, 0, middle);
        item.RemainTxt = Text.Caption("", quiet, TextAlign.Center).Named("Count").Sized(width, 17).At(0.5f, 0, 0, above);
        item.infoText_Desc = Text.Caption("", quiet, TextAlign.Center).Named("Description").Sized(width, 34).At(0.5f, 0, 0, above + 20);
        // Only large tiles have room for the description. In the others the name sits straight on
        // the count, at 52 + 17 = 69 in a small tile, while a large one has it at 126.
        item.infoText_Desc.Object.Active = isLarge;
        item.infoText_Title = (isLarge ? Text.Button(color: ink) : Text.Small("", ink, TextAlign.Center)).Named("Name")
            .Sized(width, isLarge ? 48 : 32).At(0.5f, 0, 0, above + (isLarge ? 50 : 17));

        item.textSoldOut = Text.Small("", Palette.Paper, TextAlign.Center).Named("Text").Filling(10, 0, 10);
        // The stamp is placed from the picture's middle: 76 below it in a large tile, at -206 from
        // the top, and 8 above it in the others, at -56 in a small one.
        item.objSoldOut = Pieces.Shape("SoldOut", Shapes.Ticket(Bite.Small), Palette.Ink).Sized(128, 34).Object
            .With(item.textSoldOut).MiddleAt(0.5f, 1, 0, middle - (isLarge ? 76 : -8));

        // The order must follow EVENT_STORE from NEW on, because Refresh compares a badge's index
        // plus NEW with badgeIconType.
        item.newBadgeList =
        [
            Badge(STORE_BADGE_NEW, Palette.Badge), Badge(STORE_BADGE_EVENT, Palette.Good), Badge(STORE_BADGE_LIMITED, Palette.Warning),
        ];
        item.objTimeLimit = TimeLimit(item);
        item.marks = Pieces.Column("Marks", 3, [item.objTimeLimit, .. item.newBadgeList])
            .Sized(width, 84).At(0, 1, edge + 2, isLarge ? -edge + 2 : -6);
        item.marks.Get<Column>()!.Align = new Vector2(0, 1);
        item.marks.Get<Column>()!.Sizes = Axes.Both;
        item.newObj = Marks.New().MiddleAt(1, 1, -7, -7).Object;

        item.btnDetail = Buttons.Round("Help", 28, iconSize: 20).Named("BtnDetail").MiddleAt(1, 1, -edge - 14, -edge - 14);
        // Report looks up the item's current record at the press, so the handler stays valid when
        // the tile is refreshed with another product.
        item.btnDetail.Clicked = () => item.Report(StoreItem.EVENT.Detail);

        // The first match wins: a tile in a popup is quiet even if it is free, and a free one
        // keeps its colour at both store sizes.
        ButtonLook look =
            size == Size.Alone ? ButtonLook.Quiet : item.IsFree ? ButtonLook.Free : isLarge ? price : ButtonLook.Secondary;
        item.storebutton = Buttons.Make(look, "", width, button).Named("BtnBuy").At(0.5f, 0, 0, edge + 2);
        item.storebutton.Clicked = () => item.Report(StoreItem.EVENT.Buy);
        item.costImage = Picture("Currency");
        item.textPrice = Amount(look.Text, isLarge ? 20 : 16);
        item.priceLine = Pieces.Row("Price", 5, item.costImage, item.textPrice).Filling();

        // In a popup the price is just a tag. In the store it belongs to the button's text, and moves with it when the button is pressed.
        SceneObject ground = Pieces.Shape("Item", Shapes.Ticket(isLarge ? Bite.Large : Bite.Medium),
            isLarge ? Palette.SurfaceRaised : Palette.PaperInset)
            .Sized(tile.X, tile.Y).Object;
        if (size == Size.Alone)
            ground.With(PriceTag());
        else
            item.storebutton.Transform.Find("Base/Text")!.Object.With(item.priceLine);
        // In a popup the button is switched off but still built, since Refresh and the kinds of
        // product set its state and read its colours and size.
        item.storebutton.Object.Active = size != Size.Alone;

        item.light = isLarge ? Pieces.Picture("Light", Shapes.Glow) : Pieces.Picture("Disc", Shapes.Disc, Palette.Paper);
        // Listed from the background forwards: the light lies behind the product's picture, and
        // the stamp comes after the picture that it crosses.
        ground.With(
            item.rawImageBG, item.light.Sized(picture, picture).MiddleAt(0.5f, 1, 0, middle), item.rawImageBox, item.infoText_Title,
            item.infoText_Desc, item.RemainTxt, item.objSoldOut, item.marks, item.newObj, item.btnDetail, item.storebutton);
        // The item joins the ground only now, when its fields are filled, and AddParts comes last
        // so that it can build on them.
        ground.Add(item).AddParts(size);
        return item;

        SceneObject PriceTag() => Pieces.Shape("Tag", Shapes.Pill, Palette.Paper).Sized(width - 40, button).At(0.5f, 0, 0, edge + 2).Object
            .With(item.priceLine);
    }

    /// <summary>
    /// Not touchable, so that a picture such as the currency icon on the buy button doesn't take
    /// the press meant for what lies beneath.
    /// </summary>
    public static RawImage Picture(string name) => SceneObject.WithRect(name).Add(new RawImage { Touchable = false });

    /// <summary>A price, as wide as its text.</summary>
    public static Label Amount(Color ink, float size)
    {
        Label amount = Text.Row("", ink).Named("Amount").Sized(40, 30);
        // The smallest size equals the normal one, so a long price keeps its letter size on a
        // single line and the label grows in width instead.
        amount.Style = amount.Style with { Size = size, MinSize = size, Wrap = false, MaxLines = 1 };
        amount.Object.Add<FitContent>().Axes = Axes.X;
        return amount;
    }

    /// <summary>The remaining time of a sale, below its header. Without one it has a clock.</summary>
    static SceneObject TimeLimit(StoreItem item)
    {
        // Refresh shows either the clock or the header, depending on whether timeLimitHeader is
        // empty.
        item.clock = Pieces.Icon("i-clock", Color.White, 14).Object;
        item.headerTimeLimit = Line("Header");
        item.textTimeLimit = Line("Text");
        SceneObject lines = Pieces.Column("Lines", 0, item.headerTimeLimit, item.textTimeLimit);
        (lines.Get<Column>()!.Align, lines.Get<Column>()!.Sizes) = (new Vector2(0, 1), Axes.Both);
        SceneObject chip = Pieces.Shape("TimeLimit", Shapes.Pill, Palette.Badge).Object.With(item.clock, lines);
        chip.Add(new Row { Spacing = 3, Align = new Vector2(0, 0.5f), Sizes = Axes.Both, Padding = new Margins(8, 3, 8, 3) });
        return chip;

        static Label Line(string name)
        {
            Label line = Text.Caption("", Color.White).Named(name);
            line.Style = line.Style with { Wrap = false, MaxLines = 1 };
            return line;
        }
    }

    public static SceneObject Badge(int text, Color color) => Chip(Say(text), color);

    /// <summary>A chip that is lower than usual, so that it hides less of the picture.</summary>
    public static SceneObject Chip(string text, Color color)
    {
        SceneObject chip = Marks.Chip(text, color).Sized(80, ChipHeight);
        // The layout element carries a height of its own, so it is lowered along with the size set
        // above.
        chip.Get<LayoutElement>()!.Height = ChipHeight;
        chip.Get<Row>()!.Padding = new Margins(7, 0, 7, 0);
        chip.Rect!.Pivot = new Vector2(0, 0.5f);
        return chip;
    }
}
