using System.ComponentModel;
using System.Runtime.InteropServices;
using System.Text;

namespace Glimmerix.Engine;

/// <summary>
/// On Windows, enciphers a text so that only the signed-in user can read it. Other systems protect the file by its rights, so the text
/// stays as it is. The same goes for a home folder of its own, which may be moved to another user or machine.
/// </summary>
static unsafe partial class OwnerCipher
{
    const int NeverAsk = 1;

    /// <summary>Every text that Windows has enciphered begins with this.</summary>
    const string Mark = "AQAAA";

    public static string Encipher(string text) => OperatingSystem.IsWindows() && !AppPaths.HasOwnHome && text.Length > 0
        ? Convert.ToBase64String(Run(Encoding.UTF8.GetBytes(text), protect: true))
        : text;

    public static string Decipher(string text)
    {
        if (!OperatingSystem.IsWindows() || !text.StartsWith(Mark, StringComparison.Ordinal))
            return text;

        try
        {
            return Encoding.UTF8.GetString(Run(Convert.FromBase64String(text), protect: false));
        }
        catch (Exception e) when (e is Win32Exception or FormatException)
        {
            Log.Warning($"A stored secret belongs to another user or is damaged, and is ignored: {e.Message}");
            return "";
        }
    }

    static byte[] Run(byte[] bytes, bool protect)
    {
        fixed (byte* start = bytes)
        {
            var input = new Blob { Size = bytes.Length, Start = start };
            bool done = protect
                ? CryptProtectData(in input, 0, 0, 0, 0, NeverAsk, out Blob output)
                : CryptUnprotectData(in input, 0, 0, 0, 0, NeverAsk, out output);
            if (!done)
                throw new Win32Exception();

            byte[] result = new ReadOnlySpan<byte>(output.Start, output.Size).ToArray();
            LocalFree(output.Start);
            return result;
        }
    }

    struct Blob
    {
        public int Size;
        public byte* Start;
    }

    [LibraryImport("crypt32", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptProtectData(
        in Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

    [LibraryImport("crypt32", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptUnprotectData(
        in Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

    [LibraryImport("kernel32")]
    private static partial void* LocalFree(void* memory);
}
