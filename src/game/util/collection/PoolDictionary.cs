using System.Collections;

namespace Glimmerix.Util;

/// <summary>
/// A cache of shared values, limited in number and total weight. Entries that somebody holds are never evicted; released
/// ones stay for reuse and go, least recently released first, when a new entry would pass a limit. It belongs to one
/// thread; only handles (<see cref="PoolDictionaryAutoObj{TKey,TValue}"/>) may be destroyed on any other.
/// </summary>
public sealed partial class PoolDictionary<TKey, TValue> : IEnumerable<PoolDictionary<TKey, TValue>.RefData> where TKey : notnull
{
    public enum FLAG { Null, Committed, Uncommitted }

    /// <summary>One entry. Handles may hold it longer than the cache does.</summary>
    public sealed class RefData(TKey key, TValue value, int weight)
    {
        public TKey Key { get; } = key;
        public TValue Value { get; } = value;
        public int Weight { get; internal set; } = weight;

        /// <summary>How many handles hold the entry; 0 while it is released.</summary>
        public int RefCount { get; internal set; }

        /// <summary>How many times the entry has come into use.</summary>
        public int ForegroundGeneration { get; internal set; }

        internal LinkedListNode<RefData>? BackgroundNode { get; set; }
    }

    /// <summary>A release that waits for the owner's thread.</summary>
    readonly record struct GarbageData(RefData Entry, int ForegroundGeneration);

    /// <summary>The entries in use.</summary>
    readonly Dictionary<TKey, RefData> foreground = [];

    /// <summary>The released entries, the latest first.</summary>
    readonly LinkedList<RefData> background = new();

    readonly Lock garbageSync = new();
    readonly List<GarbageData> garbageList = [];

    public PoolDictionary(int capacity, int weightCapacity) => Initialize(capacity, weightCapacity);

    public void Initialize(int capacity, int weightCapacity)
    {
        Purge();
        foreground.EnsureCapacity(Math.Max(capacity, 0));
        Capacity = capacity;
        WeightCapacity = weightCapacity;
    }

    /// <summary>The limit on the number of entries. A lower one evicts at the next addition.</summary>
    public int Capacity { get; set; }

    /// <summary>The limit on the total weight; below 1 there is none.</summary>
    public int WeightCapacity { get; set; }

    public int WeightCurrent { get; private set; }
    public int Count => foreground.Count + background.Count;
    public int CommitCount => foreground.Count;

    public FLAG TryGetValue(TKey key, out RefData? entry)
    {
        if (foreground.TryGetValue(key, out entry))
            return FLAG.Committed;

        for (LinkedListNode<RefData>? node = background.First; node != null; node = node.Next)
        {
            if (EqualityComparer<TKey>.Default.Equals(node.Value.Key, key))
            {
                entry = node.Value;
                return FLAG.Uncommitted;
            }
        }

        return FLAG.Null;
    }

    public RefData Add(TKey key, TValue value, int weight) => Add(key, value, weight, isCommit: true);

    public RefData Add(TKey key, TValue value, int weight, bool isCommit)
    {
        CheckWeight(weight, modify: null);
        var entry = new RefData(key, value, Math.Max(weight, 0));
        if (isCommit)
        {
            foreground.Add(key, entry);
            entry.RefCount = 1;
            entry.ForegroundGeneration = 1;
        }
        else
        {
            entry.BackgroundNode = background.AddFirst(entry);
        }

        WeightCurrent += entry.Weight;
        return entry;
    }

    /// <summary>Evicts released entries until so much more fits, but never <paramref name="modify"/>, whose weight changes.</summary>
    public void CheckWeight(int weight, RefData? modify)
    {
        if (!IsFull(weight))
            return;

        if (background.Last == null)
        {
            if (modify == null && foreground.Count > 0)
                throw new InvalidOperationException("PoolDictionary Error: overflow");
            return;
        }

        for (LinkedListNode<RefData>? node = background.Last; node != null && IsFull(weight);)
        {
            LinkedListNode<RefData>? previous = node.Previous;
            if (node.Value != modify)
                Drop(node.Value);
            node = previous;
        }
    }

    bool IsFull(int weight) =>
        Count >= Capacity || (weight > 0 && WeightCapacity > 0 && (long)WeightCurrent + weight >= WeightCapacity);

    public bool ModifyWeight(TKey key, int weight)
    {
        if (TryGetValue(key, out RefData? entry) == FLAG.Null)
            return false;

        Relieve(entry!);
        if (weight > 0)
            CheckWeight(weight, entry);
        entry!.Weight = Math.Max(weight, 0);
        WeightCurrent += entry.Weight;
        return true;
    }

    void Relieve(RefData entry) => WeightCurrent = Math.Max(WeightCurrent - entry.Weight, 0);

    /// <summary>Takes one more reference, also on a released entry.</summary>
    public RefData? Commit(TKey key)
    {
        if (TryGetValue(key, out RefData? entry) == FLAG.Null)
            return null;

        if (entry!.BackgroundNode is { } node)
        {
            entry.ForegroundGeneration++;
            entry.BackgroundNode = null;
            background.Remove(node);
            foreground.Add(entry.Key, entry);
        }

        entry.RefCount++;
        return entry;
    }

    /// <summary>Gives one reference back, or all of them by force.</summary>
    public bool Decommit(TKey key, bool force)
    {
        if (!foreground.TryGetValue(key, out RefData? entry))
            return false;

        if (!force && --entry.RefCount > 0)
            return true;

        foreground.Remove(key);
        Retire(entry);
        return true;
    }

    public bool DecommitWithGeneration(TKey key, int foregroundGeneration) =>
        foreground.TryGetValue(key, out RefData? entry) && entry.ForegroundGeneration == foregroundGeneration
            && Decommit(key, force: false);

    /// <summary>
    /// Gives back a reference that was taken in this generation of this entry. If the key has another entry by now, or this one was
    /// released by force and is used by others again, nothing happens.
    /// </summary>
    internal bool Decommit(RefData entry, int foregroundGeneration) =>
        foreground.TryGetValue(entry.Key, out RefData? current) && current == entry
            && DecommitWithGeneration(entry.Key, foregroundGeneration);

    public void DecommitForceAll()
    {
        foreach (RefData entry in foreground.Values)
            Retire(entry);
        foreground.Clear();
    }

    void Retire(RefData entry)
    {
        entry.RefCount = 0;
        entry.BackgroundNode = background.AddFirst(entry);
    }

    public bool Remove(TKey key)
    {
        if (TryGetValue(key, out RefData? entry) == FLAG.Null)
            return false;
        Drop(entry!);
        return true;
    }

    void Drop(RefData entry)
    {
        if (entry.BackgroundNode is { } node)
            background.Remove(node);
        else
            foreground.Remove(entry.Key);

        entry.BackgroundNode = null;
        entry.RefCount = 0;
        Relieve(entry);
    }

    public void RemoveUnusedAll()
    {
        while (background.First is { } node)
            Drop(node.Value);
    }

    public void Purge()
    {
        DecommitForceAll();
        RemoveUnusedAll();
        WeightCurrent = 0;
    }

    /// <summary>Applies the releases of handles that were destroyed since the last call.</summary>
    public void UpdateGarbages()
    {
        // A release queued right after this test waits for the next call.
        if (garbageList.Count == 0)
            return;

        lock (garbageSync)
        {
            foreach (GarbageData garbage in garbageList)
                Decommit(garbage.Entry, garbage.ForegroundGeneration);
            garbageList.Clear();
        }
    }

    internal void AddGarbage(RefData entry, int foregroundGeneration)
    {
        lock (garbageSync)
            garbageList.Add(new GarbageData(entry, foregroundGeneration));
    }

    /// <summary>The entries in use, then the released ones, the latest first.</summary>
    public IEnumerator<RefData> GetEnumerator() => foreground.Values.Concat(background).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
