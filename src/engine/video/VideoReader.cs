using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// Reads a video file picture by picture, in its own shape. It reads a few pictures ahead and then waits, so that a paused video costs
/// nothing. Without ffmpeg, or with a broken file, it ends before its first picture.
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

    /// <summary>Known once a picture has been read.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    public bool HasPicture => pictures.Count > 0;

    /// <summary>Whether no further picture will ever come. Those read ahead can still be taken.</summary>
    public bool HasEnded => hasEnded && !HasPicture;

    /// <param name="loops">Whether the first picture follows the last one again.</param>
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

    /// <summary>Takes the next picture into a texture of its size, or drops it. False when none has been read yet.</summary>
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

    /// <summary>Says that the game can't go on without the next picture. A reader that brings none in time is given up.</summary>
    public void AwaitPicture()
    {
        if (awaited is { IsCompleted: false })
            return;

        awaited = Workers.Run(async () =>
        {
            while (!HasPicture && !hasEnded)
                hasEnded |= !await news.WaitAsync(patience);
        });
    }

    public void Dispose()
    {
        // It is ended before its pipe closes, or it would complain.
        ffmpeg?.Kill();
        pictures.CompleteAdding();
        ffmpeg?.Dispose();

        // The reading thread holds all this until the pipe has closed, which may take a while.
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
                pictures.Add(picture);
                news.Release();
            }
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            // The video was closed, or it is broken: ffmpeg has said why.
        }

        hasEnded = true;
        news.Release();
    }

    /// <summary>Before each picture stand lines such as "WIDTH 640", the last of them "ENDHDR". All pictures have one size.</summary>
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
