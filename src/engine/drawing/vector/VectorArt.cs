using System.Globalization;
using System.Numerics;
using Material.Icons;

namespace Glimmerix.Engine;

/// <summary>
/// Sprites painted from SVG at the size of the window's pixels. Markup may use every drawing of the packaged folder "art" by its id:
/// <c>&lt;use href="#star" fill="#FFC53D"/&gt;</c>.
/// </summary>
public static class VectorArt
{
    static readonly Dictionary<(string Markup, Rect Area, Border Border), Known> known = [];
    static readonly Dictionary<string, MaterialIconKind?> icons = [];

    readonly record struct Known(WeakReference<Sprite> Sprite, VectorPicture.Remains Remains);

    /// <summary>Paints markup whose coordinates run from (0, 0) in the upper left corner to this size.</summary>
    /// <param name="border">The frame that keeps its size when the sprite is stretched, in units. It should reach one unit into the part
    /// that is stretched. Otherwise that takes on the frame's colour.</param>
    public static Sprite Paint(string markup, float width, float height, Border border = default) =>
        Paint(markup, new Rect(0, 0, width, height), border);

    /// <summary>Paints the part of the markup that lies in an area. Here y grows downwards, as SVG has it.</summary>
    public static Sprite Paint(string markup, Rect area, Border border = default)
    {
        (string markup, Rect area, Border border) key = (markup, area, border);
        if (known.TryGetValue(key, out Known before) && before.Sprite.TryGetTarget(out Sprite? sprite))
            return sprite;

        ArtFiles.NoteMissing(markup);
        VectorPicture.Remains remains = before.Remains ?? new VectorPicture.Remains();
        var picture = new VectorPicture(markup, area, border, remains);
        sprite = new Sprite(markup, area.Size, picture.Cut) { Painter = picture.Painter };
        known[key] = new Known(new WeakReference<Sprite>(sprite), remains);
        return sprite;
    }

    /// <summary>
    /// Paints a texture that holds the drawing and nothing else, so places on it (from 0 to 1) are the same at any scale. The owner paints
    /// a new one when <see cref="Canvas.ScaleFactor"/> changes.
    /// </summary>
    public static Texture PaintTexture(string markup, float width, float height, string name) =>
        TexturePainter(markup, width, height, name)();

    /// <summary>Prepares a texture on this thread and returns a function that paints it, which any thread may call.</summary>
    public static Func<Texture> TexturePainter(string markup, float width, float height, string name)
    {
        ArtFiles.NoteMissing(markup);
        int across = (int)MathF.Round(width * Canvas.ScaleFactor), down = (int)MathF.Round(height * Canvas.ScaleFactor);
        var scale = new Vector2(across / width, down / height);
        return () =>
        {
            var texture = new Texture(across, down, name) { IsPicture = true };
            texture.Write(VectorPicture.Load(markup, new Rect(0, 0, width, height), scale, across, down, edge: 0));
            return texture;
        };
    }

    /// <summary>One drawing by its id. Without colours it is white, so that it can be tinted.</summary>
    /// <param name="area">The part of the drawing that is shown, in its own coordinates.</param>
    public static Sprite Symbol(string id, Rect area, Color? fill = null, Color? second = null)
    {
        Sprite sprite = Paint($"""<use href="#{id}" fill="{Hex(fill)}" color="{Hex(second)}"/>""", area);
        sprite.Name = id;
        return sprite;
    }

    /// <summary>Whether there is an icon or drawing with this name. It is meant for names that come from a server.</summary>
    public static bool Has(string name) => ArtFiles.Has(name) || FindIcon(name) != null;

    /// <summary>A white icon of the 24-unit grid: one of our own ("i-play"), else a Material icon by its name ("Heart").</summary>
    public static Sprite Icon(string name, float size = 24)
    {
        string drawing;
        if (ArtFiles.Has(name))
            drawing = $"""<use href="#{name}" fill="#FFFFFF" color="#FFFFFF"/>""";
        else if (FindIcon(name) is { } kind)
            drawing = $"""<path fill="#FFFFFF" d="{MaterialIconDataProvider.GetData(kind)}"/>""";
        else
            throw new ArgumentException($"There is no icon \"{name}\", neither in the folder \"art\" nor among the Material icons");

        Sprite sprite = Paint(FormattableString.Invariant($"""<g transform="scale({size / 24})">{drawing}</g>"""), size, size);
        sprite.Name = name;
        return sprite;
    }

    // Finding an icon means comparing thousands of names, so the results are kept.
    static MaterialIconKind? FindIcon(string name) => icons.TryGetValue(name, out MaterialIconKind? found)
        ? found
        : icons[name] = Enum.TryParse(name, ignoreCase: true, out MaterialIconKind kind) ? kind : null;

    /// <summary>A colour as SVG writes it; white for none.</summary>
    public static string Hex(Color? color)
    {
        Color32 c = color ?? Color.White;
        string opacity = c.A == 255 ? "" : c.A.ToString("X2", CultureInfo.InvariantCulture);
        return $"#{c.R:X2}{c.G:X2}{c.B:X2}{opacity}";
    }
}
