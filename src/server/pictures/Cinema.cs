using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;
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

/// <summary>Makes films into MP4 files, and keeps them in a folder under the hash of what they show.</summary>
sealed class Cinema(string folder, CancellationToken stop)
{
    const int PicturesPerSecond = 24;

    static readonly bool hasFfmpeg = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Any(static place => File.Exists(Path.Combine(place, OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg")));

    readonly SemaphoreSlim studios = new(Math.Max(1, Environment.ProcessorCount / 2));

    sealed record Cutout(SKImage Image, SKPointI Corner);

    public MediaFile Show(Film film)
    {
        var what = new StringBuilder(Invariant($"{film.Width} {film.Height} {film.Seconds} {hasFfmpeg} "));
        what.Append(film.Sound is null ? 0 : new FileInfo(film.Sound).Length);
        float[] moments = [0, 0.13f, 0.37f, 0.71f];
        foreach (Layer layer in film.Layers)
            what.Append(layer.Svg).AppendJoin(' ', moments.Select(time => layer.Move?.Invoke(time)));
        string version = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(what.ToString())))[..24];
        return new MediaFile(version, new(() => Make(film, Path.Combine(folder, $"{version}.mp4"))));
    }

    async Task<string> Make(Film film, string path)
    {
        if (File.Exists(path))
            return path;

        await studios.WaitAsync(stop);
        try
        {
            Directory.CreateDirectory(folder);
            string unfinished = $"{path}.{Guid.NewGuid():N}";
            // Without ffmpeg the game can play no video either: it gets a file that says so, and everything else goes on.
            if (hasFfmpeg)
                await Task.Run(() => Shoot(film, unfinished), stop);
            else
                await File.WriteAllTextAsync(unfinished, "This video needs ffmpeg on the server.", stop);
            Gallery.Settle(unfinished, path);
            return path;
        }
        catch (Exception) when (stop.IsCancellationRequested)
        {
            throw new OperationCanceledException(stop);
        }
        finally
        {
            studios.Release();
        }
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
            .. sound, "-t", Invariant($"{film.Seconds}"), "-c:v", "libx264", "-preset", "superfast", "-crf", "25", "-threads", "2",
            "-pix_fmt", "yuv420p", "-movflags", "+faststart", "-f", "mp4", path,
        ];
        using Process ffmpeg = Process.Start(new ProcessStartInfo("ffmpeg", arguments) { RedirectStandardInput = true })!;
        // Left alone it would outlive the server, and go on writing.
        using CancellationTokenRegistration end = stop.Register(() =>
        {
            ffmpeg.Kill();
            ffmpeg.WaitForExit();
            File.Delete(path);
        });
        var size = new SKImageInfo(film.Width, film.Height, SKColorType.Rgba8888);
        Cutout[] layers = Array.ConvertAll(film.Layers, layer => Paint(film, layer, size));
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
            throw new ContentException($"{film.Name} cannot be made into a video.");
    }

    /// <summary>Most of a layer is clear, and would take as long to move as the rest. So it is cut to what it shows.</summary>
    static Cutout Paint(Film film, Layer layer, SKImageInfo size)
    {
        using var svg = new SKSvg();
        SKPicture drawing = svg.FromSvg(layer.Svg) ?? throw new ContentException($"A layer of {film.Name} cannot be drawn.");
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(size.Width / drawing.CullRect.Width, size.Height / drawing.CullRect.Height);
        surface.Canvas.DrawPicture(drawing);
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
                (left, top, right, bottom) = (Math.Min(left, first), Math.Min(top, y), Math.Max(right, row.LastIndexOfAnyExcept(0u)), y);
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
