using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>The window's size against the design's. A window can be resized, so nothing is kept.</summary>
public static partial class ScreenEx
{
    public static Vector2 Real => Screen.Size;
    public static Vector2 Manual => new(_2DSystem.ManialWidth, _2DSystem.ManialHeight);

    /// <summary>Whether the window is wider than the design.</summary>
    public static bool IsAddHorizontal => Ratios.X > Ratios.Y;

    /// <summary>Pixels to a unit of the design.</summary>
    public static float Ratio => IsAddHorizontal ? Ratios.Y : Ratios.X;

    static Vector2 Ratios => Real / Manual;
}
