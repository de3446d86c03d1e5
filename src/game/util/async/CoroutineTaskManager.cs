using System.Collections;

namespace Glimmerix.Util;

/// <summary>Runs the game's routines. They continue when the scene changes, until they end or are stopped.</summary>
public sealed partial class CoroutineTaskManager : Component
{
    /// <summary>What a worker of some queue is doing.</summary>
    public enum STATE { Sleep, Wait, Run }

    static CoroutineTaskManager? singleton;

    /// <summary>Starts a routine: its first step runs before this returns. Null when there is no host or the first step fails.</summary>
    public static Routine? AddTask(IEnumerator routine)
    {
        if (singleton is not { IsLive: true } host)
            return null;

        try
        {
            return host.StartRoutine(routine);
        }
        catch (Exception e)
        {
            Report(e);
            return null;
        }
    }

    public static void RemoveTask(Routine? routine)
    {
        try
        {
            routine?.Stop();
        }
        catch (Exception e)
        {
            Report(e);
        }
    }

    protected override void WakeUp()
    {
        Object.Persist();
        singleton = this;
    }

    protected override void Destroying()
    {
        if (singleton == this)
            singleton = null;
    }

    static void Report(Exception e)
    {
        DebugX.LogWarning(e.StackTrace);
        DebugX.LogError(e);
    }
}
