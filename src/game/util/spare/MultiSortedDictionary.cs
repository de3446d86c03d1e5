using System.Collections;

namespace Glimmerix.Util;

/// <summary>A map in key order in which one key holds several values, in the order they were added.</summary>
public sealed class MultiSortedDictionary<Key, Value> : IEnumerable<KeyValuePair<Key, Value>> where Key : notnull
{
    readonly SortedDictionary<Key, List<Value>> dict;

    public MultiSortedDictionary() => dict = [];
    public MultiSortedDictionary(IComparer<Key> comparer) => dict = new(comparer);

    /// <summary>The number of keys.</summary>
    public int Count => dict.Count;

    /// <summary>The key's own list. Asking for a key that is absent adds it with an empty one.</summary>
    public List<Value> this[Key key]
    {
        get
        {
            if (!dict.TryGetValue(key, out List<Value>? values))
                dict.Add(key, values = []);
            return values;
        }
    }

    public void Add(Key key, Value value) => this[key].Add(value);
    public bool Remove(Key key) => dict.Remove(key);
    public void Clear() => dict.Clear();
    public bool ContainsKey(Key key) => dict.ContainsKey(key);
    public bool ContainsValue(Value value) => Values.Contains(value);

    public IEnumerable<Key> Keys => dict.Keys;
    public IEnumerable<Value> Values => dict.Values.SelectMany(values => values);
    public IEnumerable<KeyValuePair<Key, List<Value>>> Elements => dict;

    public IEnumerator<KeyValuePair<Key, Value>> GetEnumerator()
    {
        foreach ((Key key, List<Value> values) in dict)
        {
            foreach (Value value in values)
                yield return new(key, value);
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
