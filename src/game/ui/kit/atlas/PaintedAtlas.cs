using System.Numerics;
using System.Text;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Paints an atlas from drawings, and again when the window's size changes, so that it always has the right number of pixels. The places
/// and sizes of its sprites stay the same.
/// </summary>
public sealed class PaintedAtlas : Component, IEachFrame
{
    /// <summary>The distance between pictures. Without it they would run together when they are shown at a quarter of their size.</summary>
    const float Gap = 4;

    const float LeastWidth = 512;

    /// <summary>Seconds before a new size is painted. Otherwise the game would stop at every step of a window's resizing.</summary>
    const double RestTime = 0.25;

    string markup = "";
    float paintedScale, wantedScale;
    double wantedSince;
    (Task<Texture> Texture, float Scale)? prepared;

    public required UIAtlas Atlas { get; init; }

    /// <summary>The fewest pixels that a unit gets: above 1 for pictures that are also shown enlarged.</summary>
    public float LeastScale { get; set; }

    /// <summary>Raised when there is a new texture. Everything that was written into the old one is lost.</summary>
    public event Action? Painted;

    /// <summary>Makes an object with an atlas of these drawings. They are painted when the object wakes up.</summary>
    public static UIAtlas Make(string name, params ReadOnlySpan<AtlasDrawing> drawings)
    {
        var holder = new SceneObject(name);
        UIAtlas atlas = holder.Add<UIAtlas>();
        atlas.material = new Material(Shader.Find("Unlit/Transparent Colored")!, name);
        var text = new StringBuilder();
        atlas.designSize = Arrange(drawings, atlas, text);
        holder.Add(new PaintedAtlas { Atlas = atlas, markup = text.ToString() });
        return atlas;
    }

    /// <summary>Puts the drawings in rows, the highest first.</summary>
    static Vector2 Arrange(ReadOnlySpan<AtlasDrawing> drawings, UIAtlas atlas, StringBuilder text)
    {
        AtlasDrawing[] order = [.. drawings.ToArray().OrderByDescending(drawing => drawing.Area.Height)];
        float width = Math.Max(LeastWidth, order.Max(drawing => drawing.Area.Width) + 2 * Gap), x = Gap, y = Gap, rowHeight = 0;
        var places = new Dictionary<string, Rect>();
        foreach (AtlasDrawing drawing in order)
        {
            Rect area = drawing.Area;
            if (x + area.Width + Gap > width)
            {
                x = Gap;
                y += rowHeight + Gap;
                rowHeight = 0;
            }

            var place = new Rect(x, y, area.Width, area.Height);
            places.Add(drawing.Name, place.Grow(-drawing.Inset));
            text.Append(FormattableString.Invariant($"""
                <svg x="{place.X}" y="{place.Y}" width="{area.Width}" height="{area.Height}"
                viewBox="{area.X} {area.Y} {area.Width} {area.Height}">{drawing.Markup}</svg>
                """));
            x += area.Width + Gap;
            rowHeight = Math.Max(rowHeight, area.Height);
        }

        // Sprites keep the order in which they were given: some code counts on it.
        foreach (AtlasDrawing drawing in drawings)
        {
            Add(drawing.Name, places[drawing.Name]);
            if (drawing.OtherName is { } other)
                Add(other, places[drawing.Name]);
        }

        return new Vector2(width, y + rowHeight + Gap);

        void Add(string name, Rect place) => atlas.sprites.Add(new UIAtlas.Sprite { name = name, outer = place, inner = place });
    }

    /// <summary>Paints the atlas on a worker. Otherwise that would happen when the object wakes up.</summary>
    public Task Prepare()
    {
        prepared = (Workers.Run(Painter()), Canvas.ScaleFactor);
        return prepared.Value.Texture;
    }

    protected override void WakeUp() => Repaint();

    protected override void Destroying() => Atlas.material!.MainTexture?.Unload();

    public void EachFrame()
    {
        if (wantedScale != Canvas.ScaleFactor)
            (wantedScale, wantedSince) = (Canvas.ScaleFactor, Clock.Unscaled);

        if (wantedScale != paintedScale && Clock.Unscaled - wantedSince >= RestTime)
            Repaint();
    }

    void Repaint()
    {
        Material material = Atlas.material!;
        material.MainTexture?.Unload();
        paintedScale = prepared?.Scale ?? Canvas.ScaleFactor;
        material.MainTexture = prepared?.Texture.Result ?? Painter()();
        prepared = null;
        Painted?.Invoke();
    }

    Func<Texture> Painter()
    {
        float more = Math.Max(1, LeastScale / Canvas.ScaleFactor);
        string scaled = FormattableString.Invariant($"""<g transform="scale({more})">{markup}</g>""");
        return VectorArt.TexturePainter(scaled, Atlas.designSize.X * more, Atlas.designSize.Y * more, Atlas.material!.Name);
    }
}
