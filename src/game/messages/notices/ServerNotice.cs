using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Messages;

/// <summary>The ticker. It shows the notices that are due, one at a time, while no popup or busy overlay is open.</summary>
public sealed class ServerNotice : View, IEachFrame
{
    bool isSetNotice;

    public required SceneObject noticeObj;
    public required ClipPlayer anim;
    public required FlowTitle label;

    public static ServerNotice? Instance { get => field.Live(); private set; }

    static bool IsSceneForIt => SceneId is not (SCENE_TYPE.Ingame or SCENE_TYPE.IngameLoading or SCENE_TYPE.MusicBattleLoading
        or SCENE_TYPE.None or SCENE_TYPE.Entry or SCENE_TYPE.Title);

    public static void SwitchNotice(bool isOn) => Instance?.isSetNotice = isOn;

    /// <summary>Whether an open popup holds the notices back. The store doesn't.</summary>
    static bool CheckPopup() => Popup.OpenCount > (PopupRoot.Instance.Live() is { ExistStore: true } ? 1 : 0);

    protected override void WakeUp() => Instance = this;

    public void EachFrame()
    {
        // A notice that has begun is shown to its end, except when a song begins.
        if (anim.IsPlaying && IsSceneForIt)
            return;

        anim.Stop();
        noticeObj.Active = false;
        if (isSetNotice && !CheckPopup() && IsSceneForIt && !LoadingIndicator.IsActive && WebviewRoot.Instance is not { IsShow: true }
            && ServerNoticeControl.GetServerNotice() is { Length: > 0 } text)
            ShowNotice(text);
    }

    void ShowNotice(string text)
    {
        noticeObj.Active = true;
        label.SetText(text);
        anim.ForcePlay(rewind: true);
        anim.Sample();
    }
}
