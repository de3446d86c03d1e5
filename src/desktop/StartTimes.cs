using System.Diagnostics;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Says how many milliseconds after the program's start the player saw each scene. In the lobby it tells the most memory that it has
/// taken, and quits.
/// </summary>
static class StartTimes
{
    static SceneControl.SCENE_TYPE drawn, seen;

    public static void Follow() => Frame.Draw += static () =>
    {
        // What the last frame drew is on the screen by now.
        if (drawn != seen)
            Console.WriteLine($"{seen = drawn} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0}");
        if (seen == SceneControl.SCENE_TYPE.Lobby && !AppEvents.IsQuitting)
        {
            Console.WriteLine($"Megabytes {Process.GetCurrentProcess().PeakWorkingSet64 / 1_000_000}");
            AppEvents.Quit();
        }

        // Nobody sits before it who could agree to a download.
        if (Popup.Focused is { IsOpened: true } question && seen == SceneControl.SCENE_TYPE.Title)
            question.OnOk();
        if (SceneControl.SceneObject.IsAlive())
            drawn = SceneControl.SceneId;
    };
}
