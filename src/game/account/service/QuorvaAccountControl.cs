using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>
/// Accounts of the maker's own service: the one that is signed in, and what the device stores of it. Signing in to the service doesn't
/// change the identity with which the device signs in to the game; only <see cref="ChangeAccountInfo"/> does.
/// </summary>
public static partial class QuorvaAccountControl
{
    const string ExpiryKey = "pjowzrxdruiitxr", ExpiryFormat = "yyyyMMddHHmmss";
    const string LastIdKey = "account.lastId"; // it stays when the account is signed out
    const string MyGamePage = "/v1/page/games?access_token={0}&client={1}&device={2}&region={3}";

    static SNSLoginResult.QuorvaAccount? mLoginInfo;

    // Set by the server's configuration: whether players can join, and whether they are told what joining brings.
    public static bool _isEnableQuorvaAccountJoin { get; set; } = true;
    public static bool _isQuorvaAccountJoinEventPopup { get; set; }

    /// <summary>Whether the next visit to the lobby tells the player about joining.</summary>
    public static bool _isViewJoinEvent { get; set; }

    static SNSLoginResult.QuorvaAccount LoginInfo => mLoginInfo ??= new SNSLoginResult.QuorvaAccount();

    /// <summary>The newest access token of this run.</summary>
    public static string GetToken() => mLoginInfo?.token ?? "";
    public static string GetUserID() => mLoginInfo?.user_id ?? "";
    public static string GetEmail() => mLoginInfo?.email ?? "";
    public static bool GetMailing() => mLoginInfo?.mailing ?? true;
    public static bool GetIsLinked() => mLoginInfo?.is_linked ?? false;
    public static bool GetEnableReward() => mLoginInfo?.enable_reward == 1;

    public static void SetEnableReward(bool isDue) => mLoginInfo?.enable_reward = isDue ? 1 : 0;

    /// <summary>What renews the newest access token. An account that has signed in to the service only in this run has its own.</summary>
    static string RefreshToken => mLoginInfo is { refreshToken: { Length: > 0 } own } ? own : StoredRefreshToken;
    static string StoredRefreshToken => SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY);

    /// <summary>Whether the newest access token is that of the account with which this device signs in to the game.</summary>
    static bool IsDevicesAccount => LoginControl.IsQuorvaDevice && RefreshToken == StoredRefreshToken;

    /// <summary>A token whose expiry can't be read counts as valid.</summary>
    static bool IsExpired => Preferences.GetString(ExpiryKey) is var stored
        && (DateTime.TryParseExact(stored, ExpiryFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime expiry)
            || DateTime.TryParse(stored, CultureInfo.InvariantCulture, out expiry))
        && expiry <= TimeControl.CurrentTime;

    static void KeepTokens(TokenInfo tokens)
    {
        (LoginInfo.token, LoginInfo.refreshToken) = (tokens.access_token!, tokens.refresh_token ?? "");
        DateTime expiry = TimeControl.CurrentTime.AddSeconds(Math.Min(tokens.expires_in, int.MaxValue));
        Preferences.SetString(ExpiryKey, expiry.ToString(ExpiryFormat, CultureInfo.InvariantCulture));

        // The device's own account needs its token until the game has let another one in.
        if (!LoginControl.IsQuorvaDevice)
            StoreRefreshToken(GetToken());
    }

    /// <summary>Stores what renews this access token, if the service has issued it in this run.</summary>
    internal static void StoreRefreshToken(string accessToken)
    {
        if (mLoginInfo is { refreshToken.Length: > 0 } && accessToken == GetToken())
            SecureStore.Set(LoginControl.LOGIN_REFRESH_TOKEN_KEY, mLoginInfo.refreshToken);
    }

    /// <summary>Forgets the account of the service, and all that this device has stored of it.</summary>
    public static void DeleteQuorvaAccountData()
    {
        SecureStore.Delete(LoginControl.LOGIN_REFRESH_TOKEN_KEY);
        ForgetNewest();
    }

    /// <summary>Signs out whoever has only looked in. The account with which this device signs in to the game keeps its token.</summary>
    internal static void SignOut()
    {
        if (LoginControl.IsQuorvaDevice)
            ForgetNewest();
        else
            DeleteQuorvaAccountData();
    }

    static void ForgetNewest()
    {
        Preferences.DeleteKey(ExpiryKey);
        SocialPlatform.Quorva.Step = LinkStep.None;
        mLoginInfo = null;
    }

    /// <summary>Makes this account the device's identity in the game. That holds even if the program ends at once.</summary>
    public static void ChangeAccountInfo(string email, string token) =>
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.QUORVA_ACCOUNT, email, token, isUpdateData: true);

    /// <summary>Signs out, because the service no longer accepts the tokens. A guest of the game stays signed in there.</summary>
    static void SignOutAndRestart()
    {
        if (IsDevicesAccount)
            LoginControl.ClearAccount(isDeleteQuorvaAccountData: true);
        else
            SignOut();
        SystemControl.Reset();
    }

    public static void ViewMyGamePage() => RefreshAccessToken(isNotice: true, isOk =>
    {
        if (!isOk)
        {
            ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED, static _ => SignOutAndRestart());
            return;
        }

        string page = string.Format(
            CultureInfo.InvariantCulture, MyGamePage, Uri.EscapeDataString(GetToken()), ProjectInfo.ETCInfo.GetPackageName(),
            OperatingSystem.IsAndroid() ? 2 : 1, NetworkControl.Region);
        UriExecuteControl.OpenUrlSafeWithoutEncoded(
            (IsDev ? ServiceSettings.AccountWebDevAddress : ServiceSettings.AccountWebAddress) + page,
            external: false, 0.5f, hideCallback: null);
        AppEvents.FocusChanged -= AskForGift;
        AppEvents.FocusChanged += AskForGift;
    });

    /// <summary>In their own browser players claim the gift without the game, which therefore asks whenever they come back.</summary>
    static void AskForGift(bool isBack)
    {
        if (!GetEnableReward())
            AppEvents.FocusChanged -= AskForGift;
        else if (isBack)
            Account.checkQuorvaSSOReward((handle, gift) =>
            {
                if (handle.isSucceed && gift != null)
                    SetEnableReward(gift.enable_reward > 0);
            }, GetToken()).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }

    /// <summary>Asks the server to put the gift for joining into the post box.</summary>
    public static void RequestQuorvaAccountReward(Action<bool> callback) => Account.requestReward(handle =>
    {
        if (!handle.isSucceed)
        {
            callback(false);
            return;
        }

        PopupRoot.Instance.Live()?.HideAllPopup();
        ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_NOTICE_REWARD, _ =>
        {
            PopupRoot.Instance.Live()?.ShowAllPopup();
            PopupRoot.Instance.Live()?.ClosePopupForce();
            SetEnableReward(false);
            callback(true);
        });
    }, "sso");
}
