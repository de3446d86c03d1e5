/*
 * Runs the built server as a separate process and tests what only the whole program shows: its
 * settings, its output, its files and how it ends. Run starts it with the settings as environment
 * variables and its three streams redirected. The first line of output tells the address, so tests
 * that call the server wait for that line. Closing its input asks it to stop, and the temporary
 * folders are deleted last.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

public class ProgramTests
{
    [Fact]
    public async Task TheProgramTellsItsAddressAndEndsWithItsInput()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("glimmerix-server-");
        using Process program = Run(
            ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", folder.FullName),
            ("GLIMMERIX_SERVER_PICTURES", Path.Combine(folder.FullName, "pictures")));

        string? line = await program.StandardOutput.ReadLineAsync();
        Assert.Matches("^listening on http://127\\.0\\.0\\.1:[0-9]+$", line);
        using var http = new HttpClient { BaseAddress = new Uri(line!["listening on ".Length..]) };

        Assert.StartsWith("drawn 0", await program.StandardOutput.ReadLineAsync());

        // On a first start the sizes of all pictures are known once they are drawn. That holds up nobody else, nor the end.
        Task<HttpResponseMessage>[] sizes = Enumerable.Range(0, 200).Select(_ => http.GetAsync("tables/AssetURLData")).ToArray();
        // Answered while the 200 requests above still wait, so they do not block other callers.
        // Had one of them been answered, the drawing would be over and this would prove nothing.
        Assert.Contains("ServerUrl", await http.GetStringAsync("version/live/manifest/1.0.0.txt?t=1"));
        Assert.DoesNotContain(sizes, size => size.IsCompleted);

        // The end is asked for in the middle of the drawing and must come within 20 seconds.
        program.StandardInput.Close();
        await program.WaitForExitAsync(new CancellationTokenSource(TimeSpan.FromSeconds(20)).Token);
        Assert.Equal(0, program.ExitCode);
        // The pattern also finds names that go on after .mp4, so a film left behind under such a
        // name fails here.
        Assert.All(folder.GetFiles("*.mp4*", SearchOption.AllDirectories), film => Assert.Equal(".mp4", film.Extension));
        folder.Delete(recursive: true);
    }

    [Fact]
    public async Task NobodyHasToReadTheLog()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("glimmerix-server-");
        using Process program = Run(
            ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", folder.FullName),
            ("GLIMMERIX_SERVER_PICTURES", TestProcess.Media));
        string line = (await program.StandardOutput.ReadLineAsync())!;
        using var http = new HttpClient { BaseAddress = new Uri(line["listening on ".Length..]), Timeout = TimeSpan.FromSeconds(20) };

        // After the first line nobody reads the redirected streams. A pipe holds only so much, so
        // a server that waited for room in it would stop answering, and the client's limit of 20
        // seconds would end the test. The status of the answers does not matter.
        await Parallel.ForAsync(0, 6000, async (_, stop) => (await http.PostAsync("api", new StringContent("nonsense"), stop)).Dispose());
        program.StandardInput.Close();
        await program.WaitForExitAsync(new CancellationTokenSource(TimeSpan.FromSeconds(20)).Token);
        folder.Delete(recursive: true);
    }

    /// <summary>As those of a game that is killed.</summary>
    [Fact]
    public async Task CallsThatBreakOffOrAreMalformedLeaveNothingInTheLog()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("glimmerix-server-");
        using Process program = Run(
            ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", folder.FullName),
            ("GLIMMERIX_SERVER_PICTURES", TestProcess.Media));
        // The port is enough, because the calls below go through bare sockets: an HTTP client
        // would not send them broken.
        int port = new Uri((await program.StandardOutput.ReadLineAsync())!["listening on ".Length..]).Port;

        // It is chance which part of the server hears first that the caller is gone.
        for (int round = 0; round < 40; round++)
        {
            foreach (string path in (string[])["api", "site/coupons"])
            {
                // In even rounds a linger time of 0 makes closing reset the connection at once; in
                // odd rounds it is closed in the ordinary way.
                using var game = new Socket(SocketType.Stream, ProtocolType.Tcp) { LingerState = new LingerOption(round % 2 == 0, 0) };
                await game.ConnectAsync("127.0.0.1", port);
                await game.SendAsync(Encoding.ASCII.GetBytes(
                    $"POST /{path} HTTP/1.1\r\nHost: x\r\nContent-Length: 9\r\nExpect: 100-continue\r\n"
                    + "Content-Type: application/x-www-form-urlencoded\r\n\r\n"));

                // The server says "100 Continue" when it begins to read the body.
                Assert.NotEqual(0, await game.ReceiveAsync(new byte[100]));
                // Four of the nine bytes announced, after which the socket is disposed.
                await game.SendAsync("half"u8.ToArray());
            }
        }

        // In the first case "half" stands where the length of a chunk in hex belongs, in the
        // second that length is far too large, and in the third the announced body is over the
        // server's limit.
        foreach ((string rest, string answer) in new[]
        {
            ("Transfer-Encoding: chunked\r\n\r\nhalf", "HTTP/1.1 400"), ("Transfer-Encoding: chunked\r\n\r\nFFFFFFFF\r\n", "HTTP/1.1 400"),
            ("Content-Length: 99999999\r\n\r\n", "HTTP/1.1 413"),
        })
        {
            using var malformed = new Socket(SocketType.Stream, ProtocolType.Tcp);
            await malformed.ConnectAsync("127.0.0.1", port);
            await malformed.SendAsync(Encoding.ASCII.GetBytes($"POST /api HTTP/1.1\r\nHost: x\r\n{rest}"));
            byte[] head = new byte[answer.Length];
            await malformed.ReceiveAsync(head);
            Assert.Equal(answer, Encoding.ASCII.GetString(head));
        }

        program.StandardInput.Close();
        // Reads until the program has closed the stream, so the shutdown is covered too.
        Assert.Equal("", await program.StandardError.ReadToEndAsync());
        folder.Delete(recursive: true);
    }

    [Fact]
    public async Task WhoInstallsAMissingFontSeesItAtTheNextStart()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere nobody can hide the fonts.");
        DirectoryInfo folder = Directory.CreateTempSubdirectory("glimmerix-server-");
        string noFonts = Path.Combine(folder.FullName, "fonts.conf");
        File.WriteAllText(noFonts, "<fontconfig/>");
        // Both runs share the picture folder, and their order matters. The first finds no system
        // fonts, the second does, and the different bytes show that the second did not keep the
        // picture of the first.
        byte[] boxes = await Banner(("FONTCONFIG_FILE", noFonts)), letters = await Banner();
        Assert.NotEqual(boxes, letters);

        // A font that no drawing uses makes none anew: the file stays, even with only its last bytes.
        DirectoryInfo more = folder.CreateSubdirectory("more");
        File.Copy(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "fonts"), "*.otf")[0], $"{more}/one.otf");
        string oneMore = Path.Combine(folder.FullName, "more.conf");
        // Takes in the usual fonts and adds one folder, so the copied font is the only difference.
        File.WriteAllText(oneMore, $"<fontconfig><include>/etc/fonts/fonts.conf</include><dir>{more}</dir></fontconfig>");
        string kept = Directory.GetFiles(Path.Combine(folder.FullName, "pictures"), "*.png")
            .Single(file => letters.AsSpan().SequenceEqual(File.ReadAllBytes(file)));
        // A mark by which to know the kept file: a new drawing would bring back the whole picture.
        File.WriteAllBytes(kept, letters[^12..]);
        Assert.Equal(letters[^12..], await Banner(("FONTCONFIG_FILE", oneMore)));
        folder.Delete(recursive: true);

        // One whole run of the server: start, fetch a picture, stop. It waits for the end, so two
        // runs do not overlap on the shared folder.
        async Task<byte[]> Banner(params (string, string)[] fonts)
        {
            using Process program = Run(
            [
                ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", folder.FullName),
                ("GLIMMERIX_SERVER_PICTURES", Path.Combine(folder.FullName, "pictures")), .. fonts,
            ]);
            using var http = new HttpClient();
            string line = (await program.StandardOutput.ReadLineAsync())!;
            byte[] picture = await http.GetByteArrayAsync($"{line["listening on ".Length..]}/media/news/1_koKR.png");
            program.StandardInput.Close();
            await program.WaitForExitAsync();
            return picture;
        }
    }

    [Fact]
    public async Task ANewAccountOfTheMachineGetsItsDataFolderAtHome()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have this folder from the beginning.");
        DirectoryInfo home = Directory.CreateTempSubdirectory("glimmerix-server-");
        using Process program = Run(
            ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", ""), ("GLIMMERIX_HOME", ""),
            ("XDG_DATA_HOME", Path.Combine(home.FullName, "new")));

        Assert.NotNull(await program.StandardOutput.ReadLineAsync());
        // Must exist by the time the first line is out, although its parent "new" was not there
        // either.
        Assert.True(Directory.Exists(Path.Combine(home.FullName, "new", "glimmerix-server")));
        program.StandardInput.Close();
        await program.WaitForExitAsync();
        home.Delete(recursive: true);
    }

    [Fact]
    public async Task PlayersWhoAreBroughtBackWhileTheServerRunsAreThereAtItsNextStart()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Nobody can replace a file there that is in use.");
        DirectoryInfo folder = Directory.CreateTempSubdirectory("glimmerix-server-");
        string players = Path.Combine(folder.FullName, "players.db"), elsewhere = players + ".old";
        using (var database = new Database(folder.FullName))
            database.Use(static all => all.Execute("INSERT INTO players (nickname, createdAt) VALUES ('Stella', 1)"));
        // The program thus starts without this player file and has the prepared one put in its
        // place while it runs.
        File.Move(players, elsewhere);

        using Process program = Run(
            ("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), ("GLIMMERIX_SERVER_DATA", folder.FullName),
            ("GLIMMERIX_SERVER_PICTURES", TestProcess.Media));
        Assert.NotNull(await program.StandardOutput.ReadLineAsync());
        File.Move(elsewhere, players, overwrite: true);
        // Killed, not asked to end, so it gets no chance to finish in order.
        program.Kill();
        await program.WaitForExitAsync();

        // Opening the database here plays the part of the next start. QuerySingle also fails if
        // there is no player or more than one.
        using (var database = new Database(folder.FullName))
            Assert.Equal("Stella", database.Use(static all => all.QuerySingle<string>("SELECT nickname FROM players")));
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("GLIMMERIX_BODY_KEY", "", "GLIMMERIX_BODY_KEY")]
    [InlineData("GLIMMERIX_SERVER_CLOCK", "2020-01-02", "year 2020")]
    [InlineData("GLIMMERIX_SERVER_DATA", "/dev/null", "/dev/null")]
    public async Task TheProgramSaysWhichSettingKeepsItFromStarting(string name, string value, string complaint)
    {
        using Process program = Run(("GLIMMERIX_BODY_KEY", RunningServer.BodyKey), (name, value));

        // Returns once the error stream is closed, so a program that kept running would hold the
        // test here.
        Assert.Contains(complaint, await program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        Assert.Equal(1, program.ExitCode);
    }

    /// <summary>
    /// A later setting replaces an earlier one of the same name, and the rest of the environment is
    /// inherited. Disposing the Process does not end the program, so a test has to close its input
    /// or kill it, unless it stops by itself.
    /// </summary>
    static Process Run(params (string Name, string Value)[] settings)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Glimmerix.Server.dll")])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach ((string name, string value) in settings)
            start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
