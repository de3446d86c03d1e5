using System.Globalization;
using System.Text.RegularExpressions;

namespace Glimmerix.Util;

/// <summary>Text small and large: numbers for display, blanks, paths, and typed reads.</summary>
public static partial class StringExtension
{
    /// <summary>A number with its digits in groups, and a real with at most so many decimals (-1: one).</summary>
    public static string ToSeparatedString<T>(this T value, char separate = ',', int digit = 3, bool isReal = false, int decimalDigit = 2)
        where T : IFormattable
    {
        string group = new('#', Math.Max(digit - 1, 0));
        string decimals = isReal ? "." + new string('#', decimalDigit == -1 ? 1 : Math.Max(decimalDigit, 0)) : "";
        return value.ToString($"#{separate}{group}0{decimals}", CultureInfo.CurrentCulture);
    }

    public static string ToCommaSeparatedStringI(this int value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringL(this long value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringR(this double value, int digit = 3) => ToSeparatedString(value, ',', digit, isReal: true);

    public static bool IsSpace(this char value) => value is
        >= '\t' and <= '\r' or ' ' or '\u0085' or '\u00A0' or '\u1680' or >= '\u2000' and <= '\u200A' or
        '\u2028' or '\u2029' or '\u202F' or '\u205F' or '\u3000';

    /// <summary>Whether any character is a blank.</summary>
    public static bool IsSpace(this string text) => text.Any(IsSpace);

    /// <summary>Whether every character is a blank; so is an empty text.</summary>
    public static bool IsAllSpace(this string text) => text.All(IsSpace);

    /// <summary>The text without any blank.</summary>
    public static string RemoveInPlaceCharArray(this string text) => string.Concat(text.Where(static c => !IsSpace(c)));

    /// <summary>Takes one enclosing pair of this character away.</summary>
    public static string? TrimChar(this string? str, char token) =>
        str?.Length >= 2 && str[0] == token && str[^1] == token ? str[1..^1] : str;

    /// <summary>Reads a member of a decoded JSON object. <paramref name="log"/> stays empty when it is there.</summary>
    public static T? Parse<T>(this IReadOnlyDictionary<string, object?> json, string key, out string log)
    {
        log = "";
        if (!json.TryGetValue(key, out object? value))
        {
            log = "is invalid key";
            return default;
        }

        T? result = SystemExtension.ChangeType<T>(value);
        if (result == null)
            log = "is null";
        return result;
    }

    public static string EscapeURL(this string originStr) => Uri.EscapeDataString(originStr);

    /// <summary>The rest of a price without its number, which is the currency.</summary>
    public static string ToCurrenySymbol(this string str) => Price().Replace(str, "");

    [GeneratedRegex(@"[\d\-,.]")]
    private static partial Regex Price();
}
