using System.Buffers.Binary;
using System.ComponentModel;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32.SafeHandles;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>A drawing as large as the film, and its pose from the film's start (0) to its end (1).</summary>
sealed record Layer(string Svg, Func<float, Pose>? Move = null);

/// <summary>A short video before it is made. Its name is what the tables call it by, without ".mp4". Width and height are even.</summary>
sealed record Film(string Name, int Width, int Height, float Seconds, params Layer[] Layers)
{
    /// <summary>A sound file that is heard from its start on, and fades at the end.</summary>
    public string? Sound { get; init; }
}

/// <summary>
/// Makes films into MP4 files when they are first wanted. A package for players has an ffmpeg beside the server, and the system looks there
/// before it looks on the path.
/// </summary>
sealed class Cinema(Archive archive, Painter painter, ILogger log, CancellationToken stop)
{
    static readonly Lazy<string[]?> encoder = new(FindEncoder);

    /// <summary>How long ffmpeg may take to say whether it can film. It needs less than a second, also on a busy machine.</summary>
    static readonly TimeSpan longestTrial = TimeSpan.FromSeconds(10);

    readonly SemaphoreSlim studios = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>Whether ffmpeg has hung. It then makes no more films, since a new player waits for all of them.</summary>
    volatile bool hasHung;

    /// <summary>How long a film may take. Most need some seconds.</summary>
    internal static TimeSpan LongestFilming { get; set; } = TimeSpan.FromMinutes(2);

    /// <summary>
    /// If a film can't be made, its file is a text that says so, and the game shows no video. The server tries again at its next start.
    /// </summary>
    public MediaFile Show(Film film)
    {
        var what = new StringBuilder(Invariant($"{film.Width} {film.Height} {film.Seconds} "));
        if (film.Sound is not null)
            what.Append(Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(film.Sound))));
        float[] moments = [0, 0.13f, 0.37f, 0.71f];
        foreach (Layer layer in film.Layers)
            what.Append(layer.Svg).AppendJoin(' ', moments.Select(time => layer.Move?.Invoke(time)));
        string version = Versions.OfFilm(what.ToString()), excuse = archive.Reserve(version + Archive.Excuse);
        // Clients keep that text under the film's version, so a film that is made after it needs another one.
        if (File.Exists(excuse))
            version = Versions.OfFilm($"{version} {File.GetLastWriteTimeUtc(excuse).Ticks}");
        string path = archive.Reserve($"{version}.mp4");
        return Archive.IsWhole(path, IsWhole) || encoder.Value is not null
            ? new MediaFile(version, () => Make(film, path, excuse))
            : new MediaFile("missing", () => Excuse(excuse));
    }

    async Task<string> Make(Film film, string path, string excuse)
    {
        try
        {
            return await archive.Fetch(path, IsWhole, studios, unfinished => Shoot(film, unfinished));
        }
        catch (Exception) when (stop.IsCancellationRequested)
        {
            throw new OperationCanceledException(stop);
        }
        catch (Exception problem)
        {
            log.LogWarning("The film {Name} cannot be made: {Problem}", film.Name, problem.Message);
            File.Delete(excuse);
            return await Excuse(excuse);
        }
    }

    void Shoot(Film film, string path)
    {
        if (hasHung)
            throw new TimeoutException("ffmpeg has hung before.");

        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop);
        patience.CancelAfter(LongestFilming);
        try
        {
            string[] found = encoder.Value ?? throw new IOException("ffmpeg cannot film.");
            new Camera(painter, found, patience.Token).Shoot(film, path);
        }
        catch (Exception problem) when (patience.IsCancellationRequested)
        {
            hasHung = true;
            throw new TimeoutException($"ffmpeg has hung for {LongestFilming.TotalSeconds:0} seconds.", problem);
        }
    }

    async Task<string> Excuse(string path)
    {
        // Somebody may have cleared the folder away since.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!File.Exists(path))
            await File.WriteAllTextAsync(path, "This video needs ffmpeg.", stop);
        return path;
    }

    /// <summary>Null if ffmpeg can't film, is missing, or hangs.</summary>
    static string[]? FindEncoder()
    {
        try
        {
            return Array.Find(Camera.Encoders, CanUse);
        }
        catch (Exception problem) when (problem is Win32Exception or TimeoutException)
        {
            return null;
        }
    }

    static bool CanUse(string[] encoder)
    {
        string[] arguments =
            ["-nostdin", "-v", "quiet", "-f", "lavfi", "-i", "color=s=16x16:d=0.1", "-c:v", .. encoder, "-f", "null", "-"];
        using var ffmpeg = Process.Start("ffmpeg", arguments);
        if (ffmpeg.WaitForExit(longestTrial))
            return ffmpeg.ExitCode == 0;

        ffmpeg.Kill(entireProcessTree: true);
        throw new TimeoutException();
    }

    /// <summary>An MP4 file is a row of boxes, each of which begins with its length.</summary>
    static bool IsWhole(SafeFileHandle file)
    {
        Span<byte> length = stackalloc byte[4];
        long end = RandomAccess.GetLength(file), at = 0;
        while (at < end && RandomAccess.Read(file, length, at) == length.Length
            && BinaryPrimitives.ReadUInt32BigEndian(length) is > 0 and var box)
            at += box;
        return at == end && end > 0;
    }
}
