/*
 * Checks the array and list helpers: searches within a range, shuffles, a stable sort and the
 * making of index arrays. Failures are compared by their full message through
 * FastArrayTests.Raises, so the wording and the order of the values in it are part of what is
 * tested.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class ArrayExtensionTests
{
    [Fact]
    public void SearchesNumbersByValueAndObjectsByIdentity()
    {
        double[] numbers = [1, double.NaN, 3, 1];
        Assert.Equal(
            (0, 3, -1, -1),
            (numbers.IndexOf(0, 4, 1.0), numbers.LastIndexOf(0, 4, 1.0), numbers.IndexOf(1, 3, 1.0), numbers.IndexOf(0, 4, double.NaN)));
        string stored = new('a', 2);
        Assert.True(new[] { stored }.Contains(0, 1, stored));
        // Equal text in another string object does not count, so callers must hold on to the
        // stored reference.
        Assert.False(new[] { stored }.Contains(0, 1, new string('a', 2)));

        FastArrayTests.Raises<NullReferenceException>(
            "INDEXOF_ARRAY_IS_NULL! START:0, END:1, VALUE:5, TYPE:Int32", () => ((int[])null!).IndexOf(0, 1, 5));
        FastArrayTests.Raises<ArgumentException>(
            "INDEXOF(CLASS)_INVALID_ARGS! START:-1, END:1, VALUE:x, TYPE:String", () => new[] { "x" }.IndexOf(-1, 1, "x"));
        // The end is not compared with the length beforehand. As 5 is absent, the search runs on
        // to index 1 and fails there.
        Assert.Throws<IndexOutOfRangeException>(() => new[] { 1 }.IndexOf(0, 2, 5));
    }

    [Fact]
    public void ShufflesKeepEveryItemAndRepeatWithTheirSeed()
    {
        int[] Shuffled(int seed)
        {
            // Sets the state that the shuffle draws from, so it must come right before it for the
            // result to repeat.
            SystemExtension.RandomSeed(seed);
            return ArrayExtension.ToIndexArrayWithRandom(50);
        }

        Assert.Equal(Shuffled(3), Shuffled(3));
        Assert.NotEqual(Shuffled(3), Shuffled(4));
        Assert.Equal(Enumerable.Range(0, 50), Shuffled(3).Order());

        List<int> list = [.. Enumerable.Range(0, 50)];
        list.Shuffle();
        Assert.NotEqual(Enumerable.Range(0, 50), list);
        Assert.Equal(Enumerable.Range(0, 50), list.Order());
    }

    [Fact]
    public void InsertionSortIsStable()
    {
        // The digits show the first order among words of equal length, which the comparison cannot
        // see.
        List<string> words = ["bb1", "a1", "bb2", "a2", "c"];
        words.InsertionSort((x, y) => x.Length - y.Length);
        Assert.Equal(["c", "a1", "a2", "bb1", "bb2"], words);
        FastArrayTests.Raises<ArgumentNullException>("ARRAY_EXTENSION:COMPARISON_IS_NULL", () => words.InsertionSort(null!));
    }

    [Fact]
    public void MakesIndexesInAnyNumberType()
    {
        Assert.Equal([0, 1, 2], ArrayExtension.ToIndexArray((short)3));
        Assert.Equal([0, 1, 2], ArrayExtension.ToIndexArray(3.0));
        Assert.Empty(ArrayExtension.ToIndexArray(-1L));

        // Arguments are the least and greatest count, then a range with an exclusive end.
        int[] picked = ArrayExtension.ToIndexArrayAdvanced(2, 2, 10, 15);
        Assert.Equal(2, picked.Distinct().Count());
        Assert.All(picked, index => Assert.InRange(index, 10, 14));
        Assert.Empty(ArrayExtension.ToIndexArrayAdvanced(0, 0, 3, 3));
        // Five different indexes do not fit into a range of four. The greatest count decides, even
        // though a count of 0 would have been allowed.
        FastArrayTests.Raises<ArgumentException>(
            "GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:CANT_GENERATE:RANDOM_RANGE:4, C_MIN:0, C_MAX:5, S:0, E:4",
            () => ArrayExtension.ToIndexArrayAdvanced(0, 5, 0, 4));
        FastArrayTests.Raises<ArgumentException>(
            "GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:INVALID_ARGS:C_MIN:3, C_MAX:2, S:0, E:4",
            () => ArrayExtension.ToIndexArrayAdvanced(3, 2, 0, 4));
    }
}
