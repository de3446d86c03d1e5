using System.Globalization;

namespace Glimmerix.Util;

/// <summary>Conversions, streams and random numbers.</summary>
public static partial class SystemExtension
{
    /// <summary>Stands for no date.</summary>
    public static readonly DateTime DateNone = new(0);

    static Random random = new();

    /// <summary>Numbers and texts become the wanted number; any other object must be of the wanted type already.</summary>
    public static T? ChangeType<T>(this object? obj) => typeof(T).IsValueType
        ? (T?)Convert.ChangeType(obj, typeof(T), CultureInfo.InvariantCulture)
        : (T?)obj;

    // For the main thread.

    /// <summary>From <paramref name="min"/> up to but not including <paramref name="max"/>.</summary>
    public static int RandomRange(int min, int max) => random.Next(min, max);
}
