using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The live themes.</summary>
[Unbuilt]
public static class LiveThemeDataControl
{
    public static void Open() { }
    public static void Close() { }

    public sealed class Data
    {
        public bool IsLiveThemeBackgroundVideo { get; init; }
        public WWWFile.DownloadPath? VideoDownloadPath { get; init; }
    }
}
