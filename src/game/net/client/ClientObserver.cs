namespace Glimmerix.Net;

/// <summary>Listeners by key, called in the order in which they registered.</summary>
public sealed class ClientObserver<K, V> where K : notnull
{
    readonly Dictionary<K, ClientObserverSimple<V>> table = [];

    public void regist(K key, Action<V> listener)
    {
        if (!table.TryGetValue(key, out ClientObserverSimple<V>? listeners))
            table[key] = listeners = new ClientObserverSimple<V>();
        listeners.regist(listener);
    }

    /// <summary>Removes the first registration of this listener. Answers whether there was one.</summary>
    public bool unregist(K key, Action<V> listener)
    {
        if (!table.TryGetValue(key, out ClientObserverSimple<V>? listeners) || !listeners.unregist(listener))
            return false;

        if (listeners.Count == 0)
            table.Remove(key);
        return true;
    }

    public bool unregistAllByKey(K key) => table.Remove(key);

    public void unregistAll() => table.Clear();

    public void notify(K key, V value) => table.GetValueOrDefault(key)?.notifyAll(value);

    public void notifyAll(V value)
    {
        foreach (ClientObserverSimple<V> listeners in table.Values)
            listeners.notifyAll(value);
    }
}

/// <summary>Listeners, called in the order in which they registered.</summary>
public sealed class ClientObserverSimple<T>
{
    readonly List<Action<T>> listeners = [];

    public int Count => listeners.Count;

    public void regist(Action<T> listener) => listeners.Add(listener);

    /// <inheritdoc cref="ClientObserver{K, V}.unregist"/>
    public bool unregist(Action<T> listener) => listeners.Remove(listener);

    public void unregistAll() => listeners.Clear();

    public void notifyAll(T value)
    {
        // A listener may restart the game, which removes it.
        foreach (Action<T> listener in listeners.ToArray())
            listener(value);
    }
}
