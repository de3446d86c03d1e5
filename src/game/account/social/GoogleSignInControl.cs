using static Glimmerix.Accounts.ISignInService;

namespace Glimmerix.Accounts;

/// <summary>Gets the token of a Google account. <see cref="LoginControl"/> signs in to the game server with it.</summary>
public sealed class GoogleSignInControl
{
    const string ForceRefreshKey = "lcharhfowtpkar";

    readonly ISignInService service;

    internal GoogleSignInControl(ISignInService service) => this.service = service;

    public static GoogleSignInControl Instance { get; } = new(new LocalSignIn("Google"));

    /// <summary>Whether a sign-in is running.</summary>
    public bool IsOpened { get; private set; }
    public bool IsSignIn => service.Token.Length > 0;

    /// <summary>Whether a sign-in asks for a new token, instead of using the one that the device has.</summary>
    public static bool ForceRefresh
    {
        get => Preferences.GetBool(ForceRefreshKey);
        set => Preferences.SetBool(ForceRefreshKey, value);
    }

    public void OnSignIn(Action<SNSLoginResult> callback)
    {
        IsOpened = true;
        service.SignIn(outcome => OnAuthenticationFinished(outcome, callback));
    }

    /// <summary>Signs in with the last account, without asking the player.</summary>
    public void OnSignInSilently(Action<SNSLoginResult> callback)
    {
        IsOpened = true;
        if (ForceRefresh && IsSignIn)
            service.ReadProfile(_ => Finish());
        else
            Finish();

        // A token that can't be renewed may still be valid. If not, the game server says so.
        void Finish() => OnAuthenticationFinished(IsSignIn ? Outcome.SignedIn : Outcome.Failed, callback);
    }

    public void OnSignOut() => service.SignOut();

    /// <inheritdoc cref="ISignInService.PutBack"/>
    internal void PutBack(string email, string token) => service.PutBack(email, token);

    void OnAuthenticationFinished(Outcome outcome, Action<SNSLoginResult> callback)
    {
        IsOpened = false;
        var result = new SNSLoginResult(SNSLoginResult.LoginType.GOOGLE);
        SNSLoginResult.Google google = result.googleResult!;
        google.isUserCancel = outcome == Outcome.Cancelled;
        if (outcome == Outcome.SignedIn)
        {
            google.isSuccess = true;
            google.email = service.Email;
            google.idToken = service.Token;
        }

        callback(result);
        if (outcome == Outcome.Failed)
            ForceRefresh = false;
    }
}
