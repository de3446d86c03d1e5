using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// What <see cref="FastArray{T}"/> and <see cref="FastValueArray{T}"/> share: a list over one backing array that only
/// a growth replaces. The indexer reaches every slot of that array, also those at and behind <see cref="Count"/>.
/// </summary>
public abstract partial class ReusedArray<T> : IList<T>, ICloneable
{
    /// <summary>Makes the item for one slot.</summary>
    public delegate T Creator(int idx);

    static readonly string kNAME = typeof(T).IsValueType ? "FastValueArray" : "FastArray";

    private protected T[] pool;
    private protected int count;

    /// <summary>Set in arrays that must not grow by themselves.</summary>
    private protected bool fix;

    private protected ReusedArray(T[] pool, int count)
    {
        this.pool = pool;
        this.count = count;
    }

    private protected ReusedArray(int capacity) => pool = new T[Math.Max(capacity, 1)];

    /// <summary>The backing array itself.</summary>
    public T[] Pool => pool;

    public int Capacity => pool.Length;
    public int Count => count;
    public bool IsReadOnly => false;

    public T this[int idx]
    {
        get => pool[idx];
        set => pool[idx] = value;
    }

    /// <summary>Makes room for exactly this many items, in a fixed array too.</summary>
    public void Reserve(int reserveCount)
    {
        if (reserveCount <= pool.Length)
            return;

        var larger = new T[reserveCount];
        Array.Copy(pool, larger, count);
        pool = larger;
    }

    public void Resize(int count)
    {
        if (count > pool.Length)
            AllocateMore(count);
        this.count = count;
    }

    public void Add(T item)
    {
        T[] items = pool;
        int idx = count;
        if ((uint)idx < (uint)items.Length)
        {
            items[idx] = item;
            count = idx + 1;
        }
        else
        {
            AddToLarger(item);
        }
    }

    void AddToLarger(T item)
    {
        AllocateMore(count + 1);
        pool[count++] = item;
    }

    public void AddAt(T item, int idx)
    {
        if (count >= pool.Length)
            AllocateMore(count + 1);
        Array.Copy(pool, idx, pool, idx + 1, count - idx);
        pool[idx] = item;
        count++;
    }

    public void Insert(int index, T item) => AddAt(item, index);

    public void AddRange(T[] items, int start, int count)
    {
        for (int i = start; i < start + count; i++)
            Add(items[i]);
    }

    public bool Remove(T item)
    {
        int idx = IndexOf(item);
        if (idx < 0)
            return false;
        RemoveAt(idx);
        return true;
    }

    public void RemoveAt(int idx)
    {
        if (!typeof(T).IsValueType)
            pool[idx] = default!;

        int behind = --count - idx;
        if (behind > 0)
            Array.Copy(pool, idx + 1, pool, idx, behind);
    }

    public void Clear()
    {
        Forget(0, count);
        count = 0;
    }

    // Values may stay in their slots; objects would be kept alive by them.
    void Forget(int idx, int count)
    {
        if (!typeof(T).IsValueType)
            Array.Clear(pool, idx, count);
    }

    public bool Contains(T item) => IndexOf(item) != -1;

    public int IndexOf(T item) => IndexOf(item, 0, count);

    public int IndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx; i < startIdx + count; i++)
        {
            if (EqualityComparer<T>.Default.Equals(item, pool[i]))
                return i;
        }

        return -1;
    }

    /// <summary>Equal items may change places.</summary>
    public void Sort(Comparison<T> comparison) => Sort(0, count, comparison);
    public void Sort(int startIdx, int count, Comparison<T> comparison) => pool.AsSpan(startIdx, count).Sort(comparison);

    public void CopyTo(T[] array, int arrayIndex)
    {
        if (array == null)
            throw new ArgumentNullException($"ERROR: {kNAME}.CopyTo() failed. array is null");
        if (arrayIndex < 0)
            throw new ArgumentOutOfRangeException($"ERROR: {kNAME}.CopyTo() failed. arrayIndex is negative:{arrayIndex}");
        if (arrayIndex >= array.Length)
            throw new ArgumentException($"ERROR: {kNAME}.CopyTo() failed. invalid arrayIndex:{arrayIndex}, array.Length:{array.Length}");

        int room = array.Length - arrayIndex;
        if (room < count)
            throw new ArgumentException(
                $"ERROR: {kNAME}.CopyTo() failed. remain array size:{room}, list.Count:{count}, "
                + $"arrayIndex:{arrayIndex}, array.Length:{array.Length}");

        Array.Copy(pool, 0, array, arrayIndex, count);
    }

    /// <summary>A growable copy, also of a fixed array.</summary>
    public abstract object Clone();

    void AllocateMore(int needed)
    {
        if (fix)
            throw new OverflowException($"ERROR: {kNAME}.AllocateMore() failed. capacity:{pool.Length}, count:{count}");
        Reserve(Math.Max(needed, Math.Max(32, count * 2)));
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Visits as many slots as there were items at its first step, whatever happens to the array meanwhile.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        readonly ReusedArray<T> array;
        int idx = -1;
        int end = -1;

        internal Enumerator(ReusedArray<T> array) => this.array = array;

        public readonly T Current => array.pool[idx];
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (end < 0)
                end = array.count;
            return ++idx < end;
        }

        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}
