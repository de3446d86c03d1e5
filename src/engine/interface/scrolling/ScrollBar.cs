using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows which part of something is in view, and moves it when its handle is dragged.</summary>
public class ScrollBar : Selectable, IDrag
{
    const float LeastHandle = 24;

    float value, size = 0.2f, grip;

    public Axis Axis { get; internal set; } = Axis.Y;

    /// <summary>The part that moves. It is stretched between the ends of its parent.</summary>
    public RectTransform? Handle { get => field.Live(); set; }

    /// <summary>From 0 at the left or lower end to 1. Setting it moves what the bar belongs to.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;

            this.value = value;
            Place();
            Moves?.Invoke(value);
        }
    }

    /// <summary>Scrolls the content, whenever the bar is dragged or its value is set.</summary>
    internal Action<float>? Moves { get; set; }

    /// <summary>Shows the current scroll position and the part in view. While everything is in view, the bar hides.</summary>
    internal void Show(float part, float seen)
    {
        Object.Active = seen < 1;
        (value, size) = (Math.Clamp(part, 0, 1), seen);
        Place();
    }

    protected internal override void Enabling()
    {
        base.Enabling();
        Place();
    }

    public override void OnPointerDown(PointerEvent eventData)
    {
        base.OnPointerDown(eventData);
        if (Handle is not { Parent: RectTransform track } handle || !Interactable)
            return;

        // A press beside the handle moves the handle there.
        Vector2 place = eventData.PlaceIn(handle);
        grip = handle.Bounds.Contains(place) ? Along(place) - Along(handle.Bounds.Center) : 0;
        if (!handle.Bounds.Contains(place))
            Drag(eventData, track);
    }

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (Handle is { Parent: RectTransform track } && Interactable)
            Drag(eventData, track);
    }

    void Drag(PointerEvent eventData, RectTransform track)
    {
        float length = Along(track.Size), handle = HandlePart(track) * length;
        if (length <= handle)
            return;

        Value = (Along(eventData.PlaceIn(track)) - Along(track.Bounds.Min) - grip - handle / 2) / (length - handle);
    }

    void Place()
    {
        if (Handle is not { Parent: RectTransform track } handle)
            return;

        float part = HandlePart(track), start = value * (1 - part);
        (handle.AnchorMin, handle.AnchorMax) = Axis == Axis.X
            ? (new Vector2(start, 0), new Vector2(start + part, 1))
            : (new Vector2(0, start), new Vector2(1, start + part));
    }

    // The handle keeps a least length, so that it can be hit even if the list is long.
    float HandlePart(RectTransform track) =>
        Along(track.Size) is > 0 and var length ? Math.Max(size, Math.Min(1, LeastHandle / length)) : size;

    float Along(Vector2 pair) => Axis == Axis.X ? pair.X : pair.Y;
}
