namespace Glimmerix.Engine;

/// <summary>One texture shared by many small pictures. They stand in rows ("shelves") of similar height.</summary>
sealed class AtlasPage(int width, int height, string name)
{
    readonly List<Shelf> shelves = [new Shelf(0, height, width)];

    public Texture Texture { get; } = new(width, height, name, isCounted: false);

    sealed class Shelf(int bottom, int height, int width)
    {
        public readonly int Bottom = bottom, Width = width;
        public int Height = height;

        /// <summary>The free parts of the shelf, from left to right. They never touch each other.</summary>
        public readonly List<(int Left, int Right)> Gaps = [(0, width)];

        public bool IsEmpty => Gaps.Count == 1 && Gaps[0] == (0, Width);

        public int FindGap(int width)
        {
            for (int i = 0; i < Gaps.Count; i++)
                if (Gaps[i].Right - Gaps[i].Left >= width)
                    return i;

            return -1;
        }
    }

    /// <summary>Finds room for a picture and takes it. False when there is none.</summary>
    public bool TryPlace(int width, int height, out PixelArea area)
    {
        area = default;
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
        {
            // A picture on a much higher shelf would waste the room above it.
            Shelf shelf = shelves[i];
            if (shelf.Height >= height && (shelf.IsEmpty || shelf.Height <= height + height / 4 + 4)
                && (best < 0 || shelf.Height < shelves[best].Height) && shelf.FindGap(width) >= 0)
                best = i;
        }

        if (best < 0)
            return false;

        Shelf chosen = shelves[best];
        int wanted = (height + 7) / 8 * 8;
        if (chosen.IsEmpty && chosen.Height > wanted)
        {
            shelves.Insert(best + 1, new Shelf(chosen.Bottom + wanted, chosen.Height - wanted, chosen.Width));
            chosen.Height = wanted;
        }

        int gap = chosen.FindGap(width);
        (int left, int right) = chosen.Gaps[gap];
        if (right - left == width)
            chosen.Gaps.RemoveAt(gap);
        else
            chosen.Gaps[gap] = (left + width, right);

        area = new PixelArea(left, chosen.Bottom, left + width, chosen.Bottom + height);
        return true;
    }

    public void Free(PixelArea area)
    {
        int index = shelves.FindIndex(shelf => shelf.Bottom == area.Bottom);
        List<(int Left, int Right)> gaps = shelves[index].Gaps;
        int next = gaps.FindIndex(gap => gap.Left >= area.Right);
        next = next < 0 ? gaps.Count : next;
        (int left, int right) = (area.Left, area.Right);
        if (next < gaps.Count && gaps[next].Left == right)
        {
            right = gaps[next].Right;
            gaps.RemoveAt(next);
        }

        if (next > 0 && gaps[next - 1].Right == left)
            gaps[next - 1] = (gaps[next - 1].Left, right);
        else
            gaps.Insert(next, (left, right));

        Join(index);
        Join(index - 1);
    }

    // Two empty shelves, one above the other, become one, so that a higher picture fits.
    void Join(int index)
    {
        if (index < 0 || index + 1 >= shelves.Count || !shelves[index].IsEmpty || !shelves[index + 1].IsEmpty)
            return;

        shelves[index].Height += shelves[index + 1].Height;
        shelves.RemoveAt(index + 1);
    }
}
