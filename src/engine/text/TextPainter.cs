using System.Numerics;
using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Paints each text once. The result is kept until the text changes and its room is needed for others.</summary>
public static class TextPainter
{
    /// <summary>The longest texts are higher than a texture can be. They continue in further columns beside the first one.</summary>
    const int ColumnHeight = 4096;

    static Color32[] sheet = [];

    /// <summary>Adds the quads of a text to a list, which can hold only one text.</summary>
    /// <param name="corner">Where the upper left corner of the text's box lies.</param>
    /// <param name="color">Used by a text with several colours for its other letters. Any other text is white and tinted later.</param>
    public static void Fill(VertexList vertices, TextLayout layout, Vector2 corner, Color color)
    {
        if (Paint(layout, color) is not { } text)
            return;

        vertices.Hold(text.Piece);
        vertices.HasColors = layout.HasColors;
        vertices.SnapsToPixels = true;
        for (int start = 0; start < text.Height; start += ColumnHeight)
        {
            int top = Math.Max(start, 1), bottom = Math.Min(start + ColumnHeight, text.Height - 1);
            var place = new Rect(text.Left + 1, -text.Top - bottom, text.Width - 2, bottom - top);
            float left = text.Piece.Area.Left + 1 + start / ColumnHeight * text.Width;
            var source = new Rect(left, text.Piece.Area.Top + start - bottom, place.Width, place.Height);
            vertices.AddQuad(text.InUnits(place, corner), text.Uv(source), Color32.White);
        }
    }

    /// <summary>Returns the painted text, which may have been painted earlier. Null if there is nothing to see.</summary>
    internal static PaintedText? Paint(TextLayout layout, Color color)
    {
        if (!layout.HasColors)
            color = Color.White;

        float scale = Canvas.ScaleFactor;
        PaintedText? known = layout.Painted;
        if (known is { Piece.IsGone: false } && known.Scale == scale && known.Color == color)
            return known;

        Rect ink = layout.Ink;
        if (ink.Width <= 0 || ink.Height <= 0)
            return null;

        // Two transparent pixels on each side leave room for strokes that reach beyond. A third one is never shown: its neighbours in the
        // atlas shine into it where a text moves, tilts or scales.
        int left = (int)MathF.Floor(ink.Left * scale) - 3, right = (int)MathF.Ceiling(ink.Right * scale) + 3;
        int top = (int)MathF.Floor(-ink.Top * scale) - 3, bottom = (int)MathF.Ceiling(-ink.Bottom * scale) + 3;
        AtlasPiece piece = Paint(layout, color, scale, new PixelArea(left, top, right, bottom));
        return layout.Painted = new PaintedText(piece, left, top, right - left, bottom - top, scale, color);
    }

    static unsafe AtlasPiece Paint(TextLayout layout, Color color, float scale, PixelArea area)
    {
        int columns = (area.Height + ColumnHeight - 1) / ColumnHeight;
        int width = area.Width * columns, height = Math.Min(area.Height, ColumnHeight);
        if (sheet.Length < width * height)
            sheet = new Color32[width * height];

        Span<Color32> picture = sheet.AsSpan(0, width * height);
        picture.Clear();
        fixed (Color32* pixels = picture)
        {
            using var surface = SKSurface.Create(PictureFile.Info(width, height), (nint)pixels, width * sizeof(Color32));
            SKCanvas canvas = surface.Canvas;
            for (int column = 0; column < columns; column++)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(column * area.Width, 0, area.Width, height));
                canvas.Translate(column * area.Width - area.Left, -area.Bottom - column * ColumnHeight);
                canvas.Scale(scale);
                layout.Paint(canvas, color);
                canvas.Restore();
            }
        }

        return Atlas.Shared.Add(picture, width);
    }
}

/// <summary>A painted text. All lengths are pixels; left and top count from the upper left corner of its box, downwards.</summary>
sealed record PaintedText(AtlasPiece Piece, int Left, int Top, int Width, int Height, float Scale, Color Color)
{
    /// <summary>Converts a rectangle from pixels, counted from the corner of the box, to units.</summary>
    public Rect InUnits(Rect pixels, Vector2 corner) =>
        new(corner.X + pixels.X / Scale, corner.Y + pixels.Y / Scale, pixels.Width / Scale, pixels.Height / Scale);

    public Rect Uv(Rect pixels) => new(
        pixels.X / Piece.Texture.Width, pixels.Y / Piece.Texture.Height,
        pixels.Width / Piece.Texture.Width, pixels.Height / Piece.Texture.Height);
}
