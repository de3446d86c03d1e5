using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Notes what lies inside the window or covers it, and finds what no longer does in another shape of the window.</summary>
sealed class EdgeCheck
{
    readonly List<SceneObject> inside = [.. Read.Concat(Sight.Controls.Select(static spot => spot.Control)).Where(IsInside)];
    readonly List<SceneObject> backdrops = [.. Drawn.Where(static thing => Covers(thing) && !MayEnd(thing))];

    static float Tolerance => Canvas.ScaleFactor;
    static Rect Window => new(0, 0, Screen.Width, Screen.Height);
    static IEnumerable<SceneObject> Read => Sight.Labels.Select(static label => label.Object);
    static IEnumerable<SceneObject> Drawn => World.FindAll<Graphic>().Where(Sight.IsSeen).Select(static graphic => graphic.Object);

    public IEnumerable<string> Look() =>
    [
        .. Those(inside, static thing => !IsInside(thing), "leaves the screen"),
        .. Those(backdrops, static thing => !Covers(thing), "leaves an edge bare"),
    ];

    static IEnumerable<string> Those(List<SceneObject> things, Func<SceneObject, bool> isSpoilt, string how) =>
        things.Where(thing => IsThere(thing) && isSpoilt(thing)).Select(thing => $"{Sight.PathOf(thing)} {how}");

    /// <summary>Lights needn't cover the window, since they fade out before their rim, nor need a song's photos and films.</summary>
    static bool MayEnd(SceneObject thing) =>
        thing.Name is "Glow" or "Halo" or "Rays"
        || thing.Get<RawImage>() != null && thing.GetInParents<Music.MusicInfoContentViewPopup>() != null;

    static bool IsThere(SceneObject thing) => thing.IsAlive() && thing.IsActiveInTree;
    static bool IsInside(SceneObject thing) => Holds(Window, Sight.AreaOf(thing));
    static bool Covers(SceneObject thing) => Holds(Sight.AreaOf(thing), Window);

    static bool Holds(Rect outer, Rect inner) =>
        outer.Intersect(inner) is var shared && shared.Width >= inner.Width - Tolerance && shared.Height >= inner.Height - Tolerance;
}
