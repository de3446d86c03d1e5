/*
 * Takes strings to native memory and back, checking lengths, the closing zero byte and what empty
 * or null text becomes; the caller frees what was allocated.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class NativeStringConverterTests
{
    /// <summary>
    /// Lengths are UTF-8 bytes plus the closing zero: 3 + 3 + 1 + 2 + 4 + 1 = 14 for the second
    /// text.
    /// </summary>
    [Theory]
    [InlineData("abc", 4)]
    [InlineData("노래/é.ogg", 14)]
    public void TextsComeBackFromNativeMemory(string text, int length)
    {
        nint p = NativeStringConverter.ToNativeMBCS(text, out int len);
        try
        {
            Assert.Equal((length, length - 1), (len, NativeStringConverter.strlen(p)));
            Assert.Equal(0, NativeStringConverter.ToByte(p, len)![^1]);
            Assert.Equal(
                [text, text], [NativeStringConverter.ToManagedString(p), NativeStringConverter.ToManagedStringFromUtf8(p, len - 1)]);
        }
        finally
        {
            NativeStringConverter.FreeNativeStr(p);
        }
    }

    [Fact]
    public unsafe void NoTextIsNoMemory()
    {
        Assert.Equal(0, NativeStringConverter.ToNativeUtf8("", out int len));
        Assert.Equal((0, "", ""), (len, NativeStringConverter.ToManagedString(0), NativeStringConverter.ToManagedStringFromWide(0)));
        NativeStringConverter.FreeNativeStr(0);

        nint block = NativeStringConverter.AllocNativeStringArray(["a", null, "é"]);
        // The block holds one pointer per text; null reads back as empty, and é doesn't survive as
        // it does through ToNativeMBCS.
        Assert.Equal(["a", "", "?"], Enumerable.Range(0, 3).Select(i => NativeStringConverter.ToManagedString(((nint*)block)[i])));
        NativeStringConverter.ReleaseNativeStringArray(block, 3);
    }
}
