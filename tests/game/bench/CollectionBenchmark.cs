/*
 * Measures how long containers take to be filled, read through and emptied, each one paired with
 * its counterpart in .NET. Run builds the containers once and hands Race.Run two closures a pair,
 * and overload resolution picks the Cycle that fits the container. Both Cycle methods of a pair
 * must do the same steps in the same order, or the ratio compares different work. A cycle ends
 * with an empty container, which the next one relies on.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The containers of the play screen against the platform's: add all, walk all, remove all. At most 1.1 times.</summary>
public static class CollectionBenchmark
{
    /// <summary>
    /// One timed call does 50 cycles of 1,000 elements, so 50,000 elements are added, read and
    /// removed.
    /// </summary>
    const int Count = 1000, Cycles = 50;

    /// <summary>
    /// Takes up what the walks read, so that the JIT can't drop the reads as useless. One timed
    /// call over the integers adds 50 × 499,500 = 24,975,000.
    /// </summary>
    static long sum;

    public static List<Measured> Run()
    {
        // The strings are made beforehand, so that creating them isn't part of the measured time.
        string[] texts = Enumerable.Range(0, Count).Select(i => i.ToString()).ToArray();
        var objects = new FastArray<string>(Count);
        var values = new FastValueArray<int>(Count);
        var linked = new CachedList<int>(Count);
        // The lists start with room for all elements and are reused by all calls, so List never
        // grows while it is timed.
        var objectList = new List<string>(Count);
        var valueList = new List<int>(Count);
        var linkedList = new LinkedList<int>();

        return
        [
            Race.Run("FastArray", "List", () => Cycle(objects, texts), () => Cycle(objectList, texts)),
            Race.Run("FastValueArray", "List", () => Cycle(values), () => Cycle(valueList)),
            Race.Run("CachedList", "LinkedList", () => Cycle(linked), () => Cycle(linkedList)),
        ];
    }

    static void Cycle(FastArray<string> array, string[] texts)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            foreach (string text in texts)
                array.Add(text);
            for (int i = 0; i < array.Count; i++)
                sum += array[i].Length;
            // Removal goes from the end, where List has no later elements to move.
            while (array.Count > 0)
                array.RemoveAt(array.Count - 1);
        }
    }

    static void Cycle(List<string> list, string[] texts)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            foreach (string text in texts)
                list.Add(text);
            for (int i = 0; i < list.Count; i++)
                sum += list[i].Length;
            while (list.Count > 0)
                list.RemoveAt(list.Count - 1);
        }
    }

    static void Cycle(FastValueArray<int> array)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            for (int i = 0; i < Count; i++)
                array.Add(i);
            for (int i = 0; i < array.Count; i++)
                sum += array[i];
            while (array.Count > 0)
                array.RemoveAt(array.Count - 1);
        }
    }

    static void Cycle(List<int> list)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            for (int i = 0; i < Count; i++)
                list.Add(i);
            for (int i = 0; i < list.Count; i++)
                sum += list[i];
            while (list.Count > 0)
                list.RemoveAt(list.Count - 1);
        }
    }

    static void Cycle(CachedList<int> list)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            for (int i = 0; i < Count; i++)
                list.AddLast(i);
            for (CachedNode<int>? node = list.First; node != null; node = node.Next)
                sum += node.Value;
            while (list.Count > 0)
                list.RemoveFirst();
        }
    }

    static void Cycle(LinkedList<int> list)
    {
        for (int cycle = 0; cycle < Cycles; cycle++)
        {
            for (int i = 0; i < Count; i++)
                list.AddLast(i);
            // Walks node by node, as LinkedList has no index; the CachedList variant does the
            // same.
            for (LinkedListNode<int>? node = list.First; node != null; node = node.Next)
                sum += node.Value;
            while (list.Count > 0)
                list.RemoveFirst();
        }
    }
}
