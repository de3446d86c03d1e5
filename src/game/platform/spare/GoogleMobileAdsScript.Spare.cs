using Glimmerix.Net;

namespace Glimmerix.Platforms;

public sealed partial class GoogleMobileAdsScript
{
    /// <summary>Returns the type that uses this unit. The free play is left out; the re-roll has the same as the reward.</summary>
    public static ADType GetRewardAdType(string? unitId) =>
        Array.Find([ADType.Lobby, ADType.Message, ADType.Reward, ADType.NormalCardPack, ADType.PremiumCardPack],
            type => ServiceSettings.AdvertUnit(type) == unitId);

    /// <summary>Closes the video that is shown, as if the player had closed it.</summary>
    public void DestroyRewardVideoAd()
    {
        string unit = GetRewardAdUnitId(requestedType);
        if (!isShowVideo || !rewardVideoAds.TryGetValue(unit, out RewardedVideo? ad))
            return;

        DebugX.Log($"ZUZU::DestroyRewardVideoAd => adUnitId: {unit}");
        ad.Close();
    }
}
