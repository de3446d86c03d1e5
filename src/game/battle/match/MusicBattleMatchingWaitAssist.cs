/*
 * Keeps at most one wait in the static Instance. Open ends the earlier one and opens the popup,
 * and once that has loaded, OnTask counts time and sends a search request after each period.
 * OnSearch takes the answer: it either refreshes the line and lets the polling go on, or closes
 * the popup and opens what follows. The popup's close callback clears the shared state and reports
 * isWaitingDone.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>The waiting line before a search: asks the server regularly until the player may search, is refused, or gives up.</summary>
public sealed class MusicBattleMatchingWaitAssist
{
    /// <summary>If more players than this are waiting, the popup says how many.</summary>
    const int ShortLine = 100;

    static readonly NoticeTexts waitLine =
        new(0, MUSIC_BATTLE_MATCH_TITLE_TEXT, MUSIC_BATTLE_WAITLINE_INFO_1, 0, MUSIC_BATTLE_WAITLINE_CANCEL);

    MusicBattleMatchingWaitPopup? mainPopup;
    Routine? popupTask;
    /// <summary>
    /// isWaitingDone stays false unless OnSearch gets a final answer, so any other way of closing
    /// counts as giving up. isAsking keeps a second request from starting while one is out.
    /// </summary>
    bool isWaitingDone, isAsking;

    public static MusicBattleMatchingWaitAssist? Instance { get; private set; }

    /// <summary>
    /// Also false for a flow that Open has replaced or Close has ended, which stops its OnTask and
    /// makes its late answers harmless to the new flow.
    /// </summary>
    bool IsOpen => Instance == this && mainPopup.Live() is { IsOpened: true };

    /// <param name="completeCallback">Called when the popup has closed, with whether the wait ended without the player giving up.</param>
    public static void Open(Action? loadedCallback, Action<bool>? completeCallback)
    {
        Close();
        (Instance = new MusicBattleMatchingWaitAssist()).OpenPopup(loadedCallback, completeCallback);
    }

    /// <summary>
    /// Instance is cleared before the popup is aborted, so if that leads back here, the second call
    /// finds no flow to end.
    /// </summary>
    static void Close()
    {
        (MusicBattleMatchingWaitAssist? flow, Instance) = (Instance, null);
        CoroutineTaskManager.RemoveTask(flow?.popupTask);
        flow?.mainPopup.Live()?.Abort();
    }

    void OpenPopup(Action? loadedCallback, Action<bool>? completeCallback)
    {
        MusicBattleMatchingWaitPopup.Params p = waitLine.Into(new MusicBattleMatchingWaitPopup.Params
        {
            tipText = Say(MUSIC_BATTLE_WAITLINE_INFO_2), useBtnX = false, recycle = false,
        });
        mainPopup = ViewControl.OpenPopup<MusicBattleMatchingWaitPopup>(p, (_, _) =>
        {
            // Close comes before completeCallback, so that the callback may call Open. In the
            // other order, Close would end the new flow.
            Close();
            completeCallback?.Invoke(isWaitingDone);
        }, popup =>
        {
            // ShowLine and OnTask need mainPopup, so it is set here too, in case this runs before
            // OpenPopup has returned.
            mainPopup = popup;
            ShowLine();
            popupTask = CoroutineTaskManager.AddTask(OnTask());
            loadedCallback?.Invoke();
        });
    }

    /// <summary>
    /// A count of 100 still gives the text without a number; 101 gives the one with it.
    /// </summary>
    void ShowLine() => mainPopup!.SetUserWaitingText(MusicBattleControl.MusicBattleWaitCount is > ShortLine and int count
        ? Fill(MUSIC_BATTLE_WAITLINE_MSG, count)
        : Say(MUSIC_BATTLE_WAITLINE_MSG_LESS_HUNDRED));

    IEnumerator OnTask()
    {
        // Without the table row the period is 0, and a new request follows as soon as the last one
        // is answered.
        int period = MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.WAITLINE_REFRESH_TIME, 0);
        for (float waited = 0; IsOpen;)
        {
            // Time is not counted while a request is out, so the period runs from the answer, not
            // from the request.
            if (!isAsking && (waited += Clock.Delta) >= period)
            {
                (waited, isAsking) = (0, true);
                LoadingIndicator.Active();
                MusicBattleControl.StartSearch(OnSearch);
            }

            yield return null;
        }
    }

    void OnSearch(int code, string token, string matchServer)
    {
        // The request is over even if the popup has gone, so the indicator and the flag are reset
        // before the check.
        LoadingIndicator.Complete();
        isAsking = false;
        if (!IsOpen)
            return;

        // A refusal ends the wait as well, so completeCallback gets true for it. Any other code,
        // failures included, keeps the player in line. This is set before the popup closes,
        // because the close callback reads it.
        isWaitingDone = (ResponseCode)code is ResponseCode.OK or ResponseCode.JOIN_DENIED;
        if (!isWaitingDone)
        {
            ShowLine();
            return;
        }

        mainPopup!.Close();
        if (code.IsOk)
            MusicBattleMatchingAssist.Open(token, matchServer, loadedCallback: null, completeCallback: null);
        else
            ViewControl.OpenMusicBattleJoinDenied(null);
    }
}
