/*
 * Keeps one RewardedVideo for each advert unit, from the start of its loading until it fails or
 * has been shown. RequestRewardVideoAd starts a load or reports a finished one, and
 * ShowRewardVideoAd plays it. The video's events lead to AnswerLoad and AnswerShow, which pass the
 * result on. There is room for one waiting callback of each kind, so a new call replaces one that
 * still waits.
 */
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>
/// Loads and shows rewarded videos. Callers only get two answers: whether the video has loaded, and how it ended. A video is shown once.
/// </summary>
public sealed partial class GoogleMobileAdsScript : Component
{
    public enum AD_RESULT { SUCCESS, FAIL, NOT_READY }

    readonly Dictionary<string, RewardedVideo> rewardVideoAds = [];
    ADType requestedType;
    bool isADXInit, isRewarded, isShowVideo;
    Action<bool, string>? loadedCallback;
    Action<AD_RESULT>? rewardCallback;

    public static GoogleMobileAdsScript? Instance { get => field.Live(); private set; }

    protected override void WakeUp() => Instance = this;

    public void InitADX(Action<string> onComplete)
    {
        // The flag is set only after the consent question has been answered, so a call made before
        // that goes to AdvertConsent again.
        if (isADXInit)
        {
            onComplete("Already Init");
            return;
        }

        AdvertConsent.Ask(() =>
        {
            isADXInit = true;
            onComplete($":::onADXConsentCompleted : {AdvertConsent.Current}");
        });
    }

    /// <summary>Returns "" for the types that have no video.</summary>
    public string GetRewardAdUnitId(ADType type) => (requestedType = type) switch
    {
        ADType.None or ADType.Schedule or ADType.Offerwall => "",
        ADType.CardRefresh => ServiceSettings.AdvertUnit(ADType.Reward),
        > ADType.None and < ADType.CardRefresh => ServiceSettings.AdvertUnit(type),
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    public void RequestRewardVideoAd(ADType type, Action<bool, string>? callback)
    {
        // Stored before anything else, since AnswerLoad takes the callback from this field and
        // some paths answer within this call.
        loadedCallback = callback;
        string unit = GetRewardAdUnitId(type);
        if (unit.Length == 0)
        {
            DebugX.Log("adUnitId is Null or Empty!");
            AnswerLoad(false, "");
            return;
        }

        DebugX.Log($"ZUZU::RequestRewardVideoAd => Request Start for: {unit}");
        // An entry that isn't loaded yet is still being fetched. No second load starts then; the
        // running one will answer the callback stored above.
        if (!rewardVideoAds.TryGetValue(unit, out RewardedVideo? ad))
            Load(unit);
        else if (ad.IsLoaded)
            AnswerLoad(true, "Already loaded.");
        else
            DebugX.Log($"ZUZU::RequestRewardVideoAd => adUnitId: {unit} already requested");
    }

    /// <summary>Whether the video has loaded. If it wasn't requested yet, that starts now.</summary>
    public bool IsRewardVideoAdReady(ADType type)
    {
        string unit = GetRewardAdUnitId(type);
        if (rewardVideoAds.TryGetValue(unit, out RewardedVideo? ad))
            return ad.IsLoaded;

        DebugX.Log($"ZUZU::IsRewardVideoAdReady => adUnitId: {unit} not requested yet");
        Load(unit);
        return false;
    }

    public void ShowRewardVideoAd(ADType type, Action<AD_RESULT>? callback)
    {
        rewardCallback = callback;
        string unit = GetRewardAdUnitId(type);
        if (unit.Length == 0)
        {
            DebugX.Log("ZUZU::ShowRewardVideoAd => adUnitId is Null or Empty!");
            AnswerShow(AD_RESULT.FAIL);
        }
        else if (IsRewardVideoAdReady(type))
        {
            DebugX.Log($"ZUZU::ShowRewardVideoAd => adUnitId: {unit}");
            isShowVideo = false;
            rewardVideoAds[unit].Show();
        }
        else
        {
            // IsRewardVideoAdReady has already started a load if the unit had none, so a later
            // attempt can succeed.
            DebugX.Log($"ZUZU::ShowRewardVideoAd => adUnitId: {unit} not requested or downloaded yet");
            AnswerShow(AD_RESULT.NOT_READY);
        }
    }

    void Load(string unit)
    {
        // The entry is made before loading starts, so further requests for this unit find it and
        // don't fetch the video twice.
        RewardedVideo ad = rewardVideoAds[unit] = new RewardedVideo(unit);
        ad.Loaded += () =>
        {
            DebugX.Log("ZUZU::HandleRewardAdLoaded");
            AnswerLoad(true, "RewardAd loaded");
        };
        ad.FailedToLoad += message =>
        {
            // Removed before the answer, so a callback that requests the video again starts a new
            // load.
            rewardVideoAds.Remove(unit);
            DebugX.LogWarning($"No advert can be loaded: {message}");
            AnswerLoad(false, message);
        };
        // The reward flag is cleared at each opening and set when the video ends. Closing after
        // that gives SUCCESS, closing earlier gives FAIL.
        ad.Opening += () => (isRewarded, isShowVideo) = (false, true);
        ad.EarnedReward += () => isRewarded = true;
        ad.FailedToShow += () => End(AD_RESULT.FAIL);
        ad.Closed += () => End(isRewarded ? AD_RESULT.SUCCESS : AD_RESULT.FAIL);
        // The consent is read at each load, so a changed answer doesn't affect a video that was
        // fetched before.
        ad.Load(isPersonal: AdvertConsent.Current != AdvertConsent.State.Denied);

        void End(AD_RESULT result)
        {
            isShowVideo = false;
            rewardVideoAds.Remove(unit);
            AnswerShow(result);
        }
    }

    /// <summary>
    /// The field is emptied before the call. That way each callback runs once, and a request made
    /// inside it can store its own.
    /// </summary>
    void AnswerLoad(bool isLoaded, string text)
    {
        (Action<bool, string>? callback, loadedCallback) = (loadedCallback, null);
        callback?.Invoke(isLoaded, text);
    }

    void AnswerShow(AD_RESULT result)
    {
        (Action<AD_RESULT>? callback, rewardCallback) = (rewardCallback, null);
        callback?.Invoke(result);
    }
}
