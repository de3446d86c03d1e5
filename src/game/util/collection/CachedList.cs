namespace Glimmerix.Util;

/// <summary>A linked list of values that reuses its nodes. A removed node keeps its value until it is taken again.</summary>
public sealed partial class CachedList<T> : CachedPool<T>, ICloneable
{
    static readonly TAllocator kEMPTY = _ => default!;

    public CachedList() : base(kEMPTY) { }
    public CachedList(int capacity) : base(capacity, kEMPTY) { }

    public CachedNode<T> AddLast(T value) => Write(AllocLast(), value);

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

    object ICloneable.Clone() => Copy(this);
}
