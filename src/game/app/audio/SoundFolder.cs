namespace Glimmerix.App;

static class SoundFolder
{
    /// <summary>A folder's address, ready for a file name behind it. An empty one stays empty.</summary>
    public static string Complete(string folder)
    {
        folder = folder.Replace('\\', '/');
        return folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
    }
}
