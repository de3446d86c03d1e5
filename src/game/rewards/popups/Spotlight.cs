using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The small stage on which popups show rewards: a dark ground, with turning rays in a warm light.</summary>
public static class Spotlight
{
    static readonly Clip turn = new Clip("Turn", 4, ClipWrap.Loop)
        .Turn("Rays", (0, 0), (4, -30))
        .Scale("Sparkle0", (0, 0.3f, Easing.InOut), (1, 1, Easing.InOut), (2, 0.3f, Easing.InOut), (3, 1, Easing.InOut), (4, 0.3f))
        .Scale("Sparkle1", (0, 1, Easing.InOut), (2, 0.2f, Easing.InOut), (4, 1))
        .Scale("Sparkle2", (0, 0.8f, Easing.InOut), (0.5f, 1, Easing.InOut), (1.8f, 0.2f, Easing.InOut), (4, 0.8f))
        .Scale("Sparkle3", (0, 0.5f, Easing.InOut), (1.4f, 1, Easing.InOut), (3, 0.2f, Easing.InOut), (4, 0.5f));

    /// <summary>Makes the stage. Its contents are cut off at the edge.</summary>
    public static SceneObject Stage(float width, float height, params ReadOnlySpan<SceneObject> content)
    {
        Sprite dusk =
            VectorArt.Paint("""<rect width="8" height="400" fill="url(#sky)"/>""", new Rect(0, 40, 8, 190), new Border(2, 0, 2, 0));
        SceneObject stage = Pieces.Shape("Stage", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(width, height).Object.High(height);
        stage.Add<ShapeMask>();
        return stage.With(Pieces.Shape("Sky", dusk, Color.White).Filling(-2, -2, -2, -2)).With(content);
    }

    /// <summary>Makes the light behind an object of this size.</summary>
    public static SceneObject Light(float size)
    {
        (float X, float Y, float Size)[] sparkles = [(-0.7f, 0.46f, 22), (0.72f, 0.52f, 16), (0.76f, -0.24f, 24), (-0.74f, -0.3f, 14)];
        SceneObject light = Pieces.Box("Light",
            Pieces.Picture("Rays", CardArt.Rays, Palette.Dusk.WithAlpha(0.5f)).Sized(3.6f * size, 3.6f * size),
            Pieces.Picture("Glow", Shapes.Glow).Sized(2.8f * size, 2.8f * size));
        foreach ((int index, (float x, float y, float side)) in sparkles.Index())
            light.With(Pieces.Picture($"Sparkle{index}", CardArt.Sparkle, Color.Parse("FFF3D0")).Sized(side, side)
                .MiddleAt(0.5f, 0.5f, x * size, y * size));

        light.Plays(turn);
        return light.Sized(size, size);
    }

    /// <summary>A stage with one drawing in a spotlight.</summary>
    public static SceneObject Showing(string drawing, float width, float height)
    {
        float size = MathF.Round(height * 0.66f);
        return Stage(width, height, Light(size), Pieces.Good(drawing, size));
    }

    /// <summary>Lets an object land on the stage. This takes half a second, after the delay.</summary>
    public static Clip Lands(this Clip clip, string path, float delay = 0) => clip
        .Scale(path, (0, 0, Easing.Hold), (delay + 0.01f, 0.2f, Easing.Overshoot), (delay + 0.45f, 1))
        .Turn(path, (delay, 18, Easing.Out), (delay + 0.5f, 0));
}
