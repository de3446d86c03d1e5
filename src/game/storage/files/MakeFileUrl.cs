namespace Glimmerix.Storage;

/// <summary>The URLs by which sound and video players and the chart reader open local files.</summary>
public static class MakeFileUrl
{
    /// <summary>Like <see cref="MakeFileUri.Rebuild"/>, but also adds the root slash to a text that is already a file URL.</summary>
    public static string Rebuild(string? text, bool isRootSlash) =>
        text != null && MakeFileUri.IsFileUri(text) ? Rebuild(text["file://".Length..], isRootSlash)
        : text != null && MakeFileUri.IsUrl(text) ? text
        : MakeFileUri.Rebuild(text, isRootSlash);
}
