using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>Runs ffmpeg, which decodes videos.</summary>
public static class Ffmpeg
{
    /// <summary>A package for players has a program of its own beside the game.</summary>
    static readonly string packaged = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg");

    static readonly TimeSpan soundPatience = TimeSpan.FromSeconds(20), picturePatience = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Whether the program was last unable to make a picture. A virus scanner may have barred or emptied it, or one of its libraries is
    /// missing.
    /// </summary>
    internal static bool HasFailed { get; set; }

    /// <summary>The name or path of the program.</summary>
    public static string Program
    {
        get;
        set => (field, HasFailed) = (value, false);
    } = File.Exists(packaged) ? packaged : "ffmpeg";

    /// <summary>Whether ffmpeg is installed, and works as far as is known. No video can be played without it.</summary>
    public static bool IsInstalled => !HasFailed && (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Select(static folder => Path.Combine(folder, Program)).Any(static file => File.Exists(file) || File.Exists(file + ".exe"));

    /// <summary>
    /// Writes the sound of a video into an Ogg file, and returns whether there is any. That takes too long for the main thread.
    /// </summary>
    public static bool ExtractSound(string file, string target)
    {
        using Process? ffmpeg = Read(file, loops: false, "-v", "quiet", "-vn", "-c:a", "libvorbis", "-f", "ogg", "-y", "file:" + target);
        return ffmpeg is not null && Ends(ffmpeg, soundPatience) && ffmpeg.ExitCode == 0;
    }

    /// <summary>
    /// Whether ffmpeg works, but finds no picture in a file. It is first asked for a picture of its own, since a failure of the program
    /// says nothing about the file. That takes too long for the main thread.
    /// </summary>
    public static bool IsDamaged(string file)
    {
        string[] picture = ["-v", "quiet", "-frames:v", "1", "-vf", "scale=16:16", "-f", "rawvideo", "pipe:1"];
        bool? works = FindsPicture(Start(["-nostdin", "-f", "lavfi", "-i", "color", .. picture]));
        HasFailed = works == false;
        return works == true && FindsPicture(Read(file, loops: false, picture)) == false;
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
        return Start([.. input, .. output]);
    }

    static Process? Start(string[] arguments)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true, CreateNoWindow = true });
        }
        catch (Win32Exception e)
        {
            Log.Warning($"Videos need the program ffmpeg: {e.Message}");
            return null;
        }
    }

    /// <summary>Null if ffmpeg hangs.</summary>
    static bool? FindsPicture(Process? ffmpeg)
    {
        if (ffmpeg is null)
            return false;

        using (ffmpeg)
            return Ends(ffmpeg, picturePatience) ? ffmpeg.StandardOutput.Read() >= 0 : null;
    }

    static bool Ends(Process ffmpeg, TimeSpan patience)
    {
        if (ffmpeg.WaitForExit(patience))
            return true;

        ffmpeg.Kill(entireProcessTree: true);
        return false;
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
