namespace Glimmerix.Engine;

/// <summary>The loading of a scene. A routine can wait for it.</summary>
public sealed class SceneLoad : IAwaited
{
    internal SceneLoad(string name, bool additive) => (Name, IsAdditive) = (name, additive);

    public string Name { get; }
    public bool IsAdditive { get; }
    public bool IsDone { get; internal set; }
}

/// <summary>
/// Loads scenes, which are templates under "Scenes/". It does so at the start of a frame: first the objects of the old scene are destroyed,
/// then the new ones wake up and have their first frame, and only then do routines that wait for the load go on.
/// </summary>
public static class Scenes
{
    public const string Folder = "Scenes/";

    static readonly Queue<SceneLoad> loads = new();

    /// <summary>The frame in which a scene last took the place of all others.</summary>
    internal static int LastEntered { get; private set; }

    public static bool Exists(string name) => Templates.Has(Folder + name);

    /// <summary>Loads a scene at the next frame, in place of all others or beside them.</summary>
    public static SceneLoad LoadAsync(string name, bool additive = false)
    {
        if (!Exists(name))
            throw new ArgumentException($"There is no scene \"{name}\"", nameof(name));

        var load = new SceneLoad(name, additive);
        loads.Enqueue(load);
        return load;
    }

    internal static void GoLive()
    {
        for (int waiting = loads.Count; waiting > 0; waiting--)
            Enter(loads.Dequeue());
    }

    static void Enter(SceneLoad load)
    {
        try
        {
            if (!load.IsAdditive)
            {
                Leave();
                LastEntered = Clock.FrameCount;
            }

            Templates.Make(Folder + load.Name);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }

        load.IsDone = true;
    }

    static void Leave()
    {
        foreach (Transform root in World.Roots.ToArray())
            if (root.IsAlive() && !root.Object.IsPersistent)
                root.Object.DestroyNow();

        Pointer.Main.ForgetKeys();
    }

    internal static void Reset()
    {
        loads.Clear();
        LastEntered = 0;
    }
}
