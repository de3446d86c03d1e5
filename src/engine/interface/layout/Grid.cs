using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Things of one size in rows and columns, from the upper left corner on.</summary>
public sealed class Grid : LayoutGroup
{
    Vector2 cellSize = new(100, 100), spacing;
    int columns;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>How many stand side by side. With 0, as many as there is room for.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    private protected override (float Min, float Wanted) Measure(Axis axis)
    {
        int count = Members.Count;
        if (count == 0)
            return (Padding.Both(axis), Padding.Both(axis));

        if (axis == Axis.X)
        {
            // Without a fixed number of columns any width would do. About as many columns as rows look best.
            int wanted = columns > 0 ? Math.Min(columns, count) : (int)MathF.Ceiling(MathF.Sqrt(count));
            return (Span(columns > 0 ? wanted : 1, axis), Span(wanted, axis));
        }

        float height = Span(Shape(count).Rows, axis);
        return (height, height);
    }

    internal override void Arrange(Axis axis)
    {
        List<RectTransform> members = Members;
        if (members.Count == 0)
            return;

        (int across, int down) = Shape(members.Count);
        float size = Along(cellSize, axis), step = size + Along(spacing, axis);
        float free = Room(axis) - (Span(axis == Axis.X ? across : down, axis) - Padding.Both(axis));
        float start = Padding.Before(axis) + free * Along(Align, axis);
        for (int i = 0; i < members.Count; i++)
        {
            int place = axis == Axis.X ? i % across : down - 1 - i / across;
            Put(members[i], axis, start + place * step, size);
        }
    }

    (int Columns, int Rows) Shape(int count)
    {
        int across = columns > 0
            ? columns
            : Math.Max(1, (int)((Room(Axis.X) + spacing.X + 0.001f) / Math.Max(1, cellSize.X + spacing.X)));
        across = Math.Min(across, count);
        return (across, (count + across - 1) / across);
    }

    float Span(int cells, Axis axis) => cells * (Along(cellSize, axis) + Along(spacing, axis)) - Along(spacing, axis) + Padding.Both(axis);
}
