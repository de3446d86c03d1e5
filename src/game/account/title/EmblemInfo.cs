using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>A group's emblem, for the screens before the data tables are there.</summary>
[Unbuilt]
public sealed class EmblemInfo
{
    /// <summary>Where the pictures and their table are installed.</summary>
    public static string PATH_INSTALL_FOLDER { get; set; } = "";
    public static string PATH_INSTALL_CSV { get; set; } = "";

    public static bool IsLoaded => true;

    public WWWFile.DownloadPath? DownloadPath => null;

    public static void BuildEmblemsRuntime(CancellableSignal? signal) { }
}
