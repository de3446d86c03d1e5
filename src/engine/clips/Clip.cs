using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>What happens when a clip's time is over.</summary>
public enum ClipWrap
{
    /// <summary>It applies its last frame and has ended.</summary>
    Once,
    Loop,

    /// <summary>Forwards and backwards in turn.</summary>
    PingPong,

    /// <summary>It stays at its last frame and goes on playing there.</summary>
    Hold,
}

/// <summary>
/// A short play of values over time, for an object and what lies below it. It finds its targets by path when it is played, so one
/// clip serves any number of objects that are built alike.
/// </summary>
public sealed class Clip(string name, float length, ClipWrap wrap = ClipWrap.Once)
{
    readonly List<ClipTrack> tracks = [];
    readonly List<ClipEvent> events = [];

    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;
    public ClipWrap Wrap { get; } = wrap;

    internal IReadOnlyList<ClipTrack> Tracks => tracks;
    internal List<ClipEvent> Events => events;

    /// <summary>
    /// Writes a value of a component (or of the <see cref="SceneObject"/> itself). The path leads there from the object that plays the
    /// clip; "" is that object. Targets that don't exist are skipped.
    /// </summary>
    public Clip Write<TTarget, TValue>(string path, Action<TTarget, TValue> write, params ReadOnlySpan<CurveKey<TValue>> keys)
        where TTarget : class => Write(path, write, new Curve<TValue>(keys));

    public Clip Write<TTarget, TValue>(string path, Action<TTarget, TValue> write, Curve<TValue> curve) where TTarget : class
    {
        tracks.Add(new ClipTrack<TTarget, TValue>(path, write, curve));
        return this;
    }

    /// <summary>Moves an object's anchored position.</summary>
    public Clip Move(string path, params ReadOnlySpan<CurveKey<Vector2>> keys) =>
        Write<RectTransform, Vector2>(path, static (place, value) => place.AnchoredPosition = value, keys);

    public Clip Scale(string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        Write<Transform, float>(path, static (place, value) => place.LocalScale = new Vector3(value, value, 1), keys);

    /// <summary>Turns an object, in degrees counter-clockwise.</summary>
    public Clip Turn(string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        Write<Transform, float>(path, static (place, value) => place.LocalAngle = value, keys);

    /// <summary>Fades an object's own graphic.</summary>
    public Clip Fade(string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        Write<Graphic, float>(path, static (graphic, value) => graphic.Color = graphic.Color.WithAlpha(value), keys);

    /// <summary>Fades an object with everything below it. It needs a <see cref="CanvasGroup"/>.</summary>
    public Clip FadeAll(string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        Write<CanvasGroup, float>(path, static (group, value) => group.Alpha = value, keys);

    public Clip Recolor(string path, params ReadOnlySpan<CurveKey<Color>> keys) =>
        Write<Graphic, Color>(path, static (graphic, value) => graphic.Color = value, keys);

    /// <summary>Switches an object on and off.</summary>
    public Clip Show(string path, params ReadOnlySpan<CurveKey<bool>> keys) =>
        Write<SceneObject, bool>(path, static (target, value) => target.Active = value, keys);

    /// <summary>Calls something with the object that plays.</summary>
    public Clip At(float time, Action<SceneObject> call)
    {
        events.Add(new ClipEvent(time, call));
        events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return this;
    }

    public override string ToString() => Name;
}

readonly record struct ClipEvent(float Time, Action<SceneObject> Call);
