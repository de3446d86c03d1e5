using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>The seasons of world records. A season is one row, or a run of rows with a reward for each place.</summary>
public static partial class WorldRecordControl
{
    public const short NoSeason = -1;

    public sealed partial class Data(WorldRecordData model)
    {
        public short SeasonCode => model.seasonCode;

        /// <summary>Set in a season's first row if each place has a reward. Other seasons reward each song with a top place.</summary>
        public bool Version => model.version != null;

        public int MaxRewardAchieveCount => model.rewardAchieveCount ?? 0;

        public WWWFile.DownloadPath? Icon1 => PathOf(model.icon1);
        public int Quantity1 => model.quantity1 ?? 0;

        /// <summary>The rewards that have a picture.</summary>
        public IEnumerable<(WWWFile.DownloadPath Icon, int Quantity)> Rewards =>
            from reward in new[]
            {
                (model.icon1, model.quantity1), (model.icon2, model.quantity2), (model.icon3, model.quantity3),
                (model.icon4, model.quantity4), (model.icon5, model.quantity5),
            }
            let icon = PathOf(reward.Item1)
            where icon != null
            select (icon, reward.Item2 ?? 0);

        public Term DisplayTerm { get; } = model.ToTerm(0, 0);

        /// <summary>The earliest possible time if the row has none. That is also true for the end.</summary>
        public DateTime StartAt => TimeOf(model.timeStartAt);

        public DateTime EndAt => TimeOf(model.timeEndAt);

        public string PeriodText =>
            Fill(LocaleCodes.MY_RECORD_PERIOD_TEXT, DateOf(model.timeStartAt), DateOf(model.timeEndAt));

        public bool IsDisplayed(DateTime date) => DisplayTerm.Contains(date);

        static WWWFile.DownloadPath? PathOf(short? icon) => icon is { } code ? ExtraResourceControl.FindPath(code) : null;

        static DateTime TimeOf(long? time) => time is { } ms ? TimeExtension.MsToDateTime(ms) : DateTime.MinValue;

        static string DateOf(long? time) =>
            time == null ? "" : TimeOf(time).ToString(Say(LocaleCodes.RECORD_DATE_TEXT), CultureInfo.InvariantCulture);
    }

    static readonly ContentTable<short, WorldRecordData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    /// <summary>The season's first row.</summary>
    public static Data? FindSeasonData(short seasonCode) =>
        seasonCode > 0 ? table.All.FirstOrDefault(row => row.SeasonCode == seasonCode) : null;

    public static List<Data> FindSaesonDataList(short seasonCode) => [.. table.All.Where(row => row.SeasonCode == seasonCode)];

    public static short GetCurrentWorldRecordSeasonCode() => GetCurrentWorldRecordSeasonCode(TimeControl.CurrentTime);

    public static short GetCurrentWorldRecordSeasonCode(DateTime date) =>
        table.All.FirstOrDefault(row => row.IsDisplayed(date))?.SeasonCode ?? NoSeason;

    /// <summary>The seasons that have begun, except those that ended more than <c>years - 1</c> years ago, in the table's order.</summary>
    public static List<short> GetWorldRecordCodes(int years)
    {
        DateTime now = TimeControl.CurrentTime, bound = now.AddYears(1 - years);
        short[] codes = [.. table.All.Where(row => bound <= row.EndAt && now >= row.StartAt).Select(static row => row.SeasonCode)];
        return [.. codes.Where((code, index) => index == 0 || code != codes[index - 1])];
    }

    /// <summary>
    /// Until then a world record has to reach its song's qualifying score. A date that is missing or can't be read is past.
    /// </summary>
    public static DateTime QualifyingEnd
    {
        get
        {
            string date = ConfigControl.GetSafe("", GameConfig.WORLDRECORD_VER);

            // A date that is written as in Korea takes a tenth of a second to read at first, so a plain one is tried before.
            return DateTime.TryParseExact(date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime end)
                || DateTime.TryParse(date, CultureInfo.GetCultureInfo("ko-KR"), out end) ? end : default;
        }
    }
}
