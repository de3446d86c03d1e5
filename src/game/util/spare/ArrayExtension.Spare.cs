/*
 * Searches stretches of arrays, cuts pieces out, sorts lists in place and builds arrays of
 * indexes, in order or shuffled. Both searches go through Check first and compare with IsSame, so
 * they agree on what counts as a match. The index builders ask an INumberPolicy for each element,
 * by default the shared one of the number type, while ToIndexArrayAdvanced works on plain ints.
 */
using System.Numerics;

namespace Glimmerix.Util;

public static partial class ArrayExtension
{
    /// <summary>Turns an index into a number of another type.</summary>
    public interface INumberPolicy<out T>
    {
        T ToValue(int number);
    }

    sealed class NumberPolicy<T> : INumberPolicy<T> where T : INumber<T>
    {
        public static readonly NumberPolicy<T> Shared = new();
        public T ToValue(int number) => T.CreateTruncating(number);
    }

    /// <summary>Searches up to but not including <paramref name="endIdx"/>: numbers by value, objects by identity.</summary>
    public static int IndexOf<T>(this T[] array, int startIdx, int endIdx, T value)
    {
        Check(array, startIdx, endIdx, value);
        for (int i = startIdx; i < endIdx; i++)
        {
            if (IsSame(array[i], value))
                return i;
        }

        return -1;
    }

    /// <summary>
    /// Walks the same range from its end, so the last duplicate wins: for 7 in {7, 7, 3} from 0 to
    /// 3 it returns 1, where IndexOf returns 0. An empty range gives -1.
    /// </summary>
    public static int LastIndexOf<T>(this T[] array, int startIdx, int endIdx, T value)
    {
        Check(array, startIdx, endIdx, value);
        for (int i = endIdx - 1; i >= startIdx; i--)
        {
            if (IsSame(array[i], value))
                return i;
        }

        return -1;
    }

    public static bool Contains<T>(this T[] array, int startIdx, int endIdx, T value) => IndexOf(array, startIdx, endIdx, value) != -1;

    /// <summary>
    /// The value is needed only for the message, which is put together after the early return and
    /// so costs a valid search nothing.
    /// </summary>
    static void Check<T>(T[] array, int startIdx, int endIdx, T value)
    {
        if (array != null && startIdx >= 0)
            return;

        string name = typeof(T).IsValueType ? "INDEXOF" : "INDEXOF(CLASS)";
        string what = $"START:{startIdx}, END:{endIdx}, VALUE:{value}, TYPE:{typeof(T).Name}";
        throw array == null
            ? new NullReferenceException($"{name}_ARRAY_IS_NULL! {what}")
            : new ArgumentException($"{name}_INVALID_ARGS! {what}");
    }

    /// <summary>
    /// The default comparer treats NaN as equal to itself, so the extra test keeps NaN from ever
    /// being found, as with ==. Strings are compared by identity too: equal text in another object
    /// is no match.
    /// </summary>
    static bool IsSame<T>(T stored, T value) => typeof(T).IsValueType
        ? EqualityComparer<T>.Default.Equals(stored, value) && value is not (double.NaN or float.NaN)
        : ReferenceEquals(stored, value);

    /// <summary>
    /// Copies the items, so changing the result leaves the array alone; {5, 6, 7, 8} with start 1
    /// and count 2 gives {6, 7}. Null stays null.
    /// </summary>
    public static T[]? Trim<T>(this T[]? array, int start, int count) => array?[start..(start + count)];

    /// <summary>Sorts in place; equal items keep their order.</summary>
    public static void InsertionSort<T>(this IList<T> list, Comparison<T> comparison)
    {
        if (list == null)
            throw new ArgumentNullException("ARRAY_EXTENSION:LIST_IS_NULL");
        if (comparison == null)
            throw new ArgumentNullException("ARRAY_EXTENSION:COMPARISON_IS_NULL");

        for (int i = 1; i < list.Count; i++)
        {
            T item = list[i];
            int hole = i;
            // Only strictly greater items move up, which keeps equal ones in order; with >= they
            // would swap.
            for (; hole > 0 && comparison(list[hole - 1], item) > 0; hole--)
                list[hole] = list[hole - 1];
            list[hole] = item;
        }
    }

    /// <summary>0, 1, 2 and so on, in the count's own type.</summary>
    public static T[] ToIndexArray<T>(T count) where T : INumber<T> => ToIndexArray(count, NumberPolicy<T>.Shared);

    public static T[] ToIndexArray<T>(T count, INumberPolicy<T> policy) where T : INumber<T>
    {
        // A negative count gives an empty array, and a fraction is cut off: 2.9 makes 0 and 1.
        var array = new T[Math.Max(int.CreateSaturating(count), 0)];
        for (int i = 0; i < array.Length; i++)
            array[i] = policy.ToValue(i);
        return array;
    }

    public static T[] ToIndexArrayWithRandom<T>(T count) where T : INumber<T> => ToIndexArrayWithRandom(count, NumberPolicy<T>.Shared);

    public static T[] ToIndexArrayWithRandom<T>(T count, INumberPolicy<T> policy) where T : INumber<T>
    {
        T[] array = ToIndexArray(count, policy);
        array.Shuffle();
        return array;
    }

    /// <summary>
    /// A random number of distinct indexes from <paramref name="startIndex"/> up to but not including <paramref name="endIndex"/>.
    /// </summary>
    public static int[] ToIndexArrayAdvanced(int countMin, int countMax, int startIndex, int endIndex)
    {
        if (endIndex < startIndex || countMax < countMin || countMin < 0 || startIndex < 0)
            throw new ArgumentException(
                $"GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:INVALID_ARGS:C_MIN:{countMin}, C_MAX:{countMax}, S:{startIndex}, E:{endIndex}");

        int range = endIndex - startIndex;
        if (range < countMax)
            throw new ArgumentException(
                $"GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:CANT_GENERATE:RANDOM_RANGE:{range}, "
                + $"C_MIN:{countMin}, C_MAX:{countMax}, S:{startIndex}, E:{endIndex}");

        // Rounding lets countMax itself come up: from 2 to 5, a RandomValue of 0.5 gives 3.5 and
        // so 4.
        int count = (int)Math.Round(countMin + SystemExtension.RandomValue * (countMax - countMin));
        // Shuffling the whole range and keeping its front rules out duplicates without retries,
        // but the cost grows with the range, not the count.
        int[] indexes = Enumerable.Range(startIndex, range).ToArray();
        indexes.Shuffle();
        return indexes[..count];
    }
}
