namespace Glimmerix.Util;

/// <summary>A linked list of values that reuses its nodes. A removed node keeps its value until it is taken again.</summary>
public sealed class CachedList<T> : CachedPool<T>, ICloneable
{
    static readonly TAllocator kEMPTY = _ => default!;

    public CachedList() : base(kEMPTY) { }
    public CachedList(int capacity) : base(capacity, kEMPTY) { }

    public LinkedListNode<T> AddFirst(T value) => Write(AllocFirst(), value);
    public LinkedListNode<T> AddLast(T value) => Write(AllocLast(), value);
    public LinkedListNode<T> AddBefore(LinkedListNode<T> next, T value) => Write(AllocBefore(next), value);
    public LinkedListNode<T> AddAfter(LinkedListNode<T> previous, T value) => Write(AllocAfter(previous), value);

    static LinkedListNode<T> Write(LinkedListNode<T> node, T value)
    {
        node.Value = value;
        return node;
    }

    public static CachedList<T> Copy(CachedList<T> src)
    {
        var copy = new CachedList<T>(src.Capacity);
        foreach (T value in src.AccessPool)
            copy.AddLast(value);
        return copy;
    }

    public CachedList<T> Clone() => Copy(this);
    object ICloneable.Clone() => Copy(this);

    public void CopyTo(T[] array, int index)
    {
        if (index + Count > array.Length)
            throw new ArgumentOutOfRangeException($"ERROR: CachedPool.CopyTo() failed. out of range(dst len = {array.Length}, end idx = {index + Count})");
        AccessPool.CopyTo(array, index);
    }

    /// <summary>Moves the values of a buffer to the end of this list.</summary>
    public void Poll(CachedList<T>? buffer)
    {
        if (buffer == null)
            return;

        foreach (T value in buffer.AccessPool)
            AddLast(value);
        buffer.Clear();
    }
}
