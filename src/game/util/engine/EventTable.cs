namespace Glimmerix.Util;

/// <summary>The events of a view, each with one handler. The table only exists while there are handlers.</summary>
static class EventTable
{
    /// <summary>Fails when the key has a handler already.</summary>
    public static void Bind<TSender>(ref Dictionary<int, Action<int, TSender>>? events, int key, Action<int, TSender> handler) =>
        (events ??= []).Add(key, handler);

    public static void Do<TSender>(Dictionary<int, Action<int, TSender>>? events, int key, TSender sender) =>
        events?.GetValueOrDefault(key)?.Invoke(key, sender);

    public static bool Remove<TSender>(ref Dictionary<int, Action<int, TSender>>? events, int key)
    {
        if (events is null || !events.Remove(key))
            return false;

        if (events.Count == 0)
            events = null;

        return true;
    }
}
