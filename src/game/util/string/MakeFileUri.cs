namespace Glimmerix.Util;

/// <summary>Turns local paths into the "file://" addresses that the engine loads from.</summary>
public static partial class MakeFileUri
{
    const string kFILE = "file://";
    const int FILE_URI_START = 7;
    const int APK_URI_START = 4;

    public static bool IsFileUri(string text) => text.StartsWith(kFILE, StringComparison.OrdinalIgnoreCase);
    public static bool IsApkUri(string text) => text.StartsWith("jar:", StringComparison.OrdinalIgnoreCase);

    public static bool IsUrl(string text) => IsExistScheme(text, out _);

    /// <summary><paramref name="next"/> is where the text behind the scheme begins.</summary>
    public static bool IsExistScheme(string text, out int next)
    {
        int at = text.IndexOf("://", StringComparison.Ordinal);
        next = IsFileUri(text) ? FILE_URI_START
            : IsApkUri(text) ? APK_URI_START
            : at is >= 0 and < 10 ? at + 3
            : 0;
        return next != 0;
    }

    /// <summary>Finds a drive's name, such as "C:/"; <paramref name="next"/> is where the text behind its slash begins.</summary>
    public static bool IsExistWindowsDriver(string text, out int driverNameIdx, out int next)
    {
        (driverNameIdx, next) = (0, 0);
        int at = text.IndexOf(":/", StringComparison.Ordinal);
        if (at is < 1 or > 9 || at + 2 >= text.Length || text[at + 2] == '/')
            return false;

        driverNameIdx = text.LastIndexOf('/', at) + 1;
        next = at + 2;
        return true;
    }

    /// <summary>The address of a path. A text that has a scheme already stays as it is.</summary>
    public static string Rebuild(string? text, bool isRootSlash = true)
    {
        if (string.IsNullOrEmpty(text))
            return isRootSlash ? kFILE + "/" : kFILE;

        if (IsUrl(text))
        {
            Log.Info("MAKE_FILE_URI_TO#1:" + text);
            return text;
        }

        if (!isRootSlash)
            return kFILE + text;

        if (IsExistWindowsDriver(text, out int driverNameIdx, out _))
            text = text[driverNameIdx..];
        return kFILE + (text[0] == '/' ? "" : "/") + text;
    }
}
