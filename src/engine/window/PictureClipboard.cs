using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Glimmerix.Engine;

/// <summary>
/// Puts a picture on the system's clipboard. Its bytes are kept, since other programs fetch them only when somebody pastes.
/// </summary>
static unsafe class PictureClipboard
{
    const string PictureType = "image/png", BitmapType = "image/bmp";

    sealed record Offered(byte[] Picture, byte[] Text)
    {
        /// <summary>The format that simple programs and Windows need.</summary>
        public byte[] Bitmap => field ??= Pinned(PictureFile.ToBitmap(Picture));
    }

    public static bool Offer(byte[] png, string text)
    {
        var kept = GCHandle.Alloc(new Offered(Pinned(png), Pinned(Encoding.UTF8.GetBytes(text))));
        fixed (byte* picture = "image/png"u8, bitmap = "image/bmp"u8,
            unicode = "text/plain;charset=utf-8"u8, plain = "text/plain"u8, oldStyle = "UTF8_STRING"u8)
        {
            // Windows is only given the first format, and most of its programs can only paste bitmaps.
            bool isBitmapFirst = OperatingSystem.IsWindows();
            byte** types = stackalloc byte*[]
            {
                isBitmapFirst ? bitmap : picture, isBitmapFirst ? picture : bitmap, unicode, plain, oldStyle,
            };
            return SDL_SetClipboardData(&Fetch, &Forget, GCHandle.ToIntPtr(kept), types, text.Length == 0 ? 2u : 5u);
        }
    }

    static byte[] Pinned(byte[] bytes)
    {
        byte[] pinned = GC.AllocateArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(pinned, 0);
        return pinned;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Fetch(nint kept, byte* type, nuint* size)
    {
        var offered = (Offered)GCHandle.FromIntPtr(kept).Target!;
        byte[] bytes = Marshal.PtrToStringUTF8((nint)type) switch
        {
            PictureType => offered.Picture,
            BitmapType => offered.Bitmap,
            _ => offered.Text,
        };
        *size = (nuint)bytes.Length;
        return (nint)Unsafe.AsPointer(ref MemoryMarshal.GetArrayDataReference(bytes));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Forget(nint kept) => GCHandle.FromIntPtr(kept).Free();
}
