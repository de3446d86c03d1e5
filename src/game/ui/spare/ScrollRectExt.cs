using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A scroll view with its own limits. It reports when a drag begins, and when the content has stopped after it.</summary>
public class ScrollRectExt : ScrollBox
{
    /// <summary>The limits for the position of the content. If they contradict each other, the minimum is used.</summary>
    public bool useMinClamped, useMaxClamped;
    public Vector2 minClampedPosition, maxClampedPosition;

    public Action? OnBeginDragHandler;

    /// <summary>Called with the position, from 0 to 1.</summary>
    public Action<float>? OnEndVelocityHandler;

    bool isEndDrag;

    public override void OnBeginDrag(PointerEvent eventData)
    {
        base.OnBeginDrag(eventData);
        OnBeginDragHandler?.Invoke();
    }

    public override void OnEndDrag(PointerEvent eventData)
    {
        base.OnEndDrag(eventData);
        isEndDrag = true;
    }

    protected override void SetContentPosition(Vector2 position)
    {
        if (isEndDrag)
            TellRest();

        if (useMaxClamped)
            position = Vector2.Min(position, maxClampedPosition);
        if (useMinClamped)
            position = Vector2.Max(position, minClampedPosition);

        base.SetContentPosition(position);
    }

    void TellRest()
    {
        (float speed, float place) = Vertical ? (Velocity.Y, VerticalPosition) : Horizontal ? (Velocity.X, HorizontalPosition) : (0, 0);
        if (Math.Abs(MathF.Round(speed)) > 1)
            return;

        isEndDrag = false;
        OnEndVelocityHandler?.Invoke(place);
    }
}
