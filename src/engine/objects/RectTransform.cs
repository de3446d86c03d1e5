using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// The place and size of an interface object. Anchors are points of the parent's rectangle, from 0 at its left or lower edge to 1. Each
/// edge keeps its distance to its anchor: if both anchors are the same point, the size is fixed, otherwise it grows with the parent.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100, 100);
    double anchoredX, anchoredY;
    Vector2 size, reference;
    bool rectIsStale = true;

    /// <summary>Told whenever size or pivot may have changed.</summary>
    internal IResized? ResizeListener { get; set; }

    /// <summary>The components on this object that arrange its children and that fit it to its content.</summary>
    internal LayoutGroup? Group { get; set; }
    internal FitContent? Fitter { get; set; }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that lies at its position, and about which it turns.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>How much larger it is than the distance of its anchors. If both are the same point, this is its size.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new((float)anchoredX, (float)anchoredY);
        set
        {
            if (AnchoredPosition == value)
                return;

            (anchoredX, anchoredY) = (value.X, value.Y);
            if (rectIsStale)
                return;

            // The size is the same as before, so the children keep their places.
            position = new Vec3(reference.X + anchoredX, reference.Y + anchoredY, position.Z);
            Moved();
        }
    }

    /// <summary>The rectangle around the pivot, in its own units.</summary>
    public Rect Bounds
    {
        get
        {
            Settle();
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector2 Size
    {
        get
        {
            Settle();
            return size;
        }
    }

    public override Vec3 LocalPosition
    {
        get
        {
            Settle();
            return position;
        }
        set
        {
            Settle();
            if (position == value)
                return;

            anchoredX += value.X - position.X;
            anchoredY += value.Y - position.Y;
            base.LocalPosition = value;
        }
    }

    /// <summary>Gives it this size, whatever its anchors are. The pivot stays where it is.</summary>
    public void Resize(Vector2 to) => SizeDelta = to - AnchorSpan;

    public void Resize(float width, float height) => Resize(new Vector2(width, height));

    /// <summary>Sets both anchors and the pivot to the same point of the parent, and the position as the distance from there.</summary>
    public RectTransform Place(Vector2 at, Vector2 position, Vector2 size)
    {
        anchorMin = at;
        anchorMax = at;
        pivot = at;
        sizeDelta = size;
        (anchoredX, anchoredY) = (position.X, position.Y);
        Resettle();
        return this;
    }

    /// <summary>Fills the parent but for margins.</summary>
    public RectTransform Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new Vector2(-left - right, -bottom - top);
        anchoredX = left + sizeDelta.X * pivot.X;
        anchoredY = bottom + sizeDelta.Y * pivot.Y;
        Resettle();
        return this;
    }

    Rect ParentBounds => Parent is RectTransform parent ? parent.Bounds : default;
    Vector2 AnchorSpan => (anchorMax - anchorMin) * ParentBounds.Size;

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;

        field = value;
        Resettle();
    }

    void Settle()
    {
        if (!rectIsStale)
            return;

        rectIsStale = false;
        Rect parent = ParentBounds;
        size = (anchorMax - anchorMin) * parent.Size + sizeDelta;
        reference = parent.Min + (anchorMin + (anchorMax - anchorMin) * pivot) * parent.Size;
        position = new Vec3(reference.X + anchoredX, reference.Y + anchoredY, position.Z);
    }

    void Resettle()
    {
        if (rectIsStale)
            return;

        rectIsStale = true;
        ResizeListener?.HasResized();
        Layout.Changed(this);
        Moved();
        foreach (Transform child in this)
            if (child is RectTransform rect)
                rect.Resettle();
    }

    private protected override void ParentChanged() => Resettle();
}

/// <summary>Is told when the rectangle of its object may have another size.</summary>
interface IResized
{
    void HasResized();
}
