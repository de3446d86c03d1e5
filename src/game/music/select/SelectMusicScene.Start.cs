/*
 * Leads from the difficulty to the play. OnStart passes through an optional rehearsal popup, the
 * headphone check, the installation, the ranking and finally the fade to the loading screen, and
 * each step starts the next one, often from a callback. The scene may be closed while a step
 * waits, so callbacks check IsOpened or go through WhileOpen. The challenge handlers change song
 * and difficulty and then rebuild the list.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Challenge = Glimmerix.Session.GameControl.ChallengeMission;

namespace Glimmerix.Music;

/// <summary>The difficulty, the challenge, and the steps from the start button to the play.</summary>
public partial class SelectMusicScene
{
    const float FadeToBlack = 0.5f;

    void OnDifficult(Difficult difficult)
    {
        SoundFx.Play(difficult switch
        {
            Difficult.EASY => AssetControl.SOUND_EASY,
            Difficult.NORMAL => AssetControl.SOUND_NORMAL,
            _ => AssetControl.SOUND_HARD,
        });
        // The difficulty has to be set before the list is reloaded, since locks, folders and marks
        // are worked out from it.
        SetDifficult(difficult);
        ReloadList();
    }

    /// <summary>
    /// Doesn't rebuild the rows; callers do that afterwards with ReloadList or OnApplySort.
    /// </summary>
    protected virtual void SetDifficult(Difficult difficult)
    {
        GameControl.SelectedDifficult = difficult;
        SetDifficultToggle();
        VideoControl.Instance?.Open(SceneControl.SCENE_TYPE.SelectMusic);
    }

    protected void SetDifficultToggle() =>
        sceneView.RefreshDifficult(
            GameControl.SelectedDifficult, Challenge.IsMision(GameControl.SelectedMusicCode, GameControl.SelectedDifficult));

    /// <summary>
    /// OnStart relies on this flag, so it has to be set again whenever the song or the difficulty
    /// changes.
    /// </summary>
    void SetButton(MusicControl.Data? song) => sceneView.CanStart = GameControl.IsCanStart(song, GameControl.SelectedDifficult);

    /// <summary>
    /// Null tells the view that no challenge is running.
    /// </summary>
    void RefreshChallenge() => sceneView.SetChallengeState(Challenge.IsMision() ? (Difficult)Challenge.MusicDifficult : null);

    void OnChallenge()
    {
        PlaySelect();
        // Filters go first, as they could hide the challenge song. OnApplySort comes last and
        // selects the song with its own difficulty already set.
        SortToDefault();
        GameControl.SelectedMusicCode = Challenge.MusicCode;
        if (GameControl.SelectedDifficult != (Difficult)Challenge.MusicDifficult)
            SetDifficult((Difficult)Challenge.MusicDifficult);
        OnApplySort(null);
    }

    void AskToGiveUp()
    {
        // Asks twice, and only a second yes gives up. A no turns the next step into null and ends
        // the chain.
        Ask(PopupCodes.CHALLENGE_MISSION_GIVEUP, () => Ask(PopupCodes.CHALLENGE_MISSION_GIVEUP2, GiveUp));

        static void Ask(int question, Action next) => ViewControl.OpenLocalePopup(question, isOk => (isOk ? next : null)?.Invoke());
    }

    void GiveUp()
    {
        Challenge.GiveUp(LoadingIndicator.Until((bool isGivenUp) =>
        {
            if (!isGivenUp || !IsOpened)
                return;

            RefreshChallenge();
            // Draws the items again without the challenge mark, which also lets an anniversary
            // mark show.
            ReloadList();
            OnRefreshCollect();
        }));
    }

    /// <summary>Starts the song like the start button, for a retry that had no headphone to begin with.</summary>
    public void OnAutoStart() => OnStart();

    protected virtual void OnStart()
    {
        if (GameControl.SelectedMusic is null || !sceneView.CanStart)
            return;

        PlaySelect();
        // In rehearsal mode the play goes on only if the player confirms it.
        if (GameControl.RehearsalModeState)
            RehearsalAssist.Open(start => (start ? WhileOpen(StandardMusicPlay) : null)?.Invoke());
        else
            StandardMusicPlay();
    }

    void OnRehearsal()
    {
        PlaySelect();
        GameControl.SelectedRehearsal = GameControl.RehearsalModeState ? Rehearsal.STANDARD : Rehearsal.REHEARSAL;
        RefreshRehearsal();
    }

    /// <summary>Updates the screen for a practice, in which there are no challenges and events.</summary>
    void RefreshRehearsal()
    {
        sceneView.RefreshRehearsal();
        sceneView.slotView.Refresh();
        SetDifficultToggle();
        RefreshChallenge();
        OnRefreshCollect();
    }

    void StandardMusicPlay()
    {
        // No headphone is needed to go on during the tutorial, or if adverts are enabled: with 0
        // headphones OnInstalled then offers an advert after the download. Otherwise headphones
        // are offered here, before anything is downloaded.
        if (!TutorialControl.IsCompleted || UserControl.Headphone > 0 || ADControl.IsEnabled(ADType.GamePlay))
            SetStateInstallCheck();
        else
            PlayRoads.OfferHeadphones();
    }

    protected void SetStateInstallCheck()
    {
        SetState(STATE.InstallCheck);
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        InstallMusicAssist.Open(isOk =>
        {
            // The choice is read anew, as the scene or the selection may be gone once the player
            // has answered.
            if (isOk && IsOpened && GameControl.SelectedMusic is { } song)
                SetStateLoadRankData(song);
        });
    }

    /// <summary>Downloads the song if the region has streaming. There the player isn't asked.</summary>
    void SetStateLoadRankData(MusicControl.Data song)
    {
        SetState(STATE.LoadRankData);
        // Without streaming, InstallMusicAssist has already installed the song.
        if (!NetworkControl.CheckDownloadable)
        {
            OnInstalled(song);
            return;
        }

        LoadingIndicator.Active();
        AssetControl.DownloadMusic(song, (_, isDone, isFailed) =>
        {
            // The callback also reports progress, so calls before the download is done are
            // ignored.
            if (!isDone || !IsOpened)
                return;

            if (isFailed)
            {
                // The failure popup opens in the lobby, and the loading indicator stays until that
                // popup's callback completes it.
                SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby,
                    static () => ViewControl.OpenDownloadFailedPopup(static (_, _) => LoadingIndicator.Complete()));
                return;
            }

            LoadingIndicator.Complete();
            OnInstalled(song);
        });
    }

    /// <summary>If the player has no headphones left, they can watch an advert instead.</summary>
    protected virtual void OnInstalled(MusicControl.Data song)
    {
        // In the arena league, and where no advert can be offered, the play goes on even without
        // headphones.
        if (GameControl.IsArenaLeague || UserControl.Headphone > 0 || !ADControl.IsEnabled(ADType.GamePlay))
        {
            LoadRankData(song, headphones: 1);
            return;
        }

        // Passes 0, so that the top bar doesn't show a headphone being used.
        PlayRoads.OfferAdvert(WhileOpen(() => LoadRankData(song, headphones: 0)));
    }

    /// <summary>
    /// Loads the ranking, which the play and its result need. From here on the song can't be changed, and a second start is ignored.
    /// </summary>
    /// <param name="headphones">How many headphones the top bar shows as used.</param>
    protected void LoadRankData(MusicControl.Data song, int headphones, bool hasVoice = true)
    {
        // Locks input before the request is sent, so that nothing can be changed while it is
        // pending.
        sceneView.ShowTouchLock();
        LoadingIndicator.Active();
        MusicRankingControl.LoadRankData(song.Code, RecordControl.GetCurrentWorldRecordCode(), MusicRank.Type.Summary, _ =>
        {
            if (!IsOpened)
                return;

            LoadingIndicator.Complete();
            // The start sound replaces the voice if none is wanted or none could be played.
            if (!hasVoice || !VoiceControl.TryPlay(VoiceControl.VoiceType.SelectMusic_Start))
                SoundFx.Play(AssetControl.SOUND_START);

            // Without a used headphone or a top bar there is no animation to wait for, so the play
            // starts directly.
            if (headphones < 1 || TopViewControl.Instance is not { } bar)
            {
                SetStateGoToIngame();
                return;
            }

            bar.GetPlayItemCount(out int count);
            bar.PlayConsumeTicket(count, headphones, WhileOpen(SetStateGoToIngame));
        });
    }

    void SetStateGoToIngame()
    {
        SetState(STATE.GoToIngame);
        // Only begins the fade. UpdateStopPreviewVolume lowers the volume in each frame and stops
        // the preview at the end.
        preview.StopPreviewWithFadeOut(MusicPreviewAssist.FadeTime);
        PlayRoads.FadeToLoading(FadeToBlack);
    }
}
