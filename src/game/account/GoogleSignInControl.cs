namespace Glimmerix.Accounts;

/// <summary>Signing in with a Google account.</summary>
[Unbuilt]
public sealed class GoogleSignInControl
{
    public static GoogleSignInControl Instance { get; } = new();

    public bool IsOpened => false;
}
