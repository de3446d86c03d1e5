using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using AD_RESULT = Glimmerix.Platforms.GoogleMobileAdsScript.AD_RESULT;

namespace Glimmerix.Platforms;

/// <summary>Adverts that give the player rewards: where the server allows them, and when the next one can be watched.</summary>
public static partial class ADControl
{
    public const int AD_MAX = 8, AN_HOUR = 3600;

    const int NothingShown = 0, OfferwallShown = 1, VideoShown = 2, UsualCoolTimeHour = 2;

    /// <summary>The server accepts an advert this long before its time.</summary>
    static readonly TimeSpan grace = TimeSpan.FromSeconds(3);

    static readonly Dictionary<short, Data> adInfoMap = [];
    static int showingAd;

    public sealed class Data(ADInfo adInfoData)
    {
        public bool IsEnable => adInfoData.isEnable;
        public int CoolTimeHour => adInfoData.coolTimeHour;
        public DateTime CoolTimeEnd => TimeExtension.MsToDateTime(adInfoData.dateTime).AddSeconds((double)CoolTimeHour * AN_HOUR);

        public void StartCoolTime() => adInfoData.dateTime = TimeControl.CurrentTime.DateTimeToUnixTimeMs();
    }

    /// <summary>For each type, whether its waiting time was over when a screen last checked.</summary>
    public static bool[] IsAdEnable { get; set; } = new bool[AD_MAX];

    public static void GetAdminInfo(Action<int> callback) => Promotion.getAdminInfo((handle, list) =>
    {
        if (handle.isSucceed)
        {
            SetData(list ?? []);
            CardStoreControl.SortDisplayList();
        }

        callback(handle.outcome);
    });

    public static void SetData(List<ADInfo> list)
    {
        adInfoMap.Clear();
        foreach (ADInfo row in list)
            adInfoMap[row.code] = new Data(row);
    }

    public static Data? GetData(ADType type) => adInfoMap.GetValueOrDefault((short)type);

    /// <summary>Whether the server has switched this type on. The waiting time doesn't matter here.</summary>
    public static bool IsOn(ADType type) => GetData(type) is { IsEnable: true };

    /// <summary>Whether an advert of this type can be watched now.</summary>
    public static bool IsEnabled(ADType type) => IsOn(type) && (!HasCoolTime(type) || RemainingTime(type) == DateTime.MinValue);

    static bool HasCoolTime(ADType type) =>
        type is ADType.Lobby or ADType.Message or ADType.NormalCardPack or ADType.PremiumCardPack or ADType.GamePlay;

    /// <summary>When the waiting time ends. Returns the earliest possible date if there is none.</summary>
    public static DateTime RemainingTime(ADType type) =>
        GetData(type) is { IsEnable: true } data && TimeControl.CurrentTime < data.CoolTimeEnd ? data.CoolTimeEnd : DateTime.MinValue;

    /// <summary>Returns how long the player still has to wait, and updates <see cref="IsAdEnable"/>.</summary>
    public static TimeSpan CheckCoolTime(ADType type)
    {
        TimeSpan left = RemainingTime(type) - (TimeControl.CurrentTime + grace);
        if ((int)type < IsAdEnable.Length)
            IsAdEnable[(int)type] = left <= TimeSpan.Zero;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public static int GetCoolTimeHour(ADType type)
    {
        if (GetData(type) is { } data)
            return data.CoolTimeHour;

        DebugX.LogWarning("ADCoolTime is not matched. please check.");
        return UsualCoolTimeHour;
    }

    public static bool IsFreeNormalCardPack() => CardStoreControl.IsExistsFreeNormalCardPack() && IsEnabled(ADType.NormalCardPack);
    public static bool IsFreePremiumCardPack() => CardStoreControl.IsExistsFreePremiumCardPack() && IsEnabled(ADType.PremiumCardPack);
    public static bool IsFreeCardPacks() => IsFreeNormalCardPack() || IsFreePremiumCardPack();

    /// <summary>Whether an advert was shown since the last call.</summary>
    public static bool CheckShowingAd()
    {
        bool isShowing = showingAd != NothingShown;
        showingAd = NothingShown;
        return isShowing;
    }

    public static void RequestRewardVideo(ADType type, Action<bool, string> callback) =>
        GoogleMobileAdsScript.Instance!.RequestRewardVideoAd(type, callback);

    public static void ShowRewardVideo(ADType type, Action<AD_RESULT> callback) =>
        GoogleMobileAdsScript.Instance!.ShowRewardVideoAd(type, Showing(VideoShown, callback));

    public static void ProvideAdminReward(ADType type, Action<int, List<ProvideControl.Data>?> callback) => Promotion.provideAdminReward(
        (handle, granted) => callback(handle.outcome, handle.isSucceed ? ProvideControl.CreateList(granted ?? []) : null), type);

    /// <summary>Stores what is being shown, until its callback is called.</summary>
    static Action<T> Showing<T>(int what, Action<T> callback)
    {
        showingAd = what;
        return answer =>
        {
            showingAd = NothingShown;
            callback(answer);
        };
    }
}
