using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Net;

/// <summary>
/// Brings the network up: reads the version manifest, finds out whether the game may run, and asks the server for its time.
/// Entry and title watch <see cref="State"/>, <see cref="ServerState"/> and <see cref="IsDone"/>.
/// </summary>
public static partial class NetworkControl
{
    public enum STATE
    {
        None, CheckServerUrl, CheckServerUrlFailed, CheckServerUrlExcept, CheckServerStatus, CheckServerStatusFailed, CheckClientIP,
        MaintenanceWebview, NeedsAppUpdate, Complete,
    }

    public enum SERVER_STATE { Unknwon, Online, Maintenance, TimeOut, Updated, Error, Failed }

    /// <summary>The player is asked to try again after this many seconds, times <see cref="ServiceSettings.Patience"/>.</summary>
    public const float OPEN_WAIT_TIME = 30;

    static Routine? bringUp;
    static CancellableSignal? signal;

    public static bool IsOpened { get; private set; }
    public static STATE State { get; private set; }
    public static bool IsValid => State == STATE.Complete;
    public static bool IsDone { get; private set; }

    /// <summary>Whether the game knows by now if maintenance or a required update keeps the player out.</summary>
    public static bool IsMaintenanceChecked { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        Client.instance.stopAll();
        Client.instance.resumeAll();
        Client.NetworkHandler.updateDisposeEnabled = true;
        LoginControl.Open();
        ApiExceptControl.Open();
        signal = new CancellableSignal();
        bringUp = CoroutineTaskManager.AddTask(BringUp(signal));
    }

    public static void Close()
    {
        if (!IsOpened)
            return;

        IsOpened = false;
        State = STATE.None;
        IsDone = false;
        CancellableSignal.Cancel(signal);
        CoroutineTaskManager.RemoveTask(bringUp);
        TimeControl.Close();
        UserControl.Close();
        ApiExceptControl.Close();
        ServerState = SERVER_STATE.Unknwon;
        NeedUpdateTimeControl = false;
        IsMaintenanceChecked = false;
        Client.instance.stopAll();
    }

    public static void Update() => Client.NetworkHandler.updateDispose();

    static IEnumerator BringUp(CancellableSignal signal)
    {
        // On a busy computer, the game's own server may take long to start. That isn't a lost connection.
        while (!ServiceSettings.Ready.IsCompleted)
            yield return null;

        // Trying again would not help: somebody has to remove the cause that the message names.
        if (ServiceSettings.Ready.Exception?.InnerException is { } reason)
        {
            ViewControl.OpenServerCannotStartPopup(reason);
            yield break;
        }

        double start = Clock.Unscaled;
        State = STATE.CheckServerUrl;
        CheckServerUrl(signal);
        yield return Until(() => Client.endpoint.Length > 0);

        bool needsUpdate = State == STATE.NeedsAppUpdate;
        CheckClientIP(signal, static () => State = STATE.CheckClientIP);
        yield return Until(() => State == STATE.CheckClientIP);

        if (MaintenanceUrl.Length > 0 || needsUpdate)
        {
            State = MaintenanceUrl.Length > 0 ? STATE.MaintenanceWebview : STATE.NeedsAppUpdate;
            IsMaintenanceChecked = true;
            yield break;
        }

        State = STATE.CheckServerStatus;
        CheckServerStatus(signal);
        yield return Until(() => ServerState != SERVER_STATE.Unknwon);

        IsDone = true;
        IsMaintenanceChecked = true;

        IEnumerator Until(Func<bool> condition)
        {
            while (!condition())
            {
                if (Clock.Unscaled - start >= OPEN_WAIT_TIME * ServiceSettings.Patience && !ServiceSettings.IsServerHeld)
                {
                    CancellableSignal.Cancel(signal);
                    CoroutineTaskManager.RemoveTask(bringUp);
                    LoadingIndicator.Complete();
                    ViewControl.OpenNetworkNotConnectedPopup_OneBtn_Retry((_, _) => SystemControl.Reset());
                }

                yield return null;
            }
        }
    }

    const string RegionKey = "flwjswjdqh";

    /// <summary>The region that the server named last.</summary>
    public static string Region => Preferences.GetString(RegionKey, "EN");
    public static bool IsInKorea => Region == "KR";

    /// <summary>Asks for the player's region and keeps it on the device. Calls back in every case.</summary>
    public static void GetRegionInfo(Action? callback) =>
        Platform.getRegion((handle, region, isStreaming) =>
        {
            if (handle.isSucceed)
            {
                Preferences.SetString(RegionKey, region);
                CheckDownloadable = isStreaming;
            }

            callback?.Invoke();
        }).setTimer(15, disposeSec: -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);

    /// <summary>Whether media may be streamed in the player's region.</summary>
    public static bool CheckDownloadable { get; private set; }

    public static bool IsTermsAndPolicy
    {
        get => Preferences.GetBool("vrraveawerbawawve");
        set => Preferences.SetBool("vrraveawerbawawve", value);
    }

    /// <summary>The player has seen the offerwall once.</summary>
    public static bool IsTapjoyTutorialFinish
    {
        get => Preferences.GetBool("tapjoyfirstlogin");
        set => Preferences.SetBool("tapjoyfirstlogin", value);
    }
}
