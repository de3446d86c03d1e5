namespace Glimmerix.Accounts;

/// <summary>Signing in with a Facebook account. Nobody can yet.</summary>
[Unbuilt]
public sealed class FacebookControl
{
    public static FacebookControl Instance { get; } = new();

    public bool IsOpened => false;
    public bool IsSignIn => false;

    public void OnSignIn(Action<SNSLoginResult> callback, bool forceRefresh) => callback(new SNSLoginResult(SNSLoginResult.LoginType.FACEBOOK));
    public void OnSignOut() { }
}
