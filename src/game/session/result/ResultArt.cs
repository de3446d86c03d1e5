/*
 * Holds the sprites and clips of the result screen, which static fields build once. The sprites
 * are painted from SVG text; the stars and their socket share one grid and size, so that they
 * match. The clips find what they move by names such as Star1 or Receipt, so renaming an object
 * needs the same change here. The star clips also raise an event for each earned star, which
 * ResultAnimationEvent passes to its listener.
 */
using System.Numerics;

namespace Glimmerix.Session;

/// <summary>The drawings and animations of the result screen.</summary>
static class ResultArt
{
    const float StarGap = 0.28f, StarFall = 0.26f;

    public static readonly Sprite Logo = VectorArt.Paint("""
        <g transform="translate(4 6) scale(.26)"><use href="#logo-line" stroke="#FF5B61" stroke-width="20" y="7"/>
        <use href="#logo-line" stroke="#FFF8EE" stroke-width="18"/><use href="#logo-dots" stroke="#FFC53D" stroke-width="16"/></g>
        """, 172, 52);

    /// <summary>
    /// Five wedges meet in the centre. Their opacity stays at .2 up to a radius of .3 * 450 = 135
    /// and falls to 0 at 450, so the rays fade out before the edge of the picture can cut them off.
    /// </summary>
    public static readonly Sprite Rays = VectorArt.Paint("""
        <radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="450" cy="450" r="450">
        <stop offset=".3" stop-color="#FFF3D0" stop-opacity=".2"/>
        <stop offset="1" stop-color="#FFF3D0" stop-opacity="0"/></radialGradient>
        <path d="M450 450L0 120V-40zM450 450L340 0H560zM450 450L900 -40V120zM450 450L0 480V640zM450 450L900 480V640z" fill="url(#rays)"/>
        """, 900, 900);

    /// <summary>Stars in the colours of the three difficulties, and rainbow stars for a play with only the best judgement.</summary>
    public static readonly Sprite[] Stars =
        [Star("#5CE6D0", "#1B8F80", "#D2FFF6"), Star("#7DC2FF", "#2F6FC6", "#DCEFFF"), Star("#FFC53D", "#D97F00", "#FFE9A8"),
            Star("url(#foil)", "#B0246E", "#FFFFFF")];

    public static readonly Sprite Socket =
        Paint("""<use href="#star" fill="#141A4C" stroke="#4A56C4" stroke-width="1" stroke-linejoin="round" y=".4"/>""");

    public static readonly Clip Opens = new Clip("Open", 0.38f)
        .Move("Receipt", (0, new Vector2(160, 0), Easing.Out), (0.32f, Vector2.Zero))
        .Move("Turning", (0, new Vector2(160, 0), Easing.Out), (0.32f, Vector2.Zero))
        .Move("Exits", (0.06f, new Vector2(0, -96), Easing.Out), (0.38f, Vector2.Zero))
        .Scale("Stage/Disc", (0, 0.8f, Easing.Out), (0.32f, 1));

    /// <summary>The animations for one, two and three stars.</summary>
    public static readonly Clip[] StarsLand = [.. Enumerable.Range(1, GameControl.MaxStars).Select(Land)];

    /// <summary>
    /// Notes and cards change places at 0.16, just when the fade reaches 0, so the exchange itself
    /// isn't seen.
    /// </summary>
    public static readonly Clip Turns = new Clip("Turn", 0.32f)
        .FadeAll("", (0, 1, Easing.In), (0.16f, 0, Easing.Out), (0.32f, 1))
        .Show("Notes", (0, true), (0.16f, false))
        .Show("Cards", (0, false), (0.16f, true));

    /// <summary>The stamp comes down, and stays for a moment before the next step.</summary>
    public static readonly Clip Stamps = new Clip("Stamp", 0.9f)
        .FadeAll("", (0, 0, Easing.Out), (0.12f, 1))
        .Scale("", (0, 2.4f, Easing.In), (0.18f, 0.94f, Easing.Out), (0.3f, 1));

    /// <summary>
    /// Star n starts at n * 0.28 and takes 0.26 to land. With two stars they land at 0.54 and 0.82,
    /// and the clip ends 0.1 later, at 0.92. The number in its name counts from 0, like the index
    /// in StarsLand.
    /// </summary>
    static Clip Land(int count)
    {
        var clip = new Clip(ResultMusicView.StarAniName + (count - 1), count * StarGap + StarFall + 0.1f);
        for (int star = 1; star <= GameControl.MaxStars; star++)
        {
            // The callback below runs long after the loop, when star is already past its last
            // value, so it needs a variable that belongs to this round.
            string name = $"star_{star}";
            float start = star * StarGap;
            // Stars that weren't earned are in the clip, too, and stay hidden. Otherwise one could
            // remain visible from an earlier clip.
            clip.Show($"Star{star}", (0, false), (start, star <= count))
                .Scale($"Star{star}", (start, 2.2f, Easing.Overshoot), (start + StarFall, 1))
                .Fade($"Star{star}", (start, 0, Easing.Out), (start + StarFall / 2, 1));
            if (star <= count)
                clip.At(start + StarFall / 2, player => player.Get<ResultAnimationEvent>()!.OnEventAnimation(name));
        }

        return clip;
    }

    /// <summary>
    /// Later shapes cover earlier ones: the shadow lies lowest, then come the edge, the face and a
    /// highlight. The shifts of 1.6 and .8 let the shadow and the edge show below the face.
    /// </summary>
    static Sprite Star(string face, string edge, string rim) => Paint($"""
        <linearGradient id="foil" x2="1" y2="1"><stop offset=".15" stop-color="#FF7FA6"/><stop offset=".4" stop-color="#FFD36B"/>
        <stop offset=".6" stop-color="#7FF0DC"/><stop offset=".85" stop-color="#8FA8FF"/></linearGradient>
        <use href="#star" fill="#0C1034" opacity=".4" y="1.600"/>
        <use href="#star" fill="{edge}" stroke="{edge}" stroke-width="2" stroke-linejoin="round" y=".8"/>
        <use href="#star" fill="{face}" stroke="{rim}" stroke-width=".8"/>
        <path d="M12 2.200c-.5 0-.9.3-1.100.7l-2.500 5.200-5.700.8c-1 .1-1.400 1.300-.7 2l4.200 4L12 12z" fill="#fff" opacity=".4"/>
        """);

    /// <summary>
    /// The grid is 24 units wide, and 24 * 4.5 = 108.
    /// </summary>
    static Sprite Paint(string onIconGrid) => VectorArt.Paint($"""<g transform="scale(4.500)">{onIconGrid}</g>""", 108, 108);
}
