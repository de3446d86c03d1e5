using System.Globalization;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class AppTests : IDisposable
{
    public void Dispose()
    {
        AppEvents.Reset();
        SynchronizationContext.SetSynchronizationContext(null);
        Log.ToConsole = true;
    }

    [Fact]
    public void WorkReturnsToTheMainThreadWithTheNextFrame()
    {
        // On a thread of its own: the test's has a context that the test runner needs.
        var game = new Thread(() =>
        {
            MainThread.Enter();
            int wentOnAt = 0;
            Task work = Work();
            Assert.True(SpinWait.SpinUntil(() => { MainThread.Run(); return work.IsCompleted; }, 5000));
            Assert.Equal(Environment.CurrentManagedThreadId, wentOnAt);

            async Task Work()
            {
                await Task.Run(() => Thread.Sleep(1));
                wentOnAt = Environment.CurrentManagedThreadId;
            }
        });
        game.Start();
        game.Join();
    }

    [Fact]
    public void APostedActionThatThrowsEndsOnlyItselfAndLaterOnesWait()
    {
        Log.ToConsole = false;
        List<string> ran = [];
        MainThread.Post(() => throw new InvalidOperationException());
        MainThread.Post(() =>
        {
            ran.Add("first");
            MainThread.Post(() => ran.Add("next frame"));
        });

        MainThread.Run();
        Assert.Equal(["first"], ran);
        MainThread.Run();
        Assert.Equal(["first", "next frame"], ran);
    }

    [Fact]
    public void EventsReachEveryListenerOncePerChange()
    {
        Log.ToConsole = false;
        List<bool> seen = [];
        AppEvents.Paused += _ => throw new InvalidOperationException();
        AppEvents.Paused += seen.Add;
        AppEvents.Pause(false);
        AppEvents.Pause(true);
        AppEvents.Pause(true);
        AppEvents.Pause(false);
        Assert.Equal([true, false], seen);
    }

    [Theory]
    [InlineData("ko-KR", SystemLanguage.Korean)]
    [InlineData("zh-TW", SystemLanguage.ChineseTraditional)]
    [InlineData("zh-Hans-SG", SystemLanguage.ChineseSimplified)]
    [InlineData("zh", SystemLanguage.Chinese)]
    [InlineData("pt-BR", SystemLanguage.Portuguese)]
    [InlineData("id-ID", SystemLanguage.Indonesian)]
    [InlineData("", SystemLanguage.Unknown)]
    public void LanguagesAreToldByCulture(string culture, SystemLanguage language) =>
        Assert.Equal(language, SystemLanguages.Of(CultureInfo.GetCultureInfo(culture)));
}
