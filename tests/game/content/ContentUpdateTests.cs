/*
 * Runs whole content updates against a local game server and checks the states passed through, the
 * files written and the tables loaded. Most tests update once to get a good manifest and tables,
 * spoil a file or a reply, and update again. AssetControl, its storages, the client and the server
 * settings are static, so what one update leaves is what the next one starts from. ContentStage
 * supplies the new installation, the frame loop that drives the work and the cleanup.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests.Content;

/// <summary>The update of the data tables, against the real game server.</summary>
public class ContentUpdateTests : ContentStage
{
    [Fact]
    public void TheFirstUpdateBringsEveryTableAndTheSecondNothing()
    {
        Assert.Equal(STATE.Done, Update());
        Assert.Equal([STATE.Network, STATE.OpenStorage, STATE.OpenContents, STATE.Done], States);
        Assert.Equal(1, Progress);
        Assert.True(Storage<int, CardData>.Count > 100);
        Assert.NotNull(ExtraResourceControl.Find(ExtraResourceCodes.ICON_START));
        Assert.True(DownloadedSize > 0);

        // Equal write times and an equal asset version show that the second update left the files
        // alone, which the state Done wouldn't tell.
        DateTime[] written = [.. Tables().Select(File.GetLastWriteTimeUtc)];
        int version = Client.assetVersion;
        Assert.Equal(STATE.Done, Update());
        Assert.Equal(written, Tables().Select(File.GetLastWriteTimeUtc));
        Assert.Equal(version, Client.assetVersion);
        Assert.True(Storage<int, CardData>.Count > 100);

        // Tables without a file on the device are left out, because GetLastWriteTimeUtc gives a
        // date in 1601 for a missing file instead of failing.
        static string[] Tables() => [.. DataTable.All.Select(static table => table.FilePath).Where(File.Exists)];
    }

    /// <summary>
    /// The actions run after a first update, as there is no manifest or table to damage before it.
    /// </summary>
    public static TheoryData<string, Action> Faults => new()
    {
        { "the server refuses", static () => LocalServer.Spoil("Platform.checkAssetBundle", "Code", PassedBack) },
        { "the manifest is lost", static () => File.Delete(PATH_FILE_ASSETCONTEXT) },
        { "the manifest is damaged", static () => File.WriteAllText(PATH_FILE_ASSETCONTEXT, "{}") },
        { "a table is damaged", static () => File.WriteAllText(AssetPathControl.PATH_FILE_ASSET_MUSIC, "no table") },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void WhatFailsStaysToBeSeenAndIsMendedByTheNextUpdate(string fault, Action spoil)
    {
        // Nothing here takes the fault back, so the last update has to recover from it without
        // help. The ten frames in between show that the failure isn't cleared by time alone.
        Update();
        spoil();
        Assert.True(STATE.Except == Update(), fault);
        Step(10);
        Assert.Equal(STATE.Except, State);
        Assert.NotEqual("", LocaleControl.GetString(101)); // The player can read what happened.

        Assert.Equal(STATE.Done, Update());
        Assert.True(Storage<short, MusicData>.Count > 0);
    }

    [Fact]
    public void ATableThatTheServerLacksFailsTheUpdate()
    {
        Update();
        // The table must be gone as well, or the update would have no reason to ask for the
        // address that was changed in the manifest.
        File.Delete(AssetPathControl.PATH_FILE_ASSET_MUSIC);
        File.WriteAllText(PATH_FILE_ASSETCONTEXT, File.ReadAllText(PATH_FILE_ASSETCONTEXT).Replace("/tables/MusicData", "/tables/Gone"));
        Assert.Equal(STATE.Except, Update());
    }

    [Fact]
    public void AServerWhoseDiskFillsUpWhileItDrawsIsAskedWhyItBrokeOff()
    {
        Update();
        bool hasBrokenOff = false;
        using var server = new LoopbackListener(call =>
        {
            if (hasBrokenOff)
            {
                call.Response.StatusCode = 507;
                call.Response.Close();
                return;
            }

            // Set before the reply breaks off, so that the client's next call is sure to get the
            // 507.
            hasBrokenOff = true;
            // Two bytes are promised and one is sent before the abort, so the client can tell that
            // the body is incomplete.
            call.Response.ContentLength64 = 2;
            call.Response.OutputStream.Write("\n"u8);
            call.Response.OutputStream.Flush();
            call.Response.Abort();
        });
        File.Delete(AssetPathControl.PATH_FILE_ASSET_URL_V2);
        File.WriteAllText(PATH_FILE_ASSETCONTEXT, File.ReadAllText(PATH_FILE_ASSETCONTEXT)
            .Replace(LocalServer.Address + "tables/AssetURLData", server.Address));
        // Tuple elements are evaluated from left to right, so Failure is read after the update has
        // ended.
        Assert.Equal((STATE.Except, ExceptionCode.FileException), (Update(), LastUpdate.Failure));
    }

    [Fact]
    public void TheManifestCanBeHadAlone()
    {
        CoroutineTaskManager.AddTask(OnNetwork(new CancellableSignal()));
        RunUntil(static () => Bundle != null);
        Assert.True(File.Exists(PATH_FILE_ASSETCONTEXT));

        // A failed request counts as failed although an earlier manifest is still there.
        var signal = new CancellableSignal();
        // Bundle is still set from the first request and can't show how this one ends, so the test
        // waits for the signal instead.
        LocalServer.Spoil("Platform.checkAssetBundle", "Code", PassedBack);
        CoroutineTaskManager.AddTask(OnNetwork(signal));
        RunUntil(() => CancellableSignal.IsCanceled(signal));
        Assert.Equal(STATE.Except, State);
    }

    [Fact]
    public void NobodyWaitsForNoticesThatTheServerDoesNotSend()
    {
        LocalServer.Spoil("Promotion.getNoticePopupData", "Refuse");
        Assert.Equal(STATE.Done, Update());
    }

    [Fact]
    public void TablesWaitUntilThePlayerHasAllowedDownloads()
    {
        Open(requireTryDownload: true);
        // IsDownloading is already true while the update waits for permission. The 30 frames then
        // show that it stays in OpenStorage and fetches nothing until TryDownload is called.
        RunUntil(static () => IsDownloading);
        Step(30);
        Assert.Equal(STATE.OpenStorage, State);
        Assert.False(File.Exists(AssetPathControl.PATH_FILE_ASSET_MUSIC));

        TryDownload();
        Assert.Equal(STATE.Done, RunToTheEnd());

        // With everything there, nobody is asked.
        Open(requireTryDownload: true);
        Assert.Equal((STATE.Done, false), (RunToTheEnd(), IsDownloading));
    }

    [Fact]
    public void WhileTheGamesOwnServerDrawsTheProgressIsHowMuchIsDrawn()
    {
        Open(requireTryDownload: true);
        RunUntil(static () => IsDownloading);
        // While drawing goes on, the progress equals Drawn. At 1 it falls back to 0.1, where the
        // update's own progress stands. The last element also leaves the static Drawn at 1 for
        // what follows.
        float[] seen = Array.ConvertAll([0.02f, 0.6f, 1], static drawn =>
        {
            ServiceSettings.Drawn = drawn;
            return Progress;
        });
        Assert.Equal([0.02f, 0.6f, 0.1f], seen);

        // With everything there, nobody waits for the drawings.
        TryDownload();
        RunToTheEnd();
        ServiceSettings.Drawn = 0;
        Open(requireTryDownload: false);
        RunUntil(static () => State == STATE.OpenStorage);
        // With Drawn at 0, a progress of at least 0.1 shows that the drawing isn't what is
        // reported. It is read before Drawn is put back, and Drawn is put back before the
        // assertion, so that a failure doesn't leave 0 to other tests.
        float progress = Progress;
        ServiceSettings.Drawn = 1;
        Assert.InRange(progress, 0.1f, 0.9f);
    }

    /// <summary>What was enciphered with another key cannot be read, but the rest can.</summary>
    [Fact]
    public void OneUnreadableTableDoesNotKeepThePlayerOut()
    {
        Update();
        byte[] music = File.ReadAllBytes(AssetPathControl.PATH_FILE_ASSET_MUSIC);
        Recipher(AssetPathControl.PATH_FILE_ASSET_MUSIC);
        Assert.Equal(STATE.Done, Update());
        // The update counts as done although this table stayed closed. That differs from the
        // damaged table in Faults, which isn't even a gzip file and fails the update.
        Assert.False(Storage<short, MusicData>.IsOpened);

        // The next start fetches it anew.
        Assert.Equal(STATE.Done, Update());
        Assert.Equal(music, File.ReadAllBytes(AssetPathControl.PATH_FILE_ASSET_MUSIC));
    }

    /// <summary>
    /// Writes an empty JSON array under a random key, which Aes.Create makes. The gzip and Base64
    /// layers around it are sound, so that reading gets as far as the deciphering and fails there.
    /// </summary>
    static void Recipher(string path)
    {
        using var aes = Aes.Create();
        string text = Convert.ToBase64String(aes.EncryptEcb("[]"u8, PaddingMode.PKCS7));
        using var gzip = new GZipStream(File.Create(path), CompressionLevel.Fastest);
        gzip.Write(Encoding.ASCII.GetBytes(text));
    }
}
