/*
 * Keeps the lobby's marks and texts current in two ways. OnUpdate polls what changes with time and
 * sends requests for outdated data while the scene is idle; broadcasts from other features run the
 * small Refresh methods at once. Listen and StopListening must stay mirror images, called from
 * OnOpen and OnClose, because a receiver left behind would outlive the scene.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>Keeps the marks on the buttons true: as time passes, and when another feature says that something has changed.</summary>
public sealed partial class LobbyScene
{
    (string Key, Action<object[]> Receiver)[] receivers = [];

    /// <summary>
    /// No PopupRoot counts as no popup, because null is not equal to true.
    /// </summary>
    static bool IsIdle => !LoadingIndicator.IsActive && PopupRoot.Instance?.IsPopup != true;

    static void Publish(string key) => BroadcastTunnel<string, object[]>.Notify(key);

    /// <summary>
    /// Needs sceneView to be set, since some receivers are bound to its personal area right here.
    /// </summary>
    void Listen()
    {
        LobbyMyLobbyView area = sceneView.MyLobbyView;
        // Kept in a field because On makes a new delegate for each entry, and Remove needs the
        // same one. A key may stand here twice: EventRefresh runs both of its receivers.
        receivers =
        [
            On(BroadcastKey.NewsUpdate, OnUpdateNews),
            On(BroadcastKey.UserLobbyMessage, RefreshMessageMark),
            On(BroadcastKey.EventRefresh, OnRefreshEventButton),
            On(BroadcastKey.EventRefresh, RefreshEventMark),
            On(BroadcastKey.EventAttendanceNewMarkRefresh, area.SetEventAttendanceNewMark),
            On(BroadcastKey.UserMembership, () => area.MemebershipRefresh(UserControl.GetMembershipRewardCount() > 0)),
            On(BroadcastKey.LiveThemeCardRefresh, area.MyLobbyInfoView.Refresh),
            On(BroadcastKey.StoreFreeRefresh, RefreshFreeMark),
            On(BroadcastKey.StoreNewMarkRefresh, RefreshStoreMark),
            On(BroadcastKey.AutographLobbyRefresh, SetReadyBtn),
            On(BroadcastKey.LobbyShowLobby, area.Show),
            On(BroadcastKey.LobbyMissionNewMark, RefreshMissionMark),
            On(BroadcastKey.EventNewMarkRefresh, RefreshMissionMark),
        ];
        foreach ((string key, Action<object[]> receiver) in receivers)
            BroadcastTunnel<string, object[]>.Add(key, receiver);
        DeepLinkControl.Received += OnAppResume;
        BroadcastTunnel<string, Action>.Add(BroadcastKey.LobbyMyLobby, OpenMyLobby);
        BroadcastTunnel<string, int>.Add(BroadcastKey.LeagueRankRefresh, OnRefreshLeagueRankText);

        (string, Action<object[]>) On(string key, Action action)
        {
            // Wraps an action without parameters as a receiver. The broadcast's arguments are
            // dropped, and nothing happens once the view is gone.
            return (key, Receive);

            void Receive(object[] _)
            {
                if (sceneView.IsAlive())
                    action();
            }
        }
    }

    void StopListening()
    {
        // Undoes Listen. The receivers with other argument types are methods of this object, so
        // naming the method again is enough to find them.
        foreach ((string key, Action<object[]> receiver) in receivers)
            BroadcastTunnel<string, object[]>.Remove(key, receiver);
        DeepLinkControl.Received -= OnAppResume;
        BroadcastTunnel<string, Action>.Remove(BroadcastKey.LobbyMyLobby, OpenMyLobby);
        BroadcastTunnel<string, int>.Remove(BroadcastKey.LeagueRankRefresh, OnRefreshLeagueRankText);
    }

    protected override void OnUpdate()
    {
        if (!sceneView.IsAlive())
            return;

        // This mark and the next are only switched on here. The mission mark can go off again in
        // RefreshMissionMark, which sets it to the present value of Claimable.Missions.
        if (HasNewInCollection)
            sceneView.CardBookNewMark.Show(true, Claimable.Collection);
        if (MissionAssist.IsNewMark)
            sceneView.SetMissionNewMark(true);

        DateTime now = TimeControl.CurrentTime;
        // IsIdle is asked anew at each step, because a request from an earlier step may have put
        // up the busy overlay meanwhile.
        if (IsIdle && MissionAssist.IsResetDue)
            MissionAssist.GetMissionList(null);

        if (IsIdle && !EventMissionControl.IsAllCompleteRefresh && EventManagementControl.IsRefreshSpecialTime())
        {
            Publish(BroadcastKey.LobbyMissionNaviRefresh);
            RefreshMissionMark();
        }

        // The pass state comes before its missions, and the else allows one of the two requests at
        // a time.
        if (IsIdle && StarPassAssist.IsRefreshStarPassInfo())
            StarPassAssist.GetStarPassState(static _ => MyLobbyAssist.MyLobbyRefresh());
        else if (IsIdle && StarPassAssist.IsMissionChanged(now))
            StarPassAssist.GetMissionList(null);

        // The && binds tighter than the ||: a next sale event is enough by itself, while a refresh
        // time counts only if the sale has not ended.
        if (MyStoreInfoControl.IsSellNextEvent() || MyStoreInfoControl.IsItemRefreshTime(now) && !MyStoreInfoControl.IsSellEndTime())
            sceneView.SetStoreNewMark(true);

        // With no end time known, the button is left as it is.
        if (EventAttendanceControl.NewAndComebackEndTime != null)
            sceneView.MyLobbyView.EventAttendanceObj.Active = EventAttendanceControl.IsUpdateNewAndComebackAttendanceButton();
    }

    void RefreshMessageMark() => sceneView.messageMark.Show(MessageControl.IsMarked, Claimable.Post);
    void RefreshEventMark() => sceneView.OnRefreshMissionEventButton(EventManagementControl.IsEvent());
    void RefreshFreeMark() => sceneView.OnRefreshStoreFreeButton(Claimable.CardPacks);
    void RefreshStoreMark() => sceneView.SetStoreNewMark(StoreMenuControl.HasNewMark());
    void RefreshMissionMark() => sceneView.Live()?.SetMissionNewMark(Claimable.Missions);
    /// <summary>
    /// Subscribed without the wrapper from Listen, so it checks for a live view itself.
    /// </summary>
    void OnRefreshLeagueRankText(int rank) => sceneView.Live()?.MyLobbyView.SetRankText(rank);

    /// <summary>
    /// If event data has changed, the missions are fetched first and the display list is updated in
    /// the callback; otherwise it is updated at once from what is held.
    /// </summary>
    static void OnRefreshEventButton()
    {
        if (CollectEventControl.CheckEventData() || EventMissionAssist.IsChanged)
            EventMissionAssist.GetEventMissionList(EventManagementControl.UpdateDisplayList);
        else
            EventManagementControl.UpdateDisplayList();
    }

    void SetReadyBtn() => sceneView.SetReadyBtn(ArtistPackDataControl.AutographPack);
}
