using System.Numerics;
using Glimmerix.App;
using Glimmerix.Settings;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Messages;

/// <summary>One banner about a mission.</summary>
public sealed class LocalNoticeItemView : View
{
    public required Label title, subTitle;

    /// <summary>The notice of a mission that opens has one sentence for both texts, and says it once.</summary>
    public void SetText(string title, string subTitle) =>
        (this.title.Text, this.subTitle.Text) = (title == subTitle ? "" : title, subTitle);
}

/// <summary>Shows the queued notices about missions, up to three at once, on any screen but the play.</summary>
public sealed class LocalNotice : View, IEachFrame
{
    /// <summary>Seconds in which more notices may join a batch.</summary>
    const double Gathering = 1;

    bool isSetNotice = true;

    /// <summary>When the batch that gathers is shown. Not one of the shared waits: a change of scene may end those.</summary>
    double? showAt;

    public required RectTransform window;
    public required SceneObject noticeObj;
    public required LocalNoticeItemView[] items;

    /// <summary>With a clip for each number of rows, one row first.</summary>
    public required ClipPlayer anim;

    public static LocalNotice? Instance { get => field.Live(); private set; }

    /// <summary>Takes over the player's setting.</summary>
    public static void SwitchNotice() => Instance?.isSetNotice = Setting.LocalNotice;

    protected override void WakeUp() => Instance = this;

    public void EachFrame()
    {
        if (anim.IsPlaying)
            return;

        noticeObj.Active = false;
        if (!MayShow())
            return;

        if (Clock.Unscaled >= showAt)
            ShowNotice();
        else if (showAt == null && isSetNotice && LocalNoticeControl.IsLocalNotice())
            showAt = Clock.Unscaled + Gathering;
    }

    static bool MayShow() => SceneId is not (SCENE_TYPE.Ingame or SCENE_TYPE.None or SCENE_TYPE.Entry or SCENE_TYPE.Title)
        && TutorialControl.IsCompleted && !LoadingIndicator.IsActive && Popup.Focused is not { HoldsNotices: true };

    void ShowNotice()
    {
        showAt = null;
        List<LocalNoticeControl.Notcie> batch = LocalNoticeControl.GetNotice();
        if (batch.Count == 0)
            return;

        noticeObj.Active = true;
        float foot = IsHideScene ? 0 : SceneInstance?.SceneViewComponent.Live()?.footHeight ?? 0;
        window.AnchoredPosition = new Vector2(0, foot);
        for (int row = 0; row < items.Length; row++)
        {
            items[row].Object.Active = row < batch.Count;
            if (row >= batch.Count)
                continue;

            items[row].SetText(batch[row].title, batch[row].content);
            LocalNoticeControl.DeleteLocalNotice();
        }

        anim.Clip = anim.States[batch.Count - 1].Clip;
        anim.ForcePlay(rewind: true);
        anim.Sample();
    }
}
