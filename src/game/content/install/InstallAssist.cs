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

    protected async void Start(Action<bool>? callback)
    {
        bool isInstalled = await Install();
        callback?.Invoke(isInstalled);
    }

    async Task<bool> Install()
    {
        IReadOnlyList<WWWFile.DownloadPath> files = FindMissing();
        if (files.Count == 0)
            return true;

        if (!NetworkStatusCheck.CheckStatus())
            return await Agrees(ViewControl.OpenNetworkNotConnectedPopup) && await Install();

        if (NetworkStatusCheck.GetNetworkType() == NetworkStatusCheck.NETWORK_STATUS_TYPE.MOBILE
            && !await Agrees(ViewControl.OpenDownloadByDataWarningPopup))
            return false;

        if (IsDownloadedLater)
            return true;

        while (await Callback.Of<bool>(answer => Ask(URLsControl.CalcFileSize(files), answer)) && await HasNetwork())
        {
            bool? isInstalled = await Callback.Of<bool?>(done => ShowDownload(files, done));
            if (isInstalled != null || !await WantsAnotherTry())
                return isInstalled == true;
        }

        return false;
    }

    static async Task<bool> HasNetwork() =>
        NetworkStatusCheck.CheckStatus() || await Agrees(ViewControl.OpenNetworkNotConnectedPopup) && await HasNetwork();

    /// <summary>Downloads the files, and shows how far it is.</summary>
    /// <param name="done">Gets whether all files are there, or null if the download has broken off.</param>
    void ShowDownload(IReadOnlyList<WWWFile.DownloadPath> files, Action<bool?> done)
    {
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
        Popup? gauge = ViewControl.OpenPopup<GaugePopup>(p, async (_, result) =>
        {
            if (result.isOk)
                await Pause();
            else
                CancellableSignal.Cancel(download);
            done(result.isOk);
        });
        download = Download(files, (part, isDone, isFailed) =>
        {
            if (isFailed)
            {
                gauge?.Abort();
                done(null);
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

    static async Task<bool> WantsAnotherTry()
    {
        if (AssetControl.IsStorageFault)
        {
            await Agrees(static answer =>
                ViewControl.OpenClientStorageErrorPopup((int)ResponseCode.EXCEPT, answer, AppPaths.Persistent));
            return false;
        }

        bool isOk = await ViewControl.Ask("System/Popup_Gauge_Failed", brokenOff.ToParams());
        if (isOk)
            await Pause();
        return isOk;
    }

    static Task<bool> Agrees(Func<Popup.OnResultCallback, Popup?> question) =>
        Callback.Of<bool>(done => question((_, result) => done(result.isOk)));

    static Task Pause() => LoadingIndicator.While<Wait.Data>(static done => Wait.Active(1, isUsingLock: true, new(done)));

    static string Percent(float part, string format) => part.ToString(format, CultureInfo.InvariantCulture);
}
