/*
 * Checks the engine's process-wide services: the main thread's queue, the log, pause events, the
 * opening of web and mail addresses, and the choice of a language by culture. Their state is
 * static and would leak from test to test. xUnit makes a new instance for each case and calls
 * Dispose after it, which puts the shared parts back.
 */
using System.Globalization;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class AppTests : IDisposable
{
    public void Dispose()
    {
        AppEvents.Reset();
        WebBrowser.Instead = null;
        SynchronizationContext.SetSynchronizationContext(null);
        Log.ToConsole = true;
    }

    [Fact]
    public void WorkReturnsToTheMainThreadWithTheNextFrame()
    {
        // On a thread of its own: the test's has a context that the test runner needs.
        int wentOnAt = 0;
        var game = new Thread(() =>
        {
            MainThread.Enter();
            // Work runs on this thread up to its await and captures the context that is current
            // there, so Enter has to come first. What follows the await is then run by
            // MainThread.Run in the loop below.
            Task work = Work();
            SpinWait.SpinUntil(() =>
            {
                MainThread.Run();
                return work.IsCompleted;
            }, TimeSpan.FromMinutes(2));
        });
        game.Start();
        game.Join();
        // If the wait runs out, wentOnAt is still 0, which is no thread's id, and the test fails.
        Assert.Equal(game.ManagedThreadId, wentOnAt);

        async Task Work()
        {
            // The sleep keeps the task unfinished at the await; a finished one would go on without
            // leaving the thread.
            await Task.Run(() => Thread.Sleep(1));
            wentOnAt = Environment.CurrentManagedThreadId;
        }
    }

    /// <summary>As when the terminal is closed, or the output goes to a file on a full disk.</summary>
    [Fact]
    public void AConsoleThatTakesNothingEndsNoWork()
    {
        TextWriter usual = Console.Error;
        Console.SetError(new FullWriter());
        try
        {
            // There is no assertion: an IOException that got out of Warning would fail the test.
            Log.Warning("Nobody reads this.");
        }
        finally
        {
            Console.SetError(usual);
        }
    }

    sealed class FullWriter : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    [Fact]
    public void APostedActionThatThrowsEndsOnlyItselfAndLaterOnesWait()
    {
        LoggedExceptions.Expect("InvalidOperationException");
        Log.ToConsole = false;
        List<string> ran = [];
        MainThread.Post(() => throw new InvalidOperationException());
        // Run takes only what was queued when it began, so "next frame" waits for the second Run.
        // Otherwise an action that posts itself again would keep one Run going for ever.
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

    /// <summary>
    /// On Unix, Uri takes a path with a leading slash for an absolute file address, so the scheme
    /// has to decide and not whether the address is absolute.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/terms?lang=en", true)]
    [InlineData("http://127.0.0.1:8080/", true)]
    [InlineData("file:///usr/bin/env", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("mailto:a@example.com", false)]
    [InlineData("-version", false)]
    [InlineData(null, false)]
    public async Task OnlyWebPagesAreOpenedOutsideTheGame(string? address, bool isOpened)
    {
        Log.ToConsole = false;
        List<Uri> opened = [];
        WebBrowser.Instead = page =>
        {
            opened.Add(page);
            return true;
        };
        Assert.Equal(isOpened, await WebBrowser.Open(address));
        Assert.Equal(isOpened ? 1 : 0, opened.Count);
    }

    [Fact]
    public async Task ALetterIsRefusedHoweverLateTheSystemSaysSo()
    {
        if (OperatingSystem.IsWindows())
            return;

        string? path = Environment.GetEnvironmentVariable("PATH");
        DirectoryInfo programs = Directory.CreateTempSubdirectory();
        string opener = Path.Combine(programs.FullName, "xdg-open");
        // The refusal, exit code 3, comes a second after the start; an answer given before that
        // would be a wrong true.
        await File.WriteAllTextAsync(opener, "#!/bin/sh\nsleep 1\nexit 3\n");
        File.SetUnixFileMode(opener, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // The folder goes first so that this xdg-open is found before an installed one; the old
        // path stays because the script needs sleep.
        Environment.SetEnvironmentVariable("PATH", $"{programs.FullName}:{path}");
        try
        {
            Assert.False(await MailProgram.Open("mailto:a@example.com"));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
            programs.Delete(recursive: true);
        }
    }

    [Fact]
    public void EventsReachEveryListenerOncePerChange()
    {
        LoggedExceptions.Expect("InvalidOperationException");
        Log.ToConsole = false;
        List<bool> seen = [];
        // The listener that throws is added first: a plain call of the event would end there and
        // seen would stay empty.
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
