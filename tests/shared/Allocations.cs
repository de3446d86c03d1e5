namespace Glimmerix.Tests;

static class Allocations
{
    /// <summary>
    /// How many bytes this thread allocates for an action: the least of some rounds. When a collection begins or ends in the background,
    /// the runtime counts the unused rest of the thread's room as allocated, up to 8 kB. The round after that begins without such a rest.
    /// </summary>
    public static long Of(Action action, int rounds = 3)
    {
        long least = long.MaxValue;
        for (int round = 0; round < rounds && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
