using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Net;

/// <summary>
/// Handles every server call that fails. Some failures go back to the feature that made the call. For the others it tells the player, and
/// then repeats the call, signs in again or restarts the game.
/// </summary>
public static class ApiExceptControl
{
    /// <summary>An external option for a call: all its failures go to its own callback.</summary>
    public const int FLAG_IGNORE = 1;

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        Client.instance.registExceptionHandler(Except);
    }

    public static void Close()
    {
        if (!IsOpened)
            return;

        IsOpened = false;
        Client.instance.unregistExceptionHandler(Except);
        SessionRenewal.Forget();
    }

    public static void Except(Client.NetworkHandler handle)
    {
        if (handle.serverEnd is { } reason)
        {
            Client.instance.pause(handle);
            ViewControl.OpenServerCannotStartPopup(reason);
            return;
        }

        bool isAskedFor = handle.code >= 0 || (handle.externalOptionFlag & FLAG_IGNORE) != 0;
        if (!isAskedFor)
            DebugX.LogWarning(
                "REQUSET IS NOT OK! Class : {0} / Method : {1} / Code : {2}", handle.request.clazz, handle.request.method, handle.code);
        if (isAskedFor || IsPassedBack(handle.code))
        {
            handle.request.callback?.Invoke(handle);
            return;
        }

        switch ((ResponseCode)handle.code)
        {
            case HTTP_DATA_ERROR when handle.isUnkept:
                RetryOrRestart(handle, answer => ViewControl.OpenServerStorageErrorPopup(handle.code, answer));
                break;
            case TIMEOUT or TIMEOUT_AND_DISPOSE or HTTP_DATA_ERROR or COULD_NOT_OPEN_DB_CONNECTION:
                RetryOrRestart(handle, answer => ViewControl.OpenNetworkFailedPopup(handle.code, answer, ""));
                break;
            case HTTP_ERROR:
                RetryOrRestart(handle, answer => ViewControl.OpenHttpErrorPopup(handle.httpErrorStatus, answer));
                break;
            case LOGIN_BLOCK or LOGIN_RESTRICTION:
                ViewControl.OpenLoginRestriction(handle, WrappedCallback(_ => SystemControl.Quit()));
                break;
            case ACCESSTOKEN_UNVALIDATE:
                ViewControl.OpenDuplicateLoginPopup(WrappedCallback(_ => LeaveAccount()));
                break;
            case ACCESSTOKEN_EXPIRED when handle.request.HasToken:
                SessionRenewal.Resend(handle);
                break;
            case REQUIRED_UPDATE_CLIENT:
                ViewControl.OpenClientUpdatedPopup();
                break;
            case REQUIRED_UPDATE_ASSET_DATA:
                ViewControl.OpenAssetDataUpdatedPopup(Restart());
                break;
            case MAINTENANCE when NetworkControl.MaintenanceUrl.Length > 0:
                NetworkControl.OpenMaintenanceNoticeURL();
                break;
            case MAINTENANCE:
                ViewControl.OpenServerMainternancePopup(Restart());
                break;
            default:
                Except(handle.code, null);
                break;
        }
    }

    /// <summary>Shows the code of a failure that has no explanation. Without a callback, the game then restarts.</summary>
    /// <param name="code">0 means the code of the latest failure.</param>
    public static void Except(int code, Action? customCallback) =>
        ViewControl.OpenNetworkIrreducibleFailedPopup(
            code == 0 ? Client.NetworkHandler.lastErrorCode : code,
            customCallback == null ? Restart() : WrappedCallback(_ => customCallback()),
            "");

    /// <summary>Holds all further calls until the player has answered the popup.</summary>
    public static Popup.OnResultCallback WrappedCallback(Action<Popup.Result> callback)
    {
        object hold = new();
        Client.instance.pause(hold);
        return (_, result) =>
        {
            try
            {
                callback(result);
            }
            finally
            {
                Client.instance.resume(hold);
            }
        };
    }

    /// <summary>Why a battle server refused, in the player's language.</summary>
    public static string Except_SocketIO(int code) =>
        code == (int)PVPResponseCode.FAILED_TO_JOIN_MATCH ? Say(LocaleCodes.MUSIC_BATTLE_LOADING_JOIN_FAIL) : "";

    /// <summary>Whether a failure goes back to the feature that made the call.</summary>
    internal static bool IsPassedBack(int code) => (ResponseCode)code is
        (>= JOIN_DENIED and <= ALREADY_RECEIVED_REWARD) or WAITING_SEARCH or NOT_MUSIC_BATTLE_SEASON
        or (>= ALREADY_PREMIUM_STARPASS and <= NOT_STARPASS_PERIOD)
        or ARENA_IS_NOT_PROGRESS or ARENA_NOT_ENTERED_LEAGUE
        or (>= ARENA_ALREADY_RECEIVED_FREE_DAILY_MIC and <= ARENA_CAN_NOT_ENTER_TIME)
        or (>= UNKNOWN_CATEGORY and <= MISSION_EXCEPTION)
        or (>= EVENT_ATTENDANCE_TIME_END and <= NOT_ENOUGH_DIAMOND2)
        or (>= HAVE_REWARD and <= NOT_REWARD_TIMING)
        or NOT_MATCH_EVENT_VALUE or COLLECTIONEVENT_REWARD_TIMEEND or AD_NOT_AVAILABLE or AD_ALREADY_TAKE_REWARD
        or NOT_EQUAL_STARLEAGUE_DAY or TUTORIAL_NOT_FAST_FORWARD
        or LOW_POINT_ACHIEVEMENT or NO_MORE_THEME or MISS_MATCH_INTENSIFY_PRICE or EXCEED_MAX_CARD_INVENTORY or EXCEED_CARD_SLOT
        or (>= ALEADY_HAVE_ARTIST_PACK and <= NOT_AVAILABLE_MYSTORE)
        or UNABLE_CONFIRMED_THEME or NOT_ENOUGH_THEME_CHANGER or NOT_ENOUGH_QUORVACOIN or NOT_ENOUGH_BUY_COUNT
        or EXCEED_PURCHASE_PACKAGE_ITEM or ALREADY_PROCEEDED_TRANSACTION or NOT_AVAILABLE_PRODUCT or NOT_EXIST_PRODUCT
        or NOT_ENOUGH_RHYTHM_POINT or NOT_ENOUGH_HEADPHONE or NOT_ENOUGH_DIAMOND
        or (>= QR_CODE_COUPON_EXPIRED and <= EXCEED_MAX_MIC_COUNT)
        or DUPLICATE_ACCOUNT or AUTH_INFO_CREATE_FAIL or NOT_EXIST_USER or BAD_NICKNAME or DUPLICATE_NICKNAME
        or (>= QUORVA_SSO_TRY_UNLICKED_FAIL and <= QUORVA_SSO_CONNECTION_FAIL)
        or (>= QUORVA_SSO_RESPONSE_ERROR and <= UNKNOWN_SNS_CHANNEL_TYPE)
        or INVALID_EMAIL_EXPRESSION or ALREADY_USED_AUTH_INFO or AUTH_PROVIDER_FAIL or NOT_EXIST_AUTH_INFO
        || IsUnnamedButPassedBack(code);

    /// <summary>Codes that the server sends, but for which the game has no names.</summary>
    static bool IsUnnamedButPassedBack(int code) => code is -10002 or -10001 or -9005 or -9002 or -9001 or -9000 or -8013 or -8011;

    static Popup.OnResultCallback Restart() => WrappedCallback(_ => SystemControl.Reset());

    /// <summary>
    /// Asks whether to retry. The question hides the busy overlay. Afterwards the overlay returns only if the code that had shown it is
    /// still waiting, since nobody else would hide it again. A change of scenes, for example, can end while the question is open.
    /// </summary>
    static void RetryOrRestart(Client.NetworkHandler handle, Action<Popup.OnResultCallback> ask)
    {
        bool wasBusy = LoadingIndicator.IsOne;
        int completions = 0;
        ask(WrappedCallback(result =>
        {
            if (!result.isOk)
            {
                SystemControl.Reset();
                return;
            }

            if (wasBusy && completions == LoadingIndicator.Completions)
                LoadingIndicator.Active();
            Client.instance.requestRetry(handle);
        }));
        completions = LoadingIndicator.Completions;
    }

    static void LeaveAccount()
    {
        if (!LoginControl.IsGuest)
            LoginControl.ClearAccount(isDeleteQuorvaAccountData: true);
        SystemControl.Reset();
    }
}
