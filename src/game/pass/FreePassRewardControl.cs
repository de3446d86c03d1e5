namespace Glimmerix.Pass;

/// <summary>What the free pass brings.</summary>
[Unbuilt]
public static class FreePassRewardControl
{
    public static void Open() { }
    public static void Close() { }
}
