using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.App;

/// <summary>
/// The game's persistent tree without its services, in a home of its own. The device's clocks stand until a test moves them.
/// </summary>
public abstract class GameStage : Stage
{
    protected GameStage()
    {
        AppPaths.UseHome(Directory.CreateDirectory(Path.Combine(TestProcess.Folder, Guid.NewGuid().ToString("N"))).FullName);
        DeviceClock.Use(() => Date, () => Milliseconds);
        Log.ToConsole = false;
        Game = Templates.Make(GameTemplate.Build);
        Game.Get<Startup>()!.Enabled = false;
        Step(2);
    }

    protected SceneObject Game { get; }
    protected DateTime Date { get; set; } = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
    protected long Milliseconds { get; set; }

    /// <summary>What was published on the channel of locks, in order.</summary>
    protected List<(int Key, bool IsLocked)> Locks { get; } = [];

    protected void Wiretap(params int[] keys)
    {
        foreach (int key in keys)
            BroadcastTunnel<int, bool>.Add(key, isLocked => Locks.Add((key, isLocked)));
    }

    public override void Dispose()
    {
        SystemControl.Abandon();
        // What still loads would wait forever for this world's frames, and a sound engine that runs keeps its clock.
        WWWFile.Terminate();
        MiniAudioCS.CleanUp();
        base.Dispose();
        BroadcastTunnel.Reset();
        AppEvents.Reset();
        DeviceClock.Use(testDate: null, testCount: null);
        Log.ToConsole = true;
        AppPaths.UseHome(Path.Combine(TestProcess.Folder, "home"));
    }
}
