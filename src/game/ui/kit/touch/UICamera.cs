using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Sends touches to the objects of the kit. It belongs to a camera: objects that this shows can be touched if they have a box collider. If
/// there are several, only the one with the highest camera works.
/// </summary>
public sealed partial class UICamera : Component, IEachFrame
{
    /// <summary>Whether a press can still become a click.</summary>
    public enum ClickNotification
    {
        None,
        Always,

        /// <summary>The press is a click, unless the finger moves too far.</summary>
        BasedOnDelta,
    }

    static readonly List<UICamera> list = [];
    static SceneObject? selected;

    public bool useTouch = true;

    /// <summary>If this is off, only the first finger counts.</summary>
    public bool allowMultiTouch = true;

    /// <summary>The layers whose objects can be touched. If it isn't set, those are all that the camera shows.</summary>
    public int eventReceiverMask = -1;

    /// <summary>How many pixels a press of the mouse or a finger has to move to become a drag, and to be no click any more.</summary>
    public float mouseDragThreshold = 4, mouseClickThreshold = 10, touchDragThreshold = 40, touchClickThreshold = 40;

    /// <summary>The distance up to which objects can be touched. If it isn't set, that is the camera's own.</summary>
    public float rangeDistance = -1;

    /// <summary>The least size that the camera shows, in units. With 0 the camera isn't changed.</summary>
    public int ManualWidth, ManualHeight;

    Vector2 lastScreen;

    /// <summary>Whether the kit gets touches, and below whether it gets typed text. A screen can switch both off for all cameras.</summary>
    public static bool EnableProcessTouch { get; set; } = true;
    public static bool EnableProcessOthers { get; set; } = true;

    /// <summary>The event camera that is working now. Null at all other times.</summary>
    public static UICamera? current { get; private set; }
    public static Camera? currentCamera { get; private set; }
    public static int currentTouchID { get; private set; } = -1;
    public static MouseOrTouch? currentTouch { get; private set; }
    public static Vector2 lastTouchPosition { get; private set; }
    public static RayHit lastHit { get; private set; }

    /// <summary>An object that gets all events in addition to the one that they are for.</summary>
    public static SceneObject? genericEventHandler { get; set; }

    /// <summary>The object that is touched if there is no other one under the finger.</summary>
    public static SceneObject? fallThrough { get; set; }

    public Camera? cachedCamera => Get<Camera>();

    /// <summary>The event camera that works for all.</summary>
    public static UICamera? eventHandler => list.Find(static camera => camera.IsWorking);

    public bool handlesEvents => eventHandler == this;
    public bool allowUseTouch => EnableProcessTouch && useTouch;

    bool IsWorking => IsLive && cachedCamera is { IsLive: true };

    /// <summary>The last pressed object, until another one is pressed.</summary>
    public static SceneObject? selectedObject
    {
        get => selected.Live();
        set
        {
            SceneObject? before = selected.Live();
            if (before == value)
                return;

            selected = value;
            Tell(before, isSelected: false);
            Tell(value, isSelected: true);

            static void Tell(SceneObject? target, bool isSelected)
            {
                if (target is null || FindCameraForLayer(target.Layer) is not { } camera)
                    return;

                UICamera? workingBefore = current;
                Camera? cameraBefore = currentCamera;
                (current, currentCamera) = (camera, camera.cachedCamera);
                Notify<IKitSelect, bool>(target, isSelected, static (taker, isSelected) => taker.OnSelect(isSelected));
                (current, currentCamera) = (workingBefore, cameraBefore);
            }
        }
    }

    public static UICamera? FindCameraForLayer(int layer) => list.Find(camera => camera.cachedCamera?.Sees(layer) == true);

    /// <summary>Sends an event to an object, and to the one that gets all events.</summary>
    public static void Notify<TTaker, TArgument>(SceneObject? go, TArgument argument, Action<TTaker, TArgument> tell) where TTaker : class
    {
        Tell(go);
        if (genericEventHandler != go)
            Tell(genericEventHandler);

        void Tell(SceneObject? target)
        {
            for (int i = 0; target.IsAlive() && i < target.Components.Count; i++)
            {
                if (target.Components[i] is not TTaker taker || target.Components[i].IsDestroyed)
                    continue;

                try
                {
                    tell(taker, argument);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception);
                }
            }
        }
    }

    /// <summary>Sorts the event cameras so that the highest camera comes first.</summary>
    public static int CompareFunc(UICamera a, UICamera b) => (b.cachedCamera?.Depth ?? 0).CompareTo(a.cachedCamera?.Depth ?? 0);

    public void EachFrame()
    {
        FitView();
        if (!handlesEvents)
            return;

        if (lastScreen != Screen.Size)
        {
            lastScreen = Screen.Size;
            PavoPosition.Update();
        }

        current = this;
        if (allowUseTouch)
            ProcessTouches();

        if (EnableProcessOthers)
            ProcessTexts();

        current = null;
    }

    /// <summary>Shows the whole design on any screen, whatever the scale of the tree it looks at.</summary>
    void FitView()
    {
        if (ManualWidth == 0 || ManualHeight == 0 || cachedCamera is not { } camera)
            return;

        float unit = UIRoot.Roots.Count == 0 ? 1 : Screen.Height / UIRoot.Roots[0].activeHeight;
        camera.OrthographicSize = Math.Max(ManualWidth / Screen.Width, ManualHeight / Screen.Height) * unit;
    }

    static void ProcessTexts()
    {
        if (selectedObject is not { } target)
            return;

        for (int i = 0; i < Input.Events.Count; i++)
            if (Input.Events[i] is { Kind: InputKind.Text, Text: { Length: > 0 } text })
                Notify<IKitInput, string>(target, text, static (taker, text) => taker.OnInput(text));
    }

    protected override void WakeUp()
    {
        if (eventReceiverMask == -1 && cachedCamera is { } camera)
            eventReceiverMask = camera.CullingMask;

        int at = list.FindIndex(other => CompareFunc(this, other) < 0);
        list.Insert(at < 0 ? list.Count : at, this);
    }

    protected override void Destroying()
    {
        list.Remove(this);
        if (list.Count == 0)
            Forget();
    }

    /// <summary>Resets everything, since no event camera is left.</summary>
    static void Forget()
    {
        selected = null;
        current = null;
        currentCamera = null;
        currentTouch = null;
        genericEventHandler = null;
        fallThrough = null;
        (lastHit, currentTouchID) = (default, -1);
        foreach (MouseOrTouch touch in touches)
            touch.use = false;
    }
}
