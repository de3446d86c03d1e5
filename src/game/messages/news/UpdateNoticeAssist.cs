/*
 * Decides whether the pages with news open, and gathers what their popup needs. Open answers false
 * at once if the pages would open by themselves and the player has put them off for today;
 * otherwise Start builds the parameters from UpdateNoticeControl, has the pictures preloaded and
 * then opens the popup. The callback waits in a field meanwhile, and Complete hands it the result.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>Shows the player what is new in the game.</summary>
public sealed class UpdateNoticeAssist
{
    /// <param name="isOk">Whether the popup was shown.</param>
    public delegate void CompleteCallback(bool isOk);

    static UpdateNoticeAssist? instance;

    CompleteCallback? completeCallback;

    /// <param name="isForce">If false, nothing opens.</param>
    /// <param name="checkBoxActive">Whether it opens by itself, so that the player can turn it off until tomorrow.</param>
    public static void Open(bool isForce, bool checkBoxActive, CompleteCallback? callback)
    {
        instance ??= new UpdateNoticeAssist();
        if (checkBoxActive && UpdateNoticeControl.SameTodayCheck())
            callback?.Invoke(false);
        else
            instance.Start(isForce, checkBoxActive, callback);
    }

    public static void Close() => instance = null;

    void Start(bool isForce, bool checkBoxActive, CompleteCallback? callback)
    {
        completeCallback = callback;
        // The pages have display terms, so the list is filtered again for the present time before
        // IsValid and cellParams read it.
        UpdateNoticeControl.UpdateDisplayList();
        if (!isForce || !UpdateNoticeControl.IsValid)
        {
            Complete(false);
            return;
        }

        var p = new UpdateNoticePopup.Params
        {
            icon = Say(LocaleCodes.UPDATE_NOTICE_POP_ICON),
            title = Say(LocaleCodes.UPDATE_NOTICE_POP_TITLE),
            todayCheckBoxActive = checkBoxActive,
            todayCheckBoxLabel = Say(LocaleCodes.NOT_SEE_TODAY),
            closeToggle = UpdateNoticeControl.TodayCheckSave,
            refreshTime = UpdateNoticeControl.RefreshTime,
            pageJumpComplete = static _ => SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST),
            cellParams = UpdateNoticeControl.DisplayList.ConvertAll(static notice =>
                new UpdateNoticeCellView.Params(notice.ImagePath, notice.Subject, notice.Description)),
        };
        AssetControl.PreloadBusy(
            p.cellParams.Select(static page => page.imagePath),
            () => ViewControl.OpenPopup<UpdateNoticePopup>(p, (_, _) => Complete(true)));
    }

    void Complete(bool isOk)
    {
        // The field is emptied before the call, so a callback that calls Open again can store its
        // own without losing it, and none is invoked twice.
        CompleteCallback? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke(isOk);
    }
}
