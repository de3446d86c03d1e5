/*
 * Leads the player from the search popup to the battle's loading scene. Open creates the one
 * running flow and its popup; once that has loaded, OnTask polls time and state while server
 * broadcasts and button presses change the state through SetState. The usual path is WaitServer or
 * ConnectServer, Matching, then MatchingDone, where the game server is joined and the scene
 * opened. A cancel or a disconnecting reject leaves that path. Close undoes the listeners, tasks
 * and connections, and runs whenever the popup closes.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Battle.MusicBattleMatchingPopup;
using static Glimmerix.Storage.LocaleCodes;
using Rejects = Glimmerix.Util.BroadcastTunnel<string, System.Collections.Generic.Dictionary<string, object?>>;

namespace Glimmerix.Battle;

/// <summary>Finds an opponent: waits on the match server, joins the game server, and opens the battle's loading scene.</summary>
public sealed class MusicBattleMatchingAssist
{
    /// <summary>
    /// Just under a second, both for the popup's text and for the heartbeats to the match server.
    /// </summary>
    const float TickSec = 0.99f;

    readonly string matchServerToken, matchServerURL;
    MusicBattleMatchingPopup? mainPopup;
    STATE currentState;
    Routine? popupTask, heartbeatTask;

    /// <summary>Whether no connection to the match server has been started yet.</summary>
    bool matchCooltimeOn = true;

    /// <summary>
    /// The match and the game connection are separate flags, because the connection can come while
    /// the popup still plays its animation.
    /// </summary>
    bool isMatchingDone, isConnectedGameServer, isHandedOver;

    MusicBattleMatchingAssist(string token, string serverURL) => (matchServerToken, matchServerURL) = (token, serverURL);

    public static MusicBattleMatchingAssist? Instance { get; private set; }

    /// <param name="completeCallback">Called when the popup has closed, with whether an opponent was found.</param>
    public static void Open(string token, string serverURL, Action? loadedCallback, Action<bool>? completeCallback)
    {
        // Only one flow may exist, so an earlier one is ended before its successor takes the
        // field.
        Close();
        (Instance = new MusicBattleMatchingAssist(token, serverURL)).OpenPopup(loadedCallback, completeCallback);
    }

    /// <summary>Ends the flow without calling back.</summary>
    public static void Close()
    {
        if (Instance is not { } flow)
            return;

        // Cleared first, so that a nested Close returns at once and Choose ignores late presses.
        Instance = null;
        flow.Listen(false);
        CoroutineTaskManager.RemoveTask(flow.popupTask);
        flow.LeaveMatchServer();
        // After a handover the loading scene owns the game connection and closes it itself.
        if (!flow.isHandedOver)
            PVPGameServer.Disconnect();
        flow.mainPopup.Live()?.Abort();
    }

    void OpenPopup(Action? loadedCallback, Action<bool>? completeCallback)
    {
        var p = new Params
        {
            title = Say(MUSIC_BATTLE_MATCH_TITLE_TEXT), useBtnX = false, recycle = false,
            matchingWaitText = Say(MUSIC_BATTLE_COOLTIME_FIND_SERVER), matchingStartText = Say(MUSIC_BATTLE_MATCH_START_TEXT),
            findingUserText = Say(MUSIC_BATTLE_MATCH_FINDING_USER_TEXT),
            findedUserText = Say(MUSIC_BATTLE_MATCH_FINDED_USER_TEXT),
            matchingDoneText = Fill(MUSIC_BATTLE_MATCH_USE_TICKET_TEXT, "-1"),
            tipDisplayTerm = ViewControl.LoadingTipTerm, tipOnMessageCallback = ViewControl.GetMusicBattleLoadingTip,
            btnReadyToCancelText = Say(MUSIC_BATTLE_MATCH_CANCEL_OR_EXIT_TEXT),
            matchingCancelDescText = Say(MUSIC_BATTLE_MATCH_CANCEL_DESC_TEXT),
            btnBackToMatchingText = Say(MUSIC_BATTLE_MATCH_CANCEL_BACK_TO_MATCHING_TEXT),
            btnMatchingCancelText = Say(MUSIC_BATTLE_MATCH_CANCEL_BTN_TEXT),
            matchingFailDescText = Say(MUSIC_BATTLE_MATCH_FAIL_DESC_TEXT),
            btnMatchingFailText = Say(MUSIC_BATTLE_MATCH_FAIL_OK_BTN_TEXT),
            onReadyToCancel = () => Choose(STATE.ReadyToCancel),
            onBackToMatching = () => Choose(STATE.ReadyToCancel_BackToMatching),
            onMatchingCancel = () => Choose(STATE.ReadyToCancel_Cancel),
            onBack = OnBack,
        };
        // Listening comes before the popup, whose loading can already start a connection, so that
        // no answer is missed.
        Listen(true);
        mainPopup = ViewControl.OpenPopup<MusicBattleMatchingPopup>(p, (_, _) =>
        {
            // The flow is ended before the callback, which can therefore open a new one without
            // having it closed again.
            Close();
            completeCallback?.Invoke(isMatchingDone);
        }, popup =>
        {
            // Set here too, because this may run before OpenPopup has returned. SetState would
            // otherwise find no popup to update.
            mainPopup = popup;
            // With an empty MatchServer the connection starts at once; otherwise the cooltime is
            // waited out first.
            SetState(PVPMatchServer.MatchServer.Length == 0 ? STATE.ConnectServer : STATE.WaitServer);
            popupTask = CoroutineTaskManager.AddTask(OnTask());
            loadedCallback?.Invoke();
        });
    }

    void Listen(bool listens)
    {
        BroadcastTunnel<string, object>.Listen(listens, BroadcastKey.MatchServerConnected, OnMatchServerConnected);
        BroadcastTunnel<string, string>.Listen(listens, BroadcastKey.MatchServerMatched, OnMatched);
        BroadcastTunnel<string, object>.Listen(listens, BroadcastKey.GameServerConnected, OnGameServerConnected);
        Rejects.Listen(listens, BroadcastKey.MatchServerReject, OnReject);
        Rejects.Listen(listens, BroadcastKey.GameServerReject, OnReject);
    }

    /// <summary>Handles a press of the popup's buttons. In the frame in which the search ends it comes too late.</summary>
    void Choose(STATE state)
    {
        if (Instance != this || currentState is STATE.MatchingDone or STATE.MatchingFail)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetState(state);
        // Closing the popup ends the flow and reports false, as no match was made.
        if (state == STATE.ReadyToCancel_Cancel)
            mainPopup!.Close();
    }

    /// <summary>
    /// Back asks whether to cancel, takes the question back, or closes a failed search. Once an
    /// opponent is found it does nothing.
    /// </summary>
    void OnBack()
    {
        if (currentState is STATE.WaitServer or STATE.ConnectServer or STATE.Matching)
            Choose(STATE.ReadyToCancel);
        else if (currentState == STATE.ReadyToCancel)
            Choose(STATE.ReadyToCancel_BackToMatching);
        else if (currentState == STATE.MatchingFail)
            mainPopup!.Close();
    }

    void SetState(STATE state)
    {
        currentState = state;
        mainPopup.Live()?.SetState(state);
        switch (state)
        {
            // The guard lets the flow connect once. Coming back to ConnectServer from the cancel
            // question doesn't start a second connection.
            case STATE.ConnectServer when matchCooltimeOn:
                matchCooltimeOn = false;
                PVPMatchServer.Connect(matchServerToken, matchServerURL);
                break;
            case STATE.MatchingDone or STATE.ReadyToCancel_Cancel or STATE.MatchingFail:
                LeaveMatchServer();
                break;
            case STATE.ReadyToCancel_BackToMatching:
                // Works out where the search stands now, as it may have moved on behind the
                // question. An active connection means Matching; a cooltime that still runs means
                // WaitServer; a connection under way means ConnectServer.
                SetState(PVPMatchServer.IsActive ? STATE.Matching : matchCooltimeOn ? STATE.WaitServer : STATE.ConnectServer);
                break;
        }
    }

    /// <summary>Leaves the match server, or stops connecting to it: otherwise it could still match a player who has left.</summary>
    void LeaveMatchServer()
    {
        CoroutineTaskManager.RemoveTask(heartbeatTask);
        PVPMatchServer.Disconnect();
    }

    IEnumerator OnTask()
    {
        int cooltime = MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.MATCHING_COOLTIME, 0);
        int longestWait = MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.MATCHING_MAX_WAIT_TIME, 0);
        // Ends when the popup is gone or the search has failed. The popup of a failed search stays
        // open without this task.
        for (float tick = 0, waited = 0; mainPopup.Live() is { IsOpened: true } popup && currentState != STATE.MatchingFail;)
        {
            tick += Clock.Delta;
            // Time also counts while the cancel question is open. It is held at 0 while
            // connecting, so the gauge starts empty in Matching.
            waited = currentState == STATE.ConnectServer ? 0 : waited + Clock.Delta;
            if (tick > TickSec)
            {
                tick = 0;
                popup.UpdateText(currentState);
            }

            switch (currentState)
            {
                // Applies only in WaitServer, so no connection starts behind the cancel question.
                // If the cooltime runs out there, going back connects in the next poll.
                case STATE.WaitServer when matchCooltimeOn && waited >= cooltime:
                    waited = 0;
                    SetState(STATE.ConnectServer);
                    break;
                case STATE.Matching:
                    // With a longest wait of 30, 12 seconds fill 0.4 of the bar. From 30 on it
                    // stays full, and a limit of 0 gives a full bar without dividing.
                    popup.SetProgressBar(waited < longestWait ? waited / longestWait : 1);
                    break;
                // Needs both the game server's answer and the end of the animation, in whichever
                // order they come.
                case STATE.MatchingDone when isConnectedGameServer && !popup.IsPlayingMatchingDone():
                    // Must be set before the popup closes, as Close would otherwise cut the
                    // connection that the next scene needs.
                    isHandedOver = true;
                    SceneControl.OpenScene(SceneControl.SCENE_TYPE.MusicBattleLoading);
                    popup.Close();
                    yield break;
            }

            yield return null;
        }
    }

    void OnMatchServerConnected(object? _)
    {
        SetState(STATE.Matching);
        // Removes an earlier heartbeat first, so that two never run side by side.
        CoroutineTaskManager.RemoveTask(heartbeatTask);
        heartbeatTask = CoroutineTaskManager.AddTask(Heartbeats.Every(TickSec, PVPMatchServer.HeartBeat));
    }

    void OnMatched(string address)
    {
        // This also leaves the match server, before the game server at the given address is
        // joined.
        SetState(STATE.MatchingDone);
        isMatchingDone = true;
        MusicBattleControl.IncreaseMusicBattlePlayCount();
        TrackingControl.TrackEvent("musicbattle_start", "startBattle", 1);
        PVPGameServer.Connect(address);
    }

    void OnGameServerConnected(object? _) => isConnectedGameServer = true;

    void OnReject(Dictionary<string, object?> reject)
    {
        // Rejects that don't disconnect are passed over, and so is one that comes when the popup
        // is no longer open.
        if (!BattleMessage.Disconnects(reject) || mainPopup.Live() is not { IsOpened: true } popup)
            return;

        popup.SetMatchingErrorDesc("");
        SetState(STATE.MatchingFail);
        // The reject can come from either server. SetState has left the match server, so the game
        // connection is closed here.
        PVPGameServer.Disconnect();
        if (isMatchingDone)
        {
            // The battle doesn't begin, so it isn't counted.
            isMatchingDone = false;
            MusicBattleControl.PlayAvaliableCount++;
        }
    }
}
