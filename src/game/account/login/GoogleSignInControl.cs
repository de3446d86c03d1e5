namespace Glimmerix.Accounts;

/// <summary>Signing in with a Google account. Nobody can yet.</summary>
[Unbuilt]
public sealed class GoogleSignInControl
{
    public static GoogleSignInControl Instance { get; } = new();

    public bool IsOpened => false;

    /// <summary>The next sign-in asks for a new token.</summary>
    public static bool ForceRefresh { get; set; }

    public void OnSignIn(Action<SNSLoginResult> callback) => callback(new SNSLoginResult(SNSLoginResult.LoginType.GOOGLE));
    public void OnSignInSilently(Action<SNSLoginResult> callback) => OnSignIn(callback);
    public void OnSignOut() { }
}
