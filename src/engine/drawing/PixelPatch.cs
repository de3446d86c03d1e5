using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// Pixels that wait to be copied into a texture. They are not in the garbage collector's heap, so their memory is free again as soon as the
/// graphics card has them.
/// </summary>
sealed unsafe class PixelPatch : IDisposable
{
    static long heldBytes;

    nint start;

    /// <summary>The pixels have random values until they are written.</summary>
    public PixelPatch(PixelArea area)
    {
        Area = area;
        start = (nint)NativeMemory.Alloc((nuint)Count, (nuint)sizeof(Color32));
        Interlocked.Add(ref heldBytes, Bytes);
        GC.AddMemoryPressure(Bytes);
    }

    ~PixelPatch() => Dispose();

    /// <summary>How much memory all patches take together.</summary>
    public static long HeldBytes => Interlocked.Read(ref heldBytes);

    public PixelArea Area { get; private set; }
    public int Count => Area.Width * Area.Height;

    /// <summary>Only valid until the patch is disposed of, so do that after the last use.</summary>
    public Span<Color32> Pixels => start != 0 ? new((void*)start, Count) : throw new ObjectDisposedException(nameof(PixelPatch));

    long Bytes => (long)Count * sizeof(Color32);

    public Span<Color32> Row(int row) => Pixels.Slice(row * Area.Width, Area.Width);

    public void MoveTo(int x, int y) => Area = new PixelArea(x, y, x + Area.Width, y + Area.Height);

    /// <summary>Turns the rows over: files and painters begin with the highest row, textures with the lowest.</summary>
    public void TurnOver()
    {
        Span<Color32> kept = new Color32[Area.Width];
        for (int row = 0; row < Area.Height / 2; row++)
        {
            Span<Color32> low = Row(row), high = Row(Area.Height - 1 - row);
            low.CopyTo(kept);
            high.CopyTo(low);
            kept.CopyTo(high);
        }
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        if (Interlocked.Exchange(ref start, 0) is not 0 and var own)
        {
            NativeMemory.Free((void*)own);
            Interlocked.Add(ref heldBytes, -Bytes);
            GC.RemoveMemoryPressure(Bytes);
        }
    }
}
