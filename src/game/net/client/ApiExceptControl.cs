using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Net;

/// <summary>
/// Answers every server call that did not succeed: it hands the failure back to the feature that knows what it means, or it tells
/// the player and then repeats the call, renews the session, or starts the game anew.
/// </summary>
public static class ApiExceptControl
{
    /// <summary>As a call's external option: all its failures go to its own callback.</summary>
    public const int FLAG_IGNORE = 1;

    /// <summary>Failures that the features answer themselves: first and last code of each range.</summary>
    static readonly (int, int)[] passedBack =
    [
        (-16009, -16006), (-16002, -16001), (-15006, -15001), (-14015, -14015), (-14008, -14006), (-14003, -14003), (-13003, -13000),
        (-12010, -12008), (-11003, -11001), (-10002, -10001), (-9014, -9014), (-9008, -9007), (-9005, -9004), (-9002, -9000),
        (-8026, -8026), (-8013, -8013), (-8011, -8011), (-8008, -8008), (-7019, -7019), (-7013, -7012), (-7010, -7010), (-7002, -7002),
        (-6056, -6050), (-6038, -6038), (-6032, -6031), (-6018, -6018), (-6011, -6011), (-6009, -6009), (-6007, -6006), (-6004, -6004),
        (-6002, -6001), (-5119, -5105), (-5007, -5006), (-5002, -5000), (-3127, -3123), (-3120, -3100), (-3008, -3008), (-3006, -3006),
        (-3002, -3001),
    ];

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
            case ResponseCode.TIMEOUT or ResponseCode.TIMEOUT_AND_DISPOSE or ResponseCode.HTTP_DATA_ERROR
                or ResponseCode.COULD_NOT_OPEN_DB_CONNECTION:
                RetryOrRestart(handle, answer => ViewControl.OpenNetworkFailedPopup(handle.code, answer, ""));
                break;
            case ResponseCode.HTTP_ERROR:
                RetryOrRestart(handle, answer => ViewControl.OpenHttpErrorPopup(handle.httpErrorStatus, answer));
                break;
            case ResponseCode.LOGIN_BLOCK or ResponseCode.LOGIN_RESTRICTION:
                ViewControl.OpenLoginRestriction(handle, WrappedCallback(_ => SystemControl.Quit()));
                break;
            case ResponseCode.ACCESSTOKEN_UNVALIDATE:
                ViewControl.OpenDuplicateLoginPopup(WrappedCallback(_ => LeaveAccount()));
                break;
            case ResponseCode.ACCESSTOKEN_EXPIRED when handle.request.HasToken:
                SessionRenewal.Resend(handle);
                break;
            case ResponseCode.REQUIRED_UPDATE_CLIENT:
                ViewControl.OpenClientUpdatedPopup();
                break;
            case ResponseCode.REQUIRED_UPDATE_ASSET_DATA:
                ViewControl.OpenAssetDataUpdatedPopup(Restart());
                break;
            case ResponseCode.MAINTENANCE when NetworkControl.MaintenanceUrl.Length > 0:
                NetworkControl.OpenMaintenanceNoticeURL();
                break;
            case ResponseCode.MAINTENANCE:
                ViewControl.OpenServerMainternancePopup(Restart());
                break;
            default:
                Except(handle.code, null);
                break;
        }
    }

    /// <summary>Tells of a failure that nobody can explain. Without a callback the game then starts anew.</summary>
    /// <param name="code">0 stands for the latest failure.</param>
    public static void Except(int code, Action? customCallback) =>
        ViewControl.OpenNetworkIrreducibleFailedPopup(
            code == 0 ? Client.NetworkHandler.lastErrorCode : code,
            customCallback == null ? Restart() : WrappedCallback(_ => customCallback()),
            "");

    /// <summary>Holds all further calls until the player has answered the popup.</summary>
    public static Popup.OnResultCallback WrappedCallback(Action<Popup.Result> callback)
    {
        Action<Popup.Result> answer = HoldCalls(callback);
        return (_, result) => answer(result);
    }

    internal static Action<T> HoldCalls<T>(Action<T> callback)
    {
        Client.instance.pause(true);
        return answer =>
        {
            try
            {
                callback(answer);
            }
            finally
            {
                Client.instance.pause(false);
            }
        };
    }

    /// <summary>Why a battle server refused, in the player's language.</summary>
    public static string Except_SocketIO(int code) =>
        code == (int)PVPResponseCode.FAILED_TO_JOIN_MATCH ? LocaleControl.GetString(LocaleCodes.MUSIC_BATTLE_LOADING_JOIN_FAIL) : "";

    internal static bool IsPassedBack(int code) => Array.Exists(passedBack, range => code >= range.Item1 && code <= range.Item2);

    static Popup.OnResultCallback Restart() => WrappedCallback(_ => SystemControl.Reset());

    /// <summary>
    /// The question takes the busy overlay down. It comes back only if whoever had raised it still waits: no other would ever take it
    /// down again. A change of scenes, for one, ends while the question is open.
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
            LoginControl.ClearAccount(true);
        SystemControl.Reset();
    }
}
