using System.Buffers.Binary;
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>Where a layer stands at one moment: moved in parts of the film's size, scaled and turned about the film's middle.</summary>
readonly record struct Pose(float X = 0, float Y = 0, float Scale = 1, float Degrees = 0, float Opacity = 1)
{
    public static readonly Pose Rest = new(Scale: 1);

    /// <summary>Swings between -1 and 1, a whole number of times a film, so that a loop has no seam.</summary>
    public static float Wave(float time, int times = 1, float phase = 0) => MathF.Sin((time * times + phase) * MathF.Tau);
}

/// <summary>A drawing as large as the film, and its pose from the film's start (0) to its end (1).</summary>
sealed record Layer(string Svg, Func<float, Pose>? Move = null);

/// <summary>A short video before it is made. Its name is what the tables call it by, without ".mp4". Width and height are even.</summary>
sealed record Film(string Name, int Width, int Height, float Seconds, params Layer[] Layers)
{
    /// <summary>A sound file that is heard from its start on, and fades at the end.</summary>
    public string? Sound { get; init; }
}

/// <summary>Makes films into MP4 files when they are first wanted.</summary>
sealed class Cinema(Archive archive, Painter painter, ILogger log, CancellationToken stop)
{
    const int PicturesPerSecond = 24;

    /// <summary>Some systems ship an ffmpeg without this encoder.</summary>
    const string Encoder = "libx264";

    static readonly Lazy<bool> canFilm = new(TryEncoder);

    static readonly Lazy<string> code = new(static () => Painter.Code("Cinema"));

    readonly SemaphoreSlim studios = new(Math.Max(1, Environment.ProcessorCount / 2));

    sealed record Cutout(SKImage Image, SKPointI Corner);

    /// <summary>
    /// A film that cannot be made is a file that says so: the game shows its screen without a video. The next server tries again.
    /// </summary>
    public MediaFile Show(Film film)
    {
        var what = new StringBuilder(Invariant($"{film.Width} {film.Height} {film.Seconds} {code.Value} "));
        if (film.Sound is not null)
            what.Append(Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(film.Sound))));
        float[] moments = [0, 0.13f, 0.37f, 0.71f];
        foreach (Layer layer in film.Layers)
            what.Append(layer.Svg).AppendJoin(' ', moments.Select(time => layer.Move?.Invoke(time)));
        string version = Painter.VersionOf(what.ToString()), excuse = archive.Reserve(version + Archive.Excuse);
        // Clients keep the excuse under its version, so what comes after it has another one.
        if (File.Exists(excuse))
            version = Painter.VersionOf($"{version} {File.GetLastWriteTimeUtc(excuse).Ticks}");
        string path = archive.Reserve($"{version}.mp4");
        return Archive.IsWhole(path, IsWhole) || canFilm.Value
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

    async Task<string> Excuse(string path)
    {
        // Somebody may have cleared the folder away since.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!File.Exists(path))
            await File.WriteAllTextAsync(path, "This video needs an ffmpeg that writes H.264.", stop);
        return path;
    }

    static bool TryEncoder()
    {
        string[] arguments = ["-nostdin", "-v", "quiet", "-f", "lavfi", "-i", "color=s=16x16:d=0.1", "-c:v", Encoder, "-f", "null", "-"];
        try
        {
            using var ffmpeg = Process.Start("ffmpeg", arguments);
            ffmpeg.WaitForExit();
            return ffmpeg.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>The file is a row of boxes, each of which begins with its length.</summary>
    static bool IsWhole(SafeFileHandle file)
    {
        Span<byte> length = stackalloc byte[4];
        long end = RandomAccess.GetLength(file), at = 0;
        while (at < end && RandomAccess.Read(file, length, at) == length.Length
            && BinaryPrimitives.ReadUInt32BigEndian(length) is > 0 and var box)
            at += box;
        return at == end && end > 0;
    }

    void Shoot(Film film, string path)
    {
        string[] sound = film.Sound is null
            ? []
            : ["-i", film.Sound, "-af", Invariant($"afade=t=out:st={film.Seconds - 0.5}:d=0.5"), "-c:a", "aac"];
        string[] arguments =
        [
            "-v", "error", "-f", "rawvideo", "-pix_fmt", "rgba",
            "-s", $"{film.Width}x{film.Height}", "-r", $"{PicturesPerSecond}", "-i", "pipe:0",
            .. sound, "-t", Invariant($"{film.Seconds}"), "-c:v", Encoder, "-preset", "superfast", "-crf", "25", "-threads", "2",
            "-pix_fmt", "yuv420p", "-movflags", "+faststart", "-f", "mp4", path,
        ];
        var size = new SKImageInfo(film.Width, film.Height, SKColorType.Rgba8888);
        Cutout[] layers = Array.ConvertAll(film.Layers, layer => CutOut(film, layer, size));
        using Process ffmpeg = Process.Start(new ProcessStartInfo("ffmpeg", arguments) { RedirectStandardInput = true })!;
        // Left alone it would outlive the server, and go on writing.
        using CancellationTokenRegistration end = stop.Register(() =>
        {
            ffmpeg.Kill();
            ffmpeg.WaitForExit();
            File.Delete(path);
        });
        using (Stream input = ffmpeg.StandardInput.BaseStream)
        using (var picture = new SKBitmap(size))
        using (var canvas = new SKCanvas(picture))
        {
            int count = (int)(film.Seconds * PicturesPerSecond);
            for (int i = 0; i < count; i++)
            {
                canvas.Clear(SKColors.Black);
                for (int n = 0; n < layers.Length; n++)
                    Place(canvas, size, layers[n], film.Layers[n].Move?.Invoke((float)i / count) ?? Pose.Rest);
                input.Write(picture.GetPixelSpan());
            }
        }

        foreach (Cutout layer in layers)
            layer.Image.Dispose();
        ffmpeg.WaitForExit();
        if (ffmpeg.ExitCode != 0)
            throw new IOException($"ffmpeg ended with code {ffmpeg.ExitCode}.");
    }

    /// <summary>Most of a layer is clear, and would take as long to move as the rest. So it is cut to what it shows.</summary>
    Cutout CutOut(Film film, Layer layer, SKImageInfo size)
    {
        using SKSurface surface = painter.Paint(film.Name, layer.Svg, size);
        using SKPixmap pixels = surface.PeekPixels();
        SKRectI ink = InkOf(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), size);
        return new Cutout(surface.Snapshot(ink), ink.Location);
    }

    /// <summary>With a clear pixel all round, for smooth edges.</summary>
    static SKRectI InkOf(ReadOnlySpan<uint> pixels, SKImageInfo size)
    {
        (int left, int top, int right, int bottom) = (size.Width, size.Height, 0, 0);
        for (int y = 0; y < size.Height; y++)
        {
            ReadOnlySpan<uint> row = pixels.Slice(y * size.Width, size.Width);
            if (row.IndexOfAnyExcept(0u) is var first and >= 0)
            {
                left = Math.Min(left, first);
                top = Math.Min(top, y);
                right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
                bottom = y;
            }
        }
        return top > bottom ? new SKRectI(0, 0, 1, 1) : SKRectI.Intersect(new SKRectI(left - 1, top - 1, right + 2, bottom + 2), size.Rect);
    }

    static void Place(SKCanvas canvas, SKImageInfo size, Cutout layer, Pose pose)
    {
        if (pose.Opacity <= 0)
            return;

        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(Math.Min(pose.Opacity, 1) * 255)) };
        canvas.Save();
        canvas.Translate((0.5f + pose.X) * size.Width, (0.5f + pose.Y) * size.Height);
        canvas.RotateDegrees(pose.Degrees);
        canvas.Scale(pose.Scale);
        canvas.DrawImage(
            layer.Image, layer.Corner.X - size.Width / 2f, layer.Corner.Y - size.Height / 2f,
            new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }
}
