/*
 * Ties the lobby's buttons to what they do. OnOpen calls BindButtons once the view is set, and
 * OnClose takes the handlers off by clearing the views' Events. An action leaves for another scene
 * through LeaveFor, opens a popup over the lobby, or uses Away to hide the lobby while a popup is
 * open.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>What the buttons do.</summary>
public sealed partial class LobbyScene
{
    static readonly NoticeTexts starLeagueInfo = new(STARLEAGUE_ICON, STARLEAGUE_TITLE, STARLEAGUE_INFO_MSG, STARLEAGUE_INFO_OK);

    void BindButtons()
    {
        sceneView.On(LobbyView.EVENT.Ready, OnReady);
        sceneView.On(LobbyView.EVENT.MyLobbyBgStoreOpen, MyLobbyBgStore);
        sceneView.NewsView.On(LobbyNewsView.EVENT.Item, (SceneObject pressed) => OnNewsItem(pressed));
        sceneView.MyLobbyView.OnPress(LobbyMyLobbyView.EVENT.Event, static () => EventBannersAssist.Open(null));

        sceneView.OnPress(LobbyView.EVENT.Inventory, () => LeaveFor(SceneControl.SCENE_TYPE.Inventory));
        sceneView.OnPress(LobbyView.EVENT.Mission, static () => MissionAssist.Open(callback: null, MissionPopup.TAP.Daily));
        sceneView.OnPress(LobbyView.EVENT.Store, static () => StoreAssist.Open(StorePopup.TYPE.NewBanner));
        sceneView.OnPress(LobbyView.EVENT.Message, OnMessage);
        sceneView.OnPress(LobbyView.EVENT.MissionEvent, OnMissionEvent);
        sceneView.OnPress(LobbyView.EVENT.StarLeagueInfo, () =>
            Away(back => ViewControl.OpenNoticePopup(starLeagueInfo.ToParams(), _ => back())));
        sceneView.OnPress(LobbyView.EVENT.StarRewardInfo, () => Away(static back => StarLeagueRewardAssist.Open(_ => back())));
        sceneView.OnPress(LobbyView.EVENT.WeeklyRewardInfo, () => Away(static back => LeagueRewardInfoAssist.Open(_ => back())));
        sceneView.OnPress(LobbyView.EVENT.MyLobbyEffect, MyLobbyAnimationStart);
        sceneView.OnPress(
            LobbyView.EVENT.MyCollection, () => ViewControl.OpenMyCollectionPopupOrCardBookScene(callback: null, MyLobbyAssist.Close));
        sceneView.OnPress(LobbyView.EVENT.Help, OnHelp);
    }

    /// <summary>
    /// Plays the ready voice if one is in use and the plain select sound otherwise, not both, then
    /// leaves for the song list.
    /// </summary>
    public void OnReady()
    {
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Lobby_Ready))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.Lobby_Ready, signal: null, isSelect: false);
        else
            SoundFx.Play(AssetControl.SOUND_SELECT);

        LeaveFor(PlayRoads.SongList);
    }

    void OnHelp() => LeaveFor(SceneControl.SCENE_TYPE.Help);

    void LeaveFor(SceneControl.SCENE_TYPE scene)
    {
        // The busy overlay goes up first, so that it covers the closing of the personal area and
        // the change of scene.
        LoadingIndicator.Active();
        MyLobbyAssist.Close();
        SetStateOpenScene(scene);
    }

    static void OnMessage() => MessageAssist.Open(static (_, _) => Publish(BroadcastKey.UserMessage));

    static void OnMissionEvent()
    {
        // With no event running there is nothing to open, but the display list is still refreshed,
        // so that an outdated button can go.
        if (EventManagementControl.IsEvent())
            EventManagementAssist.Open(_ => OnRefreshEventButton());
        else
            OnRefreshEventButton();
    }

    /// <summary>Hides the lobby until a flow has ended.</summary>
    void Away(Action<Action> flow)
    {
        // The flow gets the way back as its argument and must call it when it ends, or the lobby
        // stays hidden. Live() is asked then, not now, because the view may go while the popup is
        // open.
        sceneView.GiveWay();
        flow(() => sceneView.Live()?.Show());
    }
}
