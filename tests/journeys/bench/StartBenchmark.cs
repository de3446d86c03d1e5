using System.Diagnostics;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// What a returning player waits for: the first picture, which may take a second, and the lobby, which may take five. The time of the
/// logos isn't counted. This is the program itself, from its start, and it draws everything.
/// A first start may take half a minute, in which the server draws its pictures and the game downloads them.
/// </summary>
public static class StartBenchmark
{
    const int Rounds = 5;

    static readonly string home = Path.Combine(TestProcess.Folder, "returning");

    public static List<Measured> Run()
    {
        GameRun.Seasoned().Dispose();
        RealProgram.HandOver(home);

        // The first start meets another address and another date, and fetches what has changed.
        Start();
        Dictionary<string, double>[] starts = [.. Enumerable.Range(0, Rounds).Select(static _ => Start())];
        Dictionary<string, double> first = StartFromNothing();
        return
        [
            Median("first picture", 1000, static seen => seen["Entry"]),
            Median("lobby without the logos", 5000, static seen => seen["Entry"] + seen["Lobby"] - seen["Title"]),
            Measured.OfLimit("lobby with nothing drawn or downloaded", first["Lobby"], 30_000),
            Measured.OfMegabytes("most memory up to the lobby", starts.Append(first).Max(static seen => seen["Megabytes"]), 600),
        ];

        Measured Median(string name, double allowed, Func<Dictionary<string, double>, double> time) =>
            Measured.OfLimit(name, Timing.Median([.. starts.Select(time)]), allowed);
    }

    static Dictionary<string, double> StartFromNothing()
    {
        Directory.Delete(Path.Combine(home, "server", "pictures"), recursive: true);
        Directory.Delete(Path.Combine(home, "data", GameRun.DownloadFolder), recursive: true);
        return Start();
    }

    /// <summary>When each scene was seen, in milliseconds; and the "Megabytes".</summary>
    static Dictionary<string, double> Start()
    {
        using Process game = Process.Start(RealProgram.In(home, "times"))!;
        Task<string> complaints = game.StandardError.ReadToEndAsync();
        if (!game.WaitForExit(TimeSpan.FromMinutes(3)))
        {
            game.Kill();
            throw new TimeoutException($"The game didn't reach the lobby. It saw: {game.StandardOutput.ReadToEnd()}");
        }

        string said = game.StandardOutput.ReadToEnd();
        if (!said.Contains("Megabytes"))
            Assert.Fail($"The game ended with code {game.ExitCode} before the lobby. It saw: {said}{complaints.Result}");

        return said.Split('\n').Select(static line => line.Split(' '))
            .Where(static words => words.Length == 2 && double.TryParse(words[1], out _))
            .ToDictionary(static words => words[0], static words => double.Parse(words[1]));
    }
}
