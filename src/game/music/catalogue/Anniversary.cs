using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Finds the days around the anniversary of a date, such as a song's release or a member's birthday.</summary>
public static class Anniversary
{
    /// <summary>
    /// The anniversary of <paramref name="date"/> if it is at most this many days away, otherwise the earliest date. The 29th of February
    /// only has one in leap years. The last second of the last day doesn't count.
    /// </summary>
    public static DateTime Around(DateTime now, DateTime date, int days)
    {
        if (date == DateTime.MinValue || now == DateTime.MinValue)
            return DateTime.MinValue;

        foreach (int year in (ReadOnlySpan<int>)[now.Year, now.Year - 1, now.Year + 1])
        {
            if (IsLeapDay(date) && (year != now.Year || !DateTime.IsLeapYear(year)))
                continue;

            var day = new DateTime(year, date.Month, date.Day, date.Hour, date.Minute, date.Second);
            if (day.AddDays(-days) <= now && now < day.AddDays(days + 1).AddSeconds(-1))
                return day;
        }

        return DateTime.MinValue;
    }

    /// <summary>The first and the last day around an anniversary, in words.</summary>
    public static string Period(DateTime day, int days) =>
        day == DateTime.MinValue ? "" : LocaleText.Fill(LocaleCodes.ANNIVERSARY_PERIOD_TEXT, day.AddDays(-days), day.AddDays(days));

    static bool IsLeapDay(DateTime date) => date is { Month: 2, Day: 29 };
}
