namespace Glimmerix.Battle;

/// <summary>What the places of the arena earn.</summary>
[Unbuilt]
public static class ArenaRewardControl
{
    public sealed class Data
    {
        public Net.PaymentCategory ItemCategory => Net.PaymentCategory.NONE;
        public int RewardValue => 0;
    }

    public static Data? FindDetailInfo(int rank) => null;
}
