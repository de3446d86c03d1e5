/*
 * Checks WWWFile, which loads a file from memory, from the device or from a list of server
 * locations, and shares, queues, saves and verifies those loads. Most tests put files on the test
 * server of FileStage, start a load, and step frames until it has ended. They then look at three
 * things: the data handed over, the paths the server was asked for, and the files left on the
 * device. SucceedLocation tells the source: the index of the location that delivered, or -1 for
 * the file on the device.
 */
using System.Text;
using System.Text.Json;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.WWWFile;

namespace Glimmerix.Tests.Files;

public sealed class FileEngineTests : FileStage
{
    /// <summary>
    /// Looks for the local file in the wanted version first, then goes through the locations in
    /// order, and waits for the end.
    /// </summary>
    Data LoadFile(string name, string? version, params Location[] from) =>
        Ended(LoadFrom_File_or_Location(TYPE.Bytes, LocalPath(name), version, from, 0, ORDER.Default, null));

    [Fact]
    public void ADownloadIsKeptUntilAnotherVersionIsAskedFor()
    {
        Put("a?v=1", "one");
        Put("a?v=2", "two");

        Assert.Equal((0, "one"), Outcome("v=1", Net("a?v=1")));
        Assert.Equal((-1, "one"), Outcome("v=1", Net("a?v=1")));
        Assert.Equal((0, "two"), Outcome("v=2", Net("a?v=2")));
        // Without a wanted version, whatever is stored will do, even with no location to fall back
        // on.
        Assert.Equal((-1, "two"), Outcome(null));
        // Four loads but two requests: the second and fourth were served from the device.
        Assert.Equal(["a?v=1", "a?v=2"], Asked);
        Assert.Equal(["a"], LocalFiles());

        (int, string?) Outcome(string? version, params Location[] from)
        {
            Data data = LoadFile("a", version, from);
            return (data.SucceedLocation, data.Utf8);
        }
    }

    [Fact]
    public void LocationsAreTriedInOrderAndOnlyWithTheWantedVersion()
    {
        Put("old/a", "old");
        Put("old/a.ver", "v=1");
        Put("a", "new");

        // The first location is missing, the second has only v=1, and the third delivers but may
        // not be saved.
        Data data = LoadFile("a", "v=2", Net("gone/a"), Net("old/a", isLastVersion: false), Net("a", noSave: true));
        Assert.Equal((2, "new"), (data.SucceedLocation, data.Utf8));
        // For a location that may be outdated, the .ver file is asked first; as it says v=1, old/a
        // itself is never requested.
        Assert.Equal(["gone/a", "old/a.ver", "a"], Asked);
        Assert.Empty(LocalFiles());

        // Now the version matches, so the same location is used and its file is kept.
        data = LoadFile("a", "v=1", Net("old/a", isLastVersion: false));
        Assert.Equal("old", data.Utf8);
        Assert.Equal(["a"], LocalFiles());
    }

    [Fact]
    public void ThoseWhoAskForTheSameFileShareOneDownload()
    {
        Put("a", "one");
        List<string> answers = [];
        // The reply is held back so that the second load joins while the first is still running.
        Holds = _ => true;
        Result first = Load("first");
        Result second = Load("second");
        Step();
        // Cancelling one of the two must not take the shared download away from the other.
        first.Cancel(isValueCancel: true);
        Holds = _ => false;
        Assert.Equal("one", Ended(second).Utf8);
        RunUntil(() => answers.Count > 0);

        // Answered from memory before Load returns, which is why the next line can check it
        // without stepping a frame.
        Load("third");
        Assert.Equal(["second", "third"], answers);
        Assert.Single(Asked);
        Assert.Same(second.Value, RamCacheMap!.Single().Value);
        // The memory cache weighs this entry by its bytes, 3 for "one".
        Assert.Equal("one".Length, RamCacheMap!.WeightCurrent);

        Result Load(string name) =>
            LoadFrom_Ram_or_Location(TYPE.Bytes, "key", [Net("a")], 0, ORDER.Default, _ => answers.Add(name));
    }

    [Fact]
    public void WhoJoinsALoadDuringAPlayHearsOfItsEnd()
    {
        Put("a", "one");
        IsInPlay = true;
        int answers = 0;
        // Both loads use the same key, so the second joins the first instead of starting its own.
        Result[] loads = [.. Enumerable.Range(0, 2).Select(_ =>
            LoadFrom_Ram_or_Location(TYPE.Bytes, "key", [Net("a")], 0, ORDER.Default, _ => answers++))];
        // The wait is the check: it is only over when both callbacks have been called.
        RunUntil(() => answers == loads.Length);
    }

    [Fact]
    public void WhatIsNotInMemoryFailsAtOnceWhenNothingElseIsAllowed()
    {
        Data? answer = null;
        LoadFrom_Ram("nowhere", ret => answer = ret.Value);
        // No frame is stepped before this, so the callback must have run inside LoadFrom_Ram.
        Assert.Equal((false, "WWWFILE_RAMCACHE_NOT_FOUND"), (answer!.IsSucceed, answer.Except!.Message));
    }

    [Fact]
    public void FiftyLoadAtOnceAndUrgentOnesGoFirst()
    {
        Holds = path => path.StartsWith("busy");
        // Starts at 1 and so fills all slots but one; "busy last" takes that one and is the only
        // load released later.
        for (int i = 1; i < LoadSlotCapacity; i++)
            Queue("busy" + i, ORDER.Default);
        Queue("busy last", ORDER.Default);
        Queue("A", ORDER.Default);
        Queue("B", ORDER.Default);
        Queue("C", ORDER.Foremost);
        Queue("D", ORDER.Foremost);
        Queue("solo", ORDER.Solo);
        // The extra request is the Solo one: it starts although every slot is taken, while the
        // others wait.
        RunUntil(() => Asked.Count == LoadSlotCapacity + 1);
        Assert.Equal("solo", Asked.Single(path => !path.StartsWith("busy")));
        Assert.Equal(LoadSlotCapacity, LoadWorkers.Count);

        // Frees a single slot, so the waiting loads pass through it one after another and their
        // order can be seen. The server sees the space in the name as %20.
        Holds = path => path.StartsWith("busy") && path != "busy%20last";
        RunUntil(() => Asked.Contains("B"));
        // Foremost loads go to the head of the queue, so the later D overtakes C; Default ones
        // keep their order behind them.
        Assert.Equal(["D", "C", "A", "B"], Asked.Where(path => path.Length == 1));

        void Queue(string name, ORDER urgency) => LoadFrom_Location(TYPE.Bytes, [Net(name)], 0, urgency, null);
    }

    [Theory]
    [InlineData(TYPE.ReverseVideo)]
    [InlineData(TYPE.ReverseTexture)]
    public void ReversedFilesGiveTheSameFromTheServerAndFromTheDevice(TYPE type)
    {
        var picture = new Texture(2, 1);
        picture.Pixels[0] = new Color32(255, 0, 0, 255);
        Remote["a?v=1"] = picture.ToPng();
        // The first round loads from the server and the second from the device, which the single
        // request below confirms.
        for (int round = 0; round < 2; round++)
        {
            Data data = Ended(LoadFrom_File_or_Location(type, LocalPath("a"), "v=1", [Net("a?v=1")], 0, ORDER.Default, null));
            if (type == TYPE.ReverseVideo)
                Assert.Equal(Remote["a?v=1"], (byte[])data.Raw!);
            else
                Assert.Equal(new Color32(255, 0, 0, 255), data.Texture!.GetPixel(0, 0));
        }

        Assert.Single(Asked);
        // The bytes lie on the device in reverse order, so reading them back has to turn them
        // round again.
        Assert.Equal(Remote["a?v=1"].Reverse(), File.ReadAllBytes(LocalPath("a")));
    }

    [Fact]
    public void SavingOnlyBuildsNothingAndTellsProgressAndSize()
    {
        Put("a?v=1", "12345");
        const uint Options = OPTION_SAVE_ONLY | OPTION_PROGRESS | OPTION_GET_FILE_SIZE;
        for (int round = 0; round < 2; round++)
        {
            Data data = Ended(LoadFrom_File_or_Location(TYPE.Video, LocalPath("a"), "v=1", [Net("a?v=1")], Options, ORDER.Default, null));
            // Raw stays null because nothing is built from the bytes. -round is the expected
            // source: 0, the server, in the first round and -1, the device, in the second.
            Assert.Equal((true, null, 1f, 5, -round), (data.IsSucceed, data.Raw, data.Progress, data.FileSize, data.SucceedLocation));
        }

        Assert.Equal(["a"], LocalFiles());
    }

    [Fact]
    public void ACutConnectionLeavesNothingBehindAndTheNextLoadIsWhole()
    {
        bool isCut = true;
        // The header promises 9 bytes; "whole" has only 5 before the connection ends, "whole now"
        // has all 9. The flag is read at each request, so the same server can do both.
        using var server = new RawServer(_ => "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n" + (isCut ? "whole" : "whole now"));
        // Loading into memory and saving only must both notice the cut.
        foreach (uint options in (uint[])[0, OPTION_SAVE_ONLY])
        {
            isCut = true;
            Assert.False(Load(options).IsSucceed);
            Assert.Empty(LocalFiles());
            isCut = false;
            Assert.True(Load(options).IsSucceed);
            Assert.Equal("whole now", File.ReadAllText(LocalPath("a")));
            // Otherwise the next option would find this file and never meet the cut connection.
            RemoveFile(LocalPath("a"));
        }

        Data Load(uint options) => Ended(LoadFrom_File_or_Location(
            TYPE.Bytes, LocalPath("a"), "v=1", [new Location(server.Url, isLastVersion: true, noSave: false)],
            options, ORDER.Default, null));
    }

    [Fact]
    public void AFileThatCannotBeWrittenIsStillHandedOverAndTheLogSaysWhy()
    {
        LoggedExceptions.Expect("IOException");
        Put("a?v=1", "one");
        Directory.CreateDirectory(AssetPathControl.PATH_FOLDER_DOCUMENT);
        // A file in the folder's place makes creating the folder fail, and with it every save.
        File.WriteAllText(AssetPathControl.PATH_FOLDER_IMAGE.TrimEnd('/'), "a file where the folder should be");

        // The data has arrived, so a load that wants the data succeeds; only the log tells of the
        // failed save.
        Assert.Equal("one", LoadFile("a", "v=1", Net("a?v=1")).Utf8);
        Assert.Contains(Complaints, line => line.StartsWith("WWWFILE_EXCEPT_LOCATION:") && line.Contains(LocalPath("a")));
        Assert.False(FileExists(LocalPath("a"), "v=1"));
        Data stored = Store("a");
        // When saving is all that was asked, the same fault fails the load and is marked as one of
        // storage. A file missing on the server fails without that mark.
        Assert.Equal((false, true), (stored.IsSucceed, stored.IsStorageFault));
        Assert.False(Store("gone").IsStorageFault);
    }

    /// <summary>
    /// Asks only for the file to be saved, so success means that it lies on the device.
    /// </summary>
    Data Store(string name) => Ended(LoadFrom_File_or_Location(
        TYPE.Bytes, LocalPath(name), "v=1", [Net(name + "?v=1")], OPTION_SAVE_ONLY, ORDER.Default, null));

    [Fact]
    public void AFileOfAnotherLengthThanItsSizeSaysIsNeitherTakenNorKept()
    {
        string sizes = JsonSerializer.Serialize(new Dictionary<string, long> { [ServerUrl + "a?v=1"] = 5 });
        // The size map gives "a?v=1" 5 bytes. The blank lines before the encrypted text must not
        // hinder reading it.
        AtomicFile.Write(AssetPathControl.PATH_FILE_ASSET_URL_V2, Encoding.UTF8.GetBytes("\n\n" + CipherSimple.encrypt(sizes)));
        Assert.True(URLsControl.LoadUrlMap());

        // A reply that succeeds but is longer than 5 bytes, as when a network puts its own page in
        // place of the file.
        Put("a?v=1", "<html>a hotel's sign-in</html>");
        Assert.False(Store("a").IsSucceed);
        Assert.False(File.Exists(LocalPath("a")));

        Put("a?v=1", "whole");
        Assert.Equal(0, Store("a").SucceedLocation);
        Assert.Equal(-1, Store("a").SucceedLocation);
        // Shortened to 3 bytes, the stored file no longer fits its size, so it is fetched again
        // although its version is right.
        File.WriteAllText(LocalPath("a"), "who");
        Assert.Equal(0, Store("a").SucceedLocation);
        Assert.Equal("whole", File.ReadAllText(LocalPath("a")));

        File.WriteAllText(AssetPathControl.PATH_FILE_ASSET_URL_V2, "damaged");
        Assert.False(URLsControl.LoadUrlMap());
        // Nothing is written in between: a damaged map is reported once, and the next load of it
        // succeeds.
        Assert.True(URLsControl.LoadUrlMap());
    }

    [Fact]
    public void AFolderThatVanishesIsMadeAgainAndADamagedFileReplaced()
    {
        Remote["a?v=1"] = new Texture(3, 3).ToPng();
        Assert.Equal(0, Load().SucceedLocation);
        // A worker may still be writing after the load has ended; deleting the folder under it
        // would make the outcome depend on timing.
        RunUntil(static () => Workers.Busy == 0);
        Directory.Delete(AssetPathControl.PATH_FOLDER_DOCUMENT, recursive: true);
        Assert.Equal(0, Load().SucceedLocation);
        // The version still fits, but the text can't be decoded as a picture, so the load
        // complains and goes on to the server.
        File.WriteAllText(LocalPath("a"), "no picture any more");
        Assert.Equal(0, Load().SucceedLocation);
        Assert.Contains(Complaints, line => line.StartsWith("WWWFILE_FAILED_FROM_FILE:"));
        // Served from the device again, which shows that the damaged file was replaced by a
        // readable one.
        Assert.Equal(-1, Load().SucceedLocation);

        Data Load() => Ended(LoadFrom_File_or_Location(TYPE.Texture, LocalPath("a"), "v=1", [Net("a?v=1")], 0, ORDER.Default, null));
    }

    /// <summary>
    /// The names climb out of the folder with either kind of slash, pass through a link, or are
    /// ones that Windows treats specially: con is a device, and a final dot or space is dropped.
    /// </summary>
    [Theory]
    [InlineData("../../preferences.json")]
    [InlineData("a/../../../b")]
    [InlineData("con.i.bytes")]
    [InlineData("a\\..\\..\\..\\b")]
    [InlineData("link/a")]
    [InlineData("b. ")]
    public void NamesThatLeadElsewhereAreNeitherWrittenNorDeleted(string name)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Making links needs rights there.");
        string outside = Directory.CreateTempSubdirectory().FullName;
        // This file and the preferences are the targets: link/a leads to the one, the first name
        // to the other. Their text shows whether they were overwritten.
        File.WriteAllText(outside + "/a", "mine");
        File.WriteAllText(AppPaths.Persistent + "/preferences.json", "mine");
        Directory.CreateDirectory(AssetPathControl.PATH_FOLDER_IMAGE);
        Directory.CreateSymbolicLink(LocalPath("link"), outside);
        Put("a?v=1", "theirs");

        // The data is still handed over; only saving under such a name is refused.
        Assert.Equal("theirs", LoadFile(name, "v=1", Net("a?v=1")).Utf8);
        RemoveFile(LocalPath(name));
        AssetSharedUrlMapControl.AddDownloadMap(new Dictionary<string, string> { ["http://x/"] = "x/" + name });

        Assert.Equal("mine", File.ReadAllText(outside + "/a"));
        Assert.Equal("mine", File.ReadAllText(AppPaths.Persistent + "/preferences.json"));
        Assert.Equal(2, Directory.GetFiles(AppPaths.Persistent, "*", SearchOption.AllDirectories).Length); // the other one through the link
        // The shared map takes link/a but turns the other five names away.
        Assert.Equal(name == "link/a", AssetSharedUrlMapControl.TryGetValue("http://x/", out _));
        Directory.Delete(outside, recursive: true);
    }

    [Fact]
    public void StoppingAllLoadsSilencesThemButTheirFilesStillArrive()
    {
        Put("a?v=1", "one");
        bool isAnswered = false;
        LoadFrom_File_or_Location(TYPE.Bytes, LocalPath("a"), "v=1", [Net("a?v=1")], 0, ORDER.Default, _ => isAnswered = true);
        StopTasks();
        // Nothing counts as waiting any more, though the download itself goes on and is saved
        // below.
        Assert.Equal(0, GetLoadWaitCount());
        RunUntil(() => FileExists(LocalPath("a"), "v=1"));
        // Checked only after the file has arrived, when an answer that was not silenced would have
        // had its chance.
        Assert.False(isAnswered);
    }
}
