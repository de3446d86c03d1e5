using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The arena's rewards. Each row is for a range of places, and the best range comes first.</summary>
public static class ArenaRewardControl
{
    public sealed class Data(ArenaRewardData model)
    {
        public short Code => model.code;

        /// <summary>The first place of the range, counted from 0.</summary>
        public int GradeMin => model.gradeMin;

        /// <summary>The first place after the range; -1 in the last range.</summary>
        public int GradeMax => model.gradeMax ?? -1;

        public PaymentCategory ItemCategory => (PaymentCategory)model.itemCategory;
        public int RewardItem => model.rewardItem;
        public int RewardValue => model.rewardValue;
        public string RankingLocale => Say(model.rankingLocale);
    }

    static readonly ContentTable<short, ArenaRewardData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(short code) => table.Find(code);

    public static Data? FindDetailInfo(int rank) =>
        table.All.FirstOrDefault(band => band.GradeMax < 0 ? rank >= band.GradeMin : rank < band.GradeMax);

    public static int TotalCount() => table.Map.Count;
}
