/*
 * Covers sharing and saving pictures and choosing the hashtag link. SharingService.Instead takes
 * the place of the system's dialog, so a test can hold a request open and answer it when it likes.
 * Pictures are written to real folders and read back, while the hashtags are driven by moving the
 * stage's clock. Dispose resets the static hook and the hashtags.
 */
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Tests.Players;
using Glimmerix.Util;

namespace Glimmerix.Tests.Platforms;

public sealed class SharingTests : PlayerStage
{
    public override void Dispose()
    {
        SharingService.Instead = null;
        ShareHashtagControl.Close();
        base.Dispose();
    }

    /// <summary>
    /// With -1 as its code, an error is told by the number in its message, past "Code=x" and
    /// "Code=-1" to the 7. Without a usable number it stays -1, and any other code stands whatever
    /// the message says.
    /// </summary>
    [Theory]
    [InlineData(-1, "Error Domain=Photos Code=3311 (null)", 3311)]
    [InlineData(-1, "Code=x Code=-1 Code=7", 7)]
    [InlineData(-1, "no number", -1)]
    [InlineData(2, "Code=3311", 2)]
    public void AFailedShareTellsItsCodeAndLetsGoOfItsCopy(int code, string message, int told)
    {
        Action<ShareResult> report = null!;
        Texture own = new(4, 4);
        Texture copy = null!;
        ShareResult? result = null;
        // Keeps the picture and the callback instead of answering, so that the share is still
        // under way in the lines below.
        SharingService.Instead = (_, request, done) => (copy, report) = (request.Image, done);

        QuorvaShareControl.SystemSharingDialog(own, answer => result = answer);
        // The caller may unload its texture while the share runs, so the request must hold a copy
        // of its own, which goes once the result is in.
        own.Unload();
        Assert.False(copy.IsUnloaded);
        report(new ShareResult { Error = new ShareError(code, message) });
        Assert.Equal((told, true), (result!.Error!.Code, copy.IsUnloaded));
    }

    [Fact]
    public void ASavedPictureNeverReplacesAnother()
    {
        // The hour is on a twelve-hour clock: 14:05:09 becomes 02_05_09.
        string name = ShareActions.FileName(new DateTime(2024, 3, 3, 14, 5, 9));
        // Different sizes under one name show afterwards which picture went into which file.
        foreach (int size in (int[])[2, 3])
            QuorvaShareControl.SaveImage(new Texture(size, size), name, static result => Assert.True(result.IsSucceeded));

        Assert.Equal((2, 3), (WidthOf("KVT_20240303_02_05_09.png"), WidthOf("KVT_20240303_02_05_09 (2).png")));

        static int WidthOf(string file) => Texture.Decode(System.IO.File.ReadAllBytes(Path.Combine(AppPaths.Pictures, file)))!.Width;
    }

    [Fact]
    public void AFullDiskLeavesNoHalfPicture()
    {
        string path = Path.Combine(TestProcess.Folder, "half.png");
        Assert.Throws<IOException>(() => SharingService.WriteWhole([1, 2, 3], new FileOnFullDisk(path)));
        Assert.False(System.IO.File.Exists(path));
    }

    /// <summary>
    /// Lets one byte through before failing, so that a started file really exists and its absence
    /// proves that it was removed.
    /// </summary>
    sealed class FileOnFullDisk(string path) : FileStream(path, FileMode.CreateNew)
    {
        public override void Write(ReadOnlySpan<byte> buffer)
        {
            WriteByte(buffer[0]);
            throw new IOException("No space left on device");
        }
    }

    [Fact]
    public void TheHashtagsAreThoseThatBeganLastAndStayUntilTheyEnd()
    {
        // Rows 2 and 3 began together and the later row wins until it ends after one second; then
        // row 2 returns. Row 4 has not begun at Open and is not expected afterwards either, though
        // its start has passed by the second step.
        long today = Now.DateTimeToUnixTimeMs();
        AssetControl.OpenStorageManually<short, ShareHashtagData>(
            [
                new() { code = 1, MarketLink = "always" },
                new() { code = 2, MarketLink = "first", timeStartAt = today - 9, timeEndAt = today + 9000 },
                new() { code = 3, MarketLink = "second", timeStartAt = today - 9, timeEndAt = today + 1000 },
                new() { code = 4, MarketLink = "later", timeStartAt = today + 500 },
            ],
            static row => row.code);
        Assert.Equal("", ShareHashtagControl.FindCurrentMarketLink());

        ShareHashtagControl.Open();
        foreach ((int seconds, string link) in new[] { (0, "second"), (2, "first"), (60, "always") })
        {
            // The steps add up, so the checks happen after 0, 2 and 62 seconds; by the last, row 2
            // has ended at 9 seconds and the row without times is left.
            Now = Now.AddSeconds(seconds);
            Assert.EndsWith(link, ShareHashtagControl.FindCurrentMarketLink());
        }
    }
}
