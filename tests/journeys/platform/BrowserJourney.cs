/*
 * Runs the game's web view against a browser process: one that can't start, a working one, and one
 * that is killed. Small shell scripts stand in for the browser where it has to fail, and
 * UseRealBrowser points the game at them. Pages are read from PagePicture, the last image drawn,
 * by looking for known colours. Waiting goes through the game's own steps, since the browser works
 * in real time beside it.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Runtime.Versioning;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

public sealed class BrowserJourney
{
    /// <summary>
    /// The colour of the input fields on the pages, by which a test finds where to touch.
    /// </summary>
    static readonly Color field = Color.Parse("#F6EADA");

    /// <summary>
    /// One script fails at once, the other never answers. Its exec turns the shell itself into
    /// sleep, so killing the started process leaves no child behind.
    /// </summary>
    [Theory]
    [InlineData("echo 'No usable sandbox!' >&2\nexit 1", false)]
    [InlineData("exec sleep 600", true)]
    [UnsupportedOSPlatform("windows")]
    public void WhereNoBrowserCanStartTheGameSaysSoEvenBeforeItsFirstDownload(string script, bool hangs)
    {
        // Pages open in the player's own browser there.
        if (OperatingSystem.IsWindows())
            return;

        string program = Path.Combine(TestProcess.Folder, "broken-browser");
        File.WriteAllText(program, $"#!/bin/sh\n{script}\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var game = GameRun.FirstStart(hasDownloads: false);
        game.UseRealBrowser(program);
        game.HasBrowser = false;
        string? temporary = Environment.GetEnvironmentVariable("TMPDIR");
        // The variable belongs to the whole process, so the finally block must restore it or later
        // tests would have no temporary folder.
        Environment.SetEnvironmentVariable("TMPDIR", program); // a file, which can hold no folder
        var hadTime = new List<bool>();
        try
        {
            for (int page = 0; page < 4; page++)
            {
                double begun = TestTime.Seconds;
                game.Touch("TermsPage");
                game.WaitFor("No browser found");
                Assert.False(WebviewRoot.Instance!.IsShow);
                game.Touch("OK");
                // More than ten seconds means that the browser was given time to start before the
                // message came.
                hadTime.Add(TestTime.Seconds - begun > 10);
            }
        }
        finally
        {
            Environment.SetEnvironmentVariable("TMPDIR", temporary);
        }

        // Nobody waits as long again for a browser that has hung, but a slow one gets its time at every second page.
        Assert.Equal([hangs, false, hangs, false], hadTime);
    }

    /// <summary>The one journey with the real browser. It finds its way on a page by the colours, as an eye would.</summary>
    [Fact]
    public void APageIsDrawnTakesKeysGoesBackFollowsTheWindowAndLeadsIntoTheGame()
    {
        using var game = GameRun.Seasoned();
        int Letters() => game.OnServer(static call => Server.Messages.Fetch(call).Count());
        int letters = Letters();
        UriExecuteControl.OpenUri("gx://offerwall", external: false);
        game.UseRealBrowser();
        game.GiveBirthday("20000615");

        game.Touch(game.WaitForColourOnPage(field));
        // The extra letter is removed again by Backspace, which shows that editing keys reach the
        // page as well as text.
        game.Type("Saturnx");
        game.Press(Key.Backspace);

        // Only the field's caret moves, twice a second.
        var pictures = new HashSet<Texture?>();
        for (long begun = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begun).TotalSeconds < 5; game.Step())
            pictures.Add(GameRun.PagePicture);
        // Five seconds of a caret that changes twice a second make about ten pictures. A page
        // drawn anew at each frame would go far beyond 17.
        Assert.InRange(pictures.Count, 1, 17);

        game.Press(Key.Return);
        game.WaitForBrowser(() => Letters() == letters + 1, "The answer");

        // A pause and a new window size must not cost the page: a picture 1400 wide proves that it
        // was drawn again.
        AppEvents.Pause(true);
        AppEvents.Pause(false);
        Screen.Set(new Vector2(1400, 640));
        game.WaitForBrowser(static () => GameRun.PagePicture?.Width == 1400, "The wider page");

        // The answer's page is the same once more, and no step back.
        Assert.False(WebviewRoot.Instance!.CanGoBack);
        game.Back();
        Assert.Null(GameRun.PagePicture);

        // Until a page is there, the browser would draw white.
        using var silentServer = new TcpListener(IPAddress.Loopback, 0);
        // Port 0 lets the system choose a free one, which LocalEndpoint knows only after the
        // start. The connection is never accepted, so the page stays without an answer.
        silentServer.Start();
        UriExecuteControl.OpenUri($"http://{silentServer.LocalEndpoint}/", external: false);
        game.WaitForBrowser(silentServer.Pending, "The browser's request");
        game.Wait(1);
        Assert.Null(GameRun.PagePicture);
        game.Back();

        // The way back leads to the answer to a form, too.
        UriExecuteControl.OpenUri($"{Net.ServiceSettings.AccountWebAddress}/forgot", external: false);
        Vector2 form = game.WaitForColourOnPage(field);
        // The colour under the touched point is kept from before the form is sent. A different one
        // there later means that another page has taken its place.
        Color32 ground = GameRun.PagePicture!.GetPixel((int)form.X, (int)form.Y);
        game.Touch(form);
        game.Type("stella");
        game.Press(Key.Return);
        game.WaitForBrowser(
            () => GameRun.PagePicture is { } page && !page.GetPixel((int)form.X, (int)form.Y).Equals(ground), "The answer");
        game.WaitForColourOnPage(Palette.Marigold);
        // Tab and Return follow the page's link by keyboard alone.
        game.Press(Key.Tab);
        game.Press(Key.Return);
        game.WaitForBrowser(static () => WebviewRoot.Instance is { CanGoBack: true, wvView.IsLoading: false }, "The mailbox");
        WebviewRoot.Instance!.Back();
        game.WaitForBrowser(static () => !WebviewRoot.Instance!.CanGoBack, "The answer again");
        game.WaitForColourOnPage(Palette.Marigold);
        game.Back();

        UriExecuteControl.OpenUri($"{Net.ServiceSettings.PushAddress}site/festival?req=data", external: false);
        game.Touch(game.WaitForColourOnPage(Palette.Blue));
        game.WaitForBrowser(static () => WebviewRoot.Instance!.CanGoBack, "The next page");
        game.Back();
        game.WaitForBrowser(static () => WebviewRoot.Instance is { IsShow: true, CanGoBack: false }, "The page before");
        game.Touch(game.WaitForColourOnPage(Palette.Marigold));
        game.WaitForBrowser(static () => GameRun.IsIn(SceneControl.SCENE_TYPE.SelectMusic), "The songs");
        Assert.False(WebviewRoot.Instance!.IsShow);
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void WhenTheBrowserDiesThePlayersOwnShowsThePage()
    {
        using var game = GameRun.Seasoned();
        game.UseRealBrowser();
        string program = Path.Combine(TestProcess.Folder, "mortal-browser"), number = program + ".id";
        // The script writes down its process id and then becomes the browser through exec, which
        // keeps that id. The file therefore names the browser itself.
        File.WriteAllText(program, $"#!/bin/sh\necho $$ >{number}\nexec {BrowserPipe.Find()} \"$@\"\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        game.UseRealBrowser(program);
        string page = $"{Net.ServiceSettings.AccountWebAddress}/forgot";
        for (int death = 0; death < 2; death++)
        {
            OpenAndKill();
            game.WaitForBrowser(static () => !WebviewRoot.Instance!.IsShow, "The end of the page");
            // The page that was lost is handed to the player's own browser, once for each death.
            Assert.StartsWith(page, game.Pages[^1].AbsoluteUri);
            Assert.Equal(death + 1, game.Pages.Count);
            Assert.Null(GameRun.PagePicture);
        }

        // Ctrl+C in a terminal ends both. The browser is gone before the game's last frame.
        OpenAndKill();
        // The sleep takes no game step, so the game has had no frame in which to act on the death
        // when it is told to quit.
        Thread.Sleep(500);
        AppEvents.Quit();
        game.Step();
        Assert.Equal(2, game.Pages.Count);

        void OpenAndKill()
        {
            UriExecuteControl.OpenUri(page, external: false);
            // Once the field is visible the browser is running and the id file has been written,
            // so it can be read.
            game.WaitForColourOnPage(field);
            Process.GetProcessById(int.Parse(File.ReadAllText(number))).Kill(entireProcessTree: true);
        }
    }
}
