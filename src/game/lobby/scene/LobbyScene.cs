/*
 * Opens and closes the lobby scene. OnOpen sets the view, subscribes and binds the buttons, hides
 * the view again and starts the chain of checks, which shows it at its end. Some requests run
 * beside the chain, and nothing waits for them. OnClose closes popups and takes back the
 * subscriptions and the waiting coupon check. OnAppResume repeats that check when the player
 * returns to the app.
 */
using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.LiveThemes;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The hub that every other scene returns to. Each visit begins with a chain of checks; the menus show when it has run.</summary>
public sealed partial class LobbyScene : Scene
{
    /// <summary>
    /// Static, so it outlives the scene: the favourites are checked on the first visit only, not on
    /// every return.
    /// </summary>
    static bool isFavoriteDataSended;

    /// <summary>
    /// Set first thing in OnOpen; the other methods rely on that.
    /// </summary>
    LobbyView sceneView = null!;
    /// <summary>
    /// The coupon check that waits for the lobby to show, or null if none was ever started.
    /// </summary>
    Routine? qrcodeCoroutine;

    protected override void OnOpen()
    {
        sceneView = (LobbyView)SceneViewComponent!;
        VideoControl.Instance?.Open(VideoControl.GetMovieType(SceneControl.SCENE_TYPE.Lobby));
        Capabilities[CapabilityTopView] = "";
        PlayMainMusic();

        // Comes before the chain starts, since its steps send broadcasts that these receivers must
        // hear.
        Listen();
        BindButtons();
        ShowCaptions();
        FetchPlaytimeRewards();

        // The overlay and the fade of the scene change end here, but the view is hidden until
        // SetStateWaitDone shows it.
        LoadingIndicator.Complete();
        Fade.Close();
        sceneView.Hide();
        sceneView.MyLobbyView.Hide();
        SetStateAdInfo();
        SetStateGMEvent();

        if (!isFavoriteDataSended)
        {
            isFavoriteDataSended = true;
            FavoriteControl.CheckToSendFavoriteDatas();
        }

        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        // A new array is all false, so every entry starts switched off on each visit.
        ADControl.IsAdEnable = new bool[8];
        if (!NetworkControl.IsTapjoyTutorialFinish && TutorialControl.IsCompleted)
            NetworkControl.IsTapjoyTutorialFinish = true;
        LoginControl.isTitleLogin = false;
    }

    internal static void PlayMainMusic() => BgmPlayer.PlaySingle(AssetControl.BGM_MAIN, loop: true, 0.7f, isStreaming: true);

    /// <summary>
    /// Fills the texts that LobbyTemplate leaves empty. The last arm catches the collection button
    /// and any type without an arm; its name depends on whether live themes are open.
    /// </summary>
    void ShowCaptions()
    {
        sceneView.readyText.Text = Say(LocaleCodes.LOBBY_BTN_READY);
        foreach (LobbyView.ButtonLabelInfo button in sceneView.ButtonLabels)
        {
            button.label.Text = Say(button.mType switch
            {
                LobbyView.BUTTON_TYPE.Inventory => LocaleCodes.LOBBY_INVENTORY_BUTTON_TEXT,
                LobbyView.BUTTON_TYPE.Mission => LocaleCodes.LOBBY_MISSION_BUTTON_TEXT,
                LobbyView.BUTTON_TYPE.Store => LocaleCodes.LOBBY_STORE_BUTTON_TEXT,
                _ => LiveThemeControl.IsLiveThemeOpen ? LocaleCodes.LOBBY_MYCOLLECTION_BUTTON_TEXT : LocaleCodes.LOBBY_CARDBOOK_BUTTON_TEXT,
            });
        }
    }

    /// <summary>Asks which of today's play-time rewards are taken. Nothing waits for the answer.</summary>
    static void FetchPlaytimeRewards()
    {
        // Without an open, enabled feature and a sheet for today there is nothing to ask. The
        // pattern also gives the sheet its name for the request below.
        if (!PlaytimeAttendanceControl.IsOpened || !PlaytimeAttendanceControl.IsEnablePlaytimeIcon
            || PlaytimeAttendanceControl.TodayPlaytimeData is not { } sheet)
            return;

        AttendanceSystemControl.GetPlaytimeAttendanceInfo((result, state, _) =>
        {
            // A failed or empty answer leaves the old reward flags in place.
            if (result.IsOk && state != null)
                PlaytimeAttendanceControl.IsPlaytimeRewardInfo = state.GetTakeRewardArray();
        }, sheet.Code, 0);
    }

    /// <summary>Loads the rates of a running upgrade event. Nothing waits for the answer.</summary>
    static void SetStateGMEvent() => IntensifyEventControl.Load(null);

    protected override void OnClose()
    {
        TutorialAssist.Close();
        UpdateNoticeAssist.Close();
        HelpAssist.Close();
        MessageAssist.Close();
        MyLobbyAssist.Close();

        // Taking the handlers off the three views keeps late presses from reaching a closed scene.
        sceneView.Events = sceneView.NewsView.Events = sceneView.MyLobbyView.Events = null;
        StopListening();
        CoroutineTaskManager.RemoveTask(qrcodeCoroutine);
    }

    protected override void OnBack() => ViewControl.OpenExitPopup();

    /// <summary>Meanwhile, the player may have opened a link with a coupon.</summary>
    protected override void OnAppResume()
    {
        // Before WaitDone the chain has its own coupon check in SetDeepLinkData, so this one would
        // come twice.
        if (!IsOpened || !sceneView.IsAlive() || State != (int)STATE.WaitDone)
            return;

        // Drops a check that is still waiting, so that several returns to the app lead to one
        // check, not several.
        CoroutineTaskManager.RemoveTask(qrcodeCoroutine);
        if (sceneView.IsShown)
            DeepLinkControl.CheckQRCodeCoupon(null);
        else
            qrcodeCoroutine = CoroutineTaskManager.AddTask(DelayCheckQRCodeCoupon());
    }

    IEnumerator DelayCheckQRCodeCoupon()
    {
        // The view can be hidden for a while, as by Away when a popup is open. The check waits
        // until it shows again, so that the two don't meet.
        while (!sceneView.IsShown)
            yield return null;

        DeepLinkControl.CheckQRCodeCoupon(null);
    }
}
