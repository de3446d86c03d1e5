namespace Glimmerix.App;

static class SoundFolder
{
    /// <summary>Returns the folder with a slash at its end, so that a file name can follow. An empty text stays empty.</summary>
    public static string Complete(string folder)
    {
        folder = folder.Replace('\\', '/');
        return folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
    }
}
