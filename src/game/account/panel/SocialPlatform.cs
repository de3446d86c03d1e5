using Glimmerix.Net;
using Kind = Glimmerix.Accounts.InfoLoginPopup.ACCOUNT_LOGIN_TYPE;
using Panel = Glimmerix.Accounts.InfoAccountView.TYPE;

namespace Glimmerix.Accounts;

/// <summary>Another company's accounts, as the settings link and unlink them.</summary>
/// <param name="Name">Also that of its icon.</param>
/// <param name="SignInNext">Has the next start sign in with the account that the player has just chosen there.</param>
public sealed record SocialPlatform(
    string Name, SNSPlatformType Type, Kind Kind, Panel Panel, Action<Action<SNSLoginResult>> SignIn, Action SignOut, Action SignInNext)
{
    public static readonly SocialPlatform Google = new("Google", SNSPlatformType.GOOGLE, Kind.RegularGoogle, Panel.RegularGoogle,
        static done => GoogleSignInControl.Instance.OnSignIn(done), static () => GoogleSignInControl.Instance.OnSignOut(),
        static () => LoginControl.ConnectingGoogleStep = LoginControl.SignsInNext);

    public static readonly SocialPlatform Facebook = new("Facebook", SNSPlatformType.FACEBOOK, Kind.RegularFacebook, Panel.RegularFacebook,
        static done => FacebookControl.Instance.OnSignIn(done), static () => FacebookControl.Instance.OnSignOut(),
        static () => LoginControl.ConnectingFacebookStep = LoginControl.SignsInNext);

    public static readonly SocialPlatform Apple = new("Apple", SNSPlatformType.APPLE, Kind.RegularApple, Panel.RegularApple,
        AppleLoginControl.Open, AppleLoginControl.Close,
        static () => LoginControl.ConnectingAppleStep = LoginControl.SignsInNext);

    public static readonly SocialPlatform[] All = [Google, Facebook, Apple];

    /// <summary>The one that the player is signed in with.</summary>
    public static SocialPlatform? Current =>
        LoginControl.IsMembership ? null : Array.Find(All, static platform => platform.Type == LoginControl.SNSPlatform);

    public string TrackedName => Name.ToLowerInvariant();

    public static SocialPlatform? Of(Kind kind) => Array.Find(All, platform => platform.Kind == kind);
}
