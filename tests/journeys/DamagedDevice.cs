/*
 * Whole runs of the game are restarted with files damaged in between, to see whether the account
 * survives and what the player is told. RestartToLogos takes the damaging step as a callback, and
 * ReachLobby then plays on and returns the messages shown.
 */
using System.Text;
using Glimmerix.Accounts;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>What a player keeps on the device gets damaged between two starts.</summary>
public sealed class DamagedDevice
{
    [Theory]
    [InlineData("preferences.json", "cut")]
    [InlineData("preferences.json", "no UTF-8")]
    [InlineData("secrets.json", "empty")]
    [InlineData("secrets.json", "one letter")]
    public void TheAccountOutlivesOneDamagedFile(string name, string damage)
    {
        using var game = GameRun.Seasoned();
        long player = Client.userObjectID;
        game.RestartToLogos(() =>
        {
            string path = $"{AppPaths.Persistent}/{name}";
            byte[] file = File.ReadAllBytes(path);
            // Latin-1 maps each byte to one character, so the index in the text is also the index
            // in the file. Adding 4 skips the quote, colon, space and quote, up to the first
            // letter of a value.
            int letter = Encoding.Latin1.GetString(file).IndexOf("\": \"", StringComparison.Ordinal) + 4;
            // 0xD2 announces a second byte that a plain letter cannot be. Flipping the lowest bit
            // instead leaves readable text with one wrong letter.
            file[letter] = damage == "no UTF-8" ? (byte)0xD2 : (byte)(file[letter] ^ 1);
            File.WriteAllBytes(path, damage switch { "cut" => file[..(file.Length / 2)], "empty" => [], _ => file });
        });

        game.ReachLobby();
        Assert.Equal((player, true), (Client.userObjectID, LoginControl.IsLogined));
    }

    [Fact]
    public void WhoseDiskTakesNothingIsToldSoAndGoesOnOnceItDoes()
    {
        using var game = GameRun.FirstStart(hasDownloads: false);
        string folder = AssetPathControl.PATH_FOLDER_VIDEO.TrimEnd('/');
        // With a file of that name in place, the folder cannot be created.
        AtomicFile.Write(folder, "A file stands where a folder should be."u8);
        game.GoOnUntil(() => game.Shows("device has space left"), GameRun.NewName);
        Assert.NotEmpty(Absences.Take());
        File.Delete(folder);
        game.ReachLobby();
    }

    [Fact]
    public void WhoHasLostFileAndCopyIsToldOnceBeforeANewAccountIsMade()
    {
        using var game = GameRun.Seasoned();
        string warning = LocaleControl.GetString(LocaleCodes.DEVICE_STORAGE_LOST_MSG);
        game.RestartToLogos(static () =>
        {
            // The pattern also matches the copies beside the file, so nothing is left to restore
            // from.
            foreach (string file in Directory.GetFiles(AppPaths.Persistent, "secrets.json*"))
                File.WriteAllText(file, "{");
        });

        Assert.Contains(game.ReachLobby(), said => said.Contains(warning));
        game.RestartToLogos();
        Assert.DoesNotContain(game.ReachLobby(), said => said.Contains(warning));
    }
}
