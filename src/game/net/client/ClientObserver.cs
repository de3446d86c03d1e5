namespace Glimmerix.Net;

/// <summary>Listeners by key, called in the order in which they registered.</summary>
public sealed partial class ClientObserver<K, V> where K : notnull
{
    readonly Dictionary<K, ClientObserverSimple<V>> table = [];

    public void regist(K key, Action<V> listener)
    {
        if (!table.TryGetValue(key, out ClientObserverSimple<V>? listeners))
            table[key] = listeners = new ClientObserverSimple<V>();
        listeners.regist(listener);
    }

    public void notify(K key, V value) => table.GetValueOrDefault(key)?.notifyAll(value);
}

/// <summary>Listeners, called in the order in which they registered.</summary>
public sealed partial class ClientObserverSimple<T>
{
    readonly List<Action<T>> listeners = [];

    public void regist(Action<T> listener) => listeners.Add(listener);

    /// <inheritdoc cref="ClientObserver{K, V}.unregist"/>
    public bool unregist(Action<T> listener) => listeners.Remove(listener);

    public void notifyAll(T value)
    {
        // A copy, since a listener may restart the game, which removes listeners.
        foreach (Action<T> listener in listeners.ToArray())
            listener(value);
    }
}
