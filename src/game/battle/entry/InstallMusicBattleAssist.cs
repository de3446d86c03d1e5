using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>Downloads all songs of the season, since the server may choose any of them for a battle.</summary>
public sealed class InstallMusicBattleAssist : InstallAssist
{
    const float OneTipOnly = 10000;
    const double Mebibyte = 1 << 20;

    readonly List<MusicControl.Data> songs = MusicBattleControl.MusicBattleCurrentData!.Songs;

    InstallMusicBattleAssist() { }

    protected override bool IsDownloadedLater => NetworkControl.CheckDownloadable;

    List<MusicControl.Data> MissingSongs => songs.FindAll(static song => !song.IsInstalledMusicBattle);

    /// <param name="callback">Gets whether all songs are installed.</param>
    public static void Open(Action<bool> callback) => new InstallMusicBattleAssist().Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => [.. songs.SelectMany(static song => song.MissingBattleFiles)];

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadMusicBattle(MissingSongs, callback);

    protected override string GetTip() => Say(LocaleCodes.MUSIC_BATTLE_RESOUCE_DOWNLOAD_TIP);

    // If an earlier download broke off, only the missing songs are listed and counted.
    protected override void Ask(long size, Action<bool> answer)
    {
        // Here the first button agrees, so the texts are read one by one.
        LocalePopupControl.Data? texts = LocalePopupControl.Find(PopupCodes.MUSIC_BATTLE_RESOURCE_DOWNLOAD_POPUP);
        ViewControl.OpenPopup<MusicBattleDownloadPopup>(new MusicBattleDownloadPopup.Params
        {
            title = texts?.Title, btnOkText = texts?.GetButton(0), btnCancelText = texts?.GetButton(1),
            musicParams = MissingSongs.ConvertAll(MusicBattleMusicItemView.Params.Of),
            downloadSize = LocaleText.Fill(LocaleCodes.MUSIC_BATTLE_RESOUCE_DOWNLOAD_SIZE,
                (URLsControl.CalcFileSize(FindMissing()) / Mebibyte).ToString("F1", CultureInfo.InvariantCulture)),
            tipDelayTime = TipDelay, tipDisplayTerm = OneTipOnly, delegateTipMessage = GetTip,
        }, (_, result) => answer(result.isOk));
    }
}
