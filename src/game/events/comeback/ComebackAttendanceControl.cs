/*
 * Turns each content row of comeback gifts, with its seven numbered groups of columns, into a Data
 * object with one array, which Find looks up by the row's code.
 */
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The seven gifts for players who come back after a long absence.</summary>
public static class ComebackAttendanceControl
{
    public sealed class Data(ComebackAttendanceData row)
    {
        /// <summary>
        /// The position is the day: index 0 is the gift of day 1. ComebackAttendanceAssist numbers
        /// and marks the gifts by this index, so the order must stay.
        /// </summary>
        public PackageItem[] Item { get; } =
        [
            new((IconType)row.iconType1, row.icon1, row.quantity1, row.localeName1),
            new((IconType)row.iconType2, row.icon2, row.quantity2, row.localeName2),
            new((IconType)row.iconType3, row.icon3, row.quantity3, row.localeName3),
            new((IconType)row.iconType4, row.icon4, row.quantity4, row.localeName4),
            new((IconType)row.iconType5, row.icon5, row.quantity5, row.localeName5),
            new((IconType)row.iconType6, row.icon6, row.quantity6, row.localeName6),
            new((IconType)row.iconType7, row.icon7, row.quantity7, row.localeName7),
        ];
    }

    static readonly ContentTable<short, ComebackAttendanceData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
