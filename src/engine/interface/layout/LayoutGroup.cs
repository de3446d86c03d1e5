using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// Arranges the objects directly below its own, in their order, the same way in every language. Inactive ones take no room.
/// </summary>
public abstract class LayoutGroup : Component, ISized
{
    readonly List<RectTransform> members = [];
    Margins padding;
    Vector2 align = new(0, 1);

    /// <summary>Room left free along the edges.</summary>
    public Margins Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Where the members stand if there is more room than they need: (0, 0) is lower left, (1, 1) upper right.</summary>
    public Vector2 Align { get => align; set => Set(ref align, value); }

    public float MinSize(Axis axis) => Measure(axis).Min;
    public float WantedSize(Axis axis) => Measure(axis).Wanted;

    internal abstract void Arrange(Axis axis);

    /// <summary>The least it needs and what it wants, padding included.</summary>
    private protected abstract (float Min, float Wanted) Measure(Axis axis);

    /// <summary>The objects that are arranged. The next call reuses the same list.</summary>
    private protected List<RectTransform> Members
    {
        get
        {
            members.Clear();
            for (int i = 0; i < Transform.ChildCount; i++)
            {
                SceneObject child = Transform[i].Object;
                if (child is { Active: true, Rect: { } place } && child.Get<LayoutElement>() is not { Ignored: true, Enabled: true })
                    members.Add(place);
            }

            return members;
        }
    }

    /// <summary>The room inside the padding.</summary>
    private protected float Room(Axis axis) => Math.Max(0, Along(Object.Rect!.Size, axis) - padding.Both(axis));

    private protected static float Along(Vector2 pair, Axis axis) => axis == Axis.X ? pair.X : pair.Y;

    /// <summary>Puts a member's lower or left edge at a distance from this object's, and gives it a size.</summary>
    private protected void Put(RectTransform member, Axis axis, float start, float size)
    {
        if (axis == Axis.X)
        {
            member.AnchorMin = member.AnchorMin with { X = 0 };
            member.AnchorMax = member.AnchorMax with { X = 0 };
            member.SizeDelta = member.SizeDelta with { X = size };
            member.AnchoredPosition = member.AnchoredPosition with { X = start + size * member.Pivot.X };
        }
        else
        {
            member.AnchorMin = member.AnchorMin with { Y = 0 };
            member.AnchorMax = member.AnchorMax with { Y = 0 };
            member.SizeDelta = member.SizeDelta with { Y = size };
            member.AnchoredPosition = member.AnchoredPosition with { Y = start + size * member.Pivot.Y };
        }
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        if (Owner != null)
            Layout.Changed(Transform);
    }

    protected internal override void Enabling()
    {
        if (Object.Rect is not { } rect)
            return;

        rect.Group = this;
        Layout.Changed(rect);
    }

    protected internal override void Disabling()
    {
        if (Object.Rect is { } rect)
            rect.Group = null;
    }
}
