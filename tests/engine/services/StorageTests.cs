/*
 * Checks what the engine keeps on disk: replaced files, preferences, value files shared by
 * processes, secrets and packaged files. The constructor points AppPaths at a fresh folder for
 * each case, and Dispose points it back at the common home. Reload makes a static store read its
 * file again, which is how the tests tell what was saved from what was merely in memory.
 */
using System.Runtime.Versioning;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// The new Guid gives each case an empty folder, which the tests that list its files count on.
    /// </summary>
    readonly string home = Directory.CreateDirectory($"{TestProcess.Folder}/{Guid.NewGuid():N}").FullName;

    public StorageTests() => AppPaths.UseHome(home);

    public void Dispose()
    {
        AppPaths.UseHome($"{TestProcess.Folder}/home");
        Log.ToConsole = true;
    }

    /// <summary>Windows refuses both until the reader is done.</summary>
    [Fact]
    public void AFileThatIsBeingReadCanBeReplacedAndDeleted()
    {
        string file = home + "/a";
        File.WriteAllText(file, "old");
        WhileItIsRead(() => AtomicFile.Write(file, "new"u8));
        Assert.Equal("new", File.ReadAllText(file));
        WhileItIsRead(() => AtomicFile.Delete(file));
        // This also shows that the write has left no temporary file behind.
        Assert.Empty(Directory.GetFiles(home));

        void WhileItIsRead(Action change)
        {
            // OpenRead shares the file for reading only. The change starts while the reader is
            // open and has to hold out for the 100 ms until the task lets go.
            FileStream reader = File.OpenRead(file);
            var reading = Task.Run(async () =>
            {
                await Task.Delay(100);
                reader.Dispose();
            });
            change();
            reading.Wait();
        }
    }

    [Fact]
    public void PreferencesComeBackWithTheirTypes()
    {
        Preferences.SetInt("n", int.MinValue);
        Preferences.SetFloat("whole", 2);
        Preferences.SetFloat("small", 1e-20f);
        // NaN is no JSON number, so it isn't kept and reads as the default, 7.
        Preferences.SetFloat("none", float.NaN);
        // The text ends in half a surrogate pair, which UTF-8 can't hold; it comes back as U+FFFD.
        Preferences.SetString("123_한국어 \"key\"", "줄1\n😀\uD83D");
        Preferences.SetString("gone", "x");
        Preferences.DeleteKey("gone");
        Preferences.Save();
        Preferences.SetInt("unsaved", 1);
        Preferences.Reload();

        Assert.Equal(int.MinValue, Preferences.GetInt("n"));
        Assert.Equal((2, 1e-20f, 7), (Preferences.GetFloat("whole"), Preferences.GetFloat("small"), Preferences.GetFloat("none", 7)));
        // A whole 2 is still a float after the reload, so asking for an int gives the default, 9.
        Assert.Equal(9, Preferences.GetInt("whole", 9));
        Assert.Equal("줄1\n😀\uFFFD", Preferences.GetString("123_한국어 \"key\""));
        Assert.Equal((false, false, "d"), (Preferences.HasKey("gone"), Preferences.HasKey("unsaved"), Preferences.GetString("gone", "d")));
    }

    /// <summary>
    /// In the cut-off text the entry "a" is complete, yet it isn't rescued: the file counts as
    /// damaged as a whole. Its content moves to the name with ".damaged" while the new value "b" is
    /// saved as usual.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\": 1, \"b")]
    [InlineData("[1]")]
    public void DamagedPreferencesReadAsEmptyAndAreKept(string content)
    {
        Log.ToConsole = false;
        string path = AppPaths.Persistent + "/preferences.json";
        File.WriteAllText(path, content);
        Preferences.SetInt("b", 2);
        Preferences.Save();
        Preferences.Reload();

        Assert.Equal((false, 2), (Preferences.HasKey("a"), Preferences.GetInt("b")));
        Assert.Equal(content, File.ReadAllText(path + ".damaged"));
    }

    /// <summary>As after a start by another user, or while a drive fails. The links lead to a file that can only be seen.</summary>
    [Fact]
    public void ValuesThatCannotBeReadAreNeitherEmptyNorDamaged()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such file.");
        string[] files = [home + "/values", home + "/values.copy"];
        // The link can be opened, but a read from its start fails, as no memory is mapped there.
        // The copy is linked too, so falling back to it doesn't help either.
        foreach (string file in files)
            File.CreateSymbolicLink(file, "/proc/self/mem");

        Assert.Throws<IOException>(() => new ValueFile(files[0]));
        // Both names are still there and no other: a file that can't be read now may be whole, so
        // it mustn't be set aside as damaged.
        Assert.Equal(files, Directory.GetFiles(home).Order());
    }

    [Fact]
    public void ASaveThatFailsKeepsTheOldFileAndIsTriedAgain()
    {
        Preferences.SetInt("a", 1);
        Preferences.Save();
        Log.ToConsole = false;
        // A folder with the name of the temporary file makes the save fail before the old file is
        // touched.
        string blocked = Directory.CreateDirectory(AppPaths.Persistent + "/preferences.json.new").FullName;
        Preferences.SetInt("a", 2);
        Preferences.Save();
        Assert.Contains("\"a\": 1", File.ReadAllText(AppPaths.Persistent + "/preferences.json"));

        Directory.Delete(blocked);
        // Nothing is set in between, so the failed save must have left the value 2 marked as
        // unsaved.
        Preferences.Save();
        Preferences.Reload();
        Assert.Equal(2, Preferences.GetInt("a"));
    }

    [Fact]
    public void OfTwoProcessesEachWritesOnlyWhatItHasChanged()
    {
        string path = home + "/values";
        // Both open before there is a file. In the end idle still has its old 0 in memory, but
        // that was written by its first save, so the second writes just the volume and doesn't
        // bring back the key that player removed.
        ValueFile player = Open(), idle = Open();
        player.Put("old", 1);
        player.Save();
        idle.Put("old", 0);
        idle.Put("language", 1);
        idle.Save();
        player.Put("account", "winnie");
        player.Remove("old");
        player.Save();
        idle.Put("volume", 0.5f);
        idle.Save();

        ValueFile next = Open();
        Assert.Equal(("winnie", 1, 0.5f, null), (next.Find("account"), next.Find("language"), next.Find("volume"), next.Find("old")));

        ValueFile Open() => new(path);
    }

    [Fact]
    public void SecretsLastAndOnlyTheirOwnerReadsThem()
    {
        SecureStore.Set("token", "päss");
        SecureStore.Set("old", "x");
        SecureStore.Delete("old");
        SecureStore.Reload();

        // A deleted secret and one that was never set both read as empty text.
        Assert.Equal(("päss", "", ""), (SecureStore.Get("token"), SecureStore.Get("old"), SecureStore.Get("never")));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(AppPaths.Persistent + "/secrets.json"));
    }

    /// <summary>
    /// In the third case exit passes on the success of echo, so the exit code alone doesn't show
    /// that the ring gave no usable answer.
    /// </summary>
    [Theory]
    [InlineData("exit 1")]
    [InlineData("echo There is no bus. >&2; exit 1")]
    [InlineData("echo damaged; exit")]
    [UnsupportedOSPlatform("windows")]
    public void ASecretLeavesTheKeyRingAsSoonAsThatOpensAndNeverComesBackFromIt(string refusal)
    {
        SecureStore.Set("token", "päss");
        using var ring = new OldKeyRing(refusal);
        // An empty text alone would look like a secret that was never set; IsKeptBack tells that
        // the ring is holding it back.
        Assert.Equal(("", "", true), (SecureStore.Get("other"), SecureStore.Get("token"), SecureStore.IsKeptBack("token")));

        ring.Open();
        Assert.Equal((false, "päss"), (SecureStore.IsKeptBack("token"), SecureStore.Get("token")));
        ring.Close();
        SecureStore.Reload();
        // The ring is closed again, so the secret must have been copied out of it at the read
        // before.
        Assert.Equal("päss", SecureStore.Get("token"));

        ring.Open();
        SecureStore.Delete("token");
        SecureStore.Reload();
        // The ring is open here, so an old entry in it could be found; the deletion has to hold
        // against that too.
        Assert.Equal((false, ""), (SecureStore.IsKeptBack("token"), SecureStore.Get("token")));
    }

    [Fact]
    public void AHomeOfItsOwnLetsGoOfTheWindowsUser()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Only Windows ties secrets to its users");
        AppPaths.UsePlatformFolders();
        string tied = OwnerCipher.Encipher("päss");
        AppPaths.UseHome(home);
        var file = new ValueFile(AppPaths.Persistent + "/secrets.json");
        // The enciphered text is put in directly, so the file looks as if it came from the time
        // before the home was changed.
        file.Put("token", tied);
        file.Save();

        Assert.NotEqual("päss", tied);
        Assert.Equal("päss", SecureStore.Get("token"));
        // The Get above has to come first: it is the read that replaces the tied text in the file
        // by the plain one.
        Assert.Contains("päss", File.ReadAllText(AppPaths.Persistent + "/secrets.json"));
    }

    /// <summary>
    /// A leading slash still means the packaged folder, not the root. "../packaged-too/secret.txt"
    /// leads to a folder whose path begins with the same letters as the packaged one, so comparing
    /// beginnings without a separator would let it through.
    /// </summary>
    [Theory]
    [InlineData("in/file.txt", true)]
    [InlineData("/in/file.txt", true)]
    [InlineData("in/../in/file.txt", true)]
    [InlineData("../secret.txt", false)]
    [InlineData("in/../../secret.txt", false)]
    [InlineData("../packaged-too/secret.txt", false)]
    [InlineData("", false)]
    public void PackagedFilesEndAtTheirFolder(string path, bool found)
    {
        string before = AppPaths.Packaged;
        Write("packaged/in/file.txt");
        Write("packaged-too/secret.txt");
        Write("secret.txt");
        AppPaths.Packaged = home + "/packaged";
        try
        {
            Assert.Equal(found, PackagedFiles.Exists(path));
            if (found)
                Assert.Equal("text", PackagedFiles.ReadText(path));
            else
                Assert.Throws<FileNotFoundException>(() => PackagedFiles.ReadText(path));
        }
        finally
        {
            AppPaths.Packaged = before;
        }

        void Write(string file)
        {
            Directory.CreateDirectory(Path.GetDirectoryName($"{home}/{file}")!);
            File.WriteAllText($"{home}/{file}", "text");
        }
    }
}
