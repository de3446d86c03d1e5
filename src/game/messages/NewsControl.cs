namespace Glimmerix.Messages;

/// <summary>The news.</summary>
[Unbuilt]
public static class NewsControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;
    public static bool LobbyEventIcon { get; set; } = true;

    public static void Close() { }
}
