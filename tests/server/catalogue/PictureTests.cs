/*
 * Checks how drawn pictures are kept on disk: when they are drawn, reused, drawn again and cleared
 * away. Start acts like a server that comes up: it opens the archive, hangs one picture, clears
 * away and asks for the file, so calling it twice imitates a restart on the same folder. Other
 * tests use Gallery, Archive or Media directly to provoke races, deleted files and failed writes.
 * The last test draws nothing and looks for unreadable words in the drawings.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using Microsoft.Extensions.Logging.Abstractions;

namespace Glimmerix.Tests;

public sealed class PictureTests : IDisposable
{
    static readonly Picture dot =
        new("dot", 64, 64, """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><circle r="6"/></svg>""");

    /// <summary>
    /// Each test has its own folder, so the files that one leaves or deletes don't matter to
    /// another.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory, InlineData(0.0), InlineData(0.5), InlineData(0.999)]
    public async Task APictureThatWasCutShortIsDrawnAnew(double kept)
    {
        string path = await Start();
        byte[] whole = File.ReadAllBytes(path);
        // The cast rounds down, so even 0.999 loses at least one byte: of 500 bytes 499 are kept.
        File.WriteAllBytes(path, whole[..(int)(whole.Length * kept)]);
        // Comparing all bytes also demands that the same picture is drawn the same way twice.
        Assert.Equal(whole, File.ReadAllBytes(await Start()));
    }

    /// <summary>Otherwise a reworded comment would make every player download all pictures again.</summary>
    [Theory, InlineData("Painter"), InlineData("Lettering"), InlineData("Camera")]
    public void AVersionHoldsNoComment(string file) => Assert.DoesNotContain("// ", Versions.Code(file));

    /// <summary>Other servers use the folder too.</summary>
    [Fact]
    public async Task WhatIsNeededIsNeverDrawnAgainAndWhatNobodyHasNeededForAWeekGoes()
    {
        string path = await Start();
        // A PNG ends with a closing chunk of 12 bytes. A file of just these passes for finished,
        // and its odd content shows later whether it was drawn again.
        byte[] mark = File.ReadAllBytes(path)[^12..];
        File.WriteAllBytes(path, mark);
        // This is the ending of a file whose drawing has begun. In the list below such a file
        // stays when new and goes after two hours, while a finished one stays for six days and
        // goes after eight. Names of another form stay at any age, for they aren't the archive's
        // to delete.
        string begun = $".png.{Guid.NewGuid():N}";
        (string Path, int Hours, bool Stays)[] files =
        [
            (path, 1000, true), (Drawn('a', ".png"), 6 * 24, true), (Drawn('b', ".png"), 8 * 24, false),
            (Drawn('c', begun), 0, true), (Drawn('d', begun), 2, false),
            (Named("players.db"), 1000, true), (Named("holiday.png"), 1000, true), (Named("holiday.2.mp4"), 1000, true),
        ];
        foreach ((string file, int hours, _) in files)
        {
            File.WriteAllBytes(file, mark);
            // The time is set after writing, because writing would make the file new again.
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(-hours));
        }

        Assert.Equal(mark, File.ReadAllBytes(await Start()));
        Assert.All(files, static file => Assert.Equal(file.Stays, File.Exists(file.Path)));
        // The file was 1000 hours old, so using it must have renewed its time. Other servers on
        // the same folder can tell from this that it is still needed.
        Assert.True(DateTime.UtcNow - File.GetLastWriteTimeUtc(path) < TimeSpan.FromHours(1));

        // Only a name of this length and form is taken for a drawn picture; holiday.png beside it
        // is not.
        string Drawn(char digit, string end) => Named(new string(digit, 24) + end);
        string Named(string name) => Path.Combine(Path.GetDirectoryName(path)!, name);
    }

    [Fact]
    public async Task APictureThatSomebodyHasDeletedIsDrawnAgainWhenItIsWanted()
    {
        MediaFile file = new Gallery(new Archive(folder, CancellationToken.None), new Painter(NullLogger.Instance)).Hang(dot);
        File.Delete(await file.Path.Value);
        // The same MediaFile is asked twice. Its path may not be remembered from the first time
        // without a look at the disk.
        Assert.True(File.Exists(await file.Path.Value));
    }

    /// <summary>Whoever has it first reads it while the others still draw.</summary>
    [Fact]
    public async Task PicturesThatLookAlikeAreDrawnAtOnceWithoutTakingEachOthersFile()
    {
        var gallery = new Gallery(new Archive(folder, CancellationToken.None), new Painter(NullLogger.Instance));
        await Task.WhenAll(Enumerable.Range(0, 400).Select(place => Task.Run(async () =>
        {
            // The division is whole, so eight tasks in a row want the same width. The 400 tasks
            // share 50 pictures, from 64 to 113 wide.
            Picture wider = dot with { Width = 64 + place / 8 };
            string path = await gallery.Hang(wider).Path.Value;
            // Looking repeatedly leaves time for the other seven to finish, which must not remove
            // or replace the file in a way that makes it vanish.
            for (int look = 0; look < 20; look++)
                Assert.True(File.Exists(path));
        })));
    }

    /// <summary>The two files only get finished together, and are larger each time.</summary>
    [Fact]
    public async Task AfterTheFolderWasClearedAwayAllIsDrawnAgainAtOnceAndTheNewSizesAreTold()
    {
        var media = new Media(new Uri("http://127.0.0.1/"));
        string[] paths = [Path.Combine(folder, "a.png"), Path.Combine(folder, "b.mp4")];
        int begun = 0;
        foreach (string path in paths)
            media.Add(Path.GetFileName(path), new MediaFile("1", async () =>
            {
                // Starts 1 and 2 give round 1, starts 3 and 4 give round 2. Interlocked is needed
                // because both files may start at the same moment.
                int round = (Interlocked.Increment(ref begun) + 1) / 2;
                // Each file waits until its partner has begun too. If they were drawn one after
                // the other, this would never end, and the time limit in Ask would fail the test.
                while (Volatile.Read(ref begun) < 2 * round)
                    await Task.Delay(1);
                // The size is the number of the round, so the told sizes change from 1 to 2 when
                // all is drawn again.
                File.WriteAllBytes(path, new byte[round]);
                return path;
            }));
        ServedTable told = new Press(media, new Uri("http://127.0.0.1/"), new FileCipher(new string('k', 32))).Sizes;
        byte[] first = await Ask();
        Assert.Equal(first, await Ask());
        // Drawn is a share and not a count: with both files there it is 1, and after the deletion
        // it is 0.
        Assert.Equal(1, media.Drawn);

        Array.ForEach(paths, File.Delete);
        Assert.Equal(0, media.Drawn);
        Assert.NotEqual(first, await Ask());
        Assert.Equal([2, 2], (await media.Sizes()).Values);

        Task<byte[]> Ask() => told.Bytes.Value.WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);
    }

    [Fact]
    public async Task WhatAFullDiskHasCutOffIsNotKept()
    {
        var archive = new Archive(folder, CancellationToken.None);
        // The check wants 4 bytes and the writer leaves 3, as if the disk were full. Fetch must
        // throw, and no half-written file may stay under any name.
        await Assert.ThrowsAsync<IOException>(() => archive.Fetch(
            archive.Reserve("dot.png"), static file => RandomAccess.GetLength(file) == 4, new SemaphoreSlim(1),
            static path => File.WriteAllText(path, "cut")));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Fact]
    public async Task DrawingKeepsNoThreadThatAnswersCalls()
    {
        // It starts as true so that the test also fails if the drawing never runs.
        bool answersCalls = true;
        var archive = new Archive(folder, CancellationToken.None);
        await archive.Fetch(archive.Reserve("dot.png"), static _ => true, new SemaphoreSlim(1), path =>
        {
            // Drawing is long work. On a thread of the pool it would hold up the calls that wait
            // for one.
            answersCalls = Thread.CurrentThread.IsThreadPoolThread;
            File.WriteAllText(path, "");
        });
        Assert.False(answersCalls);
    }

    [Fact]
    public async Task WhatIsBeingDrawnWhileSomebodyClearsTheFolderAwayIsDrawnAgain()
    {
        // The archive gets a subfolder, so the test can delete that while Dispose still finds the
        // outer folder.
        string pictures = Path.Combine(folder, "pictures");
        var archive = new Archive(pictures, CancellationToken.None);
        int begun = 0;
        Assert.True(File.Exists(await archive.Fetch(archive.Reserve("dot.png"), static _ => true, new SemaphoreSlim(1), path =>
        {
            // Only the first attempt loses its folder, and the write after it fails. Fetch must
            // then make the folder again and call the drawing a second time.
            if (begun++ == 0)
                Directory.Delete(pictures, recursive: true);
            File.WriteAllText(path, "");
        })));
    }

    [Fact]
    public void EveryWordInADrawingCanBeRead()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        Dictionary<string, List<JsonObject>> tables = Tables.Read(content);
        var drawings = new Drawings(Path.Combine(content, "pictures"));
        // A film gives one entry for each of its layers, under the film's name, so its words are
        // checked like those of a picture.
        IEnumerable<(string Name, string Svg)> all =
        [
            .. Pictures.All(drawings, tables, content).Select(static picture => (picture.Name, picture.Svg)),
            .. Films.All(drawings, tables, content).SelectMany(static film => film.Layers, static (film, layer) => (film.Name, layer.Svg)),
        ];
        // Drawings without a text element are passed over. A failure lists all unreadable words at
        // once, each with the name of its drawing.
        Assert.Empty(
            from drawing in all.Where(static one => one.Svg.Contains("<text")).AsParallel()
            from words in Painter.Unreadable(drawing.Svg)
            select $"{drawing.Name}: {words}");
    }

    Task<string> Start()
    {
        var archive = new Archive(Path.Combine(folder, "pictures"), CancellationToken.None);
        MediaFile file = new Gallery(archive, new Painter(NullLogger.Instance)).Hang(dot);
        // Hanging comes before clearing away, so the archive knows that the picture is needed and
        // spares it even when it is old.
        archive.ClearAway();
        return file.Path.Value;
    }
}
