/*
 * Breaks a name by the first rule that fits: commas, then brackets, then blanks. One comma or one
 * opening bracket gets a single break there, whatever the line count. With more, or with blanks
 * only, the name is cut into pieces, and JoinLines spreads them over lines of about the average
 * width.
 */
using System.Text;

namespace Glimmerix.Util;

/// <summary>Long names on several lines.</summary>
public static partial class StringExtension
{
    /// <summary>Breaks a long name, or a list of names, into about so many lines.</summary>
    public static string OneLineNameConvert(this string originStr, int lineCount)
    {
        // Dividing as double keeps fractions, and makes the width infinite for a lineCount of 0,
        // so JoinLines adds no break.
        double width = (double)originStr.Length / lineCount;
        // Commas win over brackets: "A (B, C)" breaks after "B,".
        if (originStr.Contains(", "))
        {
            int comma = originStr.IndexOf(',');
            return comma == originStr.LastIndexOf(',')
                ? originStr.Insert(comma + 1, "\n")
                : JoinLines(originStr.Split(", "), ", ", width);
        }

        if (originStr.Contains(" ("))
        {
            int bracket = originStr.IndexOf('(');
            return bracket == originStr.LastIndexOf('(')
                ? originStr.Insert(bracket, "\n")
                : JoinLines(SplitOutsideBrackets(originStr), " ", width);
        }

        return originStr.Contains(' ') ? JoinLines(originStr.Split(' '), " ", width) : originStr;
    }

    /// <summary>Cuts at blanks, but never inside round brackets; a word ends with the bracket that closes.</summary>
    static List<string> SplitOutsideBrackets(string text)
    {
        var words = new List<string>();
        int start = 0;
        bool isInside = false;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '(')
            {
                // The start stays where it was, so text directly before the bracket belongs to the
                // same piece: "ab(c d)" is not cut.
                isInside = true;
            }
            else if (isInside ? text[i] == ')' : text[i] == ' ')
            {
                words.Add(text[start..(isInside ? i + 1 : i)]);
                start = i + 1;
                isInside = false;
            }
        }

        // Added even when nothing is left, so the list has at least one piece, which JoinLines
        // needs for its last.
        words.Add(text[start..]);
        return words;
    }

    static string JoinLines(IReadOnlyList<string> pieces, string separator, double width)
    {
        var sb = new StringBuilder();
        double line = 0;
        for (int i = 0; i < pieces.Count - 1; i++)
        {
            int piece = pieces[i].Length + separator.Length;
            sb.Append(pieces[i]).Append(separator);
            line += piece;
            // The break follows the piece that passes the width. "aa bb cc dd" on two lines has
            // width 5.5; the count goes 3, 6, so the first break comes behind "bb ".
            if (line > width)
            {
                sb.Append('\n');
                line = piece;
            }
        }

        return sb.Append(pieces[^1]).ToString();
    }
}
