namespace Glimmerix.Settings;

/// <summary>Takes a new player through the first steps.</summary>
[Unbuilt]
public static class TutorialAssist
{
    public static void Open(Action<bool>? callback) => callback?.Invoke(false);
    public static void Close() { }
}
