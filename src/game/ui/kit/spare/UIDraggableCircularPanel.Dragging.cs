using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Follows a finger, and goes on when it lets go.</summary>
public partial class UIDraggableCircularPanel
{
    public enum DRAG_ALGORITHM
    {
        /// <summary>It goes on and slows down.</summary>
        Momentum,

        /// <summary>It comes to rest on an entry.</summary>
        Page,
    }

    const int NoTouch = -10;
    const float LeastStopDistance = 0.0001f;

    public DRAG_ALGORITHM DragAlgorithm;

    /// <summary>How many pixels a finger strays before the list follows it.</summary>
    public float DragHoldDistance = 1;

    /// <summary>How far the list goes, and how much momentum it gains, for each unit of the finger's way.</summary>
    public float DragFixedScale = 1, DragMomentumAmount = 35;

    /// <summary>Each step of a drag counts that much less than the one before: only quick flicks go far.</summary>
    public float DragMomentumTimeScale = 0.67f;

    /// <summary>The part of its momentum that it uses up in a second.</summary>
    public float DragMomentumUpdateStrength = 9;

    /// <summary>Adds the finger's whole way to the momentum when it lets go, by this weight and power. 0 doesn't.</summary>
    public float DragMomentumAccumulateScale, DragMomentumAccumulateAcceleration = 1;

    /// <summary>
    /// The largest part of its momentum that it uses in a frame when it has nearly come to rest; in the beginning that is all of it.
    /// </summary>
    public float DragMomentumUpdateSpeedMinimum = 0.55f;

    /// <summary>How much momentum is as good as none.</summary>
    public float DragMomentumStopDistance = 0.5f;

    /// <summary>Whether it only follows fingers inside its panel.</summary>
    public bool UseDragBounds;

    /// <summary>How many entries one flick can pass when it comes to rest on them.</summary>
    public float PageMoveLimit = 1;

    public Action<UIDraggableCircularPanel>? OnEventDragStart, OnEventDragging, OnEventDragEnd;

    /// <summary>Called after the end of a drag that moved.</summary>
    public Action<UIDraggableCircularPanel>? OnEventDragSucceed;

    readonly FrameClock clock = new();
    float timeScale, accumulated, momentumStart, momentumSpeed;
    bool isAccumulationApplied = true;
    int dragId = NoTouch;
    Vec3 hitPlace;

    /// <summary>While on, it can be neither pressed nor dragged. What moves goes on.</summary>
    public bool IsLock { get; set; }
    public bool IsPressed { get; private set; }
    public bool IsDragHold { get; private set; }

    /// <summary>How far the list still goes.</summary>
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

        // Only the finger that drags it lets it go.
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

        // What glides stops under the finger, or goes on to the entry that it was heading for.
        DragMomentum = DragAlgorithm == DRAG_ALGORITHM.Page ? CalcDragPageMomentum(DragMomentum) : 0;
        (timeScale, accumulated, isAccumulationApplied) = (1, 0, false);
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

    /// <summary>Follows the finger. How far it moved is measured on the list itself.</summary>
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

            // Only what lies beyond the distance moves the list.
            IsDragHold = false;
            float held = DragHoldDistance / pixels;
            way.X -= Math.Clamp(way.X, -held, held);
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

    /// <summary>Where the finger is on the plane of the list.</summary>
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

    /// <summary>How far the list will go when the finger lets go now.</summary>
    public float CalcDragMomentumAll(float momentum) =>
        DragAlgorithm == DRAG_ALGORITHM.Page ? CalcDragPageMomentum(CalcDragAccumulate(momentum)) : CalcDragAccumulate(momentum);

    public float CalcDragAccumulate(float momentum) =>
        momentum + CalcDragMomentumAccum(accumulated * DragMomentumAccumulateScale, DragMomentumAccumulateAcceleration);

    public float CalcDragPageMomentum(float momentum) => CalcNextPagePos(momentum / ItemSize) - CurrentScrollPosition;

    public static float CalcDragMomentumAccum(float accum, float accel) => Acceleration(accum, accel);

    /// <summary>A power that keeps the sign. What is smaller than 1 stays as it is.</summary>
    public static float Acceleration(float value, float power) =>
        Math.Abs(value) < 1 || power == 1 ? value : Math.Sign(value) * MathF.Pow(Math.Abs(value), power);

    /// <summary>Where the list comes to rest after so many entries more. An endless one may go on past its end.</summary>
    public float CalcNextPagePos(float moveCount)
    {
        PageMoveLimit = Math.Max(1, PageMoveLimit);
        float most = PageMoveLimit - 0.4f, moved = Math.Clamp(moveCount, -most, most);
        int place = FloatToInt((CurrentScrollPosition + ItemSizeHalf + moved * ItemSize) / ItemSize) * ItemSize;
        return ListAlgorithm == LIST_ALGORITHM.Circular ? place : CalcScrollBoundsDefault(place);
    }

    /// <summary>Looks ahead to where the list will come to rest.</summary>
    public void CalcNextFirstIndex()
    {
        float momentum = isAccumulationApplied ? DragMomentum : CalcDragMomentumAll(DragMomentum);
        NextFirstIndex = CalcIndex(FloatToInt((CurrentScrollPosition + momentum) / ItemSize));
        if (!IsPressed && DragAlgorithm == DRAG_ALGORITHM.Page)
            PageIndex = CalcIndex(FloatToInt((CurrentScrollPosition + DragMomentum) / ItemSize));
    }
}
