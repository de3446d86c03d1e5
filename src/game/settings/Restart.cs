using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>
/// Starts the game again without ending the program. In a scene of its own it closes all services, destroys the objects that stay between
/// scenes, and loads the first scene. Ask for it with <see cref="SystemControl.Reset"/>.
/// </summary>
public sealed class Restart : Component, IEachFrame
{
    // There are some frames between the steps, so that destroyed objects are gone before the next step.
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
        OrvelExtension.LoadScene("Restart", isAdditive: false);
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
