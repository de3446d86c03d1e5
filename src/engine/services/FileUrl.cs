namespace Glimmerix.Engine;

/// <summary>Addresses of local files: "file://" and the path behind it.</summary>
public static class FileUrl
{
    const string Scheme = "file://";

    public static bool Is(string url) => url.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase);

    /// <summary>The path of a local file's address.</summary>
    public static string ToPath(string url)
    {
        string path = url[Scheme.Length..];
        if (OperatingSystem.IsWindows())
            path = path.TrimStart('/');
        // Some callers escape the path in the address, others just put "file://" before it.
        return File.Exists(path) ? path : Uri.UnescapeDataString(path);
    }
}
