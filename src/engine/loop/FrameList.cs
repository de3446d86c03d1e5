namespace Glimmerix.Engine;

/// <summary>
/// The components that one phase of the frame calls, in the order in which they were added. They may be added and removed during a walk:
/// the walk itself drops those that no longer run.
/// </summary>
/// <param name="mark">The bit of <see cref="Component.Listed"/> that says whether a component is in this list.</param>
sealed class FrameList(int mark, Action<Component> call)
{
    /// <summary>Large enough that it doesn't grow, and so doesn't allocate, while a song is played.</summary>
    Component?[] items = new Component?[2048];
    int count;

    public void Add(Component item)
    {
        if ((item.Listed & mark) != 0)
            return;

        item.Listed |= mark;
        if (count == items.Length)
            Array.Resize(ref items, count * 2);

        items[count++] = item;
    }

    /// <summary>Calls all components that were in the list when the walk began.</summary>
    public void Walk()
    {
        int end = count, kept = 0;
        for (int i = 0; i < end; i++)
        {
            Component item = items[i]!;
            if (!item.IsLive)
            {
                item.Listed &= ~mark;
                continue;
            }

            items[kept++] = item;
            Guarded.Call(item, call);
        }

        if (kept == end)
            return;

        // Components that were added during the walk close the gap that removed ones have left.
        Array.Copy(items, end, items, kept, count - end);
        int left = kept + count - end;
        Array.Clear(items, left, count - left);
        count = left;
    }

    /// <summary>Calls each component once, also those added meanwhile, and empties the list.</summary>
    public void Drain()
    {
        for (int i = 0; i < count; i++)
        {
            Component item = items[i]!;
            item.Listed &= ~mark;
            if (item.IsLive)
                Guarded.Call(item, call);
        }

        Clear();
    }

    public void Clear()
    {
        Array.Clear(items, 0, count);
        count = 0;
    }
}
