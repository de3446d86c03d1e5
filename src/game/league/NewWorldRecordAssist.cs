namespace Glimmerix.League;

/// <summary>Shows a song's world records.</summary>
[Unbuilt]
public static class NewWorldRecordAssist
{
    public static void Open(Action<bool> callback) => callback(false);
}
