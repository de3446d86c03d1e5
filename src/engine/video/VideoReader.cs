using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// Reads a video file over and over, picture by picture, through the ffmpeg program. It reads a few pictures ahead and then waits,
/// so that a paused video costs nothing. Without ffmpeg, or with a broken file, no picture ever comes.
/// </summary>
public sealed class VideoReader : IDisposable
{
    public const int PicturesPerSecond = 30;
    const int Ahead = 4;

    readonly Process? ffmpeg;
    readonly BlockingCollection<byte[]> pictures = new(Ahead);
    readonly ConcurrentBag<byte[]> spare = [];
    readonly int pictureSize;
    volatile bool hasEnded;

    /// <summary>Whether no further picture will ever come. Those read ahead can still be taken.</summary>
    public bool HasEnded => hasEnded && pictures.Count == 0;

    /// <param name="width">Of the pictures. The video covers them; what stands out is cut off.</param>
    public VideoReader(string file, int width, int height)
    {
        pictureSize = width * height * 4;
        if (Container(file) is not { } container)
        {
            Log.Warning($"This is no video that can be played: {file}");
            hasEnded = true;
            return;
        }

        try
        {
            ffmpeg = Process.Start(new ProcessStartInfo("ffmpeg", Arguments(file, container, width, height)) { RedirectStandardOutput = true });
            new Thread(Read) { IsBackground = true, Name = "Video" }.Start();
        }
        catch (Win32Exception e)
        {
            Log.Warning($"Videos need the program ffmpeg: {e.Message}");
            hasEnded = true;
        }
    }

    /// <summary>Takes the next picture into a texture of the same size. False when none has been read yet.</summary>
    public bool TryRead(Texture target)
    {
        if (!pictures.TryTake(out byte[]? picture))
            return false;

        MemoryMarshal.Cast<byte, Color32>(picture).CopyTo(target.Pixels);
        spare.Add(picture);
        target.Apply();
        return true;
    }

    public void Dispose()
    {
        pictures.CompleteAdding();
        if (ffmpeg is null)
            return;

        ffmpeg.Kill();
        ffmpeg.Dispose();
    }

    // The container is named, and only files are allowed: a file that says it is a playlist must not lead anywhere.
    static string? Container(string file) => Path.GetExtension(file).ToLowerInvariant() switch
    {
        ".webm" => "matroska",
        ".mp4" => "mov",
        _ => null,
    };

    static string[] Arguments(string file, string container, int width, int height) =>
    [
        "-nostdin", "-v", "error", "-stream_loop", "-1", "-protocol_whitelist", "file", "-f", container, "-i", "file:" + Path.GetFullPath(file),
        "-an", "-vf", $"fps={PicturesPerSecond},scale={width}:{height}:force_original_aspect_ratio=increase,crop={width}:{height},vflip",
        "-f", "rawvideo", "-pix_fmt", "rgba", "pipe:1",
    ];

    void Read()
    {
        try
        {
            using Stream stream = ffmpeg!.StandardOutput.BaseStream;
            while (!pictures.IsAddingCompleted)
            {
                if (!spare.TryTake(out byte[]? picture))
                    picture = new byte[pictureSize];

                stream.ReadExactly(picture);
                pictures.Add(picture);
            }
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            // The video was closed, or it is broken: ffmpeg has said why.
        }

        hasEnded = true;
    }
}
