/*
 * Blends tints from start to target over a set length of unscaled time, with at most one fade per
 * graphic in the shared list.
 */
namespace Glimmerix.Engine;

/// <summary>Runs the fades of <see cref="Graphic.Tint"/>.</summary>
static class TintFades
{
    record struct Fade(Graphic Graphic, Color From, Color To, float Length, float Passed);

    static readonly List<Fade> running = [];

    public static void Start(Graphic graphic, Color to, float seconds)
    {
        Stop(graphic);
        if (seconds <= 0 || graphic.Tint == to)
            graphic.ShowTint(to);
        else
            running.Add(new Fade(graphic, graphic.Tint, to, seconds, 0));
    }

    public static void Stop(Graphic graphic)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Graphic == graphic)
                running.RemoveAt(i--);
    }

    public static void Advance()
    {
        // Unfinished fades are packed to the front; finished and destroyed ones are cut off after
        // the loop.
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            Fade fade = running[i];
            fade.Passed += Clock.UnscaledDelta;
            float part = fade.Passed / fade.Length;
            if (fade.Graphic.IsDestroyed)
                continue;

            // Setting Tint instead would call Stop, which removes entries from the list during
            // this loop.
            fade.Graphic.ShowTint(part >= 1 ? fade.To : Color.Lerp(fade.From, fade.To, part));
            // The fade is a copy, so its new Passed has to be written back.
            if (part < 1)
                running[kept++] = fade;
        }

        running.RemoveRange(kept, running.Count - kept);
    }

    public static void Reset() => running.Clear();
}
