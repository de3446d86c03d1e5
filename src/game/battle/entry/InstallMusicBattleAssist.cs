using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>Brings every song of the season onto the device, for nobody knows which a battle will draw.</summary>
public sealed class InstallMusicBattleAssist : InstallAssist
{
    const float OneTipOnly = 10000;
    const double Mebibyte = 1 << 20;

    readonly List<MusicControl.Data> songs = MusicBattleControl.MusicBattleCurrentData!.Songs;

    InstallMusicBattleAssist() { }

    protected override bool IsDownloadedLater => NetworkControl.CheckDownloadable;

    List<MusicControl.Data> MissingSongs => songs.FindAll(static song => !song.IsInstalledMusicBattle);

    /// <param name="callback">Gets whether the songs are ready.</param>
    public static void Open(Action<bool> callback) => new InstallMusicBattleAssist().Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => [.. songs.SelectMany(static song => song.MissingBattleFiles)];

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadMusicBattle(MissingSongs, callback);

    protected override string GetTip() => LocaleControl.GetString(LocaleCodes.MUSIC_BATTLE_RESOUCE_DOWNLOAD_TIP);

    // After a download that broke off, only what is still missing is listed and counted.
    protected override void Ask(long size, Action<bool> answer)
    {
        LocalePopupControl.Data? texts = LocalePopupControl.Find(PopupCodes.MUSIC_BATTLE_RESOURCE_DOWNLOAD_POPUP);
        ViewControl.OpenPopup("Custom/Popup_MusicBattle_Download", new MusicBattleDownloadPopup.Params
        {
            title = texts?.Title, btnOkText = texts?.GetButton(0), btnCancelText = texts?.GetButton(1),
            musicParams = MissingSongs.ConvertAll(MusicBattleMusicItemView.Params.Of),
            downloadSize = LocaleText.Fill(LocaleCodes.MUSIC_BATTLE_RESOUCE_DOWNLOAD_SIZE,
                (URLsControl.CalcFileSize(FindMissing()) / Mebibyte).ToString("F1", CultureInfo.InvariantCulture)),
            tipDelayTime = TipDelay, tipDisplayTerm = OneTipOnly, delegateTipMessage = GetTip,
        }, (_, result) => answer(result.isOk));
    }
}
