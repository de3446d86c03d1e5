/*
 * Ends all pending waits at once, either dropping them silently or completing them with their
 * callbacks.
 */
namespace Glimmerix.App;

public sealed partial class Wait
{
    public static void StopAll()
    {
        WaitList.Clear();
        instance?.ClearLock();
        instance?.hide.Begin();
    }

    public static void CompleteAll()
    {
        // Copied first, because StopAll empties the list; callbacks can then also start new waits
        // without disturbing the loop.
        Data[] all = [.. WaitList];
        StopAll();
        foreach (Data data in all)
        {
            data.Progress = 1;
            Guarded.Call(() => data.Callback?.Invoke(data));
        }
    }

    /// <summary>Forgets the overlay.</summary>
    public static void Purge() => instance = null;

    public void ClearLock()
    {
        lockCount = 0;
        SwitchLock(false);
    }
}
