namespace Glimmerix.Tests;

static class Allocations
{
    /// <summary>
    /// How many bytes this thread allocates for an action: the least of some rounds. When a collection begins or ends in the background,
    /// the runtime counts the unused rest of the thread's room as allocated. A full collection beforehand leaves no such rest.
    /// </summary>
    public static long Of(Action action, int rounds = 1)
    {
        long least = long.MaxValue;
        for (int round = 0; round < rounds && least > 0; round++)
        {
            GC.Collect();
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
