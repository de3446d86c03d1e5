using System.Globalization;

namespace Glimmerix.Engine;

/// <summary>
/// Shows a number that may change in every frame: it is put together from characters painted once. All digits are equally wide, so
/// that nothing jumps while it does.
/// </summary>
public sealed class NumberLabel : Graphic
{
    char[] shown = ['0'];
    int length = 1;
    TextStyle style = new();
    DigitStrip? digits;

    public NumberLabel() => Touchable = false;

    /// <summary>Whether the number has come to rest: then each digit is as wide as the font has it.</summary>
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

    /// <summary>Shows digits and the signs between and around them, such as "1:05" or "99.5%". Other characters leave a gap.</summary>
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
