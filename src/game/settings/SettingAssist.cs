namespace Glimmerix.Settings;

/// <summary>Lets the player set things.</summary>
public static class SettingAssist
{
    [Unbuilt]
    public static void Open(bool isForce, bool checkBoxActive, Action? callback) => callback?.Invoke();
}
