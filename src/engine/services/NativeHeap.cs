using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// Settings for the C library's memory, if it has them. It holds pixels for the graphics card, decoded sounds and, without a real card, all
/// textures. New memory is slow to get from the system, so the heap keeps what it has.
/// </summary>
public static unsafe class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>
    /// From now on, no thread gets a heap of its own, since each heap keeps the most memory that it ever needed. Large blocks, such as a
    /// backdrop or a song, are kept outside, where they leave no holes. Call it before threads are started.
    /// </summary>
    public static void Arrange()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set == null)
            return;

        set(MostArenas, 1);
        set(MapThreshold, 4 << 20);
        set(TrimThreshold, 1 << 20);
    }

    /// <summary>Returns unused memory to the system. That takes some milliseconds, and the next pictures load more slowly.</summary>
    internal static void GiveBack()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    static nint Find(string function) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint address) ? address : 0;
}
