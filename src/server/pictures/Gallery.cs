using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// <summary>A picture before it is drawn. Its name is what the tables call it by.</summary>
sealed record Picture(string Name, int Width, int Height, string Svg);

/// <summary>Draws pictures and keeps them in a folder under the hash of their drawing: what has not changed is never drawn again.</summary>
sealed class Gallery(string folder, CancellationToken stop)
{
    // Few at a time: the game on the same machine needs processors too, and so do the calls that it makes meanwhile.
    readonly SemaphoreSlim easels = new(Math.Max(1, Environment.ProcessorCount * 3 / 4));

    readonly string folder = Directory.CreateDirectory(folder).FullName;

    public MediaFile Hang(Picture picture)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{picture.Width} {picture.Height} {picture.Svg}"));
        string version = Convert.ToHexStringLower(hash)[..24];
        return new MediaFile(version, new(() => Draw(picture, Path.Combine(folder, $"{version}.png"))));
    }

    /// <summary>A file that is made of pictures, once they are drawn. `write` is handed the way to their bytes.</summary>
    public MediaFile Bind(MediaFile[] pictures, Func<Func<MediaFile, byte[]>, byte[]> write)
    {
        string version = Convert.ToHexStringLower(SHA256.HashData(write(static picture => Encoding.ASCII.GetBytes(picture.Version))))[..24];
        return new MediaFile(version, new(async () =>
        {
            var paths = pictures.Zip(await Task.WhenAll(pictures.Select(static picture => picture.Path.Value))).ToDictionary();
            string path = Path.Combine(folder, $"{version}.bound");
            byte[] content = write(picture => File.ReadAllBytes(paths[picture]));
            Keep(path, content, written => File.ReadAllBytes(written).SequenceEqual(content));
            return path;
        }));
    }

    /// <summary>Deletes what killed servers have begun. Others may be at work, but on no file for an hour.</summary>
    public void ClearAway()
    {
        // By the system's own rules, "*.*.*" would also mean finished files.
        foreach (string unfinished in Directory.EnumerateFiles(folder, "*.*.*", new EnumerationOptions { MatchType = MatchType.Simple }))
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(unfinished) > TimeSpan.FromHours(1))
                File.Delete(unfinished);
        }
    }

    async Task<string> Draw(Picture picture, string path)
    {
        if (IsWhole(path))
            return path;

        await easels.WaitAsync(stop);
        try
        {
            // Another server may have drawn it during the wait.
            if (!IsWhole(path))
                await Task.Run(() => Paint(picture, path), stop);
            return path;
        }
        finally
        {
            easels.Release();
        }
    }

    /// <summary>A full disk or a power cut can leave a file that lacks its end.</summary>
    static bool IsWhole(string path)
    {
        ReadOnlySpan<byte> end = [0, 0, 0, 0, .. "IEND"u8, 0xAE, 0x42, 0x60, 0x82];
        if (!File.Exists(path))
            return false;

        using SafeFileHandle file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        Span<byte> found = stackalloc byte[end.Length];
        RandomAccess.Read(file, found, Math.Max(0, RandomAccess.GetLength(file) - end.Length));
        return found.SequenceEqual(end);
    }

    static void Paint(Picture picture, string path)
    {
        using SKSvg svg = Lettering.DrawingReader();
        SKPicture drawing = svg.FromSvg(picture.Svg) ?? throw new ContentException($"{picture.Name} cannot be drawn.");
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height));
        surface.Canvas.Scale(picture.Width / drawing.CullRect.Width, picture.Height / drawing.CullRect.Height);
        surface.Canvas.DrawPicture(drawing);
        using SKPixmap pixels = surface.PeekPixels();
        // A new player waits for these. Packed a fifth less tightly, they take half the time.
        using SKData? png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3));
        Keep(path, png!.Span, IsWhole);
    }

    /// <summary>Replaces only a file of no use: of two pictures that look alike, one may be read while the other is drawn.</summary>
    static void Keep(string path, ReadOnlySpan<byte> content, Predicate<string> isWhole)
    {
        string finished = Unfinished(path);
        File.WriteAllBytes(finished, content);
        Settle(finished, path, isWhole);
    }

    /// <summary>The name of a file while it is written.</summary>
    public static string Unfinished(string path) => $"{path}.{Guid.NewGuid():N}";

    /// <summary>
    /// Gives a finished file its name. Where another server was faster its file stays: somebody may be reading it, and know its size,
    /// and with other fonts installed a new drawing has another one.
    /// </summary>
    public static void Settle(string finished, string path, Predicate<string> isWhole)
    {
        try
        {
            File.Move(finished, path, overwrite: File.Exists(path) && !isWhole(path));
        }
        catch (IOException) when (File.Exists(path))
        {
            File.Delete(finished);
        }
    }
}
