/*
 * Registers several receivers for a key in one call, and drops a key together with its receivers.
 */
namespace Glimmerix.Util;

public static partial class BroadcastTunnel<K, V>
{
    public static void Adds(K key, Action<V>[] receivers)
    {
        foreach (Action<V> receiver in receivers)
            Add(key, receiver);
    }

    public static bool RemoveAllByKey(K key)
    {
        if (!map.Remove(key, out Receivers? receivers))
            return false;
        // The object is out of the map by now; clearing it also empties it for code that still
        // holds it.
        receivers.Clear();
        return true;
    }
}

public static partial class BroadcastTunnel
{
    /// <summary>Removes all receivers, so that a test can begin.</summary>
    public static void Reset() => Clearing?.Invoke();
}
