namespace Glimmerix.Settings;

/// <summary>Shows a screen's help pictures the first time.</summary>
[Unbuilt]
public static class HelpAssist
{
    public static void Open(HelpControl.STATE state, Action? callback) => callback?.Invoke();
    public static void Close() { }
}
