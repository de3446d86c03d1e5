namespace Glimmerix.Engine;

/// <summary>Where the cells of a list begin and end, in units from its start. In an endless list they go on in both directions.</summary>
sealed class ListRuler
{
    float[] starts = [0];
    float spacing, after;

    public int Count { get; private set; }
    public bool IsEndless { get; private set; }

    /// <summary>The length of the list with its padding. In an endless list it is the length of one round.</summary>
    public float Length => IsEndless ? Round : Math.Max(0, starts[Count] - (Count > 0 ? spacing : 0) + after);

    float Round => starts[Count] - starts[0];

    public void Measure(RecyclingList list, IListSource? source, float before, float after)
    {
        Count = source?.GetNumberOfCells(list) ?? 0;
        (spacing, this.after) = (list.Spacing, after);
        if (starts.Length <= Count)
            starts = new float[Math.Max(Count + 1, starts.Length * 2)];

        starts[0] = list.IsEndless ? 0 : before;
        for (int i = 0; i < Count; i++)
            starts[i + 1] = starts[i] + source!.GetCellViewSize(list, i) + spacing;

        IsEndless = list.IsEndless && Round > 0;
    }

    public int DataIndex(int cell) => IsEndless ? cell - Rounds(cell) * Count : cell;

    public float Start(int cell) => starts[DataIndex(cell)] + (IsEndless ? Rounds(cell) * Round : 0);

    public float Size(int cell)
    {
        int index = DataIndex(cell);
        return starts[index + 1] - starts[index] - spacing;
    }

    /// <summary>The first cell that ends after a place.</summary>
    public int CellAfter(float place)
    {
        if (Count == 0)
            return 0;

        int rounds = IsEndless ? (int)MathF.Floor(place / Round) : 0;
        int index = Array.BinarySearch(starts, 0, Count, place - rounds * Round);
        int cell = (index < 0 ? Math.Max(0, ~index - 1) : index) + rounds * Count;
        return Start(cell) + Size(cell) > place ? cell : cell + 1;
    }

    int Rounds(int cell) => (int)Math.Floor((double)cell / Count);
}
