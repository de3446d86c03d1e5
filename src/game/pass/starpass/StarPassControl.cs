using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The passes that run now, the player's progress in each, and the times at which to load both again.</summary>
public static partial class StarPassControl
{
    public sealed class AssetData(StarPassData row) : TimedRow<StarPassData>(row)
    {
        public short StarPassID => Code;
        public short PassMaxTier => model.passMaxTier;
        public short TierPrice => model.tierPrice;
        public string? AnalyticsData => model.analyticsData;
        public DateTime Start => TimeControl.UnixMsToDateTime(StartAt);
        public DateTime End => EndAt > 0 ? TimeControl.UnixMsToDateTime(EndAt) : DateTime.MaxValue;

        /// <summary>Whether the pass has ended and the next season can be loaded.</summary>
        public bool IsOver => TimeControl.CurrentTime - End >= TimeControl.ResetMargin;

        public bool IsDisplayedEvent() => IsDisplayed(TimeControl.CurrentTime);
    }

    static readonly ContentTable<short, StarPassData, AssetData> table = new(static row =>
        row.ToTerm(0, 0).IsOld(TimeControl.CurrentTime) ? null : new AssetData(row));

    public static Dictionary<short, AssetData> Map => table.Map;

    /// <summary>The player's passes. Empty while they are being loaded.</summary>
    public static Dictionary<int, DataInfo> DisplayDatas { get; } = [];
    public static bool IsStarPassOpen => DisplayDatas.Count > 0;

    /// <summary>The pass whose popup was opened last.</summary>
    public static int StarPassID { get; set; }
    public static DataInfo? DisplayData => GetDisplayData(StarPassID);

    /// <summary>When to load the passes again: at the first end of a running one, or else at the next start. Null for never.</summary>
    public static DateTime? RefreshTime { get; private set; }
    public static DateTime? MissionRefreshTime { get; private set; }

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static AssetData? Find(short code) => Map.GetValueOrDefault(code);
    public static bool IsOpenCheck() => table.All.Any(static pass => pass.IsDisplayedEvent());
    public static DataInfo? GetDisplayData(int starpassID) => DisplayDatas.GetValueOrDefault(starpassID);

    public static void CloseDisplayData()
    {
        DisplayDatas.Clear();
        RefreshTime = MissionRefreshTime = null;
    }

    /// <summary>Takes the player's states. Returns whether any of them belongs to a running pass.</summary>
    public static bool RefreshDisplayData(List<StarPassStateInfo> states)
    {
        CloseDisplayData();
        foreach (StarPassStateInfo state in states)
        {
            if (Find(state.starPassID) is { } pass && pass.IsDisplayedEvent())
                DisplayDatas[state.starPassID] = new DataInfo(state, pass);
        }

        SetRefreshStarPassTime();
        return IsStarPassOpen;
    }

    static void SetRefreshStarPassTime() => RefreshTime = IsStarPassOpen
        ? DisplayDatas.Values.Min(static pass => pass.Row.End)
        : table.All.Where(static pass => pass.Start > TimeControl.CurrentTime).Min(static pass => (DateTime?)pass.Start);

    public static bool StarPassPremiumState(int starpassID) => GetDisplayData(starpassID)?.IsPremium == true;
    public static bool StarPassRewardNewMark(int starpassID) => GetDisplayData(starpassID)?.IsStarPassReward() == true;

    public static bool IsTotalMissionNewCheck(int starpassID)
    {
        if (GetDisplayData(starpassID) is not { MissionData: { } weeks } pass)
            return false;

        foreach (short week in weeks.Keys)
        {
            if (pass.GetMissionNewCheck(week))
                return true;
        }

        return false;
    }

    public static bool IsTotalNewMark(int starpassID) => StarPassRewardNewMark(starpassID) || IsTotalMissionNewCheck(starpassID);

    public static bool IsTotalNewMark()
    {
        foreach (int starpassID in DisplayDatas.Keys)
        {
            if (IsTotalNewMark(starpassID))
                return true;
        }

        return false;
    }

    /// <summary>Takes a mission's new state from the server. Returns its name if its reward can be claimed, otherwise "".</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        if (PassMissionControl.GetData(info.code) is not { } row)
            return "";

        foreach (DataInfo pass in DisplayDatas.Values)
            pass.ChangeMissionInfo(row.WeeklymissionType, info);
        return info.status == (int)MISSION_RESULT_TPYE.ActiveReward ? row.Name : "";
    }
}
