namespace Glimmerix.Util;

/// <summary>
/// Holds one reference on one entry of a <see cref="PoolDictionary{TKey,TValue}"/>, or a value of its own. <see cref="Close"/>
/// gives the reference back at once; a handle that is dropped or disposed, on whatever thread, gives it back at the
/// cache's next <see cref="PoolDictionary{TKey,TValue}.UpdateGarbages"/>.
/// </summary>
public partial class PoolDictionaryAutoObj<TKey, TValue> : IDisposable where TKey : notnull
{
    PoolDictionary<TKey, TValue>.RefData? entry;

    // After a forced release, the entry may be used again without this handle.
    int generation;

    /// <summary>The cache that owns the entry. Null if the value belongs to the handle itself.</summary>
    public PoolDictionary<TKey, TValue>? Dictionary { get; private set; }

    public TKey? Key => entry == null ? default : entry.Key;
    public TValue? Value => entry == null ? default : entry.Value;

    /// <summary>Holds a new entry of the cache. Without a cache, the value belongs to the handle itself.</summary>
    public void Open(TKey key, TValue value, int weight, PoolDictionary<TKey, TValue>? dictionary)
    {
        AutoDecommit();
        if (dictionary == null)
            ForceSet(key, value, weight);
        else
            Bind(dictionary.Add(key, value, weight), dictionary);
    }

    public void ForceSet(TKey key, TValue value, int weight)
    {
        AutoDecommit();
        entry = new PoolDictionary<TKey, TValue>.RefData(key, value, weight);
    }

    /// <summary>Shares an entry that the cache has already.</summary>
    public bool Commit(TKey key, PoolDictionary<TKey, TValue>? dictionary)
    {
        PoolDictionary<TKey, TValue>.RefData? found = dictionary?.Commit(key);
        AutoDecommit();
        if (found != null)
            Bind(found, dictionary!);
        return found != null;
    }

    void Bind(PoolDictionary<TKey, TValue>.RefData entry, PoolDictionary<TKey, TValue> dictionary)
    {
        this.entry = entry;
        generation = entry.ForegroundGeneration;
        Dictionary = dictionary;
    }

    /// <summary>Gives the reference back and holds nothing any more.</summary>
    public void AutoDecommit()
    {
        Detach();
        entry = null;
    }

    public void Close() => AutoDecommit();

    /// <summary>Gives the reference back and keeps the value as the handle's own.</summary>
    protected void Detach()
    {
        if (entry != null)
            Dictionary?.Decommit(entry, generation);
        Dictionary = null;
    }

    public virtual bool ModifyWeight(int weight) => Dictionary?.ModifyWeight(entry!.Key, weight) ?? false;

    public void Dispose()
    {
        OnDestroy();
        GC.SuppressFinalize(this);
    }

    ~PoolDictionaryAutoObj() => OnDestroy();

    /// <summary>Runs once, on any thread, so it may only queue work for the cache's own thread.</summary>
    protected virtual void OnDestroy()
    {
        if (entry != null)
            Dictionary?.AddGarbage(entry, generation);
        Dictionary = null;
    }
}
