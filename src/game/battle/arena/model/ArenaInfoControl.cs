using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The table of arenas: when they take place, who may enter, the fees and the gifts.</summary>
public static class ArenaInfoControl
{
    /// <summary>A fee or a gift. Without an icon there is none.</summary>
    public sealed record Amount(WWWFile.DownloadPath? Icon, int Value, PaymentCategory Payment = PaymentCategory.NONE);

    public sealed class Data(ArenaInfoData model)
    {
        public short Code => model.code;
        public LeagueWeeklyClass EntryLeague => (LeagueWeeklyClass)model.entryLeague;
        public short AverageRankingMin => model.averageRankingMin;
        public short AverageRankingMax => model.averageRankingMax;
        public string ArenaLocale => Say(model.arenaLocale);
        public WWWFile.DownloadPath? ArenaIcon => PathOf(model.arenaIcon);
        public short DailyRewardItem => model.dailyRewardItem;
        public short DailyRewardValue => model.dailyRewardValue;
        public short BackgroundURL => model.backgroundURL;

        public Amount[] EntryFees =>
        [
            new(PathOf(model.entryFeeIcon1), model.entryFeeValue1, (PaymentCategory)model.payment1),
            new(PathOf(model.entryFeeIcon2), model.entryFeeValue2, (PaymentCategory)model.payment2),
        ];

        public Amount[] EntryRewards =>
            [new(PathOf(model.entryRewardIcon1), model.entryRewardValue1), new(PathOf(model.entryRewardIcon2), model.entryRewardValue2)];

        public string HelpLocale1 => Say(model.helpLocale1);
        public string HelpLocale2 => Say(model.helpLocale2);
        public string HelpLocale3 => Say(model.helpLocale3);
        public string HelpLocale4 => Say(model.helpLocale4);
        public string HelpLocale5 => Say(model.helpLocale5);
        public string HelpLocale6 => Say(model.helpLocale6);

        /// <summary>An arena without times starts and ends at the earliest possible date, so it is never open.</summary>
        public DateTime ArenaStartTime => TimeOf(model.arenaStartTime);

        public DateTime ArenaEndTime => TimeOf(model.arenaEndTime);

        static DateTime TimeOf(long? time) => time is { } ms ? TimeExtension.MsToDateTime(ms) : DateTime.MinValue;

        static WWWFile.DownloadPath? PathOf(short icon) => icon > 0 ? ExtraResourceControl.FindPath(icon) : null;
    }

    static readonly ContentTable<short, ArenaInfoData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(short code) => table.Find(code);

    public static Data? FindArenaDataOpen(LeagueWeeklyClass? entryLeague)
    {
        DateTime now = TimeControl.CurrentTime;
        return Of(entryLeague).FirstOrDefault(arena => arena.ArenaStartTime <= now && now < arena.ArenaEndTime);
    }

    /// <summary>The last row for this league, whether or not the arena is open.</summary>
    public static Data? FindArenaData(LeagueWeeklyClass? league) => Of(league).LastOrDefault();

    /// <summary>Returns the latest possible date if no arena is to come.</summary>
    public static DateTime FindNextArenaTime(LeagueWeeklyClass league) => Of(league).Select(static arena => arena.ArenaStartTime)
        .Where(static start => start > TimeControl.CurrentTime).Append(DateTime.MaxValue).Min();

    static IEnumerable<Data> Of(LeagueWeeklyClass? league) => table.All.Where(arena => arena.EntryLeague == league);
}
