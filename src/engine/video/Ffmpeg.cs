using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>The program that takes videos apart.</summary>
public static class Ffmpeg
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>Where it is looked for.</summary>
    public static string Program { get; set; } = "ffmpeg";

    /// <summary>Without it no video can be played.</summary>
    public static bool IsInstalled => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Select(static folder => Path.Combine(folder, Program)).Any(static file => File.Exists(file) || File.Exists(file + ".exe"));

    /// <summary>
    /// Writes a video's sound into an Ogg file, and answers whether it has any. It takes a while: not for the main thread.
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

    /// <summary>Starts it on a file. Null, and a warning, when that is no video or the program is missing.</summary>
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

    // The container is named, and only files are allowed: a file that says it is a playlist must not lead anywhere. It is told by
    // its first bytes, since downloads are named after their use and not after what the server sent.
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
