namespace Glimmerix.Storage;

/// <summary>The folders that hold all files of the game.</summary>
public static class OrvelPath
{
    public static string DocumentPath => AppPaths.Persistent;
    public static string TempPath => AppPaths.Cache;
}
