namespace Glimmerix.Pass;

/// <summary>Downloads the voices and autographs of an artist pack.</summary>
[Unbuilt]
public static class InstallArtistPackAssist
{
    public static void Open(int code, Action<bool> callback) => callback(true);
}
