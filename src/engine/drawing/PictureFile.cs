using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Turns PNG, JPEG and WebP files into premultiplied pixels and back. The lowest row comes first.</summary>
static class PictureFile
{
    const long LargestArea = 1 << 26;

    /// <summary>Null when the bytes hold no picture, or one that would fill the memory.</summary>
    public static unsafe PixelPatch? Decode(ReadOnlySpan<byte> file, out int width, out int height)
    {
        (width, height) = (0, 0);
        if (file.IsEmpty)
            return null;

        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null)
            return null;

        (width, height) = (codec.Info.Width, codec.Info.Height);
        if ((long)width * height > LargestArea)
        {
            Log.Error($"A picture of {width} x {height} pixels is too large");
            return null;
        }

        var picture = new PixelPatch(new PixelArea(0, 0, width, height));
        fixed (Color32* first = picture.Pixels)
        {
            if (codec.GetPixels(Info(width, height), (nint)first) != SKCodecResult.Success)
            {
                picture.Dispose();
                return null;
            }
        }

        picture.TurnOver();
        return picture;
    }

    public static byte[] Encode(ReadOnlySpan<Color32> pixels, int width)
    {
        using var copy = new PixelPatch(new PixelArea(0, 0, width, pixels.Length / width));
        pixels.CopyTo(copy.Pixels);
        copy.TurnOver();
        using var image = SKImage.FromPixelCopy(Info(width, copy.Area.Height), MemoryMarshal.AsBytes(copy.Pixels));
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>How Skia is told of an array of <see cref="Color32"/>.</summary>
    public static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
