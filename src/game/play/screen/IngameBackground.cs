using System.Numerics;

namespace Glimmerix.Play;

/// <summary>Keeps pictures as large as the screen.</summary>
public sealed class IngameBackground : Component
{
    public enum ScreenType
    {
        /// <summary>A square as wide as the screen.</summary>
        Background,

        /// <summary>The design's shape, so large that it covers the screen.</summary>
        GameOver,
    }

    public Transform[] background = [];
    public ScreenType screentype;

    /// <summary>The screen's size is looked up, whatever is passed.</summary>
    public void Inspection(Vector2 args)
    {
        Vector2 size = new(ScreenHelper.GetCurrentScreenSize().X);
        if (screentype == ScreenType.GameOver)
            ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out size, ScreenHelper.SizeType.Invalid);

        // A window that is nearly of the design's shape counts as that, and is a little wider or higher all the same.
        size *= Math.Max(1, Math.Max(Screen.Width / size.X, Screen.Height / size.Y) / Canvas.ScaleFactor);
        foreach (Transform picture in background)
            picture.LocalScale = new Vector3(size, 1);
    }

    protected override void WakeUp() => Inspection(Screen.Size);

    protected override void Enabling() => BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Inspection);

    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Inspection);
}
