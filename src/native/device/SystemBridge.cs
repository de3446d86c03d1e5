using System.Text;

namespace Glimmerix.Native;

/// <summary>
/// Facts about the device and the installed program, by number. It knows a few itself. For every other number it asks the provider that was
/// registered for that type. A result below 0 is an error, such as <see cref="SystemBridge.SYSBRIDGE_ERROR_GET_NOTFOUND"/>.
/// </summary>
public static partial class SystemBridge
{
    public const int SYSBRIDGE_OK = 0;
    public const int SYSBRIDGE_ERROR_OPEN_NOT_OPENED = -101;
    public const int SYSBRIDGE_ERROR_OPEN_ALREADY = -102;
    public const int SYSBRIDGE_ERROR_GET_NOTFOUND = -201;
    public const int SYSBRIDGE_ERROR_GET_INVALID_PARAM = -202;

    public const int SYSBRIDGE_KEY_BUNDLE_IDENTIFIER = 1;
    public const int SYSBRIDGE_KEY_BUNDLE_VERSION = 2;
    public const int SYSBRIDGE_KEY_BUNDLE_VERSION_CODE = 3;

    public delegate int ValueProvider<T>(int key, out T value);

    /// <summary>Writes a zero-terminated UTF-8 text. If the result equals the buffer's length, the text didn't fit.</summary>
    public delegate int TextProvider(int key, Span<byte> buffer);

    static readonly Dictionary<Type, Delegate> providers = [];
    static bool isOpened;
    static int lastError;

    public static int sysb_open()
    {
        if (isOpened)
            return Report(SYSBRIDGE_ERROR_OPEN_ALREADY);

        isOpened = true;
        return SYSBRIDGE_OK;
    }

    public static bool sysb_is_opened() => isOpened;

    public static int sysb_geti(int key, out int value) =>
        key == SYSBRIDGE_KEY_BUNDLE_VERSION_CODE ? Give(Bundle.VersionCode, out value) : Ask(key, out value);

    public static int sysb_copys(int key, Span<byte> buffer)
    {
        if (!isOpened)
            return Report(SYSBRIDGE_ERROR_OPEN_NOT_OPENED);

        return key switch
        {
            SYSBRIDGE_KEY_BUNDLE_IDENTIFIER => WriteText(Bundle.Identifier, buffer),
            SYSBRIDGE_KEY_BUNDLE_VERSION => WriteText(Bundle.Version, buffer),
            _ => Report(providers.TryGetValue(typeof(string), out Delegate? provider)
                ? ((TextProvider)provider)(key, buffer)
                : SYSBRIDGE_ERROR_GET_NOTFOUND),
        };
    }

    public static int sysb_regist_copys(TextProvider provider) => Register(typeof(string), provider);

    /// <summary>The text's length in bytes without its final zero; the buffer's own size when it does not fit.</summary>
    internal static int WriteText(string text, Span<byte> buffer)
    {
        if (buffer.IsEmpty)
            return SYSBRIDGE_ERROR_GET_INVALID_PARAM;
        if (!Encoding.UTF8.TryGetBytes(text, buffer[..^1], out int written))
            return buffer.Length;

        buffer[written] = 0;
        return written;
    }

    static int Register(Type type, Delegate provider)
    {
        providers[type] = provider;
        return SYSBRIDGE_OK;
    }

    static int Give<T>(T own, out T value) where T : struct
    {
        value = isOpened ? own : default;
        return isOpened ? SYSBRIDGE_OK : Report(SYSBRIDGE_ERROR_OPEN_NOT_OPENED);
    }

    static int Ask<T>(int key, out T value) where T : struct
    {
        value = default;
        if (!isOpened)
            return Report(SYSBRIDGE_ERROR_OPEN_NOT_OPENED);

        return Report(providers.TryGetValue(typeof(T), out Delegate? provider)
            ? ((ValueProvider<T>)provider)(key, out value)
            : SYSBRIDGE_ERROR_GET_NOTFOUND);
    }

    static int Report(int status)
    {
        if (status < 0)
            lastError = status;
        return status;
    }
}
