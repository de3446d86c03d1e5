/*
 * Wraps the rows of the mission table, found by their short code, and turns their locale and icon
 * numbers into texts and a download path. MissionControl joins a wrapper with the state that the
 * server sent.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>The daily and weekly missions.</summary>
public static class MissionDataControl
{
    public sealed class Data(MissionData data)
    {
        /// <summary>
        /// Looked up once, when the wrapper is made. MissionControl leaves a mission out of its
        /// lists if this is null.
        /// </summary>
        public MissionDetailControl.Data? detailData { get; } = MissionDetailControl.GetData(data.conditionCode);

        public short Index => data.index;
        public string Name => Say((int)data.titleLocale);

        // Both have placeholders for what the mission asks for.
        public string Description => Say((int)data.descLocale);
        public string? UriString => data.uri;

        public long CompleteCount => data.value;
        public string ItemName => Say((int)data.itemName);
        public WWWFile.DownloadPath? ItemIconPath => ExtraResourceControl.FindPath(data.itemIcon);
        public int RewardQuantity => data.rewardQuantity;
    }

    static readonly ContentTable<short, MissionData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? GetData(short code) => table.Find(code);
}
