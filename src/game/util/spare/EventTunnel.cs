namespace Glimmerix.Util;

/// <summary>Like <see cref="BroadcastTunnel{K,V}"/>, with exactly one receiver for a key.</summary>
public static class EventTunnel<K, V> where K : notnull
{
    static readonly Dictionary<K, Action<V>> map = [];

    static EventTunnel() => BroadcastTunnel.Clearing += map.Clear;

    /// <summary>Fails when the key has a receiver already.</summary>
    public static void Regist(K key, Action<V> receiver) => map.Add(key, receiver);

    public static void Send(K key, V param)
    {
        if (map.TryGetValue(key, out Action<V>? receiver))
            receiver(param);
    }

    public static bool Unregist(K key) => map.Remove(key);

    /// <summary>Removes the receivers of all keys.</summary>
    public static void UnregistAll() => map.Clear();
}
