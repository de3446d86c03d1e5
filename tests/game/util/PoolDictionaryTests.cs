/*
 * Tests a cache whose entries are either committed, meaning in use, or released and open to
 * eviction, with a limit on entries and one on weight. Handles take references by Commit or Open
 * and give them back by Close at once, or by Dispose or finalization, after which UpdateGarbages
 * on the cache completes the release. The tests rely on the order in which a cache lists its
 * entries: committed ones first, then released ones from newest to oldest.
 */
using System.Collections.Concurrent;
using Glimmerix.Util;
using Cache = Glimmerix.Util.PoolDictionary<string, int>;
using Handle = Glimmerix.Util.PoolDictionaryAutoObj<string, int>;

namespace Glimmerix.Tests;

public class PoolDictionaryTests
{
    /// <summary>
    /// Add leaves an entry committed, so Decommit is needed before it can be evicted.
    /// </summary>
    static void AddReleased(Cache cache, string keys, int weight = 0)
    {
        foreach (char key in keys)
        {
            cache.Add(key.ToString(), key, weight);
            cache.Decommit(key.ToString(), force: false);
        }
    }

    static string Keys(Cache cache) => string.Concat(cache.Select(entry => entry.Key));

    [Fact]
    public void TheLeastRecentlyReleasedEntryGoesFirst()
    {
        var cache = new Cache(3, 0);
        AddReleased(cache, "ABC");
        cache.Add("D", 0, 0);
        Assert.Equal("DCB", Keys(cache));

        cache.Commit("B");
        cache.Decommit("B", force: false);
        cache.Add("E", 0, 0);
        // Using B again makes C the oldest released entry, so E takes C's place.
        Assert.Equal("DEB", Keys(cache));

        cache.Commit("B");
        // With D, E and B all committed nothing can be evicted, and Add throws.
        Assert.Equal("PoolDictionary Error: overflow", Assert.Throws<InvalidOperationException>(() => cache.Add("F", 0, 0)).Message);
        Assert.Equal(3, cache.CommitCount);
    }

    [Fact]
    public void ReachingTheWeightLimitEvicts()
    {
        var cache = new Cache(10, 100);
        cache.Add("A", 0, 50);
        AddReleased(cache, "B", 10);
        cache.Add("C", 0, 39);
        Assert.Equal(99, cache.WeightCurrent);

        AddReleased(cache, "D", -5);
        // A negative weight counts as 0.
        Assert.Equal(99, cache.WeightCurrent);

        // The entry itself stays however heavy it becomes.
        Assert.True(cache.ModifyWeight("D", 500));
        // 99 + 500 passes 100, so the released B goes: 599 - 10 = 589. A and C are committed and
        // can't be evicted, which leaves the total over the limit.
        Assert.Equal(("ACD", 589), (Keys(cache), cache.WeightCurrent));
        Assert.False(cache.ModifyWeight("X", 1));
        Assert.True(cache.Remove("D"));
        Assert.Equal(89, cache.WeightCurrent);
    }

    [Fact]
    public void HandlesShareAnEntryUntilTheLastOneCloses()
    {
        var cache = new Cache(10, 0);
        Handle first = new(), second = new();
        Assert.False(first.Commit("A", cache));
        first.Open("A", 7, 1, cache);
        Assert.True(second.Commit("A", cache));
        Assert.Equal((7, 2, 1), (second.Value, second.RefCount, second.Generation));

        first.Close();
        Assert.Equal((-2, -1), (first.RefCount, first.Generation));
        Assert.True(cache.IsCommitted("A"));
        second.Close();
        Assert.True(cache.IsUncommitted("A"));

        first.ForceSet("own", 1, 1);
        Assert.Equal((1, false), (first.Value, first.ModifyWeight(5)));
    }

    [Fact]
    public void ALateReleaseDoesNotTouchTheNextHoldersReference()
    {
        var cache = new Cache(10, 0);
        Handle dropped = new(), late = new(), holder = new();
        dropped.Open("A", 1, 1, cache);
        late.Commit("A", cache);

        // Another entry under the same key, then the same entry in its second use.
        dropped.Dispose();
        cache.Remove("A");
        holder.Open("A", 2, 1, cache);
        cache.UpdateGarbages();
        late.Close();
        // Both late releases belong to the removed entry, so the new A keeps its one reference.
        Assert.Equal(1, holder.RefCount);

        late.Commit("A", cache);
        cache.DecommitForceAll();
        holder.Commit("A", cache);
        late.Dispose();
        cache.UpdateGarbages();
        // DecommitForceAll ended the first use; holder's commit begins generation 2, and the
        // release from late, which committed in generation 1, is ignored.
        Assert.Equal((2, 1), (holder.Generation, holder.RefCount));
    }

    [Fact]
    public async Task HandlesMayBeDestroyedOnAnyThreadWhileTheCacheIsInUse()
    {
        const int Threads = 4, Rounds = 20_000;
        var cache = new Cache(64, 1000);
        BlockingCollection<Handle>[] queues =
            [.. Enumerable.Range(0, Threads).Select(static _ => new BlockingCollection<Handle>(16))];
        Task[] destroyers = queues
            .Select(queue => Task.Run(() =>
            {
                foreach (Handle handle in queue.GetConsumingEnumerable())
                    handle.Dispose();
            }))
            .ToArray();

        for (int i = 0; i < Rounds; i++)
        {
            var handle = new Handle();
            string key = (i * 7 % 150).ToString();
            if (!handle.Commit(key, cache))
            {
                // Opening needs a free slot and a weight below 1000. With at most 20 committed the
                // new entry makes 21, at most 21 * 39 = 819, so it fits once released entries are
                // evicted.
                while (cache.CommitCount > 20)
                    cache.UpdateGarbages();
                handle.Open(key, i, i % 40, cache);
            }

            Assert.Equal(key, handle.Key);
            queues[i % Threads].Add(handle);
            if (i % 5 == 0)
                cache.UpdateGarbages();
        }

        foreach (BlockingCollection<Handle> queue in queues)
            queue.CompleteAdding();
        await Task.WhenAll(destroyers);

        cache.UpdateGarbages();
        Assert.Equal(0, cache.CommitCount);
        Assert.True(cache.UncommitCount > 0);
        cache.RemoveUnusedAll();
        Assert.Equal((0, 0), (cache.Count, cache.WeightCurrent));
    }

    [Fact]
    public void AForgottenHandleGivesItsReferenceBack()
    {
        var cache = new Cache(10, 0);
        Forget(cache);
        for (int i = 0; i < 100 && cache.IsCommitted("A"); i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            cache.UpdateGarbages();
        }

        Assert.True(cache.IsUncommitted("A"));

        // Kept out of line so that no reference to the handle lingers in the test's frame and the
        // collector can finalize it.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static void Forget(Cache cache) => new Handle().Open("A", 1, 1, cache);
    }
}
