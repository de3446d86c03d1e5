/*
 * Shows nothing: Open calls the callback at once, if there is one, so a waiting caller goes on.
 */
namespace Glimmerix.LiveThemes;

/// <summary>Shows live-theme cards.</summary>
[Unbuilt]
public static class LiveThemeAssist
{
    public static bool IsViewingLiveTheme => false;

    public static void StopPlayingSound() { }
    public static void Open(LiveThemeControl.ThemeCardItem card, Action? callback) => callback?.Invoke();
}
