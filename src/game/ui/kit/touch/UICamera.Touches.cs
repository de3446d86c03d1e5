/*
 * Follows each finger from press to release and tells the objects below it. ProcessTouches takes a
 * state from a fixed pool, looks up the object under the finger, and then calls Press, Move or
 * Release; Release ends in a click, a drop or neither. The object that was pressed stays the
 * receiver of drags until the release, wherever the finger is. While handlers run, currentTouch,
 * currentTouchID and currentCamera describe the finger being handled.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Makes presses, drags, drops and clicks from what the fingers do.</summary>
public sealed partial class UICamera
{
    const int MostTouches = 10;
    const float LeastClickPart = 0.1f;

    static readonly FixedArray<MouseOrTouch> touches = MakeTouches();
    static int nextTouch;

    /// <summary>The state of a finger. The objects are reused for other fingers.</summary>
    public sealed class MouseOrTouch
    {
        public int id;

        /// <summary>The position, and the ways since the last frame and since the press. In pixels from the lower left corner.</summary>
        public Vector2 pos, delta, totalDelta;

        public Camera? pressedCam;
        public SceneObject? current, pressed;
        public double clickTime;
        /// <summary>
        /// Always allows a click after any distance, BasedOnDelta only until the way exceeds the
        /// click threshold, and None forbids it.
        /// </summary>
        public ClickNotification clickNotification = ClickNotification.Always;
        public bool isMouse, use, touchBegan, dragStarted;
    }

    static FixedArray<MouseOrTouch> MakeTouches()
    {
        var made = new FixedArray<MouseOrTouch>(MostTouches);
        for (int i = 0; i < MostTouches; i++)
            made.Add(new MouseOrTouch());

        return made;
    }

    /// <summary>Returns the state of a finger. Null if there are too many fingers.</summary>
    public static MouseOrTouch? GetTouch(int id)
    {
        for (int i = 0; i < MostTouches; i++)
        {
            if (!touches[i].use || touches[i].id != id)
                continue;

            // The mark is true only from the call that takes the state until the next call for the
            // same finger.
            touches[i].touchBegan = false;
            return touches[i];
        }

        for (int i = 0; i < MostTouches; i++)
        {
            // The search goes on after the state taken last and wraps from 9 to 0, so a state that
            // was just freed isn't the first to be reused. Fields not set here keep their old
            // values until Press.
            MouseOrTouch free = touches[nextTouch];
            nextTouch = (nextTouch + 1) % MostTouches;
            if (free.use)
                continue;

            free.id = id;
            free.use = true;
            free.touchBegan = true;
            return free;
        }

        return null;
    }

    /// <summary>
    /// Only frees the state and tells the pressed object nothing, so Release has to come first.
    /// </summary>
    public static void RemoveTouch(int id)
    {
        for (int i = 0; i < MostTouches; i++)
            if (touches[i].use && touches[i].id == id)
                touches[i].use = false;
    }

    void ProcessTouches()
    {
        ReadOnlySpan<Touch> fingers = Input.Touches;
        for (int i = 0; i < fingers.Length; i++)
        {
            Touch finger = fingers[i];
            // Without multi-touch only the finger with Id 0 counts, and its state is kept under id
            // 1.
            if (!allowMultiTouch && finger.Id != 0)
                continue;

            currentTouchID = allowMultiTouch ? finger.Id : 1;
            currentTouch = GetTouch(currentTouchID);
            if (currentTouch is not { } touch)
                continue;

            // If touches were switched on while a finger was down, that counts as a new press.
            bool isPress = finger.Phase == TouchPhase.Began || touch.touchBegan;
            bool isOver = finger.Phase is TouchPhase.Ended or TouchPhase.Canceled;
            // On a press, pos may still belong to an earlier finger, so the difference would be a
            // false jump. It has to be computed before pos is overwritten.
            touch.delta = isPress ? Vector2.Zero : finger.Position - touch.pos;
            touch.pos = lastTouchPosition = finger.Position;
            touch.isMouse = finger.FromMouse;
            touch.current = FindTouched(touch.pos);
            // FindTouched may just have changed currentCamera. A press remembers it, and later
            // frames bring it back for the handlers as long as an object is pressed.
            if (isPress)
                touch.pressedCam = currentCamera;
            else if (touch.pressed != null)
                currentCamera = touch.pressedCam;

            // This press is dropped: with nothing pressed, the later moves and the release of this
            // finger have no effect.
            if (isPress && Pointer.Main.IsResting)
                Release(touch, isMeant: false);
            else if (isPress)
                Press(touch);
            else if (touch.pressed != null && touch.delta != Vector2.Zero)
                Move(touch);

            // Not an else branch, because a finger first seen when it has ended is pressed and
            // released in the same pass.
            if (isOver)
            {
                Release(touch, isMeant: finger.Phase == TouchPhase.Ended);
                RemoveTouch(currentTouchID);
            }

            currentTouch = null;
        }
    }

    void Press(MouseOrTouch touch)
    {
        // The finger was lifted while touches were switched off.
        Release(touch, isMeant: false);
        touch.pressed = touch.current;
        touch.clickNotification = ClickNotification.Always;
        touch.totalDelta = default;
        touch.dragStarted = false;
        // The state is reset before this call, so a clickNotification that a handler chooses in
        // OnPress is kept.
        TellPress(touch.pressed, true);
        if (touch.pressed != selectedObject)
            selectedObject = null;
    }

    void Move(MouseOrTouch touch)
    {
        touch.totalDelta += touch.delta;
        // The first drag carries the whole way so far. With a threshold of 10 and two moves of 6
        // in one direction, the first sends nothing, the second sends 12, and a further move of 3
        // sends 3.
        if (!touch.dragStarted && touch.totalDelta.Length() > DragThreshold(touch))
            (touch.dragStarted, touch.delta) = (true, touch.totalDelta);

        if (!touch.dragStarted)
            return;

        Notify<IKitDrag, Vector2>(touch.pressed, touch.delta, static (taker, delta) => taker.OnDrag(delta));
        // For a finger the limit is at least a tenth of the screen's height, so 108 pixels at
        // 1080. Once the click is lost, moving back doesn't restore it.
        float clickThreshold = touch.isMouse ? mouseClickThreshold : Math.Max(touchClickThreshold, Screen.Height * LeastClickPart);
        if (touch.clickNotification == ClickNotification.BasedOnDelta && touch.totalDelta.Length() > clickThreshold)
            touch.clickNotification = ClickNotification.None;
    }

    /// <param name="isMeant">False if the system has cancelled the touch. Then it is neither a click nor a drop.</param>
    void Release(MouseOrTouch touch, bool isMeant)
    {
        if (touch.pressed is null)
            return;

        if (!isMeant)
            touch.clickNotification = ClickNotification.None;

        // OnPress(false) comes before a click or drop. The pressed object is cleared only after
        // both, because ClickOrDrop still reads it.
        TellPress(touch.pressed, false);
        if (isMeant)
            ClickOrDrop(touch);

        (touch.dragStarted, touch.pressed) = (false, null);
    }

    void ClickOrDrop(MouseOrTouch touch)
    {
        bool mayClick = touch.clickNotification != ClickNotification.None;
        // A finger that ends beside the object still clicks if it moved less than the drag
        // threshold. On the object itself the distance doesn't matter, and it is selected even if
        // a click is forbidden.
        if (touch.pressed == touch.current || (mayClick && touch.totalDelta.Length() < DragThreshold(touch)))
        {
            selectedObject = touch.pressed;
            if (mayClick)
            {
                Notify<IKitClick, bool>(touch.pressed, true, static (taker, _) => taker.OnClick());
                // Set after OnClick, so a handler can still read the time of this state's previous
                // click.
                touch.clickTime = Clock.Real;
            }
        }
        else if (touch.current != null && touch.pressed.IsAlive())
        {
            Notify<IKitDrop, SceneObject>(touch.current, touch.pressed, static (taker, dropped) => taker.OnDrop(dropped));
        }
    }

    float DragThreshold(MouseOrTouch touch) => touch.isMouse ? mouseDragThreshold : touchDragThreshold;

    internal static void TellPress(SceneObject? target, bool isPressed) =>
        Notify<IKitPress, bool>(target, isPressed, static (taker, isPressed) => taker.OnPress(isPressed));
}
