using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>Shows the time until the next advert. The popup closes by itself when that can be watched.</summary>
public static class AdTimeAssist
{
    /// <param name="callback">Called once, when the popup has closed.</param>
    public static void Open(ADType type, Action? callback)
    {
        const int Code = PopupCodes.AD_REMAINING_TIME_POPUP;
        Popup.Params p = Notices.Stock(Code).WithoutIcon().Into(new Popup.Params { useBtnX = false, backBtnIsOk = true });
        ViewControl.OpenPopup<AdTimePopup>(p, (_, _) => callback?.Invoke(),
            popup => CoroutineTaskManager.AddTask(CheckADTime(type, popup, p, LocaleControl.GetString(Code, LocaleType.Message, 1))));
    }

    /// <summary>The remaining time for an advert's button, in whole hours, or in minutes if it is less than one hour.</summary>
    public static string WaitText(TimeSpan left, string hourText, string minuteText) =>
        left.TotalHours >= 1 ? LocaleText.Fill(hourText, (int)left.TotalHours) : LocaleText.Fill(minuteText, left.Minutes);

    static IEnumerator CheckADTime(ADType type, AdTimePopup popup, Popup.Params opening, string format)
    {
        while (popup.IsAlive() && popup.IsOpened && popup.GetParam == opening)
        {
            TimeSpan left = ADControl.CheckCoolTime(type);
            popup.time.Text = LocaleText.Fill(format, (int)left.TotalHours, left.Minutes, left.Seconds);
            if (left == TimeSpan.Zero)
                popup.Close();
            yield return After.FrameEnd;
        }
    }
}

public sealed class AdTimePopup : Popup
{
    public Label time = null!;
}
