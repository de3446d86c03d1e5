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
        sceneView.BindEvent(LobbyView.EVENT.Ready, (_, _) => OnReady());
        sceneView.BindEvent(LobbyView.EVENT.MyLobbyBgStoreOpen, (_, _) => MyLobbyBgStore());
        sceneView.NewsView.BindEvent(LobbyNewsView.EVENT.Item, (_, pressed) => OnNewsItem(pressed as SceneObject));
        sceneView.MyLobbyView.BindEvent(LobbyMyLobbyView.EVENT.Event, Clicked(static () => EventBannersAssist.Open(null)));

        Bind(LobbyView.EVENT.Inventory, () => LeaveFor(SceneControl.SCENE_TYPE.Inventory));
        Bind(LobbyView.EVENT.Mission, () => MissionAssist.Open(RefreshMissionMark, MissionPopup.TAP.Daily));
        Bind(LobbyView.EVENT.Store, static () => StoreAssist.Open(StorePopup.TYPE.NewBanner));
        Bind(LobbyView.EVENT.Message, OnMessage);
        Bind(LobbyView.EVENT.MissionEvent, OnMissionEvent);
        Bind(LobbyView.EVENT.StarLeagueInfo, () => Away(back => ViewControl.OpenNoticePopup(starLeagueInfo.ToParams(), _ => back())));
        Bind(LobbyView.EVENT.StarRewardInfo, () => Away(static back => StarLeagueRewardAssist.Open(_ => back())));
        Bind(LobbyView.EVENT.WeeklyRewardInfo, () => Away(static back => LeagueRewardInfoAssist.Open(_ => back())));
        Bind(LobbyView.EVENT.MyLobbyEffect, MyLobbyAnimationStart);
        Bind(LobbyView.EVENT.MyCollection, () => ViewControl.OpenMyCollectionPopupOrCardBookScene(null, MyLobbyCloseSetting));
        Bind(LobbyView.EVENT.Help, OnHelp);

        void Bind(LobbyView.EVENT key, Action action) => sceneView.BindEvent(key, Clicked(action));
    }

    /// <summary>A button's action, after the sound of a click.</summary>
    internal static Action<int, object?> Clicked(Action action) => (_, _) =>
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        action();
    };

    public void OnReady()
    {
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Lobby_Ready))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.Lobby_Ready, null, false);
        else
            SoundFx.Play(AssetControl.SOUND_SELECT);

        LeaveFor(GameControl.IsGlimmerixLeague ? SceneControl.SCENE_TYPE.SelectMusicStar : SceneControl.SCENE_TYPE.SelectMusic);
    }

    void OnHelp() => LeaveFor(SceneControl.SCENE_TYPE.Help);

    void LeaveFor(SceneControl.SCENE_TYPE scene)
    {
        LoadingIndicator.Active();
        MyLobbyCloseSetting();
        SetStateOpenScene(scene);
    }

    static void OnMessage() => MessageAssist.Open(static (_, _) =>
    {
        MessageControl.IsNewMark = false;
        Publish(BroadcastKey.UserMessage);
        Publish(BroadcastKey.EventRefresh);
    });

    static void OnMissionEvent()
    {
        if (EventManagementControl.IsEvent())
            EventManagementAssist.Open(OnRefreshEventButton, false);
        else
            OnRefreshEventButton();
    }

    /// <summary>Hides the lobby until a flow has ended.</summary>
    void Away(Action<Action> flow)
    {
        sceneView.Hide();
        flow(() => sceneView.Live()?.Show());
    }
}
