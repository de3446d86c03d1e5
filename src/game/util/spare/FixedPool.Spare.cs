/*
 * Extends a pool of limited size whose objects in use fill the first count slots of its backing
 * array without gaps. Inserting and removing shift the objects behind the place, so an index is
 * only good until the next such change. Searches compare references and return -1 when the object
 * is not there.
 */
namespace Glimmerix.Util;

public sealed partial class FixedPool<T>
{
    public int FreeCount => freeCount;

    /// <summary>Makes as many objects as there is room for, up to the wanted number.</summary>
    public void ReserveAddSafe(int reserveCount) => ReserveAdd(Math.Min(reserveCount, Capacity - AllocCount));

    public T AllocAt(int idx)
    {
        // An idx equal to count is allowed and appends.
        if (idx < 0 || idx > count)
            throw new ArgumentOutOfRangeException($"ERROR: FixedPool.AddAt() failed. idx = {idx}, count = {count}");

        // Room is checked before an object is taken, because the shift below writes to the slot
        // after the last object in use.
        CheckRoom("AddAt");
        T item = Take();
        // With count 4 and idx 1, the three objects in slots 1 to 3 move to 2 to 4. Array.Copy
        // copes with the overlap.
        Array.Copy(pool, idx, pool, idx + 1, count - idx);
        pool[idx] = item;
        count++;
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
        // With 5 objects, startIdx 1 and count 2, endIdx is 3: objects 1 and 2 are released, 3 and
        // 4 move to slots 1 and 2, and 3 remain. A startIdx equal to the pool's count throws, even
        // for an empty range.
        int endIdx = startIdx + count;
        if (startIdx >= this.count || endIdx > this.count)
            throw new ArgumentOutOfRangeException(
                $"ERROR: FixedPool.RemoveRange() failed. start idx = {startIdx}, end idx = {endIdx}, count = {this.count}");

        // The release must come before the copy, which overwrites these slots.
        for (int i = startIdx; i < endIdx; i++)
            Release(pool[i]);
        Array.Copy(pool, endIdx, pool, startIdx, this.count - endIdx);
        this.count -= count;
    }

    /// <summary>Drops every object: the next <see cref="Alloc"/> makes a new one.</summary>
    public void Purge()
    {
        Array.Clear(cache);
        Array.Clear(pool);
        count = freeCount = 0;
    }

    public bool Contains(T item) => IndexOf(item) != -1;

    /// <summary>Finds this very object, not an equal one.</summary>
    public int IndexOf(T item) => IndexOf(item, 0, count);

    public int IndexOf(T item, int startIdx)
    {
        // A startIdx equal to count passes and searches nothing, which gives -1.
        if (startIdx > count)
            throw new IndexOutOfRangeException($"ERROR: FixedPool.IndexOf(startIdx) failed. start idx = {startIdx}, count = {count}");
        return IndexOf(item, startIdx, count - startIdx);
    }

    /// <summary>
    /// The parameter count is the length of the window and hides the field, so the window is not
    /// limited to the objects in use.
    /// </summary>
    public int IndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx; i < startIdx + count; i++)
        {
            if (ReferenceEquals(pool[i], item))
                return i;
        }

        return -1;
    }

    public int LastIndexOf(T item) => LastIndexOf(item, 0, count);

    /// <summary>
    /// Here startIdx is the lower end of the window, not the place where the backward search starts
    /// as in List. With startIdx 2 and 5 objects, slots 4, 3 and 2 are tried in that order.
    /// </summary>
    public int LastIndexOf(T item, int startIdx)
    {
        if (startIdx > count)
            throw new IndexOutOfRangeException($"ERROR: FixedPool.LastIndexOf(startIdx) failed. start idx = {startIdx}, count = {count}");
        return LastIndexOf(item, startIdx, count - startIdx);
    }

    public int LastIndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx + count - 1; i >= startIdx; i--)
        {
            if (ReferenceEquals(pool[i], item))
                return i;
        }

        return -1;
    }

    /// <summary>
    /// A binary search needs the objects sorted to suit the comparison beforehand.
    /// </summary>
    public int BinarySearch<U>(U item, SearchComparison<T, U> comparison) => BinarySearch(0, count, item, comparison);

    public int BinarySearch<U>(int startIdx, int count, U item, SearchComparison<T, U> comparison) =>
        comparison.Find(pool, startIdx, count, item);

    public void Reverse() => Reverse(0, count);
    public void Reverse(int startIdx, int count) => Array.Reverse(pool, startIdx, count);

    public void ForEach(Action<T> action)
    {
        // The field count is read on each pass, so an action that allocates or removes changes
        // which objects are visited.
        for (int i = 0; i < count; i++)
            action(pool[i]);
    }

    /// <summary>The backing array itself, as long as <see cref="Capacity"/>.</summary>
    public T[] ToArray() => pool;

    /// <summary>A new array of just the objects in use.</summary>
    public T[] Trim() => pool[..count];
}
