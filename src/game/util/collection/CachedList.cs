namespace Glimmerix.Util;

/// <summary>A linked list of values that reuses its nodes. A removed node keeps its value until it is taken again.</summary>
public sealed class CachedList<T> : CachedPool<T>, ICloneable
{
    static readonly TAllocator kEMPTY = _ => default!;

    public CachedList() : base(kEMPTY) { }
    public CachedList(int capacity) : base(capacity, kEMPTY) { }

    public CachedNode<T> AddFirst(T value) => Write(AllocFirst(), value);
    public CachedNode<T> AddLast(T value) => Write(AllocLast(), value);
    public CachedNode<T> AddBefore(CachedNode<T> next, T value) => Write(AllocBefore(next), value);
    public CachedNode<T> AddAfter(CachedNode<T> previous, T value) => Write(AllocAfter(previous), value);

    static CachedNode<T> Write(CachedNode<T> node, T value)
    {
        node.Value = value;
        return node;
    }

    public static CachedList<T> Copy(CachedList<T> src)
    {
        var copy = new CachedList<T>(src.Capacity);
        foreach (T value in src)
            copy.AddLast(value);
        return copy;
    }

    public CachedList<T> Clone() => Copy(this);
    object ICloneable.Clone() => Copy(this);

    public void CopyTo(T[] array, int index)
    {
        if (index + Count > array.Length)
            throw new ArgumentOutOfRangeException(
                $"ERROR: CachedPool.CopyTo() failed. out of range(dst len = {array.Length}, end idx = {index + Count})");
        ArgumentOutOfRangeException.ThrowIfNegative(index);

        foreach (T value in this)
            array[index++] = value;
    }

    /// <summary>Moves the values of a buffer to the end of this list.</summary>
    public void Poll(CachedList<T>? buffer)
    {
        if (buffer == null)
            return;

        foreach (T value in buffer)
            AddLast(value);
        buffer.Clear();
    }
}
