using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// At most <see cref="Capacity"/> reusable objects: those in use as an ordered list, the released ones on a stack.
/// An object comes back from <see cref="Alloc"/> as it was released.
/// </summary>
public sealed partial class FixedPool<T> : IEnumerable<T> where T : class
{
    public delegate T TAllocator(FixedPool<T> pool);

    readonly T?[] _Cache;
    readonly T[] _Pool;
    int _FreeCount;
    int _Count;

    public FixedPool() => _Cache = _Pool = [];

    public FixedPool(int capacity) : this(capacity, 0, null) { }

    public FixedPool(int capacity, int reserveCount, TAllocator? allocator)
    {
        if (capacity < 1 || reserveCount < 0)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. invalid param. capacity = {capacity}, reserveCount = {reserveCount}");
        if (capacity < reserveCount)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. capacity < reserveCount. capacity = {capacity}, reserveCount = {reserveCount}");

        _Cache = new T?[capacity];
        _Pool = new T[capacity];
        Allocator = allocator;
        if (reserveCount > 0)
            ReserveAdd(reserveCount);
    }

    public int Capacity => _Pool.Length;

    /// <summary>Objects made and still owned, in use or free.</summary>
    public int AllocCount => _Count + _FreeCount;

    public int Count => _Count;
    public bool IsAvailablePool => _Count < Capacity;
    public TAllocator? Allocator { get; set; }
    public T this[int idx] => _Pool[idx];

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
        _Pool[_Count++] = item;
        return item;
    }

    void CheckRoom(string operation = "Add")
    {
        if (_Count >= Capacity)
            throw new OverflowException($"ERROR: FixedPool.{operation}() failed. capacity = {Capacity}, count = {_Count}");
    }

    T Take()
    {
        if (_FreeCount == 0)
            ReserveAdd(1);
        return _Cache[--_FreeCount]!;
    }

    void Release(T item) => _Cache[_FreeCount++] = item;

    public void RemoveAt(int idx)
    {
        if (idx < 0 || idx >= _Count)
            throw new ArgumentOutOfRangeException($"ERROR: FixedPool.RemoveAt() failed. idx = {idx}, count = {_Count}");

        Release(_Pool[idx]);
        _Count--;
        Array.Copy(_Pool, idx + 1, _Pool, idx, _Count - idx);
    }

    /// <summary>Releases every object in use.</summary>
    public void Clear()
    {
        for (int i = 0; i < _Count; i++)
            Release(_Pool[i]);
        _Count = 0;
    }

    /// <summary>Equal objects may change places.</summary>
    public void Sort(Comparison<T> comparison) => Sort(0, _Count, comparison);
    public void Sort(int startIdx, int count, Comparison<T> comparison) => _Pool.AsSpan(startIdx, count).Sort(comparison);

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Follows the pool as it changes: it ends at the first index that is no longer in use.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        readonly FixedPool<T> pool;
        int idx = -1;

        internal Enumerator(FixedPool<T> pool) => this.pool = pool;

        public readonly T Current => pool._Pool[idx];
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++idx < pool._Count;
        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}
