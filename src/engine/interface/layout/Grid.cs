using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Things of one size in rows and columns, from the upper left corner on.</summary>
public sealed class Grid : LayoutGroup
{
    Vector2 cellSize = new(100, 100), spacing;
    int columns, rows;
    bool downFirst;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>How many stand side by side. With 0 here and in <see cref="Rows"/>, as many as there is room for.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    public int Rows { get => rows; set => Set(ref rows, value); }

    /// <summary>Whether a column is filled before the next one begins.</summary>
    public bool DownFirst { get => downFirst; set => Set(ref downFirst, value); }

    private protected override (float Min, float Wanted) Measure(Axis axis)
    {
        int count = Members.Count;
        if (count == 0)
            return (Padding.Both(axis), Padding.Both(axis));

        if (axis == Axis.X)
        {
            // Without a fixed number of rows or columns any width would do. About as many columns as rows look best.
            bool isFixed = columns > 0 || rows > 0;
            int wanted = isFixed ? Shape(count).Columns : (int)MathF.Ceiling(MathF.Sqrt(count));
            return (Span(isFixed ? wanted : 1, axis), Span(wanted, axis));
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
            int place = axis == Axis.X
                ? downFirst ? i / down : i % across
                : down - 1 - (downFirst ? i % down : i / across);
            Put(members[i], axis, start + place * step, size);
        }
    }

    (int Columns, int Rows) Shape(int count)
    {
        int across = columns;
        if (across <= 0)
        {
            across = rows > 0
                ? (count + rows - 1) / rows
                : Math.Max(1, (int)((Room(Axis.X) + spacing.X + 0.001f) / Math.Max(1, cellSize.X + spacing.X)));
        }

        across = Math.Min(across, count);
        return (across, (count + across - 1) / across);
    }

    float Span(int cells, Axis axis) => cells * (Along(cellSize, axis) + Along(spacing, axis)) - Along(spacing, axis) + Padding.Both(axis);
}
