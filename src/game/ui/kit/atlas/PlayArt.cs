using static System.FormattableString;

namespace Glimmerix.Ui.Kit;

/// <summary>The drawings for the road of a play: gems, sockets, lights and gauges. They are painted into an atlas.</summary>
public static class PlayArt
{
    /// <summary>The colours of gems: the face and the side.</summary>
    public static readonly (Color Face, Color Side)
        Mint = (Color.Parse("5CE6D0"), Color.Parse("1B8F80")),
        Coral = (Color.Parse("FF6F73"), Color.Parse("B32A45")),
        Gold = (Color.Parse("FFCB45"), Color.Parse("C47600"));

    const float GaugeHeight = 14, GaugeInset = 1;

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

    /// <summary>The disc in two colours behind the combo, 156 units wide.</summary>
    public static AtlasDrawing Disc(string name) => new(
        name,
        """
        <circle cx="78" cy="78" r="78" fill="#0C1034"/><circle cx="78" cy="78" r="72" fill="#FF6F69"/>
        <path d="M78 6a72 72 0 0 1 0 144" fill="#FFD36B"/>
        <path d="M17 58a64 64 0 0 1 30 -36M59 17L62 16" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".8"/>
        """,
        156, 156);

    /// <summary>
    /// A white pill to be tinted, for bars and their thumbs. Paint it in its real length, since stretching distorts its ends.
    /// </summary>
    public static AtlasDrawing Pill(string name, float width, float height) =>
        new(name, Invariant($"""<rect width="{width}" height="{height}" rx="{height / 2}" fill="#FFFFFF"/>"""), width, height);

    /// <summary>The gauge for the life that is left.</summary>
    public static AtlasDrawing LifeGauge(string name, float width) => Framed(name, Gauge(width, "#4EE0A8"), width);

    /// <summary>
    /// The fever gauge as a sequence of pictures, in which a light runs through it. A number from 0 is added to the name.
    /// </summary>
    public static AtlasDrawing[] FeverGauge(string name, float width, int frames = 8)
    {
        const string Fever = """
            <linearGradient id="fever-gauge">
            <stop stop-color="#FFCB45"/><stop offset=".5" stop-color="#FF8A5C"/><stop offset="1" stop-color="#FF4F7B"/>
            </linearGradient>
            """;
        return [.. Enumerable.Range(0, frames).Select(frame => Framed(
            Invariant($"{name}{frame}"),
            Fever + Gauge(width, "url(#fever-gauge)") + Invariant($"""
                <path d="M{(frame + 0.5f) * width / frames - 12} 0h16l8 {GaugeHeight}h-16z" fill="#FFF3D0" opacity=".6"/>
                """),
            width))];
    }

    static AtlasDrawing Framed(string name, string markup, float width) =>
        new(name, markup, new Rect(-GaugeInset, -GaugeInset, width + 2 * GaugeInset, GaugeHeight + 2 * GaugeInset)) { Inset = GaugeInset };

    static string Gauge(float width, string fill) => Invariant($"""
        <rect x="-2" y="-2" width="{width + 4}" height="{GaugeHeight + 4}" fill="{fill}"/>
        <rect x="-2" y="-2" width="{width + 4}" height="6" fill="#FFFFFF" opacity=".45"/>
        """);
}
