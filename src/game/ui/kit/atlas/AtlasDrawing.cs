using static System.FormattableString;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// A named drawing in an atlas: the part of an SVG that lies in this area. The SVG can use all drawings of the folder "art".
/// </summary>
public readonly record struct AtlasDrawing(string Name, string Markup, Rect Area)
{
    public AtlasDrawing(string name, string markup, float width, float height) : this(name, markup, new Rect(0, 0, width, height)) { }

    /// <summary>
    /// How much of every edge is painted but not shown. Without it, the transparent surroundings would shine through at the edges.
    /// </summary>
    public float Inset { get; init; }

    /// <summary>A second name for the same drawing.</summary>
    public string? OtherName { get; init; }

    /// <summary>This drawing with more painted over it.</summary>
    public AtlasDrawing With(string markup) => this with { Markup = Markup + markup };

    /// <summary>The drawing with this id.</summary>
    public static AtlasDrawing Symbol(string name, string id, Rect area, Color? fill = null, Color? second = null) =>
        new(name, $"""<use href="#{id}" fill="{VectorArt.Hex(fill)}" color="{VectorArt.Hex(second)}"/>""", area);

    /// <summary>The digits "0" to "9" and "comma", all with this prefix in their names. All digits have the same width.</summary>
    public static AtlasDrawing[] Digits(string prefix, float size, Color color, bool slanted = false)
    {
        float width = MathF.Ceiling(size * 0.66f), height = 2 * MathF.Ceiling(size * 0.6f);
        return
        [
            .. Enumerable.Range(0, 10)
                .Select(digit => Word(Invariant($"{prefix}{digit}"), Invariant($"{digit}"), size, width, height, color, slanted)),
            Word(prefix + "comma", ",", size, MathF.Ceiling(size * 0.3f), height, color, slanted),
        ];
    }

    /// <summary>A centred word, for numbers, grades and judgements, which look the same in every language.</summary>
    public static AtlasDrawing Word(
        string name, string text, float size, float width, float height, Color color, bool slanted = false, string decoration = "") =>
        new(name, Invariant($"""
            <text x="{width / 2}" y="{height / 2 + size * 0.36f}" text-anchor="middle" font-family="Inter" font-size="{size}"
            font-weight="900" font-style="{(slanted ? "italic" : "normal")}" fill="{VectorArt.Hex(color)}" {decoration}>{text}</text>
            """), width, height);
}
