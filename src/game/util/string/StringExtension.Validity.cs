/*
 * Checks IDs, codes, email addresses and passwords by their length and characters, with regular
 * expressions generated at build time. Null fails each check that accepts it. IsValidPassword
 * first refuses a wrong length or a character outside its set, and only then counts the kinds of
 * characters.
 */
using System.Text.RegularExpressions;

namespace Glimmerix.Util;

/// <summary>What people may enter for their accounts.</summary>
public static partial class StringExtension
{
    public enum EmailType
    {
        Regular,

        /// <summary>As the maker's account service takes it.</summary>
        Quorva,
    }

    /// <summary>
    /// Both limits are included. Null makes the first comparison false, so value.Length is not
    /// reached.
    /// </summary>
    public static bool IsValidLength(this string? value, int min, int max) => value?.Length >= min && value.Length <= max;

    public static bool IsValidID(this string? value, int min = 6, int max = 20) =>
        !string.IsNullOrEmpty(value) && IsValidLength(value, min, max) && value.All(char.IsAsciiLetterOrDigit);

    /// <summary>Whether it can be a verification code: six characters, the first a digit.</summary>
    public static bool IsValidCode(this string? value) => value?.Length == 6 && char.IsAsciiDigit(value[0]);

    public static bool IsHasSymbols(this string value) => hasAllSymbols().IsMatch(value);

    public static bool IsValidEmail(this string? value, EmailType type) => !string.IsNullOrEmpty(value) && type switch
    {
        EmailType.Regular => RegularEmail().IsMatch(value),
        EmailType.Quorva => QuorvaEmail().IsMatch(value),
        _ => false,
    };

    /// <summary>Below <paramref name="min2"/> characters it needs two kinds of letters, digits and symbols, else one.</summary>
    public static bool IsValidPassword(this string? value, int min1 = 8, int min2 = 10, int max = 20)
    {
        if (string.IsNullOrEmpty(value) || !IsValidLength(value, min1, max) || OutsidePassword().IsMatch(value))
            return false;

        int kinds = 0;
        if (hasNumber().IsMatch(value))
            kinds++;
        if (hasChar().IsMatch(value))
            kinds++;
        if (hasSymbols().IsMatch(value))
            kinds++;
        // With the defaults, "abcdefgh" fails with 8 characters of one kind, "abcdefg1" passes
        // with two kinds, and "abcdefghij" passes with 10 characters of one.
        return kinds >= (value.Length < min2 ? 2 : 1);
    }

    [GeneratedRegex("[0-9]+")]
    private static partial Regex hasNumber();

    [GeneratedRegex("[a-zA-Z]+")]
    private static partial Regex hasChar();

    [GeneratedRegex(@"[!@#$%^&*()_+=\[{\]};:<>|./?,-]+")]
    private static partial Regex hasSymbols();

    /// <summary>
    /// Wider than the password's symbols: it also has both quotes, the backslash, the backquote and
    /// the tilde.
    /// </summary>
    [GeneratedRegex("""[`~!@#$%^&*()\-_=+\[{\]}\\|;:'",<.>/?]+""")]
    private static partial Regex hasAllSymbols();

    /// <summary>
    /// Matches a single character that is not allowed, such as a blank, a quote or a backslash. "~"
    /// and "`" are allowed but count as no kind, so "abcdefg~" has only one.
    /// </summary>
    [GeneratedRegex(@"[^a-zA-Z0-9~`!@#$%^&*()_+=\[{\]};:<>|./?,-]")]
    private static partial Regex OutsidePassword();

    [GeneratedRegex(
        @"[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*"
        + @"@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?")]
    private static partial Regex RegularEmail();

    /// <summary>
    /// Each side of the "@" has two forms, chosen by its first character. Before it stands a quoted
    /// text, or a name that starts and ends with a lower-case letter, digit or underscore and has
    /// no two dots in a row. Behind it stand four numbers in square brackets, or a domain whose
    /// last part has 2 to 24 characters.
    /// </summary>
    [GeneratedRegex(
        """^(?(")(".+?(?<!\\)"@)|(([0-9a-z_]((\.(?!\.))|[-!#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-z_])@))"""
        + """(?(\[)(\[(\d{1,3}\.){3}\d{1,3}\])|(([0-9a-z][-\w]*[0-9a-z]*\.)+[a-z0-9][\-a-z0-9]{0,22}[a-z0-9]))$""")]
    private static partial Regex QuorvaEmail();
}
