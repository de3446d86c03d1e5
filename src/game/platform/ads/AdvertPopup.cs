using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>
/// Plays an advert, and stops the music meanwhile. It can always be closed, but the reward is offered only at its end. Where its video
/// can't be played, a picture stands in for it for a while.
/// </summary>
public sealed class AdvertPopup : Popup<AdvertPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The video's file, and the address of the picture.</summary>
        public required string video, picture;
        public required Action watched, broken;
    }

    const float PictureSeconds = 5;

    public MediaPlayer player = null!;
    public RawImage picture = null!;
    public Label hint = null!;

    Wait.Data? standing;

    protected override void OnAwake()
    {
        player.Finished += _ => End();
        player.Failed += _ => ShowPicture();
    }

    protected override void OnBuild()
    {
        BtnOkString = Say(LocaleCodes.AD_REWARD_BUTTON);
        ShowState(isWatched: false);
        BgmPlayer.PauseAll();
        player.IsMuted = !BgmPlayer.IsBgmSound;
        player.OpenVideoFromFile(packaged: false, Shown.video, autoPlay: true);
    }

    void ShowPicture() => URLsControl.SetCdnTexture(
        picture, new WWWFile.DownloadPath(WWWFile.TYPE.Texture, Shown.picture), autoEnabled: true, handleResult: (isShown, _) =>
        {
            if (!IsOpened)
                return;

            if (isShown)
            {
                standing = Wait.Active(PictureSeconds, isUsingLock: false, _ => End());
                return;
            }

            Shown.broken();
            Close();
        });

    void End()
    {
        Shown.watched();
        ShowState(isWatched: true);
    }

    void ShowState(bool isWatched)
    {
        hint.Text = Say(isWatched ? LocaleCodes.ADVERT_WATCHED : LocaleCodes.ADVERT_KEEP_WATCHING);
        BtnOkEnable = isWatched;
    }

    protected override void OnClose()
    {
        Wait.Stop(standing);
        player.CloseVideo();
        BgmPlayer.ResumeAll(playRestart: false);
    }
}
