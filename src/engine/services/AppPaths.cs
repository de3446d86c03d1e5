using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Engine;

/// <summary>The program's folders, written with forward slashes and without one at the end.</summary>
public static class AppPaths
{
    /// <summary>When this variable names a folder, everything the program keeps goes there.</summary>
    public const string HomeVariable = "GLIMMERIX_HOME";

    const string FolderName = "Glimmerix";

    static AppPaths()
    {
        string? home = Environment.GetEnvironmentVariable(HomeVariable);
        if (string.IsNullOrWhiteSpace(home))
            UsePlatformFolders();
        else
            UseHome(home);
    }

    /// <summary>The folder for what must be kept: settings and downloaded content.</summary>
    public static string Persistent { get; private set; } = "";

    /// <summary>The folder for what may be deleted at any time: caches and logs.</summary>
    public static string Cache { get; private set; } = "";

    /// <summary>The folder for pictures that the player saves. It is created with the first one.</summary>
    public static string Pictures { get; private set; } = "";

    /// <summary>The files that come with the program; never written to.</summary>
    public static string Packaged { get; set; } = Normal(Path.Combine(AppContext.BaseDirectory, "assets"));

    /// <summary>Whether the folders belong to a test or a portable copy, which then keeps its secrets there, too.</summary>
    internal static bool HasOwnHome { get; private set; }

    /// <summary>A prefix for the names of secrets in the system's key ring.</summary>
    internal static string Compartment { get; private set; } = "";

    /// <summary>Keeps everything below one folder from now on. Preferences and secrets are read anew from there.</summary>
    public static void UseHome(string folder)
    {
        HasOwnHome = true;
        Pictures = Normal(Path.Combine(folder, "pictures"));
        Use(Path.Combine(folder, "data"), Path.Combine(folder, "cache"));
    }

    /// <summary>From now on, keeps files, preferences and secrets in a compartment of its own, apart from all others.</summary>
    public static void UseCompartment(string name)
    {
        string folder = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)))[..16];
        Use(Path.Combine(Persistent, "apart", folder), Path.Combine(Cache, "apart", folder));
        Compartment = folder + "/";
    }

    /// <summary>Back to the folders that the operating system gives to programs.</summary>
    public static void UsePlatformFolders()
    {
        HasOwnHome = false;
        string data = FolderOf(Environment.SpecialFolder.LocalApplicationData);
        string profile = FolderOf(Environment.SpecialFolder.UserProfile);
        Pictures = Normal(Path.Combine(FolderOf(Environment.SpecialFolder.MyPictures), FolderName));

        if (OperatingSystem.IsWindows())
            Use(Path.Combine(data, FolderName), Path.Combine(data, FolderName, "Cache"));
        else if (OperatingSystem.IsMacOS())
            Use(Path.Combine(data, FolderName), Path.Combine(profile, "Library", "Caches", FolderName));
        else
            Use(Path.Combine(data, FolderName), Path.Combine(XdgCache(profile), FolderName));
    }

    static string XdgCache(string profile)
    {
        string? folder = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
        return Path.IsPathRooted(folder) ? folder : Path.Combine(profile, ".cache");
    }

    // A service account may have no home at all.
    static string FolderOf(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } path ? path : Path.GetTempPath();

    static void Use(string persistent, string cache)
    {
        Compartment = "";
        Persistent = Normal(persistent);
        Cache = Normal(cache);
        try
        {
            Directory.CreateDirectory(Persistent);
            Directory.CreateDirectory(Cache);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Nothing can be kept: {e.Message} Set {HomeVariable} to a folder that can be written to.");
        }
    }

    static string Normal(string path) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(path)).Replace('\\', '/');
}
