using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Shows what the player gets.</summary>
[Unbuilt]
public sealed class RewardPopup : Popup
{
    public enum TYPE { StarPass_Tier = 15, EventSelectCard = 19 }

    public new sealed class Params : Popup.Params
    {
        public TYPE type;
        public WWWFile.DownloadPath? itemPath;
        public string? starPassCurrentTier, starPassUpCountTier, eventSelectCardDesc;
    }
}

/// <summary>Shows what came in place of rewards that the player already had.</summary>
[Unbuilt]
public sealed class DuplicateRewardSubPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public int rewardCountText;
    }
}

/// <summary>Warns of goods that the player already has.</summary>
[Unbuilt]
public sealed class DuplicateRewardNoticePopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string? itemsTitleText;
    }
}
