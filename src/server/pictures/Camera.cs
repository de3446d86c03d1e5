using System.Diagnostics;
using System.Runtime.InteropServices;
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

/// <summary>Turns a film into a video file. A change to the code of this file makes all films anew.</summary>
sealed class Camera(Painter painter, string[] encoder, CancellationToken stop)
{
    /// <summary>Names of encoders with their options, the best first. Some systems ship an ffmpeg that only has the second.</summary>
    public static readonly string[][] Encoders = [["libx264", "-preset", "superfast", "-crf", "25"], ["mpeg4", "-q:v", "4"]];

    const int PicturesPerSecond = 24;

    sealed record Cutout(SKImage Image, SKPointI Corner);

    public void Shoot(Film film, string path)
    {
        string[] sound = film.Sound is null
            ? []
            : ["-i", film.Sound, "-af", Invariant($"afade=t=out:st={film.Seconds - 0.5}:d=0.5"), "-c:a", "aac"];
        string[] arguments =
        [
            "-v", "error", "-f", "rawvideo", "-pix_fmt", "rgba",
            "-s", $"{film.Width}x{film.Height}", "-r", $"{PicturesPerSecond}", "-i", "pipe:0",
            .. sound, "-t", Invariant($"{film.Seconds}"), "-c:v", .. encoder, "-threads", "2",
            "-pix_fmt", "yuv420p", "-movflags", "+faststart", "-f", "mp4", path,
        ];
        var size = new SKImageInfo(film.Width, film.Height, SKColorType.Rgba8888);
        Cutout[] layers = Array.ConvertAll(film.Layers, layer => CutOut(film, layer, size));
        using var ffmpeg = new Process { StartInfo = new ProcessStartInfo("ffmpeg", arguments) { RedirectStandardInput = true } };
        var start = new Lock();
        bool hasStarted = false;

        // Otherwise ffmpeg would outlive the server, and go on writing. The server's end also waits for one that is just starting.
        using CancellationTokenRegistration end = stop.Register(() =>
        {
            lock (start)
            {
                if (!hasStarted)
                    return;

                ffmpeg.Kill(entireProcessTree: true);
                ffmpeg.WaitForExit();
                File.Delete(path);
            }
        });
        lock (start)
        {
            stop.ThrowIfCancellationRequested();
            hasStarted = ffmpeg.Start();
        }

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

    /// <summary>Cuts a layer to what it shows. Most of a layer is transparent, but would take as long to move as the rest.</summary>
    Cutout CutOut(Film film, Layer layer, SKImageInfo size)
    {
        using SKSurface surface = painter.Paint(film.Name, layer.Svg, size);
        using SKPixmap pixels = surface.PeekPixels();
        SKRectI ink = InkOf(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), size);
        return new Cutout(surface.Snapshot(ink), ink.Location);
    }

    /// <summary>The rectangle of all visible pixels, with a transparent one all round for smooth edges.</summary>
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
