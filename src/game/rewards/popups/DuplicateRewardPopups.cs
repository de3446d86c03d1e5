using Glimmerix.App;

namespace Glimmerix.Rewards;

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
