/*
 * Recomputes the size or scale of its object from that of the screen. While enabled, it listens
 * for the resolution broadcast; Inspection handles that, picks the new value by mChangeType and
 * writes it to the rectangle's size or, without a rectangle, to the scale. Disabling only ends the
 * listening, so the last fit stays.
 */
using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>Fits its object to the screen whenever that changes: a rectangle by its size, anything else by its scale.</summary>
public sealed class ResolutionInspection : Component
{
    public enum ChangeType { Invalid, Auto, Fixed_All, Fixed_Width, Fixed_Height, HalfSize_Auto, HalfSize_Fixed, MaxSize }

    public ChangeType mChangeType;

    protected override void Enabling()
    {
        BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Inspection);
        // Fits at once, since a change that came while this was disabled wasn't heard.
        Inspection(Screen.Size);
    }

    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Inspection);

    void Inspection(Vector2 pixels)
    {
        RectTransform? rect = Object.Rect;
        Vector3 scale = Transform.LocalScale;
        Vector2 screen = ScreenHelper.GetScreenPosition();
        // Both are true at exactly RATIO_16V9, where Auto fits a rectangle to the screen on both
        // axes.
        bool isWide = pixels.Y / pixels.X <= ScreenHelper.RATIO_16V9, isTall = pixels.Y / pixels.X >= ScreenHelper.RATIO_16V9;
        Vector2 now = rect?.Size ?? new Vector2(scale.X, scale.Y);
        // Keeps a mirrored object mirrored: on a screen 1000 wide, an X scale of -3 becomes -500.
        Vector2 half = screen / 2 * new Vector2(scale.X < 0 ? -1 : 1, scale.Y < 0 ? -1 : 1);
        // The HalfSize types need an object without a rectangle. With one, the size stays as it
        // is, as for Invalid.
        Vector2 fitted = mChangeType switch
        {
            ChangeType.Auto when rect != null => new(
                isTall ? screen.X : ScreenHelper.BaseSize.X, isWide ? screen.Y : ScreenHelper.BaseSize.Y),
            ChangeType.Auto => isTall ? now with { X = screen.X } : now with { Y = screen.Y },
            ChangeType.Fixed_All => screen,
            ChangeType.Fixed_Width => now with { X = screen.X },
            ChangeType.Fixed_Height => now with { Y = screen.Y },
            ChangeType.HalfSize_Auto when rect == null => isTall ? now with { X = half.X } : now with { Y = half.Y },
            ChangeType.HalfSize_Fixed when rect == null => half,
            ChangeType.MaxSize => ScreenHelper.MaxSize,
            _ => now,
        };
        if (rect != null)
            rect.Resize(fitted);
        else
            Transform.LocalScale = new Vector3(fitted.X, fitted.Y, scale.Z);
    }
}
