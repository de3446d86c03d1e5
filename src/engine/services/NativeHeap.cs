using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// The C library's memory: pixels on their way, decoded sounds, and all textures where a processor stands in for the graphics card.
/// Fresh pages are slow to get, so the heap keeps those it has. Not every C library can be told any of this.
/// </summary>
public static unsafe class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>
    /// Has threads share the heaps that exist, since each keeps the most that it ever needed, and has a backdrop or a song lie apart
    /// from them, where it leaves no hole. Call it before threads are started.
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

    /// <summary>Hands the holes back to the system. That takes some milliseconds, and makes the next pictures slower to load.</summary>
    internal static void GiveBack()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    static nint Find(string function) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint address) ? address : 0;
}
