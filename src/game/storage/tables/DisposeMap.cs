namespace Glimmerix.Storage;

/// <summary>Things to be closed together, grouped by a tag. Any thread may add and remove.</summary>
public static partial class DisposeMap
{
    static readonly Lock sync = new();
    static Dictionary<string, List<IDisposable>> map = [];

    public static void AddObject(string tag, IDisposable itf)
    {
        lock (sync)
        {
            if (!map.TryGetValue(tag, out List<IDisposable>? list))
                map.Add(tag, list = []);
            list.Add(itf);
        }
    }

    public static bool RemoveObject(string tag, IDisposable itf)
    {
        lock (sync)
            return map.TryGetValue(tag, out List<IDisposable>? list) && list.Remove(itf);
    }

    /// <summary>Disposes the objects in the order of adding. They may call <see cref="RemoveObject"/> meanwhile.</summary>
    public static bool DisposeAllByTag(string tag)
    {
        List<IDisposable>? list;
        lock (sync)
            map.Remove(tag, out list);

        list?.ForEach(static one => one.Dispose());
        return list != null;
    }
}
