using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Stores;

namespace Glimmerix.App;

/// <summary>What the bar's buttons do. On the result scene they all lead to the lobby first.</summary>
public sealed partial class TopViewControl
{
    void BindButtons()
    {
        if (!topView.IsAlive())
            return;

        Bind(TopView.EVENT.Info, () => InfoAssist.Open(null));
        Bind(TopView.EVENT.Headphone, () => StoreAssist.Open(StorePopup.TYPE.Headphone));
        Bind(TopView.EVENT.RhythmPoint, () => StoreAssist.Open(StorePopup.TYPE.RhythmPoint));
        Bind(TopView.EVENT.Diamond, () => StoreAssist.Open(StorePopup.TYPE.Diamond));
        Bind(TopView.EVENT.Special, () => StoreAssist.Open(StorePopup.TYPE.Special));
        Bind(TopView.EVENT.ArenaCoin, () => StoreAssist.Open(StorePopup.TYPE.Special));
        Bind(TopView.EVENT.Mic, () => { });
        Bind(TopView.EVENT.Help, () =>
        {
            LoadingIndicator.Active();
            GuideAssist.Open(GuideType.GamePlay, null);
        });
        Bind(TopView.EVENT.Attendance, () => AttendanceAssist.Open(true, null));
        Bind(TopView.EVENT.UpdateNotice, () => UpdateNoticeAssist.Open(true, false, static isShown =>
        {
            if (!isShown)
                EventBannersAssist.Open(null);
        }));
        Bind(TopView.EVENT.Edit, () => SettingAssist.Open());
        Bind(TopView.EVENT.Message, OpenMessages);
        Bind(TopView.EVENT.Cancel, OnMoreAreaClose);

        BindPlain(TopView.EVENT.RefreshAll, OnRefreshAll);
        BindPlain(TopView.EVENT.More, () => PlaySelect(topView.SwitchMore));
        BindPlain(TopView.EVENT.PayMore, () => PlaySelect(topView.SwitchPayMore));
        BindPlain(TopView.EVENT.Share, () => PlaySelect(static () =>
        {
            if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Result)
                BroadcastTunnel<string, object[]>.Notify(BroadcastKey.TopViewShare);
        }));

        void Bind(TopView.EVENT key, Action action) => BindPlain(key, () => PlaySelect(() =>
        {
            if (!QuitResuleScene())
                action();
        }));

        // The bar can be opened several times, but an event can only have one handler.
        void BindPlain(TopView.EVENT key, Action action)
        {
            topView.RemoveEvent(key);
            topView.BindEvent(key, (_, _) => action());
        }
    }

    static void PlaySelect(Action then)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        then();
    }

    void OpenMessages() => MessageAssist.Open((_, _) =>
    {
        if (topView.IsAlive())
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMessage);
    });

    /// <summary>Leaves the result scene for the lobby, and answers whether it was there.</summary>
    public static bool QuitResuleScene()
    {
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Result)
            return false;

        (SceneControl.SceneInstance as ResultScene)?.OnLobby();
        return true;
    }
}
