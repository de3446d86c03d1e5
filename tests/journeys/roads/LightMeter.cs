using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// Films a game in small pictures, and finds faults that are too short to be seen at once: light that comes or goes for a moment, and
/// screens that change at once where they should fade.
/// </summary>
sealed class LightMeter : IDisposable
{
    const int Width = 284, Height = 160, Cell = 8;

    /// <summary>In frames: the longest blink, the longest pause, and how far around a cut all light counts as the same change.</summary>
    const int Moment = 5, Pause = 15, Change = 10;

    /// <summary>Limits for the light, of 255 steps, on average over the screen. In a fade to black, darkness is no pause.</summary>
    const float MostBlink = 10, MostPause = 22, LeastCut = 12, Black = 8;

    /// <summary>How much of a change may fall on two frames. Popups come quickly at first.</summary>
    const float MostAtOnce = 0.7f;

    /// <summary>By how much a small part of the screen may light up in one frame, and how small that is.</summary>
    const float MostFlash = 60, SmallPart = 0.055f;

    readonly GameRun game;
    readonly GameWindow window = new("Light", Width, Height, WindowKind.Offscreen);
    readonly WorldRenderer drawing;
    readonly List<float[]> film = [];
    readonly List<string> faults = [];
    Rect? part;

    public LightMeter(GameRun game)
    {
        this.game = game;
        Screen.Set(new(Width, Height));
        drawing = new WorldRenderer(window.Renderer!);
        window.Renderer!.IsHidden = true;
        game.Timed += (_, _) => Shoot();
    }

    /// <summary>Films a way from one screen to the next, until that has come to rest.</summary>
    /// <param name="within">What is too small to count on the whole screen.</param>
    public void Film(string way, Action walk, SceneObject? within = null)
    {
        film.Clear();

        // A restart sets the size of the screen back.
        Screen.Set(new(Width, Height));
        part = within is null ? null : Sight.AreaOf(within);
        window.Renderer!.IsHidden = false;
        game.Step();
        walk();
        game.Settle(0.5);
        window.Renderer!.IsHidden = true;
        Judge(way);
        if (World.FindAll<Afterimage>().Any())
            faults.Add($"The way to {way} never gets there: the last picture stays");
    }

    public void AssertSteady() => Assert.True(faults.Count == 0, string.Join('\n', faults));

    public void Dispose()
    {
        drawing.Dispose();
        window.Dispose();
    }

    void Shoot()
    {
        if (window.Renderer!.IsHidden)
            return;

        Texture screen = window.Renderer.Capture(), picture = part is { } area ? screen.Crop(area) : screen;
        Span<Color32> pixels = picture.Pixels;
        int width = picture.Width, across = (width + Cell - 1) / Cell, down = (picture.Height + Cell - 1) / Cell;
        float[] light = new float[across * down];
        for (int i = 0; i < pixels.Length; i++)
            light[i / width / Cell * across + i % width / Cell] += (pixels[i].R + pixels[i].G + pixels[i].B) / (3f * Cell * Cell);

        film.Add(light);
        picture.Unload();
        screen.Unload();
    }

    void Judge(string way)
    {
        float[] lights = [.. film.Select(static light => light.Average())];
        float[] changes =
            [0, .. film.Skip(1).Zip(film, static (now, before) => now.Zip(before, static (a, b) => Math.Abs(a - b)).Average())];
        for (int i = 1; i < film.Count - 1; i++)
        {
            bool blinks = Blink(lights, i, Moment) > MostBlink || lights[i] > Black && Blink(lights, i, Pause) > MostPause;
            float atOnce = changes[i] + changes[i + 1],
                all = changes[Math.Max(0, i - Change)..Math.Min(film.Count, i + Change)].Sum();
            bool flashes = Enumerable.Range(0, film[i].Length).Count(cell => Flashes(cell, i)) > film[i].Length * SmallPart;
            if (!blinks && !flashes && atOnce <= Math.Max(LeastCut, all * MostAtOnce))
                continue;

            float[] around = lights[Math.Max(0, i - Moment)..Math.Min(film.Count, i + Moment)];
            faults.Add($"The way to {way} {(blinks ? "blinks" : flashes ? "flashes" : "is cut")} in frame {i}: "
                + $"its light is {string.Join(", ", around.Select(static light => (int)light))}");
            return;
        }
    }

    /// <summary>Whether a cell of the picture suddenly gets light, and stays so.</summary>
    bool Flashes(int cell, int frame)
    {
        float rise = film[frame][cell] - film[frame - 1][cell], all = 0;
        if (rise <= MostFlash)
            return false;

        for (int i = Math.Max(1, frame - Change); i < Math.Min(film.Count, frame + Change); i++)
            all += Math.Abs(film[i][cell] - film[i - 1][cell]);
        return rise > all * MostAtOnce;
    }

    /// <summary>How far a frame's light lies outside that of two others around it, which are no further apart than some frames.</summary>
    static float Blink(float[] lights, int frame, int moment)
    {
        float most = 0;
        for (int from = Math.Max(0, frame - moment + 1); from < frame; from++)
        {
            for (int to = frame + 1; to <= Math.Min(from + moment, lights.Length - 1); to++)
            {
                (float low, float high) = (Math.Min(lights[from], lights[to]), Math.Max(lights[from], lights[to]));
                most = Math.Max(most, Math.Max(low - lights[frame], lights[frame] - high));
            }
        }

        return most;
    }
}
