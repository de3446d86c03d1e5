/*
 * Makes a tiny film with ffmpeg and looks at the video with ffprobe, so both programs have to be
 * installed. The constructor prepares a folder, a sound and a film for each test. One test shoots
 * with the Camera directly, and the others go through Show, which builds a new Cinema on the same
 * folder. They check that a failure ends in a text for the viewer, and that a damaged video or a
 * hanging ffmpeg doesn't last.
 */
using System.Diagnostics;
using Glimmerix.Server;
using Microsoft.Extensions.Logging.Abstractions;

namespace Glimmerix.Tests;

public class CinemaTests
{
    /// <summary>
    /// The drawing is 9 by 16, the same shape as the film's 36 by 64.
    /// </summary>
    const string Square = """
        <svg xmlns="http://www.w3.org/2000/svg" width="9" height="16"><rect width="4" height="4" fill="red"/></svg>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("films-").FullName;
    readonly Film film;

    public CinemaTests()
    {
        string song = Path.Combine(folder, "tone.ogg");
        // The tone lasts two seconds and the film one, so a video of 1.0 seconds shows that the
        // film sets the length.
        Process.Start("ffmpeg", ["-v", "error", "-f", "lavfi", "-i", "sine=duration=2", song]).WaitForExit();
        film = new Film("test", 36, 64, 1, new Layer(Square, time => new Pose(X: time / 2))) { Sound = song };
    }

    [Theory, InlineData(0), InlineData(1)]
    public async Task AFilmBecomesAVideoOfItsShapeAndLengthWithItsSound(int encoder)
    {
        string path = Path.Combine(folder, "film");
        // The path has no extension, so ffmpeg can't take the format from the name.
        new Camera(new Painter(NullLogger.Instance), Camera.Encoders[encoder], CancellationToken.None).Shoot(film, path);
        string[] streams = await Probe(path);
        // ffprobe gives a line for each stream, with its type, width, height and duration.
        Assert.StartsWith("video,36,64,1.0", streams[0]);
        Assert.StartsWith("audio,", streams[1]);
    }

    [Fact]
    public async Task AFilmThatFailsHoldsUpNobodyAndIsANewFileOnceItCanBeMade()
    {
        byte[] song = File.ReadAllBytes(film.Sound!);
        // As many zeros as the sound had bytes: the file is there and has the right length, but
        // ffmpeg can't read it.
        File.WriteAllBytes(film.Sound!, new byte[song.Length]);
        MediaFile failed = Show();
        Assert.StartsWith("This video needs", File.ReadAllText(await failed.Path.Value));

        File.WriteAllBytes(film.Sound!, song);
        MediaFile made = Show();
        string path = await made.Path.Value;
        // The version has to change, or the failure would still pass for the finished video.
        Assert.NotEqual(failed.Version, made.Version);
        Assert.StartsWith("video,", (await Probe(path))[0]);

        // A power cut has taken the file's end.
        byte[] whole = File.ReadAllBytes(path);
        // The next Show starts with a new Cinema, which has to notice the missing 100 bytes and
        // make the file again in the same place.
        File.WriteAllBytes(path, whole[..^100]);
        Assert.Equal(path, await Show().Path.Value);
        Assert.Equal(whole.Length, new FileInfo(path).Length);
    }

    /// <summary>It waits for a sound that never comes, and a script has started it, as some systems have one.</summary>
    [Fact]
    public async Task AnFfmpegThatHangsIsGivenUp()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such files.");
        TimeSpan usual = Cinema.LongestFilming;
        // This limit and PATH below belong to the whole process, so the finally block puts both
        // back.
        Cinema.LongestFilming = TimeSpan.FromSeconds(1);
        string programs = Environment.GetEnvironmentVariable("PATH")!, script = Path.Combine(folder, "ffmpeg");
        // The script goes by the name of ffmpeg and sets PATH back, so that it starts the real
        // program and not itself. That program is then a child of the shell, and giving up has to
        // deal with both.
        File.WriteAllText(script, $"#!/bin/sh\nPATH='{programs}' ffmpeg \"$@\"\nexit $?\n");
        await Process.Start("chmod", ["+x", script]).WaitForExitAsync(TestContext.Current.CancellationToken);
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{programs}");
        try
        {
            // Called while the sound is still an ordinary file. It is then replaced by a pipe that
            // nobody writes to, and whoever reads from it waits without end.
            MediaFile stuck = Show();
            File.Delete(film.Sound!);
            await Process.Start("mkfifo", film.Sound!).WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.StartsWith("This video needs", File.ReadAllText(await stuck.Path.Value.WaitAsync(TimeSpan.FromSeconds(60))));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", programs);
            Cinema.LongestFilming = usual;
        }
    }

    MediaFile Show()
    {
        CancellationToken never = CancellationToken.None;
        // Nothing is carried over in memory from one call to the next, just what lies in the
        // folder, as after a restart.
        return new Cinema(new Archive(folder, never), new Painter(NullLogger.Instance), NullLogger.Instance, never).Show(film);
    }

    static async Task<string[]> Probe(string path)
    {
        string[] question = ["-v", "error", "-show_entries", "stream=codec_type,width,height,duration", "-of", "csv=p=0", path];
        using Process probe = Process.Start(new ProcessStartInfo("ffprobe", question) { RedirectStandardOutput = true })!;
        return (await probe.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken)).Split('\n');
    }
}
