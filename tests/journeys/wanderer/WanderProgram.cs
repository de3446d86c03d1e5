using System.Diagnostics;
using System.Globalization;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// Where the journeys' program starts: with "wander [SEED] [MINUTES]" it wanders, for a battle it may be the second game, and else
/// it is a test program like the others.
/// </summary>
static class WanderProgram
{
    static Task<int> Main(string[] args) => args switch
    {
        ["wander", .. var rest] => Task.FromResult(Wander(rest)),
        [GameRun.SecondGame, .. var rest] => Task.FromResult(GameRun.PlaySecond(rest, TwoGamesJourney.PlayTheOther)),
        _ => TestProgram.Main(args),
    };

    static int Wander(string[] args)
    {
        int seed = Environment.TickCount & 0xFFFF;
        double minutes = 2;
        if (args.Length > 2 || args.Length > 0 && (!int.TryParse(args[0], out seed) || seed < 0)
            || args.Length > 1 && !double.TryParse(args[1], CultureInfo.InvariantCulture, out minutes))
        {
            Console.Error.WriteLine("It takes a whole number as its seed, and then the minutes: ./test wander 7 5");
            return 2;
        }

        Console.WriteLine($"Wandering for {minutes} min from seed {seed}\n");
        var wanderer = new Wanderer(seed);
        var time = Stopwatch.StartNew();
        int told = 0;
        wanderer.Wander(() =>
        {
            TellNewFindings();
            return time.Elapsed.TotalMinutes < minutes;
        });

        string[] templates =
            [.. Templates.Paths.Where(static path => !path.StartsWith(Desktop.GalleryScene.Folder, StringComparison.Ordinal))];
        TellUnreached("scenes", templates.Where(IsScene), Sight.ShowsSomething);
        TellUnreached("templates", templates.Where(static path => !IsScene(path)), Sight.ShowsSomething);
        TellUnreached("server calls", TestServer.CallsAnswered, static _ => true);
        Console.WriteLine($"{wanderer.Steps} steps from seed {seed}, {told} found");
        return told == 0 ? 0 : 1;

        void TellNewFindings()
        {
            for (; told < wanderer.Findings.Count; told++)
                Console.WriteLine(wanderer.Findings.ElementAt(told));
        }

        void TellUnreached(string kind, IEnumerable<string> all, Func<string, bool> counts)
        {
            string[] unreached = [.. all.Except(wanderer.Reached).Where(counts).Order()];
            Console.WriteLine($"Never reached, {unreached.Length} of {all.Count()} {kind}: {string.Join(", ", unreached)}\n");
        }

        static bool IsScene(string path) => path.StartsWith(Scenes.Folder, StringComparison.Ordinal);
    }
}
