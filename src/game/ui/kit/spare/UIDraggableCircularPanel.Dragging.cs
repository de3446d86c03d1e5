using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Makes the list follow a finger, and continue when that is lifted.</summary>
public partial class UIDraggableCircularPanel
{
    public enum DRAG_ALGORITHM
    {
        /// <summary>The list continues and slows down.</summary>
        Momentum,

        /// <summary>The list stops exactly at an entry.</summary>
        Page,
    }

    const int NoTouch = -10;
    const float LeastStopDistance = 0.0001f;

    public DRAG_ALGORITHM DragAlgorithm;

    /// <summary>How many pixels a finger has to move before the list follows.</summary>
    public float DragHoldDistance = 1;

    /// <summary>How far the list moves, and how much momentum it gets, for each unit that the finger moves.</summary>
    public float DragFixedScale = 1, DragMomentumAmount = 35;

    /// <summary>Each step of a drag counts less than the last one, by this factor, so only quick movements go far.</summary>
    public float DragMomentumTimeScale = 0.67f;

    /// <summary>The part of the momentum that is used in a second.</summary>
    public float DragMomentumUpdateStrength = 9;

    /// <summary>Weight and exponent for adding the finger's whole way to the momentum at the end of a drag. 0 adds nothing.</summary>
    public float DragMomentumAccumulateScale, DragMomentumAccumulateAcceleration = 1;

    /// <summary>
    /// The highest part of the momentum that can be used in a frame when the list has almost stopped. At the start that is all of it.
    /// </summary>
    public float DragMomentumUpdateSpeedMinimum = 0.55f;

    /// <summary>The momentum below which the list stops.</summary>
    public float DragMomentumStopDistance = 0.5f;

    /// <summary>Whether only fingers within the panel count.</summary>
    public bool UseDragBounds;

    /// <summary>How many entries the list can move at most after a drag, if it stops at entries.</summary>
    public float PageMoveLimit = 1;

    public Action<UIDraggableCircularPanel>? OnEventDragStart, OnEventDragging, OnEventDragEnd;

    /// <summary>Called after a drag that has moved the list.</summary>
    public Action<UIDraggableCircularPanel>? OnEventDragSucceed;

    readonly FrameClock clock = new();
    float timeScale, accumulated, momentumStart, momentumSpeed;
    bool isAccumulationApplied = true;
    int dragId = NoTouch;
    Vec3 hitPlace;

    /// <summary>Whether the list can't be pressed or dragged. If it is moving, it continues.</summary>
    public bool IsLock { get; set; }
    public bool IsPressed { get; private set; }
    public bool IsDragHold { get; private set; }

    /// <summary>How far the list will still move.</summary>
    public float DragMomentum { get; private set; }
    public bool IsMoving => DragMomentum != 0;

    public void OnPress(bool isPressed)
    {
        if (IsLive || !isPressed)
            Press(isPressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (UseDragBounds && Panel is { } panel && UICamera.currentCamera.Live() is { } camera
            && !panel.ContainsPixel(camera, UICamera.lastTouchPosition))
            return;

        Drag();
    }

    public void Press(bool pressed)
    {
        if (IsLock && pressed)
            return;

        // Only the finger that drags the list can release it.
        if (pressed == IsPressed || (!pressed && dragId != NoTouch && dragId != UICamera.currentTouchID))
            return;

        (IsPressed, dragId) = (pressed, NoTouch);
        if (!IsLive)
            return;

        if (pressed)
            Hold();
        else
            LetGo();
    }

    void Hold()
    {
        IsDragHold = DragHoldDistance > 0;

        // A moving list stops under the finger. If it stops only at entries, it continues to the one that it was heading for.
        DragMomentum = DragAlgorithm == DRAG_ALGORITHM.Page ? CalcDragPageMomentum(DragMomentum) : 0;
        timeScale = 1;
        accumulated = 0;
        isAccumulationApplied = false;
        hitPlace = UICamera.lastHit.Point;
        OnEventDragStart?.Invoke(this);
    }

    void LetGo()
    {
        DragMomentum = CalcDragMomentumAll(DragMomentum);
        PlayDragAnimation();
        isAccumulationApplied = true;
        OnEventDragEnd?.Invoke(this);
        if (!IsDragHold)
            OnEventDragSucceed?.Invoke(this);
    }

    /// <summary>Makes the list follow the finger. The way is measured on the plane of the list.</summary>
    public void Drag()
    {
        if (IsLock || !IsLive)
            return;

        if (dragId == NoTouch)
            dragId = UICamera.currentTouchID;
        else if (dragId != UICamera.currentTouchID)
            return;

        if (UICamera.currentTouch is { } touch)
            touch.clickNotification = UICamera.ClickNotification.BasedOnDelta;

        if (UICamera.currentCamera.Live() is not { } camera || !TryHit(camera, out Vec3 hit))
            return;

        var way = (Vector3)(hitPlace - hit);
        if (IsDragHold)
        {
            float pixels = Screen.Height / 2 / camera.OrthographicSize;
            if (way.Length() * pixels < DragHoldDistance)
                return;

            // Of the first step, only the distance beyond the threshold moves the list, and only one forward.
            IsDragHold = false;
            way.X = Math.Max(way.X - DragHoldDistance / pixels, 0);
        }

        hitPlace = hit;
        if (way.X == 0 && way.Y == 0)
            return;

        Follow(BasePositionTransfrom!.Placement.Inverse().Direction(way).X);
    }

    void Follow(float way)
    {
        DragMomentum = (DragMomentum + way * DragMomentumAmount) * Math.Clamp(timeScale, 0, 1);
        timeScale *= DragMomentumTimeScale;
        accumulated += way;
        SetScroll(CurrentScrollPosition + way * DragFixedScale, force: false);
        OnEventDragging?.Invoke(this);
    }

    /// <summary>Finds the finger's position on the plane of the list.</summary>
    bool TryHit(Camera camera, out Vec3 hit)
    {
        (Vec3 origin, Vector3 direction) = camera.Ray(UICamera.lastTouchPosition);
        var normal = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation);
        double slope = Vec3.Dot(direction, normal), distance = Vec3.Dot(Transform.Position - origin, normal) / slope;
        hit = origin + (Vec3)direction * distance;
        return Math.Abs(slope) > 1e-6 && distance >= 0;
    }

    public void StopDragAnimation() => DragMomentum = momentumStart = momentumSpeed = 0;
    public void PlayDragAnimation() => (momentumSpeed, momentumStart) = (1, DragMomentum);
    public void UpdateDragAccumulate() => DragMomentum = CalcDragMomentumAll(DragMomentum);

    void UpdateMomentum(float passed)
    {
        if (DragMomentum == 0 || IsPressed)
            return;

        float step = DragMomentum * Math.Clamp(DragMomentumUpdateStrength * passed, 0, Math.Min(1, momentumSpeed));
        DragMomentum -= step;
        float left = momentumStart == 0 ? 1 : Math.Clamp(DragMomentum / momentumStart, 0, 1);
        momentumSpeed = float.Lerp(DragMomentumUpdateSpeedMinimum, 1, left);
        if (Math.Abs(DragMomentum) > DragMomentumStopDistance)
        {
            SetScroll(CurrentScrollPosition + step, force: false);
            return;
        }

        float end = CurrentScrollPosition + step + DragMomentum;
        StopDragAnimation();
        SetScroll(FloatToInt(end), force: false);
    }

    /// <summary>How far the list would move if the finger were lifted now.</summary>
    public float CalcDragMomentumAll(float momentum) =>
        DragAlgorithm == DRAG_ALGORITHM.Page ? CalcDragPageMomentum(CalcDragAccumulate(momentum)) : CalcDragAccumulate(momentum);

    public float CalcDragAccumulate(float momentum) =>
        momentum + CalcDragMomentumAccum(accumulated * DragMomentumAccumulateScale, DragMomentumAccumulateAcceleration);

    public float CalcDragPageMomentum(float momentum) => CalcNextPagePos(momentum / ItemSize) - CurrentScrollPosition;

    public static float CalcDragMomentumAccum(float accum, float accel) => Acceleration(accum, accel);

    /// <summary>Raises a value to a power, and keeps its sign. Values between -1 and 1 don't change.</summary>
    public static float Acceleration(float value, float power) =>
        Math.Abs(value) < 1 || power == 1 ? value : Math.Sign(value) * MathF.Pow(Math.Abs(value), power);

    /// <summary>The position where the list stops after this number of entries. An endless list can continue beyond its end.</summary>
    public float CalcNextPagePos(float moveCount)
    {
        PageMoveLimit = Math.Max(1, PageMoveLimit);
        float most = PageMoveLimit - 0.4f, moved = Math.Clamp(moveCount, -most, most);
        int place = FloatToInt((CurrentScrollPosition + ItemSizeHalf + moved * ItemSize) / ItemSize) * ItemSize;
        return ListAlgorithm == LIST_ALGORITHM.Circular ? place : CalcScrollBoundsDefault(place);
    }

    /// <summary>Calculates at which entry the list will stop.</summary>
    public void CalcNextFirstIndex()
    {
        float momentum = isAccumulationApplied ? DragMomentum : CalcDragMomentumAll(DragMomentum);
        NextFirstIndex = CalcIndex(FloatToInt((CurrentScrollPosition + momentum) / ItemSize));
        if (!IsPressed && DragAlgorithm == DRAG_ALGORITHM.Page)
            PageIndex = CalcIndex(FloatToInt((CurrentScrollPosition + DragMomentum) / ItemSize));
    }
}
