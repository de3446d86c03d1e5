namespace Glimmerix.Ui;

/// <summary>The background of all screens: an evening sky with a city and a crowd before a show.</summary>
public static class Scenery
{
    /// <summary>
    /// The sky with stars, beams of light and the city. It fills screens of any proportions, and the city stays at the lower edge.
    /// </summary>
    public static SceneObject DuskSky()
    {
        // The gradient is the same everywhere, so a strip of it is stretched, except its edges, which would be visible.
        Image sky = Pieces.Shape("Sky", VectorArt.Paint(
            """<rect width="8" height="640" fill="url(#sky)"/>""", 8, 640, new Border(2, 0, 2, 0)), Color.White).Filling(-2, -2, -2, -2);
        Image stars = Pieces.Picture("Stars", VectorArt.Paint("""<use href="#stars"/>""", 1136, 220)).At(0.5f, 1);
        Image beams = Pieces.Picture("Beams", VectorArt.Paint(
            """<path d="M250 640L-60 0H120zM420 640L330 0H470zM980 640L1060 0H1240z" fill="url(#beam)"/>""", new Rect(-132, 0, 1400, 640)))
            .Filling(-132, 0, -132, 0);
        SceneObject city = Pieces.Box("City").Filling();
        Sprite skyline = VectorArt.Paint("""<use href="#skyline"/>""", new Rect(0, 340, 1136, 300));
        for (int side = -1; side <= 1; side++)
            city.With(Pieces.Picture("Skyline", skyline).At(0.5f, 0, side * 1136));

        return Pieces.Box("DuskSky", sky, stars, beams, city).Filling();
    }

    /// <summary>The people in front of the stage, and their light sticks that sway on the beat.</summary>
    public static SceneObject Crowd(float secondsPerBeat = 0.5f)
    {
        SceneObject crowd = Pieces.Box("Crowd").Filling();
        (float X, float Y, string Color, float Angle)[] sticks =
        [
            (76, 74, "#FFC53D", 14), (212, 66, "#7FF0DC", -10), (356, 78, "#FFC53D", 6), (500, 68, "#FF8F8A", -16),
            (636, 74, "#7FF0DC", 12), (774, 64, "#FFC53D", -8), (924, 74, "#FF8F8A", 8), (1062, 70, "#FFC53D", -14),
        ];
        Sprite heads = VectorArt.Paint("""<use href="#crowd"/>""", new Rect(0, 570, 1136, 70));
        for (int side = -1; side <= 1; side++)
            crowd.With(Pieces.Picture("Heads", heads).At(0.5f, 0, side * 1136));

        for (int i = 0; i < sticks.Length; i++)
        {
            (float x, float y, string color, float angle) = sticks[i];
            Sprite light = VectorArt.Paint($"""<use href="#stick" color="{color}"/>""", new Rect(-32, -32, 64, 70));
            Image stick = Pieces.Picture("Stick", light).MiddleAt(0.5f, 0, x - 568, y);
            stick.Transform.LocalAngle = angle;
            stick.Object.Add(new Sway { Rest = angle, Period = secondsPerBeat * 4, Phase = i * 0.37f });
            crowd.With(stick);
        }

        return crowd;
    }

    /// <summary>The logo with the game's name.</summary>
    public static Image Wordmark(float scale = 1) => Pieces.Picture("Wordmark", VectorArt.Paint(FormattableString.Invariant($"""
        <g transform="scale({scale}) translate(28 46) scale(.84)">
          <g stroke="#0C1034" stroke-width="38" transform="translate(0 7)"><use href="#logo-line"/><use href="#logo-dots"/></g>
          <use href="#logo-line" stroke="#FF5B61" stroke-width="20" transform="translate(0 7)"/>
          <use href="#logo-line" stroke="#FFF8EE" stroke-width="18"/>
          <use href="#logo-dots" stroke="#FFC53D" stroke-width="16"/>
        </g>
        """), 566 * scale, 200 * scale));

    /// <summary>The disc in two colours behind a person or a product.</summary>
    public static Image SplitDisc(float radius, Color left, Color right)
    {
        // It is painted in its real size, since a reduced picture would have rough edges.
        string markup = FormattableString.Invariant($"""
            <g transform="scale({radius / 262})">
            <circle cx="262" cy="262" r="262" fill="{VectorArt.Hex(left)}"/>
            <path d="M262 0a262 262 0 0 1 0 524" fill="{VectorArt.Hex(right)}"/>
            <circle cx="262" cy="262" r="238" fill="none" stroke="#FFF8EE" stroke-width="3" opacity=".55"/>
            <path d="M34 146a256 256 0 0 1 112 -112M168 21L174 18.500"
                fill="none" stroke="#fff" stroke-width="11" stroke-linecap="round" opacity=".65"/>
            </g>
            """);
        return Pieces.Picture("Disc", VectorArt.Paint(markup, 2 * radius, 2 * radius));
    }
}

/// <summary>Turns its object back and forth by 8 degrees.</summary>
sealed class Sway : Component, IEachFrame
{
    public float Rest { get; init; }
    public float Period { get; init; }
    public float Phase { get; init; }

    public void EachFrame() => Transform.LocalAngle = Rest + 8 * MathF.Sin((float)(Clock.Time / Period + Phase) * MathF.Tau);
}
