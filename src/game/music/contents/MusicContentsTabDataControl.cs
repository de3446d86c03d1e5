/*
 * Sorts the stored tab rows once and groups them by song, so that a song's tabs can be looked up
 * by its code. Before Open and after Close the table is empty, and Find then gives an empty list
 * for any song.
 */
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The tabs into which a song's photos and videos are sorted.</summary>
public static class MusicContentsTabDataControl
{
    /// <summary>Each song's tabs, in their order.</summary>
    public static Dictionary<short, List<Data>> TabList { get; private set; } = [];

    /// <summary>
    /// GroupBy keeps the order of its input within each group, so this one sort over all songs also
    /// orders each song's own list.
    /// </summary>
    public static void Open() => TabList = Storage<short, MusicContentsTabData>.Values
        .Select(static row => new Data(row)).OrderBy(static tab => tab.OrderIndex)
        .GroupBy(static tab => tab.MusicCode).ToDictionary(static song => song.Key, static song => song.ToList());

    public static void Close() => TabList = [];

    public static IReadOnlyList<Data> Find(short musicCode) => TabList.GetValueOrDefault(musicCode) ?? (IReadOnlyList<Data>)[];

    public sealed class Data(MusicContentsTabData model)
    {
        public short Code => model.code;
        public short MusicCode => model.musicCode;
        public short OrderIndex => model.tabOrderIndex ?? 0;
        public string TabName => MusicContentsDataControl.TextOr(model.tabName, "#Tap Name", OrderIndex);
    }
}
