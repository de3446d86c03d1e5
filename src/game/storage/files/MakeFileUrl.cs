namespace Glimmerix.Storage;

/// <summary>The addresses by which players of sound and video, and readers of charts, open local files.</summary>
public static class MakeFileUrl
{
    /// <summary>Like <see cref="MakeFileUri.Rebuild"/>, but a text that is a file's address already gets its root slash too.</summary>
    public static string Rebuild(string? text, bool isRootSlash) =>
        text != null && MakeFileUri.IsFileUri(text) ? Rebuild(text["file://".Length..], isRootSlash)
        : text != null && MakeFileUri.IsUrl(text) ? text
        : MakeFileUri.Rebuild(text, isRootSlash);
}
