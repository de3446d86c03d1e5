using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Glimmerix.Util;

/// <summary>Text small and large: numbers for display, blanks, paths, and typed reads.</summary>
public static partial class StringExtension
{
    /// <summary>Turns one piece of a list text into a value.</summary>
    public delegate T ToValue<out T>(string str);

    /// <summary>One piece of a list text that could not be read.</summary>
    public sealed class ToArrayFailedException(int index, string split, string str, Exception except)
        : Exception($"INDEX:{index}, SPLIT:{split}, STR:{str},", except)
    {
        public int Index { get; } = index;
        public string Split { get; } = split;
        public string Str { get; } = str;
        public Exception Except { get; } = except;

        public override string ToString() => $"{Message}\nEXCEPT:{Except}";
    }

    /// <summary>A number with its digits in groups, and a real with at most so many decimals (-1: one).</summary>
    public static string ToSeparatedString<T>(this T value, char separate = ',', int digit = 3, bool isReal = false, int decimalDigit = 2)
        where T : IFormattable
    {
        string group = new('#', Math.Max(digit - 1, 0));
        string decimals = isReal ? "." + new string('#', decimalDigit == -1 ? 1 : Math.Max(decimalDigit, 0)) : "";
        return value.ToString($"#{separate}{group}0{decimals}", CultureInfo.CurrentCulture);
    }

    public static string ToCommaSeparatedStringS(this short value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUS(this ushort value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringI(this int value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUI(this uint value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringL(this long value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUL(this ulong value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringF(this float value, int digit = 3) => ToSeparatedString(value, ',', digit, true);
    public static string ToCommaSeparatedStringR(this double value, int digit = 3) => ToSeparatedString(value, ',', digit, true);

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

    /// <summary>The sign, an optional prefix number, then the value's digits filled up with zeros to a common width.</summary>
    public static string ToZeroFilledString(this long value, int digitCount, long? prefix = null, bool isStrict = false)
    {
        string digits = Digits(value), prefixDigits = prefix is { } number ? Digits(number) : "";
        int zeros = digitCount - prefixDigits.Length - digits.Length;
        if (zeros < 0 && isStrict)
            throw new ArgumentOutOfRangeException($"VALUE:{value}, DIGIT_COUNT:{digitCount}");

        string sign = value < 0 || prefix < 0 ? "-" : "";
        return sign + prefixDigits + new string('0', Math.Max(zeros, 0)) + digits;

        static string Digits(long value) => value.ToString(CultureInfo.InvariantCulture).TrimStart('-');
    }

    /// <summary>Reads such a number back, without a prefix of a known width. What cannot be read is 0.</summary>
    public static long ToLong(this string? zeroFilledString, int trimCount = 0)
    {
        if (string.IsNullOrEmpty(zeroFilledString))
            return 0;

        ReadOnlySpan<char> digits = zeroFilledString;
        bool isNegative = trimCount >= 1 && digits[0] == '-';
        if (trimCount >= 1)
        {
            int trimmed = isNegative ? trimCount + 1 : trimCount;
            if (trimmed >= digits.Length)
                return 0;
            digits = digits[trimmed..];
        }

        long.TryParse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture, out long value);
        return isNegative && value >= 0 ? -value : value;
    }

    /// <summary>Wraps around like any 32-bit product.</summary>
    public static int IntPow(this int x, uint pow)
    {
        int result = 1;
        for (; pow != 0; pow >>= 1)
        {
            if ((pow & 1) != 0)
                result *= x;
            x *= x;
        }

        return result;
    }

    /// <summary>The number in a part of the text; what is no digit counts as 0.</summary>
    public static int ExtractInt(this string value, int start, int count)
    {
        int result = 0;
        foreach (char c in value.AsSpan(start, count))
            result = result * 10 + (char.IsAsciiDigit(c) ? c - '0' : 0);
        return result;
    }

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

    /// <summary>Reads a list text whose pieces stand between any of the separators.</summary>
    public static T[] ToArray<T>(this string? str, ToValue<T> parser, params char[] separator)
    {
        if (str == null)
            return [];

        string[] pieces = str.Split(separator);
        var values = new T[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
        {
            try
            {
                values[i] = parser(pieces[i]);
            }
            catch (Exception exception)
            {
                throw new ToArrayFailedException(i, pieces[i], str, exception);
            }
        }

        return values;
    }

    public static byte[] Utf16ToUtf8(this string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>Each character as "\u" and four hexadecimal digits.</summary>
    public static string GetUnicodeString(this string s) => string.Concat(s.Select(static c => $"\\u{(int)c:x4}"));

    public static string EscapeURL(this string originStr) => Uri.EscapeDataString(originStr);

    /// <summary>What is left of a price without its number.</summary>
    public static string ToCurrenySymbol(this string str) => Price().Replace(str, "");

    [GeneratedRegex(@"[\d\-,.]")]
    private static partial Regex Price();

    public static string ToReverse(this string s)
    {
        char[] units = s.ToCharArray();
        Array.Reverse(units);
        return new string(units);
    }

    /// <summary>A full path with slashes only, and one at the end of a folder's.</summary>
    public static string NormalizePath(this string path, bool isDir)
    {
        if (!Path.IsPathRooted(path))
            path = Path.Combine(Environment.CurrentDirectory, path);

        path = path.Replace('\\', '/');
        return isDir && !path.EndsWith('/') ? path + "/" : path;
    }
}
