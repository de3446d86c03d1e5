namespace Glimmerix.Rewards;

/// <summary>The one way by which granted items reach the player.</summary>
public static class ProvideControl
{
    /// <summary>Something that was granted.</summary>
    [Unbuilt]
    public sealed class Data;

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>Granted things that the player already had; none until there are some.</summary>
    [Unbuilt]
    public static List<int>? DuplicateBgCodes { get; set; }

    /// <inheritdoc cref="DuplicateBgCodes"/>
    [Unbuilt]
    public static List<int>? DuplicateProfileCodes { get; set; }
}
