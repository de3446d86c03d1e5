/*
 * Tests a pool whose items are made once and then shown and hidden by index. Make builds the pool
 * from a template, NextIndex names a free item for ShowCache, and HideCache or HideAll frees it
 * again. Asking for an index when none is free gives -1 and a complaint.
 */
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class ObjectPoolTests : Stage
{
    static Pool Make(int count) => Templates.Make(() =>
    {
        var made = new SceneObject("pool");
        PoolCache[] items = [.. Enumerable.Range(0, count).Select(_ => new SceneObject("item", made.Transform).Add<PoolCache>())];
        made.Add(new Pool { Items = items });
        return made;
    }).Get<Pool>()!;

    [Fact]
    public void FreeItemsAreFoundInTurn()
    {
        Pool pool = Make(3);
        Assert.All(pool, item => Assert.False(item.IsActivate));
        PoolCache first = pool.ShowCache(pool.NextIndex)!;
        PoolCache second = pool.ShowCache(pool.NextIndex)!;
        Assert.Equal((first.UniqueKey + 1, true, 2), (second.UniqueKey, second.IsActivate, pool.NextIndex));
        Assert.Equal("{Type:Pool, Name:pool, Count:3, Remain:1}", pool.ToString());

        pool.ShowCache(2);
        Assert.Equal(-1, pool.NextIndex);
        Assert.Equal(["GRAHPIC_POOL_WARN:TOO_MANY_USING_CACHE:Pool, POOL_COUNT:3"], Complaints);

        Assert.True(pool.HideCache(0));
        // Hiding an item that is already hidden returns false.
        Assert.False(pool.HideCache(0));
        Assert.Equal((0, false, second), (pool.NextIndex, first.IsActivate, pool.VisibledFirstNode!.Value));
        pool.HideAll();
        Assert.Equal(3, pool.RemainCount);
    }

    [Fact]
    public void ADestroyedPoolHasNothing()
    {
        Pool pool = Make(1);
        pool.Object.DestroyNow();
        // After destruction the calls answer with 0, null and false instead of throwing.
        Assert.Equal((0, null, false), (pool.Count, pool.ShowCache(0), pool.HideCache(0)));
    }
}
