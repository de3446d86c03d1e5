using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// What a control keeps of one data table: every row in a wrapper, by its key and in the table's order. Empty while closed.
/// </summary>
/// <param name="wrap">Makes a row's wrapper, or none for a row that this game leaves out.</param>
public class ContentTable<K, TRow, TData>(Func<TRow, TData?> wrap) where K : notnull where TRow : class where TData : class
{
    public bool IsOpened { get; private set; }
    public Dictionary<K, TData> Map { get; private set; } = [];
    public Dictionary<K, TData>.ValueCollection All => Map.Values;

    public virtual void Open()
    {
        Close();
        IsOpened = true;
        foreach ((K key, TRow row) in Storage<K, TRow>.KeyValues)
        {
            if (wrap(row) is { } data)
                Map.Add(key, data);
        }
    }

    public virtual void Close() => (IsOpened, Map) = (false, []);

    /// <summary>
    /// Whether a test is true for any row. It allocates nothing if the test captures nothing, so it can be used in every frame.
    /// </summary>
    public bool Any<A>(A asked, Func<TData, A, bool> test)
    {
        foreach (TData row in All)
        {
            if (test(row, asked))
                return true;
        }

        return false;
    }

    public TData? Find(K key) => IsOpened ? Missing.Row(Map.GetValueOrDefault(key), typeof(TRow), key) : null;
}
