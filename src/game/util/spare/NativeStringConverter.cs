using System.Runtime.InteropServices;
using System.Text;

namespace Glimmerix.Util;

/// <summary>
/// Texts for native libraries: zero-terminated bytes in native memory. A pointer of 0 means that there is no text. Texts that are made here
/// must be freed with <see cref="FreeNativeStr"/>, but not those that a library returns. If no encoding is named, 8-bit texts are UTF-8 on
/// every platform.
/// </summary>
public static unsafe class NativeStringConverter
{
    /// <summary>The number of bytes before the first zero.</summary>
    public static int strlen(nint p) => p == 0 ? 0 : MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)p).Length;

    public static byte[]? ToByte(nint p, int len) => p == 0 ? null : new ReadOnlySpan<byte>((void*)p, len).ToArray();

    public static string ToManagedString(nint p) => ToManagedStringFromUtf8(p);

    public static string ToManagedStringFromWide(nint p) => Marshal.PtrToStringUni(p) ?? "";

    public static string ToManagedStringFromEncoding(nint p, int len, Encoding encoding) =>
        p == 0 || len == 0 ? "" : encoding.GetString((byte*)p, len);

    public static string ToManagedStringFromUtf8(nint p) => ToManagedStringFromUtf8(p, strlen(p));
    public static string ToManagedStringFromUtf8(nint p, int len) => ToManagedStringFromEncoding(p, len, Encoding.UTF8);

    public static string ToManagedStringFromMBCS(nint p) => ToManagedStringFromEncoding(p, strlen(p), Encoding.UTF8);
    public static string ToManagedStringFromMBCS(nint p, int codePage) => ToManagedStringFromMBCS(p, strlen(p), codePage);
    public static string ToManagedStringFromMBCS(nint p, int len, int codePage) =>
        ToManagedStringFromEncoding(p, len, Encoding.GetEncoding(codePage));

    /// <summary><paramref name="len"/> counts the closing zero byte.</summary>
    public static nint ToNativeStr(string? managedString, out int len, Encoding encoding)
    {
        len = 0;
        if (string.IsNullOrEmpty(managedString))
            return 0;

        len = encoding.GetByteCount(managedString) + 1;
        nint p = Marshal.AllocHGlobal(len);
        var bytes = new Span<byte>((void*)p, len);
        encoding.GetBytes(managedString, bytes);
        bytes[^1] = 0;
        return p;
    }

    public static nint ToNativeAscii(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.ASCII);
    public static nint ToNativeUtf8(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.UTF8);
    public static nint ToNativeMBCS(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.UTF8);
    public static nint ToNativeMBCS(string? managedString, out int len, int codePage) =>
        ToNativeStr(managedString, out len, Encoding.GetEncoding(codePage));

    public static void FreeNativeStr(nint p) => Marshal.FreeHGlobal(p);

    /// <summary>A block of one pointer to an ASCII text for each string.</summary>
    public static nint AllocNativeStringArray(string?[] stringArrayManaged)
    {
        nint block = Marshal.AllocHGlobal(stringArrayManaged.Length * sizeof(nint));
        for (int i = 0; i < stringArrayManaged.Length; i++)
            ((nint*)block)[i] = ToNativeAscii(stringArrayManaged[i], out _);
        return block;
    }

    public static void ReleaseNativeStringArray(nint pptr, int count)
    {
        for (int i = 0; i < count; i++)
            FreeNativeStr(((nint*)pptr)[i]);
        Marshal.FreeHGlobal(pptr);
    }
}
