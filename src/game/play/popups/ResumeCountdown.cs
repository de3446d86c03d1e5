using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>Three, two, one before a play goes on.</summary>
public static class ResumeCountdown
{
    public const int Seconds = 3;

    static readonly Clip counts = Count();

    /// <summary>
    /// Hidden at first; it counts whenever it is shown. It brings its own panel and atlas. Without another place it stands over the combo's
    /// disc, so that the notes can be studied meanwhile.
    /// </summary>
    public static UICache Build(float x = 0, float y = 222)
    {
        UIAtlas atlas = PaintedAtlas.Make("CountdownAtlas",
        [
            PlayArt.Glow("glow"),
            .. Enumerable.Range(1, Seconds).Select(static second => new AtlasDrawing($"{second}", $"""
                <circle cx="84" cy="84" r="84" fill="#0C1034"/><circle cx="84" cy="84" r="78" fill="#FFF8EE"/>
                <circle cx="84" cy="84" r="68" fill="none" stroke="#FFC53D" stroke-width="8" stroke-linecap="round"
                stroke-dasharray="{second * 428 / Seconds} 428" transform="rotate(-90 84 84)"/>
                {KitPopups.Line($"{second}", 84, 84, 92, Palette.Ink, 900)}
                """, 168, 168)),
        ]);
        SceneObject place = KitPieces.Node("Countdown", x, y, KitPieces.Sprite(atlas, "glow", size: new(420, 420), depth: -1));
        for (int second = 1; second <= Seconds; second++)
            place.With(KitPieces.Node($"{second}", 0, 0, KitPieces.Sprite(atlas, $"{second}")));

        UICache countdown = KitPieces.Panel("PauseContinue", PlayLayers.Countdown, atlas, place).Object.Playing(counts);
        countdown.animation!.PlaysAutomatically = true;
        countdown.SetActive(false);
        return countdown;
    }

    static Clip Count()
    {
        var clip = new Clip("Count", Seconds, ClipWrap.Hold);
        for (int second = Seconds; second >= 1; second--)
        {
            float from = Seconds - second;
            clip.Show($"Countdown/{second}", (-1, false), (from, true), (from + 1, second == 1))
                .Scale($"Countdown/{second}", (from, 1.2f, Easing.Out), (from + 0.3f, 1));
        }

        return clip;
    }
}
