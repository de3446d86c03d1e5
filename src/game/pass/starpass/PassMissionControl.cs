using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The missions of the passes: some for a day of the week, the others for a week of their pass.</summary>
public static partial class PassMissionControl
{
    /// <summary>Stands in place of a week for daily missions.</summary>
    public const short Daily = 0;

    public sealed partial class Data(PassMissionData model)
    {
        public short StarPassID => model.starPassID;
        public short WeeklymissionType => model.weeklymissionType;

        /// <summary>A <see cref="DayOfWeek"/>.</summary>
        public short? DailyMissionType => model.dailyMissionType;
        public short OrderIndex => model.index;
        public string Name => Say(model.titleLocale);
        public string Description => Say(model.descLocale);
        public long ClearValue => model.value;
        public string ItemName => Say(model.itemName);
        public WWWFile.DownloadPath? ItemIcon => ExtraResourceControl.FindPath(model.itemIcon);
        public int RewardQuantity => model.rewardQuantity;
        public string? UriString => model.uri;
    }

    /// <summary>The player's progress in a mission.</summary>
    public sealed class MissionInfoData(MissionInfo info)
    {
        const int AfterAllOthers = 1000;

        public void SetInfoData(MissionInfo newer) => info = newer;
        public MissionInfo GetInfoData() => info;
        public Data? GetData() => PassMissionControl.GetData(info.code);

        public int OrderIndex => (GetData()?.OrderIndex ?? 0) + (info.status == (int)MISSION_RESULT_TPYE.Complete ? AfterAllOthers : 0);
    }

    static readonly ContentTable<short, PassMissionData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? GetData(short code) => table.Find(code);

    /// <summary>The player's missions of a pass by week, in the server's order. A week that hasn't begun has an empty list.</summary>
    public static Dictionary<short, List<MissionInfoData>> RefreshDisplayList(int starPassID, IEnumerable<MissionInfo> missions)
    {
        Dictionary<short, List<MissionInfoData>> weeks = [];
        foreach (Data row in table.All.Where(row => row.StarPassID == starPassID))
            weeks.TryAdd(row.WeeklymissionType, []);

        foreach (MissionInfo mission in missions.Where(mission => mission.starPassID == starPassID))
        {
            if (GetData(mission.code) is { } row && row.StarPassID == starPassID
                && (row.WeeklymissionType != Daily || row.DailyMissionType == (int)TimeControl.CurrentDayOfWeek))
                weeks[row.WeeklymissionType].Add(new MissionInfoData(mission));
        }

        return weeks;
    }
}
