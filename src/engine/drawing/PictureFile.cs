/*
 * Decodes picture files through Skia into a `PixelPatch`, and encodes pixels as PNG or as an
 * uncompressed bitmap. Skia's rows run from the top, so `Decode` and `Encode` each turn the patch
 * over. `ToBitmap` builds on `Decode` and keeps its row order, since a bitmap with a positive
 * height also starts at the bottom. Whoever calls `Decode` owns the patch and has to dispose of
 * it.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glimmerix.Engine;

/// <summary>Turns PNG, JPEG and WebP files into premultiplied pixels and back. The lowest row comes first.</summary>
static class PictureFile
{
    /// <summary>
    /// In pixels: 8192 x 8192 just passes, and takes 256 MiB at four bytes each.
    /// </summary>
    const long LargestArea = 1 << 26;

    /// <summary>Null when the bytes hold no picture, or one that would fill the memory.</summary>
    public static unsafe PixelPatch? Decode(ReadOnlySpan<byte> file)
    {
        if (file.IsEmpty)
            return null;

        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null)
            return null;

        (int width, int height) = (codec.Info.Width, codec.Info.Height);
        // Multiplied as `long`, because 65536 x 65536 would wrap to 0 in an `int`.
        if ((long)width * height > LargestArea)
        {
            Log.Error($"A picture of {width} x {height} pixels is too large");
            return null;
        }

        var picture = new PixelPatch(new PixelArea(0, 0, width, height));
        fixed (Color32* first = picture.Pixels)
        {
            // A file that breaks off early counts as a failure too, and its partly filled patch is
            // freed at once.
            if (codec.GetPixels(Info(width, height), (nint)first) != SKCodecResult.Success)
            {
                picture.Dispose();
                return null;
            }
        }

        picture.TurnOver();
        return picture;
    }

    /// <summary>
    /// Turns over a copy, so the caller's pixels stay as they are. Their number must be a multiple
    /// of the width.
    /// </summary>
    public static byte[] Encode(ReadOnlySpan<Color32> pixels, int width)
    {
        using var copy = new PixelPatch(new PixelArea(0, 0, width, pixels.Length / width));
        pixels.CopyTo(copy.Pixels);
        copy.TurnOver();
        using var image = SKImage.FromPixelCopy(Info(width, copy.Area.Height), MemoryMarshal.AsBytes(copy.Pixels));
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>A picture's file as a bitmap, the form that every program reads.</summary>
    public static byte[] ToBitmap(ReadOnlySpan<byte> file)
    {
        const int HeadSize = 54, InfoSize = 40;
        using PixelPatch picture = Decode(file)!;
        (int width, int height) = (picture.Area.Width, picture.Area.Height);
        // Bitmap rows are padded to a multiple of four bytes: 5 pixels need 15 and take 16.
        int stride = (width * 3 + 3) & ~3;
        byte[] bitmap = new byte[HeadSize + stride * height];
        "BM"u8.CopyTo(bitmap);
        // Pairs of byte offset and value. The one at 26 fills two 16-bit fields, 1 plane and 24
        // bits per pixel; fields not listed stay zero.
        foreach ((int place, int value) in (ReadOnlySpan<(int, int)>)
            [(2, bitmap.Length), (10, HeadSize), (14, InfoSize), (18, width), (22, height), (26, 1 | (24 << 16)), (34, stride * height)])
            BinaryPrimitives.WriteInt32LittleEndian(bitmap.AsSpan(place), value);

        for (int y = 0; y < height; y++)
        {
            Span<byte> row = bitmap.AsSpan(HeadSize + y * stride);
            for (int x = 0; x < width; x++)
            {
                // Alpha is dropped. As the colours are premultiplied, see-through parts look as if
                // laid on black.
                Color32 pixel = picture.Pixels[y * width + x];
                (row[3 * x], row[3 * x + 1], row[3 * x + 2]) = (pixel.B, pixel.G, pixel.R);
            }
        }

        return bitmap;
    }

    /// <summary>How Skia is told of an array of <see cref="Color32"/>.</summary>
    public static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
