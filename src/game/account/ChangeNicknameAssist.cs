namespace Glimmerix.Accounts;

/// <summary>Lets the player take another name.</summary>
[Unbuilt]
public static class ChangeNicknameAssist
{
    public static void Open(string nickname, Action<bool, string> callback) => callback(false, nickname);
}
