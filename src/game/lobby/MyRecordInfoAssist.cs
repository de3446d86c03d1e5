namespace Glimmerix.Lobby;

/// <summary>Shows the player's records of the chosen song, month by month.</summary>
[Unbuilt]
public static class MyRecordInfoAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
