namespace Glimmerix.Rewards;

/// <summary>The missions of events.</summary>
[Unbuilt]
public static class EventMissionDataControl
{
    public static void Open() { }
}
