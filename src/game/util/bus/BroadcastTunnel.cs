namespace Glimmerix.Util;

/// <summary>
/// Tells all receivers of a key that something has changed. Sender and receivers don't know each other. Each pair of key type and payload
/// type has its own channels; <see cref="BroadcastKey"/> lists the keys. For the main thread.
/// </summary>
public static partial class BroadcastTunnel<K, V> where K : notnull
{
    static readonly Dictionary<K, Receivers> map = [];

    static BroadcastTunnel() => BroadcastTunnel.Clearing += RemoveAll;

    public static void Add(K key, Action<V> receiver)
    {
        if (!map.TryGetValue(key, out Receivers? receivers))
            map.Add(key, receivers = new Receivers());
        receivers.Add(receiver);
    }

    /// <summary>Removes the first receiver with the same target and method.</summary>
    public static bool Remove(K key, Action<V> value)
    {
        if (!map.TryGetValue(key, out Receivers? receivers) || !receivers.Remove(value))
            return false;

        if (receivers.Count == 0)
            map.Remove(key);
        return true;
    }

    /// <summary>Adds or removes a receiver, so that one list of calls can be used for opening and for closing.</summary>
    public static void Listen(bool listens, K key, Action<V> receiver)
    {
        if (listens)
            Add(key, receiver);
        else
            Remove(key, receiver);
    }

    /// <summary>Removes the receivers of all keys of this pair of types.</summary>
    public static void RemoveAll()
    {
        foreach (Receivers receivers in map.Values)
            receivers.Clear();
        map.Clear();
    }

    /// <summary>Calls the key's receivers in the order in which they were added. Their exceptions reach the caller.</summary>
    public static void Notify(K key, V? arg = default)
    {
        if (!map.TryGetValue(key, out Receivers? receivers))
            return;

        receivers.Call(arg!);
        if (receivers.Count == 0 && map.GetValueOrDefault(key) == receivers)
            map.Remove(key);
    }

    /// <summary>One key's receivers. They may come and go while they are called.</summary>
    sealed class Receivers
    {
        readonly List<Action<V>?> list = new(16);
        int calls;

        public int Count { get; private set; }

        public void Add(Action<V> receiver)
        {
            list.Add(receiver);
            Count++;
        }

        public bool Remove(Action<V> receiver)
        {
            int idx = list.IndexOf(receiver);
            if (idx >= 0)
                RemoveAt(idx);
            return idx >= 0;
        }

        void RemoveAt(int idx)
        {
            Count--;
            if (calls == 0)
                list.RemoveAt(idx);
            else
                list[idx] = null;
        }

        public void Clear()
        {
            list.Clear();
            Count = 0;
        }

        public void Call(V arg)
        {
            int end = list.Count;
            calls++;
            try
            {
                for (int i = 0; i < end && i < list.Count; i++)
                {
                    if (list[i] is not { } receiver)
                        continue;

                    // The receiver's object was destroyed without removing it.
                    if (receiver.Target is ILiving { IsDestroyed: true })
                        RemoveAt(i);
                    else
                        receiver(arg);
                }
            }
            finally
            {
                if (--calls == 0 && Count < list.Count)
                    list.RemoveAll(static receiver => receiver == null);
            }
        }
    }
}

/// <summary>What concerns the channels of all types at once.</summary>
public static partial class BroadcastTunnel
{
    internal static event Action? Clearing;
}
