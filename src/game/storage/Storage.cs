/*
 * Types a data table by key and row, with GetKeyCallback drawing a row's key.
 */
namespace Glimmerix.Storage;

/// <summary>One data table in memory.</summary>
[Unbuilt]
public sealed class Storage<K, V> where K : notnull
{
    public delegate K GetKeyCallback(V row);

    public static void Open(IEnumerable<V> array, GetKeyCallback getKey, string disposeTag) { }
}
