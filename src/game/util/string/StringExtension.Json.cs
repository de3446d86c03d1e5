/*
 * Lays JSON out in one pass over its characters, without parsing it. It tracks only whether it is
 * inside a string and how deep the brackets are.
 */
using System.Text;

namespace Glimmerix.Util;

/// <summary>JSON text laid out for reading.</summary>
public static partial class StringExtension
{
    /// <summary>Breaks and indents JSON, whether it is valid or not; what stands inside strings stays as it is.</summary>
    public static string FormatJson(this string str)
    {
        var sb = new StringBuilder(str.Length * 2);
        int indent = 0;
        bool isInString = false, isEscaped = false;
        foreach (char c in str)
        {
            if (c == '"' && !isEscaped)
                isInString = !isInString;
            // A backslash that is itself escaped escapes nothing: in "a\\" the second one resets
            // the flag, so the quote behind it ends the string.
            isEscaped = c == '\\' && !isEscaped;

            if (isInString)
            {
                sb.Append(c);
                continue;
            }

            switch (c)
            {
                case '{' or '[':
                    sb.Append(c).Append('\n').AppendIndent(++indent);
                    break;
                case '}' or ']':
                    // An empty "{}" thus becomes "{", a line of four blanks, and "}".
                    sb.Append('\n').AppendIndent(--indent).Append(c);
                    break;
                case ',':
                    sb.Append(c).Append('\n').AppendIndent(indent);
                    break;
                case ':':
                    sb.Append(": ");
                    break;
                default:
                    sb.Append(c);
                    break;
            }
        }

        return sb.ToString();
    }

    /// <summary>
    /// Surplus closing brackets can take the indent below 0, and Append throws on a negative count.
    /// </summary>
    public static StringBuilder AppendIndent(this StringBuilder sb, int indent) => sb.Append(' ', Math.Max(indent, 0) * 4);
}
