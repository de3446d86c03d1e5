using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>What happens when the content is pulled beyond its end.</summary>
public enum ScrollMovement
{
    /// <summary>It gives way a little and springs back.</summary>
    Elastic,

    /// <summary>It stops.</summary>
    Clamped,
}

/// <summary>A window onto content that is larger than it. The content is dragged, flicked, or moved with the wheel.</summary>
public class ScrollBox : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IScroll, ILateFrame
{
    const float SlowEnoughToStop = 1, KeyStep = 60;

    /// <summary>About how many seconds it takes to spring back.</summary>
    const float Elasticity = 0.1f;

    /// <summary>The part of the window's length by which a page key scrolls. A little of the old text stays in view.</summary>
    private protected const float PageStep = 0.9f;

    Vector2 contentStart, pointerStart, last, wheelWay, seenPosition, seenSize, seenWindow;
    PointerEvent? finger;
    bool isSettling;

    /// <summary>The object that is scrolled.</summary>
    public RectTransform? Content { get => field.Live(); set; }

    /// <summary>The window through which it is seen: the object's own rectangle, unless another one is set.</summary>
    public RectTransform? Viewport { get => field.Live() ?? Owner?.Rect; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; }

    /// <summary>The part of a flick's speed that is left a second later.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>How far one notch of the wheel moves it.</summary>
    public float WheelStep { get; set; } = 60;

    public ScrollBar? HorizontalBar { get => field.Live(); set => Link(ref field, value, Axis.X); }
    public ScrollBar? VerticalBar { get => field.Live(); set => Link(ref field, value, Axis.Y); }

    /// <summary>Called with <see cref="Position"/> whenever it changed.</summary>
    public Action<Vector2>? Moved { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>From 0 to 1 along both axes: (0, 1) is the upper left end.</summary>
    public Vector2 Position => new(HorizontalPosition, VerticalPosition);

    /// <summary>0 is the left end.</summary>
    public float HorizontalPosition { get => Part(Axis.X); set => MoveTo(Axis.X, value); }

    /// <summary>1 is the top.</summary>
    public float VerticalPosition { get => Part(Axis.Y); set => MoveTo(Axis.Y, value); }

    public void Stop() => (Velocity, wheelWay) = (Vector2.Zero, Vector2.Zero);

    /// <summary>Scrolls just far enough that an object is in view, and not under the fading edges.</summary>
    public void Reveal(Transform target)
    {
        if (Content is not { } content || Viewport is not { } view || target is not RectTransform rect || !target.IsBelow(content))
            return;

        Rect seen = view.Bounds, place = InView(rect);
        Vector2 softness = Object.Get<RectMask>()?.Softness ?? default;
        var edge = Vector2.Clamp((seen.Size - place.Size) / 2, Vector2.Zero, softness);
        var way = Vector2.Min(Vector2.Zero, seen.Max - edge - place.Max);
        way += Vector2.Max(Vector2.Zero, seen.Min + edge - (place.Min + way));
        GlideBy(way);
    }

    /// <summary>Moves the content some way, gently.</summary>
    protected void GlideBy(Vector2 way)
    {
        Stop();
        wheelWay = Allowed(way);
    }

    protected bool IsDragging => finger != null;
    protected bool IsGliding => wheelWay != Vector2.Zero;

    /// <summary>All scrolling goes through here, whether by drag, flick or wheel.</summary>
    protected virtual void SetContentPosition(Vector2 position)
    {
        if (Content is { } content)
            content.AnchoredPosition = new Vector2(
                Horizontal ? position.X : content.AnchoredPosition.X,
                Vertical ? position.Y : content.AnchoredPosition.Y);
    }

    public virtual void OnBeforeDrag(PointerEvent eventData)
    {
        if (!IsDragging)
            Stop();
    }

    public virtual void OnBeginDrag(PointerEvent eventData)
    {
        // A second finger has no effect while the first one drags.
        if (IsDragging || Content is not { } content || Viewport is not { } view)
            return;

        (finger, isSettling) = (eventData, false);
        pointerStart = eventData.PlaceIn(view);
        contentStart = last = content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (eventData != finger || Content is not { } content || Viewport is not { } view)
            return;

        Vector2 position = contentStart + Allowed(eventData.PlaceIn(view) - pointerStart);
        Vector2 back = WayBack(position - content.AnchoredPosition);
        position += back;
        if (Movement == ScrollMovement.Elastic)
            position -= new Vector2(Give(back.X, view.Size.X), Give(back.Y, view.Size.Y));

        SetContentPosition(position);
    }

    public virtual void OnEndDrag(PointerEvent eventData)
    {
        if (eventData == finger)
            (finger, isSettling) = (null, true);
    }

    public virtual void OnScroll(PointerEvent eventData)
    {
        Vector2 turn = eventData.Wheel;

        // A list that only goes sideways also follows an ordinary wheel.
        if (!Vertical && turn.X == 0)
            turn.X = -turn.Y;

        Vector2 way = Allowed(new Vector2(-turn.X, -turn.Y) * WheelStep);
        if (HasEnds && Hidden(Axis.X) <= 0)
            way.X = 0;
        if (HasEnds && Hidden(Axis.Y) <= 0)
            way.Y = 0;

        if (way == Vector2.Zero)
        {
            SceneObject? outer = Pointer.Taker<IScroll>(Transform.Parent?.Object);
            Pointer.Tell<IScroll>(outer, eventData, static (taker, pointer) => taker.OnScroll(pointer));
            return;
        }

        Velocity = Vector2.Zero;
        wheelWay += way;
    }

    /// <summary>Scrolls a little for the keyboard. Answers whether there was anything further that way.</summary>
    internal virtual bool Step(FocusStep step)
    {
        Vector2 way = Allowed(step switch
        {
            FocusStep.Up => new Vector2(0, -KeyStep),
            FocusStep.Down => new Vector2(0, KeyStep),
            FocusStep.Left => new Vector2(KeyStep, 0),
            FocusStep.Right => new Vector2(-KeyStep, 0),
            FocusStep.Next => Vertical ? new Vector2(0, KeyStep) : new Vector2(-KeyStep, 0),
            _ => Vertical ? new Vector2(0, -KeyStep) : new Vector2(KeyStep, 0),
        });
        if (!IsLive || way == Vector2.Zero || WayBack(way) == -way)
            return false;

        wheelWay += way;
        return true;
    }

    /// <summary>Scrolls by nearly as much as is in view, for the keyboard: 1 goes on, -1 goes back.</summary>
    internal virtual void Turn(int direction)
    {
        Vector2 page = direction * PageStep * Viewport!.Size;
        GlideBy(Vertical ? new Vector2(0, page.Y) : new Vector2(-page.X, 0));
    }

    internal bool IsLongerThanItsWindow => Hidden(Vertical ? Axis.Y : Axis.X) > 0;

    public virtual void LateFrame()
    {
        if (Content is not { } content || Viewport is null || Clock.UnscaledDelta is not (> 0 and var passed))
            return;

        if (wheelWay != Vector2.Zero)
            Glide(content, passed);

        if (IsDragging)
        {
            Vector2 speed = (content.AnchoredPosition - last) / passed;
            Velocity = Vector2.Lerp(Velocity, speed, Math.Min(1, passed * 10));
        }
        else
        {
            Coast(content, passed);
        }

        last = content.AnchoredPosition;
        Report(content);
    }

    protected internal override void Disabling()
    {
        (finger, isSettling) = (null, false);
        Stop();

        // While it is switched off, no edge fades.
        seenSize = default;
        if (Object.Get<RectMask>() is { } mask)
            mask.Reach = (mask.Softness, mask.Softness);
    }

    void Glide(RectTransform content, float passed)
    {
        Vector2 way = wheelWay.Length() < 0.5f ? wheelWay : wheelWay * (1 - MathF.Exp(-passed * 20));
        wheelWay -= way;
        Vector2 back = WayBack(way);
        if (back.X != 0)
            wheelWay.X = 0;
        if (back.Y != 0)
            wheelWay.Y = 0;

        SetContentPosition(content.AnchoredPosition + way + back);
    }

    void Coast(RectTransform content, float passed)
    {
        Vector2 back = WayBack(Vector2.Zero);
        if (!isSettling && Velocity == Vector2.Zero && back == Vector2.Zero)
            return;

        Vector2 position = content.AnchoredPosition, velocity = Velocity;
        (position.X, velocity.X) = Coast(position.X, velocity.X, back.X, passed);
        (position.Y, velocity.Y) = Coast(position.Y, velocity.Y, back.Y, passed);
        Velocity = Allowed(velocity);
        if (Movement == ScrollMovement.Clamped)
            position += WayBack(position - content.AnchoredPosition);

        // After it has come to rest, the position is reported once more, so that listeners know the end of the movement.
        isSettling = Velocity != Vector2.Zero;
        SetContentPosition(position);
    }

    (float Position, float Velocity) Coast(float position, float velocity, float back, float passed)
    {
        if (Movement == ScrollMovement.Elastic && back != 0)
        {
            float to = position + back;
            position = Spring.Toward(position, to, ref velocity, Elasticity, passed);
            return Math.Abs(to - position) < 0.01f ? (to, 0) : (position, velocity);
        }

        velocity *= MathF.Pow(DecelerationRate, passed);
        if (Math.Abs(velocity) < SlowEnoughToStop)
            velocity = 0;

        return (position + velocity * passed, velocity);
    }

    void Report(RectTransform content)
    {
        (Vector2 size, Vector2 window) = (content.Size, Viewport!.Size);
        if (content.AnchoredPosition == seenPosition && size == seenSize && window == seenWindow)
            return;

        seenPosition = content.AnchoredPosition;
        seenSize = size;
        seenWindow = window;
        HorizontalBar?.Show(Part(Axis.X), SeenPart(Axis.X));
        VerticalBar?.Show(Part(Axis.Y), SeenPart(Axis.Y));
        if (Object.Get<RectMask>() is { } mask)
            mask.Reach = HasEnds ? Beyond(mask.Softness, Viewport.Bounds, InView(content)) : default;

        Moved?.Invoke(Position);
    }

    /// <summary>Keeps only the fading edges beyond which the content goes on.</summary>
    static (Vector2 Low, Vector2 High) Beyond(Vector2 softness, Rect seen, Rect whole) => (
        Vector2.Clamp(softness - (seen.Min - whole.Min), Vector2.Zero, softness),
        Vector2.Clamp(softness - (whole.Max - seen.Max), Vector2.Zero, softness));

    void Link(ref ScrollBar? field, ScrollBar? bar, Axis axis)
    {
        field = bar;
        if (bar != null)
            (bar.Axis, bar.Moves) = (axis, value => MoveTo(axis, value));
    }

    float Part(Axis axis)
    {
        float hidden = Hidden(axis);
        if (hidden <= 0.01f)
            return axis == Axis.X ? 0 : 1;

        (Rect seen, Rect whole) = (Viewport!.Bounds, InView(Content!));
        return axis == Axis.X ? (seen.X - whole.X) / hidden : (seen.Y - whole.Y) / hidden;
    }

    float SeenPart(Axis axis)
    {
        float seen = axis == Axis.X ? Viewport!.Size.X : Viewport!.Size.Y, hidden = Hidden(axis);
        return hidden <= 0 ? 1 : seen / (seen + hidden);
    }

    void MoveTo(Axis axis, float part)
    {
        // Rows may have been added in this very frame, and have no place yet.
        Layout.Run();
        float hidden = Hidden(axis);
        if (hidden <= 0)
            part = axis == Axis.X ? 0 : 1;

        if (Content is not { } content || Viewport is not { } view)
            return;

        Rect seen = view.Bounds, whole = InView(content);
        Vector2 way = axis == Axis.X
            ? new Vector2(seen.X - part * Math.Max(0, hidden) - whole.X, 0)
            : new Vector2(0, hidden > 0 ? seen.Y - part * hidden - whole.Y : seen.Top - whole.Top);
        Stop();
        if (way.LengthSquared() > 1e-6f)
            content.AnchoredPosition += way;
    }

    /// <summary>How much longer the content is than the window.</summary>
    float Hidden(Axis axis)
    {
        if (Content is not { } content || Viewport is not { } view)
            return 0;

        return axis == Axis.X ? InView(content).Width - view.Size.X : InView(content).Height - view.Size.Y;
    }

    /// <summary>How far the content has to move back so that no gap is left, if it were moved by <paramref name="after"/>.</summary>
    Vector2 WayBack(Vector2 after)
    {
        if (!HasEnds || Content is not { } content || Viewport is not { } view)
            return Vector2.Zero;

        Rect seen = view.Bounds, whole = InView(content);
        return Allowed(new Vector2(
            Gap(seen.Left, seen.Right, whole.Left + after.X, whole.Right + after.X, atStart: true),
            Gap(seen.Bottom, seen.Top, whole.Bottom + after.Y, whole.Top + after.Y, atStart: false)));

        // Content that is shorter than the window stays at the end where reading starts.
        static float Gap(float low, float high, float contentLow, float contentHigh, bool atStart)
        {
            float way = contentHigh - contentLow <= high - low + 0.01f ? atStart ? low - contentLow : high - contentHigh
                : contentLow > low ? low - contentLow
                : contentHigh < high ? high - contentHigh
                : 0;
            return Math.Abs(way) < 0.001f ? 0 : way;
        }
    }

    Rect InView(RectTransform rect)
    {
        RectTransform view = Viewport!;
        Rect bounds = rect.Bounds;
        if (rect.Parent == view && rect.LocalScale == Vector3.One)
            return bounds with { X = bounds.X + (float)rect.LocalPosition.X, Y = bounds.Y + (float)rect.LocalPosition.Y };

        Affine toView = view.Placement.Inverse().Apply(rect.Placement);
        (Vector2 a, Vector2 b) = ((Vector2)toView.Point(bounds.Min), (Vector2)toView.Point(bounds.Max));
        (Vector2 min, Vector2 max) = (Vector2.Min(a, b), Vector2.Max(a, b));
        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }

    private protected virtual bool HasEnds => true;

    Vector2 Allowed(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>How far the content follows a finger that pulls it beyond its end.</summary>
    static float Give(float beyond, float size) =>
        size <= 0 ? 0 : (1 - 1 / (Math.Abs(beyond) * 0.55f / size + 1)) * size * Math.Sign(beyond);
}
