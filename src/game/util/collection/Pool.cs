using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// A fixed set of objects that were made with the scene. Taking one shows it, giving it back hides it, and nothing is made or
/// destroyed in between.
/// </summary>
public partial class Pool : ManagedComponent, IEnumerable<PoolCache>
{
    PoolCache[] pool = [];
    int nextIndexCounter;
    CachedList<PoolCache>? visibledList;

    /// <summary>The object below which the items stand.</summary>
    public Transform? CacheBase { get; set; }

    /// <summary>Set when the scene is built.</summary>
    public PoolCache[] Items
    {
        set
        {
            pool = value;
            for (int i = 0; i < value.Length; i++)
                value[i].Join(this, i);
        }
    }

    public int Count => pool.Length;
    public PoolCache? this[int index] => (uint)index < (uint)pool.Length ? pool[index] : null;
    public int RemainCount => Count - VisibledCount;
    public int VisibledCount => visibledList?.Count ?? 0;

    /// <summary>A free item, or -1. It stays the next one until it is taken.</summary>
    public int NextIndex
    {
        get
        {
            for (int i = 0; i < pool.Length; i++)
            {
                if (nextIndexCounter >= pool.Length)
                    nextIndexCounter = 0;
                if (!pool[nextIndexCounter].Use)
                    return nextIndexCounter;
                nextIndexCounter++;
            }

            Log.Warning($"GRAHPIC_POOL_WARN:TOO_MANY_USING_CACHE:{GetType().Name}, POOL_COUNT:{Count}");
            return -1;
        }
    }

    public PoolCache? ShowCache(int index)
    {
        if (this[index] is not { } item)
            return null;

        item.Show();
        if (!item.Use)
        {
            item.InternalSetUse(true);
            visibledList?.AddLast(item);
        }

        return item;
    }

    /// <summary>Answers whether the item was in use.</summary>
    public bool HideCache(int index)
    {
        if (this[index] is not { } item)
            return false;

        item.Hide();
        if (!item.Use)
            return false;

        item.InternalSetUse(false);
        visibledList?.Remove(item);
        return true;
    }

    public void HideAll()
    {
        foreach (PoolCache item in pool)
        {
            if (item.Use)
                HideCache(item.Index);
        }
    }

    protected override void WakeUp()
    {
        visibledList = new CachedList<PoolCache>(Count);
        for (int i = 0; i < pool.Length; i++)
            HideCache(i);
    }

    protected override void Destroying() => pool = [];

    public IEnumerator<PoolCache> GetEnumerator() => ((IEnumerable<PoolCache>)pool).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => $"{{Type:{GetType().Name}, Name:{Object.Name}, Count:{Count}, Remain:{RemainCount}}}";
}
