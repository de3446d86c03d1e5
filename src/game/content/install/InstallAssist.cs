using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// Downloads the files that a feature needs: warns where data costs money, asks with the size, shows the progress, and offers another try
/// after a failure. Its callback gets true if all files are there, and false if the player gave up.
/// </summary>
public abstract class InstallAssist
{
    protected const float TipDelay = 0.1f;

    static readonly NoticeTexts brokenOff = new(
        LocaleCodes.FAILED_INSTALL_POP_ICON, LocaleCodes.FAILED_INSTALL_POP_TITLE, LocaleCodes.FAILED_INSTALL_POP_MSG,
        LocaleCodes.FAILED_INSTALL_POP_BTN1, LocaleCodes.FAILED_INSTALL_POP_BTN2);

    Action<bool>? complete;
    IReadOnlyList<WWWFile.DownloadPath> files = [];

    /// <summary>The files that are to be downloaded. Empty if all are there.</summary>
    protected abstract IReadOnlyList<WWWFile.DownloadPath> FindMissing();

    /// <summary>Begins the download and returns a signal that cancels it.</summary>
    protected abstract CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback);

    /// <summary>Whether the feature downloads its files itself later, so that this only checks the network.</summary>
    protected virtual bool IsDownloadedLater => false;

    protected virtual NoticeTexts GaugeTexts => new(
        LocaleCodes.INSTALL_MUSIC_POP_ICON, LocaleCodes.INSTALL_MUSIC_POP_TITLE, 0, LocaleCodes.INSTALL_MUSIC_POP_BTN1,
        LocaleCodes.INSTALL_MUSIC_POP_BTN2);

    protected virtual int DoneTitle => LocaleCodes.SUCCEED_INSTALL_POP_TITLE;

    protected virtual string GetTip() => ViewControl.GetLoadingTip();

    /// <summary>Asks whether so many bytes are to be downloaded.</summary>
    protected virtual void Ask(long size, Action<bool> answer) =>
        ViewControl.OpenLocalePopup(PopupCodes.MUSIC_DOWNLOAD_CONFIRM, StockQuestion(size), answer);

    /// <summary>Asks the same beside a picture of the song or pack.</summary>
    protected static void AskShowing(DownloadConfirmPopup.Params p, long size, Action<bool> answer)
    {
        p.downloadSize = StockQuestion(size);
        ViewControl.OpenPopup<DownloadConfirmPopup>(
            Notices.Stock(PopupCodes.MUSIC_DOWNLOAD_CONFIRM).Saying(0).Into(p), (_, result) => answer(result.isOk));
    }

    protected static string StockQuestion(long size) =>
        AssetControl.TellSize(LocaleControl.GetString(PopupCodes.MUSIC_DOWNLOAD_CONFIRM, LocaleType.Message, 0), size);

    protected void Start(Action<bool>? callback)
    {
        complete = callback;
        Start();
    }

    void Start()
    {
        files = FindMissing();
        if (files.Count == 0)
        {
            Complete(true);
            return;
        }

        switch (NetworkStatusCheck.GetNetworkType())
        {
            case NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI:
                Confirm();
                break;
            case NetworkStatusCheck.NETWORK_STATUS_TYPE.MOBILE:
                ViewControl.OpenDownloadByDataWarningPopup(Then(Confirm));
                break;
            default:
                ViewControl.OpenNetworkNotConnectedPopup(Then(Start));
                break;
        }
    }

    void Confirm()
    {
        if (IsDownloadedLater)
            Complete(true);
        else
            Ask(URLsControl.CalcFileSize(files), isOk => Go(isOk, Install));
    }

    void Install()
    {
        if (!NetworkStatusCheck.CheckStatus())
        {
            ViewControl.OpenNetworkNotConnectedPopup(Then(Install));
            return;
        }

        float progress = 0;
        CancellableSignal? download = null;
        GaugePopup.Params p = GaugeTexts.Into(new GaugePopup.Params
        {
            message = Percent(0, "P"),
            delayTime = TipDelay,
            displayTerm = ViewControl.LoadingTipTerm,
            delegateTipMessage = GetTip,
            progressCallback = popup =>
            {
                popup.MessageString = Percent(progress, "P");
                return progress;
            },
        });
        Popup? gauge = ViewControl.OpenPopup<GaugePopup>(p, (_, result) =>
        {
            if (result.isOk)
            {
                PauseThen(() => Complete(true));
                return;
            }

            CancellableSignal.Cancel(download);
            Complete(false);
        });
        download = Download(files, (part, isDone, isFailed) =>
        {
            if (isFailed)
            {
                gauge?.Abort();
                if (AssetControl.IsStorageFault)
                    ViewControl.OpenClientStorageErrorPopup((int)ResponseCode.EXCEPT, (_, _) => Complete(false), AppPaths.Persistent);
                else
                    OfferAnotherTry();
                return;
            }

            progress = part;
            if (isDone)
            {
                p.icon = Say(LocaleCodes.SUCCEED_INSTALL_POP_ICON);
                p.title = Say(DoneTitle);
                p.message = Percent(1, "P0");
                p.backBtnIsOk = true;
            }
        });
    }

    void OfferAnotherTry() => ViewControl.OpenPopup("System/Popup_Gauge_Failed", brokenOff.ToParams(), Then(() => PauseThen(Confirm)));

    /// <summary>Goes on if the player says OK. Otherwise the installation ends without its files.</summary>
    Popup.OnResultCallback Then(Action next) => (_, result) => Go(result.isOk, next);

    void Go(bool isOk, Action next)
    {
        if (isOk)
            next();
        else
            Complete(false);
    }

    void Complete(bool isOk)
    {
        Action<bool>? callback = complete;
        complete = null;
        callback?.Invoke(isOk);
    }

    static void PauseThen(Action next)
    {
        Action go = LoadingIndicator.Until(next);
        Wait.Active(1, true, _ => go());
    }

    static string Percent(float part, string format) => part.ToString(format, CultureInfo.InvariantCulture);
}
