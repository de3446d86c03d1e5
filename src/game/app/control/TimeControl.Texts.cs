using System.Globalization;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Periods, and dates as the player reads them.</summary>
public static partial class TimeControl
{
    static readonly CultureInfo english = CultureInfo.GetCultureInfo("en-US"), korean = CultureInfo.GetCultureInfo("ko-KR");

    public static DateTime UnixMsToDateTime(long unixMs) => UnixEpoch.AddMilliseconds(unixMs);

    /// <summary>The two largest units of a remaining time, down to the last second.</summary>
    public static string GetCountdownString(TimeSpan remainingTime) => remainingTime switch
    {
        { TotalDays: >= 1 } =>
            LocaleText.Fill(LocaleCodes.STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_DAY, (int)remainingTime.TotalDays, remainingTime.Hours),
        { TotalHours: >= 1 } =>
            LocaleText.Fill(LocaleCodes.STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_HOUR, (int)remainingTime.TotalHours, remainingTime.Minutes),
        _ => LocaleText.Fill(
            LocaleCodes.STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_MINUTE, (int)remainingTime.TotalMinutes, remainingTime.Seconds),
    };

    /// <summary>Fills a countdown into a text. If the text has no place for it, as on some servers, the countdown comes first.</summary>
    public static string GetTimeLeftString(int localeCode, TimeSpan left)
    {
        string text = Say(localeCode);
        return LocaleText.Fill(text.Contains("{0}") ? text : "{0} " + text, GetCountdownString(left));
    }

    /// <summary>The time until a moment; zero once that is past.</summary>
    public static TimeSpan LeftUntil(DateTime end) => TimeSpan.FromTicks(Math.Max(0, (end - CurrentTime).Ticks));

    /// <summary>Days, hours, minutes and seconds, as a league counts down.</summary>
    public static string GetClockString(TimeSpan left) => $"{left.Days:D2}:{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>Hours, minutes and seconds. The hours go on beyond a day.</summary>
    public static string GetHoursString(TimeSpan left) => $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>Fills a text that has one place for the days, and one for the remaining hours, minutes and seconds.</summary>
    public static string GetDaysString(int localeCode, TimeSpan left) => LocaleText.Fill(localeCode, left.Days, $@"{left:hh\:mm\:ss}");

    /// <summary>
    /// Minutes and seconds until the next headphone. They are unknown while the server is asked for its time, and stay at 0 if the wait is
    /// over.
    /// </summary>
    public static string GetRefillString(DateTime left) => !IsSynced ? "--:--"
        : left < TimeExtension.UnixBaseTime ? "00:00" : $"{left.Minute:D2}:{left.Second:D2}";

    /// <summary>A day of the year, such as a birthday.</summary>
    public static string MonthAndDay(DateTime day) => IsKorean ? day.ToString("M월 d일", korean) : day.ToString("MMM d", english);

    /// <summary>When something ends. Between 23:50 and 1:00, only the day that is over then is named, and no hour.</summary>
    public static string EndTimeFormat(DateTime time, bool notUseTextFormat, bool engTurmEnd)
    {
        bool hasHour = time.Hour != 0 && time is not { Hour: 23, Minute: >= 50 };
        DateTime shown = time.Hour == 0 ? time.AddDays(-1) : time;
        string text = IsKorean
            ? shown.ToString(hasHour ? $"M. d. (ddd) {Say(HalfOfDay(time.Hour))}  h" : "M. d. (ddd)", korean)
            : shown.ToString(hasHour ? "MMM d (ddd) h tt" : "MMM d (ddd)", english);
        if (notUseTextFormat)
            return text;

        int format = IsKorean && hasHour ? LocaleCodes.PUBLIC_END_TIME_HOUR_FORMAT
            : !IsKorean && engTurmEnd ? LocaleCodes.PUBLIC_END_TIME_TURM_FORMAT
            : LocaleCodes.PUBLIC_END_TIME_DAY_FORMAT;
        return LocaleText.Fill(format, text);

        static int HalfOfDay(int hour) => hour switch
        {
            12 => LocaleCodes.PUBLIC_NOON_KR_TEXT,
            > 12 => LocaleCodes.PUBLIC_PM_KR_TEXT,
            _ => LocaleCodes.PUBLIC_AM_KR_TEXT,
        };
    }

    /// <summary>Writes a time in the format that this text contains.</summary>
    public static string Write(DateTime time, int format) => time.ToString(LocaleText.Fill(format), IsKorean ? korean : english);

    /// <summary>From when until when something runs.</summary>
    public static string PeriodText(DateTime start, DateTime end) =>
        $"{Write(start, LocaleCodes.EVENT_BANNER_POPUP_ITEM_STARTTIME_FORMAT)} "
        + EndTimeFormat(end, notUseTextFormat: false, engTurmEnd: true);

    /// <summary>A month written as "yyyyMM"; the first of all dates for anything else.</summary>
    public static DateTime IntConvertToDate(int time) => StringConvertToDate(time.ToString(CultureInfo.InvariantCulture));

    /// <inheritdoc cref="IntConvertToDate"/>
    public static DateTime StringConvertToDate(string? time) =>
        DateTime.TryParseExact(time, "yyyyMM", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date)
            ? date : DateTime.MinValue;

    /// <summary>Whether a date falls on the server's present day.</summary>
    public static bool IsTodayLogIn(DateTime time)
    {
        if (!IsOpened)
            return false;

        DateTime now = CurrentTime;
        return (now.Year == 1 || now.Year == time.Year) && now.DayOfYear == time.DayOfYear;
    }

    static bool IsKorean => LocaleControl.LanguageBuiltInType == Language.koKR;
}
