/*
 * Drives the song selection scene from opening to closing, as a chain of states. OnOpen prepares a
 * hidden view and starts the chain: gifts of headphones, help, loading, a wait, and then
 * SetStateWaitDone, which shows the list. Each step hands the next one on as a callback, mostly
 * wrapped in WhileOpen because an answer can arrive after closing. Button presses reach the
 * handlers through BindEvents, while broadcasts reach them through Subscribe, and OnClose undoes
 * both. Virtual steps let the star league replace the loading, the wait and the reaction to
 * touches while it keeps the rest of the chain.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using EVENT = Glimmerix.Music.SelectMusicView.EVENT;

namespace Glimmerix.Music;

/// <summary>The scene in which a song and a difficulty are chosen. This part opens and closes the scene, and leads to others.</summary>
public partial class SelectMusicScene : Scene
{
    public enum STATE { TakeHeadphone, PopupStore, Help, LoadingData, Wait, WaitDone, InstallCheck, LoadRankData, GoToIngame }

    /// <summary>After how many seconds the player's artist says hello.</summary>
    const float GreetingDelay = 1.5f;

    protected readonly MusicPreviewAssist preview = new();
    protected SelectMusicView sceneView = null!;

    (string Key, Action<object[]?> Receiver)[] notifications = [];

    /// <summary>Called once, when the list is shown. Gifts of headphones and the first help come before that.</summary>
    public Action? WhenReady { private get; set; }

    /// <summary>
    /// The view has to be assigned before Subscribe and BindEvents, because the handlers and
    /// bindings work on it. The state chain begins only after both, so its callbacks find
    /// everything connected.
    /// </summary>
    protected override void OnOpen()
    {
        Capabilities[CapabilityTopView] = "";
        sceneView = (SelectMusicView)SceneViewComponent!;
        Subscribe();
        BindEvents();
        SetStartBtn();

        LoadingIndicator.Complete();
        Fade.Close();
        if (GameControl.IsGlimmerixLeague)
            VideoControl.Instance?.Open(SceneControl.SCENE_TYPE.SelectMusicStar);

        // The view stays hidden through the headphones, help and loading states. SetStateWaitDone
        // shows it again.
        sceneView.Hide();
        SetStateTakeHeadphone();
        // Ranks count from zero, so a Rank of 0 is shown as "1". A dash stands for a player
        // without a ranking, and also for the time in which IsReward holds.
        sceneView.leagueRankIconNumber?.Text =
            LeagueControl.MyRanking is { } mine && !LeagueControl.IsReward(TimeControl.CurrentTime) ? $"{mine.Rank + 1}" : "-";
        // The check for an open scene runs when the timer fires, so leaving within the 1.5 seconds
        // means no greeting is played.
        Wait.Active(GreetingDelay, isUsingLock: false,
            _ => WhileOpen(static () => VoiceControl.TryPlay(VoiceControl.VoiceType.InSelectMusicScene))());
    }

    protected override void OnClose()
    {
        preview.StopPreview();
        // The view may already be gone when the scene closes, so its members are touched only
        // while it is alive. The removals further down don't need the view and run either way.
        if (sceneView.IsAlive())
        {
            sceneView.HideTouchLock();
            sceneView.Events = sceneView.slotView.Events = null;
            sceneView.eventButton?.Events = null;
        }

        // Removes the same delegate objects that Subscribe stored. Writing the lambdas again here
        // would create new delegates, which would not match the registered ones, and the closed
        // scene would go on receiving broadcasts.
        foreach ((string key, Action<object[]?> receiver) in notifications)
            BroadcastTunnel<string, object[]?>.Remove(key, receiver);
        BroadcastTunnel<string, bool>.Remove(BroadcastKey.MusicContentPreviewBgm, OnUpdatePreviewBGMState);
        FavoriteControl.CheckToSendFavoriteDatas();
        StoreAssist.OnStoreOpen -= OnStoreView;
    }

    /// <summary>
    /// A new broadcast with an object array belongs in this table, since OnClose removes whatever
    /// the table holds. The preview broadcast carries a bool and so uses another tunnel type, and
    /// the store event is a plain C# event. Those two are added here and removed in OnClose by
    /// hand.
    /// </summary>
    void Subscribe()
    {
        notifications =
        [
            (BroadcastKey.UserProfile, _ => OnUpdateUserInfo()),
            (BroadcastKey.UserNickname, _ => OnUpdateUserInfo()),
            (BroadcastKey.CardGet, _ => OnUpdateCardInfo()),
            (BroadcastKey.CardEquip, _ => OnUpdateCardInfo()),
            (BroadcastKey.CardUnequip, _ => OnUpdateCardInfo()),
            (BroadcastKey.UpdateBluetooth, _ => sceneView.OnBluetooth()),
            (BroadcastKey.AutographSelectMusicRefresh, _ => SetStartBtn()),
        ];
        foreach ((string key, Action<object[]?> receiver) in notifications)
            BroadcastTunnel<string, object[]?>.Add(key, receiver);
        BroadcastTunnel<string, bool>.Add(BroadcastKey.MusicContentPreviewBgm, OnUpdatePreviewBGMState);
        StoreAssist.OnStoreOpen += OnStoreView;
    }

    /// <summary>
    /// An override should call this first and then add its own events, as the star league does.
    /// Virtual handlers such as OnStart and OnStep are bound through the instance, so an override
    /// receives the event without being bound again.
    /// </summary>
    protected virtual void BindEvents()
    {
        sceneView.On(EVENT.Record, OnRecord);
        sceneView.On(EVENT.Info, OnInfo);
        sceneView.On(EVENT.Start, OnStart);
        sceneView.On(EVENT.Rehearsal, OnRehearsal);
        sceneView.On(EVENT.Challenge, OnChallenge);
        sceneView.On(EVENT.CollectEvent, OnCollectEvent);
        sceneView.On(EVENT.MusicSceneHelp, OnClickSceneHelp);
        sceneView.On(EVENT.First, OnFirst);
        sceneView.On(EVENT.SelectGroup, OnSelectGroup);
        sceneView.On(EVENT.WeeklyLeague, OnWeeklyLeague);
        sceneView.On(EVENT.FavoriteToggle, OnFavoriteToggle);
        sceneView.On(EVENT.Difficult, (Difficult difficult) => OnDifficult(difficult));
        sceneView.On(EVENT.SortSelect, (SortBar.Entry entry) => OnFavoriteSelect(entry));
        sceneView.On(EVENT.Step, (int step) => OnStep(step));
        sceneView.slotView.On(SelectMusicSlotView.EVENT.Slot, (int index) => OnSelect(index));
        sceneView.eventButton?.On(CollectEventButton.EVENT.Refresh, OnRefreshCollect);
    }

    /// <summary>Wraps a callback that may come after the scene was closed. It then does nothing.</summary>
    protected Action WhileOpen(Action next) => () =>
    {
        // IsOpened is read when the callback runs, not when it is wrapped. A request started in an
        // open scene is therefore dropped if the scene has closed by the time the answer comes.
        if (IsOpened)
            next();
    };

    void SetStateTakeHeadphone()
    {
        SetState(STATE.TakeHeadphone);
        TakeHeadphoneAssist.Open(WhileOpen(SetStateHelp));
    }

    protected virtual HelpControl.STATE HelpState => HelpControl.STATE.Music;

    void SetStateHelp()
    {
        SetState(STATE.Help);
        HelpAssist.Open(HelpState, WhileOpen(SetStateLoadingData));
    }

    /// <summary>
    /// Besides following the help, this is where the star league enters again when a new day
    /// begins. Whatever is done from here on must therefore bear being repeated in one opening of
    /// the scene.
    /// </summary>
    protected void SetStateLoadingData()
    {
        SetState(STATE.LoadingData);
        BgmPlayer.StopAll();
        SleepTimeoutWrapper.SetSystemSetting();
        LoadData();
    }

    /// <summary>
    /// An override has to lead to SetStateWait in the end, or leave the scene, because the list is
    /// shown only at the end of that path. Here OnFavoriteDatas carries the chain on, and it also
    /// takes down the loading indicator set here.
    /// </summary>
    protected virtual void LoadData()
    {
        LoadingIndicator.Active();
        FavoriteControl.GetFavoriteDatas(OnFavoriteDatas);
        UpdateSongs();
        RecordControl.CheckMonthlyAchievementTime();
        Refresh();
    }

    /// <summary>Continues when favourites and play counts have come. If they can't be loaded, songs can still be played.</summary>
    void OnFavoriteDatas(int code)
    {
        if (!IsOpened)
            return;
        if (!code.IsOk)
            DebugX.LogWarning($"SelectMusicScene.SetStateLoadingData.GetFavoriteDatas Error > {code}");

        // Songs and groups each get the new counts and favourites before the list is sorted in the
        // next frame, so that the sorting sees current values. After a failed request the same
        // calls run with whatever data is there.
        MusicControl.UpdatePlayCount();
        GroupControl.UpdatePlayCount();
        MusicControl.UpdateFavorite();
        GroupControl.UpdateFavorite();
        sceneView.sortBar?.animHeart.Play();
        AfterNextFrame(() =>
        {
            LoadingIndicator.Complete();
            OnApplySort(null);
            // A song chosen earlier is kept. The first one is picked only if nothing is selected,
            // and after sorting, so that it is the first of the sorted list.
            if (GameControl.SelectedMusicCode == NoSong)
                SelectFirstMusic();
            SetStateWait();
        });
    }

    /// <summary>Continues in the next frame, when the layout is done. The step has to begin another state.</summary>
    protected void AfterNextFrame(Action step)
    {
        // The first run sees 0 and only counts, the second sees 1 and calls the step. Later runs
        // see 2 or more and do nothing, so the step is called once.
        int frames = 0;
        AddStateTask(() =>
        {
            if (frames++ == 1)
                step();
        });
    }

    /// <summary>
    /// The star league overrides this to load covers first. Any override has to call
    /// SetStateWaitDone when its waiting is over.
    /// </summary>
    protected virtual void SetStateWait()
    {
        SetState(STATE.Wait);
        SetStateWaitDone();
    }

    protected void SetStateWaitDone()
    {
        SetState(STATE.WaitDone);
        sceneView.Show();
        sceneView.PlayOpening();
        ServerNoticeControl.StartServerNotice();
        RefreshChallenge();
        OnRefreshCollect();
        SetDifficult(GameControl.SelectedDifficult);
        // Cleared after the call, so a second pass through this state, as on a new day in the star
        // league, doesn't call it again.
        WhenReady?.Invoke();
        WhenReady = null;
    }

    protected override void OnUpdate()
    {
        SleepTimeoutWrapper.UpdateSystemSetting();
        preview.UpdateStopPreviewVolume();
        UpdateScreen();
    }

    /// <summary>
    /// One notification is enough for a frame: if two fingers land together, the loop returns after
    /// the first. Touches that are moving or ending are passed over. An override replaces this
    /// notification unless it calls the base.
    /// </summary>
    protected virtual void UpdateScreen()
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began)
                continue;

            BroadcastTunnel<string, object[]?>.Notify(BroadcastKey.SelectMusicTouched);
            return;
        }
    }

    /// <summary>
    /// While the touch lock is up, going back is ignored as well, since it need not come from a
    /// touch on the screen.
    /// </summary>
    protected override void OnBack()
    {
        if (sceneView.IsTouchLockActive)
            return;

        SoundFx.Play(AssetControl.SOUND_CANCEL);
        LoadingIndicator.Active();
        SceneControl.OpenScene(SceneControl.PrevSceneId);
    }

    protected static void PlaySelect() => SoundFx.Play(AssetControl.SOUND_SELECT);

    void SetStartBtn() => sceneView.SetStartBtn(ArtistPackDataControl.AutographPack);

    void OnUpdatePreviewBGMState(bool isActive)
    {
        if (isActive)
            preview.VolumeUpFadeIn(MusicPreviewAssist.FadeTime);
        else
            preview.VolumeDownFadeOut(MusicPreviewAssist.FadeTime);
    }

    /// <summary>
    /// The store silences the song while it is shown. When it closes, the preview resumes and the
    /// practice button is brought up to date.
    /// </summary>
    void OnStoreView(bool isShow)
    {
        if (isShow)
        {
            preview.StopPreview();
            return;
        }

        // Visiting the store ends a practice.
        preview.PlayPreview();
        RefreshRehearsal();
    }

    static void OnRecord()
    {
        if (GameControl.SelectedMusic is null)
            return;

        PlaySelect();
        MyRecordInfoAssist.Open(null);
    }

    /// <summary>
    /// The song's group is stored before the scene changes, so that it is already set when the
    /// inventory opens. Without a selected song nothing happens, not even the sound.
    /// </summary>
    void OnInfo()
    {
        if (GameControl.SelectedMusic is not { } song)
            return;

        PlaySelect();
        InventoryControl.SelectedGroupCode = song.GroupCode;
        LoadingIndicator.Active();
        SetStateOpenScene(SceneControl.SCENE_TYPE.Inventory);
    }

    static void OnClickSceneHelp()
    {
        PlaySelect();
        GuideAssist.Open(GuideType.Inventory, null);
    }

    static void OnWeeklyLeague()
    {
        PlaySelect();
        LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague, null);
    }

    /// <summary>
    /// The star league's template makes no event button, so this returns at once there. Otherwise
    /// the missions are requested first if CheckEventData asks for it, and the button is redrawn
    /// when they arrive.
    /// </summary>
    void OnRefreshCollect()
    {
        if (sceneView.eventButton is null)
            return;

        if (CollectEventControl.CheckEventData())
            EventMissionAssist.GetEventMissionList(WhileOpen(RefreshCollectEvent));
        else
            RefreshCollectEvent();
    }

    /// <summary>
    /// Needs an existing event button, so check for null before calling it from a new place. The
    /// button is hidden outside the collecting time, and its texts are filled only while it is
    /// shown.
    /// </summary>
    void RefreshCollectEvent()
    {
        CollectEventButton button = sceneView.eventButton!;
        button.Object.Active = CollectEventControl.IsItemCollectTime;
        if (button.Object.Active)
        {
            button.Refresh(
                CollectEventControl.IconPath,
                Say(LocaleCodes.SELECT_MUSIC_EVENT_TEXT),
                $"+ {CollectEventControl.TicketCount.ToCommaSeparatedStringI()}", CollectEventControl.GetItemEndTime());
        }
    }

    /// <summary>
    /// The event can end while its button is still on screen. A press then only redraws the button,
    /// which hides it.
    /// </summary>
    void OnCollectEvent()
    {
        PlaySelect();
        if (CollectEventControl.IsItemCollectTime)
            CollectEventAssist.Open(_ => WhileOpen(RefreshCollectEvent)());
        else
            RefreshCollectEvent();
    }
}
