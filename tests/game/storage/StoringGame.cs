/*
 * Starts the test executable again as a child process that keeps storing files until it is killed.
 * RunAndKillAsync passes the first version and the home folder in an environment variable. In the
 * child, the module initializer Run finds that variable and loops forever, so the tests themselves
 * never begin there. The child prints a line once a load is done, and the parent counts its delay
 * from that line.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Files;

/// <summary>This test program once more, as a game that does nothing but store ever newer versions of the same files.</summary>
static class StoringGame
{
    public const int FileCount = 12;
    const string Variable = "GLIMMERIX_TEST_STORING_GAME";

    public static string PathOf(int file) => $"{AssetPathControl.PATH_FOLDER_IMAGE}{file}";

    /// <summary>Begins with its version, and tells when any of it is missing.</summary>
    public static string Content(int version) =>
        $"{version}\n{new string((char)('a' + version % 26), 40_000 + version % 7 * 10_000)}\nend of {version}";

    /// <summary>Runs the game with its own home until some time after it stored its first file, and kills it.</summary>
    public static async Task RunAndKillAsync(string home, int firstVersion, int milliseconds)
    {
        // The output is redirected because the parent waits for the child's first line.
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        start.Environment[Variable] = $"{firstVersion} {home}";
        start.Environment["TMPDIR"] = home;
        using Process game = Process.Start(start)!;
        await game.StandardOutput.ReadLineAsync();
        await Task.Delay(milliseconds);
        game.Kill();
        await game.WaitForExitAsync();
    }

    [ModuleInitializer]
    internal static void Run()
    {
        // An ordinary test run has no such variable and goes on as usual.
        if (Environment.GetEnvironmentVariable(Variable) is not { } order)
            return;

        // The text is split at the first space only, so the home path may contain spaces: "1000
        // /tmp/my home" gives version 1000 and "/tmp/my home".
        int at = order.IndexOf(' ');
        string home = order[(at + 1)..];
        AppPaths.UseHome(home);
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        WWWFile.LoadVersionInfo();
        bool isKnown = false;
        double now = 0;
        for (int version = int.Parse(order[..at]); ; version++)
        {
            string source = $"{home}/source{version}";
            File.WriteAllText(source, Content(version));
            // Files with even numbers load without options and those with odd numbers with
            // OPTION_SAVE_ONLY, so both ways of storing are interrupted.
            WWWFile.Result[] loads = [.. Enumerable.Range(0, FileCount).Select(file => WWWFile.LoadFrom_File_or_Location(
                WWWFile.TYPE.Bytes, PathOf(file), $"v={version}",
                [new WWWFile.Location("file://" + source, isLastVersion: true, noSave: false)],
                file % 2 == 0 ? 0 : WWWFile.OPTION_SAVE_ONLY, WWWFile.ORDER.Default, null))];
            for (int step = 0; !loads.All(load => load.Value!.IsDone); step++)
            {
                Frame.Step(now += 0.01);
                if (!isKnown && loads.Any(load => load.Value!.IsDone))
                {
                    Console.WriteLine("storing");
                    isKnown = true;
                }

                // The version records are saved on a pool thread while files are still being
                // written, so a kill can fall into either or both.
                if (step % 3 == 0)
                    Task.Run(WWWFile.SaveVersionInfo);
                Thread.Sleep(1);
            }

            // The source is deleted only after the loads that read it are done.
            File.Delete(source);
        }
    }
}
