using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Platforms;

// The rewards for watched adverts.
public sealed partial class ADAssist
{
    static ProvideControl.Param RewardTexts =>
        ProvideControl.Param.Saying(new NoticeTexts(AD_REWARD_ICON, AD_REWARD_TITLE, REWARD_OBTAINED_MESSAGE, AD_REWARD_BUTTON));

    /// <summary>Handles the gift button of the store and the post box: an advert with its reward, or the time to wait.</summary>
    /// <param name="done">Called in every case, with whether the server has given the reward.</param>
    public static void OfferFreeGift(ADType type, Action<bool>? done)
    {
        if (ADControl.CheckCoolTime(type) > TimeSpan.Zero)
        {
            AdTimeAssist.Open(type, () => done?.Invoke(false));
            return;
        }

        Open(type, PopupCodes.AD_LOBBY_MSG, hasWatched =>
        {
            if (hasWatched)
                GetAdReward(type, _ => done?.Invoke(true), () => done?.Invoke(false));
            else
                done?.Invoke(false);
        }, popup: null);
    }

    /// <param name="callback">Called only if the server has given the reward, with the answer of the reward popups.</param>
    /// <param name="failed">Called if the server hasn't given the reward.</param>
    public static void GetAdReward(ADType type, Action<bool>? callback, Action? failed = null)
    {
        ADControl.ProvideAdminReward(type, LoadingIndicator.Until((int result, List<ProvideControl.Data>? list) =>
        {
            SceneControl.IsEnableBackButton = true;
            if (result.IsOk)
            {
                Show(type, list, callback);
                return;
            }

            if (type == ADType.GamePlay && (ResponseCode)result is ResponseCode.AD_NOT_AVAILABLE or ResponseCode.AD_ALREADY_TAKE_REWARD)
            {
                ViewControl.OpenLocalePopup(PopupCodes.AD_FREE_PLAY_NOT_AVAILABLE_POPUP, static _ =>
                {
                    LoadingIndicator.Active();
                    SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
                });
            }

            failed?.Invoke();
        }));
    }

    static void Show(ADType type, List<ProvideControl.Data>? list, Action<bool>? callback) =>
        CardBookControl.RegistWithProvideList(list, LoadingIndicator.Until(_ =>
        {
            ADControl.GetData(type)?.StartCoolTime();
            string? source = type switch
            {
                ADType.Lobby => "store",
                ADType.Message => "message",
                ADType.NormalCardPack => "normalCardPack",
                ADType.PremiumCardPack => "premiumCardPack",
                _ => null,
            };
            Track(list, source);
            ProvideControl.Show(list, RewardTexts, callback, GrantTags.AdReward);
        }), "", ignoreGradeup: false);

    /// <summary>Asks the server to give the last play's reward a second time.</summary>
    /// <param name="callback">Called only if the server has given the reward.</param>
    public static void GetAdRewardResult(Action? callback, Action? failed = null)
    {
        GameControl.ProvideRewardAgain(LoadingIndicator.Until((int result, List<ProvideControl.Data>? list) =>
        {
            if (!result.IsOk)
            {
                failed?.Invoke();
                return;
            }

            Track(list, "play");
            ProvideControl.Show(list, RewardTexts, _ => callback?.Invoke());
        }));
    }

    static void Track(List<ProvideControl.Data>? list, string? source)
    {
        TrackingBusinessControl.SendProvideList(list, null, source + "_ads");
        TrackingBusinessControl.SendProvideList_EarnAds(list, source);
    }
}
