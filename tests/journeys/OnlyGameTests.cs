using Glimmerix.Desktop;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class OnlyGameTests : IDisposable
{
    readonly TimeSpan usualPatience = OnlyGame.Patience;
    readonly Action usualWay = OnlyGame.MakeWay;
    readonly List<string> links = [];

    public OnlyGameTests() => UseHome("first");

    public void Dispose()
    {
        (OnlyGame.Patience, OnlyGame.MakeWay) = (usualPatience, usualWay);
        AppEvents.Reset();
        AppPaths.UseHome(GameRun.Home);
    }

    [Fact]
    public void ASecondStartEndsAndItsLinkReachesTheFirst()
    {
        using OnlyGame first = OnlyGame.Claim("")!;
        first.Listen(links.Add);
        foreach (string link in (string[])["", "glimmerix://coupon?qr_code_coupon=BLUEHOUR"])
            Assert.Null(Outcome(Start(link)));
        Assert.Equal(["", "glimmerix://coupon?qr_code_coupon=BLUEHOUR"], links);

        string home = Path.Combine(TestProcess.Folder, "only", "first");
        AppPaths.UseHome(Directory.CreateSymbolicLink(home + ".link", home).FullName);
        Assert.Null(Outcome(Start("by its link")));

        UseHome("second");
        using var elsewhere = OnlyGame.Claim("");
        Assert.NotNull(elsewhere);
    }

    [Fact]
    public void HoweverManyStartAtOnceOneGameIsLeftAlsoWhileAnotherCloses()
    {
        const int Starts = 12;
        OnlyGame? last = null;
        for (int round = 0; round < 3; round++)
        {
            links.Clear();
            if (last != null)
                AppEvents.Quit();
            Task<OnlyGame?>[] starts = [.. Enumerable.Range(0, Starts).Select(static number => $"{number}").Select(Start)];
            if (last != null)
            {
                // Some of the new games already wait for the one that is closing.
                for (int frame = 0; frame < 20; frame++, Thread.Sleep(10))
                    MainThread.Run();
                last.Dispose();
                AppEvents.Reset();
            }

            last = Assert.Single(starts.Select(Outcome), static game => game != null);
            Assert.Equal(Starts - 1, links.Distinct().Count());
        }

        last?.Dispose();
    }

    [Fact]
    public void AGameThatHangsMakesWay()
    {
        OnlyGame.Patience = TimeSpan.FromSeconds(0.5);
        OnlyGame first = OnlyGame.Claim("")!;
        OnlyGame.MakeWay = () => Task.Run(first.Dispose);
        first.Listen(links.Add);
        using OnlyGame next = OnlyGame.Claim("")!;
        Assert.NotNull(next);

        // A game that doesn't even listen has to be ended by the player, since a second game would cost the account.
        Assert.Throws<HomeInUseException>(static () => OnlyGame.Claim(""));
    }

    /// <summary>Starts a game on a thread of its own, as if it were another process.</summary>
    Task<OnlyGame?> Start(string link) => Task.Factory.StartNew(
        () =>
        {
            var game = OnlyGame.Claim(link);
            game?.Listen(heard =>
            {
                // A game that is quitting couldn't show where the link leads.
                if (!AppEvents.IsQuitting)
                    links.Add(heard);
            });
            return game;
        },
        TaskCreationOptions.LongRunning);

    /// <summary>Waits for the outcome of a start, while the running game goes on.</summary>
    static OnlyGame? Outcome(Task<OnlyGame?> start)
    {
        Patiently.Until(() => start.IsCompleted, MainThread.Run);
        return start.Result;
    }

    static void UseHome(string name) => AppPaths.UseHome(Path.Combine(TestProcess.Folder, "only", name));
}
