/*
 * Writes the state of the file cache into one log entry: a line of totals, then a line for each
 * file.
 */
using System.Text;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

public static partial class DebugControl
{
    /// <summary>Logs which files are in the memory cache. To be called from a debugger.</summary>
    public static void CaptureWWWFileRamUsage()
    {
        var report = new StringBuilder(1024);
        if (WWWFile.RamCacheMap is { } cache)
        {
            report.Append($"count:{cache.Count}/{cache.Capacity}, ")
                .Append($"weight:{cache.WeightCurrent / Megabyte}/{cache.WeightCapacity / Megabyte} MB\n");
            // Entries with a position below CommitCount are marked c, the others u; r is the
            // entry's reference count.
            foreach ((int i, PoolDictionary<string, WWWFile.Data>.RefData entry) in cache.Index())
                report.Append($"{(i < cache.CommitCount ? 'c' : 'u')}[{i}, r:{entry.RefCount}]:{entry.Key}\n");
        }

        Log.Info(report);
    }
}
