using System.Numerics;

namespace Glimmerix.Play;

/// <summary>Keeps pictures as large as the screen.</summary>
public sealed class IngameBackground : Component
{
    public enum ScreenType
    {
        /// <summary>A square picture as wide as the screen.</summary>
        Background,

        /// <summary>A picture with the design's proportions that covers the whole screen.</summary>
        GameOver,
    }

    public Transform[] background = [];
    public ScreenType screentype;

    /// <summary>Fits the pictures to the screen. The argument isn't used.</summary>
    public void Inspection(Vector2 args)
    {
        Vector2 size = new(ScreenHelper.GetCurrentScreenSize().X);
        if (screentype == ScreenType.GameOver)
            ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out size, ScreenHelper.SizeType.Invalid);

        // A window with almost the design's proportions is treated as if it had them. The picture is then enlarged to cover the rest.
        size *= Math.Max(1, Math.Max(Screen.Width / size.X, Screen.Height / size.Y) / Canvas.ScaleFactor);
        foreach (Transform picture in background)
            picture.LocalScale = new Vector3(size, 1);
    }

    protected override void WakeUp() => Inspection(Screen.Size);

    protected override void Enabling() => BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Inspection);

    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Inspection);
}
