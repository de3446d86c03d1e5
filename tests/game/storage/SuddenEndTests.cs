/*
 * Checks that killing a game leaves no half-written file and no record newer than its file. Ten
 * homes go through ten rounds; in each round the games of all homes run side by side, are killed
 * after a random delay, and their files are read back. The homes are kept between rounds, so later
 * games overwrite what earlier ones left.
 */
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Files;

/// <summary>Ends a game a hundred times while it stores files and their versions, and looks at what it left.</summary>
public sealed class SuddenEndTests : FileStage
{
    const int Games = 10, Ends = 10;

    [Fact]
    public async Task EveryFileIsWholeOrAbsentAndNeverOlderThanItsRecord()
    {
        string[] homes = [.. Enumerable.Range(0, Games).Select(i => Directory.CreateDirectory($"{AppPaths.Persistent}/game{i}").FullName)];
        var random = new Random(7);
        int found = 0;
        for (int end = 0; end < Ends; end++)
        {
            // Round 3 starts at version 3000, for example, above what the round before is expected
            // to have reached.
            await Task.WhenAll(homes.Select(home => StoringGame.RunAndKillAsync(home, firstVersion: end * 1000, random.Next(100))));
            foreach (string home in homes)
            {
                AppPaths.UseHome(home);
                WWWFile.LoadVersionInfo();
                foreach (string path in Enumerable.Range(0, StoringGame.FileCount).Select(StoringGame.PathOf).Where(File.Exists))
                {
                    string text = File.ReadAllText(path);
                    // The first line tells which version the file claims to be, and the whole text
                    // is rebuilt from it, so a cut or mixed file differs.
                    int version = int.Parse(text[..text.IndexOf('\n')]);
                    Assert.Equal(StoringGame.Content(version), text);
                    // A record may be missing or lag behind: a file of version 1005 may have
                    // v=1003, but not v=1006.
                    if (WWWFile.ReadVersion(WWWFile.MakeVersionPath(path)) is { } recorded)
                        Assert.InRange(int.Parse(recorded["v=".Length..]), 0, version);

                    found++;
                }
            }
        }

        // At least 100 files must have been examined, or the test could pass with next to nothing
        // stored.
        Assert.InRange(found, Games * Ends, int.MaxValue);
        Assert.Empty(Complaints);
    }
}
