using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Paints laid out texts, each once, and keeps them until they change and others need the room.</summary>
public static class TextPainter
{
    static Color32[] sheet = [];

    /// <summary>Adds the quad of a text. Only one text fits into a list of quads.</summary>
    /// <param name="corner">Where the upper left corner of the text's box lies.</param>
    /// <param name="color">What a text with colours of its own has elsewhere; other texts are white and tinted when drawn.</param>
    /// <param name="zoom">How much larger than usual it is seen, so that it is painted as sharp as it can be.</param>
    public static void Fill(VertexList vertices, TextLayout layout, Vector2 corner, Color color, float zoom = 1)
    {
        float scale = Canvas.ScaleFactor * zoom;
        PaintedText? text = Find(layout, scale, color);
        if (text is null)
            return;

        AtlasPiece piece = text.Piece;
        Texture texture = piece.Texture;
        PixelArea area = piece.Area;
        vertices.Hold(piece);
        vertices.HasColors = layout.HasColors;
        vertices.SnapsToPixels = true;
        var place = new Rect(corner.X + text.Left / scale, corner.Y - (text.Top + area.Height) / scale, area.Width / scale, area.Height / scale);
        var uv = new Rect(
            (float)area.Left / texture.Width, (float)area.Bottom / texture.Height,
            (float)area.Width / texture.Width, (float)area.Height / texture.Height);
        vertices.AddQuad(place, uv, Color32.White);
    }

    static PaintedText? Find(TextLayout layout, float scale, Color color)
    {
        if (!layout.HasColors)
            color = Color.White;

        PaintedText? known = layout.Painted;
        if (known != null && !known.Piece.IsGone && known.Scale == scale && known.Color == color)
            return known;

        return layout.Painted = Paint(layout, scale, color);
    }

    static PaintedText? Paint(TextLayout layout, float scale, Color color)
    {
        // Two clear pixels all round leave room for strokes that overhang.
        Rect ink = layout.Ink;
        if (ink.Width <= 0 || ink.Height <= 0)
            return null;

        int left = (int)MathF.Floor(ink.Left * scale) - 2, right = (int)MathF.Ceiling(ink.Right * scale) + 2;
        int top = (int)MathF.Floor(-ink.Top * scale) - 2, bottom = (int)MathF.Ceiling(-ink.Bottom * scale) + 2;
        (int width, int height) = (right - left, bottom - top);
        if (sheet.Length < width * height)
            sheet = new Color32[width * height];

        Span<Color32> picture = sheet.AsSpan(0, width * height);
        picture.Clear();
        unsafe
        {
            fixed (Color32* pixels = picture)
            {
                var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
                using SKSurface surface = SKSurface.Create(info, (nint)pixels, width * 4);
                surface.Canvas.Translate(-left, -top);
                surface.Canvas.Scale(scale);
                layout.Paint(surface.Canvas, color);
            }
        }

        return new PaintedText(Atlas.Shared.Add(picture, width), left, top, scale, color);
    }
}

/// <summary>A painted text. Left and top are pixels from the upper left corner of its box, downwards.</summary>
sealed record PaintedText(AtlasPiece Piece, int Left, int Top, float Scale, Color Color);
