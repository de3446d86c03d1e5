using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;

namespace Glimmerix.Server;

/// <summary>A picture before it is drawn. Its name is what the tables call it by.</summary>
sealed record Picture(string Name, int Width, int Height, string Svg);

/// <summary>Draws pictures when they are first wanted.</summary>
sealed class Gallery(Archive archive, Painter painter)
{
    // Few at a time: the game on the same machine needs processors too, and so do the calls that it makes meanwhile.
    readonly SemaphoreSlim easels = new(Math.Max(1, Environment.ProcessorCount * 3 / 4));

    public MediaFile Hang(Picture picture)
    {
        string version = Versions.OfPicture($"{picture.Width} {picture.Height} {picture.Svg}"), path = archive.Reserve($"{version}.png");
        return new MediaFile(version, () => archive.Fetch(path, IsWhole, easels, unfinished => Draw(picture, unfinished)));
    }

    /// <summary>A file that is made of pictures, once they are drawn. `write` gets a function that reads a picture's bytes.</summary>
    public MediaFile Bind(MediaFile[] pictures, Func<Func<MediaFile, byte[]>, byte[]> write)
    {
        string version = Versions.OfPicture(Encoding.UTF8.GetString(write(static picture => Encoding.ASCII.GetBytes(picture.Version))));
        string path = archive.Reserve($"{version}.bound");
        return new MediaFile(version, async () =>
        {
            var paths = pictures.Zip(await Task.WhenAll(pictures.Select(static picture => picture.Path.Value))).ToDictionary();
            byte[] content = write(picture => File.ReadAllBytes(paths[picture]));
            return await archive.Fetch(path, file => Holds(file, content), easels, unfinished => File.WriteAllBytes(unfinished, content));
        });
    }

    static bool IsWhole(SafeFileHandle file)
    {
        ReadOnlySpan<byte> end = [0, 0, 0, 0, .. "IEND"u8, 0xAE, 0x42, 0x60, 0x82];
        Span<byte> found = stackalloc byte[end.Length];
        RandomAccess.Read(file, found, Math.Max(0, RandomAccess.GetLength(file) - end.Length));
        return found.SequenceEqual(end);
    }

    static bool Holds(SafeFileHandle file, byte[] content)
    {
        byte[] found = new byte[RandomAccess.GetLength(file)];
        RandomAccess.Read(file, found, 0);
        return found.AsSpan().SequenceEqual(content);
    }

    void Draw(Picture picture, string path)
    {
        using SKSurface surface = painter.Paint(picture.Name, picture.Svg, new SKImageInfo(picture.Width, picture.Height));
        using SKPixmap pixels = surface.PeekPixels();
        // A new player waits for these. Packed a fifth less tightly, they take half the time.
        using SKData? png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3));
        File.WriteAllBytes(path, png!.Span);
    }
}
