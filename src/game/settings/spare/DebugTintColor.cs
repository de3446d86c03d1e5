namespace Glimmerix.Settings;

/// <summary>Colours for texts in the log.</summary>
public static class DebugTintColor
{
    public static string TintOrange(string text) => $"<color=orange>{text}</color>";
    public static string TintYellow(string text) => $"<color=yellow>{text}</color>";
}
