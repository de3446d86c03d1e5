using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>All characters that numbers can have, in one style, painted side by side.</summary>
sealed class DigitStrip
{
    const string Characters = "0123456789.,:+-/%x×";

    static readonly Dictionary<TextStyle, DigitStrip> known = [];

    readonly TextLayout layout;
    readonly float[] starts = new float[Characters.Length], advances = new float[Characters.Length];
    readonly float digitAdvance;

    DigitStrip(TextStyle style)
    {
        // The gaps keep strokes that reach beyond a character's width out of the next one's part.
        layout = TextLayout.Of(string.Join('\u2003', Characters.ToCharArray()), style);
        for (int i = 0; i < Characters.Length; i++)
        {
            starts[i] = layout.Caret(i * 2).X;
            advances[i] = layout.Caret(i * 2 + 1).X - starts[i];
        }

        digitAdvance = advances.AsSpan(0, 10).ToArray().Max();
    }

    public static DigitStrip Of(TextStyle style)
    {
        // Numbers look the same in every language. Colour and alignment are left out, so that labels of one size and weight share a strip.
        var shape = new TextStyle
        {
            Font = FontRole.Latin, Size = style.Size, Weight = style.Weight, Slanted = style.Slanted, VerticalAlign = VerticalAlign.Top,
        };
        if (!known.TryGetValue(shape, out DigitStrip? strip))
            known.Add(shape, strip = new DigitStrip(shape));

        return strip;
    }

    public void Fill(VertexList vertices, ReadOnlySpan<char> text, Rect box, TextStyle style, bool isFinal)
    {
        if (TextPainter.Paint(layout, Color.White) is not { } painted)
            return;

        vertices.Hold(painted.Piece);
        vertices.SnapsToPixels = true;
        float width = 0;
        foreach (char character in text)
            width += Advance(character, painted.Scale, isFinal);

        // The distances between characters are rounded to whole pixels, so that all are as sharp as the first one.
        float pen = style.Align switch
        {
            TextAlign.Left => 0,
            TextAlign.Center => MathF.Round((box.Width * painted.Scale - width) / 2),
            _ => MathF.Round(box.Width * painted.Scale - width),
        };
        float free = box.Height - layout.Size.Y;
        float top = box.Top - (style.VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Middle => free / 2, _ => free });
        foreach (char character in text)
        {
            float advance = Advance(character, painted.Scale, isFinal);
            int index = Characters.IndexOf(character);
            if (index >= 0)
                AddCharacter(index, pen + (advance - advances[index] * painted.Scale) / 2);

            pen += advance;
        }

        void AddCharacter(int index, float at)
        {
            // The part that is copied begins on a whole pixel of the strip, so it has to begin on one of the screen, too.
            float margin = layout.FontSize * painted.Scale / 4, start = starts[index] * painted.Scale;
            int from = Math.Max(painted.Left, (int)MathF.Floor(start - margin));
            int to = Math.Min(painted.Left + painted.Width, (int)MathF.Ceiling(start + advances[index] * painted.Scale + margin));
            var place = new Rect(MathF.Round(at - start) + from, -painted.Top - painted.Height, to - from, painted.Height);
            var source = new Rect(painted.Piece.Area.Left + from - painted.Left, painted.Piece.Area.Bottom, to - from, painted.Height);
            vertices.AddQuad(painted.InUnits(place.Grow(-1), new Vector2(box.Left, top)), painted.Uv(source.Grow(-1)), Color32.White);
        }
    }

    float Advance(char character, float scale, bool isFinal)
    {
        int index = Characters.IndexOf(character);
        return MathF.Round((index < 0 || index < 10 && !isFinal ? digitAdvance : advances[index]) * scale);
    }
}
