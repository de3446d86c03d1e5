/*
 * Tests how the game decides whether a local file is current, and which local file belongs to an
 * address. The first tests cover version records: asking for them, saving and reloading them, and
 * taking them over from ".ver" files. The later ones cover the shared map from addresses to files,
 * the status of a download, and files built into the program. Calling LoadVersionInfo or
 * AssetSharedUrlMapControl.Open again plays the part of a restart, since both read back what was
 * saved.
 */
using Glimmerix.Engine;
using Glimmerix.Storage;
using static Glimmerix.Storage.WWWFile;

namespace Glimmerix.Tests.Files;

public sealed class VersionTests : FileStage
{
    /// <summary>
    /// Writes the file without recording a version, and creates its folder first because names such
    /// as "deep/b" have one of their own.
    /// </summary>
    static void WriteLocal(string name, string text = "x")
    {
        Directory.CreateDirectory(Path.GetDirectoryName(LocalPath(name))!);
        File.WriteAllText(LocalPath(name), text);
    }

    [Fact]
    public void OnlyAFileWithItsRecordIsCurrentAndAskingRecordsNothing()
    {
        WriteLocal("a");
        // Asked twice, because the first question must not leave a record that makes the second
        // one succeed.
        for (int i = 0; i < 2; i++)
            Assert.False(FileExists(LocalPath("a"), "v=1"));
        // Without a version, it is enough that the file is there.
        Assert.True(FileExists(LocalPath("a"), version: null));

        UpdateVersionInfo(MakeVersionPath(LocalPath("a")), "v=1");
        Assert.True(FileExists(LocalPath("a"), "v=1"));
        RemoveFile(LocalPath("a"));
        Assert.False(FileExists(LocalPath("a"), "v=1"));
    }

    [Fact]
    public void RecordsOutliveTheProgramAndAreSavedDuringLongDownloadsToo()
    {
        WriteLocal("a");
        UpdateVersionInfo(MakeVersionPath(LocalPath("a")), "v=1");
        SaveVersionInfo();
        // Reads the records back from disk, as the next start of the program would.
        Assert.True(LoadVersionInfo());
        Assert.True(FileExists(LocalPath("a"), "v=1"));

        // A killed game saves nothing at its end.
        UpdateVersionInfo(MakeVersionPath(LocalPath("a")), "v=2");
        string file = AssetPathControl.PATH_FOLDER_DATA + VersionFileName;
        byte[] before = File.ReadAllBytes(file);
        // Nothing here calls SaveVersionInfo for v=2; the updates made by the stepped frames have
        // to write the file.
        RunUntil(() => !File.ReadAllBytes(file).SequenceEqual(before));
        LoadVersionInfo();
        Assert.True(FileExists(LocalPath("a"), "v=2"));

        File.WriteAllText(file, "damaged");
        Assert.False(LoadVersionInfo());
        Assert.Contains(Complaints, line => line.Contains(VersionFileName));
    }

    [Fact]
    public void VersionsBesideTheFilesOfAnOldInstallationAreTakenOver()
    {
        foreach (string name in (string[])["a", "deep/b", "c"])
        {
            WriteLocal(name);
            // "c" gets an empty companion, which must not count as a version.
            WriteLocal(name + ".ver", name == "c" ? "" : "v=1");
        }

        LoadOldVersionFileAsync();
        RunUntil(() => !IsLoadingOldVersionFile);
        // FileExists also accepts a version beside the file, as "late" shows below. With the
        // companions deleted, only versions that were taken over can answer.
        foreach (string companion in Directory.GetFiles(AssetPathControl.PATH_FOLDER_DOCUMENT, "*.ver", SearchOption.AllDirectories))
            File.Delete(companion);
        Assert.Equal((true, true, false), (Exists("a"), Exists("deep/b"), Exists("c")));

        // Some files still get their version beside them.
        WriteLocal("late");
        WriteLocal("late.ver", "v=1");
        Assert.True(Exists("late"));

        static bool Exists(string name) => FileExists(LocalPath(name), "v=1");
    }

    [Fact]
    public void OneAddressHasOneLocalCopyAlsoAfterAPackBroughtIt()
    {
        DownloadPath first = AssetPathControl.ToImagePath("http://x/a.png?v=7", AssetPathControl.PATH_FOLDER_IMAGE_CARD, "100", "_s");
        DownloadPath second = AssetPathControl.ToImagePath("http://x/a.png?v=7", AssetPathControl.PATH_FOLDER_IMAGE_ICON, "200");
        // The name is made of folder, id, suffix and ".i.bytes", and the version is taken from the
        // query of the address.
        Assert.Equal(
            (AssetPathControl.PATH_FOLDER_IMAGE_CARD + "100_s.i.bytes", "v=7", false), (first.FilePath, first.Version, first.IsLinked));
        // The same address asked for with another folder and id leads to the first file and is
        // marked as linked.
        Assert.Equal((first.FilePath, true), (second.FilePath, second.IsLinked));

        // Two packs, one after the other, as two content updates of one run bring them.
        WriteLocal("packed");
        // Both addresses are looked up after the loop, so saving the second pack must keep what
        // the first one brought.
        for (int pack = 0; pack < 2; pack++)
        {
            AssetSharedUrlMapControl.AddDownloadMap(new Dictionary<string, string> { [$"http://x/{pack}?v=3"] = "asodhsg/packed" });
            AssetSharedUrlMapControl.UpdateDownloadMapVersionInfo();
            AssetSharedUrlMapControl.Save();
            AssetSharedUrlMapControl.ClearDownloadMap();
        }

        // Reads the map again, so the answers below come from what was saved.
        AssetSharedUrlMapControl.Open();
        for (int pack = 0; pack < 2; pack++)
        {
            // The path given by the caller gives way to the file that the map has for this
            // address.
            var path = new DownloadPath(TYPE.Bytes, $"http://x/{pack}?v=3", LocalPath("elsewhere"), "v=3", shared: true);
            Assert.Equal((LocalPath("packed"), true), (path.FilePath, path.IsLinked));
            Assert.Equal(DownloadPath.STATUS.Linked, path.CheckStatus(path.Url, urlChecker: null, duplicationChecker: null));
        }
    }

    [Fact]
    public void RowsThatSharedAFilePartWhenOneGetsAnotherPicture()
    {
        // With one address, both rows use file "a". After the first row changes its picture, one
        // run passes unchecked, and in the following run the second row has its own file "b".
        Assert.Equal([LocalPath("a"), LocalPath("a")], Run("old", "old"));
        Run("new", "old");
        Assert.Equal([LocalPath("a"), LocalPath("b")], Run("new", "old"));

        string?[] Run(string first, string second)
        {
            // Each call loads the map, adds its rows and saves, so one call builds on the result
            // of the one before.
            AssetSharedUrlMapControl.Open();
            DownloadPath[] rows = [Row(first, "a"), Row(second, "b")];
            foreach (DownloadPath row in rows)
                AssetSharedUrlMapControl.AddDownloadMap(row.Url, row.FilePath!);
            AssetSharedUrlMapControl.Save();
            return [.. rows.Select(static row => row.FilePath)];
        }

        DownloadPath Row(string picture, string file) => new(TYPE.Bytes, $"http://x/{picture}?v=1", LocalPath(file), "v=1", shared: true);
    }

    [Fact]
    public void AListOfDownloadsLeavesOutWhatIsThereDoubledOrForbidden()
    {
        WriteLocal("here");
        HashSet<string> list = [];
        Assert.Equal(
            [
                DownloadPath.STATUS.AlreadyExists, DownloadPath.STATUS.NotInstalled, DownloadPath.STATUS.Duplicated,
                DownloadPath.STATUS.InvalidUrl,
            ],
            new[] { "here", "gone", "GONE", "bad" }.Select(StatusOf));

        // The address is in lower case but the local path keeps the given name. "GONE" therefore
        // repeats the address of "gone" and is found in the list as a duplicate.
        DownloadPath.STATUS StatusOf(string name)
        {
            string url = "http://x/" + name.ToLowerInvariant();
            return new DownloadPath(TYPE.Bytes, url, LocalPath(name)).CheckStatus(url, url => !url.Contains("bad"), list);
        }
    }

    /// <summary>
    /// A built-in version is "b=" followed by exactly the current number. A leading space or a
    /// capital B is enough to refuse it, and null is no built-in version either.
    /// </summary>
    [Theory]
    [InlineData("b=12", true)]
    [InlineData("b=13", false)]
    [InlineData(" b=12", false)]
    [InlineData("B=12", false)]
    [InlineData("b=x", false)]
    [InlineData(null, false)]
    public void PackedFilesAreKnownByTheirVersion(string? version, bool isBuiltIn)
    {
        // This value is static, so it is set back to 0 at the end of the test.
        Location.BuiltInVersion = 12;
        Assert.Equal(isBuiltIn, Location.IsBuiltIn(version));
        // Only "b=x" has the right prefix with something that isn't a number, and that is
        // reported. A different number such as 13 is refused silently.
        Assert.Equal(version == "b=x" ? 1 : 0, Complaints.Count);

        var path = new DownloadPath(TYPE.Bytes, "http://x/a", AssetPathControl.PATH_FOLDER_DOCUMENT + "sync.seq", version);
        // A built-in file is offered first from a file address, other versions from elsewhere.
        Assert.Equal(isBuiltIn, FileUrl.Is(path.Locations[0].url));
        Location.BuiltInVersion = 0;
    }
}
