using System.Diagnostics.CodeAnalysis;

namespace Glimmerix.Engine;

/// <summary>The files that come with the program, by their path below its assets folder ("sync/sync.seq").</summary>
public static class PackagedFiles
{
    public static bool Exists(string path) => TryFind(path, out _);

    public static byte[] ReadBytes(string path) => File.ReadAllBytes(PathOf(path));
    public static string ReadText(string path) => File.ReadAllText(PathOf(path));

    /// <summary>The full path of a packaged file.</summary>
    public static string PathOf(string path) =>
        TryFind(path, out string? full)
            ? full : throw new FileNotFoundException($"No packaged file \"{path}\" in {AppPaths.Packaged}", path);

    // The path may come from a server, so nothing outside the folder is found.
    static bool TryFind(string path, [NotNullWhen(true)] out string? full)
    {
        full = Path.GetFullPath(AppPaths.Packaged + "/" + path).Replace('\\', '/');
        return full.StartsWith(AppPaths.Packaged + "/", StringComparison.Ordinal) && File.Exists(full);
    }
}
