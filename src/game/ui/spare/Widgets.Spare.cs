/*
 * Builds two widgets in code: a button with changeable colours and an optional price, and a choice
 * that belongs to a toggle group. Expand first makes the pictures and labels, then puts them under
 * one object, hands them to an ExpandButton and lets that apply the layout, the look and the
 * price. The tables expandLooks and prices feed the sprite lists of that button, so their order
 * matters. Choice joins a Toggle and a DisableToggle on the same object, with the grey cover as
 * the part that the latter controls.
 */
using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Builds widgets that no screen uses yet.</summary>
public static partial class Widgets
{
    /// <summary>
    /// The number of a ButtonType is the index of its row, and basicsSprites is made in the same
    /// order. A new type needs a row at its own place, or the lookup of the ink fails or takes a
    /// wrong colour.
    /// </summary>
    static readonly (Color Face, Color Lip, Color Ink)[] expandLooks =
    [
        (Palette.Blue, Palette.BlueLip, Palette.Paper), (Palette.Sand, Palette.SandLip, Palette.Ink),
        (Color.Parse("FF9AA8"), Color.Parse("C4536A"), Palette.Ink), (Color.Parse("6A47C2"), Color.Parse("3B2479"), Palette.Paper),
        (Color.Parse("7FF0DC"), Color.Parse("1B8F80"), Palette.Ink), (Color.Parse("8CC8F2"), Color.Parse("2F6FA6"), Palette.Ink),
    ];

    /// <summary>
    /// Drawings for the price icons. priceIconSprites keeps this order, so moving an entry changes
    /// which icon an index stands for.
    /// </summary>
    static readonly string[] prices =
    [
        """<use href="#c-phones"/>""", """<use href="#c-point"/>""", """<use href="#c-diamond"/>""",
        """
        <path d="M16 3L27 9V23L16 29L5 23V9z" fill="#D62A44"/><path d="M16 3L27 9L16 15L5 9z" fill="#FF8F8A"/>
        <path d="M10 10L15 7.500" stroke="#fff" stroke-width="3" stroke-linecap="round"/>
        """,
    ];

    /// <summary>Makes a button whose colour can change.</summary>
    /// <param name="price">The currency of the price. The amount is empty at first.</param>
    public static ExpandButton Expand(
        ExpandButton.ButtonType type, string text, string? icon = null, ExpandButton.PriceType price = ExpandButton.PriceType.None,
        float width = 200, float height = 56)
    {
        const float IconSize = 24, Gap = 8;
        // Taken once, for the type given here, and used for the icon, the caption and
        // labelNormalColor.
        Color ink = expandLooks[(int)type].Ink;
        Image ground = Pieces.Shape("Basics", Shapes.RaisedTicket(Bite.Medium, Palette.Blue, Palette.BlueLip), Color.White).Filling(0, -5);
        Image cover = Pieces.Shape("Disabled", Shapes.Ticket(Bite.Medium), Color.Parse("DDD0BE")).Filling();
        ground.Object.With(Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.7f)).At(0, 1, 18, -7));
        // The picture is made even without an icon, with a check as its drawing. The layout type
        // chosen further down tells the two cases apart.
        Image picture = Pieces.Icon(icon ?? "i-check", ink, IconSize).MiddleAt(0.5f, 0.5f);
        Label caption = Text.Button(text, ink).Sized(width - 24, height - 8).MiddleAt(0.5f, 0.5f);
        // Long captions are limited to what the icon leaves free. At a width of 200 that is 200 -
        // 24 = 176 without an icon, and 200 - 24 - 24 - 8 = 144 with one.
        caption.Object.Add(new FitContent { Axes = Axes.X, MaxWidth = width - (icon is null ? 24 : 24 + IconSize + Gap) });

        // The price's background is as long as the price.
        Label amount = Text.Number(size: 14, color: Palette.Paper, align: TextAlign.Left).Named("Amount").Sized(40, 24);
        Image coin = Pieces.Picture("Icon", Coin(prices[0])), plate = Pieces.Shape("Price", Shapes.Pill, Color.White);
        plate.Sized(76, 24).At(1, 1, 4, 14).Object.With(coin, amount);
        plate.Object.Add(new Row { Sizes = Axes.X, Spacing = 4, Align = new Vector2(0.5f), Padding = new Margins(4, 0, 10, 0) });
        plate.Object.Add<FitContent>().Axes = Axes.X;
        cover.Object.Active = plate.Object.Active = false;

        SceneObject button = SceneObject.WithRect("Button").Sized(width, height).With(ground, cover, picture, caption, plate);
        button.Add<TouchArea>();
        ExpandButton made = button.Add(new ExpandButton
        {
            TargetGraphic = ground, basics = ground,
            basicsSprites = Sprites(button, [.. expandLooks.Select(static look => Shapes.RaisedTicket(Bite.Medium, look.Face, look.Lip))]),
            disabled = cover, disabledType = ExpandButton.DisabledType.Cover, icon = picture, label = caption, labelNormalColor = ink,
            isAlignment = true, padding = Gap,
            priceBase = plate, priceIcon = coin, priceLabel = amount, priceBaseColor = Palette.Night,
            priceIconSprites = Sprites(plate.Object, [.. prices.Select(Coin)]),
        });
        made.SetLayoutType(icon is null ? ExpandButton.LayoutType.Text : ExpandButton.LayoutType.Both, forceUpdate: true);
        made.SetButtonType(type, forceUpdate: true);
        made.SetPriceType(price, forceUpdate: true);
        // Comes last, after the layout, the look and the price have been set.
        made.ResetPosition();
        return made;

        // The scale makes an area of 32 by 32 fit the sprite, as 32 * 0.625 = 20.
        static Sprite Coin(string drawing) => VectorArt.Paint($"""<g transform="scale(.625)">{drawing}</g>""", 20, 20);
    }

    /// <summary>Makes one of several choices. It is grey while it isn't chosen.</summary>
    public static DisableToggle Choice(int index, string text, ToggleGroup group, float width = 180)
    {
        Image ground = Pieces.Shape("Choice", Shapes.Ticket(Bite.Medium), Palette.Marigold).Sized(width, 56);
        ground.Touchable = true;
        Image cover = Pieces.Shape("Cover", Shapes.Ticket(Bite.Medium), Palette.PaperEmpty).Filling();
        // The group is set in the initializer, so the toggle already has it when it is added to
        // the object.
        Toggle toggle = ground.Object.With(cover, Text.Button(text).Filling(12, 2, 12, 2))
            .Add(new Toggle { Group = group, TargetGraphic = ground });
        return ground.Object.Add(new DisableToggle { index = index, toggle = toggle, disabledObj = cover.Object });
    }
}
