using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>The missions of events. One row of each group also has the group's title, description and picture.</summary>
public static class EventMissionDataControl
{
    public sealed class Data
    {
        readonly EventMissionData model;

        internal Data(EventMissionData model)
        {
            this.model = model;
            if (!string.IsNullOrEmpty(model.backgroundImage))
                BackgroundPath = AssetPathControl.ToImagePath(
                    model.backgroundImage, AssetPathControl.PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL, $"{model.code}");
            if (EventManagementControl.EnableDownloadPath(EventCode))
                AssetControl.AddDownloadPath(BackgroundPath);
        }

        public short EventCode => model.eventCode;
        public short GroupCode => model.groupCode;

        /// <summary>The mission's place in its group. For newcomers and returning players, the number of its step.</summary>
        public short Index => model.index;
        public string Title => Text(model.titleLocale);
        public string Desc => Text(model.descLocale);
        public long CompleteCount => model.value;
        public string? Uri => model.uri;

        public string ItemName => Text(model.itemName);
        public WWWFile.DownloadPath? ItemIconPath => ExtraResourceControl.FindPath(model.itemIcon);
        public int RewardQuantity => model.rewardQuantity;

        public string TabTitle => Text(model.tabTitleLocale);
        public string MissionDesc => Text(model.missionDescLocale);
        public WWWFile.DownloadPath? BackgroundPath { get; }

        static string Text(long? code) => code is > 0 ? Say((int)code) : "";
    }

    static readonly ContentTable<short, EventMissionData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? GetData(short code) => table.Find(code);

    public static Data? FindGroupData(int eventCode, int groupCode) =>
        table.All.FirstOrDefault(row => row.EventCode == eventCode && row.GroupCode == groupCode && row.TabTitle.Length > 0);
}
