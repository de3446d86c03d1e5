using Glimmerix.Net;

namespace Glimmerix.Platforms;

public sealed partial class GoogleMobileAdsScript
{
    /// <summary>The free play's unit is not told apart, and the re-roll shares the reward's.</summary>
    public static ADType GetRewardAdType(string? unitId) =>
        Array.Find([ADType.Lobby, ADType.Message, ADType.Reward, ADType.NormalCardPack, ADType.PremiumCardPack],
            type => ServiceSettings.AdvertUnit(type) == unitId);

    /// <summary>Ends the one on the screen, as if the player had closed it.</summary>
    public void DestroyRewardVideoAd()
    {
        string unit = GetRewardAdUnitId(requestedType);
        if (!isShowVideo || !rewardVideoAds.TryGetValue(unit, out RewardedVideo? ad))
            return;

        DebugX.Log($"ZUZU::DestroyRewardVideoAd => adUnitId: {unit}");
        ad.Close();
    }
}
