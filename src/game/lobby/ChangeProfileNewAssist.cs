namespace Glimmerix.Lobby;

/// <summary>Lets the player pick a picture of a group's members.</summary>
[Unbuilt]
public static class ChangeProfileNewAssist
{
    /// <param name="callback">Hears whether the whole choice is over, and the group of the new picture or -1.</param>
    public static void Open(int groupCode, bool isCancellable, Action<bool, int> callback) => callback(true, -1);
}
