/*
 * Tests the growable FastArray and FastValueArray and the two Fixed kinds that raise instead of
 * growing. Capacity and Count are checked apart, since the backing array may be longer than the
 * items in use and may be the caller's own. The tests pin down growth, range edges, search
 * results, walking during a change and the exact error texts, which Raises reads from whichever
 * property the exception keeps them in.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class FastArrayTests
{
    [Fact]
    public void GrowsToTheLargerOf32AndTwiceTheCount()
    {
        var array = new FastValueArray<int>(0);
        Assert.Equal(1, array.Capacity);
        var capacities = new List<int>();
        for (int i = 0; i < 65; i++)
        {
            array.Add(i);
            // LastOrDefault gives 0 for the empty list, so the first capacity is noted too. Growth
            // comes when Count equals Capacity: at 1 to max(32, 2), at 32 to 64, at 64 to 128.
            if (capacities.LastOrDefault() != array.Capacity)
                capacities.Add(array.Capacity);
        }

        Assert.Equal([1, 32, 64, 128], capacities);
        Assert.Equal(Enumerable.Range(0, 65), array);

        var unmade = new FastArray<string>();
        Assert.Equal(0, unmade.Capacity);
        unmade.Add("a");
        Assert.Equal(32, unmade.Capacity);

        unmade.Resize(100);
        Assert.Equal(100, unmade.Count);
        Assert.Null(unmade[99]);
    }

    /// <summary>
    /// A count that is negative or runs past the end removes everything from start on. A start
    /// equal to Count is allowed and removes nothing; one beyond it raises, as MisuseIsNamed shows.
    /// </summary>
    [Theory]
    [InlineData(2, 100, "ab")]
    [InlineData(1, 2, "ade")]
    [InlineData(1, -1, "a")]
    [InlineData(5, 1, "abcde")]
    [InlineData(0, 0, "abcde")]
    public void RemovesRanges(int start, int count, string left)
    {
        var array = new FastValueArray<char>(5, "abcde".ToCharArray());
        array.RemoveRange(start, count);
        Assert.Equal(left, new string(array.Trim(0, array.Count)));
    }

    [Fact]
    public void InsertsMovesAndFindsItems()
    {
        var array = new FastArray<string>(2, ["x", "y"]);
        array.AddAtRange(["-", "a", "b"], 1, 1, 2);
        Assert.Equal(["x", "a", "b", "y"], array);
        array.Reverse(1, 2);
        Assert.True(array.Remove("x"));
        Assert.False(array.Remove("x"));
        array.Add("a");
        Assert.Equal(["b", "a", "y", "a"], array);
        // The second argument of LastIndexOf is the lowest index looked at, so y at 2 is not found
        // from 3.
        Assert.Equal((1, 3, 3, -1), (array.IndexOf("a"), array.LastIndexOf("a"), array.IndexOf("a", 2), array.LastIndexOf("y", 3)));

        array.Sort(string.CompareOrdinal);
        Assert.Equal(["a", "a", "b", "y"], array);
        // The comparison is key minus stored, positive when the key lies further on. A missing key
        // gives plain -1, not the complement of an insertion point as Array.BinarySearch does.
        Assert.Equal(3, array.BinarySearch('y', (stored, key) => key - stored[0]));
        Assert.Equal(-1, array.BinarySearch('c', (stored, key) => key - stored[0]));

        array.Fill(2, 3, idx => idx.ToString());
        Assert.Equal(["a", "a", "2", "3", "4"], array);
    }

    [Fact]
    public void ClearingForgetsObjectsButKeepsTheBackingArray()
    {
        string[] own = ["a", "b", "c"];
        var array = (FastArray<string>)own;
        array.Clear();
        Assert.Same(own, array.ToArray());
        Assert.All(own, Assert.Null);

        array.Add("d");
        Assert.Equal("d", own[0]);
        FastArray<string> copy = array.Clone();
        copy.Add("e");
        Assert.Equal(["d"], array);
    }

    [Fact]
    public void AWalkKeepsTheLengthItBeganWith()
    {
        var array = new FastArray<string>(3, ["a", "b", "c"]);
        var seen = new List<string>();
        foreach (string item in array)
        {
            seen.Add(item);
            if (item == "a")
                array.RemoveAt(0);
        }

        // RemoveAt shifts b and c down while the walk goes on to index 1, so b is skipped; index 2
        // is still read and holds the old c.
        Assert.Equal(["a", "c", "c"], seen);
    }

    [Fact]
    public void AFixedArrayRaisesInsteadOfGrowing()
    {
        var array = new FixedArray<string>(2);
        OverflowException error = Assert.Throws<OverflowException>(() => array.AddRange(["a", "b", "c"], 0, 3));
        Assert.Equal("ERROR: FastArray.AllocateMore() failed. capacity:2, count:2", error.Message);
        Assert.Equal(["a", "b"], array);

        var values = new FixedValueArray<int>(2, 5);
        // Five items don't fit in 2, so construction itself grows to 32; growth is refused
        // afterwards.
        Assert.Equal((32, 5), (values.Capacity, values.Count));
        Assert.Contains("FastValueArray.AllocateMore", Assert.Throws<OverflowException>(() => values.Resize(33)).Message);

        FastArray<string> copy = array.Clone();
        copy.Add("c");
        Assert.Equal(3, copy.Count);
    }

    [Fact]
    public void MisuseIsNamed()
    {
        var array = new FastArray<string>(4, ["a", "b", "c"]);
        Raises<ArgumentOutOfRangeException>("ERROR: FastArray.RemoveRange() failed. start idx:4, count:3", () => array.RemoveRange(4, 1));
        Raises<InvalidOperationException>("ERROR: FastArray.Purge() failed. capacity:0", () => array.Purge(0));
        Raises<InvalidOperationException>("ERROR: FastArray.Trim() failed. list.count:3, start:2, count:2, max:4", () => array.Trim(2, 2));
        Raises<ArgumentOutOfRangeException>(
            "ERROR: FastArray.CopyTo() failed. out of range:dest.Length:2, end:3)", () => array.CopyTo(0, new string[2], 0, 3));
        Raises<ArgumentNullException>("ERROR: FastArray.CopyTo() failed. array is null", () => array.CopyTo(null!, 0));
        Raises<ArgumentOutOfRangeException>(
            "ERROR: FastArray.CopyTo() failed. arrayIndex is negative:-1", () => array.CopyTo(new string[3], -1));
        Raises<ArgumentException>("ERROR: FastArray.CopyTo() failed. invalid arrayIndex:0, array.Length:0", () => array.CopyTo([], 0));
        Raises<ArgumentException>(
            "ERROR: FastArray.CopyTo() failed. remain array size:2, list.Count:3, arrayIndex:2, array.Length:4",
            () => array.CopyTo(new string[4], 2));
        Assert.Equal(["a", "b", "c"], array);
    }

    /// <summary>Some kinds of error carry the text as the name of the argument.</summary>
    internal static void Raises<T>(string text, Action action) where T : Exception
    {
        T error = Assert.Throws<T>(action);
        // A lone string given to ArgumentOutOfRangeException or ArgumentNullException becomes
        // ParamName; ArgumentException takes it as Message and leaves ParamName null.
        Assert.Equal(text, (error as ArgumentException)?.ParamName ?? error.Message);
    }
}
