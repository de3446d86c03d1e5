using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// Reads the pictures of a video file one by one. It decodes a few in advance and then waits, so a paused video costs nothing. If ffmpeg is
/// missing or the file is broken, there is no picture at all.
/// </summary>
public sealed class VideoReader : IDisposable
{
    public const int PicturesPerSecond = 30;
    const int Ahead = 4, LongestSide = 1280;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    readonly Process? ffmpeg;
    readonly BlockingCollection<PixelPatch> pictures = new(Ahead);
    readonly ConcurrentQueue<PixelPatch> spare = [];
    readonly SemaphoreSlim news = new(0);
    Task? awaited;
    volatile bool hasEnded;

    /// <summary>The size of the pictures. It is known once the first one was read.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    public bool HasPicture => pictures.Count > 0;

    /// <summary>Whether the video has no further pictures, and all that were decoded in advance have been taken.</summary>
    public bool HasEnded => hasEnded && !HasPicture;

    /// <param name="loops">Whether the video begins again after its last picture.</param>
    public VideoReader(string file, bool loops)
    {
        string shape = $"scale='min({LongestSide},iw)':'min({LongestSide},ih)':force_original_aspect_ratio=decrease";
        ffmpeg = Ffmpeg.Read(file, loops, "-v", "error", "-an", "-vf", $"fps={PicturesPerSecond},{shape},vflip",
            "-f", "image2pipe", "-c:v", "pam", "-pix_fmt", "rgba", "pipe:1");
        if (ffmpeg is null)
            hasEnded = true;
        else
            new Thread(Read) { IsBackground = true, Name = "Video" }.Start();
    }

    /// <summary>Copies the next picture into a texture of the same size, or skips it if that is null. False if none is ready yet.</summary>
    public bool TryRead(Texture? target)
    {
        if (!pictures.TryTake(out PixelPatch? picture))
            return false;

        if (target != null)
        {
            picture.Pixels.CopyTo(target.Pixels);
            target.Apply();
        }

        spare.Enqueue(picture);
        return true;
    }

    /// <summary>Says that the game can't go on without the next picture. If it doesn't come in time, the video ends.</summary>
    public void AwaitPicture()
    {
        if (awaited is { IsCompleted: false })
            return;

        awaited = Workers.Run(async () =>
        {
            while (!HasPicture && !hasEnded)
            {
                if (!await news.WaitAsync(patience))
                    hasEnded = true;
            }
        });
    }

    public void Dispose()
    {
        // ffmpeg is ended before its pipe is closed, or it would report an error.
        ffmpeg?.Kill();
        pictures.CompleteAdding();
        ffmpeg?.Dispose();

        // The reading thread keeps these pictures until the pipe has closed, which may take a while. So their memory is freed here.
        while (pictures.TryTake(out PixelPatch? picture) || spare.TryDequeue(out picture))
            picture.Dispose();
    }

    void Read()
    {
        try
        {
            using Stream stream = new BufferedStream(ffmpeg!.StandardOutput.BaseStream);
            while (!pictures.IsAddingCompleted && ReadHeader(stream))
            {
                if (!spare.TryDequeue(out PixelPatch? picture))
                    picture = new PixelPatch(new PixelArea(0, 0, Width, Height));

                stream.ReadExactly(MemoryMarshal.AsBytes(picture.Pixels));
                Ffmpeg.HasFailed = false;
                pictures.Add(picture);
                news.Release();
            }
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            // The video was closed, or it is broken and ffmpeg has already reported that.
        }

        hasEnded = true;
        news.Release();
    }

    /// <summary>Reads the lines before a picture, such as "WIDTH 640". The last one is "ENDHDR". All pictures have the same size.</summary>
    bool ReadHeader(Stream stream)
    {
        Span<byte> line = stackalloc byte[32];
        for (int length = 0, next; length < line.Length && (next = stream.ReadByte()) >= 0;)
        {
            if (next != '\n')
            {
                line[length++] = (byte)next;
                continue;
            }

            if (line[..length].SequenceEqual("ENDHDR"u8))
                return true;
            if (line.StartsWith("WIDTH "u8))
                Width = int.Parse(line[6..length], CultureInfo.InvariantCulture);
            if (line.StartsWith("HEIGHT "u8))
                Height = int.Parse(line[7..length], CultureInfo.InvariantCulture);
            length = 0;
        }

        return false;
    }
}
