using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>
/// Starts the game over without ending the program: in a scene of its own it closes every service, destroys what outlives scenes,
/// and loads the first scene again. Ask for it with <see cref="SystemControl.Reset"/>.
/// </summary>
public sealed class Restart : Component, IEachFrame
{
    // Some frames lie between, so that what was let go is gone when the next begins.
    const int LoadFrame = 9, CleanFrame = 19, EndFrame = 29;

    SceneObject? mainObj;
    int frameCount;

    public static bool IsRestarting { get; private set; }

    /// <summary>How many restarts there were.</summary>
    public static int Generation { get; private set; }

    public static void Open()
    {
        if (IsRestarting)
            return;

        IsRestarting = true;
        OrvelExtension.LoadScene("Restart", false);
    }

    public static void Complete()
    {
        IsRestarting = false;
        Generation++;
    }

    internal static void Abandon() => IsRestarting = false;

    protected override void WakeUp()
    {
        Object.Persist();
        mainObj = Startup.Instance.Live()?.Object;
    }

    protected override void FirstFrame()
    {
        SystemControl.Close();
        mainObj?.Destroy();
    }

    public void EachFrame()
    {
        switch (frameCount++)
        {
            case LoadFrame:
                Startup.Begin();
                GC.Collect();
                break;
            case CleanFrame:
                GC.Collect();
                break;
            case EndFrame:
                Object.Destroy();
                GC.Collect();
                Complete();
                break;
        }
    }
}
