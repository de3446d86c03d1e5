using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// Tells objects of the interface what fingers and the mouse do to them. The object in front is asked first. If it doesn't handle an event,
/// the object that contains it is asked, and so on.
/// </summary>
public sealed class Pointer
{
    const double QuickClick = 0.3, RestTime = 0.3, TurnTime = 0.5;
    const int RestingLook = 4;

    readonly PointerEvent mouse = new(PointerEvent.Mouse);
    readonly List<PointerEvent> fingers = [];
    readonly Stack<PointerEvent> spare = new();
    readonly FocusKeys keys;
    SceneObject? selected;
    bool hasMouse;
    Pause rest, turn;

    Pointer() => keys = new FocusKeys(this);

    public static Pointer Main { get; } = new();

    /// <summary>How many pixels a finger may stray before a press becomes a drag.</summary>
    public int DragThreshold { get; set; } = 20;

    /// <summary>Whether Tab, arrows, Enter and the space bar work the interface. Off where the game needs these keys.</summary>
    public bool UsesKeys { get; set; } = true;

    /// <summary>Called by Enter and the space bar while the keyboard has chosen no control.</summary>
    public Action<Key>? Entered { get; set; }

    /// <summary>Whether new presses are ignored at the moment.</summary>
    public bool IsResting => rest.IsNow;

    /// <summary>Whether the screen has turned a moment ago.</summary>
    public bool IsTurning => turn.IsNow;

    /// <summary>The object that has the keyboard's attention.</summary>
    public SceneObject? Selected => selected.Live();

    /// <summary>Whether the player works with the keyboard, so that the selected object should be marked.</summary>
    public bool ShowsFocus { get; internal set; }

    /// <summary>Whether a finger or the mouse button is held down on this object or anything below it.</summary>
    public bool IsPressing(Transform place)
    {
        if (mouse.IsOn(place))
            return true;

        for (int i = 0; i < fingers.Count; i++)
            if (fingers[i].IsOn(place))
                return true;

        return false;
    }

    /// <summary>
    /// Ignores all presses for a moment. Call it when something new appears in front of the player: the second half of a double click must
    /// not answer a question that they have not read.
    /// </summary>
    public void Rest() => rest = Pause.Of(RestTime);

    /// <summary>
    /// Call it when the screen or a list changes as a whole. For a moment, the second half of a double click doesn't press what has just
    /// come to lie there. All other presses count, so that nobody is too quick.
    /// </summary>
    public void Turn() => turn = Pause.Of(TurnTime);

    /// <summary>Whether a finger could press this control at this moment.</summary>
    public static bool Reaches(Selectable control) => FocusKeys.IsReachable(control);

    /// <summary>Whether a finger on the middle of this object would meet it or something in it.</summary>
    public static bool Reaches(SceneObject target) => FocusKeys.IsReachable(target);

    public void Select(SceneObject? target) => Select(target, null);

    internal void Select(SceneObject? target, PointerEvent? by)
    {
        SceneObject? before = Selected;
        if (before == target)
            return;

        selected = target;
        Tell<IDeselect>(before, by!, static (taker, by) => taker.OnDeselect(by));

        // Another object may have been selected while the old one was deselected.
        if (selected == target)
            Tell<ISelect>(target, by!, static (taker, by) => taker.OnSelect(by));
    }

    /// <summary>Called when the scene changes: the keyboard forgets its control, even if that survives the change.</summary>
    internal void ForgetKeys() => keys.Reset();

    internal void Run()
    {
        ReadOnlySpan<Touch> touches = Input.Touches;
        for (int i = 0; i < touches.Length; i++)
            Follow(touches[i]);

        bool hasMoved = false;

        // Not a foreach: over an interface it would allocate an enumerator in every frame.
        for (int i = 0; i < Input.Events.Count; i++)
        {
            InputEvent input = Input.Events[i];
            if (input.Kind is not (InputKind.Hover or InputKind.Wheel) || mouse.IsDown)
                continue;

            (hasMouse, hasMoved) = (true, true);
            mouse.Delta = input.Position - mouse.Position;
            mouse.Position = input.Position;
            if (input.Kind != InputKind.Wheel)
                continue;

            Aim(mouse);
            mouse.Wheel = input.Wheel;
            Tell<IScroll>(Taker<IScroll>(mouse.Target), mouse, static (taker, pointer) => taker.OnScroll(pointer));
        }

        // Things may also move under a mouse that rests. For that it is enough to look every few frames.
        if (hasMouse && !mouse.IsDown && (hasMoved || Clock.FrameCount % RestingLook == 0))
            Aim(mouse);

        keys.Run();
    }

    internal void Reset()
    {
        foreach (PointerEvent finger in fingers)
            Recycle(finger);

        fingers.Clear();
        keys.Reset();
        mouse.Forget();
        mouse.Entered.Clear();
        selected = null;
        hasMouse = false;
        ShowsFocus = false;
        UsesKeys = true;
        DragThreshold = 20;
        Entered = null;
        (rest, turn) = (default, default);
    }

    void Follow(in Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            if (!IsResting && Find(touch) is not { IsDown: true })
                Press(touch.FromMouse ? mouse : AddFinger(touch.Id), touch);

            return;
        }

        if (Find(touch) is not { IsDown: true } pointer)
            return;

        pointer.Delta = touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        if (pointer.Delta != default)
            Move(pointer);

        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
            Release(pointer, isMeant: touch.Phase == TouchPhase.Ended);
    }

    PointerEvent? Find(in Touch touch)
    {
        if (touch.FromMouse)
            return mouse;

        for (int i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == touch.Id)
                return fingers[i];

        return null;
    }

    PointerEvent AddFinger(int id)
    {
        if (!spare.TryPop(out PointerEvent? finger))
            finger = new PointerEvent(id);

        finger.Id = id;
        fingers.Add(finger);
        return finger;
    }

    void Recycle(PointerEvent finger)
    {
        finger.Forget();
        finger.Entered.Clear();
        spare.Push(finger);
    }

    void Press(PointerEvent pointer, in Touch touch)
    {
        hasMouse |= touch.FromMouse;
        ShowsFocus = false;
        bool isNear = Vector2.Distance(touch.Position, pointer.PressPosition) < DragThreshold;
        pointer.Position = pointer.PressPosition = touch.Position;
        pointer.Delta = default;
        Aim(pointer);

        SceneObject? target = pointer.Target, clickable = Taker<IPointerClick>(target);
        SceneObject? pressed = Taker<IPointerDown>(target) ?? clickable;
        bool isQuick = isNear && Clock.Unscaled - pointer.PressTime < QuickClick;
        pointer.Clicks = isQuick && pressed != null && pressed == pointer.PressedBefore ? pointer.Clicks + 1 : 1;

        // A press that this frame hears of may have come right after the frame before.
        bool isSecond = isNear && Clock.Unscaled - Clock.UnscaledDelta - pointer.PressTime < TurnTime;
        (pointer.IsDown, pointer.PressTime) = (true, Clock.Unscaled);
        (pointer.PressTarget, pointer.OwesRelease) = (target, true);

        // The cell of a list may show another entry by now.
        bool isMeant = !isSecond || !IsTurning || pressed == pointer.PressedBefore && pressed?.GetInParents<ListCell>() == null;
        (pointer.Clickable, pointer.MayClick) = (clickable, clickable != null && isMeant);
        pointer.Dragged = Taker<IDrag>(target);
        pointer.Pressed = pressed;
        if (isMeant)
            pointer.PressedBefore = pressed;

        // A touch elsewhere ends typing in a text field.
        if (Selected != null && Taker<ISelect>(target) != Selected)
            Select(target: null, pointer);

        Tell<IPointerDown>(Taker<IPointerDown>(target), pointer, static (taker, pointer) => taker.OnPointerDown(pointer));
        Tell<IBeforeDrag>(pointer.Dragged, pointer, static (taker, pointer) => taker.OnBeforeDrag(pointer));
    }

    void Move(PointerEvent pointer)
    {
        Aim(pointer);
        if (pointer.Dragged.Live() is not { } dragged)
            return;

        if (!pointer.IsDragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold)
                return;

            // What is dragged along with a list was not meant to be pressed.
            pointer.IsDragging = true;
            pointer.MayClick = false;
            if (Taker<IPointerUp>(pointer.PressTarget) != dragged)
                RaiseUp(pointer);

            Tell<IBeginDrag>(dragged, pointer, static (taker, pointer) => taker.OnBeginDrag(pointer));
        }

        Tell<IDrag>(dragged, pointer, static (taker, pointer) => taker.OnDrag(pointer));
    }

    void Release(PointerEvent pointer, bool isMeant)
    {
        Aim(pointer);
        RaiseUp(pointer);
        if (isMeant && pointer.MayClick && pointer.Clickable.IsAlive() && Taker<IPointerClick>(pointer.Target) == pointer.Clickable)
            Tell<IPointerClick>(pointer.Clickable, pointer, static (taker, pointer) => taker.OnPointerClick(pointer));
        else if (isMeant && pointer.IsDragging)
            Tell<IDrop>(Taker<IDrop>(pointer.Target), pointer, static (taker, pointer) => taker.OnDrop(pointer));

        if (pointer.IsDragging)
            Tell<IEndDrag>(pointer.Dragged.Live(), pointer, static (taker, pointer) => taker.OnEndDrag(pointer));

        pointer.Forget();
        if (pointer == mouse)
            return;

        Enter(pointer, target: null);
        fingers.Remove(pointer);
        Recycle(pointer);
    }

    static void RaiseUp(PointerEvent pointer)
    {
        if (!pointer.OwesRelease)
            return;

        pointer.OwesRelease = false;
        Tell<IPointerUp>(Taker<IPointerUp>(pointer.PressTarget), pointer, static (taker, pointer) => taker.OnPointerUp(pointer));
    }

    static void Aim(PointerEvent pointer)
    {
        SceneObject? target = TouchTest.Find(pointer.Position, out Camera? camera)?.Object;
        pointer.Target = target;
        pointer.Camera = camera ?? pointer.Camera;
        Enter(pointer, target);
    }

    static void Enter(PointerEvent pointer, SceneObject? target)
    {
        List<SceneObject> entered = pointer.Entered;
        if (target == null ? entered.Count == 0 : entered.Count > 0 && entered[^1] == target)
            return;

        // The innermost object is the last one in the list.
        while (entered.Count > 0 && (entered[^1].IsDestroyed || target?.Transform.IsBelow(entered[^1].Transform) != true))
        {
            SceneObject left = entered[^1];
            entered.RemoveAt(entered.Count - 1);
            Tell<IPointerExit>(left.Live(), pointer, static (taker, pointer) => taker.OnPointerExit(pointer));
        }

        int from = entered.Count;
        for (Transform? at = target?.Transform; at != null && (from == 0 || at.Object != entered[from - 1]); at = at.Parent)
            entered.Insert(from, at.Object);

        for (int i = from; i < entered.Count; i++)
            Tell<IPointerEnter>(entered[i].Live(), pointer, static (taker, pointer) => taker.OnPointerEnter(pointer));
    }

    /// <summary>The nearest object, from this one upwards, with an active component of this kind.</summary>
    internal static SceneObject? Taker<T>(SceneObject? from) where T : class
    {
        for (Transform? at = from.Live()?.Transform; at != null; at = at.Parent)
        {
            IReadOnlyList<Component> components = at.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is T && components[i].IsLive)
                    return at.Object;
        }

        return null;
    }

    internal static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (target is null)
            return;

        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not T taker || !components[i].IsLive)
                continue;

            try
            {
                call(taker, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    /// <summary>A time that begins now. What the next frame hears was pressed before this one was drawn, however long that took.</summary>
    readonly record struct Pause(double End, int LastFrame)
    {
        public bool IsNow => Clock.Unscaled < End || Clock.FrameCount <= LastFrame;
        public static Pause Of(double seconds) => new(Clock.Unscaled + seconds, Clock.FrameCount + 1);
    }
}
