using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Engine;

/// <summary>
/// The painted picture of a sprite's SVG, in the pixel size that the window has now. Painting takes many milliseconds, so the result is
/// also kept on disk.
/// </summary>
sealed class VectorPicture
{
    // A picture on disk is only used by the same build of this program with the same font, since both change how drawings look.
    static readonly string hand = $"{typeof(VectorPicture).Module.ModuleVersionId} {InterFont.Edition}";

    readonly string markup;
    readonly Rect area;
    readonly Border border;
    readonly Remains remains;

    /// <summary>What it holds in the atlas. When it is collected, the next picture may have left another piece in the remains.</summary>
    AtlasPiece? piece;
    Task<PixelPatch>? coming;
    float scale;

    public VectorPicture(string markup, Rect area, Border border, Remains remains)
    {
        this.markup = markup;
        this.area = area;
        this.border = border;
        this.remains = remains;
        if (remains.Piece is { IsGone: false } && remains.Cut.PixelsPerUnit == Canvas.ScaleFactor)
        {
            (piece, scale) = (remains.Piece, Canvas.ScaleFactor);
            Atlas.Shared.Hold(piece);
            return;
        }

        // A new screen has many pictures. All are begun at once, so that several workers paint them before the first one is drawn.
        if (WorldRenderer.IsActive)
            Begin();
    }

    /// <summary>Outlives its sprite: a new sprite with the same drawing can use the picture, if it still lies in the atlas.</summary>
    public sealed class Remains
    {
        public AtlasPiece? Piece;
        public SpriteCut Cut;
    }

    // When the sprite is collected, its picture may be given up.
    ~VectorPicture()
    {
        if (piece != null)
            Atlas.Shared.Forget(piece);
    }

    /// <summary>Returns the task that loads the pixels, and begins it if necessary. Null if the picture is already in the atlas.</summary>
    public Task? Painter()
    {
        if (piece is null && (coming is null || scale != Canvas.ScaleFactor))
            Begin();

        return coming;
    }

    public SpriteCut Cut()
    {
        if (piece != null && scale == Canvas.ScaleFactor)
            return remains.Cut;

        if (piece != null)
            Atlas.Shared.Forget(piece);

        // If painting fails, the next call tries again.
        piece = null;
        Painter();
        PixelPatch picture = coming!.Result;
        coming = null;
        piece = Atlas.Shared.Add(picture);
        Atlas.Shared.Hold(piece);
        (float w, float h) = (area.Width * scale, area.Height * scale);
        var rect = new Rect(piece.Area.Left + 1, piece.Area.Top - 1 - h, w, h);
        remains.Piece = piece;
        return remains.Cut = new SpriteCut(piece.Texture, rect, border * scale, scale);
    }

    void Begin()
    {
        float wanted = scale = Canvas.ScaleFactor;
        coming = Task.Run(() => Load(wanted));
    }

    PixelPatch Load(float scale)
    {
        // One transparent pixel on each side keeps the colours of neighbours out.
        int width = (int)MathF.Ceiling(area.Width * scale) + 2, height = (int)MathF.Ceiling(area.Height * scale) + 2;
        return Load(markup, area, new Vector2(scale), width, height, edge: 1);
    }

    /// <summary>The painted pixels, read from disk if they were painted before. The lowest row comes first.</summary>
    /// <param name="scale">How many pixels one unit takes.</param>
    /// <param name="edge">How many pixels stay transparent at the left and at the top.</param>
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
