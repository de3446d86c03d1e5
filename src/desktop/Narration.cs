using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Play;

namespace Glimmerix.Desktop;

/// <summary>Prints each scene or popup that comes to the front, for a program that plays the game through its window.</summary>
static class Narration
{
    static string said = "";

    /// <summary>The name of the popup in front, or else what the scene is at.</summary>
    public static string Front
    {
        get
        {
            Popup? popup = Popup.Focused is { IsOpened: true } opened ? opened : null;
            return popup is not { IsAwaitedByBusy: true } && (Wait.IsActive || Fade.IsActive || LoadingIndicator.IsActive) ? "busy"
                : popup != null ? Name(popup)
                : World.FindAll<PopupKeys>().FirstOrDefault(static keys => keys.IsLive) is { } overPlay ? overPlay.Object.Name
                : IngameView.Instance is { ComboCountMax: > 0 } ? "hit" : "quiet";
        }
    }

    public static void Follow() => Frame.Draw += static () =>
    {
        if (!SceneControl.SceneObject.IsAlive())
            return;

        string now = $"{SceneControl.SceneId} {Front}";
        if (now != said)
            Console.WriteLine(said = now);
    };

    /// <summary>The popup's class. Plain notices all have the same class, so their title is used.</summary>
    static string Name(Popup popup) => popup.GetType() == typeof(Popup) ? popup.TitleString.Replace(' ', '_') : popup.GetType().Name;
}
