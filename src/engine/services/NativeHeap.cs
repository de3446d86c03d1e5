using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>The C library's memory: pictures on their way to the graphics card, and all textures where a processor stands in for one.</summary>
public static class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>
    /// Has all threads share one heap, where each would keep the most that it ever needed; and lets that heap keep its pages, since
    /// fresh ones are slow to get. Call it before threads are started.
    /// </summary>
    public static unsafe void Arrange()
    {
        // Not every C library has it.
        if (!NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out nint export))
            return;

        var set = (delegate* unmanaged<int, int, int>)export;
        set(MostArenas, 1);
        set(MapThreshold, 4 << 20);
        set(TrimThreshold, 1 << 20);
    }
}
