using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// Where the journeys' program starts. With "wander" it gives seeds to copies of itself and sums up their reports. For a battle or the tour
/// it may be the second game. Otherwise it is a test program like the others.
/// </summary>
static class WanderProgram
{
    const string Walk = "walk", Told = "walked ";

    /// <summary>What came of one seed.</summary>
    sealed record Report(int Seed, string Player, int Steps, Dictionary<string, string> Findings, Dictionary<string, int> Deeds,
        HashSet<string> Reached);

    static Task<int> Main(string[] args) => args switch
    {
        ["wander", .. var rest] => Task.FromResult(Wander(rest)),
        [Walk, var minutes] => Task.FromResult(WalkEach(double.Parse(minutes, CultureInfo.InvariantCulture))),
        [GameRun.SecondGame, .. var rest] => Task.FromResult(GameRun.PlaySecond(rest, TwoGamesJourney.PlayTheOther)),
        [Benchmarks.TourBenchmark.Road, .. var rest] => Task.FromResult(Benchmarks.TourBenchmark.Travel(rest)),
        _ => TestProgram.Main(args),
    };

    static int Wander(string[] args)
    {
        string[] ends = (args.ElementAtOrDefault(0) ?? $"{Environment.TickCount & 0xFFFF}").Split('-');
        if (args.Length > 3 || ends.Length > 2 || !int.TryParse(ends[0], out int first) || !int.TryParse(ends[^1], out int last)
            || !double.TryParse(args.ElementAtOrDefault(1) ?? "30", CultureInfo.InvariantCulture, out double minutes)
            || !int.TryParse(args.ElementAtOrDefault(2) ?? $"{(Environment.ProcessorCount + 1) / 2}", out int hands)
            || last < first || minutes <= 0 || hands < 1)
        {
            Console.Error.WriteLine("It takes a seed or a span of seeds, the game minutes of each, and how many run side by side:");
            Console.Error.WriteLine("./test wander 7, or ./test wander 100-149 30 4");
            return 2;
        }

        Queue<int> seeds = new(Enumerable.Range(first, last - first + 1));
        List<Report> reports = [];
        Console.WriteLine($"Wandering for {minutes} game minutes from each of {seeds.Count} seeds\n");
        using var stop = new CancellationTokenSource();
        using PosixSignalRegistration interrupt = StopOn(PosixSignal.SIGINT), end = StopOn(PosixSignal.SIGTERM);
        Task.WaitAll(Enumerable.Range(0, Math.Min(hands, seeds.Count))
            .Select(_ => Task.Factory.StartNew(() => Deal(seeds, minutes, Take, stop.Token), TaskCreationOptions.LongRunning)));
        SumUp(reports);
        return stop.IsCancellationRequested || reports.Any(static report => report.Findings.Count > 0) ? 1 : 0;

        // A developer who stops the program early still gets the sum of the seeds that are done.
        PosixSignalRegistration StopOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            stop.Cancel();
        });

        void Take(Report report)
        {
            lock (reports)
            {
                foreach ((string gist, string finding) in report.Findings)
                    if (!reports.Any(earlier => earlier.Findings.ContainsKey(gist)))
                        Console.WriteLine($"\n{finding}");

                reports.Add(report);
                Console.WriteLine(
                    $"Seed {report.Seed}, {report.Player}: {report.Steps} steps, {Count(report.Deeds)}; {report.Findings.Count} found");
            }
        }
    }

    /// <summary>A program plays one game at a time. It takes seed after seed, since starting costs it more than a walk.</summary>
    static void Deal(Queue<int> seeds, double minutes, Action<Report> take, CancellationToken stop)
    {
        Process? walker = null;
        using CancellationTokenRegistration ending = stop.Register(() => walker?.Kill(entireProcessTree: true));
        while (!stop.IsCancellationRequested && Next() is { } seed)
        {
            walker ??= Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Walk, minutes.ToString(CultureInfo.InvariantCulture)])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,

                // Most of this code runs too seldom to ever leave the slow form in which the runtime profiles it.
                Environment = { ["DOTNET_TieredPGO"] = "0" },
            })!;
            walker.StandardInput.WriteLine(seed);
            string? line;
            do
                line = walker.StandardOutput.ReadLine();
            while (line?.StartsWith(Told, StringComparison.Ordinal) == false);

            if (stop.IsCancellationRequested)
                return;

            take(line != null ? JsonSerializer.Deserialize<Report>(line[Told.Length..])!
                : new Report(seed, "lost", 0, new() { [$"{seed}"] = $"./test wander {seed} broke the program off.\n" }, [], []));
            if (line is null)
                walker = null;
        }

        walker?.StandardInput.Close();
        walker?.WaitForExit();

        int? Next()
        {
            lock (seeds)
                return seeds.TryDequeue(out int seed) ? seed : null;
        }
    }

    static int WalkEach(double minutes)
    {
        while (int.TryParse(Console.ReadLine(), out int seed))
        {
            var wanderer = new Wanderer(seed);
            wanderer.Wander(() => wanderer.Minutes < minutes);
            Console.WriteLine(Told + JsonSerializer.Serialize(
                new Report(seed, wanderer.Player, wanderer.Steps, new(wanderer.Findings), wanderer.Deeds, wanderer.Reached)));
        }

        return 0;
    }

    static void SumUp(List<Report> reports)
    {
        // No game has run in this program, and so nothing has registered the templates.
        RuntimeHelpers.RunModuleConstructor(typeof(App.Startup).Module.ModuleHandle);
        Console.WriteLine();
        string[] templates =
            [.. Templates.Paths.Where(static path => !path.StartsWith(Desktop.GalleryScene.Folder, StringComparison.Ordinal))];
        TellUnreached("scenes", templates.Where(IsScene), Sight.ShowsSomething);
        TellUnreached("templates", templates.Where(static path => !IsScene(path)), Sight.ShowsSomething);
        TellUnreached("server calls", TestServer.CallsAnswered, static _ => true);

        IEnumerable<(int Seed, string Gist)> findings =
            reports.SelectMany(static report => report.Findings.Keys, static (report, gist) => (report.Seed, gist));
        foreach (IGrouping<string, int> finding in findings.GroupBy(static found => found.Gist, static found => found.Seed))
            Console.WriteLine($"Found by {string.Join(", ", finding.Order())}: {finding.Key}");

        Console.WriteLine($"{reports.Sum(static report => report.Steps)} steps, {Count(reports.SelectMany(static one => one.Deeds))}");
        Console.WriteLine($"{reports.Count(static report => report.Findings.Count == 0)} of {reports.Count} seeds found nothing");

        void TellUnreached(string kind, IEnumerable<string> all, Func<string, bool> counts)
        {
            string[] unreached = [.. all.Except(reports.SelectMany(static report => report.Reached)).Where(counts).Order()];
            Console.WriteLine($"Never reached, {unreached.Length} of {all.Count()} {kind}: {string.Join(", ", unreached)}\n");
        }

        static bool IsScene(string path) => path.StartsWith(Scenes.Folder, StringComparison.Ordinal);
    }

    static string Count(IEnumerable<KeyValuePair<string, int>> deeds) =>
        string.Join(", ", deeds.GroupBy(static deed => deed.Key).Select(static kind => $"{kind.Sum(static one => one.Value)} {kind.Key}"));
}
