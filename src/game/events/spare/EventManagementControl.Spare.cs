/*
 * Walks once through the events that are open, all judged by the same moment because the time is
 * read beforehand; the result is null if none is open.
 */
using Glimmerix.App;

namespace Glimmerix.Events;

public static partial class EventManagementControl
{
    /// <summary>The running event that ends last.</summary>
    public static Data? GetLatestData()
    {
        DateTime now = TimeControl.CurrentTime;
        Data? best = null;
        foreach (Data row in table.All.Where(row => row.IsOpen(now)))
        {
            // A row that closes exactly at the best one's end does not replace it.
            if (best == null || row.ClosesAt > TimeExtension.MsToDateTime(best.EndAt))
                best = row;
        }

        return best;
    }

    public sealed partial class Data
    {
        public int GroupCode => model.groupCode ?? 0;
    }
}
