using System.Numerics;
using static System.FormattableString;

namespace Glimmerix.Ui;

/// <summary>This folder's components in the game's look, ready to be put into screens.</summary>
public static partial class Widgets
{
    static readonly (Color Face, Color Lip, Color Ink)[] expandLooks =
    [
        (Palette.Blue, Palette.BlueLip, Palette.Paper), (Palette.Sand, Palette.SandLip, Palette.Ink),
        (Color.Parse("FF9AA8"), Color.Parse("C4536A"), Palette.Ink), (Color.Parse("6A47C2"), Color.Parse("3B2479"), Palette.Paper),
        (Color.Parse("7FF0DC"), Color.Parse("1B8F80"), Palette.Ink), (Color.Parse("8CC8F2"), Color.Parse("2F6FA6"), Palette.Ink),
    ];

    static readonly string[] prices =
    [
        """<use href="#c-phones"/>""", """<use href="#c-point"/>""", """<use href="#c-diamond"/>""",
        """<path d="M16 3L27 9V23L16 29L5 23V9z" fill="#D62A44"/><path d="M16 3L27 9L16 15L5 9z" fill="#FF8F8A"/><path d="M10 10L15 7.500" stroke="#fff" stroke-width="3" stroke-linecap="round"/>""",
    ];

    /// <summary>A button whose colour can change.</summary>
    /// <param name="price">Its currency; the amount is empty.</param>
    public static ExpandButton Expand(
        ExpandButton.ButtonType type, string text, string? icon = null, ExpandButton.PriceType price = ExpandButton.PriceType.None,
        float width = 200, float height = 56)
    {
        const float IconSize = 24, Gap = 8;
        Color ink = expandLooks[(int)type].Ink;
        Image ground = Pieces.Shape("Basics", Shapes.RaisedTicket(Bite.Medium, Palette.Blue, Palette.BlueLip), Color.White).Filling(0, -5);
        Image cover = Pieces.Shape("Disabled", Shapes.Ticket(Bite.Medium), Color.Parse("DDD0BE")).Filling();
        ground.Object.With(Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.7f)).At(0, 1, 18, -7));
        Image picture = Pieces.Icon(icon ?? "i-check", ink, IconSize).MiddleAt(0.5f, 0.5f);
        Label caption = Text.Button(text, ink).Sized(width - 24, height - 8).MiddleAt(0.5f, 0.5f);
        caption.Object.Add(new FitContent { Axes = Axes.X, MaxWidth = width - (icon is null ? 24 : 24 + IconSize + Gap) });

        Label amount = Text.Number(size: 14, color: Palette.Paper, align: TextAlign.Center).Named("Amount").Filling(24, 0, 8);
        Image coin = Pieces.Picture("Icon", Coin(prices[0])).MiddleAt(0, 0.5f, 14), plate = Pieces.Shape("Price", Shapes.Pill, Color.White).Sized(76, 24).MiddleAt(1, 1, -34, 2);
        plate.Object.With(coin, amount);
        cover.Object.Active = plate.Object.Active = false;

        SceneObject button = SceneObject.WithRect("Button").Sized(width, height).With(ground, cover, picture, caption, plate);
        button.Add<TouchArea>();
        ExpandButton made = button.Add(new ExpandButton
        {
            TargetGraphic = ground, basics = ground, basicsSprites = Sprites(button, [.. expandLooks.Select(static look => Shapes.RaisedTicket(Bite.Medium, look.Face, look.Lip))]),
            disabled = cover, disabledType = ExpandButton.DisabledType.Cover, icon = picture, label = caption, labelNormalColor = ink, isAlignment = true, padding = Gap,
            priceBase = plate, priceIcon = coin, priceLabel = amount, priceBaseColor = Palette.Night,
            priceIconSprites = Sprites(plate.Object, [.. prices.Select(Coin)]),
        });
        made.SetLayoutType(icon is null ? ExpandButton.LayoutType.Text : ExpandButton.LayoutType.Both, forceUpdate: true);
        made.SetButtonType(type, forceUpdate: true);
        made.SetPriceType(price, forceUpdate: true);
        made.ResetPosition();
        return made;

        static Sprite Coin(string drawing) => VectorArt.Paint($"""<g transform="scale(.625)">{drawing}</g>""", 20, 20);
    }

    /// <summary>A list of sprites on an object.</summary>
    public static SpritesComponent Sprites(SceneObject holder, params ReadOnlySpan<Sprite> sprites)
    {
        SpritesComponent list = holder.Add<SpritesComponent>();
        list.sprites = [.. sprites.ToArray().Select(static sprite => new SpriteCache(sprite))];
        return list;
    }

    /// <summary>A number in digits that keep their places, at the right end of its box.</summary>
    public static NumberBox Number(
        int digits, float size, Color color, bool hasCommas = true, NumberBox.ALIGN align = AlignedBox.ALIGN.Right, bool hasMinus = false)
    {
        float width = MathF.Ceiling(size * 0.66f), gap = MathF.Ceiling(size * 0.3f), height = MathF.Ceiling(size * 1.1f), x = 0;
        SceneObject box = SceneObject.WithRect("Number"), row = SceneObject.WithRect("Row");
        var elements = new List<UICache>();
        var commas = new List<UICache>();
        for (int i = 0; i < digits; i++)
        {
            if (hasCommas && i > 0 && i % 3 == 0)
                commas.Add(Add(",", gap));

            elements.Add(Add("0", width));
        }

        UICache[] signs = hasMinus ? [Add("-", width)] : [];
        box.Sized(-x, height).With(row.Sized(-x, height).At(1, 0.5f));
        NumberBox made = box.Add(new NumberBox
        {
            align = align, alignBase = row.Rect, elems = elements, commas = [.. commas], signs = signs,
            sprites = Sprites(box, [.. Enumerable.Range(0, 10).Select(digit => Digit(Invariant($"{digit}"), width))]),
        });
        made.SetValue(0);
        return made;

        UICache Add(string letter, float wide)
        {
            Image picture = Pieces.Picture(letter, Digit(letter, wide), color).Sized(wide, height).At(1, 0.5f, x);
            x -= wide;
            row.With(picture);
            return new UICache(picture.Object);
        }

        Sprite Digit(string letter, float wide) => VectorArt.Paint(Kit.AtlasDrawing.Word(letter, letter, size, wide, height, Color.White).Markup, wide, height);
    }

    /// <summary>A title in one line that runs through where it is too wide.</summary>
    public static FlowTitle Title(float width, float height, Label look)
    {
        SceneObject title = look.Object;
        (Label first, Label second) = (Copy("First"), Copy("Second"));
        SceneObject box = Pieces.Box("Title", first, second).Sized(width, height);
        box.Add<RectMask>();
        title.DestroyNow();
        return box.Add(new FlowTitle { firstText = first, secondText = second, limitWidth = width, textDistance = 48, waitTime = 1, movespeed = 40 });

        Label Copy(string name)
        {
            Label label = SceneObject.WithRect(name).Add<Label>();
            label.Style = look.Style with { Wrap = false, MaxLines = 1, MinSize = 0 };
            label.Object.Rect!.Place(new Vector2(0, 0.5f), default, new Vector2(width, height));
            label.Object.Add<FitContent>().Axes = Axes.X;
            return label;
        }
    }
}
