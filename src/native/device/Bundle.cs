namespace Glimmerix.Native;

/// <summary>What the installed program is called and which version it has.</summary>
static class Bundle
{
    static readonly Version version = typeof(Bundle).Assembly.GetName().Version ?? new Version(1, 0, 0);

    public const string Identifier = "com.quorvantix.glimmerix";

    public static string Version => version.ToString(3);

    /// <summary>One rising number for each version: 1.2.3 is 10203.</summary>
    public static int VersionCode => (version.Major * 100 + version.Minor) * 100 + version.Build;
}
