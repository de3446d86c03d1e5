using System.Numerics;
using Glimmerix.App;
using Glimmerix.Settings;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Messages;

/// <summary>One banner about a mission.</summary>
public sealed class LocalNoticeItemView : View
{
    public required Label title, subTitle;

    /// <summary>If a mission has just opened, both texts are the same sentence, which is only shown once.</summary>
    public void SetText(string title, string subTitle) =>
        (this.title.Text, this.subTitle.Text) = (title == subTitle ? "" : title, subTitle);
}

/// <summary>Shows the queued notices about missions, up to three at once. Not while a song is played.</summary>
public sealed class LocalNotice : View, IEachFrame
{
    /// <summary>For how many seconds a batch waits for more notices before it is shown.</summary>
    const double Gathering = 1;

    bool isSetNotice = true;

    /// <summary>When to show the present batch. This isn't a <see cref="Wait"/>, since a change of scenes may end those.</summary>
    double? showAt;

    public required RectTransform window;
    public required SceneObject noticeObj;
    public required LocalNoticeItemView[] items;

    /// <summary>Has a clip for each number of banners, beginning with one.</summary>
    public required ClipPlayer anim;

    public static LocalNotice? Instance { get => field.Live(); private set; }

    /// <summary>Applies the player's setting.</summary>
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
