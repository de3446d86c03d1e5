namespace Glimmerix.Engine;

/// <summary>What a font is used for. The language decides which font that is.</summary>
public enum FontRole
{
    /// <summary>The language's own font.</summary>
    Text,

    /// <summary>Numbers, grades and the game's name: the same in every language.</summary>
    Latin,
}

public enum TextAlign
{
    /// <summary>Arabic text with several lines is aligned at the right within itself.</summary>
    Left,
    Center,
    Right,
}

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>How a text looks and how it fits its box. Lengths are in units.</summary>
public sealed record TextStyle
{
    public FontRole Font { get; init; }
    public float Size { get; init; } = 17;

    /// <summary>From 100 to 900; 500 is normal reading text.</summary>
    public int Weight { get; init; } = 500;

    public bool Slanted { get; init; }
    public Color Color { get; init; } = Color.White;
    public TextAlign Align { get; init; }
    public VerticalAlign VerticalAlign { get; init; } = VerticalAlign.Middle;

    /// <summary>Whether a line that is too long goes on below.</summary>
    public bool Wrap { get; init; }

    /// <summary>The most lines that are shown; the others are cut off. 0 means any number.</summary>
    public int MaxLines { get; init; }

    /// <summary>The distance between lines, as a factor of the font's own.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>The smallest size to which the text may shrink to fit its box. 0 means that it never shrinks.</summary>
    public float MinSize { get; init; }

    /// <summary>Whether a text that still doesn't fit ends in "…" instead of leaving its box.</summary>
    public bool Ellipsis { get; init; }

    /// <summary>Whether the tags b, i, size and color have an effect.</summary>
    public bool Tags { get; init; } = true;

    /// <summary>Whether both styles put a text into the same lines.</summary>
    internal bool HasSameShape(TextStyle other) => Color == other.Color ? Equals(other) : Equals(other with { Color = Color });
}
