using System.Globalization;
using System.Text;

namespace Glimmerix.Util;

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

    public static string ToCommaSeparatedStringS(this short value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUS(this ushort value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUI(this uint value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringUL(this ulong value, int digit = 3) => ToSeparatedString(value, ',', digit);
    public static string ToCommaSeparatedStringF(this float value, int digit = 3) => ToSeparatedString(value, ',', digit, isReal: true);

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

    /// <summary>Reads such a number back, without the first digits if it has a prefix. If it can't be read, it is 0.</summary>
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

    public static StringBuilder AppendIndentText(this StringBuilder sb, int indent, string text) => sb.AppendIndent(indent).Append(text);

    public static StringBuilder AppendOpenBrace(this StringBuilder sb, ref int indent) => sb.AppendIndent(indent++).Append('{');
    public static StringBuilder AppendOpenArray(this StringBuilder sb, ref int indent) => sb.AppendIndent(indent++).Append('[');
    public static StringBuilder AppendCloseBrace(this StringBuilder sb, ref int indent) => sb.AppendIndent(--indent).Append('}');
    public static StringBuilder AppendCloseArray(this StringBuilder sb, ref int indent) => sb.AppendIndent(--indent).Append(']');
}
