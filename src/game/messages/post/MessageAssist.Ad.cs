/*
 * Offers a gift for an advertisement and counts down on its button until the next one. OnClickedAd
 * hides the list while ADAssist makes the offer, then refreshes the button, shows the list and
 * starts the countdown again. The countdown runs as a coroutine, kept in co, and writes the
 * remaining time at the end of each frame until none is left or the popup is gone.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Messages;

/// <summary>The post box's advertisement, and the wait for the next one.</summary>
public sealed partial class MessageAssist
{
    const ADType Ad = ADType.Message;

    Routine? co;

    static void RefreshAdButton(MessageListPopup list) => list.RefreshAdButton(
        ADControl.IsEnabled(Ad), Say(ICON_AD_ENABLE), Say(ICON_AD_REMAINING_TIME_HOUR), Say(ICON_AD_REMAINING_TIME_MINUTE));

    void OnClickedAd(MessageListPopup list)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        list.Hide();
        ADAssist.OfferFreeGift(Ad, isPaid =>
        {
            // The list may have been closed during the offer.
            if (list.Live() is not { IsOpened: true })
                return;

            if (isPaid)
            {
                MessageControl.MessageListSaveForClient();
                Rebuild();
            }

            RefreshAdButton(list);
            list.Show();
            StartAdCountdown();
        });
    }

    static void OnClickedAdOfferwall(MessageListPopup list)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        list.Hide();
        ADAssist.Open(ADType.Offerwall, 0, callback: null, list);
    }

    void StartAdCountdown()
    {
        // Ends the previous countdown, so that two never write to the button at once.
        CoroutineTaskManager.RemoveTask(co);
        co = CoroutineTaskManager.AddTask(OnCheckADTime());
    }

    IEnumerator OnCheckADTime()
    {
        while (popup.IsAlive() && ADControl.CheckCoolTime(Ad) is { Ticks: > 0 } left)
        {
            popup.ShowCoolTime(left, Say(ICON_AD_REMAINING_TIME_HOUR), Say(ICON_AD_REMAINING_TIME_MINUTE));
            yield return After.FrameEnd;
        }

        popup.Live()?.BtnAd.Text = Say(ICON_AD_ENABLE);
    }
}
