using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>Plays an advert, and stops the music meanwhile. It can always be closed, but the reward is offered only at its end.</summary>
public sealed class AdvertPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public required string video;
        public required Action watched, broken;
    }

    public MediaPlayer player = null!;
    public Label hint = null!;

    protected override void OnAwake()
    {
        player.Finished += _ =>
        {
            ((Params)paramBuffer!).watched();
            ShowState(isWatched: true);
        };
        player.Failed += _ =>
        {
            ((Params)paramBuffer!).broken();
            Close();
        };
    }

    protected override void OnBuild()
    {
        BtnOkString = LocaleControl.GetString(LocaleCodes.AD_REWARD_BUTTON);
        ShowState(isWatched: false);
        BgmPlayer.PauseAll();
        player.IsMuted = !BgmPlayer.IsBgmSound;
        player.OpenVideoFromFile(false, ((Params)paramBuffer!).video, autoPlay: true);
    }

    void ShowState(bool isWatched)
    {
        hint.Text = LocaleControl.GetString(isWatched ? LocaleCodes.ADVERT_WATCHED : LocaleCodes.ADVERT_KEEP_WATCHING);
        BtnOkEnable = isWatched;
    }

    protected override void OnClose()
    {
        player.CloseVideo();
        BgmPlayer.ResumeAll(false);
    }
}
