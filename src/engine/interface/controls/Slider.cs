using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows a number between two others as a bar, and lets the player choose it.</summary>
public class Slider : Selectable, IDrag, IKeys
{
    float value, min, max = 1, grip;

    /// <summary>Grows with the value: a filled image by its amount, anything else from edge to edge of its parent.</summary>
    public RectTransform? Fill { get => field.Live(); set; }

    /// <summary>Stands at the value, between the edges of its parent.</summary>
    public RectTransform? Handle { get => field.Live(); set; }

    public Axis Axis { get; set; }

    /// <summary>Called after each change. Add with +=, or set to replace everyone who listens.</summary>
    public Action<float>? Changed { get; set; }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
            Show();
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
            Show();
        }
    }

    public float Value { get => value; set => Set(value); }

    /// <summary>The value as a part of the way from <see cref="Min"/> to <see cref="Max"/>.</summary>
    public float Part
    {
        get => max == min ? 0 : Math.Clamp((value - min) / (max - min), 0, 1);
        set => Value = min + (max - min) * value;
    }

    void Set(float to)
    {
        to = Math.Clamp(to, min, Math.Max(min, max));
        if (value == to)
            return;

        value = to;
        Show();
        Changed?.Invoke(to);
    }

    protected internal override void Enabling()
    {
        base.Enabling();
        Show();
    }

    void Show()
    {
        if (Fill is { } fill)
        {
            if (fill.Object.Get<Image>() is { Kind: ImageKind.Filled } image)
                image.FillAmount = Part;
            else
                fill.AnchorMax = Axis == Axis.X ? fill.AnchorMax with { X = Part } : fill.AnchorMax with { Y = Part };
        }

        if (Handle is { } handle)
            (handle.AnchorMin, handle.AnchorMax) = Axis == Axis.X
                ? (handle.AnchorMin with { X = Part }, handle.AnchorMax with { X = Part })
                : (handle.AnchorMin with { Y = Part }, handle.AnchorMax with { Y = Part });
    }

    public override void OnPointerDown(PointerEvent eventData)
    {
        base.OnPointerDown(eventData);
        if (!IsInteractable)
            return;

        Vector2 place = Handle is { } handle ? eventData.PlaceIn(handle) : default;
        bool isOnHandle = Handle is { } held && held.Bounds.Contains(place);
        grip = isOnHandle ? Along(place) : 0;
        if (!isOnHandle)
            Drag(eventData);
    }

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (IsInteractable)
            Drag(eventData);
    }

    void Drag(PointerEvent eventData)
    {
        if (((Handle ?? Fill)?.Parent ?? Transform) is not RectTransform track || Along(track.Size) <= 0)
            return;

        Part = (Along(eventData.PlaceIn(track)) - grip - Along(track.Bounds.Min)) / Along(track.Size);
    }

    public virtual bool OnKeys(in InputEvent input)
    {
        (Key less, Key more) = Axis == Axis.X ? (Key.Left, Key.Right) : (Key.Down, Key.Up);
        if (input.Kind != InputKind.KeyDown || (input.Key != less && input.Key != more) || !IsInteractable)
            return false;

        float step = (max - min) / 20;
        Value += input.Key == more ? step : -step;
        return true;
    }

    float Along(Vector2 pair) => Axis == Axis.X ? pair.X : pair.Y;
}
