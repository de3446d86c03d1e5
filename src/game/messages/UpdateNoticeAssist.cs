namespace Glimmerix.Messages;

/// <summary>Tells what is new in the game.</summary>
public static class UpdateNoticeAssist
{
    [Unbuilt]
    public static void Open(bool isForce, bool checkBoxActive, Action<bool>? callback) => callback?.Invoke(false);

    [Unbuilt]
    public static void Close() { }
}
