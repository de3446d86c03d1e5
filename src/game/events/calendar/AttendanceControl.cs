/*
 * Turns the stored attendance rows of the current month into gifts by day. Update rebuilds Map
 * from storage and has to run again when the month changes, as Map doesn't follow the clock. Each
 * Data settles its gifts and header when it is made, while its date and birthday names are worked
 * out from the row on each read.
 */
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The gifts of this month's days.</summary>
public static class AttendanceControl
{
    public sealed class Data
    {
        readonly AttendanceData model;

        internal Data(AttendanceData row)
        {
            model = row;
            Item = PackageItem.ListOf(
                (row.iconType1, row.icon1, row.quantity1), (row.iconType2, row.icon2, row.quantity2),
                (row.iconType3, row.icon3, row.quantity3), (row.iconType4, row.icon4, row.quantity4),
                (row.iconType5, row.icon5, row.quantity5), (row.iconType6, row.icon6, row.quantity6),
                (row.iconType7, row.icon7, row.quantity7), (row.iconType8, row.icon8, row.quantity8));
            // Needs Item filled first. A row whose header is neither a birthday nor a box, or is
            // null, shows its first gift, so it must have at least one complete one.
            Header = (IconType?)row.headerIconType switch
            {
                IconType.BIRTH_DAY => new PackageItem(IconType.BIRTH_DAY, row.birthday ?? 0, 0),
                IconType.GIFT_BOX => new PackageItem(IconType.GIFT_BOX, GiftBoxCode, 0),
                _ => Item[0],
            };
        }

        public List<PackageItem> Item { get; }

        /// <summary>What the day's cell shows: its first gift, or a picture that stands for all.</summary>
        public PackageItem Header { get; }
        public bool HasPreview => Header.IconType is IconType.GIFT_BOX or IconType.BIRTH_DAY;
        public DateTime monthAndDay => new(model.years, model.months, model.days);

        /// <summary>The members whose birthday it is; empty on other days.</summary>
        public string birthdayName =>
            Header.IconType == IconType.BIRTH_DAY ? string.Join(", ", (model.birthdayName ?? []).Select(NameOf).OfType<string>()) : "";

        /// <summary>
        /// Null for an unknown code, which birthdayName leaves out, so one bad code doesn't lose
        /// the other names.
        /// </summary>
        static string? NameOf(int code)
        {
            string? name = ArtistControl.Find(code)?.Name;
            if (name == null)
                DebugX.LogWarning("ArtistControl.Code Error");
            return name;
        }
    }

    /// <summary>
    /// Read when a Data is made, so a new value shows only after the next Update.
    /// </summary>
    public static short GiftBoxCode { get; set; } = 215;

    /// <summary>This month's gifts at the last update, by the day of the month.</summary>
    public static Dictionary<int, Data> Map { get; private set; } = [];

    public static void Open() => Update();
    public static void Close() => Map = [];

    public static void Update()
    {
        DateTime now = TimeControl.CurrentTime;
        Map = [];
        foreach ((_, AttendanceData row) in Storage.Storage<short, AttendanceData>.KeyValues)
        {
            // Add throws on a repeated key, so a month may have only one row per day.
            if (row.years == now.Year && row.months == now.Month)
                Map.Add(row.days, new Data(row));
        }
    }

    /// <summary>
    /// Null for a day without a row.
    /// </summary>
    public static Data? Find(int day) => Map.GetValueOrDefault(day);
}
