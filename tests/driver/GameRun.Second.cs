using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Glimmerix.Desktop;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>
/// A second game on the same server, in a process of its own. It runs one frame for each frame of the first, so their clocks agree.
/// </summary>
sealed partial class GameRun
{
    /// <summary>The first argument with which this program starts as a second game.</summary>
    public const string SecondGame = "second-game";

    const string StepOn = "step", Stepped = "stepped", TellEnds = "ends", Over = "over ";

    Action? afterFrame;
    Second? second;
    bool isSecond;

    /// <summary>Starts the second game with another seasoned account. It runs a frame whenever this game does.</summary>
    /// <param name="road">The first argument of its program, which says what it does.</param>
    public void StartSecond(string road = SecondGame)
    {
        (long player, string userId, string password) = Server.Do(0, Glimmerix.Server.Seasoned.Create);
        second = new Second(Process.Start(new ProcessStartInfo(
            Environment.ProcessPath!, [road, $"{Server.Address}", Path.Combine(Kept, DownloadFolder), $"{player}", userId, password])
        { RedirectStandardInput = true, RedirectStandardOutput = true })!);
        afterFrame = () =>
        {
            if (second.Ask(StepOn) != Stepped && second.Report?.StartsWith('{') != true)
                Fail($"The second game has failed: {second.Report}");
        };
    }

    /// <summary>Waits until the second game has ended, and returns the result of its road.</summary>
    public T WaitForSecond<T>(double seconds = Patience)
    {
        WaitUntil(() => second!.Report != null, "The second game's end", seconds);
        return JsonSerializer.Deserialize<T>(second!.Report!)!;
    }

    /// <summary>The whole program of the second game. Its road begins in the lobby.</summary>
    /// <param name="before">Runs before the logos.</param>
    public static int PlaySecond(string[] args, Func<GameRun, object> road, Action<GameRun>? before = null)
    {
        string report;
        try
        {
            TestServer.Elsewhere = new Uri(args[0]);
            ClearDevice(hasDownloads: false);
            Workplace.Mirror(args[1], Path.Combine(Kept, DownloadFolder));
            using GameRun game = Start(Language.enUS, game =>
            {
                (game.isSecond, game.afterFrame) = (true, AwaitFirst);
                SeasonedStart.TakeOn(long.Parse(args[2], CultureInfo.InvariantCulture), args[3], args[4]);
                Console.ReadLine();
                before?.Invoke(game);
                game.Begin();
                game.ReachLobby();
            });
            report = JsonSerializer.Serialize(road(game));
        }
        catch (Exception failure)
        {
            report = failure.ToString().ReplaceLineEndings(" / ");
        }

        Console.WriteLine(Over + report);
        return 0;

        static void AwaitFirst()
        {
            Console.WriteLine(Stepped);
            while ((Console.ReadLine() ?? throw new EndOfStreamException("The first game has ended")) == TellEnds)
                Console.WriteLine(JsonSerializer.Serialize(OwnEnds));
        }
    }

    sealed class Second(Process process) : IDisposable
    {
        /// <summary>The second game's result as JSON, or its failure. Null while it runs.</summary>
        public string? Report { get; private set; }

        public SocketEnd[] Ends() => Ask(TellEnds) is { } ends ? JsonSerializer.Deserialize<SocketEnd[]>(ends)! : [];

        /// <summary>Sends an order, and returns the answer. Null if the second game has ended.</summary>
        public string? Ask(string order)
        {
            if (Report != null)
                return null;

            process.StandardInput.WriteLine(order);
            string answer = process.StandardOutput.ReadLine() ?? Over + "Its process has died.";
            Report = answer.StartsWith(Over, StringComparison.Ordinal) ? answer[Over.Length..] : null;
            return Report is null ? answer : null;
        }

        public void Dispose()
        {
            Report ??= "";
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }
}
