namespace Glimmerix.Battle;

/// <summary>What the places of the arena earn.</summary>
[Unbuilt]
public static class ArenaRewardControl
{
    public sealed class Data;

    public static Data? FindDetailInfo(int rank) => null;
}
