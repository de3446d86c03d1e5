using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>Runs ffmpeg, which decodes videos.</summary>
public static class Ffmpeg
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>The name or path of the program.</summary>
    public static string Program { get; set; } = "ffmpeg";

    /// <summary>Whether ffmpeg is installed. No video can be played without it.</summary>
    public static bool IsInstalled => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Select(static folder => Path.Combine(folder, Program)).Any(static file => File.Exists(file) || File.Exists(file + ".exe"));

    /// <summary>
    /// Writes the sound of a video into an Ogg file, and returns whether there is any. That takes too long for the main thread.
    /// </summary>
    public static bool ExtractSound(string file, string target)
    {
        using Process? ffmpeg = Read(file, loops: false, "-v", "quiet", "-vn", "-c:a", "libvorbis", "-f", "ogg", "-y", "file:" + target);
        if (ffmpeg is null)
            return false;
        if (ffmpeg.WaitForExit(patience))
            return ffmpeg.ExitCode == 0;

        ffmpeg.Kill();
        return false;
    }

    /// <summary>Starts ffmpeg on a file. If that is no video, or ffmpeg is missing, it logs a warning and returns null.</summary>
    internal static Process? Read(string file, bool loops, params string[] output)
    {
        if (Container(file) is not { } container)
        {
            Log.Warning($"This is no video that can be played: {file}");
            return null;
        }

        string[] input =
        [
            "-nostdin", "-stream_loop", loops ? "-1" : "0", "-threads", "2", "-protocol_whitelist", "file", "-f", container,
            "-i", "file:" + Path.GetFullPath(file),
        ];
        try
        {
            return Process.Start(
                new ProcessStartInfo(Program, [.. input, .. output]) { RedirectStandardOutput = true, CreateNoWindow = true });
        }
        catch (Win32Exception e)
        {
            Log.Warning($"Videos need the program ffmpeg: {e.Message}");
            return null;
        }
    }

    // The format is passed to ffmpeg, which may only open files: a downloaded file that is really a playlist must not lead to other
    // addresses. The first bytes tell the format, since the names of downloads don't.
    static string? Container(string file)
    {
        Span<byte> start = stackalloc byte[8];
        try
        {
            using FileStream stream = File.OpenRead(file);
            stream.ReadExactly(start);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }

        return start is [0x1A, 0x45, 0xDF, 0xA3, ..] ? "matroska" : start[4..].SequenceEqual("ftyp"u8) ? "mov" : null;
    }
}
