using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Net.ResponseCode;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Accounts;

/// <summary>Signs in to the game server. Then all data of the player is loaded, before the callback is called.</summary>
public static partial class LoginControl
{
    /// <param name="result">1000 for success; -5002 if the server doesn't know the player; -30001 if a purchase could not be completed.
    /// After any other code the sign-in can be tried again.</param>
    /// <param name="list">What the player received during the sign-in.</param>
    public delegate void LoginCallback(int result, List<ProvideControl.Data>? list);

    /// <summary>An old version stored Google accounts as a provider of their own.</summary>
    const int OldGoogleProvider = 3;

    /// <summary>How often to ask a platform again after the game server has refused its token.</summary>
    const int MostRelogins = 2;

    static Channel Device => (Channel)VersionControl.TargetDevice;

    /// <param name="isAutoLogin">Whether the stored identity is used, without asking the player.</param>
    public static void Login(
        AuthProvider provider, SNSPlatformType snsPlatform, string accountCode, string accessToken, bool isAutoLogin,
        LoginCallback callback)
    {
        LoginControl.isAutoLogin = isAutoLogin;
        Account.login((handle, player, created, authObjectID, takeable, status) =>
        {
            if (!handle.isSucceed || player == null)
            {
                RefuseLogin(handle, isAutoLogin, callback);
                return;
            }

            if (!isAutoLogin)
                SetupAccount(provider, snsPlatform, accountCode, accessToken, isUpdateData: true);
            Enter(player, created, authObjectID);
            CountPlayTime(takeable, status);
            LoginStep1_DeleteNewsOld(callback);
        }, provider, accountCode, accessToken, VersionControl.VersionString, Device, isCreatedNow,
            isUpdateAccessToken: false, isIgnoreAssetUpdate: false);
    }

    static void RefuseLogin(Call handle, bool isAutoLogin, LoginCallback callback)
    {
        if (isAutoLogin)
            UserControl.Close();

        ResponseCode code = CodeOf(handle);
        if (code == NOT_EXIST_USER)
            AuthObjectId = 0;
        else if (code is NOT_EXIST_AUTH_INFO or INVALID_EMAIL_EXPRESSION)
            code = NOT_EXIST_USER;

        LoginStepFinal((int)code, callback);
    }

    /// <summary>The reply's code. A success without a player counts as a failure.</summary>
    static ResponseCode CodeOf(Call handle) => handle.isSucceed ? EXCEPT : (ResponseCode)handle.code;

    static void Enter(Player player, DateTime created, long? authObjectID)
    {
        LocalNoticeControl.Open();
        ServerNoticeControl.Open();
        TakeAuthObjectId(authObjectID);
        SocialPlatform.KeepOnlyOwner();
        createdAt = created;
        UserControl.Open(player);
        VersionControl.CheckDateOfBirth(NetworkControl.VersionOfDateOfBirth);
        ADControl.SetUserId();
        FirebaseControl.SetUserID($"{player.objectID}");
        FirebaseControl.SendFCMToken(isForced: false);
    }

    // Without this number, the next start would take the account for a new one. So it is saved at once, in case the game is killed.
    static void TakeAuthObjectId(long? received)
    {
        if (received is not { } id || id == 0)
            return;

        AuthObjectId = id;
        Preferences.DeleteKey(LeavingKey);
        Preferences.Save();
        ForgetFormer();
    }

    /// <summary>Resets the time played on a new day, and adds what the server knows from other devices.</summary>
    static void CountPlayTime(int takeable, int status)
    {
        if (!TimeControl.IsTodayLogIn(PlaytimeAttendanceControl.TodayPref))
        {
            PlaytimeAttendanceControl.SetupPlayTimePrefabs(0);
            PlaytimeAttendanceControl.TodayPref = TimeControl.CurrentTime;
        }

        PlaytimeAttendanceControl.Playtime_Refill(takeable, status);
    }

    /// <summary>Signs in with the stored identity.</summary>
    public static void LoginAuto(LoginCallback callback)
    {
        if (Preferences.GetInt(ProviderKey) == OldGoogleProvider)
            (SNSPlatform, Provider) = (SNSPlatformType.GOOGLE, AuthProvider.GUEST);

        if (IsSecretKeptBack())
        {
            callback((int)AUTH_PROVIDER_FAIL, null);
        }
        else if (SNSPlatform != SNSPlatformType.NONE && Enum.IsDefined(SNSPlatform))
        {
            SignInTo(SocialPlatform.Of(SNSPlatform).SignInAgain, callback, result =>
            {
                // The platform's first answer was lost. The settings name the account by its code.
                if (!IsAccountExists)
                    AccountCode = result.Credential.Code;

                // Whose secret was lost has had to choose an account again, and that one is stored.
                LoginSNS(SNSPlatform, result, LoginAccessToken.Length > 0, callback);
            });
        }
        else if (IsAccountExists)
        {
            Login(Provider, SNSPlatform, AccountCode, LoginAccessToken, isAutoLogin: true, callback);
        }
        else
        {
            DebugX.LogWarning("BAD_LOGIC:AUTH_NOT_FOUND");
            callback((int)EXCEPT, null);
        }
    }

    /// <summary>Asks a platform who the player is. <paramref name="next"/> is only called after a success.</summary>
    static void SignInTo(Action<Action<SNSLoginResult>> signIn, LoginCallback callback, Action<SNSLoginResult> next) => signIn(result =>
    {
        if (result.IsSuccess)
            next(result);
        else if (result.appleResult is { NeedsNewerSystem: true })
            ViewControl.OpenLocalePopup(PopupCodes.APPLE_SIGN_IN_NEED_IOS13, _ => callback((int)EXCEPT, null));
        else
            callback((int)EXCEPT, null);
    });

    /// <summary>Reads the account of the maker's service for which this device has a token.</summary>
    internal static void ReadQuorvaAccount(Action<SNSLoginResult> callback)
    {
        if (IsQuorvaDevice)
        {
            QuorvaAccountControl.ReadAccount(LoginAccessToken, callback);
            return;
        }

        // The device still has another identity, so its secret isn't this account's token.
        QuorvaAccountControl.RefreshAccessToken(isNotice: true, isOk =>
        {
            if (isOk)
                QuorvaAccountControl.ReadAccount(QuorvaAccountControl.GetToken(), callback);
            else
                callback(new SNSLoginResult(SNSLoginResult.LoginType.QUORVA_ACCOUNT));
        });
    }

    /// <summary>Signs in with the account that a platform has returned.</summary>
    public static void LoginSNS(SNSPlatformType snsPlatform, SNSLoginResult snsLoginResult, bool isAutoLogin, LoginCallback callback) =>
        LoginSNS(snsPlatform, snsLoginResult, isAutoLogin, callback, MostRelogins);

    static void LoginSNS(SNSPlatformType platform, SNSLoginResult result, bool isAuto, LoginCallback callback, int relogins)
    {
        isAutoLogin = isAuto;
        if (!result.IsSuccess)
            callback((int)SNS_PLATFORM_LOGIN_FAIL, null);
        else if (result.appleResult is { } apple)
            LoginApple(apple, SignIn, callback);
        else
            Account.loginSNS(Reply, result.Credential.Secret, VersionControl.VersionString, Device, (int)platform);

        void SignIn(string userId, string password)
        {
            result.appleResult!.SetCodeNToken(userId, password);
            Account.login(Reply, AuthProvider.GUEST, userId, password, VersionControl.VersionString, Device, isCreatedNow,
                isUpdateAccessToken: false, isIgnoreAssetUpdate: false);
        }

        void Reply(Call handle, Player? player, DateTime created, long? authObjectID, int takeable, int status)
        {
            if (!handle.isSucceed || player == null)
            {
                CountPlayTime(takeable, status);
                RefuseSNS(CodeOf(handle), platform, isAuto, callback, relogins);
                return;
            }

            isCreatedNow = false;
            if (!isAuto)
            {
                (string code, string secret) = result.Credential;
                if ((platform, code) != (SNSPlatform, AccountCode))
                    ForgetPlayTime();
                SetupAccount(AuthProvider.GUEST, platform, code, secret, isUpdateData: true);
            }

            Enter(player, created, authObjectID);
            CountPlayTime(takeable, status);
            LoginStep1_DeleteNewsOld(callback);
        }
    }

    /// <summary>Signs in with an Apple account. The game server has a user id and password for each, which are loaded if missing.</summary>
    static void LoginApple(SNSLoginResult.Apple apple, Action<string, string> signIn, LoginCallback callback)
    {
        (string userId, string password) = apple.HasLoginInfo() ? (apple.accountCode, apple.accessToken) : (AccountCode, LoginAccessToken);
        if (userId.Length > 0 && password.Length > 0)
        {
            signIn(userId, password);
            return;
        }

        string code = apple.GetAuthorizationCode();
        if (code.Length == 0)
        {
            callback((int)SNS_PLATFORM_LOGIN_FAIL, null);
            return;
        }

        LoadingIndicator.Active();
        Account.checkAppleID((handle, givenId, givenPassword) =>
        {
            LoadingIndicator.Complete();
            if (handle.isSucceed)
                signIn(givenId, givenPassword);
            else
                callback((int)SNS_PLATFORM_LOGIN_FAIL, null);
        }, code);
    }

    static void RefuseSNS(ResponseCode code, SNSPlatformType platform, bool isAuto, LoginCallback callback, int relogins)
    {
        if (isAuto)
            UserControl.Close();

        switch (code)
        {
            case QUORVA_SSO_RESPONSE_ERROR:
                Tell(PopupCodes.PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES);
                break;
            case QUORVA_SSO_TOKEN_EXPIRED or QUORVA_SSO_TOKEN_VERIFY_FAIL:
                QuorvaAccountControl.RefreshAccessToken(isNotice: true, isOk =>
                {
                    if (isOk && relogins > 0)
                        Relogin(platform, callback, relogins);
                    else
                        Tell(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED);
                });
                break;
            case >= APPLE_ID_INVALID_SCOPE and <= APPLE_ID_TOKEN_EXPIRED when relogins > 0:
                AppleLoginControl.Close();
                Relogin(platform, callback, relogins);
                break;
            case FACEBOOK_RESPONSE_ERROR or FACEBOOK_INPUT_TOKEN_EXPIRED when relogins > 0:
                FacebookControl.Instance.OnSignOut();
                Relogin(platform, callback, relogins);
                break;
            case GOOGLE_ID_TOKEN_EXPIRED when relogins > 0:
                GoogleSignInControl.Instance.OnSignOut();
                GoogleSignInControl.ForceRefresh = true;
                Relogin(platform, callback, relogins);
                break;
            default:
                Finish();
                break;
        }

        void Finish() => LoginStepFinal((int)code, callback);

        // The title is still busy with the sign-in, and nobody could press the popup's button.
        void Tell(int notice)
        {
            LoadingIndicator.Complete();
            ViewControl.OpenLocalePopup(notice, _ => Finish());
        }
    }

    static void Relogin(SNSPlatformType platform, LoginCallback callback, int relogins) =>
        SignInTo(SocialPlatform.Of(platform).SignIn, callback, result => LoginSNS(platform, result, isAuto: false, callback, relogins - 1));
}
