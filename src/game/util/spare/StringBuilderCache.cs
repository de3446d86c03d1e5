using System.Text;

namespace Glimmerix.Util;

/// <summary>One builder a thread for short texts. Whoever acquired it must not use it after its release.</summary>
public static class StringBuilderCache
{
    public const int MAX_BUILDER_SIZE = 360;

    [ThreadStatic]
    static StringBuilder? cachedInstance;

    public static StringBuilder Acquire(int capacity = 16)
    {
        if (capacity > MAX_BUILDER_SIZE || cachedInstance is not { } sb || sb.Capacity < capacity)
            return new StringBuilder(capacity);

        cachedInstance = null;
        return sb.Clear();
    }

    public static void Release(StringBuilder sb)
    {
        if (sb.Capacity <= MAX_BUILDER_SIZE)
            cachedInstance = sb;
    }

    public static string GetStringAndRelease(StringBuilder sb)
    {
        string text = sb.ToString();
        Release(sb);
        return text;
    }
}
