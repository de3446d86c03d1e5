using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Net.QuorvaAccount.ResponseCode;
using static Glimmerix.Storage.PopupCodes;
using ResponseData = Glimmerix.Util.OrvelExtension.ResponseData;

namespace Glimmerix.Accounts;

/// <summary>Checks all replies of the account service.</summary>
public static partial class QuorvaAccountControl
{
    enum CHECK_RESULT { SUCCESS, FAILED, FAILED_ID_OR_PASSWORD_IS_INCORRECT, RETRY, TIMEOUT, REFRESH_TOKEN, LOGIN_FAILED_NOT_VERIFY_EMAIL }

    /// <summary>Used by the refresh call itself, which must not start another refresh.</summary>
    const int NeverRefreshes = -1;

    /// <summary>The popups for refusals. Codes that are missing here open none.</summary>
    static readonly Dictionary<long, int> notices = new()
    {
        [INVALID_ID_FORMAT] = QUORVA_ACCOUNT_API_ERROR_INVALID_ID,
        [INVALID_PASSWORD_FORMAT] = QUORVA_ACCOUNT_API_ERROR_INVALID_PW,
        [INVALID_EMAIL_FORMAT] = QUORVA_ACCOUNT_API_ERROR_INVALID_EMAIL,
        [ID_ALREADY_EXISTS] = QUORVA_ACCOUNT_API_ERROR_ALREADY_ID,
        [EMAIL_ALREADY_EXISTS] = QUORVA_ACCOUNT_API_ERROR_ALREADY_EMAIL,
        [ID_OR_PASSWORD_IS_INCORRECT] = QUORVA_ACCOUNT_API_ERROR_NOT_CORRECT,
        [EMAIL_COULD_NOT_BE_SENT] = QUORVA_ACCOUNT_API_ERROR_RESEND_FAIL,
        [VERIFICATION_CODE_IS_INVALID] = QUORVA_ACCOUNT_API_ERROR_VERIFY_FAIL,
        [LOGIN_FAILED_NOT_FOUND_ACCOUNT] = QUORVA_ACCOUNT_CHANGED_REFRESH_TOKEN,
        [LOGIN_FAILED_NOT_VERIFY_EMAIL] = QUORVA_ACCOUNT_NOT_VERIFIED_EMAIL,
        [LOGIN_FAILED_NOT_FOUND_EMAIL] = QUORVA_ACCOUNT_NOT_FOUND_EMAIL,
        [UNSIGNED_ID] = QUORVA_ACCOUNT_NOT_FOUND_ACCOUNT,
        [SIGNED_ACCOUNT] = QUORVA_ACCOUNT_NOT_CORRECT_CONVERSION_ACCOUNT,
        [VERIFY_CODE_EXPIRED] = QUORVA_ACCOUNT_VERIFY_EMAILCODE_EXPIRED,
        [PARAMETER_ERROR] = PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES,
    };

    /// <summary>Tells the player about an error, if wanted, and then calls back. If the tokens have expired, the game restarts.</summary>
    static void APIErrorCheck(ResponseData response, bool isNotice, bool mayRefresh, Action<CHECK_RESULT> callback)
    {
        if (response.isTimeOut)
            Tell(QUORVA_ACCOUNT_API_ERROR_TIMEOUT, () => callback(CHECK_RESULT.TIMEOUT));
        else if (response.isNetworkError && isNotice)
            AskToRetry(callback);
        else if (!response.isSuccess)
            TellUnknown($"Unknown Error. Code : {response.responseCode}");
        else
            Judge(response.Body<QuorvaAccountEntity>()?.code ?? 0);

        void Judge(long code)
        {
            switch (code)
            {
                case OK or IS_NOT_IN_THE_PROCESS_OF_SIGN_IN:
                    callback(CHECK_RESULT.SUCCESS);
                    break;
                case UNKNOWN or 0: // 0 stands for an answer without a code
                    TellUnknown($"URL:{UriQuery.ExtractHeadText(response.url)}\nErrorCode:{code}");
                    break;
                case ACCESS_TOKEN_EXPIRED when mayRefresh:
                    RefreshAccessToken(isNotice: true, isOk =>
                    {
                        if (isOk)
                            callback(CHECK_RESULT.REFRESH_TOKEN);
                        else
                            Judge(REFRESH_TOKEN_EXPIRED);
                    });
                    break;
                case REFRESH_TOKEN_EXPIRED or TOKEN_VERITY_FAILED:
                    Tell(QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED, SignOutAndRestart);
                    break;
                default:
                    Tell(notices.GetValueOrDefault(code), () => callback(code switch
                    {
                        ID_OR_PASSWORD_IS_INCORRECT => CHECK_RESULT.FAILED_ID_OR_PASSWORD_IS_INCORRECT,
                        LOGIN_FAILED_NOT_VERIFY_EMAIL => CHECK_RESULT.LOGIN_FAILED_NOT_VERIFY_EMAIL,
                        _ => CHECK_RESULT.FAILED,
                    }));
                    break;
            }
        }

        void Tell(int popup, Action then) => Show(popup != 0, closed => ViewControl.OpenLocalePopup(popup, _ => closed()), then);
        void TellUnknown(string detail) =>
            Show(hasNotice: true, closed => ViewControl.OpenUnknownPopup(detail, closed), () => callback(CHECK_RESULT.FAILED));

        void Show(bool hasNotice, Action<Action> open, Action then)
        {
            if (!isNotice || !hasNotice)
            {
                then();
                return;
            }

            LoadingIndicator.Complete();
            open(then);
        }
    }

    static void AskToRetry(Action<CHECK_RESULT> callback)
    {
        Action restore = LoadingIndicator.Lift();
        ViewControl.OpenNetworkNotConnectedPopup((_, result) =>
        {
            restore();
            callback(result.isOk ? CHECK_RESULT.RETRY : CHECK_RESULT.FAILED);
        });
    }
}
