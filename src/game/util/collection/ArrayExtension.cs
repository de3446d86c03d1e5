namespace Glimmerix.Util;

/// <summary>Searches, shuffles and index arrays.</summary>
public static partial class ArrayExtension
{
    /// <summary>Shuffles lists. A test that needs the same order every time replaces it with one that has a seed.</summary>
    internal static Random rng = new();

    /// <summary>The order repeats after the same <see cref="SystemExtension.RandomSeed"/>.</summary>
    public static void Shuffle<T>(this T[]? array)
    {
        for (int i = 0; i < array?.Length; i++)
        {
            int j = SystemExtension.RandomRange(i, array.Length);
            (array[i], array[j]) = (array[j], array[i]);
        }
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count - 1; n > 0; n--)
        {
            int k = rng.Next(n + 1);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}
