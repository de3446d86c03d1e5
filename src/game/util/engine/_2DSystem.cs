namespace Glimmerix.Util;

/// <summary>
/// Holds the camera of the 2D layer, which always shows <see cref="manualWidth"/> units across. The newest component is used.
/// </summary>
public sealed partial class _2DSystem : ManagedComponent, IEachFrame
{
    static _2DSystem? instance;

    public Camera? camera;
    public bool autoResize;
    public int manualWidth = 1136;
    public int manualHeight = 640;

    public static Camera? Camera => instance?.camera.Live();

    public static int ManialWidth => instance?.manualWidth ?? 0;
    public static int ManialHeight => instance?.manualHeight ?? 0;

    public static void Resize(int manW, int manH) => instance?.DoResize(manW, manH);

    /// <summary>Fits the camera to the screen. A size of 0 stays what it was.</summary>
    public void DoResize(int manW, int manH)
    {
        if (manW != 0)
            manualWidth = manW;
        if (manH != 0)
            manualHeight = manH;

        if (camera.IsAlive())
            camera.OrthographicSize = manualWidth * 0.5f * Screen.Height / Screen.Width;
    }

    protected override void WakeUp()
    {
        instance = this;
        DoResize(0, 0);
    }

    public void EachFrame()
    {
        if (autoResize)
            DoResize(0, 0);
    }

    protected override void Destroying()
    {
        if (instance == this)
            instance = null;
    }
}
