namespace Glimmerix.Lobby;

/// <summary>Players' pictures.</summary>
[Unbuilt]
public static class ProfileControl
{
    /// <summary>The picture in place of one that is gone.</summary>
    public static int FixedReplaceProfileCode { get; set; } = 1001;

    public static void Open() { }
}
