/*
 * Range operations, searches and copies for a list kept in a reusable array. The items are the
 * first count slots of pool, and slots behind them are spare. Several parameters are also named
 * count and hide the field, which is then written this.count. The shorter overloads pass the range
 * of used slots to the longer ones.
 */
namespace Glimmerix.Util;

public abstract partial class ReusedArray<T>
{
    public bool Fix => fix;

    public void AddAtRange(T[] items, int idx, int start, int count)
    {
        // The target index rises with the source index, so each item is added one place after the
        // last.
        for (int i = 0; i < count; i++)
            AddAt(items[start + i], idx + i);
    }

    /// <summary>Writes made items into slots that are there already.</summary>
    public void Fill(int idx, int count, Creator creator)
    {
        // Count only ever rises here: with 3 items, filling 4 from index 2 makes it 6. The pool is
        // not enlarged, so idx + count must fit its length.
        this.count = Math.Max(this.count, idx + count);
        for (int i = idx; i < idx + count; i++)
            pool[i] = creator(i);
    }

    /// <summary>A negative count, or one past the last item, removes to the end.</summary>
    public void RemoveRange(int startIdx, int count)
    {
        if (startIdx < 0 || startIdx > this.count)
            throw new ArgumentOutOfRangeException($"ERROR: {kNAME}.RemoveRange() failed. start idx:{startIdx}, count:{this.count}");

        int behind = this.count - startIdx;
        // As uint, a negative count becomes huge and takes the same path as one that is too large.
        // With 3 items behind the start, -1 and 7 both remove 3, and 2 removes 2.
        int removed = (uint)count > (uint)behind ? behind : count;
        // Must come before the copy, which overwrites the removed slots.
        Forget(startIdx, removed);
        Array.Copy(pool, startIdx + removed, pool, startIdx, behind - removed);
        this.count -= removed;
    }

    public int IndexOf(T item, int startIdx) => IndexOf(item, startIdx, count - startIdx);

    public int LastIndexOf(T item) => LastIndexOf(item, 0, count);

    /// <summary>Searches from the last item down to <paramref name="startIdx"/>.</summary>
    public int LastIndexOf(T item, int startIdx) => LastIndexOf(item, startIdx, count - startIdx);

    public int LastIndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx + count - 1; i >= startIdx; i--)
        {
            if (EqualityComparer<T>.Default.Equals(item, pool[i]))
                return i;
        }

        return -1;
    }

    /// <summary>
    /// The items must already be in the comparison's order. Among equal items, any one may be
    /// found.
    /// </summary>
    public int BinarySearch<U>(U item, SearchComparison<T, U> comparison) => BinarySearch(0, count, item, comparison);

    public int BinarySearch<U>(int startIdx, int count, U item, SearchComparison<T, U> comparison) =>
        comparison.Find(pool, startIdx, count, item);

    public void Reverse() => Reverse(0, count);
    public void Reverse(int startIdx, int count) => Array.Reverse(pool, startIdx, count);

    /// <summary>The backing array itself, as long as <see cref="Capacity"/>.</summary>
    public T[] ToArray() => pool;

    /// <summary>A new array of just these items.</summary>
    public T[] Trim(int start, int count)
    {
        if (this.count < start + count)
            throw new InvalidOperationException(
                $"ERROR: {kNAME}.Trim() failed. list.count:{this.count}, start:{start}, count:{count}, max:{start + count}");

        return pool[start..(start + count)];
    }

    public void CopyTo(int sourceIndex, T[] destination, int destinationIndex, int count)
    {
        if (destination.Length < destinationIndex + count)
            throw new ArgumentOutOfRangeException(
                $"ERROR: {kNAME}.CopyTo() failed. out of range:dest.Length:{destination.Length}, end:{destinationIndex + count})");

        Array.Copy(pool, sourceIndex, destination, destinationIndex, count);
    }

    /// <summary>
    /// Only builds the exception; the caller has to throw it.
    /// </summary>
    private protected static InvalidOperationException BadPurge(int capacity) => new($"ERROR: {kNAME}.Purge() failed. capacity:{capacity}");
}
