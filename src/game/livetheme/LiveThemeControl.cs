namespace Glimmerix.LiveThemes;

/// <summary>The player's live themes.</summary>
[Unbuilt]
public static class LiveThemeControl
{
    public static bool IsLiveThemeOpen { get; set; } = true;
}
