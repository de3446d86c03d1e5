using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Finished pictures on disk. What wasn't needed for a month is deleted.</summary>
static class PictureCache
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);
    static readonly TaskFactory writing = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
    static string? swept;

    /// <summary>Gives an empty picture when the file is missing or of another size. Rows run from the top.</summary>
    public static unsafe bool TryRead(string file, int width, int height, out Color32[] picture)
    {
        picture = new Color32[width * height];
        if (!File.Exists(file))
            return false;

        using SKCodec? codec = SKCodec.Create(file);
        if (codec is null || codec.Info.Width != width || codec.Info.Height != height)
            return false;

        fixed (Color32* pixels = picture)
        {
            if (codec.GetPixels(PictureFile.Info(width, height), (nint)pixels) != SKCodecResult.Success)
            {
                Array.Clear(picture);
                return false;
            }
        }

        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(1))
            TryOn(() => File.SetLastWriteTimeUtc(file, DateTime.UtcNow));

        return true;
    }

    /// <summary>
    /// Packing and writing take longer than painting, and nobody need wait for them. One worker does it all, so that the others are free to
    /// paint, and two never write one file.
    /// </summary>
    public static void Keep(string file, Color32[] picture, int width, int height) =>
        writing.StartNew(() => Write(file, picture, width, height));

    static unsafe void Write(string file, Color32[] picture, int width, int height)
    {
        fixed (Color32* pixels = picture)
        {
            using var image = new SKPixmap(PictureFile.Info(width, height), (nint)pixels);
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

    // A cache that cannot be written only costs time.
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
