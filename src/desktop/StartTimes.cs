using System.Diagnostics;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Prints how many milliseconds after the program's start each scene appeared. In the lobby it prints the most memory that was used, and
/// quits.
/// </summary>
static class StartTimes
{
    static SceneControl.SCENE_TYPE drawn, seen;

    public static void Follow() => Frame.Draw += static () =>
    {
        // The last frame is on the screen by now.
        if (drawn != seen)
            Console.WriteLine($"{seen = drawn} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0}");
        if (seen == SceneControl.SCENE_TYPE.Lobby && !AppEvents.IsQuitting)
        {
            Console.WriteLine($"Megabytes {Process.GetCurrentProcess().PeakWorkingSet64 / 1_000_000}");
            AppEvents.Quit();
        }

        // Nobody is there to agree to the download, so this does it.
        if (Popup.Focused is { IsOpened: true } question && seen == SceneControl.SCENE_TYPE.Title)
            question.OnOk();
        if (SceneControl.SceneObject.IsAlive())
            drawn = SceneControl.SceneId;
    };
}
