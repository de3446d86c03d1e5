using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Platforms;

namespace Glimmerix.Net;

/// <summary>Checks whether the game server answers, and whether its clock and the device's agree.</summary>
public static partial class NetworkControl
{
    /// <summary>Replaces the server's address if the manifest could not be loaded.</summary>
    const string UnreachableServer = "error";

    /// <summary>How far the two clocks may be apart, in seconds.</summary>
    public static float TimeSyncCheckRange { get; set; } = 10;

    /// <summary>If the first answer takes more seconds, the server is asked for its time again once the player has signed in.</summary>
    const double LongestAnswer = 2;

    public static SERVER_STATE ServerState { get; private set; }
    public static int ServerStateErrCode { get; private set; }
    public static string? ServerStateErrHttpStatus { get; private set; }

    /// <summary>Whether the game's clock has to be set again. The next check does that.</summary>
    public static bool NeedUpdateTimeControl { get; private set; }

    /// <summary>Testers may play during maintenance. For their addresses, the maintenance page is ignored.</summary>
    static void CheckClientIP(CancellableSignal signal, Action callback)
    {
        if (testerIps.Count == 0)
        {
            callback();
            return;
        }

        Platform.getClientIP((handle, address) =>
        {
            if (CancellableSignal.IsCanceled(signal))
                return;
            if (handle.isSucceed && testerIps.Contains(address))
                MaintenanceUrl = "";
            callback();
        }).setTimer(15, disposeSec: -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }

    static void CheckServerStatus(CancellableSignal signal)
    {
        if (Client.endpoint == UnreachableServer)
        {
            ServerState = SERVER_STATE.Failed;
            ServerStateErrHttpStatus = "vc not found";
            return;
        }

        ServerState = SERVER_STATE.Unknwon;
        double askedAt = Clock.Unscaled;
        TimeControl.Open(handle =>
        {
            if (CancellableSignal.IsCanceled(signal))
                return;

            // The game's clock is behind by as long as the answer was under way.
            NeedUpdateTimeControl = Clock.Unscaled - askedAt > LongestAnswer;
            if (MaintenanceUrl.Length > 0)
                ServerState = SERVER_STATE.Maintenance;
            else
                CheckPermissions(() => JudgeServer(handle));
        });
    }

    static void JudgeServer(Client.NetworkHandler handle)
    {
        State = handle.isSucceed ? STATE.Complete : STATE.CheckServerStatusFailed;
        if (handle.isSucceed)
        {
            ServerState = SERVER_STATE.Online;
            return;
        }

        if (!handle.isFailed || handle.isCanceled)
            return;

        DebugX.LogWarning("ERROR:{0}", handle);
        ServerStateErrCode = handle.code;
        ServerStateErrHttpStatus = handle.httpErrorStatus;
        ServerState = handle.status switch
        {
            Client.NetworkHandler.STATUS.FailedTimeout => SERVER_STATE.TimeOut,
            Client.NetworkHandler.STATUS.FailedHttp => SERVER_STATE.Failed,
            _ when handle.code == (int)ResponseCode.REQUIRED_UPDATE_CLIENT => SERVER_STATE.Updated,
            _ when handle.code == (int)ResponseCode.MAINTENANCE => SERVER_STATE.Maintenance,
            _ => SERVER_STATE.Error,
        };
    }

    /// <summary>
    /// Sets the game's clock again if the device's clock no longer agrees with the server's. Returns true if that takes a call, and the
    /// scene then waits for it. During a song it is left for a later check.
    /// </summary>
    public static bool CheckTimeSync()
    {
        if (!IsOpened)
            return false;

        float drift = (float)(TimeControl.RealTime - TimeControl.RealTimeBySystem).TotalSeconds;
        if (Math.Abs(drift) <= TimeSyncCheckRange && !NeedUpdateTimeControl)
            return false;

        bool isBusy = SceneControl.SceneId is SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading
            or SceneControl.SCENE_TYPE.MusicBattleLoading or SceneControl.SCENE_TYPE.Entry;
        if (isBusy || !LoginControl.IsLogined)
        {
            NeedUpdateTimeControl = true;
            return false;
        }

        SceneControl.AppSuspend();
        LoadingIndicator.ActiveTwo();
        TimeControl.Refresh(handle =>
        {
            if (handle.isSucceed)
                NeedUpdateTimeControl = false;
            SceneControl.AppResume();
            LoadingIndicator.CompleteTwo();
        }, isNetworkTest: false);
        return true;
    }

    /// <summary>Shows the page about the maintenance, or a notice if the game can't show pages. The game ends afterwards.</summary>
    public static void OpenMaintenanceNoticeURL() => CoroutineTaskManager.AddTask(ShowMaintenance());

    static IEnumerator ShowMaintenance()
    {
        using var page = WebRequest.Get(MaintenanceUrl);
        page.TimeoutSeconds = 15;
        yield return page.Send();
        if (page.IsSuccess && WebViewObject.IsAvailable)
            WebviewManager.Show(MaintenanceUrl, SystemControl.Quit);
        else
            ViewControl.OpenServerMainternancePopup((_, _) => SystemControl.Quit());
    }
}
