using Glimmerix.Net;
using static Glimmerix.Net.STARPASS_REWARD_STATE_TYPE;

namespace Glimmerix.Pass;

public static partial class StarPassControl
{
    public sealed record StarPassReward(FreePassRewardControl.Data freeData, PremiumPassRewardControl.Data? premiumData);

    /// <summary>The player's progress in one pass.</summary>
    public sealed class DataInfo
    {
        public DataInfo(StarPassStateInfo info, AssetData row)
        {
            (this.info, Row, PremiumPassOpenItem) = (info, row, StarPassStoreControl.GetStarPass(row.StarPassID));
            List<PremiumPassRewardControl.Data> premium = PremiumPassRewardControl.RefreshDisplayList(row.StarPassID);
            foreach (FreePassRewardControl.Data free in FreePassRewardControl.RefreshDisplayList(row.StarPassID).Take(PassMaxTier))
                RewardListOfTier[free.PassTier] = new StarPassReward(free, premium.Find(other => other.PassTier == free.PassTier));
            SetCurrentHighlightTier();
        }

        static readonly List<TierRewards> none = [];

        public StarPassStateInfo info { get; private set; }
        public AssetData Row { get; }
        public short PassMaxTier => Row.PassMaxTier;
        public bool IsPremium => info.premium;
        public StarPassStoreControl.Data? PremiumPassOpenItem { get; }
        public Dictionary<int, StarPassReward> RewardListOfTier { get; } = [];

        /// <summary>By week; the daily missions are at 0. Null until the missions were first loaded.</summary>
        public Dictionary<short, List<PassMissionControl.MissionInfoData>>? MissionData { get; private set; }

        /// <summary>The tier whose premium reward is presented in large; 0 for none.</summary>
        public int HighlightLevel { get; private set; }

        public short CurrentStarPassTier() => info.tier;
        public StarPassReward? GetTierOfReward(int tier) => RewardListOfTier.GetValueOrDefault(tier);

        /// <summary>The points gathered within the present tier.</summary>
        public int CurretnPoint() =>
            Math.Min(NextPoint(), info.experience - (GetTierOfReward(info.tier)?.freeData.PassCumulativeExperience ?? 0));

        public int NextPoint() => GetTierOfReward(info.tier)?.freeData.PassExperience ?? 0;
        public float StarPassExperienceGaugeValue() => NextPoint() <= 0 ? 1 : (float)CurretnPoint() / NextPoint();

        /// <summary>The state of a tier's reward. It doesn't depend on whether the player has the premium track.</summary>
        public STARPASS_REWARD_STATE_TYPE GetRewardState(bool premium, int tier) =>
            GetTierReward(tier) is not { } entry ? Empty
            : (premium ? entry.premiumPassReward : entry.freePassReward) ? Complete
            : tier > info.tier ? STARPASS_REWARD_STATE_TYPE.Lock : ActiveReward;

        public bool CanTake(bool premium, int tier) =>
            GetRewardState(premium, tier) == ActiveReward
            && (premium ? IsPremium : GetTierOfReward(tier)?.freeData.FreePassRewardQuantity != null);

        public bool IsStarPassReward()
        {
            for (int tier = 1; tier <= info.tier; tier++)
            {
                if (CanTake(premium: true, tier) || CanTake(premium: false, tier))
                    return true;
            }

            return false;
        }

        public void SetRewardState(bool premium, int tier, bool reward)
        {
            if (premium)
                GetTierReward(tier)?.premiumPassReward = reward;
            else
                GetTierReward(tier)?.freePassReward = reward;
        }

        /// <summary>
        /// Takes a newer state. False if there is none or it is another pass's. If it has no list of taken rewards, the old list stays.
        /// </summary>
        public bool RefreshStarPassStateInfo(StarPassStateInfo? newer)
        {
            if (newer?.starPassID != info.starPassID)
                return false;

            if (newer.premium != info.premium)
                HighlightLevel = 0;
            newer.tierRewards ??= info.tierRewards;
            info = newer;
            SetCurrentHighlightTier();
            return true;
        }

        public void RefreshStarPassMissionList(List<MissionInfo> missions)
        {
            MissionData = PassMissionControl.RefreshDisplayList(info.starPassID, missions);
            MissionListSorting();
        }

        /// <summary>Sorts the missions, with the finished ones last.</summary>
        public void MissionListSorting()
        {
            foreach (List<PassMissionControl.MissionInfoData> week in MissionData?.Values.AsEnumerable() ?? [])
                week.Sort(static (a, b) => a.OrderIndex.CompareTo(b.OrderIndex));
        }

        public List<PassMissionControl.MissionInfoData> MissionsOf(short week) => MissionData?.GetValueOrDefault(week) ?? [];

        public bool GetMissionNewCheck(short week) =>
            MissionsOf(week).Exists(static mission => mission.GetInfoData().status == (int)MISSION_RESULT_TPYE.ActiveReward);

        public void ChangeMissionInfo(short week, MissionInfo newer) =>
            MissionsOf(week).Find(mission => mission.GetInfoData().progressId == newer.progressId)?.SetInfoData(newer);

        TierRewards? GetTierReward(int tier)
        {
            // Badges call this in every frame, so it avoids a closure.
            foreach (TierRewards entry in info.tierRewards ?? none)
            {
                if (entry.tier == tier)
                    return entry;
            }

            return null;
        }

        /// <summary>Players with the premium track see the next special reward, all others the highest one.</summary>
        void SetCurrentHighlightTier()
        {
            if (info.tier < HighlightLevel)
                return;

            IEnumerable<int> shown = RewardListOfTier.Keys.Where(tier => RewardListOfTier[tier].premiumData?.IsPreview == true).Order();
            HighlightLevel = IsPremium && info.tier < PassMaxTier
                ? shown.FirstOrDefault(tier => tier > info.tier, HighlightLevel)
                : shown.LastOrDefault(HighlightLevel);
        }
    }
}
