using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A value at a moment. The easing says how it passes on to the next one.</summary>
public readonly record struct CurveKey<T>(float Time, T Value, Easing? Easing = null)
{
    public static implicit operator CurveKey<T>((float Time, T Value) key) => new(key.Time, key.Value);
    public static implicit operator CurveKey<T>((float Time, T Value, Easing Easing) key) =>
        new(key.Time, key.Value, key.Easing);
}

/// <summary>
/// A value that changes over time. Numbers, places, colours and rectangles pass from one to the next; anything else jumps.
/// </summary>
public sealed class Curve<T>
{
    readonly CurveKey<T>[] keys;

    public Curve(params ReadOnlySpan<CurveKey<T>> keys)
    {
        if (keys.IsEmpty)
            throw new ArgumentException("A curve needs one key at least", nameof(keys));

        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public T At(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;

        if (next == 0)
            return keys[0].Value;

        ref readonly CurveKey<T> from = ref keys[next - 1];
        if (next == keys.Length || Mixing<T>.Mix is not { } mix)
            return from.Value;

        ref readonly CurveKey<T> to = ref keys[next];
        float part = (time - from.Time) / (to.Time - from.Time);
        return mix(from.Value, to.Value, (from.Easing ?? Easing.Linear).At(part));
    }
}

/// <summary>How two values of a type are mixed; null where only one or the other makes sense.</summary>
static class Mixing<T>
{
    public static readonly Func<T, T, float, T>? Mix = Find() as Func<T, T, float, T>;

    // An easing may go below 0 or above 1 (it overshoots), so the mixed values are not limited either.
    static Delegate? Find() => default(T) switch
    {
        float => (Func<float, float, float, float>)float.Lerp,
        double => (Func<double, double, float, double>)((a, b, t) => a + (b - a) * t),
        int => (Func<int, int, float, int>)((a, b, t) => (int)Math.Round(a + (b - a) * (double)t)),
        Vector2 => (Func<Vector2, Vector2, float, Vector2>)((a, b, t) => a + (b - a) * t),
        Vector3 => (Func<Vector3, Vector3, float, Vector3>)((a, b, t) => a + (b - a) * t),
        Vec3 => (Func<Vec3, Vec3, float, Vec3>)((a, b, t) => a + (b - a) * t),
        Color => (Func<Color, Color, float, Color>)((a, b, t) => a + (b - a) * t),
        Rect => (Func<Rect, Rect, float, Rect>)((a, b, t) => new Rect(
            a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.Width + (b.Width - a.Width) * t, a.Height + (b.Height - a.Height) * t)),
        _ => null,
    };
}
