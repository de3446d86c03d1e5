/*
 * Downloads pictures from the local game server and checks what is on disk and in memory
 * afterwards. `Update` fills `DownloadPathList`, and `Download` then works through it to a final
 * state, so tests copy the list in between to know what to look for. The later tests leave the
 * queue aside and hand paths straight to the calls that features use.
 */
using System.Text;
using System.Text.Json;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests.Content;

/// <summary>Media from the real game server: all that are queued, and those that a feature asks for.</summary>
public class MediaTests : ContentStage
{
    [Fact]
    public void AllThatIsQueuedArrivesAndIsNotFetchedAgain()
    {
        Update();
        WWWFile.DownloadPath[] queued = [.. DownloadPathList];
        Assert.NotEmpty(queued);
        // The message is put together after `Download` has returned, so it shows the latest
        // complaints of this very run.
        Assert.True(STATE.Done == Download(), string.Join('\n', Complaints.TakeLast(5)));
        Assert.All(queued, static path => Assert.True(WWWFile.DownloadPathExists(path)));
        Assert.Equal((Client.assetVersion, true, false), (InstalledAssetVersion, IsResourceDownloadComplete, IsFirstDownload));

        Update();
        Assert.Equal((0, 0), (DownloadedSize, DownloadPathList.Count));
        Assert.Equal(STATE.Done, Download());
    }

    [Fact]
    public void WhatAFailedDownloadLeftOutIsStillMissingForTheNext()
    {
        Update();
        WWWFile.DownloadPath[] queued = [.. DownloadPathList];
        // One address without a picture is enough to fail the whole download, and the installed
        // version then stays at 0. The next `Update` has to queue again what is still missing.
        DownloadPathList.Insert(0, PathOf("media/none"));
        Assert.Equal(STATE.Except, Download());
        Assert.Equal(0, InstalledAssetVersion);

        Update();
        Assert.Equal(STATE.Done, Download());
        Assert.All(queued, static path => Assert.True(WWWFile.DownloadPathExists(path)));
    }

    [Fact]
    public void SizesThatNoLongerHoldAreAskedForAnewInMidDownload()
    {
        Update();
        WWWFile.DownloadPath[] queued = [.. DownloadPathList];
        // The sizes are spoilt after `Update` and before `Download`, so that the mistake shows
        // while files are arriving.
        Outdate();

        // A hotel's network answers everything with its own page.
        Bundle!.context!["AssetURLData"].file = LocalServer.Address + "mailbox";
        // The new sizes cannot be read from that page, so the download has to end in failure
        // rather than go on with the old ones.
        Assert.Equal(STATE.Except, Download());

        Update();
        Outdate();
        Assert.Equal(STATE.Done, Download());
        Assert.All(queued, static path => Assert.True(WWWFile.DownloadPathExists(path)));

        void Outdate()
        {
            // Claims 7 bytes for each queued address, in the encrypted form that `LoadUrlMap`
            // reads.
            string outdated = JsonSerializer.Serialize(queued.ToDictionary(static path => path.Url, static _ => 7));
            AtomicFile.Write(AssetPathControl.PATH_FILE_ASSET_URL_V2, Encoding.UTF8.GetBytes(CipherSimple.encrypt(outdated)));
            Assert.True(URLsControl.LoadUrlMap());
        }
    }

    [Fact]
    public void AFeatureHearsOfItsDownloadUntilTheEndOrUntilItCancels()
    {
        Update();
        // A null among the paths is passed over, while a missing picture turns the second value of
        // the answer, `isFailed`, to true.
        List<WWWFile.DownloadPath?> there = [DownloadPathList[0], null, DownloadPathList[1]], gone = [there[0], PathOf("media/none")];

        Assert.Equal((true, false), Ask(there));
        Assert.True(WWWFile.DownloadPathExists(there[2]));
        Assert.Equal((true, true), Ask(gone));
        // An empty list still has to report its end, or a feature would wait forever.
        Assert.Equal((true, false), Ask([]));

        bool isHeard = false;
        CancellableSignal.Cancel(
            Download3DCardResources([PathOf("media/" + there[0]!.Url.Split("media/")[1])], (_, _, _) => isHeard = true));
        // Gives a late callback the time to show itself before the check that none came.
        RunToRest();
        Assert.False(isHeard);

        (bool, bool) Ask(List<WWWFile.DownloadPath?> paths)
        {
            (bool isDone, bool isFailed) = (false, false);
            // Keeps the values of the latest call, as progress may be reported before the end.
            Download3DCardResources(paths, (_, done, failed) => (isDone, isFailed) = (done, failed));
            RunUntil(() => isDone);
            return (isDone, isFailed);
        }
    }

    [Fact]
    public void PreloadedPicturesAreThereAndMissingOnesKeepNobodyWaiting()
    {
        Update();
        WWWFile.DownloadPath picture = DownloadPathList.First(static path => path.Url.Contains(".png"));
        bool isDone = false;
        // The callback has to come in spite of the null and the missing picture; the good one must
        // then be in memory with its texture.
        PreloadTexture([picture, null, PathOf("media/none")], () => isDone = true);
        RunUntil(() => isDone);
        Assert.NotNull(WWWFile.LoadFrom_Ram(picture.Url, null).Value!.Texture);

        Task again = PreloadTextureAsync(DownloadPathList[1]);
        RunUntil(() => again.IsCompleted);
    }

    static WWWFile.DownloadPath PathOf(string address) =>
        AssetPathControl.ToImagePath($"{LocalServer.Address}{address}?v=1", AssetPathControl.PATH_FOLDER_IMAGE_ICON, "test");
}
