namespace Glimmerix.Accounts;

/// <summary>Signing in with a Facebook account.</summary>
[Unbuilt]
public sealed class FacebookControl
{
    public static FacebookControl Instance { get; } = new();

    public bool IsOpened => false;
}
