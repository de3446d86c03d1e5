using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Engine;

/// <summary>
/// A sprite's SVG and its place in the atlas, for the size that the window's pixels have now. Painting takes many milliseconds, so
/// the result also stays on disk.
/// </summary>
sealed class VectorPicture
{
    // Besides the drawing itself, its look is up to this program, with the libraries that it was built for, and to the font.
    static readonly string hand = $"{typeof(VectorPicture).Module.ModuleVersionId} {InterFont.Edition}";

    readonly string markup;
    readonly Rect area;
    readonly Border border;
    readonly Remains remains;
    AtlasPiece? piece;
    Task<PixelPatch>? coming;
    float scale;
    SpriteCut cut;

    public VectorPicture(string markup, Rect area, Border border, Remains remains)
    {
        this.markup = markup;
        this.area = area;
        this.border = border;
        this.remains = remains;
        if (remains.Piece is { IsGone: false } && remains.Cut.PixelsPerUnit == Canvas.ScaleFactor)
        {
            (piece, cut, scale) = (remains.Piece, remains.Cut, Canvas.ScaleFactor);
            Atlas.Shared.Hold(piece);
            return;
        }

        // A new screen has many pictures: they are painted side by side until the first is drawn.
        if (WorldRenderer.IsActive)
            Begin();
    }

    /// <summary>Outlasts the sprite: its picture stays in the atlas until the room is needed, and may serve again.</summary>
    public sealed class Remains
    {
        public AtlasPiece? Piece;
        public SpriteCut Cut;
    }

    // The sprite is forgotten, and with it what it showed.
    ~VectorPicture()
    {
        if (piece != null)
            Atlas.Shared.Forget(piece);
    }

    /// <summary>The work that brings its pixels, begun now if need be. Null while it lies in the atlas.</summary>
    public Task? Painter()
    {
        if (piece is null && (coming is null || scale != Canvas.ScaleFactor))
            Begin();

        return coming;
    }

    public SpriteCut Cut()
    {
        if (piece != null && scale == Canvas.ScaleFactor)
            return cut;

        if (piece != null)
            Atlas.Shared.Forget(piece);

        // Painting may fail, and then this runs again.
        piece = null;
        Painter();
        PixelPatch picture = coming!.Result;
        coming = null;
        piece = Atlas.Shared.Add(picture);
        Atlas.Shared.Hold(piece);
        (float w, float h) = (area.Width * scale, area.Height * scale);
        var rect = new Rect(piece.Area.Left + 1, piece.Area.Top - 1 - h, w, h);
        remains.Piece = piece;
        return remains.Cut = cut = new SpriteCut(piece.Texture, rect, border * scale, scale);
    }

    void Begin()
    {
        float wanted = scale = Canvas.ScaleFactor;
        coming = Task.Run(() => Load(wanted));
    }

    PixelPatch Load(float scale)
    {
        // One clear pixel all round: the edges must not take up a neighbour's colour.
        int width = (int)MathF.Ceiling(area.Width * scale) + 2, height = (int)MathF.Ceiling(area.Height * scale) + 2;
        return Load(markup, area, new Vector2(scale), width, height, edge: 1);
    }

    /// <summary>Painted pixels, from disk if they were painted before. The lowest row comes first.</summary>
    /// <param name="scale">Pixels a unit.</param>
    /// <param name="edge">Pixels left clear at the left and at the top.</param>
    internal static PixelPatch Load(string markup, Rect area, Vector2 scale, int width, int height, int edge)
    {
        string document = ArtFiles.Document(markup, area);
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(FormattableString.Invariant($"{scale} {edge} {hand} {document}")));
        string file = $"{AppPaths.Cache}/art/{Convert.ToHexStringLower(hash.AsSpan(0, 16))}.png";
        var picture = new PixelPatch(new PixelArea(0, 0, width, height));
        if (!PictureCache.TryRead(file, picture))
        {
            Paint(markup, document, picture.Pixels, width, height, scale, edge);
            PictureCache.Keep(file, picture);
        }

        picture.TurnOver();
        return picture;
    }

    static unsafe void Paint(string markup, string document, Span<Color32> picture, int width, int height, Vector2 scale, int edge)
    {
        picture.Clear();
        using SKSvg svg = InterFont.DrawingReader();
        SKPicture? painting = null;
        try
        {
            painting = svg.FromSvg(document);
        }
        catch (System.Xml.XmlException exception)
        {
            Log.Error($"This is no SVG: {markup} ({exception.Message})");
        }

        if (painting is null)
            return;

        fixed (Color32* pixels = picture)
        {
            using var surface = SKSurface.Create(PictureFile.Info(width, height), (nint)pixels, width * 4);
            surface.Canvas.Translate(edge, edge);
            surface.Canvas.Scale(scale.X, scale.Y);
            surface.Canvas.DrawPicture(painting);
        }
    }
}
