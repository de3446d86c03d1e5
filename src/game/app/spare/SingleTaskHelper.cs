namespace Glimmerix.App;

/// <summary>
/// Makes signals by name. A new one cancels the last one of the same name, so a task ends when it is started again. Any thread may call.
/// </summary>
public static class SingleTaskHelper
{
    /// <summary>The number of each name's newest signal.</summary>
    static readonly Dictionary<string, int> singleTaskSync = [];
    static int issued;

    /// <param name="funcAdditional">A further reason to stop.</param>
    public static CancellableSignal GenerateSignal(string taskName, CancellableSignal.BooleanFunction? funcAdditional = null)
    {
        int stamp = Interlocked.Increment(ref issued);
        lock (singleTaskSync)
            singleTaskSync[taskName] = stamp;

        return new CancellableSignal(() =>
        {
            if (funcAdditional?.Invoke() == true)
                return true;

            lock (singleTaskSync)
                return !singleTaskSync.TryGetValue(taskName, out int newest) || newest != stamp;
        });
    }

    public static bool Cancel(string taskName)
    {
        lock (singleTaskSync)
            return singleTaskSync.Remove(taskName);
    }

    public static void CancelAll()
    {
        lock (singleTaskSync)
            singleTaskSync.Clear();
    }
}
