using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows a text in its rectangle.</summary>
public class Label : Graphic, ISized
{
    string raw = "";
    TextStyle style = new();
    TextLayout? lines;
    float lineWidth = -1;
    (float Width, float Height) tall = (-1, 0);
    string measuredLanguage = "";

    public Label() => Touchable = false;

    /// <summary>The text that is drawn. A subclass may draw another text than it was given.</summary>
    public virtual string Text
    {
        get => raw;
        set
        {
            value ??= "";
            if (raw == value)
                return;

            raw = value;
            Reword();
        }
    }

    /// <summary>The text as it was given.</summary>
    internal string WholeText => raw;

    /// <summary>How it looks and how it fits its rectangle. Setting it sets <see cref="Graphic.Color"/> too.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            Color = value.Color;
            if (style == value)
                return;

            style = value;
            Reword();
        }
    }

    public TextAlign Align { get => style.Align; set => Restyle(style with { Align = value }); }
    public float FontSize { get => style.Size; set => Restyle(style with { Size = value }); }

    /// <summary>
    /// The width of the whole text on one line, or on more if it has line breaks. It is up to date even right after a change.
    /// </summary>
    public float WantedWidth
    {
        get
        {
            ForgetOtherFonts();
            if (lineWidth < 0)
                lineWidth = raw.Length == 0 ? 0 : MathF.Ceiling(TextLayout.Measure(raw, style with { Wrap = false }).X);

            return lineWidth;
        }
    }

    /// <summary>The height that the text takes in a rectangle as wide as this one is now.</summary>
    public float WantedHeight => HeightAt(Object.Rect?.Size.X ?? float.PositiveInfinity);

    /// <summary>The height that the text would take at some width.</summary>
    public float HeightAt(float width)
    {
        ForgetOtherFonts();
        if (tall.Width != width)
            tall = (width, TextLayout.Measure(raw, style, style.Wrap ? width : float.PositiveInfinity).Y);

        return tall.Height;
    }

    /// <summary>The text in lines, as it is drawn.</summary>
    public TextLayout Lines
    {
        get
        {
            Vector2 size = Object.Rect?.Size ?? new Vector2(float.PositiveInfinity);
            if (lines is null || lines.Width != size.X || lines.Height != size.Y)
            {
                BreakLines();
                lines = TextLayout.Of(Text, style, size.X, size.Y);
            }

            return lines;
        }
    }

    float ISized.MinSize(Axis axis) => 0;
    float ISized.WantedSize(Axis axis) => axis == Axis.X ? WantedWidth : WantedHeight;

    /// <summary>Called before the text is laid out again, because the text, its style or its size has changed.</summary>
    protected virtual void BreakLines() { }

    protected internal override void Fill(VertexList vertices)
    {
        if (Text.Length > 0)
            TextPainter.Fill(vertices, Lines, new Vector2(Bounds.Left, Bounds.Top), Color);
    }

    /// <summary>Measures the text anew after a change of language, since each has its own fonts.</summary>
    void ForgetOtherFonts()
    {
        if (measuredLanguage != Fonts.Language)
        {
            measuredLanguage = Fonts.Language;
            lineWidth = -1;
            tall.Width = -1;
        }
    }

    void Restyle(TextStyle to)
    {
        if (style == to)
            return;

        style = to;
        Reword();
    }

    void Reword()
    {
        lines = null;
        lineWidth = -1;
        tall.Width = -1;
        Redraw();
        if (Owner != null)
            Layout.Changed(Transform);
    }
}
