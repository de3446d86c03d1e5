/*
 * Checks the translation between packaged folder names and those of an installation, first on
 * paths as text, then on real folders. Each test instance works in its own temporary folder, which
 * Dispose deletes with whatever the renaming has left there.
 */
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class ChangeFolderNameTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("glimmerix").FullName;
    readonly ChangeFolderName names = new();

    public void Dispose() => Directory.Delete(root, recursive: true);

    /// <summary>
    /// Folder names found in the tables are swapped one by one; unknown ones such as "a" and the
    /// file name itself stay. Installed paths begin with one slash, have no doubled ones and none
    /// at the end.
    /// </summary>
    [Theory]
    [InlineData("gx/image/emblem/loading.csv", "/asiudgasg/asodhsg/aweoijs/loading.csv")]
    [InlineData("soundfx/easy.a.bytes", "/aweoihsg/easy.a.bytes")]
    [InlineData("bgm/bgm_main.a.bytes", "/yhiujhtghuhyth/bgm_main.a.bytes")]
    [InlineData("sync/sync.seq", "/ehdhxnm/sync.seq")]
    [InlineData("tutorial/tutorial.seq", "/oiuio/tutorial.seq")]
    [InlineData("video/title_24.webm", "/soidhskd/title_24.webm")]
    [InlineData("a\\b//c/", "/a/b/c")]
    [InlineData("", "")]
    public void PackagedFilesHaveTheirPlaceInTheDataFolder(string packaged, string installed)
    {
        Assert.Equal(installed, names.Conversion(packaged, originToChaos: true));
        // The way back also yields a leading slash, which is cut off before comparing, except for
        // the empty path, which has none.
        Assert.Equal(packaged, names.Conversion(installed, originToChaos: false)[(packaged == "" ? 0 : 1)..], pathComparer);
    }

    /// <summary>
    /// Compares the parts between separators, since the kind and number of slashes do not survive
    /// the round trip. Made without a hash function, so it serves for equality but not for sets or
    /// dictionaries.
    /// </summary>
    static readonly IEqualityComparer<string> pathComparer = EqualityComparer<string>.Create(
        (a, b) => a!.Split('/', '\\').Where(part => part != "").SequenceEqual(b!.Split('/', '\\').Where(part => part != "")));

    [Fact]
    public void RenamesAnOldInstallationFromTheInsideOut()
    {
        Directory.CreateDirectory(Path.Join(root, "gx/image/kept"));
        Directory.CreateDirectory(Path.Join(root, "gx/video"));
        // Occupies the name that "video" would get, so that this folder has to stay as it is while
        // its parent is still renamed.
        Directory.CreateDirectory(Path.Join(root, "gx/soidhskd"));
        File.WriteAllText(Path.Join(root, "gx/image/kept/file"), "");
        Assert.True(names.CheckRootFolderName(root, forced: false));

        names.RecursiveChangeFolderName(root, isChangeChaos: true);
        Assert.True(File.Exists(Path.Join(root, "asiudgasg/asodhsg/kept/file")));
        Assert.True(Directory.Exists(Path.Join(root, "asiudgasg/video")), "its new name was taken");
        // False means that no old names are left to change; forced answers true regardless.
        Assert.False(names.CheckRootFolderName(root, forced: false));
        Assert.True(names.CheckRootFolderName(root, forced: true));
    }

    [Fact]
    public void TablesOfUnequalLengthAreRefused()
    {
        Directory.CreateDirectory(Path.Combine(root, "a"));
        // The same folder passes with tables of equal length, so the refusal below is due to the
        // missing counterpart of "b".
        Assert.True(new ChangeFolderName(["a", "b"], ["x", "y"]).CheckRootFolderName(root, forced: true));
        bool toConsole = Log.ToConsole;
        Log.ToConsole = false;
        Assert.False(new ChangeFolderName(["a", "b"], ["x"]).CheckRootFolderName(root, forced: true));
        Log.ToConsole = toConsole;
    }
}
