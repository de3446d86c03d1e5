namespace Glimmerix.Music;

/// <summary>The groups' members.</summary>
public static class ArtistControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public sealed class Data
    {
        public int Code { get; init; }
        public string ArtistName { get; init; } = "";
    }
}
