/*
 * Runs the way from opening the season's screen to a found opponent. Open replaces Instance and
 * fetches the record; then help, video and the preloading of pictures follow, each started by the
 * one before, until the popup opens. Start leads through the checks in OnStart, the download of
 * songs and the search, with the popup handed from step to step. Closing the popup ends in
 * Complete, which clears Instance and calls the caller back.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Battle;

/// <summary>Leads into a battle: the season's screen, the checks when start is pressed, and the search for an opponent.</summary>
public sealed partial class MusicBattleAssist
{
    const float VideoLead = 0.1f;

    readonly Action? completeCallback, closeCallback;
    readonly bool isAutoOpenLobby;
    /// <summary>
    /// Null until the pictures are loaded and the popup opens. Replies and broadcasts can come
    /// earlier, so uses go through Live and allow for nothing being there.
    /// </summary>
    MusicBattlePopup? musicBattlePopup;

    MusicBattleAssist(Action? callback, Action? beforePopup, bool opensLobby) =>
        (completeCallback, closeCallback, isAutoOpenLobby) = (callback, beforePopup, opensLobby);

    /// <summary>
    /// Also tells late replies whether they still matter: a request whose assist is no longer
    /// Instance is dropped.
    /// </summary>
    public static MusicBattleAssist? Instance { get; private set; }

    static MusicBattleControl.CurrentMusicBattle Record => MusicBattleControl.MusicBattleCurrentData!;

    /// <param name="closeCallback">Runs just before the screen opens, so that the caller can close its own.</param>
    /// <param name="isAutoOpenLobby">Whether leaving the season's screen opens the lobby, if the result of a battle lies below it.</param>
    public static void Open(Action? callback, Action? closeCallback, bool isAutoOpenLobby)
    {
        // Has to run before Instance is replaced, since the old listener can only be removed
        // through the old object.
        Close();
        Instance = new(callback, closeCallback, isAutoOpenLobby);
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.MusicBattleUserHeadphone, Instance.RefreshHeadphone);
        Instance.ReqeustMusicBattleInfo(Instance.ShowHelp);
        TrackingControl.TrackEvent("musicbattle_ready", "readyBattle", 1);
    }

    /// <summary>
    /// Only removes the listener and forgets the assist. It neither closes the popup nor calls
    /// completeCallback; Complete does the latter.
    /// </summary>
    public static void Close()
    {
        if (Instance != null)
            BroadcastTunnel<string, object[]>.Remove(BroadcastKey.MusicBattleUserHeadphone, Instance.RefreshHeadphone);
        Instance = null;
    }

    // A link may open the screen again while it is open. When the old screen closes, the new one must stay.
    void Complete()
    {
        if (Instance == this)
            Close();
        completeCallback?.Invoke();
    }

    void ShowHelp() => HelpAssist.Open(HelpControl.STATE.MusicBattle, StartVideo);

    /// <summary>Fetches the record anew, and shows it on the open screen.</summary>
    void Refresh() => ReqeustMusicBattleInfo(() => musicBattlePopup.Live()?.Refresh());

    /// <param name="loaded">Isn't called if the season is over or the request fails. Then a notice is shown, and the screen closes.</param>
    void ReqeustMusicBattleInfo(Action loaded) => MusicBattleControl.GetMusicBattle(LoadingIndicator.Until(code =>
    {
        // The player may have left the screen while the record was fetched.
        if (Instance != this)
            return;

        // An OK without a season counts as a failed request, not as a season that is over. This
        // check is what lets the steps after loaded use SeasonData without testing it.
        if (!code.IsOk || Record.SeasonData == null)
            GiveUp(isSeasonOver: code == (int)ResponseCode.NOT_MUSIC_BATTLE_SEASON);
        else
            loaded();
    }));

    void GiveUp(bool isSeasonOver)
    {
        musicBattlePopup.Live()?.Hide();
        if (isSeasonOver)
            ViewControl.OpenNotOpenMusicBattlePopup(End);
        else
            ViewControl.OpenGetMusicBattleInfoFailedPopup(End);

        void End()
        {
            // Closing an open popup reaches Complete through OnClosed. Without one nobody else
            // would call it, so it is called here. Doing both would run completeCallback twice.
            if (musicBattlePopup.Live() is { IsOpened: true } popup)
                popup.Close();
            else
                Complete();
            if (isSeasonOver)
                CheckMusicBattleResultScene();
        }
    }

    void StartVideo()
    {
        Action open = LoadingIndicator.Until(OpenPopup);
        VideoControl.Instance?.Open(VideoControl.GetMovieType(VideoControl.POPUP_TYPE.MusicBattle));
        Wait.Active(VideoLead, isUsingLock: true, _ => open());
    }

    void OpenPopup()
    {
        MusicBattlePopup.Params p = GetMusicBattleParams();
        List<WWWFile.DownloadPath> pictures = [];
        Record.ExtractPreloadImagePath(pictures);
        AssetControl.PreloadBusy(pictures, () =>
        {
            closeCallback?.Invoke();
            musicBattlePopup = ViewControl.OpenPopup<MusicBattlePopup>(p, (_, _) => OnClosed(), Bind);
        });
    }

    /// <summary>
    /// Help, the stores and the rewards open something of their own, so they go through Leads. My
    /// and MusicList only change what the popup itself shows, so it isn't hidden for them.
    /// </summary>
    void Bind(MusicBattlePopup popup)
    {
        Leads(popup, MusicBattlePopup.EVENT.Help, static back => GuideAssist.Open(GuideType.MusicBattle, _ => back()));
        Leads(popup, MusicBattlePopup.EVENT.Headphone, static back => StoreAssist.Open(StorePopup.TYPE.Headphone, back));
        Leads(popup, MusicBattlePopup.EVENT.RhythmPoint, static back => StoreAssist.Open(StorePopup.TYPE.RhythmPoint, back));
        Leads(popup, MusicBattlePopup.EVENT.Diamond, static back => StoreAssist.Open(StorePopup.TYPE.Diamond, back));
        Leads(popup.infoView, MusicBattleInfoView.EVENT.Reward, MusicBattleRewardAssist.Open);
        popup.infoView.OnPress(MusicBattleInfoView.EVENT.My, () => popup.SetInfoView(MusicBattleInfoView.ViewState.My));
        popup.infoView.OnPress(MusicBattleInfoView.EVENT.MusicList, () => popup.SetInfoView(MusicBattleInfoView.ViewState.MusicList));
        popup.infoView.OnPress(MusicBattleInfoView.EVENT.Start, () => OnStart(popup));

        // The flow gets ShowIfOpen as its way back and has to call it when it ends, or the popup
        // stays hidden.
        void Leads<T>(View view, T key, Action<Action> flow) where T : struct => view.OnPress(key, () =>
        {
            popup.Hide();
            flow(popup.ShowIfOpen);
        });
    }

    void OnClosed()
    {
        // The scene's own video is put back before Complete, so that completeCallback runs after
        // this and can still open another one.
        VideoControl.Instance?.Open(SceneId);
        VideoControl.Instance?.Show();
        Complete();
    }

    void OnStart(MusicBattlePopup popup)
    {
        // The first check that fails decides, so the order counts. The end of the season comes
        // first because it ends the whole screen. A turned day comes before the play time, which
        // is read from the record fetched before that turn.
        if (!MusicBattleControl.IsOpenMusicBattle)
            GiveUp(isSeasonOver: true);
        else if (TimeControl.HasDayTurnedSince(MusicBattleControl.LastRequestTime))
            Refuse(ViewControl.OpenNotMatchDayPopup, asksAgain: true);
        else if (!Record.SeasonData!.IsAvaliablePlay)
            Refuse(ViewControl.OpenNotPlayTimePopup, asksAgain: true);
        else if (!MusicBattleControl.CheckAvaliablePlayCount)
            Refuse(ViewControl.OpenMusicBattlePlayCountExceedPopup, asksAgain: false);
        else
            SetStateInstallCheck(popup);

        // Hides the popup while the notice is up and shows it again afterwards. With asksAgain the
        // record is fetched anew, because a new day or a closed play time means that what is shown
        // may be out of date.
        void Refuse(Func<Action, Popup?> notice, bool asksAgain)
        {
            popup.Hide();
            notice(() =>
            {
                if (asksAgain)
                    Refresh();
                popup.ShowIfOpen();
            });
        }
    }

    static void SetStateInstallCheck(MusicBattlePopup popup)
    {
        // When CheckDownloadable holds, the songs are fetched without a question. Otherwise
        // InstallMusicBattleAssist asks first, and a refusal or failure leads back to the popup
        // without a search.
        if (NetworkControl.CheckDownloadable)
        {
            DownloadUnasked(popup, Record.Songs);
            return;
        }

        popup.Hide();
        InstallMusicBattleAssist.Open(isInstalled =>
        {
            popup.ShowIfOpen();
            if (isInstalled)
                SetStateMatchCheck(popup);
        });
    }

    static void DownloadUnasked(MusicBattlePopup popup, List<MusicControl.Data> songs)
    {
        LoadingIndicator.Active();
        AssetControl.DownloadMusicBattle(songs, (_, isDone, isFailed) =>
        {
            // The callback also reports progress, which is passed over here. Going on would end
            // the loading indicator too early.
            if (!isDone && !isFailed)
                return;

            LoadingIndicator.Complete();
            if (!isFailed)
            {
                SetStateMatchCheck(popup);
                return;
            }

            popup.Hide();
            // The season's screen closes with the notice, and so runs through OnClosed and
            // Complete as usual.
            ViewControl.OpenPopup("System/Popup_Exception_1Btn", Notices.DownloadFailed.ToParams(), (_, _) => popup.Live()?.Close());
        });
    }

    /// <summary>
    /// Asks the server for a search and hides the popup for the step that its answer opens. OK
    /// leads to the matching, WAITING_SEARCH to the waiting, and both end in OnSearched.
    /// </summary>
    static void SetStateMatchCheck(MusicBattlePopup popup)
    {
        LoadingIndicator.Active();
        MusicBattleControl.StartSearch((code, token, matchServer) =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)code)
            {
                case ResponseCode.OK:
                    popup.Hide();
                    MusicBattleMatchingAssist.Open(token, matchServer, loadedCallback: null, OnSearched);
                    break;
                case ResponseCode.WAITING_SEARCH:
                    popup.Hide();
                    MusicBattleMatchingWaitAssist.Open(loadedCallback: null, OnSearched);
                    break;
                case ResponseCode.JOIN_DENIED:
                    popup.Hide();
                    ViewControl.OpenMusicBattleJoinDenied(popup.ShowIfOpen);
                    break;
            }
        });

        // A match closes the season's screen for good, which also completes this assist. Without
        // one the player returns to it and can press start again.
        void OnSearched(bool isMatched)
        {
            if (isMatched)
                popup.Live()?.Close();
            else
                popup.ShowIfOpen();
        }
    }

    void RefreshHeadphone(object[]? unused) => musicBattlePopup.Live()?.RefreshTop();

    /// <summary>
    /// Does nothing in other scenes, so it can be called without knowing where the screen was
    /// opened from.
    /// </summary>
    static void CheckMusicBattleResultScene()
    {
        if (SceneId == SCENE_TYPE.MusicBattleResult)
            MusicBattleResultScene.OpenLobby();
    }
}
