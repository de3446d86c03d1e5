/*
 * Removes listeners by key and notifies across all keys, working on the table that holds one list
 * of listeners per key.
 */
namespace Glimmerix.Net;

public sealed partial class ClientObserver<K, V>
{
    /// <summary>Removes the first registration of this listener. Answers whether there was one.</summary>
    public bool unregist(K key, Action<V> listener)
    {
        if (!table.TryGetValue(key, out ClientObserverSimple<V>? listeners) || !listeners.unregist(listener))
            return false;

        // Drops the key with its last listener, so that no empty list stays in the table.
        if (listeners.Count == 0)
            table.Remove(key);
        return true;
    }

    public bool unregistAllByKey(K key) => table.Remove(key);

    public void unregistAll() => table.Clear();

    public void notifyAll(V value)
    {
        foreach (ClientObserverSimple<V> listeners in table.Values)
            listeners.notifyAll(value);
    }
}
