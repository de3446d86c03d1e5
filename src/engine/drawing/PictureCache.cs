using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Keeps finished pictures on disk. Those not used for a month are deleted.</summary>
static class PictureCache
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);
    static readonly TaskFactory writing = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
    static string? swept;

    /// <summary>False when the file is missing, broken or of another size. Rows run from the top.</summary>
    public static unsafe bool TryRead(string file, PixelPatch picture)
    {
        (int width, int height) = (picture.Area.Width, picture.Area.Height);
        if (!File.Exists(file))
            return false;

        using var codec = SKCodec.Create(file);
        if (codec is null || codec.Info.Width != width || codec.Info.Height != height)
            return false;

        fixed (Color32* pixels = picture.Pixels)
        {
            if (codec.GetPixels(PictureFile.Info(width, height), (nint)pixels) != SKCodecResult.Success)
                return false;
        }

        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(1))
            TryOn(() => File.SetLastWriteTimeUtc(file, DateTime.UtcNow));

        return true;
    }

    /// <summary>
    /// Packs and writes a picture on a worker, since nobody has to wait for that. There is only one such worker: the others can go on
    /// painting, and no file is written by two at once.
    /// </summary>
    public static void Keep(string file, PixelPatch picture)
    {
        var copy = new PixelPatch(picture.Area);
        picture.Pixels.CopyTo(copy.Pixels);
        writing.StartNew(() =>
        {
            using (copy)
                Write(file, copy);
        });
    }

    static unsafe void Write(string file, PixelPatch picture)
    {
        fixed (Color32* pixels = picture.Pixels)
        {
            using var image = new SKPixmap(PictureFile.Info(picture.Area.Width, picture.Area.Height), (nint)pixels);
            using SKData data = image.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
            TryOn(() => AtomicFile.Write(file, data.AsSpan()));
        }

        Sweep(Path.GetDirectoryName(file)!);
    }

    static void Sweep(string folder)
    {
        if (swept == folder)
            return;

        swept = folder;
        TryOn(() =>
        {
            foreach (FileInfo old in new DirectoryInfo(folder).EnumerateFiles())
                if (DateTime.UtcNow - old.LastWriteTimeUtc > kept)
                    old.Delete();
        });
    }

    // Without a working cache everything still works, only slower.
    static void TryOn(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Pictures are not kept: {e.Message}");
        }
    }
}
