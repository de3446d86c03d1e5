/*
 * Holds the reward tiers in a timed table, which wraps each content row in a Data. Open loads the
 * table, and UpdateDisplayList renews the list of current tiers, so call it before reading that
 * list when time has passed. A tier's rewards are put together at the first read and then kept,
 * without the columns that have no icon.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The rewards for a month's records, by the number of songs in which the qualifying score was reached.</summary>
public static partial class MyRecordControl
{
    public sealed partial class Data(MyRecordData row) : TimedRow<MyRecordData>(row)
    {
        const int NoUpperBound = 9999;

        public short ClearMusicMin => model.clearMusicMin;
        public short ClearMusicMax => model.clearMusicMax;

        /// <summary>Up to five.</summary>
        public List<(WWWFile.DownloadPath? Icon, int Quantity)> Rewards => field ??=
        [
            .. from column in new[] { model.icon1, model.icon2, model.icon3, model.icon4, model.icon5 }
                   .Zip([model.quantity1, model.quantity2, model.quantity3, model.quantity4, model.quantity5])
               where column.First != null
               select (ExtraResourceControl.FindPath(column.First!.Value), column.Second ?? 0),
        ];

        /// <summary>
        /// Hides the base row's StartAt, so code that holds the tier as a TimedRow gets the other
        /// value.
        /// </summary>
        public new DateTime StartAt => DisplayTerm.StartAt;

        /// <summary>
        /// A maximum of 9999 leaves the upper end blank: 10 to 19 fills in both numbers, 20 to 9999
        /// only the 20.
        /// </summary>
        public string QualifyingText =>
            LocaleText.Fill(LocaleCodes.MY_RECORD_REWARD_COUNT, ClearMusicMin, ClearMusicMax == NoUpperBound ? "" : ClearMusicMax);
    }

    static readonly TimedTable<short, MyRecordData, Data> table = new(static row => new Data(row));

    /// <summary>The tiers that were valid at the last update.</summary>
    public static List<Data> CurrentRecordList => table.DisplayList;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
    public static void UpdateDisplayList() => table.UpdateDisplayList();
}
