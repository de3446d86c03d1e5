namespace Glimmerix.Platforms;

/// <summary>The videos behind the title and the screens.</summary>
public static class VideoControl
{
    /// <summary>Tells where a background video lies.</summary>
    [Unbuilt]
    public static void ReplaceUri(int code, string? uri) { }
}
