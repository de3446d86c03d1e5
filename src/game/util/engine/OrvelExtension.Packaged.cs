namespace Glimmerix.Util;

/// <summary>Where the packaged copy of an installed file is.</summary>
public static partial class OrvelExtension
{
    /// <summary>The packaged file for one below the data folder or the cache; null for any other path.</summary>
    public static string? ToBuiltInPath(string? filePath)
    {
        if (filePath == null || filePath.Contains(AppPaths.Packaged))
            return filePath;

        // On some systems the cache lies inside the data folder.
        string? inside = Behind(filePath, AppPaths.Cache) ?? Behind(filePath, AppPaths.Persistent);
        return inside == null ? null : AppPaths.Packaged + new ChangeFolderName().Conversion(inside, originToChaos: false);
    }

    static string? Behind(string path, string folder) =>
        path.IndexOf(folder + "/", StringComparison.Ordinal) is >= 0 and int at ? path[(at + folder.Length)..] : null;

    public static string ToBuiltInUrl(string? filePath) => MakeFileUri.Rebuild(ToBuiltInPath(filePath));
}
