namespace Glimmerix.Ui.Kit;

/// <summary>A growing list whose array is handed to meshes as it is. What lies in the array behind <see cref="size"/> is stale.</summary>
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
        // Grows as if they came one by one, so that lists filled side by side keep arrays of the same length.
        while (size + items.Length > buffer.Length)
            Reserve(Math.Max(LeastGrowth, buffer.Length * 2));

        items.CopyTo(buffer.AsSpan(size));
        size += items.Length;
    }

    /// <summary>Makes room for exactly so many. Never shrinks.</summary>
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
