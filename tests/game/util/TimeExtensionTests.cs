/*
 * Conversions between Unix time and dates must give the clock nine hours ahead of UTC, whatever
 * the machine's zone and culture. The first test changes both for the process and restores them
 * afterwards. The last one packs text with Pack and checks that Decompress returns it whole or
 * raises on damage.
 */
using System.Globalization;
using System.IO.Compression;
using System.Text;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class TimeExtensionTests
{
    /// <summary>
    /// Both cultures use a calendar other than the Gregorian by default, and the zones differ from
    /// UTC in opposite directions, one of them by a half hour.
    /// </summary>
    [Theory]
    [InlineData("America/Los_Angeles", "ar-SA")]
    [InlineData("Asia/Kolkata", "th-TH")]
    public void DatesAreTheSameInEveryZoneAndCulture(string zone, string culture)
    {
        string? zoneBefore = Environment.GetEnvironmentVariable("TZ");
        CultureInfo cultureBefore = CultureInfo.CurrentCulture;
        try
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            // TimeZoneInfo remembers the local zone, so a new TZ has no effect until the cache is
            // cleared. The same holds when it is put back.
            TimeZoneInfo.ClearCachedData();
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);

            Assert.Equal(new DateTime(1970, 1, 1, 9, 0, 0), TimeExtension.MsToDateTime(0));
            // 32,400,000 ms are nine hours, which leads from 09:00 back to midnight.
            Assert.Equal(new DateTime(1970, 1, 1), TimeExtension.MsToDateTime(-32_400_000));

            // Midnight is at 15:00 UTC, also on a day when clocks elsewhere change.
            long midnight = DateTimeOffset.Parse("2025-03-09T15:00:00Z", CultureInfo.InvariantCulture).ToUnixTimeMilliseconds();
            Assert.Equal(new DateTime(2025, 3, 10), TimeExtension.MsToDateTime(midnight));
            Assert.Equal(9, TimeExtension.MsToDateTime(midnight - 1).Day);
            Assert.Equal(midnight, new DateTime(2025, 3, 10).DateTimeToUnixTimeMs());
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", zoneBefore);
            TimeZoneInfo.ClearCachedData();
            CultureInfo.CurrentCulture = cultureBefore;
        }
    }

    [Fact]
    public void PartsOfASecondAreCutOffTowardsZero()
    {
        Assert.Equal(1, new DateTime(1970, 1, 1, 9, 0, 1, 999).DateTimeToUnixTimeSec());
        // Half a second before the base time is -0.5, which becomes 0; rounding down would give
        // -1. The 9000 ticks below are 0.9 ms and behave alike.
        Assert.Equal(0, new DateTime(1970, 1, 1, 8, 59, 59, 500).DateTimeToUnixTimeSec());
        Assert.Equal(0, TimeExtension.UnixBaseTime.AddTicks(-9000).DateTimeToUnixTimeMs());
        Assert.Throws<ArgumentOutOfRangeException>(() => TimeExtension.MsToDateTime(long.MaxValue));
    }

    [Fact]
    public void InflatesWholeTextsAndRefusesDamagedOnes()
    {
        // The text takes 28,890 bytes in UTF-8 with two-byte letters throughout, so decoding must
        // cope with a letter split between two reads.
        string text = string.Concat(Enumerable.Range(0, 5000).Select(i => i + "é"));
        byte[] packed = Pack(text);
        GZipCompressor.Decompress(packed, out string result);
        Assert.Equal(text, result);
        GZipCompressor.Decompress(Convert.FromHexString("1F8B080000000000000303000000000000000000"), out result);
        Assert.Equal("", result);

        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress(packed[..^20], out _));
        // A gzip stream ends with four bytes of checksum and four of length, so this flips a bit
        // in the checksum while the data still inflates.
        packed[^5] ^= 1;
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress(packed, out _));
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress("no gzip"u8.ToArray(), out _));
    }

    static byte[] Pack(string text)
    {
        var packed = new MemoryStream();
        // The writer has to be closed before the bytes are taken, since closing writes the end of
        // the stream. ToArray still works on a closed MemoryStream.
        using (var writer = new GZipStream(packed, CompressionLevel.Fastest))
            writer.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }
}
