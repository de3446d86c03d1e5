using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>The rewards of the star league, by ranges of places or percentages. They are only for display; the server decides.</summary>
public static partial class GlimmerixLeagueRewardControl
{
    public sealed class RewardItemInfo
    {
        public int id { get; set; }
        public int quantity { get; set; }
        public bool enable { get; set; }
    }

    public sealed partial class Data(QuorvaStageRewardData model)
    {
        readonly RewardItemInfo[] rewardItemInfo = string.IsNullOrEmpty(model.rewardItem) ? []
            : WireJson.Parse<RewardItemInfo[]>(model.rewardItem) ?? [];
        readonly short?[] icons = [model.iconCode1, model.iconCode2, model.iconCode3, model.iconCode4, model.iconCode5];
        readonly int?[] values = [model.itemValue1, model.itemValue2, model.itemValue3, model.itemValue4, model.itemValue5];

        /// <summary>The range begins after this place and ends with GradeMax. Both are 0 for a range of percentages.</summary>
        public int GradeMin => model.gradeMin ?? 0;

        public int GradeMax => model.gradeMax ?? 0;
        public int RangeMin => model.rangeMin ?? 0;
        public int RangeMax => model.rangeMax ?? 0;

        public int GetItemCount() => rewardItemInfo.Length;

        public WWWFile.DownloadPath? GetIconPath(int index) => ExtraResourceControl.FindPath(icons.ElementAtOrDefault(index) ?? 0);

        public int GetRewardValue(int index) => values.ElementAtOrDefault(index) ?? 0;
    }

    static readonly ContentTable<short, QuorvaStageRewardData, Data> table = new(static row => new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();

    public static Data? Find(int code) => table.Find((short)code);
}
