using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Leads between the places that screens of the kit speak of. Pixels of the design count from the upper left, its game positions from the
/// lower left, local positions from the middle of the screen; in the kit's world the screen is 2 high.
/// </summary>
public static class PavoPosition
{
    /// <summary>The size that screens are designed for.</summary>
    public static float ManualW { get; private set; } = 640;
    public static float ManualH { get; private set; } = 480;

    public static float AspectRatio => ManualW / ManualH;
    public static float ManualHalfW => ManualW / 2;
    public static float ManualHalfH => ManualH / 2;

    /// <summary>Units a pixel of the screen, along each axis and for what keeps its shape.</summary>
    public static float CurrentRateX { get; private set; } = 1;
    public static float CurrentRateY { get; private set; } = 1;
    public static float CurrentRate { get; private set; } = 1;

    /// <summary>Pixels of the screen beside the design, on both sides together.</summary>
    public static float CurrentBezelOffsetX { get; private set; } = 1;
    public static float CurrentBezelOffsetY { get; private set; } = 1;

    /// <summary>From the lower left corner of the screen to its middle, in units.</summary>
    public static float CurrentGamePosToLocalX { get; private set; } = 320;
    public static float CurrentGamePosToLocalY { get; private set; } = 240;

    public static void Setup(float manualW, float manualH)
    {
        (ManualW, ManualH) = (manualW, manualH);
        Update();
    }

    /// <summary>Takes in the size of the screen.</summary>
    public static void Update()
    {
        (CurrentRateX, CurrentRateY) = (ManualW / Screen.Width, ManualH / Screen.Height);
        CurrentRate = Math.Max(CurrentRateX, CurrentRateY);
        (CurrentBezelOffsetX, CurrentBezelOffsetY) = (Screen.Width - ManualW / CurrentRate, Screen.Height - ManualH / CurrentRate);
        (CurrentGamePosToLocalX, CurrentGamePosToLocalY) = (Screen.Width / 2 * CurrentRate, Screen.Height / 2 * CurrentRate);
    }

    public static Vector2 TouchPosToPavoLocalPos(Vector2 p) =>
        p * CurrentRate - new Vector2(CurrentGamePosToLocalX, CurrentGamePosToLocalY);
    public static Vector2 PixelPosToPavoLocalPos(Vector2 p) => new(p.X - ManualHalfW, ManualHalfH - p.Y);
    public static Vector2 GamePosToPavoLocalPos(Vector2 p) => new(p.X - ManualHalfW, p.Y - ManualHalfH);
    public static Vector2 PavoLocalPosToPixelPos(Vector2 p) => new(ManualHalfW + p.X, ManualHalfH - p.Y);
    public static Vector2 PavoLocalPosToGamePos(Vector2 p) => new(ManualHalfW + p.X, ManualHalfH + p.Y);
    public static Vector2 ConvertPavoWorldPosToLocalPos(Vector2 p) => p * ManualHalfH;
    public static Vector2 ConvertPavoLocalPosToWorldPos(Vector2 p) => p / ManualHalfH;
    public static Vector2 PavoWorldPosToPixelPos(Vector2 p) => PavoLocalPosToPixelPos(ConvertPavoWorldPosToLocalPos(p));
    public static Vector2 PavoWorldPosToGamePos(Vector2 p) => PavoLocalPosToGamePos(ConvertPavoWorldPosToLocalPos(p));

    public static Vector2 TouchPosToPavoLocalPos(float x, float y) => TouchPosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 PixelPosToPavoLocalPos(float x, float y) => PixelPosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 GamePosToPavoLocalPos(float x, float y) => GamePosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 PavoLocalPosToPixelPos(float x, float y) => PavoLocalPosToPixelPos(new Vector2(x, y));
    public static Vector2 PavoLocalPosToGamePos(float x, float y) => PavoLocalPosToGamePos(new Vector2(x, y));
    public static Vector2 ConvertPavoWorldPosToLocalPos(float x, float y) => ConvertPavoWorldPosToLocalPos(new Vector2(x, y));
    public static Vector2 ConvertPavoLocalPosToWorldPos(float x, float y) => ConvertPavoLocalPosToWorldPos(new Vector2(x, y));
    public static Vector2 PavoWorldPosToPixelPos(float x, float y) => PavoWorldPosToPixelPos(new Vector2(x, y));
    public static Vector2 PavoWorldPosToGamePos(float x, float y) => PavoWorldPosToGamePos(new Vector2(x, y));
}
