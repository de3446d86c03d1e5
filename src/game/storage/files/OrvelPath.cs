namespace Glimmerix.Storage;

/// <summary>The roots of everything that the game keeps.</summary>
public static class OrvelPath
{
    public static string DocumentPath => AppPaths.Persistent;
    public static string TempPath => AppPaths.Cache;
}
