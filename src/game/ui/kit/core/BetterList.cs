namespace Glimmerix.Ui.Kit;

/// <summary>A list whose array is passed to meshes directly. Elements from the index <see cref="size"/> on are invalid.</summary>
public sealed partial class BetterList<T>
{
    const int LeastGrowth = 32;

    public T[] buffer;
    public int size;

    public BetterList(int capacity = 0) => buffer = capacity > 0 ? new T[capacity] : [];

    public int Capacity => buffer.Length;

    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    public ReadOnlySpan<T> Items => buffer.AsSpan(0, size);

    public void Add(T item)
    {
        if (size == buffer.Length)
            Reserve(Math.Max(LeastGrowth, size * 2));

        buffer[size++] = item;
    }

    public void AddRange(ReadOnlySpan<T> items)
    {
        // Grows as if the items were added one by one. So lists that are filled in parallel have arrays of the same length.
        while (size + items.Length > buffer.Length)
            Reserve(Math.Max(LeastGrowth, buffer.Length * 2));

        items.CopyTo(buffer.AsSpan(size));
        size += items.Length;
    }

    /// <summary>Enlarges the array to exactly this capacity. It never shrinks.</summary>
    public void Reserve(int capacity)
    {
        if (buffer.Length < capacity)
            Array.Resize(ref buffer, capacity);
    }

    public void Clear() => size = 0;

    public void ClearAndFillDefault()
    {
        Array.Clear(buffer, 0, size);
        size = 0;
    }

    public int IndexOf(T item) => Array.IndexOf(buffer, item, 0, size);
    public bool Contains(T item) => IndexOf(item) >= 0;

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        if ((uint)index >= (uint)size)
            return;

        size--;
        Array.Copy(buffer, index + 1, buffer, index, size - index);
        buffer[size] = default!;
    }
}
