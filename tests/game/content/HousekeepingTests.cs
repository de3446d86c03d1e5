using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Tests.App;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests.Content;

/// <summary>What goes from the device and what stays.</summary>
public class HousekeepingTests : GameStage
{
    /// <summary>Files of a folder, named after their age in days, from the oldest on.</summary>
    string Fill(int files)
    {
        string folder = $"{PATH_FOLDER_SOUND}{files}/";
        Directory.CreateDirectory(folder);
        for (int age = files; age > 0; age--)
        {
            File.WriteAllText(folder + age, "12345");
            File.SetLastWriteTime(folder + age, DateTime.Now.AddDays(-age).AddMinutes(1));
        }

        return folder;
    }

    static int[] AgesIn(string folder) =>
        [.. Directory.GetFiles(folder).Select(static file => int.Parse(Path.GetFileName(file))).OrderDescending()];

    [Theory]
    [InlineData(60, 4, 50, 10)]
    [InlineData(50, 4, 50, 0)]
    [InlineData(51, 4, 50, 2)] // A file and the record of its version go together.
    [InlineData(12, 11, 10, 0)] // There are not so many after the oldest.
    public void TheOldestSongsGoButForSome(int files, int startPos, int saveFile, int gone)
    {
        string folder = Fill(files);
        FileInfo[]? offered = GetFileInfoOld(folder, startPos, saveFile);
        DeleteFileOld(folder, startPos, saveFile);
        Assert.Equal(
            Enumerable.Range(1, files).Reverse().Where((_, place) => place < startPos || place >= startPos + gone), AgesIn(folder));

        // GetFileInfoOld, unlike DeleteFileOld, keeps the oldest ones on top of the newest.
        int[]? ages = offered?.Select(static file => int.Parse(file.Name)).ToArray();
        Assert.Equal(gone == 10 ? [56, 55, 54, 53, 52, 51] : null, ages);
    }

    [Fact]
    public void NewsGoAfterSoManyWholeDays()
    {
        string folder = Fill(20);
        DeleteFilePeriod(folder, 0);
        Assert.Equal(20, AgesIn(folder).Length);
        DeleteFilePeriod(folder, 14);
        Assert.Equal(15, AgesIn(folder)[0]);
    }

    [Fact]
    public void SizesCountWhatLiesBelowAndAMissingFolderIsEmpty()
    {
        Fill(3);
        Fill(4);
        Assert.Equal(35, GetDirSize(PATH_FOLDER_SOUND));
        Assert.Equal(0, GetDirSize(PATH_FOLDER_VIDEO));
        Assert.Equal(0, GetFileSize(null));
    }

    [Fact]
    public void NothingIsLeftAfterUninstalling()
    {
        Preferences.SetInt("any", 1);
        Fill(1);
        Uninstall();
        Assert.False(Preferences.HasKey("any") || Directory.Exists(PATH_FOLDER_DOCUMENT));
    }

    /// <summary>Packaged files copied out of an expansion file are found by those who read them there.</summary>
    [Fact]
    public void FilesOfAnExpansionFileLandWhereTheyAreLookedFor()
    {
        string packagedBefore = AppPaths.Packaged;
        AppPaths.Packaged = $"{AppPaths.Cache}/{Glimmerix.App.ProjectInfo.ETCInfo.GetPackageName()}.obb";
        try
        {
            Assert.True(IsAndroidOBBPath());
            string[] names = [.. AssetPathControl.STREAMING_ASSET_RESOURCE];
            foreach (string name in names)
                AtomicFile.Write($"{AppPaths.Packaged}/{name}", "x"u8);

            CopyResult[] copies = Copy([.. names, "not/there"]);
            Assert.Equal(
                (CopyResult.RESULT.UNKNOWN, names.Length),
                (copies[^1].result, copies.Count(static copy => copy.result == CopyResult.RESULT.CHANGE)));
            Assert.All(
                [
                    PATH_BUILTIN_OBBPATH_BGM + BGM_MAIN, PATH_BUILTIN_OBBPATH_SOUNDFX + SOUND_SELECT, PATH_BUILTIN_OBBPATH_EMBLEM_CSV,
                    AssetPathControl.VIDEO_BUILTIN_TITLE_OBB,
                ],
                static path => Assert.True(File.Exists(path), path));

            // Once all are there, they are copied only for a new version of the game.
            Copy(names);
            File.Delete(PATH_BUILTIN_OBBPATH_BGM + BGM_MAIN);
            Assert.Equal(
                [CopyResult.RESULT.CREATE],
                Copy(names).Select(static copy => copy.result).Where(static result => result != CopyResult.RESULT.EXIST));
        }
        finally
        {
            AppPaths.Packaged = packagedBefore;
        }
    }

    CopyResult[] Copy(string[] names)
    {
        CopyResult[]? copies = null;
        CopyToPersistentDataPathFromStreamingAsset(names, results => copies = results);
        StepUntil(() => copies != null);
        return copies!;
    }
}
