namespace Glimmerix.Lobby;

/// <summary>The backgrounds that the player has chosen, in turn.</summary>
[Unbuilt]
public static class MyLobbyControl
{
    /// <summary>Seconds from one to the next.</summary>
    public static int SlideAppearTime { get; set; } = 2;
    public static int MaxEquipBGCount { get; set; } = 5;

    public static void AddMyLobbBgList(int bgCode) { }
}
