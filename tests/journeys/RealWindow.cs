using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>The program itself in a window on a virtual screen, played by the system's own mouse and keyboard.</summary>
public sealed class RealWindow : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    readonly string home = Path.Combine(TestProcess.Folder, "window");
    readonly List<Process> started = [];
    readonly ConcurrentQueue<string> said = [], complaints = [];
    string display = "", window = "";

    string Front => said.LastOrDefault() ?? "";

    [Fact]
    public void ClicksAndKeysLeadFromTheLogosIntoASong()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is Linux's");
        Vector2 play = Rehearse();

        Process screen = Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x760x24 -nolisten tcp")
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        });
        screen.BeginErrorReadLine();
        display = ":" + screen.StandardOutput.ReadLine();

        ProcessStartInfo program = RealProgram.In(home, "narrate");
        program.Environment["DISPLAY"] = display;
        program.Environment["GLIMMERIX_SERVER_CLOCK"] =
            TestTime.Beginning.AddHours(9 + 1).ToString("yyyy-MM-dd+H'h'", CultureInfo.InvariantCulture);
        Process game = Start(program);
        game.OutputDataReceived += (_, line) => (line.Data?.Split(' ') is [_, _] ? said : complaints).Enqueue(line.Data ?? "");
        game.ErrorDataReceived += (_, line) => complaints.Enqueue(line.Data ?? "");
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();

        var time = Stopwatch.StartNew();
        while (!said.Contains("Ingame hit"))
        {
            Assert.False(game.HasExited || time.Elapsed > Patience, $"It said: {string.Join(", ", said)}\n{string.Join('\n', complaints)}");
            if (window == "" && Front != "")
                Hands($"windowfocus --sync {window = Hands("search --sync --onlyvisible --name ^Glimmerix$").Trim()}");

            string front = Front;
            Thread.Sleep(front.StartsWith("Ingame ", StringComparison.Ordinal) ? 30 : 700);
            switch (front == Front ? front.Split(' ') : [])
            {
                case ["Lobby", "quiet"]:
                    Hands($"mousemove --window {window} {(int)play.X} {(int)(Canvas.DesignSize.Y - play.Y)} sleep 0.1 click 1");
                    break;
                case ["Lobby", not "busy"]:
                    Hands("key Escape");
                    break;
                case ["SelectMusic", "quiet"]:
                    Hands("key Return");
                    break;
                case ["Ingame", "quiet"]:
                    Hands("keydown d keydown f keydown j keydown k sleep 0.05 keyup d keyup f keyup j keyup k");
                    break;
            }
        }

        // The shell's own: the smallest Debian has no such program.
        Run("sh", $"-c \"kill -TERM {game.Id}\"");
        Assert.True(game.WaitForExit(Patience));
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
        Assert.DoesNotContain(complaints, static line => line.Contains("Exception"));
    }

    /// <summary>Leaves a seasoned player's home with the song downloaded, and answers where the lobby's big button is.</summary>
    Vector2 Rehearse()
    {
        Vector2 play;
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

    string Hands(string what) => Run("xdotool", what);

    string Run(string tool, string arguments)
    {
        using Process process = Process.Start(
            new ProcessStartInfo(tool, arguments) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = display } })!;
        if (!process.WaitForExit(Patience))
            process.Kill();
        return process.StandardOutput.ReadToEnd();
    }

    Process Start(ProcessStartInfo start)
    {
        started.Add(Process.Start(start)!);
        return started[^1];
    }

    public void Dispose()
    {
        foreach (Process process in Enumerable.Reverse(started))
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            process.Dispose();
        }
    }
}
