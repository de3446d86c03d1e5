using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>The size of the window's drawing area in pixels. The window or a test sets it.</summary>
public static class Screen
{
    public static Vector2 Size { get; private set; } = new(1136, 640);
    public static float Width => Size.X;
    public static float Height => Size.Y;

    /// <summary>The part that no notch or rounded corner covers, in pixels from the lower left corner.</summary>
    public static Rect SafeArea { get; private set; } = new(0, 0, 1136, 640);

    /// <summary>Whether the screen stays on while nobody touches anything. Otherwise the system's setting decides.</summary>
    public static bool NeverSleeps { get; set; }

    /// <summary>Raised when size or safe area changed, before the next frame's updates.</summary>
    public static event Action? Changed;

    /// <summary>Whether anything is drawn at all: most tests run without.</summary>
    public static bool IsDrawn => WorldRenderer.IsActive;

    /// <summary>A picture of everything as it stands at this moment. Null where nothing is drawn.</summary>
    public static Texture? Capture() => WorldRenderer.Current?.Capture();

    /// <summary>Like <see cref="Capture"/>, but without what lies in front of a canvas, and quick. The caller has to unload it.</summary>
    public static Texture? Film(Canvas front) => WorldRenderer.Current?.Film(front);

    public static void Set(Vector2 size, Rect? safeArea = null)
    {
        Rect area = safeArea ?? new Rect(0, 0, size.X, size.Y);
        if (Size == size && SafeArea == area || size.X < 1 || size.Y < 1)
            return;

        (Size, SafeArea) = (size, area);
        foreach (Action listener in Delegate.EnumerateInvocationList(Changed))
            Guarded.Call(listener);
    }
}
