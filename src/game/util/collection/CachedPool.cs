using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// A linked list whose nodes and items are made ahead of their use: taking and giving back only moves a node between
/// the free ones and the list in use. An item keeps its state while it is free.
/// </summary>
public partial class CachedPool<T> : IEnumerable<T>
{
    public delegate T TAllocator(CachedPool<T> pool);

    public const int DEFAULT_CAPACITY = 16;

    /// <summary>The node given back last, which is taken first.</summary>
    CachedNode<T>? free;

    int made;

    public CachedPool() { }
    public CachedPool(TAllocator allocator) => Allocator = allocator;
    public CachedPool(int capacity, TAllocator allocator) : this(allocator) => Reserve(capacity);

    public TAllocator? Allocator { get; set; }

    /// <summary>Items made so far, unless a smaller <see cref="Reserve"/> lowered it.</summary>
    public int Capacity { get; private set; }

    public int Count { get; private set; }
    public CachedNode<T>? First { get; private set; }
    public CachedNode<T>? Last { get; private set; }

    /// <summary>Makes items up to this capacity. A smaller capacity drops none.</summary>
    public void Reserve(int reserveCount)
    {
        for (int i = Capacity; i < reserveCount; i++)
        {
            TAllocator make = Allocator ?? throw new InvalidOperationException("ERROR: CachedPool.Reserve() failed. the allocator is null");
            free = new CachedNode<T>(this, make(this)) { NextFree = free };
            made++;
        }

        Capacity = reserveCount;
    }

    CachedNode<T> PopCache()
    {
        if (free == null)
            Reserve(Math.Max(DEFAULT_CAPACITY, Capacity * 2));

        CachedNode<T> node = free!;
        free = node.NextFree;
        return node;
    }

    public CachedNode<T> AllocLast() => Link(Last, null);

    CachedNode<T> Link(CachedNode<T>? previous, CachedNode<T>? next)
    {
        CachedNode<T> node = PopCache();
        node.IsInUse = true;
        Count++;

        // A free node has no neighbours.
        if (previous == null)
            First = node;
        else
            (node.previous = previous).next = node;
        if (next == null)
            Last = node;
        else
            (node.next = next).previous = node;
        return node;
    }

    CachedNode<T> Own(CachedNode<T> node) => node.Owner == this && node.IsInUse
        ? node
        : throw new ArgumentException("ERROR: CachedPool: the node is not in use in this list");

    public CachedNode<T>? Find(T value)
    {
        CachedNode<T>? node = First;
        while (node != null && !EqualityComparer<T>.Default.Equals(node.Value, value))
            node = node.next;
        return node;
    }

    public void Remove(CachedNode<T> node)
    {
        (CachedNode<T>? previous, CachedNode<T>? next) = (Own(node).previous, node.next);
        if (previous == null)
            First = next;
        else
            previous.next = next;
        if (next == null)
            Last = previous;
        else
            next.previous = previous;

        node.IsInUse = false;
        node.previous = node.next = null;
        node.NextFree = free;
        free = node;
        Count--;
    }

    public bool Remove(T value)
    {
        CachedNode<T>? node = Find(value);
        if (node != null)
            Remove(node);
        return node != null;
    }

    /// <summary>Gives every node back.</summary>
    public void Clear()
    {
        while (First != null)
            Remove(First);
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Walks the values in use. The current one may be removed meanwhile.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        CachedNode<T>? next;

        internal Enumerator(CachedPool<T> pool)
        {
            next = pool.First;
            Current = default!;
        }

        public T Current { get; private set; }
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (next == null)
                return false;

            Current = next.Value;
            next = next.next;
            return true;
        }

        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}
