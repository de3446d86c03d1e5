using System.Numerics;

namespace Glimmerix.Session;

/// <summary>Calculates a smaller picture size of nearly the screen's shape. The result has no effect on the window.</summary>
public static partial class ScreenReducer
{
    public sealed record ResolutionInfo(int w, int h)
    {
        public double a => (double)w / h;
        public int magnitude => w * h;
    }

    public static List<ResolutionInfo>? Resolutions { get; set; } = new(8);
    public static int DefaultWidth { get; private set; } = (int)Screen.Width;
    public static int DefaultHeight { get; private set; } = (int)Screen.Height;

    /// <summary>The smaller size that was last calculated. Null if there is none.</summary>
    public static Vector2? Reduced { get; private set; }

    /// <param name="idx">An index in <see cref="Resolutions"/>. With -1 only the screen's size is stored.</param>
    public static void ResetResolution(int idx)
    {
        (DefaultWidth, DefaultHeight) = ((int)Screen.Width, (int)Screen.Height);
        if (idx == -1)
            return;

        if (Resolutions?.ElementAtOrDefault(idx) is not { } target)
        {
            Log.Warning(Resolutions == null ? "INTERNAL ERROR" : $"BAD RESOLUTION IDX:{idx}");
            return;
        }

        if (target.magnitude >= DefaultWidth * DefaultHeight)
            return;

        double ratio = (double)DefaultWidth / DefaultHeight / target.a;
        int width = (int)((ratio + (1 - ratio) * 0.5) * target.w), height = (int)((double)DefaultHeight / DefaultWidth * width);
        if ((width, height) != (DefaultWidth, DefaultHeight))
            Reduced = new Vector2(width, height);
    }
}
