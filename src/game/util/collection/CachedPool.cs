namespace Glimmerix.Util;

/// <summary>
/// A linked list whose nodes and items are made ahead of their use: taking and giving back only moves a node between
/// the free list and the list in use. An item keeps its state while it is free.
/// </summary>
public class CachedPool<T>
{
    public delegate T TAllocator(CachedPool<T> pool);

    public const int DEFAULT_CAPACITY = 16;

    readonly LinkedList<T> Cache = new();
    readonly LinkedList<T> Pool = new();

    public CachedPool() { }
    public CachedPool(TAllocator allocator) => Allocator = allocator;
    public CachedPool(int capacity, TAllocator allocator) : this(allocator) => Reserve(capacity);

    public TAllocator? Allocator { get; set; }

    /// <summary>The free nodes; the last one is taken first.</summary>
    public LinkedList<T> AccessCache => Cache;

    /// <summary>The nodes in use, in the callers' order.</summary>
    public LinkedList<T> AccessPool => Pool;

    /// <summary>Items made so far, unless a smaller <see cref="Reserve"/> lowered it.</summary>
    public int Capacity { get; private set; }

    public int FreeCount => Cache.Count;
    public int Count => Pool.Count;
    public LinkedListNode<T>? First => Pool.First;
    public LinkedListNode<T>? Last => Pool.Last;

    /// <summary>Makes items up to this capacity. A smaller capacity drops none.</summary>
    public void Reserve(int reserveCount)
    {
        for (int i = Capacity; i < reserveCount; i++)
        {
            TAllocator make = Allocator ?? throw new InvalidOperationException("ERROR: CachedPool.Reserve() failed. the allocator is null");
            Cache.AddLast(make(this));
        }

        Capacity = reserveCount;
    }

    public LinkedListNode<T> PopCache()
    {
        if (Cache.Last == null)
            Reserve(Math.Max(DEFAULT_CAPACITY, Capacity * 2));

        LinkedListNode<T> node = Cache.Last!;
        Cache.Remove(node);
        return node;
    }

    public LinkedListNode<T> AllocFirst()
    {
        LinkedListNode<T> node = PopCache();
        Pool.AddFirst(node);
        return node;
    }

    public LinkedListNode<T> AllocLast()
    {
        LinkedListNode<T> node = PopCache();
        Pool.AddLast(node);
        return node;
    }

    public LinkedListNode<T> AllocBefore(LinkedListNode<T> next)
    {
        LinkedListNode<T> node = PopCache();
        Pool.AddBefore(next, node);
        return node;
    }

    public LinkedListNode<T> AllocAfter(LinkedListNode<T> previous)
    {
        LinkedListNode<T> node = PopCache();
        Pool.AddAfter(previous, node);
        return node;
    }

    public LinkedListNode<T>? Find(T value) => Pool.Find(value);
    public LinkedListNode<T>? FindLast(T value) => Pool.FindLast(value);

    public LinkedListNode<T>? Find(Predicate<T> match)
    {
        for (LinkedListNode<T>? node = Pool.First; node != null; node = node.Next)
        {
            if (match(node.Value))
                return node;
        }

        return null;
    }

    public LinkedListNode<T>? FindLast(Predicate<T> match)
    {
        for (LinkedListNode<T>? node = Pool.Last; node != null; node = node.Previous)
        {
            if (match(node.Value))
                return node;
        }

        return null;
    }

    public bool Contains(T value) => Pool.Find(value) != null;

    public void Remove(LinkedListNode<T> node)
    {
        Pool.Remove(node);
        Cache.AddLast(node);
    }

    public bool Remove(T value)
    {
        LinkedListNode<T>? node = Pool.Find(value);
        if (node != null)
            Remove(node);
        return node != null;
    }

    public void RemoveFirst() => Remove(Pool.First ?? throw Empty(nameof(RemoveFirst)));
    public void RemoveLast() => Remove(Pool.Last ?? throw Empty(nameof(RemoveLast)));

    static ArgumentException Empty(string operation) => new($"ERROR: CachedPool.{operation}() failed. the list is empty");

    /// <summary>Gives every node back.</summary>
    public void Clear()
    {
        while (Pool.First is { } node)
            Remove(node);
    }

    /// <summary>Drops every item.</summary>
    public void Purge()
    {
        Pool.Clear();
        Cache.Clear();
        Capacity = 0;
    }
}
