/*
 * Takes an advert from the first question to its result, and answers through the caller's
 * callback. Open queues Start as a coroutine. For a video, Start keeps the callback and the type
 * in fields, which OpenRewardVideo, Load and Complete share; Complete ends that path, whether the
 * video succeeded, failed or was refused. Offerwalls go through static methods that hand the
 * callback on as a parameter.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using AD_RESULT = Glimmerix.Platforms.GoogleMobileAdsScript.AD_RESULT;

namespace Glimmerix.Platforms;

/// <summary>
/// Shows an advert: the question before, the date of birth if needed, and the video. It gives no reward. If the callback gets true, the
/// caller has to ask the server for it.
/// </summary>
public sealed partial class ADAssist
{
    public enum OfferwallType { Tapjoy, AdPopcorn }

    Action<bool>? completeCallback;
    ADType adType;
    int popupCode;

    /// <summary>
    /// Made by Open if there is none, and let go by Complete.
    /// </summary>
    public static ADAssist? Instance { get; private set; }

    /// <summary>The offerwall that callers use if they don't need a certain one.</summary>
    public static OfferwallType BasicOfferwallType { get; set; }

    /// <param name="popupCode">The popup that asks first. For an offerwall it is the <see cref="OfferwallType"/>.</param>
    /// <param name="popup">Hidden while an offerwall asks for the date of birth.</param>
    public static void Open(ADType type, int popupCode, Action<bool>? callback, Popup? popup) =>
        CoroutineTaskManager.AddTask((Instance ??= new ADAssist()).Start(type, popupCode, callback, popup));

    IEnumerator Start(ADType type, int popupCode, Action<bool>? callback, Popup? popup)
    {
        // The fields are set and the popups opened only when the coroutine is resumed after this
        // step.
        yield return null;
        completeCallback = callback;
        if (type != ADType.Offerwall)
        {
            (adType, this.popupCode) = (type, popupCode);
            OpenRewardVideo();
        }
        else if (Enum.IsDefined((OfferwallType)popupCode))
        {
            OpenOfferwalls((OfferwallType)popupCode, callback, popup);
        }
        else
        {
            // Only 0 and 1 are defined. A code such as 2 ends here, and the caller still gets its
            // answer.
            DebugX.LogError($"정의되지 않은 오퍼월 타입 : {popupCode}");
            callback?.Invoke(false);
        }
    }

    void OpenRewardVideo()
    {
        // CardRefresh asks no question first, so giving up the date of birth ends it with false.
        // The free packs fill in their own question, and other types use the popup that the caller
        // named.
        if (adType == ADType.CardRefresh)
            ViewControl.OpenDateOfBirthPopup(Load, () => Complete(false));
        else if (adType is ADType.NormalCardPack or ADType.PremiumCardPack)
            ViewControl.OpenPopup("Custom/Popup_Video_1Btn", FreePackQuestion(), (_, answer) => Answered(answer.isOk));
        else
            ViewControl.OpenLocalePopup(popupCode, Answered);

        void Answered(bool isOk)
        {
            // Giving up the date of birth leads back to the question. Only a no to the question
            // itself ends the run.
            if (isOk)
                ViewControl.OpenDateOfBirthPopup(Load, OpenRewardVideo);
            else
                Complete(false);
        }
    }

    Popup.Params FreePackQuestion()
    {
        if (LocalePopupControl.Find(PopupCodes.FREE_CARD_PACK_POPUP) is not { } row)
            return new Popup.Params();

        var p = row.Texts.ToParams();
        // Only the two free pack types get here, so message 1 is the one for PremiumCardPack.
        p.message = LocaleText.Fill(row.GetMessage(adType == ADType.NormalCardPack ? 0 : 1), ADControl.GetCoolTimeHour(adType));
        return p;
    }

    void Load()
    {
        LoadingIndicator.Active();
        // Each step starts in the callback of the one before: set up, request, show. The answer of
        // InitADX is ignored; isLoaded decides whether there is a video to show.
        GoogleMobileAdsScript.Instance!.InitADX(_ => ADControl.RequestRewardVideo(adType, (isLoaded, reason) =>
        {
            LoadingIndicator.Complete();
            if (!isLoaded)
            {
                Fail(reason);
                return;
            }

            ADControl.ShowRewardVideo(adType, result =>
            {
                // Only FAIL opens a notice. Of the other results, SUCCESS gives true and the rest
                // give false without a notice.
                if (result == AD_RESULT.FAIL)
                    Fail("");
                else
                    Complete(result == AD_RESULT.SUCCESS);
            });
        }));
    }

    /// <summary>
    /// The caller gets its false only after the notice has been answered.
    /// </summary>
    void Fail(string reason) => ViewControl.OpenAdFailedToLoadPopup(reason, (_, _) => Complete(false));

    void Complete(bool result)
    {
        // Both are cleared before the call, so a callback that opens the next advert gets a new
        // Instance.
        Action<bool>? callback = completeCallback;
        (completeCallback, Instance) = (null, null);
        callback?.Invoke(result);
    }

    static void OpenOfferwalls(OfferwallType type, Action<bool>? callback, Popup? popup)
    {
        // The popup makes way for the date of birth and comes back after either answer, if it is
        // still open.
        popup.Live()?.Hide();
        ViewControl.OpenDateOfBirthPopup(() =>
        {
            OpenOfferwall(type, callback, popup);
            popup?.ShowIfOpen();
        }, () =>
        {
            popup?.ShowIfOpen();
            callback?.Invoke(false);
        });
    }

    static void OpenOfferwall(OfferwallType type, Action<bool>? callback, Popup? popup)
    {
        // Start lets only the two defined types through, so what isn't Tapjoy is AdPopcorn.
        bool isFirst = type == OfferwallType.Tapjoy;
        Action<Action<bool>> request = isFirst ? ADControl.RequestOfferwall : ADControl.RequestOfferwallAdPopcorn;
        Action<Action<bool>> show = isFirst ? ADControl.ShowOfferwall : ADControl.ShowOfferwallAdPopcorn;
        LoadingIndicator.Active();
        request(isReachable =>
        {
            if (isReachable)
            {
                // The loading indicator stays on until End takes it away. If the offerwall can't
                // be reached, End isn't called, and the branch below does that itself.
                show(End);
                return;
            }

            // Called back at once, a letter's link would close the notice with all other popups.
            LoadingIndicator.Complete();
            popup.Live()?.Hide();
            ViewControl.OpenNoticePopup(Notices.LoadFailed.ToParams(), _ =>
            {
                popup?.ShowIfOpen();
                callback?.Invoke(false);
            });
        });

        void End(bool isShown)
        {
            LoadingIndicator.Complete();
            callback?.Invoke(isShown);
        }
    }
}
