using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Converts between the coordinates of the kit. Pixels of the design are counted from the upper left corner, game positions from the lower
/// left one, and local positions from the middle of the screen. In the kit's world the screen is 2 units high.
/// </summary>
public static partial class PavoPosition
{
    /// <summary>The size that screens are designed for.</summary>
    public static float ManualW { get; private set; } = 640;
    public static float ManualH { get; private set; } = 480;

    /// <summary>The units for each pixel of the screen, along each axis. The last one keeps the proportions.</summary>
    public static float CurrentRateX { get; private set; } = 1;
    public static float CurrentRateY { get; private set; } = 1;
    public static float CurrentRate { get; private set; } = 1;

    /// <summary>The pixels of the screen outside the design, on both sides together.</summary>
    public static float CurrentBezelOffsetX { get; private set; } = 1;
    public static float CurrentBezelOffsetY { get; private set; } = 1;

    /// <summary>The distance from the lower left corner of the screen to its middle, in units.</summary>
    public static float CurrentGamePosToLocalX { get; private set; } = 320;
    public static float CurrentGamePosToLocalY { get; private set; } = 240;

    public static void Setup(float manualW, float manualH)
    {
        (ManualW, ManualH) = (manualW, manualH);
        Update();
    }

    /// <summary>Applies the present size of the screen.</summary>
    public static void Update()
    {
        (CurrentRateX, CurrentRateY) = (ManualW / Screen.Width, ManualH / Screen.Height);
        CurrentRate = Math.Max(CurrentRateX, CurrentRateY);
        (CurrentBezelOffsetX, CurrentBezelOffsetY) = (Screen.Width - ManualW / CurrentRate, Screen.Height - ManualH / CurrentRate);
        (CurrentGamePosToLocalX, CurrentGamePosToLocalY) = (Screen.Width / 2 * CurrentRate, Screen.Height / 2 * CurrentRate);
    }

    public static Vector2 TouchPosToPavoLocalPos(Vector2 p) =>
        p * CurrentRate - new Vector2(CurrentGamePosToLocalX, CurrentGamePosToLocalY);
}
