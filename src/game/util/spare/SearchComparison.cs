namespace Glimmerix.Util;

/// <summary>Compares a stored item with a search key: positive when the key lies behind the item, negative when it lies before.</summary>
public delegate int SearchComparison<in T, in U>(T stored, U key);

static class SearchComparisonExtension
{
    /// <summary>The index of the item that equals the key in an ordered range, or -1.</summary>
    public static int Find<T, U>(this SearchComparison<T, U> comparison, T[] items, int startIdx, int count, U key)
    {
        while (count > 0)
        {
            int middle = startIdx + count / 2;
            int result = comparison(items[middle], key);
            if (result == 0)
                return middle;

            if (result > 0)
            {
                count -= middle + 1 - startIdx;
                startIdx = middle + 1;
            }
            else
            {
                count /= 2;
            }
        }

        return -1;
    }
}
