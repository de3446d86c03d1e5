/*
 * Connects the bar's events to the popups they open. BindButtons, called by Open, registers most
 * actions through a local Bind, which tries QuitResuleScene first and runs the action only if that
 * answers false. RefreshAll, More, PayMore and Share are registered directly and skip this check.
 */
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
        // The action is empty, but through Bind a press still leaves the result scene.
        Bind(TopView.EVENT.Mic, () => { });
        Bind(TopView.EVENT.Help, () =>
        {
            LoadingIndicator.Active();
            GuideAssist.Open(GuideType.GamePlay, null);
        });
        Bind(TopView.EVENT.Attendance, () => AttendanceAssist.Open(forceUpdate: true, callback: null));
        // The event banners are the fallback: they open only if no update notice was shown.
        Bind(TopView.EVENT.UpdateNotice, () => UpdateNoticeAssist.Open(isForce: true, checkBoxActive: false, static isShown =>
        {
            if (!isShown)
                EventBannersAssist.Open(null);
        }));
        Bind(TopView.EVENT.Edit, () => SettingAssist.Open());
        Bind(TopView.EVENT.Message, OpenMessages);
        Bind(TopView.EVENT.Cancel, OnMoreAreaClose);

        topView.On(TopView.EVENT.RefreshAll, OnRefreshAll);
        topView.OnPress(TopView.EVENT.More, topView.SwitchMore);
        topView.OnPress(TopView.EVENT.PayMore, topView.SwitchPayMore);
        // Works only on the result scene, which is why it can't go through Bind: that would leave
        // the scene instead of sharing.
        topView.OnPress(TopView.EVENT.Share, static () =>
        {
            if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Result)
                BroadcastTunnel<string, object[]>.Notify(BroadcastKey.TopViewShare);
        });

        // On the result scene the press is used up by the change to the lobby; the action isn't
        // run afterwards.
        void Bind(TopView.EVENT key, Action action) => topView.OnPress(key, () =>
        {
            if (!QuitResuleScene())
                action();
        });
    }

    /// <summary>
    /// The bar may be gone by the time the callback comes, hence the check. The broadcast leads to
    /// OnRefreshMessage.
    /// </summary>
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
        // Also true when the instance isn't a ResultScene and OnLobby wasn't called, so the
        // button's action is held back either way.
        return true;
    }
}
