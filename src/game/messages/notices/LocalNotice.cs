using Glimmerix.App;
using Glimmerix.Settings;
using Glimmerix.Ui;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Messages;

/// <summary>One banner about a mission.</summary>
public sealed class LocalNoticeItemView : View
{
    public required Label title, subTitle, times;

    /// <summary>The notice of a mission that opens has one sentence for both texts, and says it once.</summary>
    public void SetText(string title, string subTitle) =>
        (this.title.Text, this.subTitle.Text) = (title == subTitle ? "" : title, subTitle);

    /// <summary>How many notices it stands for.</summary>
    public void SetCount(int count) => (times.Object.Active, times.Text) = (count > 1, count > 1 ? $"×{count}" : "");
}

/// <summary>Shows the queued notices about missions, up to three at once, on any screen but the play.</summary>
public sealed class LocalNotice : View, IEachFrame
{
    /// <summary>Seconds in which more notices may join a batch.</summary>
    const double Gathering = 1;

    bool isSetNotice = true;

    /// <summary>When the batch that gathers is shown. Not one of the shared waits: a change of scene may end those.</summary>
    double? showAt;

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
        if (Clock.Unscaled >= showAt)
            ShowNotice();
        else if (showAt == null && isSetNotice && LocalNoticeControl.IsLocalNotice() && MayShow())
            showAt = Clock.Unscaled + Gathering;
    }

    static bool MayShow() => SceneId is not (SCENE_TYPE.Ingame or SCENE_TYPE.None or SCENE_TYPE.Entry or SCENE_TYPE.Title)
        && TutorialControl.IsCompleted && !LoadingIndicator.IsActive;

    void ShowNotice()
    {
        showAt = null;
        List<LocalNoticeControl.Notcie> batch = LocalNoticeControl.GetNotice();
        if (batch.Count == 0)
            return;

        // The weeks of a pass have missions of one name, and one deed can finish several. Those share a banner.
        KeyValuePair<LocalNoticeControl.Notcie, int>[] banners = [.. batch.CountBy(static notice => notice)];
        batch.ForEach(static _ => LocalNoticeControl.DeleteLocalNotice());
        noticeObj.Active = true;
        for (int row = 0; row < items.Length; row++)
        {
            items[row].Object.Active = row < banners.Length;
            if (row >= banners.Length)
                continue;

            items[row].SetText(banners[row].Key.title, banners[row].Key.content);
            items[row].SetCount(banners[row].Value);
        }

        anim.Clip = anim.States[banners.Length - 1].Clip;
        anim.ForcePlay(rewind: true);
        anim.Sample();
    }
}
