/*
 * These tests fix what the pools, lists and arrays hand out, in which order, and the exact text of
 * their errors. Letters builds a FixedPool whose allocator names its items a, b, c and so on from
 * the counter made, so a test can tell a reused item from a new one by its letter. The last test
 * runs the collections and the broadcast tunnel together and expects a second round to allocate
 * nothing.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class PoolTests
{
    /// <summary>
    /// Counts allocator calls. xUnit builds a new instance of the class for each test, so it starts
    /// at 0 and the first item is "a".
    /// </summary>
    int made;

    FixedPool<string> Letters(int capacity, int reserve = 0) => new(capacity, reserve, _ => ((char)('a' + made++)).ToString());

    /// <summary>
    /// Released items form a stack. Removing b and c from a, b, c, d leaves c on top, so AllocAt(1)
    /// puts c between a and d, and Alloc then appends b. made stays at 4 because nothing new was
    /// needed.
    /// </summary>
    [Fact]
    public void AFixedPoolHandsTheLastReleasedItemOutFirst()
    {
        FixedPool<string> pool = Letters(5);
        for (int i = 0; i < 4; i++)
            pool.Alloc();

        pool.RemoveRange(1, 2);
        Assert.Equal(["a", "d"], pool);
        Assert.Equal("c", pool.AllocAt(1));
        Assert.Equal("b", pool.Alloc());
        Assert.Equal(["a", "c", "d", "b"], pool);
        Assert.Equal(4, made);

        pool.Clear();
        Assert.Equal("b", pool.Alloc());
        // Purge drops the released items too, so the next Alloc has to call the allocator for a
        // fifth item, "e".
        pool.Purge();
        Assert.Equal("e", pool.Alloc());
        Assert.Equal((1, 0, 1), (pool.AllocCount, pool.FreeCount, pool.Count));
    }

    [Fact]
    public void AFixedPoolMakesNoMoreThanItsCapacity()
    {
        FixedPool<string> pool = Letters(16, 12);
        // Twelve are reserved already, and ten more would pass the capacity. The safe variant
        // stops at 16 instead of raising, unlike ReserveAdd below.
        pool.ReserveAddSafe(10);
        Assert.Equal((16, 16), (made, pool.FreeCount));
        for (int i = 0; i < 16; i++)
            pool.Alloc();

        Assert.False(pool.IsAvailablePool);
        FastArrayTests.Raises<OverflowException>("ERROR: FixedPool.Add() failed. capacity = 16, count = 16", () => pool.Alloc());
        FastArrayTests.Raises<OverflowException>(
            "ERROR: FixedPool.ReserveAdd() failed. capacity = 16, alloc count = 16, add count = 1, alloc count + add count = 17",
            () => pool.ReserveAdd(1));
        FastArrayTests.Raises<ArgumentOutOfRangeException>(
            "ERROR: FixedPool.RemoveAt() failed. idx = 16, count = 16", () => pool.RemoveAt(16));
        FastArrayTests.Raises<ArgumentOutOfRangeException>(
            "ERROR: FixedPool.RemoveRange() failed. start idx = 15, end idx = 17, count = 16", () => pool.RemoveRange(15, 2));
        FastArrayTests.Raises<IndexOutOfRangeException>(
            "ERROR: FixedPool.IndexOf(startIdx) failed. start idx = 17, count = 16", () => pool.IndexOf("a", 17));
        FastArrayTests.Raises<InvalidOperationException>(
            "ERROR: new FixedPool create failed. capacity < reserveCount. capacity = 1, reserveCount = 2", () => Letters(1, 2));

        // A pool may be built without an allocator. Only the need for a new item raises, and an
        // allocator set later makes the same pool usable.
        var mute = new FixedPool<string>(4);
        FastArrayTests.Raises<InvalidOperationException>("ERROR: FixedPool.ReserveAdd() failed. the allocator is null", () => mute.Alloc());
        mute.Allocator = _ => "late";
        Assert.Equal("late", mute.Alloc());
    }

    [Fact]
    public void AFixedPoolFindsTheVeryObject()
    {
        // new string makes a separate object with equal text at each call. The search compares
        // references, so it passes over the equal first item to find the second, and the literal
        // is not found at all.
        var pool = new FixedPool<string>(3, 0, _ => new string("same"));
        pool.Alloc();
        string second = pool.Alloc();
        Assert.Equal(1, pool.IndexOf(second));
        Assert.Equal(-1, pool.IndexOf("same"));
    }

    /// <summary>
    /// Six nodes in use and ten free make up the capacity of 16. Clear frees all of them and hands
    /// out the former last node first. After Purge one request makes a whole new set, hence 16 + 16
    /// = 32 values made.
    /// </summary>
    [Fact]
    public void ACachedPoolDoublesAndReusesItsNodes()
    {
        var pool = new CachedPool<int>(5, _ => made++);
        for (int i = 0; i < 6; i++)
            pool.AllocLast();
        Assert.Equal((16, 10, 6), (pool.Capacity, pool.FreeCount, pool.Count));

        CachedNode<int> last = pool.Last!;
        pool.Clear();
        Assert.Equal(16, pool.FreeCount);
        Assert.Same(last, pool.AllocFirst());

        pool.Purge();
        Assert.Throws<ArgumentException>(pool.RemoveLast);
        pool.AllocLast();
        Assert.Equal((16, 32), (pool.Capacity, made));
    }

    [Fact]
    public void ACachedListKeepsOrderWhereverValuesAreAdded()
    {
        var list = new CachedList<string>();
        CachedNode<string> c = list.AddLast("c");
        list.AddFirst("a");
        list.AddBefore(c, "b");
        list.AddAfter(c, "d");
        Assert.Equal(["a", "b", "c", "d"], list);
        Assert.Equal("c", list.FindLast(value => value != "d")!.Value);
        Assert.True(list.Remove("b"));

        var buffer = new CachedList<string>(2);
        buffer.AddLast("e");
        buffer.AddLast("f");
        // Poll moves the values to the end of the list and leaves the buffer empty, with its two
        // nodes free for reuse.
        list.Poll(buffer);
        Assert.Equal(["a", "c", "d", "e", "f"], list);
        Assert.Equal((0, 2), (buffer.Count, buffer.FreeCount));
        Assert.Equal(list, list.Clone());

        // Five values from index 1 fill the six places exactly. From index 2 they would end at 7.
        list.CopyTo(new string[6], 1);
        FastArrayTests.Raises<ArgumentOutOfRangeException>(
            "ERROR: CachedPool.CopyTo() failed. out of range(dst len = 6, end idx = 7)", () => list.CopyTo(new string[6], 2));
    }

    [Fact]
    public void OnceWarmNothingIsAllocated()
    {
        var array = new FastArray<string>();
        var values = new FastValueArray<int>();
        var list = new CachedList<int>();
        FixedPool<string> pool = Letters(100);
        // The delegates are created out here, so that creating them does not count as an
        // allocation of the cycle.
        Comparison<int> descending = (a, b) => b - a;
        int heard = 0;
        Action<int> hear = value => heard += value;
        BroadcastTunnel<int, int>.Add(1, hear);

        void Cycle()
        {
            for (int i = 0; i < 100; i++)
            {
                array.Add("x");
                values.Add(i);
                list.AddLast(i);
                pool.Alloc();
            }

            values.Sort(descending);
            foreach (int value in values)
                BroadcastTunnel<int, int>.Notify(1, value);
            // The current value is removed during the enumeration, which the list's enumerator has
            // to survive.
            foreach (int value in list)
                list.Remove(value);
            foreach (string item in pool)
                array.Remove(item);
            array.Clear();
            values.RemoveRange(0, 100);
            pool.Clear();
        }

        Cycle();
        // The first round grows the buffers and fills the pool, and the sum of 0 to 99 shows that
        // the listener heard each value once. Only the second round is measured.
        Assert.Equal(4950, heard);
        Assert.Equal(0, Allocations.Of(Cycle));
        // The tunnel is reached through its static type, so the listener would otherwise outlive
        // this test.
        BroadcastTunnel<int, int>.Remove(1, hear);
    }
}
