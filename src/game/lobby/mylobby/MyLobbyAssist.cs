/*
 * Ties one flow object to the visible lobby view, from Open until Close. Open replaces any earlier
 * flow, then Start loads the list of backgrounds, binds the buttons and refreshes the player's
 * background before it reports success. Each button leads to a popup, another assist or another
 * scene. Close takes the handlers off the view again and drops the instance. Links to the
 * background store come in separately, and their callback is kept in a static field because no
 * flow need be open at that time.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Lobby.LobbyMyLobbyView.EVENT;

namespace Glimmerix.Lobby;

/// <summary>Controls the personal area while it is visible: loads the backgrounds and handles the buttons.</summary>
public sealed partial class MyLobbyAssist
{
    public enum RESULT { None, SUCCESS }
    public delegate void CompleteCallback(RESULT result);
    public delegate void NewMarkCallback(bool result);

    /// <summary>Called when the background store closes, if it was opened by a link.</summary>
    static Action? eventBannerCallBack;

    /// <summary>
    /// The events bound by this flow, so that Close removes just these from the view.
    /// </summary>
    readonly List<EVENT> bound = [];
    LobbyMyLobbyView? myLobbyView;
    /// <summary>
    /// Complete clears this before calling it, so it is called once at most.
    /// </summary>
    CompleteCallback? completeCallback;
    NewMarkCallback? newMarkCallback;

    public static MyLobbyAssist? Instance { get; private set; }
    public static bool IsOpen => Instance?.myLobbyView != null;

    public static void Open(LobbyMyLobbyView view, bool newMark, CompleteCallback? callback, NewMarkCallback? newMarkcallback)
    {
        // Takes the handlers off the former view first; otherwise it would go on reacting.
        Close();
        MyLobbyAssist flow = Instance ??= new MyLobbyAssist();
        flow.myLobbyView = view;
        flow.completeCallback = callback;
        flow.newMarkCallback = newMarkcallback;
        // Has to follow the assignments above, because it reports through Instance and its
        // newMarkCallback.
        MyLobbyNewMarkSetting(newMark);
        BroadcastTunnel<int, bool>.Add(BroadcastKey.LockScene, flow.OnLockScene);
        flow.Start();
    }

    /// <summary>
    /// Does nothing if no view is open, so it can be called at any time.
    /// </summary>
    public static void Close()
    {
        if (Instance is not { myLobbyView: { } view } flow)
            return;

        flow.bound.ForEach(key => view.RemoveEvent(key));
        BroadcastTunnel<int, bool>.Remove(BroadcastKey.LockScene, flow.OnLockScene);
        flow.myLobbyView = null;
        flow.newMarkCallback = null;
        // The next Open thus makes a new flow. A late answer to this one finds its view null and
        // can't touch the new view.
        Instance = null;
        MyLobbyControl.Close();
    }

    public static void MyLobbyRefresh() => Instance?.myLobbyView.Live()?.Refresh();

    /// <summary>
    /// Stores the mark even if no flow is open; only the report needs one.
    /// </summary>
    public static void MyLobbyNewMarkSetting(bool value)
    {
        GameControl.MyLobbyNewMark = value;
        Instance?.RefreshMarks();
    }

    /// <summary>Opens the background store for a link. Outside the lobby, it only calls back.</summary>
    public static void EventBannerOpenBgStore(Action? callBack)
    {
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Lobby || SceneControl.SceneInstance?.SceneViewComponent is not LobbyView lobby)
        {
            callBack?.Invoke();
            return;
        }

        // Stored before the lobby is asked, because AnswerLink takes the callback from this field.
        eventBannerCallBack = callBack;
        lobby.EventBannerMyLobbyStore();
    }

    /// <summary>
    /// If the personal area isn't open, the link is answered at once, so its caller isn't left
    /// waiting.
    /// </summary>
    internal static void OpenBgStoreForLink()
    {
        if (IsOpen)
            OnBgStore();
        else
            AnswerLink();
    }

    static void AnswerLink()
    {
        // The field is cleared before the call. The callback may itself open a link, and its new
        // entry would be lost if the clearing came last.
        Action? waiting = eventBannerCallBack;
        eventBannerCallBack = null;
        waiting?.Invoke();
    }

    /// <summary>
    /// Buttons are bound only when the list has arrived, so they don't react while it loads.
    /// Success is reported later still, when RefreshMyBG has finished.
    /// </summary>
    void Start()
    {
        LoadingIndicator.Active();
        MyLobbyControl.Open();
        MyLobbyControl.getMyLobbyBgList(result =>
        {
            // The area may have been closed while the request was running.
            if (myLobbyView == null)
                return;

            if (!result.IsOk)
            {
                // Must come before Close: Complete returns early without a view, and the caller
                // would never hear of the failure.
                Complete(RESULT.None);
                Close();
                return;
            }

            BindButtons();
            CoroutineTaskManager.AddTask(MyLobbyControl.RefreshMyBG(() => Complete(RESULT.SUCCESS)));
        });
    }

    /// <summary>
    /// Ends the loading indicator and reports the result to the caller of Open.
    /// </summary>
    void Complete(RESULT result)
    {
        if (myLobbyView == null)
            return;

        LoadingIndicator.Complete();
        CompleteCallback? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke(result);
    }

    void BindButtons()
    {
        Press(EVENT.Edit, OnEdit);
        Press(EVENT.Store, OnBgStore);
        Press(EVENT.LiveTheme, OnLiveTheme);
        Press(EVENT.StarPass,
            static () => StarPassAssist.Open(callback: null, StarPassAssist.OPEN_TYPE.BANNER, opencallback: null, starpassID: -1));
        Press(EVENT.Membership, OnMembership);
        Press(EVENT.League, static () => LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague, null));
        Press(EVENT.EventBanner, static () => EventBannersAssist.Open(null));
        Press(EVENT.EventAttendance, OnEventAttendance);
        Press(EVENT.PlaytimeAttendance, OnPlaytimeAttendance);
        Press(EVENT.MusicBattle, static () => MusicBattleAssist.Open(static () => { }, closeCallback: null, isAutoOpenLobby: false));
        // This event carries the member's number, so it can't go through Press and is entered in
        // bound by hand.
        myLobbyView!.On(EVENT.LiveThemeCard, static (int member) => OnLiveThemeCard(member));
        bound.Add(EVENT.LiveThemeCard);

        // Binds and records the key together, since a key missing from bound would keep its
        // handler after Close.
        void Press(EVENT key, Action action)
        {
            myLobbyView!.OnPress(key, action);
            bound.Add(key);
        }
    }

    /// <summary>
    /// Opens the settings of the area. The choices are written to GameControl by the lambdas, and
    /// the view is redrawn only if the popup ends with isOk.
    /// </summary>
    static void OnEdit()
    {
        var texts = new NoticeTexts(UNKNOWN_NOTICE_ICON, MYLOBBY_EDIT_TITLE, 0, BLUETOOTH_SETTING_OK, BLUETOOTH_SETTING_CANCEL);
        // Negative if there is no leader, in which case the theme isn't looked up. The state is
        // true only if the theme and its group are found and the group has IsExsitLiveThemeSet.
        short leader = LiveThemeControl.LiveThemeLeaderCode;
        ViewControl.OpenPopup<MyLobbyConfigPopup>(texts.Into(new MyLobbyConfigPopup.Params
        {
            liveThemeOpen = LiveThemeControl.IsLiveThemeOpen, liveThemeNoTitle = Say(MYLOBBY_EDIT_NO_LIVETHEME),
            liveThemeState = leader >= 0 && LiveThemeDataControl.Find(leader) is { } theme
                && InventoryControl.FindToGroupItem(theme.GroupID) is { IsExsitLiveThemeSet: true },
            liveTheme = new(Say(MYLOBBY_EDIT_LIVETHEME_TITLE), Say(MYLOBBY_EDIT_LIVETHEME_SUB), Say(MYLOBBY_EDIT_ON), Say(MYLOBBY_EDIT_NO),
                GameControl.MyLobbyLiveThemeState, static index => GameControl.MyLobbyLiveThemeState = index),
            emblem = new(Say(MYLOBBY_EDIT_EMBLEM_TITLE), Say(MYLOBBY_EDIT_EMBLEM_SUB), Say(MYLOBBY_EDIT_ON), Say(MYLOBBY_EDIT_NO),
                GameControl.MyLobbyEmblemState, static index => GameControl.MyLobbyEmblemState = index),
            lobbyType = new(Say(MYLOBBY_EDIT_VIEW_TITLE), Say(MYLOBBY_EDIT_VIEW_SUB),
                Say(MYLOBBY_EDIT_LEAGUE_VIEW), Say(MYLOBBY_EDIT_MYLOBBY_VIEW),
                GameControl.MyLobbyTypeState, static index => GameControl.MyLobbyTypeState = index),
        }), static (_, result) =>
        {
            if (result.isOk)
                MyLobbyRefresh();
        });
    }

    static void OnLiveTheme()
    {
        LoadingIndicator.Active();
        // Unbinds the buttons before the scene changes, while the view is still there.
        Close();
        SceneControl.SceneInstance?.SetStateOpenScene(SceneControl.SCENE_TYPE.LiveThemeBook);
    }

    static void OnLiveThemeCard(int member)
    {
        short leader = LiveThemeControl.LiveThemeLeaderCode;
        // A missing leader, theme or card, or a card that the player doesn't have, ends here and
        // nothing opens.
        if (LiveThemeControl.FindToLiveThemeItem(leader)?.GetLiveThemeCard(member) is not { isHave: true } card)
            return;

        LiveThemeAssist.Open(card, static () =>
        {
            // Main music that is still playing isn't started again.
            if (!BgmPlayer.IsPlaying(AssetControl.BGM_MAIN))
                LobbyScene.PlayMainMusic();
        });
    }

    static void OnMembership()
    {
        // Without remaining membership, a notice takes the place of the popup.
        if (UserControl.IsRemainMembership())
            ViewControl.OpenMembershipPopup(null);
        else
            ViewControl.OpenLocalePopup(PopupCodes.NOT_CORRECT_DAY, null);
    }

    static void OnEventAttendance()
    {
        AttendanceManagementControl.OpenIndex = 0;
        // The cast goes by number, so the values of UserType and AttendanceType must agree.
        var kind = (AttendanceType)UserControl.UserType;
        // Opens the first sheet only, and nothing if the list is empty. The callback then opens
        // the popup store for the same kind.
        if (AttendanceManagementControl.GetAttendanceList(kind) is [var sheet, ..])
            EventAttendanceAssist.Open(sheet.Code, isEvent: false, _ => EventAttendanceControl.OpenPopupStore(callback: null, kind));
    }

    static void OnPlaytimeAttendance()
    {
        if (LobbyMyLobbyView.HasPlaytimeRewards)
            PlaytimeAttendanceAssist.Open(null);
    }

    /// <summary>
    /// The marks are brought up to date when the lock is lifted, not when it is set.
    /// </summary>
    void OnLockScene(bool isLocked)
    {
        if (!isLocked)
            RefreshMarks();
    }

    /// <summary>
    /// Reports MyLobbyNewMarkCheck rather than the value last stored in MyLobbyNewMark, and only
    /// while the view exists.
    /// </summary>
    void RefreshMarks()
    {
        if (myLobbyView.IsAlive())
            NewMark(GameControl.MyLobbyNewMarkCheck);
    }

    public void NewMark(bool result) => newMarkCallback?.Invoke(result);
}
