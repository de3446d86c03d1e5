using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>Compares the window's size with that of the design. The player can resize the window, so nothing is stored.</summary>
public static partial class ScreenEx
{
    public static Vector2 Real => Screen.Size;
    public static Vector2 Manual => new(_2DSystem.ManialWidth, _2DSystem.ManialHeight);

    /// <summary>Whether the window is wider than the design.</summary>
    public static bool IsAddHorizontal => Ratios.X > Ratios.Y;

    /// <summary>The number of pixels for one unit of the design.</summary>
    public static float Ratio => IsAddHorizontal ? Ratios.Y : Ratios.X;

    static Vector2 Ratios => Real / Manual;
}
