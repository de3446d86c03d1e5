/*
 * Checks server time, day changes, time texts and version comparison. Tests set the server time
 * and the matching local counter, mark the clock as synced and call TimeControl.Update to fix the
 * time of a frame. Sync state and language are static, so Dispose resets both for the next test.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.App;

public sealed class TimeTests : GameStage
{
    public override void Dispose()
    {
        TimeControl.IsSynced = false;
        LocaleControl.LanguageCode = (short)Language.enUS;
        base.Dispose();
    }

    [Fact]
    public void AFrameHasOneTimeWhateverTheClockDoes()
    {
        Assert.Equal((-1, DateTime.MinValue), (TimeControl.CurrentTimeMs, TimeControl.CurrentTime));
        TimeControl.ServerRealTimeMs = 1_000_000;
        TimeControl.BaseCpuTimeMs = Milliseconds;
        TimeControl.IsSynced = true;
        TimeControl.Update();
        Assert.Equal(1_000_000, TimeControl.CurrentTimeMs);
        // The local clock moves on by 250 ms: RealTimeMs follows at once, while CurrentTimeMs
        // keeps its value until the next Update.
        Milliseconds += 250;
        Assert.Equal((1_000_000, 1_000_250), (TimeControl.CurrentTimeMs, TimeControl.RealTimeMs));
        TimeControl.Update();
        Assert.Equal(1_000_250, TimeControl.CurrentTimeMs);
    }

    /// <summary>
    /// A day turns a few seconds after midnight, between 00:00:04 and 00:00:06, and both times are
    /// judged so: from :04 to :06 the day turns although the date is the same. The earliest date
    /// has no day before it and still has to work.
    /// </summary>
    [Theory]
    [InlineData("2026-04-30 12:00", "2026-05-01 00:00:04", false)]
    [InlineData("2026-04-30 12:00", "2026-05-01 00:00:06", true)]
    [InlineData("2026-05-01 00:00:04", "2026-05-01 00:00:06", true)]
    [InlineData("2026-05-01 00:00:06", "2026-05-01 23:59:59", false)]
    [InlineData("2026-04-01 12:00", "2026-05-01 12:00", true)]
    [InlineData("0001-01-01", "2026-05-01 00:00:04", true)]
    public void ADaysFirstSecondsStillCountAsTheDayBefore(string last, string now, bool hasTurned)
    {
        // Without a synced clock no day has turned, whatever the last time was.
        Assert.False(TimeControl.HasDayTurnedSince(DateTime.Parse(last)));
        (TimeControl.ServerRealTimeMs, TimeControl.BaseCpuTimeMs) = (DateTime.Parse(now).DateTimeToUnixTimeMs(), Milliseconds);
        TimeControl.IsSynced = true;
        TimeControl.Update();
        Assert.Equal(hasTurned, TimeControl.HasDayTurnedSince(DateTime.Parse(last)));
    }

    /// <summary>
    /// An end at 00:00 on May 1 is shown as Apr 30. At 23:55 the date alone is enough, but at 23:45
    /// the hour is added.
    /// </summary>
    [Theory]
    [InlineData("2026-05-01 00:00", "Apr 30 (Thu)", "4. 30. (목)")]
    [InlineData("2026-05-01 23:55", "May 1 (Fri)", "5. 1. (금)")]
    [InlineData("2026-05-01 23:45", "May 1 (Fri) 11 PM", null)]
    public void MidnightIsTheEndOfTheDayBefore(string time, string english, string? korean)
    {
        LocaleControl.LanguageCode = (short)Language.enUS;
        Assert.Equal(english, TimeControl.EndTimeFormat(DateTime.Parse(time), notUseTextFormat: true, engTurmEnd: false));
        if (korean == null)
            return;

        LocaleControl.LanguageCode = (short)Language.koKR;
        Assert.Equal(korean, TimeControl.EndTimeFormat(DateTime.Parse(time), notUseTextFormat: true, engTurmEnd: false));
    }

    /// <summary>
    /// A text with a placeholder takes the time inside; one without gets it put in front. The 59
    /// minutes are dropped, not rounded up to a tenth hour.
    /// </summary>
    [Theory]
    [InlineData("left", "2d 9h left")]
    [InlineData("Only {0}!", "Only 2d 9h!")]
    public void ATimeLeftStandsInItsTextOrBeforeIt(string text, string expected)
    {
        Storage<int, LocaleData>.Open(
            [
                new() { code32 = LocaleCodes.STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_DAY, enUS = "{0}d {1}h" },
                new() { code32 = LocaleCodes.STORE_REMAIN_TIME, enUS = text },
            ],
            static row => row.code32);
        Assert.Equal(expected, TimeControl.GetTimeLeftString(LocaleCodes.STORE_REMAIN_TIME, new TimeSpan(2, 9, 59, 0)));
    }

    /// <summary>
    /// Compared as text, 1.9.0 would come after 1.10.0. Missing parts count as zero, so 1 is not
    /// less than 1.0.0.
    /// </summary>
    [Theory]
    [InlineData("1.9.0", "1.10.0", true)]
    [InlineData("1.10.0", "1.9.9", false)]
    [InlineData("1.0.9", "1.0.10", true)]
    [InlineData("1", "1.0.0", false)]
    public void VersionsCompareByTheirNumbers(string version, string other, bool isLess) =>
        Assert.Equal(isLess, VersionControl.IsLess(version, other));
}
