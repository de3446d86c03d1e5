using static System.FormattableString;

namespace Glimmerix.Ui.Kit;

/// <summary>The drawings for the road of a play: gems, sockets and lights. They are painted into an atlas.</summary>
public static class PlayArt
{
    /// <summary>The colours of gems: the face and the side.</summary>
    public static readonly (Color Face, Color Side)
        Mint = (Color.Parse("5CE6D0"), Color.Parse("1B8F80")),
        Coral = (Color.Parse("FF6F73"), Color.Parse("B32A45")),
        Gold = (Color.Parse("FFCB45"), Color.Parse("C47600"));

    /// <summary>A note, which is 92 units wide at the line.</summary>
    public static AtlasDrawing Gem(string name, (Color Face, Color Side) color) =>
        AtlasDrawing.Symbol(name, "gem", new Rect(-48, -15, 96, 40), color.Face, color.Side);

    /// <summary>The place on a lane where its notes are hit.</summary>
    public static AtlasDrawing Socket(string name) => new(
        name, """<use href="#socket" fill="#141A4C" stroke="#FFF8EE" stroke-width="3"/>""", new Rect(-48, -17, 96, 34));

    /// <summary>A white spot that can be stretched and tinted: for long notes, lanes and lines.</summary>
    public static AtlasDrawing Plain(string name) => new(name, """<rect width="16" height="16" fill="#FFFFFF"/>""", 16, 16) { Inset = 4 };

    /// <summary>The light behind a note that was hit.</summary>
    public static AtlasDrawing Glow(string name, float size = 128) =>
        new(name, Invariant($"""<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2}" fill="url(#glow)"/>"""), size, size);

    /// <summary>
    /// A white pill to be tinted, for bars and their thumbs. Paint it in its real length, since stretching distorts its ends.
    /// </summary>
    public static AtlasDrawing Pill(string name, float width, float height) =>
        new(name, Invariant($"""<rect width="{width}" height="{height}" rx="{height / 2}" fill="#FFFFFF"/>"""), width, height);
}
