namespace Glimmerix.Engine;

/// <summary>
/// The components that one phase of the frame calls, in the order in which they came. They may come and go while it is walked:
/// those that no longer run drop out when the walk passes them.
/// </summary>
sealed class FrameList(int mark, Action<Component> call)
{
    /// <summary>Room enough that it never grows during a play.</summary>
    Component?[] items = new Component?[2048];
    int count;

    /// <param name="mark">A bit of its own in <see cref="Component.Listed"/>.</param>
    public void Add(Component item)
    {
        if ((item.Listed & mark) != 0)
            return;

        item.Listed |= mark;
        if (count == items.Length)
            Array.Resize(ref items, count * 2);

        items[count++] = item;
    }

    /// <summary>Calls everything that was there when the walk began.</summary>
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

        // What came during the walk moves up behind those that stay.
        Array.Copy(items, end, items, kept, count - end);
        int left = kept + count - end;
        Array.Clear(items, left, count - left);
        count = left;
    }

    /// <summary>Calls everything once, what is added meanwhile too, and lets it go.</summary>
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
