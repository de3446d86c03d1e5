using Glimmerix.Server;

namespace Glimmerix.Tests;

public sealed class PictureTests : IDisposable
{
    static readonly Picture Dot =
        new("dot", 64, 64, """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><circle r="6"/></svg>""");

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory, InlineData(0.0), InlineData(0.5), InlineData(0.999)]
    public async Task APictureThatWasCutShortIsDrawnAnew(double kept)
    {
        string path = await Start();
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllBytes(path, whole[..(int)(whole.Length * kept)]);
        Assert.Equal(whole, File.ReadAllBytes(await Start()));
    }

    [Fact]
    public async Task AWholePictureIsNeverDrawnAgain()
    {
        var longAgo = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        File.SetLastWriteTimeUtc(await Start(), longAgo);
        string unfinished = Gallery.Unfinished(Path.Combine(folder, "pictures", "dot.png"));
        File.WriteAllText(unfinished, "");
        File.SetLastWriteTimeUtc(unfinished, longAgo);
        Assert.Equal(longAgo, File.GetLastWriteTimeUtc(await Start()));
        Assert.False(File.Exists(unfinished));
    }

    /// <summary>Whoever has it first reads it while the others still draw.</summary>
    [Fact]
    public async Task PicturesThatLookAlikeAreDrawnAtOnceWithoutTakingEachOthersFile()
    {
        var gallery = new Gallery(folder, CancellationToken.None);
        await Task.WhenAll(Enumerable.Range(0, 400).Select(place => Task.Run(async () =>
        {
            Picture dot = Dot with { Width = 64 + place / 8 };
            string path = await gallery.Hang(dot).Path.Value;
            for (int look = 0; look < 20; look++)
                Assert.True(File.Exists(path));
        })));
    }

    Task<string> Start()
    {
        var gallery = new Gallery(Path.Combine(folder, "pictures"), CancellationToken.None);
        gallery.ClearAway();
        return gallery.Hang(Dot).Path.Value;
    }
}
