using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A scroll view with limits of its own, which tells when a drag begins and when it has come to rest after one.</summary>
public class ScrollRectExt : ScrollBox
{
    /// <summary>Where the content can be at least and at most. The least counts where both say something else.</summary>
    public bool useMinClamped, useMaxClamped;
    public Vector2 minClampedPosition, maxClampedPosition;

    public Action? OnBeginDragHandler;

    /// <summary>Told where it stands, from 0 to 1.</summary>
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
