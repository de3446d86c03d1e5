namespace Glimmerix.Pass;

/// <summary>What the paid pass brings.</summary>
[Unbuilt]
public static class PremiumPassRewardControl
{
    public static void Open() { }
    public static void Close() { }
}
