using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Keeps a rectangle away from notches. Both sides get the same margin, so that its middle is that of the screen.</summary>
public sealed class CanvasPadding : Component
{
    ScreenOrientation lastOrientation;

    protected override void WakeUp() => lastOrientation = Device.Orientation;
    protected override void FirstFrame() => Check(Screen.Size);
    protected override void Enabling() => BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Check);
    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Check);

    /// <summary>Fits the rectangle to a screen of this size, in pixels.</summary>
    public void Check(Vector2 size)
    {
        if (Object.Rect is not { } rect)
            return;

        Rect area = GetSafeArea();
        (rect.AnchorMin, rect.AnchorMax) = (area.Min / size, area.Max / size);
    }

    public void Check(float width, float height) => Check(new Vector2(width, height));

    /// <summary>The usable area in pixels: the whole height, and the width that is free on both sides.</summary>
    public static Rect GetSafeArea()
    {
        Rect safe = Screen.SafeArea;
        float inset = Screen.Width - safe.Width, left = Device.Orientation == ScreenOrientation.LandscapeRight ? inset + safe.X : safe.X;
        return new Rect(left, 0, safe.Width - inset, Screen.Height);
    }

    public void OrientationCheck()
    {
        if (lastOrientation == Device.Orientation)
            return;

        lastOrientation = Device.Orientation;
        Check(Screen.Size);
    }
}
