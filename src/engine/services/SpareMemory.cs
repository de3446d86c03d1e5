using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>Memory that is free again stays the program's: the runtime and the C library each keep theirs for later.</summary>
public static class SpareMemory
{
    /// <summary>Hands it to the system. That stops the program for several frames, and makes the next pictures slower to load.</summary>
    public static unsafe void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        // Not every C library has it.
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
