namespace Glimmerix.Accounts;

/// <summary>Lets the player write another motto.</summary>
[Unbuilt]
public static class ChangeStatusMessageAssist
{
    public static void Open(string message, Action<bool, string> callback) => callback(false, message);
}
