using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>
/// The one table of a key type and a record type: records found by key and walked in the order they were added. It belongs to
/// the main thread, but may be opened on a worker while nobody reads it.
/// </summary>
public sealed partial class Storage<K, V> : IDisposable where K : notnull where V : class
{
    public delegate K GetKeyCallback(V record);

    const string DefaultTag = "Storage";

    static readonly string name = $"Storage<{typeof(K).Name}, {typeof(V).Name}>";
    static Storage<K, V>? instance;

    readonly Dictionary<K, LinkedListNode<KeyValuePair<K, V>>> nodes;
    readonly LinkedList<KeyValuePair<K, V>> ordered = new();
    readonly string disposeTag;

    Storage(int capacity, string disposeTag)
    {
        nodes = new Dictionary<K, LinkedListNode<KeyValuePair<K, V>>>(capacity);
        this.disposeTag = disposeTag;
    }

    public static bool IsOpened => instance != null;
    public static int Count => instance?.nodes.Count ?? 0;

    public static IEnumerable<KeyValuePair<K, V>> KeyValues
    {
        get
        {
            if (instance == null)
                yield break;
            foreach (KeyValuePair<K, V> pair in instance.ordered)
                yield return pair;
        }
    }

    public static IEnumerable<V> Values => KeyValues.Select(static pair => pair.Value);

    /// <summary>Replaces the table. Records of the old one that are still in use stay valid.</summary>
    /// <param name="disposeTag">The name under which <see cref="DisposeMap"/> closes it together with others.</param>
    public static void Open(V[]? records, GetKeyCallback getKey, string? disposeTag = null)
    {
        var fresh = new Storage<K, V>(records?.Length ?? 0, disposeTag ?? DefaultTag);
        fresh.Fill(records, getKey);

        // A worker may replace the texts while the main thread reads them, so the exchange is a single step.
        Storage<K, V>? old = Interlocked.Exchange(ref instance, fresh);
        if (old != null)
            DisposeMap.RemoveObject(old.disposeTag, old);
        DisposeMap.AddObject(fresh.disposeTag, fresh);
    }

    public static void Close()
    {
        if (instance == null)
            return;

        DisposeMap.RemoveObject(instance.disposeTag, instance);
        instance = null;
    }

    public void Dispose() => Close();

    public static void Clear()
    {
        instance?.nodes.Clear();
        instance?.ordered.Clear();
    }

    public static V? Find(K key) => Missing.Row(Peek(key), typeof(V), key);

    /// <summary>Like <see cref="Find"/>, but for rows that needn't exist: a missing one isn't reported.</summary>
    public static V? Peek(K key) => (instance ?? throw NotOpened($"Find({key})")).nodes.GetValueOrDefault(key)?.Value.Value;

    public static void Add(K key, V value)
    {
        Storage<K, V> table = instance ?? throw NotOpened($"Add({key}, {WireJson.Indent(value)})");
        if (table.nodes.TryGetValue(key, out LinkedListNode<KeyValuePair<K, V>>? present))
            throw new ArgumentException($"{name}.Add({key}, {WireJson.Indent(value)}) FAILED: DUPLICATE:{WireJson.Indent(present.Value)}");

        table.Append(key, value);
    }

    public static bool Remove(K key)
    {
        Storage<K, V> table = instance ?? throw NotOpened($"Remove({key})");
        if (!table.nodes.Remove(key, out LinkedListNode<KeyValuePair<K, V>>? node))
            return false;

        table.ordered.Remove(node);
        return true;
    }

    void Fill(V[]? records, GetKeyCallback getKey)
    {
        for (int i = 0; i < records?.Length; i++)
        {
            try
            {
                K key = getKey(records[i]);
                if (!nodes.ContainsKey(key))
                {
                    Append(key, records[i]);
                    continue;
                }

                LogSkipped(records, getKey, i, $"The key {key} is there already");
                DebugX.LogWarning($"K:{key}, V:{WireJson.Indent(records[i])}");
            }
            catch (Exception e)
            {
                LogSkipped(records, getKey, i, e);
            }
        }
    }

    void Append(K key, V value) => nodes.Add(key, ordered.AddLast(KeyValuePair.Create(key, value)));

    static void LogSkipped(V[] records, GetKeyCallback getKey, int index, object reason)
    {
        DebugX.LogWarning($"{name}.AddArray({Describe(records)}, {getKey.Method.Name}) FAILED: EXCEPTION, IDX:{index}");
        DebugX.LogError(reason);
    }

    static string Describe(V[]? records) => records == null ? "null" : $"{typeof(V).Name}[{records.Length}]";

    static InvalidOperationException NotOpened(string call) => new($"{name}.{call} FAILED: NOT OPENED");
}
