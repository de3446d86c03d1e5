namespace Glimmerix.Events;

/// <summary>Opens the boxes that songs have brought.</summary>
[Unbuilt]
public static class CollectEventAssist
{
    public static void Open(Action<bool>? callback) => callback?.Invoke(true);
}
