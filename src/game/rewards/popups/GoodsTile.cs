using System.Numerics;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>An icon for goods of any kind, with their amount. It is used in missions, calendars, passes, messages and rankings.</summary>
public sealed class GoodsTile : View
{
    public required Image drawing;
    public required RawImage picture;
    public required Label amount;

    /// <summary>Covers goods that the player has taken.</summary>
    public required SceneObject taken;

    /// <summary>The side of the square that the icon fits into.</summary>
    public required float iconSize;

    public bool IsTaken { set => taken.Active = value; }

    /// <summary>A square ticket with the amount below the icon. With a transparent ground, only these two are visible.</summary>
    public static GoodsTile Tile(float size = 72, Color? ground = null, Color? ink = null)
    {
        float line = Math.Max(16, MathF.Round(size * 0.24f)), icon = MathF.Round((size - line) * 0.82f);
        Label amount = Text.Number(size: size < 72 ? 12 : size < 100 ? 14 : 17, color: ink, align: TextAlign.Center)
            .Sized(size - 8, line + 2).At(0.5f, 0, 0, 2);
        Image tile = Pieces.Shape("Goods", Shapes.Ticket(size < 100 ? Bite.Small : Bite.Medium), ground ?? Palette.PaperInset)
            .Sized(size, size);
        return Make(tile.Object, Pieces.Box("Place").Sized(icon, icon).MiddleAt(0.5f, 0.5f, 0, line / 2 - 2), amount);
    }

    /// <summary>The icon with the amount behind it. Both are centred in the given width.</summary>
    public static GoodsTile Inline(float width, float iconSize = 32, Color? ink = null)
    {
        Label amount = Text.Number(size: iconSize < 32 ? 14 : 17, color: ink, align: TextAlign.Left).Sized(0, iconSize);
        amount.Object.Add<FitContent>().Axes = Axes.X;
        return Make(Pieces.Row("Goods", 6).Sized(width, iconSize), Pieces.Box("Place").Sized(iconSize, iconSize), amount);
    }

    static GoodsTile Make(SceneObject ground, SceneObject place, Label amount)
    {
        float size = place.Rect!.Size.X, mark = MathF.Round(Math.Clamp(size * 0.6f, 20, 40));
        Image drawing = Pieces.Picture("Drawing", null).Filling();
        RawImage picture = SceneObject.WithRect("Picture").Add(new RawImage { Touchable = false });
        SceneObject taken = Pieces.Shape("Taken", Shapes.Pill, Palette.Good).Sized(mark, mark)
            .Object.With(Pieces.Icon("i-check", Color.White, mark - 6));
        drawing.Object.Active = picture.Object.Active = taken.Active = false;
        return ground.With(place.With(drawing, picture, taken.MiddleAt(0.8f, 0.25f)), amount.Named("Amount"))
            .Add(new GoodsTile { drawing = drawing, picture = picture, amount = amount, taken = taken, iconSize = size });
    }

    /// <summary>Shows an icon that a table names. Until it is loaded, or if that fails, there is a gift box.</summary>
    /// <param name="quantity">Not shown when it is below 1.</param>
    public void Show(WWWFile.DownloadPath? icon, int quantity)
    {
        Show(PaymentCategory.NONE, quantity);
        picture.ShowFitted(icon, new Vector2(iconSize), isShown => drawing.Object.Active = !isShown);
    }

    /// <summary>Shows the game's own drawing.</summary>
    public void Show(PaymentCategory goods, int quantity)
    {
        picture.ShowFitted(path: null, default);
        drawing.Object.Active = true;
        drawing.Sprite = Pieces.GoodSprite(GoodsArt.Of(goods), iconSize);
        (amount.Object.Active, amount.Text) = (quantity > 0, quantity.ToCommaSeparatedStringI());
    }
}
