using Glimmerix.Desktop;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class OnlyGameTests : IDisposable
{
    readonly TimeSpan usual = OnlyGame.Patience;

    public OnlyGameTests() => UseHome("first");

    public void Dispose()
    {
        OnlyGame.Patience = usual;
        AppPaths.UseHome(GameRun.Home);
    }

    [Fact]
    public void ASecondStartEndsAndItsLinkReachesTheFirst()
    {
        List<string> links = [];
        using OnlyGame first = OnlyGame.Claim("")!;
        first.Listen(links.Add);
        foreach (string link in (string[])["", "glimmerix://coupon?qr_code_coupon=BLUEHOUR"])
            Assert.Null(Start(link));
        Assert.Equal(["", "glimmerix://coupon?qr_code_coupon=BLUEHOUR"], links);

        UseHome("second");
        using var elsewhere = OnlyGame.Claim("");
        Assert.NotNull(elsewhere);
    }

    [Fact]
    public async Task AGameThatHangsOrClosesBarsNobody()
    {
        OnlyGame first = OnlyGame.Claim("")!;
        first.Listen(static _ => { });
        OnlyGame.Patience = TimeSpan.FromSeconds(0.3);
        using (var next = OnlyGame.Claim(""))
            Assert.NotNull(next);

        OnlyGame.Patience = TimeSpan.FromMinutes(2);
        Task<OnlyGame?> waiting = Task.Run(static () => OnlyGame.Claim(""));
        first.Dispose();
        using OnlyGame? last = await waiting;
        Assert.NotNull(last);
    }

    /// <summary>While the first game goes on.</summary>
    static OnlyGame? Start(string link)
    {
        Task<OnlyGame?> start = Task.Run(() => OnlyGame.Claim(link));
        Patiently.Until(() => start.IsCompleted, MainThread.Run);
        return start.Result;
    }

    static void UseHome(string name) => AppPaths.UseHome(Path.Combine(TestProcess.Folder, "only", name));
}
