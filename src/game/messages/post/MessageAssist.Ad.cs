using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Messages;

/// <summary>The post box's advertisement, and the wait for the next one.</summary>
public sealed partial class MessageAssist
{
    const ADType Ad = ADType.Message;

    /// <summary>So long before its time the ad counts as due.</summary>
    static readonly TimeSpan Slack = TimeSpan.FromSeconds(3);

    Routine? co;

    static TimeSpan RemainTime => ADControl.RemainingTime(Ad) - (TimeControl.CurrentTime + Slack);

    static bool CheckAdDue() => ADControl.IsAdEnable[(int)Ad] = RemainTime < TimeSpan.Zero;

    static void RefreshAdButton(MessageListPopup list) => list.RefreshAdButton(
        ADControl.IsEnabled(Ad), Say(ICON_AD_ENABLE), Say(ICON_AD_REMAINING_TIME_HOUR), Say(ICON_AD_REMAINING_TIME_MINUTE));

    void OnClickedAd(MessageListPopup list)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        list.Hide();
        if (!CheckAdDue())
        {
            AdTimeAssist.Open(Ad, list.Show);
            return;
        }

        ADAssist.Open(Ad, PopupCodes.AD_LOBBY_MSG, isWatched =>
        {
            list.Show();
            RefreshAdButton(list);
            if (!isWatched)
                return;

            list.Hide();
            ADAssist.GetAdReward(Ad, isUsing =>
            {
                if (!isUsing)
                {
                    MessageControl.MessageListSaveForClient();
                    Rebuild();
                }

                if (list.Live() is not { IsOpened: true })
                    return;

                RefreshAdButton(list);
                list.Show();

                // Only now is the new cool time known.
                StartAdCountdown();
            }, failed: list.ShowIfOpen);
        }, null);
    }

    static void OnClickedAdOfferwall(MessageListPopup list)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        list.Hide();
        ADAssist.Open(ADType.Offerwall, 0, null, list);
    }

    void StartAdCountdown()
    {
        CoroutineTaskManager.RemoveTask(co);
        co = CoroutineTaskManager.AddTask(OnCheckADTime());
    }

    IEnumerator OnCheckADTime()
    {
        while (popup.IsAlive() && !CheckAdDue())
        {
            popup.ShowCoolTime(RemainTime, Say(ICON_AD_REMAINING_TIME_HOUR), Say(ICON_AD_REMAINING_TIME_MINUTE));
            yield return After.FrameEnd;
        }

        popup.Live()?.BtnAd.Text = Say(ICON_AD_ENABLE);
    }
}
