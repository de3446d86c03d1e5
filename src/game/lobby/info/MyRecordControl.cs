/*
 * Wraps a timed table of reward tiers and turns each stored row into a Data object with texts,
 * icon paths and quantities ready for display. The table is one static object shared by all
 * callers, and the static methods pass straight through to it. CurrentRecordList changes when
 * UpdateDisplayList is called.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The rewards for a month's records, by the number of songs in which the qualifying score was reached.</summary>
public static class MyRecordControl
{
    public sealed class Data(MyRecordData row) : TimedRow<MyRecordData>(row)
    {
        /// <summary>
        /// A ClearMusicMax with this value means that the tier is open upwards.
        /// </summary>
        const int NoUpperBound = 9999;

        public short ClearMusicMin => model.clearMusicMin;
        public short ClearMusicMax => model.clearMusicMax;

        public WWWFile.DownloadPath? Icon1 => Icon(model.icon1);
        public WWWFile.DownloadPath? Icon2 => Icon(model.icon2);
        public WWWFile.DownloadPath? Icon3 => Icon(model.icon3);
        public WWWFile.DownloadPath? Icon4 => Icon(model.icon4);
        public WWWFile.DownloadPath? Icon5 => Icon(model.icon5);
        /// <summary>
        /// A quantity missing from the row counts as 0.
        /// </summary>
        public int Quantity1 => model.quantity1 ?? 0;
        public int Quantity2 => model.quantity2 ?? 0;
        public int Quantity3 => model.quantity3 ?? 0;
        public int Quantity4 => model.quantity4 ?? 0;
        public int Quantity5 => model.quantity5 ?? 0;
        /// <summary>
        /// Counted once from the icons, not the quantities: a row with only icon1 and icon2 gives
        /// 2, even if a quantity is null.
        /// </summary>
        public int RewardCount { get; } = new[] { row.icon1, row.icon2, row.icon3, row.icon4, row.icon5 }.Count(static icon => icon != null);

        /// <summary>
        /// Hides the base type's member, so the result depends on the type of the variable it is
        /// read through.
        /// </summary>
        public new DateTime StartAt => DisplayTerm.StartAt;

        /// <summary>
        /// Limits of 10 and 19 fill in both numbers; 50 and 9999 fill in 50 and an empty text.
        /// </summary>
        public string QualifyingText =>
            LocaleText.Fill(LocaleCodes.MY_RECORD_REWARD_COUNT, ClearMusicMin, ClearMusicMax == NoUpperBound ? "" : ClearMusicMax);

        public string PeriodText => LocaleText.Fill(LocaleCodes.MY_RECORD_PERIOD_TEXT, Day(model.timeStartAt), Day(model.timeEndAt));

        static WWWFile.DownloadPath? Icon(short? code) => code is { } icon ? ExtraResourceControl.FindPath(icon) : null;

        /// <summary>
        /// The pattern of the date comes from the locale's texts, while the invariant culture keeps
        /// the device's settings out of it. A missing time gives an empty text.
        /// </summary>
        static string Day(long? ms) => ms is { } time
            ? TimeExtension.MsToDateTime(time).ToString(LocaleControl.GetString(LocaleCodes.RECORD_DATE_TEXT), CultureInfo.InvariantCulture)
            : "";
    }

    static readonly TimedTable<short, MyRecordData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    /// <summary>The tiers that were on at the last update.</summary>
    public static List<Data> CurrentRecordList => table.DisplayList;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
    public static void UpdateDisplayList() => table.UpdateDisplayList();
}
