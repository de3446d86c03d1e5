using System.Text;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;

namespace Glimmerix.Play;

/// <summary>The atlas for everything under the notes: lights, crowd, road and rails. White pictures are tinted later.</summary>
static class StageArt
{
    /// <summary>Where on the rails the gauges begin and end, as nearness (see <see cref="Track"/>).</summary>
    public const float GaugeFoot = 1.22f, GaugeHead = 0.2f;

    /// <summary>The fever's rail has a part for each level from the first one on. Each part has an animation.</summary>
    public const int FeverStretches = 5, FeverFrames = 6;

    public const float CrowdWidth = 480, CrowdHeight = 120;
    const float GaugeHeight = 20;

    public static readonly float GaugeLength =
        MathF.Round((Track.At(Track.Rail, GaugeFoot) - Track.At(Track.Rail, GaugeHead)).Length() / 5) * 5;

    /// <summary>The colours of the fever's rail, from its foot to its top.</summary>
    static readonly string[] feverColors = ["#FFD36B", "#FFBB45", "#FF9A52", "#FF7A62", "#FF5B74", "#FF4F9B"];

    public static AtlasDrawing[] Drawings() =>
    [
        PlayArt.Plain("plain"), PlayArt.Glow("glow"), Light("light"),
        Ramp("sky", "sky", 128), Ramp("road", "play-road", 64), Ramp("fade", "play-fade", 64), Ramp("soft", "play-soft", 32),
        new("line", """<rect x="-4" y="2" width="24" height="4" fill="#FFFFFF"/>""", new Rect(0, -2, 16, 12)) { Inset = 2 },
        new("sparkle", NoteArt.Sparkle(16, 16, 15), 32, 32),
        new("bed", Invariant($"""<path d="{Taper(670, 0, 1, 35, 7)}" fill="#FFFFFF"/>"""), new Rect(0, -20, 670, 40)),
        new("life", Gauge(0, 1, "#FFFFFF"), new Rect(0, -GaugeHeight / 2, GaugeLength, GaugeHeight)),
        .. Enumerable.Range(0, FeverStretches)
            .SelectMany(static stretch => Enumerable.Range(0, FeverFrames).Select(frame => Fever(stretch, frame))),
        .. Enumerable.Range(1, FeverStretches - 1).Select(static level => new AtlasDrawing($"level-{level}", $"""
            <rect x="20" width="46" height="20" rx="10" fill="#0C1034"/><path d="M2 10H21" stroke="#FFF8EE" stroke-width="3"/>
            {KitPopups.Line(HudArt.LevelName(level), 43, 10, 12, Palette.Paper)}
            """, 68, 20)),
        Crowd(), Stick(0, "#7FF0DC"), Stick(1, "#FFC53D"), Stick(2, "#FF8F8A"),
        .. GradeColors.SideBallSprNames.Select(static (name, row) => new AtlasDrawing(name, $"""
            <circle r="24" fill="url(#play-light)" opacity=".5"/>
            {NoteArt.Sparkle(0, 0, 17, VectorArt.Hex(GradeColors.CardTierColorsEff[row]))}
            """, new Rect(-24, -24, 48, 48))),
        PlayArt.Socket("socket"),
        new("socket-lit", """<use href="#socket" fill="#FFFFFF" stroke="#FFFFFF" stroke-width="3"/>""", new Rect(-48, -17, 96, 34)),
        Guide(IngameRenderer.GuideSprite, "#7FF0DC"), Guide(IngameRenderer.GuideSpecialSprite, "#FFC53D"),
        .. KeyTouches.AllKeys.Select(Key),
    ];

    /// <summary>Pictures that make the sky lighter instead of covering it.</summary>
    public static AtlasDrawing[] Lights() =>
    [
        // Cones inside each other soften the edges; the tip is at the bottom.
        new("beam", string.Concat(Enumerable.Range(0, 8).Select(static i => Invariant(
            $"""<path d="M{2 + 3.5f * i} 0H{94 - 3.5f * i}L48 128z" fill="url(#play-fade)" opacity=".2"/>"""))), 96, 128),
        new("streak", """<ellipse cx="32" cy="6" rx="31" ry="4" fill="url(#play-streak)"/>""", 64, 12),
        new("spark", """<circle cx="16" cy="16" r="16" fill="url(#play-light)"/><circle cx="16" cy="16" r="4" fill="#FFFFFF"/>""", 32, 32),
    ];

    /// <summary>A white light that fades towards its edge.</summary>
    public static AtlasDrawing Light(string name) => new(name, """<circle cx="64" cy="64" r="64" fill="url(#play-light)"/>""", 128, 128);

    public static string KeyName(KeyPosition key) => $"key-{key}";

    /// <summary>A strip of a gradient from top to bottom, to be stretched.</summary>
    static AtlasDrawing Ramp(string name, string gradient, float height) =>
        new(name, Invariant($"""<rect width="12" height="{height}" fill="url(#{gradient})"/>"""), 12, height) { Inset = 2 };

    /// <summary>The outline of a part of a bar that lies along x and gets thinner.</summary>
    static string Taper(float length, float from, float to, float footWidth, float headWidth)
    {
        float near = float.Lerp(footWidth, headWidth, from) / 2, far = float.Lerp(footWidth, headWidth, to) / 2, end = (to - from) * length;
        return Invariant($"M0 {-near}L{end} {-far}V{far}L0 {near}z");
    }

    static string Gauge(float from, float to, string fill) => $"""
        <path d="{Taper(GaugeLength, from, to, 17, 4.5f)}" fill="{fill}" opacity=".82"/>
        <path d="{Taper(GaugeLength, from, to, 9, 2.5f)}" fill="{fill}"/>
        """;

    /// <summary>One frame of a part's animation: a light that runs up.</summary>
    static AtlasDrawing Fever(int stretch, int frame)
    {
        float length = GaugeLength / FeverStretches, from = (float)stretch / FeverStretches, to = from + 1f / FeverStretches;
        string id = $"fever-{stretch}-{frame}";
        return new AtlasDrawing(id, Invariant($"""
            <linearGradient id="{id}"><stop stop-color="{feverColors[stretch]}"/><stop offset="1" stop-color="{feverColors[stretch + 1]}"/>
            </linearGradient>
            {Gauge(from, to, $"url(#{id})")}
            <ellipse cx="{(frame + 0.5f) * length / FeverFrames}" rx="11" ry="{3 - 2 * from}" fill="#FFF8EE" opacity=".75"/>
            """), new Rect(0, -GaugeHeight / 2, length, GaugeHeight));
    }

    /// <summary>A row of heads and shoulders. It can be repeated without a gap.</summary>
    static AtlasDrawing Crowd()
    {
        const int People = 12;
        ReadOnlySpan<int> heights = [22, 32, 18, 28, 36, 20, 30, 16, 34, 24, 18, 30];
        var people = new StringBuilder(Invariant($"""<rect x="-8" y="66" width="{CrowdWidth + 16}" height="{CrowdHeight}"/>"""));
        for (int i = -1; i <= People; i++)
        {
            float x = (i + 0.5f) * CrowdWidth / People, y = heights[(i + People) % People];
            people.Append(Invariant(
                $"""<ellipse cx="{x}" cy="{y}" rx="12" ry="14"/><rect x="{x - 25}" y="{y + 13}" width="50" height="64" rx="19"/>"""));
            if ((i + People) % 4 == 1)
                people.Append(Invariant($"""<circle cx="{x + 3}" cy="{y - 16}" r="6.5"/>"""));
        }

        return new AtlasDrawing(
            "crowd", $"""<g fill="#FFFFFF">{people}</g>""", new Rect(-2, -2, CrowdWidth + 4, CrowdHeight + 4))
        { Inset = 2 };
    }

    static AtlasDrawing Stick(int number, string color) =>
        new($"stick-{number}", $"""<use href="#play-stick" color="{color}"/>""", new Rect(-30, -88, 60, 94));

    static AtlasDrawing Guide(string name, string color) => new(name, $"""
        <g fill="none" stroke="{color}" stroke-linejoin="round"><use href="#socket" stroke-width="13" opacity=".22"/>
        <use href="#socket" stroke-width="4"/></g>
        """, new Rect(-54, -23, 108, 46));

    static AtlasDrawing Key(KeyPosition key) => new(
        KeyName(key),
        key == KeyPosition.Space
            ? """<path d="M4 8V14H28V8" fill="none" stroke="#FFFFFF" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round"/>"""
            : KitPopups.Line(Input.NameOf(key), 16, 11, 14, Color.White),
        32, 22);
}
