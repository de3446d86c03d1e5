using System.Diagnostics;
using Glimmerix.Engine;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// Every scene and the main popups, drawn in the design's size. The game has a process of its own, as a player's has: no server in it,
/// and no drawing painted before. The first round shows what a first time costs, the others what any later one does.
/// </summary>
public static class TourBenchmark
{
    /// <summary>The first argument with which the program makes the tour.</summary>
    public const string Road = "tour";

    const int LaterRounds = 3, Named = 3;

    sealed record Report(List<TourWatch.Cost> Scenes, List<TourWatch.Cost> Popups, double Megabytes);

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        game.StartSecond(Road);
        Report report = game.WaitForSecond<Report>(seconds: 3600);

        // The logos and the title belong to the start, which has a benchmark of its own.
        Assert.Empty(Enum.GetNames<SCENE_TYPE>().Except(["None", "Entry", "Title", .. report.Scenes.Select(static cost => cost.Name)]));
        IGrouping<string, double>[] frames = [.. report.Scenes.GroupBy(static cost => cost.Name, static cost => cost.LongestFrame)];
        IGrouping<string, double>[] popups = [.. report.Popups.GroupBy(static cost => cost.Name, static cost => cost.Milliseconds)];
        return
        [
            .. Worst("change of scene", 500, [.. report.Scenes.GroupBy(static cost => cost.Name, static cost => cost.Milliseconds)],
                static times => times.Max()),
            .. Worst("longest frame of a change", 100, frames, static times => times.Max()),
            .. Worst("first opening", 50, popups, static times => times.First()),
            .. Worst("later opening", 16, Array.FindAll(popups, static times => times.Count() > 1),
                static times => Timing.Median([.. times.Skip(1)])),
            Measured.OfMegabytes("most memory on the tour", report.Megabytes, 600),
        ];
    }

    /// <summary>The whole program of the game that travels.</summary>
    public static int Travel(string[] args)
    {
        NativeHeap.Arrange();
        TourWatch? watch = null;
        return GameRun.PlaySecond(args, game =>
        {
            for (int round = 0; round <= LaterRounds; round++)
                Tour.Walk(game);

            using (watch)
                return new Report(watch!.Scenes, watch.Popups, Process.GetCurrentProcess().PeakWorkingSet64 / 1e6);
        }, before: game =>
        {
            Workplace.Delete(new DirectoryInfo(Path.Combine(AppPaths.Cache, "art")));
            watch = new TourWatch(game);
            Desktop.EarlyCompiling.Begin();
        });
    }

    /// <summary>The slowest few, and all that are too slow.</summary>
    static IEnumerable<Measured> Worst(
        string what, double limit, IGrouping<string, double>[] all, Func<IEnumerable<double>, double> cost) =>
        all.Select(times => (times.Key, Time: cost(times))).OrderByDescending(static one => one.Time)
            .Where((one, place) => place < Named || one.Time > limit)
            .Select(one => Measured.OfLimit($"{what}, of {all.Length}: {one.Key}", one.Time, limit));
}
