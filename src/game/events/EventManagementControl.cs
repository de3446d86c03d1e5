namespace Glimmerix.Events;

/// <summary>The events that are on.</summary>
[Unbuilt]
public static class EventManagementControl
{
    /// <summary>Whether missions lead to where they are done.</summary>
    public static bool IsMissionNavigator { get; set; } = true;

    public static void Open() { }
}
