using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>What players see while a feature downloads what it needs.</summary>
static class InstallPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        PictureStage.Add("install-gauge", static () => OpenGauge(0.42f));
        PictureStage.Add("install-gauge-full", static () => OpenGauge(1));
        PictureStage.Add("install-artist-pack", static () => Confirm(new DownloadConfirmPopup.Params
        {
            type = DownloadConfirmPopup.TYPE.ArtistPack, artistPackIconPath = PictureStage.Emblem(2), artistPackName = "Ari's voice and autograph", isOnVoice = true, isOnSign = true,
        }));
    }

    static void OpenGauge(float progress) => ViewControl.OpenPopup("System/Popup_Gauge", new GaugePopup.Params
    {
        title = LocaleControl.GetString(progress < 1 ? 120702001 : 120802001), message = $"{progress:P0}",
        btnOkText = LocaleControl.GetString(120804001), btnCancelText = LocaleControl.GetString(120704001),
        delayTime = 0.1f, delegateTipMessage = ViewControl.GetLoadingTip, progressCallback = _ => progress,
    });

    static void Confirm(DownloadConfirmPopup.Params p)
    {
        LocalePopupControl.Data texts = LocalePopupControl.Find(54)!;
        (p.title, p.btnOkText, p.btnCancelText) = (texts.Title, texts.GetButton(1), texts.GetButton(0));
        p.downloadSize = texts.GetMessage(0).Replace("{0}", "12.4");
        ViewControl.OpenPopup("Custom/Popup_Download_Confirm", p);
    }
}
