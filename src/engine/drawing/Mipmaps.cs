using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Glimmerix.Engine;

/// <summary>Makes mipmaps: smaller copies of a picture, each half as wide and half as high as the one before, rounded down.</summary>
static class Mipmaps
{
    const int Whole = 256;

    public static (int Width, int Height) NextSize(int width, int height) => (Math.Max(1, width / 2), Math.Max(1, height / 2));

    /// <summary>Each new pixel is mixed from the four around its middle. The mipmap may be written over the start of the picture.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void MakeNext(ReadOnlySpan<Color32> picture, int width, Span<Color32> mipmap)
    {
        int height = picture.Length / width;
        (int across, int down) = NextSize(width, height);
        ReadOnlySpan<uint> source = MemoryMarshal.Cast<Color32, uint>(picture);
        int next = Math.Min(1, width - 1), stepX = Drift(width), stepY = Drift(height);
        for (int y = 0; y < down; y++)
        {
            (int row, Vector128<ushort> upper) = Between(y, stepY);
            ReadOnlySpan<uint> low = source.Slice(row * width, width), high = source.Slice(Math.Min(row + 1, height - 1) * width, width);
            Span<uint> target = MemoryMarshal.Cast<Color32, uint>(mipmap.Slice(y * across, across));
            for (int x = 0; x < target.Length; x++)
            {
                (int column, Vector128<ushort> right) = Between(x, stepX);
                Vector128<ushort> pair = Mix(Pair(low[column], low[column + next]), Pair(high[column], high[column + next]), upper);
                Vector128<ushort> mixed = Mix(pair, Vector128.Shuffle(pair.AsUInt64(), Vector128.Create(1UL)).AsUInt16(), right);
                target[x] = Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
            }
        }
    }

    /// <summary>An odd length has one pixel too many, which is shared among all new ones. Returns the share of each, in 65536ths.</summary>
    static int Drift(int length) => length > 1 && length % 2 == 1 ? 0x10000 / (length / 2) : 0;

    /// <summary>The first of the two pixels that a new one lies between, and the share of the second.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (int First, Vector128<ushort> Share) Between(int place, int drift)
    {
        int past = 0x8000 + place * drift + drift / 2;
        return (place * 2 + (past >> 16), Vector128.Create((ushort)(past >> 8 & 0xFF)));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<ushort> Pair(uint left, uint right) =>
        Vector128.WidenLower(Vector128.CreateScalar(left | (ulong)right << 32).AsByte());

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<ushort> Mix(Vector128<ushort> a, Vector128<ushort> b, Vector128<ushort> shareOfB) =>
        a * (Vector128.Create((ushort)Whole) - shareOfB) + b * shareOfB + Vector128.Create((ushort)(Whole / 2)) >> 8;
}
