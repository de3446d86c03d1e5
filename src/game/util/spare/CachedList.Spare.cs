/*
 * Adds values at a chosen place by having the pool allocate a linked node there and then writing
 * the value into it, and copies or moves values in bulk.
 */
namespace Glimmerix.Util;

public sealed partial class CachedList<T>
{
    public CachedNode<T> AddFirst(T value) => Write(AllocFirst(), value);
    public CachedNode<T> AddBefore(CachedNode<T> next, T value) => Write(AllocBefore(next), value);
    public CachedNode<T> AddAfter(CachedNode<T> previous, T value) => Write(AllocAfter(previous), value);

    public CachedList<T> Clone() => Copy(this);

    public void CopyTo(T[] array, int index)
    {
        // With 3 values and an array of 5, index 2 fits (2 + 3 = 5) and index 3 throws.
        if (index + Count > array.Length)
            throw new ArgumentOutOfRangeException(
                $"ERROR: CachedPool.CopyTo() failed. out of range(dst len = {array.Length}, end idx = {index + Count})");
        ArgumentOutOfRangeException.ThrowIfNegative(index);

        foreach (T value in this)
            array[index++] = value;
    }

    /// <summary>Moves the values of a buffer to the end of this list.</summary>
    public void Poll(CachedList<T>? buffer)
    {
        if (buffer == null)
            return;

        // Values are added one by one, so nodes of the buffer do not become nodes of this list.
        foreach (T value in buffer)
            AddLast(value);
        buffer.Clear();
    }
}
