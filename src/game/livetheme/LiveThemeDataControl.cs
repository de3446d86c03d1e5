/*
 * Describes a live theme by its code, order and optional video, in values fixed at creation; Open
 * and Close load nothing.
 */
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
        public short Code { get; init; }
        public short OrderIndex { get; init; }
        public bool IsLiveThemeBackgroundVideo { get; init; }
        public WWWFile.DownloadPath? VideoDownloadPath { get; init; }
    }
}
