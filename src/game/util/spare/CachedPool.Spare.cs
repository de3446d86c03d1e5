/*
 * Allocates nodes at a given place in the doubly linked chain, searches the chain from either end,
 * and removes at the ends. Link takes the two neighbours of the new node, with null where there is
 * none. Searches return null when nothing matches.
 */
namespace Glimmerix.Util;

public partial class CachedPool<T>
{
    public int FreeCount => made - Count;

    public CachedNode<T> AllocFirst() => Link(null, First);
    public CachedNode<T> AllocBefore(CachedNode<T> next) => Link(Own(next).previous, next);
    /// <summary>
    /// Arguments run from left to right, so Own sees the node before its next link is read.
    /// </summary>
    public CachedNode<T> AllocAfter(CachedNode<T> previous) => Link(Own(previous), previous.next);

    public CachedNode<T>? FindLast(T value)
    {
        // Walking back from the end makes the first match the last one in list order.
        CachedNode<T>? node = Last;
        while (node != null && !EqualityComparer<T>.Default.Equals(node.Value, value))
            node = node.previous;
        return node;
    }

    public CachedNode<T>? Find(Predicate<T> match)
    {
        CachedNode<T>? node = First;
        while (node != null && !match(node.Value))
            node = node.next;
        return node;
    }

    public CachedNode<T>? FindLast(Predicate<T> match)
    {
        CachedNode<T>? node = Last;
        while (node != null && !match(node.Value))
            node = node.previous;
        return node;
    }

    public bool Contains(T value) => Find(value) != null;

    public void RemoveFirst() => Remove(First ?? throw Empty(nameof(RemoveFirst)));
    public void RemoveLast() => Remove(Last ?? throw Empty(nameof(RemoveLast)));

    static ArgumentException Empty(string operation) => new($"ERROR: CachedPool.{operation}() failed. the list is empty");

    /// <summary>Drops every item.</summary>
    public void Purge()
    {
        Clear();
        // The free chain and the made counter go together, since FreeCount is derived from made.
        free = null;
        Capacity = made = 0;
    }
}
