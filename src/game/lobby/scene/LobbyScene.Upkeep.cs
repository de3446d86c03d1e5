using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;

namespace Glimmerix.Lobby;

/// <summary>Reloads outdated data while the player is in the lobby, and receives the broadcasts of other features.</summary>
public sealed partial class LobbyScene
{
    /// <summary>Seconds between two attempts to load the messages.</summary>
    const double RetryTime = 10;

    (string Key, Action<object[]> Receiver)[] receivers = [];
    double nextPost;
    bool wasAway;

    static bool IsIdle => !LoadingIndicator.IsActive && PopupRoot.Instance?.IsPopup != true;

    static void Publish(string key) => BroadcastTunnel<string, object[]>.Notify(key);

    void Listen()
    {
        LobbyMyLobbyView area = sceneView.MyLobbyView;
        receivers =
        [
            On(BroadcastKey.NewsUpdate, OnUpdateNews),
            On(BroadcastKey.LiveThemeCardRefresh, area.MyLobbyInfoView.Refresh),
            On(BroadcastKey.AutographLobbyRefresh, SetReadyBtn),
            On(BroadcastKey.LobbyShowLobby, area.Show),
        ];
        foreach ((string key, Action<object[]> receiver) in receivers)
            BroadcastTunnel<string, object[]>.Add(key, receiver);
        DeepLinkControl.Received += OnAppResume;
        AppEvents.FocusChanged += OnFocus;
        BroadcastTunnel<string, Action>.Add(BroadcastKey.LobbyMyLobby, OpenMyLobby);
        BroadcastTunnel<string, int>.Add(BroadcastKey.LeagueRankRefresh, OnRefreshLeagueRankText);

        (string, Action<object[]>) On(string key, Action action)
        {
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
        foreach ((string key, Action<object[]> receiver) in receivers)
            BroadcastTunnel<string, object[]>.Remove(key, receiver);
        DeepLinkControl.Received -= OnAppResume;
        AppEvents.FocusChanged -= OnFocus;
        BroadcastTunnel<string, Action>.Remove(BroadcastKey.LobbyMyLobby, OpenMyLobby);
        BroadcastTunnel<string, int>.Remove(BroadcastKey.LeagueRankRefresh, OnRefreshLeagueRankText);
    }

    /// <summary>Reloads one thing at a time, while no popup is open and the busy overlay is off.</summary>
    protected override void OnUpdate()
    {
        EventManagementControl.RefreshSpecialEventAllClear();
        if (!sceneView.IsAlive() || !IsIdle)
            return;

        // The new week's league is fetched with the result of the last one, on the next way to the lobby.
        if (LeagueControl.IsReward(TimeControl.CurrentTime))
            OnRefreshLeagueRankText(-1);

        // When a day is over, the server sends its unclaimed rewards as messages.
        if (MissionAssist.IsResetDue)
            MissionAssist.GetMissionList(FetchPost);
        else if (StarPassAssist.IsRefreshStarPassInfo())
            StarPassAssist.GetStarPassState(static _ => { });
        else if (StarPassAssist.IsMissionChanged(TimeControl.CurrentTime))
            StarPassAssist.TurnMissions(FetchPost);
        else if (State != (int)STATE.WaitDone)
            return;
        else if (EventMissionAssist.IsChanged)
            OnRefreshEventButton();
        else if (EventAttendanceControl.IsNewAndComebackAttendance()
            && TimeControl.HasDayTurnedSince(EventAttendanceControl.LastRequestTime))
            AttendanceSystemControl.GetNewAndComebackAttendanceInfo(static _ => { });
        else if ((wasAway || Client.isNewMessage) && Clock.Time >= nextPost)
            FetchPost();
    }

    /// <summary>A page in the player's own browser may have sent a gift meanwhile.</summary>
    void OnFocus(bool isBack) => wasAway |= isBack;

    void FetchPost()
    {
        (nextPost, wasAway) = (Clock.Time + RetryTime, false);
        MessageControl.GetMessageList(isForce: true, callback: null);
    }

    void OnRefreshLeagueRankText(int rank) => sceneView.Live()?.MyLobbyView.SetRankText(rank);

    static void OnRefreshEventButton()
    {
        if (CollectEventControl.CheckEventData() || EventMissionAssist.IsChanged)
            EventMissionAssist.GetEventMissionList(EventManagementControl.UpdateDisplayList);
        else
            EventManagementControl.UpdateDisplayList();
    }

    void SetReadyBtn() => sceneView.SetReadyBtn(ArtistPackDataControl.AutographPack);
}
