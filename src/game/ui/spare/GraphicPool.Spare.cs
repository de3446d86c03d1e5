/*
 * Adds rectangle positions and typed enumeration to a pool of graphics.
 */
using System.Numerics;

namespace Glimmerix.Ui;

public partial class GraphicPool
{
    public RectTransform? CachedRectTransform => Object.Rect;
    public new RectTransform? CacheBase { get => base.CacheBase as RectTransform; set => base.CacheBase = value; }

    /// <summary>
    /// Null if ShowCache(index) gives no GraphicCache; one without a rectangle is returned unmoved.
    /// </summary>
    public GraphicCache? ShowCache(int index, Vector2 position)
    {
        if (ShowCache(index) is not GraphicCache shown)
            return null;

        if (shown.CachedRectTransform is { } place)
            place.AnchoredPosition = position;

        return shown;
    }

    public new IEnumerator<GraphicCache?> GetEnumerator()
    {
        // Count is read once, so elements added during the loop aren't visited.
        for (int i = 0, count = Count; i < count; i++)
            yield return this[i];
    }
}
