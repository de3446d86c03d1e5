using Glimmerix.Net;
using Kind = Glimmerix.Accounts.InfoLoginPopup.ACCOUNT_LOGIN_TYPE;
using Panel = Glimmerix.Accounts.InfoAccountView.TYPE;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Accounts;

/// <summary>How far the first sign-in with a platform's account has come.</summary>
public enum LinkStep
{
    None,

    /// <summary>A player is being made for the account. If the game ends now, the next start takes this back.</summary>
    Begun,

    /// <summary>The account has a player. If the game ends now, the next start signs in to that player.</summary>
    SignsInNext,
}

/// <summary>A service whose accounts can sign players in: the maker's own, or another company's.</summary>
/// <param name="Name">Also the name of its icon.</param>
/// <param name="SignIn">Lets the player choose an account. The maker's service takes the one that was typed last.</param>
/// <param name="SignInAgain">Takes the account that signed in last. Facebook lets the player choose if there is none.</param>
public sealed record SocialPlatform(
    string Name, SNSPlatformType Type, Way Way, Kind Kind, Panel Panel, string StepKey,
    Action<Action<SNSLoginResult>> SignIn, Action<Action<SNSLoginResult>> SignInAgain, Action SignOut)
{
    public static readonly SocialPlatform Google = new(
        "Google", SNSPlatformType.GOOGLE, Way.Google, Kind.RegularGoogle, Panel.RegularGoogle, "rnfmrfrhdmsl",
        GoogleSignInControl.Instance.OnSignIn, GoogleSignInControl.Instance.OnSignInSilently, GoogleSignInControl.Instance.OnSignOut)
    {
        HasAccount = static () => GoogleSignInControl.Instance.IsSignIn, PutBack = GoogleSignInControl.Instance.PutBack,
    };

    public static readonly SocialPlatform Facebook = new(
        "Facebook", SNSPlatformType.FACEBOOK, Way.Facebook, Kind.RegularFacebook, Panel.RegularFacebook, "vpdltmqnrtmxpq",
        FacebookControl.Instance.OnSignIn, FacebookControl.Instance.OnSignIn, FacebookControl.Instance.OnSignOut)
    {
        HasAccount = static () => FacebookControl.Instance.IsSignIn, PutBack = FacebookControl.Instance.PutBack,
    };

    public static readonly SocialPlatform Apple = new(
        "Apple", SNSPlatformType.APPLE, Way.Apple, Kind.RegularApple, Panel.RegularApple, "dovmftmxpq",
        AppleLoginControl.Open, AppleLoginControl.Open, AppleLoginControl.Close);

    public static readonly SocialPlatform Quorva = new(
        "Quorva", SNSPlatformType.QUORVA_ACCOUNT, Way.QuorvaAccount, Kind.RegularQuorvaAccount, Panel.RegularQuorvaAccount, "quorvatmxpa",
        QuorvaAccountControl.ReadNewestAccount, LoginControl.ReadQuorvaAccount, QuorvaAccountControl.SignOut);

    /// <summary>The platforms of other companies.</summary>
    public static readonly SocialPlatform[] Others = [Google, Facebook, Apple];
    public static readonly SocialPlatform[] All = [.. Others, Quorva];

    /// <summary>The company with whose account this device is signed in. Null for all other ways to sign in.</summary>
    public static SocialPlatform? Current => LoginControl.IsMembership ? null : Array.Find(Others, platform => platform.IsCurrent);

    /// <summary>All platforms that sign in to this player, on any device.</summary>
    public static SocialPlatform[] Linked => Array.FindAll(All, static platform => platform.IsLinked);

    /// <summary>Whether an account is signed in there on this device.</summary>
    public Func<bool> HasAccount { get; private init; } = static () => false;

    /// <summary>Signs in an account again by its e-mail address and token. Null if the platform can't do that.</summary>
    Action<string, string>? PutBack { get; init; }

    public bool IsLinked => UserControl.Links.Contains(Type);

    public string TrackedName => Name.ToLowerInvariant();

    /// <summary>Whether this device signs in with this platform.</summary>
    public bool IsCurrent => LoginControl.SNSPlatform == Type;

    public LinkStep Step
    {
        get => (LinkStep)Preferences.GetInt(StepKey);
        set
        {
            Preferences.SetInt(StepKey, (int)value);

            // Saved at once, since the next start needs it if the game is killed.
            Preferences.Save();
        }
    }

    /// <summary>
    /// Signs everybody out of the other companies, as they would let the next person in. Only the account with which this device signs in
    /// stays, and comes back if somebody else has looked in meanwhile.
    /// </summary>
    public static void KeepOnlyOwner()
    {
        foreach (SocialPlatform platform in Others)
        {
            if (!platform.IsCurrent || !LoginControl.HasOwner)
                platform.SignOut();
            else if (LoginControl.LoginAccessToken.Length > 0)
                platform.PutBack?.Invoke(LoginControl.AccountCode, LoginControl.LoginAccessToken);
        }
    }

    public static SocialPlatform Of(SNSPlatformType type) => Array.Find(All, platform => platform.Type == type)!;
    public static SocialPlatform? Of(Kind kind) => Array.Find(Others, platform => platform.Kind == kind);
}
