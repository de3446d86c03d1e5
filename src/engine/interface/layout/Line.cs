namespace Glimmerix.Engine;

/// <summary>Things side by side or one below the other.</summary>
public abstract class Line(Axis along) : LayoutGroup
{
    float spacing;
    Axes sizes;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Along which axes everything gets the size it wants. Along the others it keeps the size it has.</summary>
    public Axes Sizes { get => sizes; set => Set(ref sizes, value); }

    private protected override (float Min, float Wanted) Measure(Axis axis)
    {
        float min = 0, wanted = 0;
        List<RectTransform> members = Members;
        foreach (RectTransform member in members)
        {
            (float leastOfOne, float wantedOfOne) = Wish(member, axis);
            min = axis == along ? min + leastOfOne : Math.Max(min, leastOfOne);
            wanted = axis == along ? wanted + wantedOfOne : Math.Max(wanted, wantedOfOne);
        }

        float around = Padding.Both(axis) + (axis == along ? Math.Max(0, members.Count - 1) * spacing : 0);
        return (min + around, wanted + around);
    }

    internal override void Arrange(Axis axis)
    {
        if (axis == along)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    void ArrangeAlong(Axis axis)
    {
        List<RectTransform> members = Members;
        if (members.Count == 0)
            return;

        float min = 0, wanted = 0;
        foreach (RectTransform member in members)
        {
            (float leastOfOne, float wantedOfOne) = Wish(member, axis);
            (min, wanted) = (min + leastOfOne, wanted + wantedOfOne);
        }

        float left = Room(axis) - (members.Count - 1) * spacing - wanted;

        // If there is too little room, everything shrinks in proportion to what it can spare.
        float squeeze = left < 0 && wanted > min ? Math.Min(1, -left / (wanted - min)) : 0;
        float free = left + squeeze * (wanted - min);

        // Rows run to the right, columns downwards.
        bool upwards = axis == Axis.X;
        float place = Padding.Before(axis) + free * Along(Align, axis);
        for (int i = 0; i < members.Count; i++)
        {
            RectTransform member = members[upwards ? i : members.Count - 1 - i];
            (float leastOfOne, float wantedOfOne) = Wish(member, axis);
            float size = wantedOfOne - squeeze * (wantedOfOne - leastOfOne);
            Put(member, axis, place, size);
            place += size + spacing;
        }
    }

    void ArrangeAcross(Axis axis)
    {
        float room = Room(axis);
        foreach (RectTransform member in Members)
        {
            (float leastOfOne, float wantedOfOne) = Wish(member, axis);
            float size = Math.Clamp(room, leastOfOne, Math.Max(leastOfOne, wantedOfOne));
            Put(member, axis, Padding.Before(axis) + (room - size) * Along(Align, axis), size);
        }
    }

    (float Min, float Wanted) Wish(RectTransform member, Axis axis)
    {
        if ((sizes & (axis == Axis.X ? Axes.X : Axes.Y)) != 0)
            return (Layout.Min(member, axis), Layout.Wanted(member, axis));

        float size = Along(member.Size, axis);
        return (size, size);
    }
}

/// <summary>Things side by side, from left to right.</summary>
public sealed class Row() : Line(Axis.X);

/// <summary>Things one below the other.</summary>
public sealed class Column() : Line(Axis.Y);
