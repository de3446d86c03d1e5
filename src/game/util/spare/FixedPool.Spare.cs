namespace Glimmerix.Util;

public sealed partial class FixedPool<T>
{
    public int FreeCount => _FreeCount;

    /// <summary>Makes as many objects as there is room for, up to the wanted number.</summary>
    public void ReserveAddSafe(int reserveCount) => ReserveAdd(Math.Min(reserveCount, Capacity - AllocCount));

    public T AllocAt(int idx)
    {
        if (idx < 0 || idx > _Count)
            throw new ArgumentOutOfRangeException($"ERROR: FixedPool.AddAt() failed. idx = {idx}, count = {_Count}");

        CheckRoom("AddAt");
        T item = Take();
        Array.Copy(_Pool, idx, _Pool, idx + 1, _Count - idx);
        _Pool[idx] = item;
        _Count++;
        return item;
    }

    public bool Remove(T item)
    {
        int idx = IndexOf(item);
        if (idx < 0)
            return false;
        RemoveAt(idx);
        return true;
    }

    public void RemoveRange(int startIdx, int count)
    {
        int endIdx = startIdx + count;
        if (startIdx >= _Count || endIdx > _Count)
            throw new ArgumentOutOfRangeException(
                $"ERROR: FixedPool.RemoveRange() failed. start idx = {startIdx}, end idx = {endIdx}, count = {_Count}");

        for (int i = startIdx; i < endIdx; i++)
            Release(_Pool[i]);
        Array.Copy(_Pool, endIdx, _Pool, startIdx, _Count - endIdx);
        _Count -= count;
    }

    /// <summary>Drops every object: the next <see cref="Alloc"/> makes a new one.</summary>
    public void Purge()
    {
        Array.Clear(_Cache);
        Array.Clear(_Pool);
        _Count = _FreeCount = 0;
    }

    public bool Contains(T item) => IndexOf(item) != -1;

    /// <summary>Finds this very object, not an equal one.</summary>
    public int IndexOf(T item) => IndexOf(item, 0, _Count);

    public int IndexOf(T item, int startIdx)
    {
        if (startIdx > _Count)
            throw new IndexOutOfRangeException($"ERROR: FixedPool.IndexOf(startIdx) failed. start idx = {startIdx}, count = {_Count}");
        return IndexOf(item, startIdx, _Count - startIdx);
    }

    public int IndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx; i < startIdx + count; i++)
        {
            if (ReferenceEquals(_Pool[i], item))
                return i;
        }

        return -1;
    }

    public int LastIndexOf(T item) => LastIndexOf(item, 0, _Count);

    public int LastIndexOf(T item, int startIdx)
    {
        if (startIdx > _Count)
            throw new IndexOutOfRangeException($"ERROR: FixedPool.LastIndexOf(startIdx) failed. start idx = {startIdx}, count = {_Count}");
        return LastIndexOf(item, startIdx, _Count - startIdx);
    }

    public int LastIndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx + count - 1; i >= startIdx; i--)
        {
            if (ReferenceEquals(_Pool[i], item))
                return i;
        }

        return -1;
    }

    public int BinarySearch<U>(U item, SearchComparison<T, U> comparison) => BinarySearch(0, _Count, item, comparison);

    public int BinarySearch<U>(int startIdx, int count, U item, SearchComparison<T, U> comparison) =>
        comparison.Find(_Pool, startIdx, count, item);

    public void Reverse() => Reverse(0, _Count);
    public void Reverse(int startIdx, int count) => Array.Reverse(_Pool, startIdx, count);

    public void ForEach(Action<T> action)
    {
        for (int i = 0; i < _Count; i++)
            action(_Pool[i]);
    }

    /// <summary>The backing array itself, as long as <see cref="Capacity"/>.</summary>
    public T[] ToArray() => _Pool;

    /// <summary>A new array of just the objects in use.</summary>
    public T[] Trim() => _Pool[.._Count];
}
