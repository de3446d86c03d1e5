using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// A sheet of interface in front of a camera. It shows at least 1136 x 640 units. Other window shapes make it wider or higher, so that
/// nothing is ever cropped. A canvas within another one lies on its sheet, and only has a drawing order of its own.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 DesignSize = new(1136, 640);

    static readonly List<Canvas> live = [];

    Camera? camera;
    int order;

    internal static IReadOnlyList<Canvas> Live => live;

    /// <summary>The camera that shows it. Without one it isn't drawn.</summary>
    public Camera? Camera
    {
        get => camera.Live() ?? Outer?.Camera;
        set
        {
            camera = value;
            Fit();
        }
    }

    /// <summary>Among the canvases of one camera, a higher one is drawn later.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    }

    /// <summary>The size in units that is always visible. A screen with a layout of its own may change it.</summary>
    public Vector2 Resolution { get; set; } = DesignSize;

    /// <summary>Distance from its camera.</summary>
    public float Distance { get; set; }

    public Canvas? Outer => Transform.Parent?.Object.GetInParents<Canvas>(includeInactive: true);

    /// <summary>A canvas within another one that sets no order of its own takes the outer one's.</summary>
    internal int ShownOrder => order != 0 || Outer is not { } outer ? order : outer.ShownOrder;

    /// <summary>Whether one is drawn before the other when both have the same camera.</summary>
    internal static bool IsBefore(Canvas a, Canvas b)
    {
        int orderOfA = a.ShownOrder, orderOfB = b.ShownOrder;
        if (orderOfA != orderOfB)
            return orderOfA < orderOfB;

        double depthOfA = a.Transform.Position.Z, depthOfB = b.Transform.Position.Z;
        return depthOfA != depthOfB ? depthOfA > depthOfB : Transform.CompareOrder(a.Transform, b.Transform) < 0;
    }

    /// <summary>How many pixels one unit takes: on the screen, or in the camera's picture that is being captured.</summary>
    public static float ScaleFactor => ScaleInPicture ?? Math.Min(Screen.Width / DesignSize.X, Screen.Height / DesignSize.Y);

    internal static float? ScaleInPicture { get; set; }

    internal float ScaleOn(Vector2 pixels) => Math.Min(pixels.X / Resolution.X, pixels.Y / Resolution.Y);

    /// <summary>The whole screen in units.</summary>
    public static Vector2 FullSize => Screen.Size / ScaleFactor;

    protected internal override void WakeUp() => Fit();

    protected internal override void Enabling()
    {
        live.Add(this);
        Fit();
        World.StructureChanged(Transform);
    }

    protected internal override void Disabling()
    {
        live.Remove(this);
        World.StructureChanged(Transform);
    }

    /// <summary>
    /// Fits each canvas to camera and window. It runs before the updates, and again before drawing, since parents may have moved.
    /// </summary>
    internal static void FitAll()
    {
        for (int i = 0; i < live.Count; i++)
            live[i].Fit();
    }

    void Fit()
    {
        if (Owner is null || Transform is not RectTransform rect || Outer != null)
            return;

        Vector2 pixels = camera.Live()?.TargetSize ?? Screen.Size, full = pixels / ScaleOn(pixels);
        rect.SizeDelta = full;
        rect.Pivot = new Vector2(0.5f);
        if (camera.Live() is not { } before)
            return;

        // The sheet fills the camera's view at its distance.
        Vec3 low = before.ScreenToWorld(Vector2.Zero, Distance), high = before.ScreenToWorld(pixels, Distance);
        float scale = (float)(Vec3.Distance(low, high) / full.Length());
        rect.Position = Vec3.Lerp(low, high, 0.5);
        rect.Rotation = before.Transform.Rotation;
        rect.LocalScale = new Vector3(scale);
    }
}
