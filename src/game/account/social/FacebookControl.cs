using static Glimmerix.Accounts.ISignInService;

namespace Glimmerix.Accounts;

/// <summary>Gets the token of a Facebook account, and who its owner is.</summary>
public sealed class FacebookControl
{
    readonly ISignInService service;

    /// <summary>Null until it was read. If that failed it is empty, and stays so until the player chooses an account again.</summary>
    Profile? myFacebookInfo;

    internal FacebookControl(ISignInService service) => this.service = service;

    public static FacebookControl Instance { get; } = new(new LocalSignIn("Facebook"));

    /// <summary>Whether the player is choosing an account.</summary>
    public bool IsOpened { get; private set; }
    public bool IsSignIn => service.Token.Length > 0;

    /// <summary>Signs in. The player is only asked if nobody is signed in.</summary>
    public void OnSignIn(Action<SNSLoginResult> callback)
    {
        var result = new SNSLoginResult(SNSLoginResult.LoginType.FACEBOOK);
        SNSLoginResult.Facebook facebook = result.facebookResult!;
        if (!IsSignIn)
        {
            IsOpened = true;
            service.SignIn(HandleResult);
        }
        else if (myFacebookInfo == null)
        {
            service.ReadProfile(Succeed);
        }
        else
        {
            Succeed(myFacebookInfo);
        }

        void HandleResult(Outcome outcome)
        {
            IsOpened = false;
            facebook.isCancel = outcome == Outcome.Cancelled;
            if (outcome == Outcome.SignedIn)
                service.ReadProfile(Succeed);
            else
                callback(result);
        }

        void Succeed(Profile? profile)
        {
            (facebook.id, facebook.name, facebook.email) = myFacebookInfo = profile ?? new Profile();
            (facebook.isSuccess, facebook.accessToken) = (true, service.Token);
            callback(result);
        }
    }

    public void OnSignOut() => service.SignOut();

    /// <inheritdoc cref="ISignInService.PutBack"/>
    internal void PutBack(string email, string token)
    {
        if (token != service.Token)
            myFacebookInfo = null;
        service.PutBack(email, token);
    }
}
