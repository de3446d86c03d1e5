using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Net.QuorvaAccount.ResponseCode;
using ResponseData = Glimmerix.Util.OrvelExtension.ResponseData;

namespace Glimmerix.Accounts;

/// <summary>The calls to the account service. Each operation calls back once, unless the game has to restart.</summary>
public static partial class QuorvaAccountControl
{
    /// <summary>What is still missing in an account: the e-mail address, or the code that was sent to it.</summary>
    public enum Step { Unknown = -1, NeedsEmail, NeedsCode, Complete }

    /// <summary>How often one operation is sent again with a new token.</summary>
    const int MostRefreshes = 2;

    // The service requires both fields, but the game doesn't ask the player for them.
    const string NoBirthYear = "1900";
    const int NoGender = 0;

    static bool IsDev => NetworkControl.IsQuorvaAccountDev;

    /// <param name="isSimple">Whether to get only a token, without storing it or reading the account.</param>
    /// <param name="isNotice">Whether the player is told what went wrong.</param>
    public static void Login(string id, string pw, bool isSimple, bool isNotice, Action<SNSLoginResult> callback)
    {
        if (!IsExpired)
        {
            DoLogin(id, pw, isSimple, isNotice, callback);
            return;
        }

        RefreshAccessToken(isNotice: true, isOk =>
        {
            if (isOk)
            {
                DoLogin(id, pw, isSimple, isNotice, callback);
                return;
            }

            DeleteQuorvaAccountData();
            callback(new SNSLoginResult(SNSLoginResult.LoginType.QUORVA_ACCOUNT));
        });
    }

    static void DoLogin(string id, string pw, bool isSimple, bool isNotice, Action<SNSLoginResult> callback) =>
        Ask((_, done) => QuorvaAccount.Login(id, pw, IsDev, done), isNotice, MostRefreshes, (check, reply) =>
        {
            var result = new SNSLoginResult(SNSLoginResult.LoginType.QUORVA_ACCOUNT);
            SNSLoginResult.QuorvaAccount account = result.quorvaResult!;
            account.isIncorrectIDorPassword = check == CHECK_RESULT.FAILED_ID_OR_PASSWORD_IS_INCORRECT;
            account.isNeedEmailVerify = check == CHECK_RESULT.LOGIN_FAILED_NOT_VERIFY_EMAIL;
            if (TokensOf(check, reply) is not { } tokens)
            {
                callback(result);
            }
            else if (isSimple)
            {
                (account.isSuccess, account.token) = (true, tokens.access_token!);
                callback(result);
            }
            else
            {
                KeepTokens(tokens);
                ReadAccount(GetToken(), callback);
            }
        }, id: id);

    /// <summary>Reads the account that a token belongs to. The result has the token that was accepted, which may be a newer one.</summary>
    public static void ReadAccount(string accessToken, Action<SNSLoginResult> callback)
    {
        if (accessToken != GetToken())
            (LoginInfo.token, LoginInfo.refreshToken) = (accessToken, "");
        GetInfo(accessToken, (isOk, reply) =>
        {
            var result = new SNSLoginResult(SNSLoginResult.LoginType.QUORVA_ACCOUNT);
            if (isOk)
            {
                result.quorvaResult!.Take(reply!.info!);
                (result.quorvaResult.isSuccess, result.quorvaResult.token) = (true, GetToken());
            }

            callback(result);
        });
    }

    /// <summary>Reads the account that was last signed in to the service, which needn't be the one that this device plays with.</summary>
    internal static void ReadNewestAccount(Action<SNSLoginResult> callback) =>
        ReadAccount(IsDevicesAccount ? LoginControl.LoginAccessToken : GetToken(), callback);

    /// <summary>Gets a new token. It only replaces the device's secret if that was the old token, and never a guest's password.</summary>
    public static void RefreshAccessToken(bool isNotice, Action<bool> callback)
    {
        string refreshToken = RefreshToken;
        if (refreshToken.Length == 0)
        {
            callback(false);
            return;
        }

        Ask((_, done) => QuorvaAccount.RefreshToken(refreshToken, IsDev, done), isNotice, NeverRefreshes, (check, reply) =>
        {
            TokenInfo? tokens = TokensOf(check, reply);
            bool isDevices = IsDevicesAccount;
            if (tokens != null)
                KeepTokens(tokens);
            if (tokens != null && isDevices)
                LoginControl.SetupAccount(
                    AuthProvider.GUEST, SNSPlatformType.QUORVA_ACCOUNT, LoginControl.AccountCode, GetToken(), isUpdateData: true);
            callback(tokens != null);
        });
    }

    static TokenInfo? TokensOf(CHECK_RESULT check, ResponseData reply) =>
        check == CHECK_RESULT.SUCCESS && reply.Body<QuorvaAccountLoginEntity>()?.info is { access_token.Length: > 0 } tokens
            ? tokens
            : null;

    static void GetInfo(string accessToken, Action<bool, QuorvaAccountInfoEntity?> callback) =>
        Ask((renewed, done) => QuorvaAccount.GetInfo(renewed ?? accessToken, IsDev, done), isNotice: true, MostRefreshes, (check, reply) =>
        {
            if (check != CHECK_RESULT.SUCCESS || reply.Body<QuorvaAccountInfoEntity>() is not { info: { } info } entity)
            {
                callback(false, null);
                return;
            }

            LoginInfo.Take(info);
            Preferences.SetString(LastIdKey, LoginInfo.id);
            callback(true, entity);
        });

    public static void UpdateInfo(string accessToken, bool isMailing, Action<bool> callback) => Ask(
        (renewed, done) => QuorvaAccount.UpdateInfo(renewed ?? accessToken, NoBirthYear, NoGender, isMailing, IsDev, done),
        isNotice: true, MostRefreshes, (check, _) =>
        {
            if (check == CHECK_RESULT.SUCCESS)
            {
                LoginInfo.birth_year = NoBirthYear;
                LoginInfo.gender = NoGender;
                LoginInfo.mailing = isMailing;
            }
            callback(check == CHECK_RESULT.SUCCESS);
        });

    public static void AccountStateCheck(string id, string pw, Action<Step> callback) =>
        Ask((_, done) => QuorvaAccount.AccountStateCheck(id, pw, IsDev, done), isNotice: true, 0, (check, reply) =>
        {
            QuorvaAccountState? state = check == CHECK_RESULT.SUCCESS ? reply.Body<QuorvaAccountStateEntity>()?.data : null;
            Step step = state?.step is >= 0 and <= (int)Step.Complete ? (Step)state.step : Step.Unknown;
            if (step == Step.NeedsCode)
            {
                LoginInfo.Take(state!);
                (LoginInfo.is_linked, LoginInfo.enable_reward) = (true, 1);
            }

            callback(step);
        }, id: id);

    public static void CreateAccount(string id, string pw, string packageName, Action<bool> callback) =>
        Ask(done => QuorvaAccount.CreateAccount(id, pw, packageName, IsDev, done), callback);

    public static void InsertInfo(string id, string pw, string email, bool isMailing, string region, Action<bool> callback) =>
        Ask(done => QuorvaAccount.InsertInfo(id, pw, email, NoBirthYear, NoGender, isMailing, region, IsDev, done), callback);

    public static void CertificateEmailCode(string email, string code, Action<bool> callback) =>
        Ask(done => QuorvaAccount.CertificateEmailCode(email, code, IsDev, done), callback);

    public static void RefreshCertificateEmailCode(string id, string pw, string region, Action<bool> callback) =>
        Ask(done => QuorvaAccount.RefreshCertificateEmailCode(id, pw, region, IsDev, done), callback);

    public static void FindID(string email, string region, Action<bool> callback) =>
        Ask(done => QuorvaAccount.FindID(email, region, IsDev, done), callback);

    public static void FindPassword(string email, string region, Action<bool> callback, bool isNotice) =>
        Ask(done => QuorvaAccount.FindPassword(email, region, IsDev, done), callback, isNotice);

    static void Ask(Action<Action<ResponseData>> send, Action<bool> callback, bool isNotice = true) =>
        Ask((_, done) => send(done), isNotice, 0, (check, _) => callback(check == CHECK_RESULT.SUCCESS));

    /// <summary>Sends a request under the busy overlay. It is sent again if the player wants that, or with a renewed token.</summary>
    /// <param name="send">Gets the renewed token, or null if there is none.</param>
    /// <param name="resends">How often it may be sent again for a renewed token.</param>
    /// <param name="id">The account that the player has typed to sign in, if any.</param>
    static void Ask(
        Action<string?, Action<ResponseData>> send, bool isNotice, int resends, Action<CHECK_RESULT, ResponseData> answer,
        string? renewed = null, string? id = null)
    {
        bool ownsOverlay = !LoadingIndicator.IsOne;
        LoadingIndicator.Active();
        send(renewed, reply =>
        {
            if (ownsOverlay)
                LoadingIndicator.Complete();

            APIErrorCheck(reply, isNotice, mayRefresh: resends != NeverRefreshes, check =>
            {
                if (check == CHECK_RESULT.RETRY)
                    Ask(send, isNotice, resends, answer, renewed, id);
                else if (check == CHECK_RESULT.REFRESH_TOKEN && resends > 0)
                    Ask(send, isNotice, resends - 1, answer, GetToken(), id);
                else if (isNotice && IsMissing(id, reply))
                    TitleScene.AskForPlayer(() => answer(check, reply));
                else
                    answer(check, reply);
            });
        });
    }

    /// <summary>
    /// The service never deletes an account. If it doesn't know the one that was here last, the server's data is missing. Whoever is
    /// playing has a player, and isn't asked about one.
    /// </summary>
    static bool IsMissing(string? id, ResponseData reply) =>
        !LoginControl.IsLogined && string.Equals(id, Preferences.GetString(LastIdKey), StringComparison.OrdinalIgnoreCase)
        && reply.Body<QuorvaAccountEntity>()?.code is LOGIN_FAILED_NOT_FOUND_ACCOUNT or UNSIGNED_ID;
}
