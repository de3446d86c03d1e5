using System.Numerics;
using static System.FormattableString;

namespace Glimmerix.Ui;

/// <summary>Builds this folder's components in the style of the game.</summary>
public static partial class Widgets
{
    /// <summary>A list of sprites on an object.</summary>
    public static SpritesComponent Sprites(SceneObject holder, params ReadOnlySpan<Sprite> sprites)
    {
        SpritesComponent list = holder.Add<SpritesComponent>();
        list.sprites = [.. sprites.ToArray().Select(static sprite => new SpriteCache(sprite))];
        return list;
    }

    /// <summary>A number whose digits have fixed places. It stands at the right end of its box.</summary>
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

        Sprite Digit(string letter, float wide) =>
            VectorArt.Paint(Kit.AtlasDrawing.Word(letter, letter, size, wide, height, Color.White).Markup, wide, height);
    }

    /// <summary>A title in one line. If it is too wide, it scrolls through.</summary>
    public static FlowTitle Title(float width, float height, Label look)
    {
        // The text fades beyond the title's edges, so that no letter is cut off and the first one is fully visible.
        const float Fade = 8;
        SceneObject title = look.Object;
        (Label first, Label second) = (Copy("First"), Copy("Second"));
        SceneObject window = Pieces.Box("Window", first, second).Filling(-Fade, 0, -Fade);
        SceneObject box = Pieces.Box("Title", window).Sized(width, height);
        window.Add<RectMask>().Softness = new Vector2(Fade, 0);
        title.DestroyNow();
        return box.Add(new FlowTitle
        {
            firstText = first, secondText = second, limitWidth = width, textDistance = 48, waitTime = 1, movespeed = 40,
        });

        Label Copy(string name)
        {
            Label label = SceneObject.WithRect(name).Add<Label>();
            label.Style = look.Style with { Wrap = false, MaxLines = 1, MinSize = 0 };
            label.Object.Rect!.Place(new Vector2(Fade / (width + 2 * Fade), 0.5f), default, new Vector2(width, height));
            label.Object.Add<FitContent>().Axes = Axes.X;
            return label;
        }
    }
}
