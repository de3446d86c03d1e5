namespace Glimmerix.Lobby;

/// <summary>The backgrounds of the lobby.</summary>
[Unbuilt]
public static class LobbyBgDataControl
{
    /// <summary>The codes of those that every player has, as a JSON list.</summary>
    public static string DefaultBG { get; set; } = "";

    public static void Open() { }

    public sealed class Data
    {
        public string ItemName { get; init; } = "";
    }

    public static Data? Find(int code) => null;
}
