using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// At most <see cref="Capacity"/> reusable objects: those in use as an ordered list, the released ones on a stack.
/// An object comes back from <see cref="Alloc"/> as it was released.
/// </summary>
public sealed partial class FixedPool<T> : IEnumerable<T> where T : class
{
    public delegate T TAllocator(FixedPool<T> pool);

    readonly T?[] cache;
    readonly T[] pool;
    int freeCount;
    int count;

    public FixedPool() => cache = pool = [];

    public FixedPool(int capacity) : this(capacity, 0, allocator: null) { }

    public FixedPool(int capacity, int reserveCount, TAllocator? allocator)
    {
        if (capacity < 1 || reserveCount < 0)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. invalid param. capacity = {capacity}, reserveCount = {reserveCount}");
        if (capacity < reserveCount)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. capacity < reserveCount. capacity = {capacity}, reserveCount = {reserveCount}");

        cache = new T?[capacity];
        pool = new T[capacity];
        Allocator = allocator;
        if (reserveCount > 0)
            ReserveAdd(reserveCount);
    }

    public int Capacity => pool.Length;

    /// <summary>Objects made and still owned, in use or free.</summary>
    public int AllocCount => count + freeCount;

    public int Count => count;
    public bool IsAvailablePool => count < Capacity;
    public TAllocator? Allocator { get; set; }
    public T this[int idx] => pool[idx];

    /// <summary>Makes objects ahead of their use.</summary>
    public void ReserveAdd(int reserveCount)
    {
        if (AllocCount + reserveCount > Capacity)
            throw new OverflowException(
                $"ERROR: FixedPool.ReserveAdd() failed. capacity = {Capacity}, alloc count = {AllocCount}, "
                + $"add count = {reserveCount}, alloc count + add count = {AllocCount + reserveCount}");
        if (Allocator == null)
            throw new InvalidOperationException("ERROR: FixedPool.ReserveAdd() failed. the allocator is null");

        for (int i = 0; i < reserveCount; i++)
            Release(Allocator(this));
    }

    public T Alloc()
    {
        CheckRoom();
        T item = Take();
        pool[count++] = item;
        return item;
    }

    void CheckRoom(string operation = "Add")
    {
        if (count >= Capacity)
            throw new OverflowException($"ERROR: FixedPool.{operation}() failed. capacity = {Capacity}, count = {count}");
    }

    T Take()
    {
        if (freeCount == 0)
            ReserveAdd(1);
        return cache[--freeCount]!;
    }

    void Release(T item) => cache[freeCount++] = item;

    public void RemoveAt(int idx)
    {
        if (idx < 0 || idx >= count)
            throw new ArgumentOutOfRangeException($"ERROR: FixedPool.RemoveAt() failed. idx = {idx}, count = {count}");

        Release(pool[idx]);
        count--;
        Array.Copy(pool, idx + 1, pool, idx, count - idx);
    }

    /// <summary>Releases every object in use.</summary>
    public void Clear()
    {
        for (int i = 0; i < count; i++)
            Release(pool[i]);
        count = 0;
    }

    /// <summary>Equal objects may change places.</summary>
    public void Sort(Comparison<T> comparison) => Sort(0, count, comparison);
    public void Sort(int startIdx, int count, Comparison<T> comparison) => pool.AsSpan(startIdx, count).Sort(comparison);

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Follows the pool as it changes: it ends at the first index that is no longer in use.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        readonly FixedPool<T> pool;
        int idx = -1;

        internal Enumerator(FixedPool<T> pool) => this.pool = pool;

        public readonly T Current => pool.pool[idx];
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++idx < pool.count;
        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}
