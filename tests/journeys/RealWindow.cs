/*
 * Runs the real program as a separate process and judges it only from outside: by the scene and
 * front it narrates on standard output, by its error output, exit code, log and files. One test
 * plays it on a virtual screen, after Rehearse has prepared the player's files in this process;
 * the others look at starts that fail. The tests share one home folder, except that the new player
 * gets a subfolder.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace Glimmerix.Tests;

/// <summary>The program itself in a window on a virtual screen, played by the system's own mouse and keyboard.</summary>
public sealed class RealWindow
{
    readonly string home = Path.Combine(TestProcess.Folder, "window");

    [Fact]
    public void ClicksAndKeysLeadFromTheLogosIntoASong()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is Linux's");
        Vector2 play = Rehearse();
        ProcessStartInfo program = RealProgram.In(home, "narrate");
        // The format keeps the date and the hour without a leading zero: 10:00 on 1 March 2026
        // becomes 2026-03-01+10h.
        program.Environment["GLIMMERIX_SERVER_CLOCK"] =
            TestTime.Beginning.AddHours(9 + 1).ToString("yyyy-MM-dd+H'h'", CultureInfo.InvariantCulture);
        // Neither is meant for this game.
        program.Environment["SDL_VIDEODRIVER"] = "wayland";
        program.Environment["AllowedHosts"] = "example.org";

        using var screen = new VirtualScreen();
        bool isFull = false;
        string[] seen = screen.Play(program, (scene, front) =>
        {
            switch (scene, front)
            {
                // The first quiet lobby only enlarges the window. The click waits for a later
                // call, so the rehearsed place of the button is used after the resize.
                case ("Lobby", "quiet") when !isFull:
                    screen.FillWithWindow();
                    isFull = true;
                    break;
                case ("Lobby", "quiet"):
                    screen.Click(play);
                    break;
                // Whatever else lies in front of the lobby is closed with Escape. A busy scene
                // matches no case and is left alone.
                case ("Lobby", not "busy"):
                    screen.Press("Escape");
                    break;
                case ("SelectMusic", "quiet"):
                    screen.Press("Return");
                    break;
                case ("Ingame", "quiet"):
                    screen.Drum();
                    break;
                case ("Ingame", "hit"):
                    screen.End();
                    break;
            }
        });
        Assert.Equal("Ingame hit", seen[^1]);
    }

    [Fact]
    public void AGameThatCannotOpenItsWindowSaysWhyInItsLogAndForgetsOldReports()
    {
        ProcessStartInfo program = RealProgram.In(home, "narrate");
        program.Environment["DISPLAY"] = ":no-such-screen";
        string cache = Directory.CreateDirectory(Path.Combine(home, "cache")).FullName;
        string[] reports = [Path.Combine(cache, "gx_error.2026.1.1.9.5.3.txt"), Path.Combine(cache, "gx_error.2026.3.1.9.5.3.txt")];
        foreach (string report in reports)
            File.WriteAllText(report, "");
        // Only the first report's write time is moved, by 40 days. It must be gone at the end,
        // while the one just written stays.
        File.SetLastWriteTimeUtc(reports[0], DateTime.UtcNow.AddDays(-40));

        using Process game = Process.Start(program)!;
        // Read before waiting for the exit: a process whose error pipe is full would block and
        // never end.
        string said = game.StandardError.ReadToEnd();
        game.WaitForExit();

        string reason = said.Split('\n').Single(static line => line.StartsWith("No window can be opened", StringComparison.Ordinal));
        Assert.Equal(1, game.ExitCode);
        Assert.Contains("x11 not available", reason);
        Assert.Contains(reason, File.ReadAllText(Path.Combine(cache, "glimmerix.log")));
        Assert.Equal([false, true], reports.Select(File.Exists));
    }

    [Fact]
    public void WhatDoesntGoTogetherIsNamedAsAWhole()
    {
        using Process game = Process.Start(RealProgram.In(home, "seasoned narrate"))!;
        Assert.Contains("knows no \"seasoned narrate\"", game.StandardError.ReadToEnd());
    }

    [Fact]
    public void ANewPlayerReadsInTheirOwnLanguageWhyTheGameCannotStart()
    {
        ProcessStartInfo program = RealProgram.In(Path.Combine(home, "new"), "narrate");
        // LC_ALL and LC_MESSAGES outrank LANG, so the machine's own values must not get through.
        program.Environment["LC_ALL"] = "";
        program.Environment["LC_MESSAGES"] = "";
        program.Environment["LANG"] = "ko_KR.UTF-8";
        program.Environment["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1";
        program.Environment["GLIMMERIX_SERVER_PORT"] = "none";
        using Process game = Process.Start(program)!;
        // Null at the end of the output also ends the loop, so a program that dies early fails the
        // comparison instead of hanging the test.
        string? front;
        do
            front = game.StandardOutput.ReadLine();
        while (front is "Entry quiet" or "Entry busy");
        game.Kill(entireProcessTree: true);
        Assert.Equal("Entry 게임을_시작할_수_없어요", front);
    }

    /// <summary>Leaves a seasoned player's home with the song downloaded, and answers where the lobby's big button is.</summary>
    Vector2 Rehearse()
    {
        Vector2 play;
        // The block disposes the rehearsal before its files are handed over.
        using (var game = GameRun.Seasoned())
        {
            play = game.PlaceOf("BtnReady");
            game.OpenSongs();
            game.Touch("BtnStart");
            game.WaitForLoading();
            game.PlayBackToLobby();
        }

        RealProgram.HandOver(home);
        return play;
    }
}
