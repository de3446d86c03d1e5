using System.Numerics;
using System.Runtime.CompilerServices;

namespace Glimmerix.Play;

/// <summary>Copies and scales pictures. Pixels are premultiplied, and stored row by row.</summary>
public static class ImageMerger
{
    /// <summary>Copies a block of w by h pixels.</summary>
    public static void SetPixels32_src32(
        Span<Color32> dest, int destWidth, int x, int y, int w, int h, ReadOnlySpan<Color32> src, int srcX, int srcY, int srcWidth)
    {
        for (int row = 0; row < h; row++)
            src.Slice((srcY + row) * srcWidth + srcX, w).CopyTo(dest[((y + row) * destWidth + x)..]);
    }

    /// <summary>Scales a picture. Each new pixel is the average of the area that it covers, which is at least one old pixel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Color32[] Scale(ReadOnlySpan<Color32> src, int srcWidth, int width, int height)
    {
        int srcHeight = src.Length / srcWidth;
        var scaled = new Color32[width * height];
        for (int y = 0; y < height; y++)
        {
            (float bottom, float top) = Covered(y, height, srcHeight);
            for (int x = 0; x < width; x++)
            {
                (float left, float right) = Covered(x, width, srcWidth);
                Vector4 sum = default;
                for (int row = (int)bottom; row < top; row++)
                    for (int column = (int)left; column < right; column++)
                        sum += (Vector4)(Color)src[row * srcWidth + column] * (Share(row, bottom, top) * Share(column, left, right));
                scaled[y * width + x] = (Color)(sum / ((top - bottom) * (right - left)));
            }
        }

        return scaled;

        static (float From, float To) Covered(int pixel, int length, int srcLength)
        {
            float step = (float)srcLength / length, middle = (pixel + 0.5f) * step, reach = Math.Max(1, step) / 2;
            return (Math.Max(0, middle - reach), Math.Min(srcLength, middle + reach));
        }

        static float Share(int pixel, float from, float to) => Math.Min(pixel + 1, to) - Math.Max(pixel, from);
    }
}
