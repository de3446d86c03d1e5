using System.Numerics;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The stage on which two rows of a ranking change places.</summary>
public static class Overtaking
{
    static readonly Vector2 upper = new(0, 36), lower = new(0, -36);

    static readonly Clip show = new Clip("Show", 1.3f)
        .Move("High", (0.45f, lower, Easing.InOut), (1.05f, upper))
        .Scale("High", (0.3f, 1, Easing.Out), (0.75f, 1.06f, Easing.InOut), (1.3f, 1))
        .Move("Low", (0.45f, upper, Easing.InOut), (1.05f, lower))
        .Scale("Low", (0.3f, 1, Easing.Out), (0.75f, 0.92f, Easing.InOut), (1.3f, 1));

    /// <summary>The stage, with a clip that the caller has to play.</summary>
    public static ClipPlayer Stage(float width, ReadOnlySpan<SceneObject> rising, ReadOnlySpan<SceneObject> passed) =>
        Spotlight.Stage(width, 208, Spotlight.Light(170).MiddleAt(0.5f, 0.5f, 0, 36), Pieces.Box("Low", passed), Pieces.Box("High", rising))
            .Plays(show, atOnce: false);
}
