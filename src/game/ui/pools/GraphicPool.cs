using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A fixed set of pictures that are shown and hidden in place of being made.</summary>
public class GraphicPool : Pool
{
    public RectTransform? CachedRectTransform => Object.Rect;
    public new RectTransform? CacheBase { get => base.CacheBase as RectTransform; set => base.CacheBase = value; }
    public new GraphicCache? this[int index] => base[index] as GraphicCache;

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
        for (int i = 0, count = Count; i < count; i++)
            yield return this[i];
    }
}

/// <summary>One picture of a <see cref="GraphicPool"/>.</summary>
public class GraphicCache : PoolCache
{
    public Graphic? graphic;

    public Graphic? Graphic => graphic.Live();
    public GraphicPool? GPool => Pool as GraphicPool;
    public RectTransform? CachedRectTransform => Object.Rect;
}
