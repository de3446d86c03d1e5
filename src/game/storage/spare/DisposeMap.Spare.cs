/*
 * Empties the map in one step under the lock, then works on the lists it took, so a Dispose that
 * calls RemoveObject can't change the list being walked.
 */
namespace Glimmerix.Storage;

public static partial class DisposeMap
{
    public static void DisposeAll()
    {
        foreach (List<IDisposable> list in TakeAll().Values)
            list.ForEach(static one => one.Dispose());
    }

    /// <summary>Forgets everything without disposing it.</summary>
    public static void Reset() => TakeAll();

    static Dictionary<string, List<IDisposable>> TakeAll()
    {
        lock (sync)
        {
            Dictionary<string, List<IDisposable>> all = map;
            map = [];
            return all;
        }
    }
}
