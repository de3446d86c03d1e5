using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>The rewards of the weekly league: a row for each class, one for each place in it, and temporary bonuses.</summary>
public static partial class LeagueWeeklyRewardControl
{
    public const int ClassesOfTier = 3;

    /// <summary>The rows for whole classes have codes below this.</summary>
    const int cutlineCodeNumber = 1000;

    public sealed class Data(LeagueWeeklyRewardData model) : TimedRow<LeagueWeeklyRewardData>(model, marginSeconds: 5)
    {
        public LeagueWeeklyClass LeagueClass => model.leagueClass;

        /// <summary>The place, from 0.</summary>
        public int Grade => model.grade;

        public int Quantity => model.quantity;

        /// <summary>A code of ProvidableItemControl.</summary>
        public int ItemType => model.itemType;

        public PaymentCategory PaymentCat => model.paymentCategory;

        /// <summary>For a class row: its quantity with the bonuses that were active when the table was opened.</summary>
        public int SumQuantity { get; internal set; }

        public string BonusReward => Info?.BonusReward ?? "";
        public string BonusText => Info?.BonusText ?? "";
        public Color32 ClassColor => Info?.ClassColor ?? default;

        internal bool IsClassRow => Code < cutlineCodeNumber && Grade == 0;

        LeagueWeeklyInfoControl.Data? Info => IsClassRow ? LeagueWeeklyInfoControl.Find((int)LeagueClass) : null;
    }

    static readonly ContentTable<short, LeagueWeeklyRewardData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> ClassMap { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        ClassMap = [];
        foreach (Data row in table.All.Where(static row => row.Grade == 0))
        {
            if (row.IsClassRow)
            {
                ClassMap[(short)row.LeagueClass] = row;
                row.SumQuantity = row.Quantity;
            }
            else if (row.IsDisplayed(TimeControl.CurrentTime) && FindClass(row.LeagueClass) is { } own && own.PaymentCat == row.PaymentCat)
            {
                own.SumQuantity += row.Quantity;
            }
        }
    }

    public static void Close() => table.Close();

    public static Data? FindClass(LeagueWeeklyClass leagueClass) => IsOpened ? ClassMap.GetValueOrDefault((short)leagueClass) : null;

    /// <summary>The row for a place of a class. For first place that is the class row.</summary>
    public static Data? FindDetailInfo(LeagueWeeklyClass leagueClass, int rank) =>
        table.All.FirstOrDefault(row => row.LeagueClass == leagueClass && row.Grade == rank);

    /// <summary>The rows of a class's places.</summary>
    public static List<Data> GetLeagueData(LeagueWeeklyClass leagueClass) =>
        [.. table.All.Where(row => row.Code > cutlineCodeNumber && row.LeagueClass == leagueClass)];

    public static int GetTotalTierCount() => ClassMap.Count / ClassesOfTier;

    public static short[] GetAllClassIndex(bool isReverse) => [.. isReverse ? ClassMap.Keys.OrderDescending() : ClassMap.Keys.Order()];

    public static string GetClassName(LeagueWeeklyClass leagueClass) =>
        Enum.IsDefined(leagueClass) ? Say(LocaleCodes.NAME_OF_BRONZE1 + (int)leagueClass) : "";

    public static string GetTierName(LeagueWeeklyClass leagueClass) =>
        Enum.IsDefined(leagueClass) ? Say(LocaleCodes.NAME_OF_BRONZE + (int)leagueClass / ClassesOfTier) : "";
}
