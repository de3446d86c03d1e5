namespace Glimmerix.Messages;

/// <summary>The notices that the device shows while the game is closed.</summary>
[Unbuilt]
public static class LocalPushControl
{
    public static void Open() { }
}
