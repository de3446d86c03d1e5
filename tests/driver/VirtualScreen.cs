using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// A screen that nobody sees. The program that runs on it says what is in front, and is played by the system's own mouse and keyboard.
/// </summary>
sealed class VirtualScreen : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    readonly List<Process> started = [];
    readonly ConcurrentQueue<string> said = [], complaints = [];
    readonly string display;
    string window = "";

    public VirtualScreen()
    {
        Process screen = Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x760x24 -nolisten tcp")
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        });
        screen.BeginErrorReadLine();
        display = ":" + screen.StandardOutput.ReadLine();
    }

    /// <summary>The scene, and what is in front in it: a popup's class, "quiet", "busy", or "hit" once a note was.</summary>
    string Front => said.LastOrDefault() ?? "";

    /// <summary>Plays a program from its start until it has ended by itself.</summary>
    /// <param name="answer">What the player does about what is in front: once it has stood for a moment, and again while it stays.</param>
    /// <returns>All that was in front.</returns>
    public string[] Play(ProcessStartInfo program, Action<string, string> answer, int milliseconds = 700)
    {
        said.Clear();
        window = "";
        program.Environment["DISPLAY"] = display;
        Process game = Start(program);
        game.OutputDataReceived += (_, line) => (line.Data?.Split(' ') is [_, _] ? said : complaints).Enqueue(line.Data ?? "");
        game.ErrorDataReceived += (_, line) => complaints.Enqueue(line.Data ?? "");
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();

        var sinceNews = Stopwatch.StartNew();
        for (int heard = 0; !game.HasExited;)
        {
            if (heard != said.Count)
                sinceNews.Restart();
            heard = said.Count;
            Assert.True(sinceNews.Elapsed < patience, Report());
            if (window == "" && Front != "")
                Hands($"windowfocus --sync {window = Hands("search --sync --onlyvisible --name ^Glimmerix$").Trim()}");

            string front = Front;
            Thread.Sleep(front.StartsWith("Ingame ", StringComparison.Ordinal) ? 30 : milliseconds);
            if (front == Front && front.Split(' ') is [var scene, var what])
                answer(scene, what);
        }

        game.WaitForExit();
        Assert.True(game.ExitCode == 0 && !complaints.Any(static line => line.Contains("Exception")), Report());
        return [.. said];

        string Report() => $"It said: {string.Join(", ", said)}\n{string.Join('\n', complaints)}";
    }

    /// <summary>Starts a program that has only a message, closes that, and answers the program's exit code.</summary>
    public int Dismiss(ProcessStartInfo program)
    {
        program.Environment["DISPLAY"] = display;
        Process speaker = Start(program);
        Assert.NotEqual("", Hands("search --sync --onlyvisible --name ^Glimmerix$"));
        Hands("search --sync --onlyvisible --name ^Glimmerix$ windowfocus --sync key --delay 300 Return");
        Assert.True(speaker.WaitForExit(patience), "Nothing closes its message");
        return speaker.ExitCode;
    }

    /// <summary>A click at a place that a <see cref="GameRun"/> has named.</summary>
    public void Click(Vector2 place) =>
        Hands($"mousemove --window {window} {(int)place.X} {(int)(Canvas.DesignSize.Y - place.Y)} sleep 0.1 click 1");

    /// <summary>The window fills a small screen and goes out of sight. Once the screen has grown, it comes back.</summary>
    public void FillWithWindow()
    {
        // Without a window manager, no window can do that. This one ends with the screen, and tells a window of its new size in
        // the moment of its return: others do that earlier or later.
        Run("sh", "-c \"icewm >/dev/null 2>&1 &\"");
        Patiently.Until(() => Hands("get_desktop") != "", why: static () => "There is no window manager.");

        // The first use of a size is announced to the program, and would spare it from noticing by itself.
        (int width, int height) = ((int)Canvas.DesignSize.X, (int)Canvas.DesignSize.Y);
        Resize(width, height);
        Resize(600, 360);
        Hands($"windowactivate --sync {window} key F11 sleep 2 windowminimize {window} sleep 2");
        Resize(width, height);
        string place = Hands($"windowactivate --sync {window} sleep 2 getwindowgeometry {window}");
        Assert.Matches($@"Position: 0,0 .*\n.*Geometry: {width}x{height}\n", place);
    }

    void Resize(int width, int height)
    {
        Run("xrandr", $"--newmode {width} 0 {width} 0 0 {width} {height} 0 0 {height}");
        Run("xrandr", $"--addmode screen {width}");
        Run("xrandr", $"--output screen --mode {width}");
        Thread.Sleep(1000); // or a slow program sees only the last size
    }

    public void Press(string key) => Hands($"key {key} sleep 0.3");
    public void Type(string text) => Hands($"type --delay 60 {text}");

    /// <summary>Presses all four keys at once. Repeated often enough, that hits all notes of a chart on four lanes.</summary>
    public void Drum() => Hands("keydown d keydown f keydown j keydown k sleep 0.05 keyup d keyup f keyup j keyup k");

    /// <summary>Asks the program to end, as the system does. By the shell's own kill: the smallest Debian has no other.</summary>
    public void End()
    {
        Run("sh", $"-c \"kill -TERM {started[^1].Id}\"");
        started[^1].WaitForExit(patience);
    }

    string Run(string tool, string arguments)
    {
        using Process process = Process.Start(
            new ProcessStartInfo(tool, arguments) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = display } })!;
        if (!process.WaitForExit(patience))
            process.Kill();
        return process.StandardOutput.ReadToEnd();
    }

    string Hands(string what) => Run("xdotool", what);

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
