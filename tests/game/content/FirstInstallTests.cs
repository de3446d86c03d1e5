/*
 * Checks how a new installation downloads packs, resumes them, unpacks them and recovers from
 * damaged ones. The constructor sets up a PackServer with two packs, and UpdateWithPacks adds a
 * third and enters the server in the manifest. A test then calls Download and compares the
 * unpacked files and the requests noted in Asked. An update has to come before each download,
 * since it reads the manifest and fills the queue.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Storage;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests.Content;

/// <summary>A new installation gets its media in packs.</summary>
public class FirstInstallTests : ContentStage
{
    readonly PackServer packs = new();
    /// <summary>
    /// Content of the packed file, set by the first UpdateWithPacks, and so empty before it.
    /// </summary>
    string longText = "";

    public FirstInstallTests()
    {
        packs.PutPack("common/pack_1.data", ("second", "2"));
        packs.PutPack("en/pack_0.data", ("english", "3"));
        packs.Put("en/download.json", """{"PackFileCount":1,"PackFileSize":3,"UrlMap":{}}""");
    }

    static string Content(string name) => File.ReadAllText(PATH_FOLDER_DOCUMENT + name);

    /// <summary>Updates the tables with a manifest that names the packs, one of which brings the first of the queued media.</summary>
    STATE UpdateWithPacks()
    {
        // The packs are entered once, when there is no manifest yet. Later calls in the same test
        // just update, and keep what the test has changed on the server.
        if (!File.Exists(PATH_FILE_ASSETCONTEXT))
        {
            // This plain update creates the manifest to be edited and fills DownloadPathList, from
            // which the packed file is taken.
            Update();
            string packed = DownloadPathList[0].Url;
            // The text is as long as the size that URLsControl gives for this entry, so that the
            // unpacked file matches it.
            longText = new('x', (int)URLsControl.GetFileSize(DownloadPathList[0]));
            // The second name points out of the document folder, and must not be written there
            // when the pack is opened.
            packs.PutPack("common/pack_0.data", ("folder/first", longText), ("../../escaped", "no"));
            // The space between the last two braces is needed: in a $$ raw string two closing
            // braces together would be taken for the end of an insertion.
            packs.Put("common/download.json", $$"""{"PackFileCount":2,"PackFileSize":1,"UrlMap":{"{{packed}}":"folder/first"} }""");
            // The replacement depends on the exact spelling and spacing of the manifest. Were it
            // written otherwise, nothing would be inserted and no pack would be asked for.
            File.WriteAllText(PATH_FILE_ASSETCONTEXT, File.ReadAllText(PATH_FILE_ASSETCONTEXT).Replace(
                "\"context\": {", $$"""
                "context": { "AssetPackData": { "file": "{{packs.Address}}", "version": 1 },
                """));
        }

        return Update();
    }

    [Fact]
    public void PacksGoOnWhereTheyBrokeOffAndNeverComeAgain()
    {
        Assert.Equal(STATE.Done, UpdateWithPacks());
        int queued = DownloadPathList.Count;
        packs.BreaksOff = 2;
        Assert.Equal(STATE.Done, Download());

        // Small packs may be unpacked within one frame, and then that state is never seen.
        Assert.Equal([STATE.FirstDownload, STATE.Download, STATE.Done], States.Where(static state => state != STATE.UnZip));
        Assert.Equal((longText, "2", "3"), (Content("folder/first"), Content("second"), Content("english")));
        Assert.False(File.Exists(AppPaths.Persistent + "/../escaped") || File.Exists(AppPaths.Persistent + "/escaped"));
        Assert.False(Directory.Exists(PATH_FOLDER_DOCUMENT + "packing"));
        // A range that doesn't start at 0 is a resumed request, and two interruptions must lead to
        // exactly two of them.
        Assert.Equal(2, packs.Asked.Count(static call => call.Contains("bytes=") && !call.Contains("bytes=0-")));

        packs.Asked.Clear();
        Assert.Equal(STATE.Done, UpdateWithPacks());
        Assert.Empty(packs.Asked);
        Assert.Empty(DownloadPathList);
        // Without this, the empty queue above would prove nothing, as it might have been empty
        // from the start.
        Assert.True(queued > 0);
    }

    [Fact]
    public void PacksWaitUntilThePlayerHasAllowedDownloads()
    {
        UpdateWithPacks();
        packs.Asked.Clear();
        (LastUpdate.State, LastUpdate.IsRequireTryDownload) = (STATE.None, true);
        // Two consents are needed: the popup is confirmed first, and then the download still waits
        // for TryDownload. Asked stays empty until the second.
        StartResourceDownload();
        RunUntil(static () => Popup.Focused is { IsOpened: true });
        Popup.Focused!.OnOk();
        RunUntil(static () => IsDownloading);
        Step(30);
        Assert.Empty(packs.Asked);

        TryDownload();
        Assert.Equal(STATE.Done, RunToTheEnd());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterThreeFailuresThePlayerDecidesAndNothingThatCameIsLost(bool isNewOneThere)
    {
        UpdateWithPacks();
        // Two interruptions are got over within one download, as the test above shows; the third
        // ends it with Except.
        packs.BreaksOff = 3;
        Assert.Equal(STATE.Except, Download());

        // The rest of another pack would not fit what has come.
        if (isNewOneThere)
            packs.PutPack("common/pack_0.data", ("folder/first", longText = longText.Replace('x', 'y')));
        UpdateWithPacks();
        Assert.Equal(STATE.Done, Download());
        Assert.Equal(longText, Content("folder/first"));
        // An entry that is just the path is a request without a range. One such entry means that
        // the later requests for this pack tried to resume, even when the pack had been replaced
        // by one of equal length.
        Assert.Equal(1, packs.Asked.Count(static call => call == "common/pack_0.data"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADamagedPackIsDownloadedAnew(bool isOnlyABitWrong)
    {
        UpdateWithPacks();
        // One case spoils the byte '2', the whole content of the packed file, and the other
        // replaces the pack with something that isn't one.
        if (isOnlyABitWrong)
            packs.Damage("common/pack_1.data", (byte)'2');
        else
            packs.Put("common/pack_1.data", "no pack");
        Assert.Equal(STATE.Except, Download());

        packs.PutPack("common/pack_1.data", ("second", "2"));
        UpdateWithPacks();
        Assert.Equal(STATE.Done, Download());
        Assert.Equal("2", Content("second"));
        // The sound pack was asked for from the start just once, so the damage to its neighbour
        // didn't cost it a second download.
        Assert.Equal(1, packs.Asked.Count(static call => call == "common/pack_0.data"));
    }

    [Fact]
    public void ADamagedPackEndsTheDownloadBeforeTheRestHasCome()
    {
        // The number must be large: with a few packs, the last might already have been asked for
        // by the time the first is found to be damaged.
        const int Count = 300;
        UpdateWithPacks();
        packs.Put("common/download.json", $$"""{"PackFileCount":{{Count}},"PackFileSize":1}""");
        for (int i = 0; i < Count; i++)
            packs.Put($"common/pack_{i}.data", "no pack");

        UpdateWithPacks();
        Assert.Equal(STATE.Except, Download());
        Assert.DoesNotContain($"common/pack_{Count - 1}.data", packs.Asked);
    }

    public override void Dispose()
    {
        packs.Dispose();
        base.Dispose();
    }
}
