namespace Glimmerix.Rewards;

/// <summary>What missions ask for.</summary>
[Unbuilt]
public static class MissionDetailControl
{
    public static void Open() { }
}
