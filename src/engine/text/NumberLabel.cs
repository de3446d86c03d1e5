using System.Globalization;

namespace Glimmerix.Engine;

/// <summary>
/// Shows a number that may change in every frame, from characters that are painted only once. All digits have the same width, so that
/// nothing jumps while the number changes.
/// </summary>
public sealed class NumberLabel : Graphic
{
    char[] shown = ['0'];
    int length = 1;
    TextStyle style = new();
    DigitStrip? digits;

    public NumberLabel() => Touchable = false;

    /// <summary>Whether the number no longer changes. Then each digit has the width that the font gives it.</summary>
    public bool IsFinal
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Redraw();
        }
    }

    /// <summary>Wrapping, shrinking, cutting and tags don't apply, and the font is the same in every language.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            Color = value.Color;
            if (style == value)
                return;

            style = value;
            digits = null;
            Redraw();
        }
    }

    /// <summary>Shows a number.</summary>
    /// <param name="format">As for <see cref="long.ToString(string)"/>: "N0" groups digits, "D6" fills up with zeros.</param>
    public void Show(long value, string format = "D")
    {
        Span<char> text = stackalloc char[40];
        value.TryFormat(text, out int written, format, CultureInfo.InvariantCulture);
        Show(text[..written]);
    }

    /// <summary>Shows digits with the signs that belong to numbers, such as "1:05" or "99.5%". Any other character leaves a gap.</summary>
    public void Show(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(shown.AsSpan(0, length)))
            return;

        if (text.Length > shown.Length)
            shown = new char[text.Length * 2];

        text.CopyTo(shown);
        length = text.Length;
        Redraw();
    }

    protected internal override void Fill(VertexList vertices) =>
        (digits ??= DigitStrip.Of(style)).Fill(vertices, shown.AsSpan(0, length), Bounds, style, IsFinal);
}
