/*
 * Takes the player out of a play. The SetState methods record the outcome and choose a destination
 * and a wait, FireLeave fades the screen and then runs a callback, and NextScene unloads the play
 * view and opens the scene. Retry and restart share PlayAgain, which leads to the loading scene or
 * back to the song list. The fields isShortageHeadphone and isFailedChallenge steer that choice
 * and later the explanation in the list, so they must be set before PlayAgain runs.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Play;
using Glimmerix.Storage;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Session;

/// <summary>The ways from a play to other scenes, or to the same song again.</summary>
public sealed partial class IngameScene
{
    const float LeaveTime = 0.4f, FadeDepth = -100;

    public void SetStateLobby()
    {
        SetState(STATE.Lobby);
        FireLeave(() => NextScene(SCENE.Lobby), LeaveTime);
    }

    /// <param name="openNoticePopup">Whether a popup there explains why the song isn't played again.</param>
    public void SetStateSelectMusic(bool openNoticePopup, float waitTime)
    {
        SetState(STATE.SelectMusic);
        FireLeave(() => NextScene(PlayRoads.SongList, openNoticePopup), waitTime);
    }

    public void SetStateRetry()
    {
        // Leaving STATE.Ingame comes first, because the handlers of the view's events ignore
        // further outcomes from then on.
        SetState(STATE.Retry);

        // During a play no headphones are added, but one may have come back meanwhile.
        UserControl.UpdateHeadphone(forced: true);
        // Set only on this road. A restart from the pause menu without headphones leads to the
        // list with no popup.
        isShortageHeadphone = !GameControl.IsGlimmerixLeague && UserControl.Headphone < 1;
        PlayAgain();
    }

    public void SetStateRestart()
    {
        SetState(STATE.Restart);
        PlayAgain();
    }

    public void SetStateRestartError()
    {
        SetState(STATE.Error);
        if (isFailedChallenge)
            ChallengeFailed(useVoice: true, UserControl.Headphone > 0);
        else
            SetStateSelectMusic(openNoticePopup: false, LeaveTime);
    }

    void PlayAgain()
    {
        // The missing headphone is checked before the failed challenge, in the same order as in
        // ExplainAtSongSelect, so the popup fits the reason.
        if (GameControl.IsGlimmerixLeague || UserControl.Headphone < 1)
            SetStateSelectMusic(isShortageHeadphone, LeaveTime);
        else if (isFailedChallenge)
            ChallengeFailed(useVoice: true, openNoticePopup: true);
        else
            RetryGameSuccess();
    }

    /// <summary>
    /// The wait leaves time for the voice: 2.2 if it plays, 0.2 if it can't, and the usual 0.4 if
    /// none is wanted.
    /// </summary>
    public void ChallengeFailed(bool useVoice, bool openNoticePopup) =>
        SetStateSelectMusic(openNoticePopup,
            !useVoice ? LeaveTime : VoiceControl.TryPlay(VoiceControl.VoiceType.Challenge_Fail) ? 2.2f : 0.2f);

    public void RetryGameSuccess()
    {
        bool isSpeaking =
            VoiceControl.TryPlay(isChallengeMission ? VoiceControl.VoiceType.Challenge_Retry : VoiceControl.VoiceType.Game_Retry);
        FireLeave(() => NextScene(SCENE.IngameLoading), isSpeaking ? 2.8f : 0.8f);
    }

    /// <summary>
    /// A time of 0 or less skips the fade and counts as dark at once.
    /// </summary>
    public void FireLeave(Action callback, float fadeOutTime)
    {
        bool isDark = fadeOutTime <= 0;
        if (!isDark)
            Fade.Out(Color.Black, fadeOutTime, () => isDark = true, FadeDepth);

        mainView.WaitCollider.SetActive(true);
        Wait.ActiveWithProgress(999_999, isUsingLock: false, wait =>
        {
            // Nothing happens until the fade has ended. IsOpened is tested last, so the wait is
            // stopped even if the scene was closed meanwhile, but the callback is then dropped.
            if (isDark && Wait.Stop(wait) && IsOpened)
                callback();
        });
    }

    public void NextScene(SCENE scene, bool isPopup = false)
    {
        SwitchMultiTouch(false);
        mainView.Unload();
        // Without a login only the tutorial may go on to another scene. Otherwise the song's sound
        // is deleted and the app quits.
        if (!LoginControl.IsLogined && GameControl.PlayMode != GameControl.PLAYMODE_TYPE.Tutorial)
        {
            AssetControl.DeleteMusicFile(AssetPathControl.PATH_FOLDER_SOUND);
            SystemControl.Quit();
            return;
        }

        AllowPopupsAndButtons();
        VideoControl.Instance?.Open(scene);
        if (scene != SCENE.Result)
            GameControl.ResetPlayMode();
        // The scenes named here keep the downloaded sound, so playing again finds it in place.
        if (scene is not (SCENE.Result or SCENE.IngameLoading or SCENE.Ingame or SCENE.MusicBattleLoading or SCENE.MusicBattleResult))
            AssetControl.DeleteMusicFile(AssetPathControl.PATH_FOLDER_SOUND);

        if (scene == SCENE.SelectMusic && isPopup)
            PlayRoads.OpenListForRetry(this, ExplainAtSongSelect, TidyUp);
        else
            SetStateOpenScene(scene, callback: null, TidyUp);

        static void TidyUp()
        {
            IngameLoadingScene.Datas.Clear();
            ScreenReducer.ResetResolution(-1);
        }
    }

    /// <summary>Called in the list of songs, to which a player was sent back who wanted to retry.</summary>
    void ExplainAtSongSelect()
    {
        if (isShortageHeadphone)
            PlayRoads.RetryFromList();
        else if (isFailedChallenge)
            ViewControl.OpenLocalePopup(PopupCodes.RETRY_CHALLENGE_FAILED, static playsAgain =>
            {
                if (playsAgain)
                    PlayRoads.FadeToLoading(0.5f);
            });
    }
}
