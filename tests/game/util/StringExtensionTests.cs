/*
 * The string helpers are tested by tables of inputs and expected results, with stress on the
 * inputs that are refused. Most readers answer bad text with a default such as 0 or false, while
 * strict formatting, list splitting and the JSON reader can raise. Two tests touch shared state:
 * the current culture, which is put back, and the cache of string builders, where the order of
 * calls matters.
 */
using System.Globalization;
using System.Text;
using Glimmerix.Util;
using static Glimmerix.Util.StringExtension;

namespace Glimmerix.Tests;

public class StringExtensionTests
{
    [Fact]
    public void NumbersAreGroupedAsTheCultureWrites()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
            // Real numbers show up to two decimals, rounded, and no trailing zeros: 1.236 becomes
            // 1.24 and 1200.0 has no decimals.
            Assert.Equal(["0", "-1,234,567", "0.5", "1,200", "1.24"], [
                0.ToCommaSeparatedStringI(), (-1234567L).ToCommaSeparatedStringL(3), 0.5f.ToCommaSeparatedStringF(),
                1200.0.ToCommaSeparatedStringR(), 1.236.ToCommaSeparatedStringR()]);
            Assert.Equal("1.2", 1.236.ToSeparatedString(isReal: true, decimalDigit: -1));

            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
            Assert.Equal("1.234,5", 1234.5.ToCommaSeparatedStringR());
        }
        finally
        {
            // The culture belongs to the running thread, so it has to be restored even if an
            // assertion fails.
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// Eight characters need a digit or symbol among the letters, while ten letters do on their
    /// own. Ten symbols alone, a space, a letter beyond ASCII, seven characters or twenty-one are
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("abcdefgh", false)]
    [InlineData("abcdefg1", true)]
    [InlineData("abcdefghij", true)]
    [InlineData("abcd efgh1", false)]
    [InlineData("abcdefghié", false)]
    [InlineData("~~~~~~~~~~", false)]
    [InlineData("a!~`bcde", true)]
    [InlineData("abcdefghijabcdefghij1", false)]
    [InlineData("abcde1!", false)]
    [InlineData(null, false)]
    public void JudgesPasswords(string? password, bool isValid) => Assert.Equal(isValid, password.IsValidPassword());

    /// <summary>
    /// Regular finds an address inside a longer text and lets two points in a row pass. Quorva
    /// judges the whole text, refuses the capital letter, and takes quoted names and bracketed IP
    /// addresses. Neither takes a host without a point.
    /// </summary>
    [Theory]
    [InlineData("someone@mail.example.com", true, true)]
    [InlineData("Someone@mail.example.com", true, false)]
    [InlineData("some..one@example.com", true, false)]
    [InlineData("write to me@example.com now", true, false)]
    [InlineData("\"some one\"@example.com", false, true)]
    [InlineData("me@[10.0.0.1]", false, true)]
    [InlineData("me@example", false, false)]
    [InlineData("", false, false)]
    public void JudgesAddresses(string address, bool regular, bool quorva)
    {
        Assert.Equal((regular, quorva), (address.IsValidEmail(EmailType.Regular), address.IsValidEmail(EmailType.Quorva)));
        // A value that the enum does not define makes the answer false instead of raising.
        Assert.False(address.IsValidEmail((EmailType)2));
    }

    [Fact]
    public void JudgesIdsAndCodes()
    {
        // The line break at the end matters: a pattern closed with $ alone would accept it.
        Assert.Equal([true, false, false, false], new[] { "abc123", "abc12", "abc-123", "abc123\n" }.Select(id => id.IsValidID()));
        Assert.Equal([true, false, false, false], new[] { "1abcde", "a12345", "12345", "1234567" }.Select(code => code.IsValidCode()));
        Assert.All("`~!@#$%^&*()-_=+[{]}\\|;:'\",<.>/?", symbol => Assert.True($"a{symbol}b".IsHasSymbols()));
        Assert.False("aZ09 é".IsHasSymbols());
    }

    [Fact]
    public void KnowsBlanks()
    {
        string blanks = "\t\n\v\f\r \u0085\u00A0\u1680\u2000\u200A\u2028\u2029\u202F\u205F\u3000";
        Assert.True(blanks.IsAllSpace());
        // U+200B has no width but does not count as white space, so it must stay while the blanks
        // before it go.
        Assert.Equal("a\u200Bb", $"a{blanks}\u200Bb".RemoveInPlaceCharArray());
        Assert.False("a\u200B".IsSpace());
    }

    /// <summary>
    /// The sign is not counted as a digit, and the prefix is. With six digits and prefix 12, four
    /// are left for 7, giving 120007. A number that is too long is not cut. long.MinValue has no
    /// positive counterpart, so a simple change of sign would overflow.
    /// </summary>
    [Theory]
    [InlineData(-5, 4, null, "-0005")]
    [InlineData(7, 6, 12L, "120007")]
    [InlineData(-7, 6, 12L, "-120007")]
    [InlineData(123456, 4, null, "123456")]
    [InlineData(long.MinValue, 4, null, "-9223372036854775808")]
    public void ZeroFilledNumbersReadBack(long value, int digits, long? prefix, string text)
    {
        Assert.Equal(text, value.ToZeroFilledString(digits, prefix));
        // Reading skips the two prefix digits but keeps a sign before them, so -120007 gives -7
        // again.
        Assert.Equal(value, text.ToLong(prefix == null ? 0 : 2));
    }

    [Fact]
    public void UnreadableNumbersAreZero()
    {
        // In "-12" the two skipped digits are the whole number, so nothing is left to read.
        Assert.Equal([0, 0, 0, 0], new[] { null, "", "x1", "-12" }.Select(text => text.ToLong(2)));
        FastArrayTests.Raises<ArgumentOutOfRangeException>(
            "VALUE:123456, DIGIT_COUNT:4", () => 123456L.ToZeroFilledString(4, isStrict: true));
        // The power wraps around in 32 bits: 2 to the 32nd leaves 0.
        Assert.Equal((1, 243, 0), (7.IntPow(0), 3.IntPow(5), 2.IntPow(32)));
    }

    /// <summary>
    /// The form must be four, two and two ASCII digits with points. The month is checked, but the
    /// day is not compared with the month's length, so 31 February passes. Anything else becomes
    /// 0000.01.01.
    /// </summary>
    [Theory]
    [InlineData("2024.02.31", "2024.02.31")]
    [InlineData("2024-02-01", "0000.01.01")]
    [InlineData("2024.13.01", "0000.01.01")]
    [InlineData("2024.1.1", "0000.01.01")]
    [InlineData("٢٠٢٤.٠١.٠١", "0000.01.01")]
    [InlineData(null, "0000.01.01")]
    public void ReadsDatesWithPoints(string? text, string date) => Assert.Equal(date, text.ToYYYY_MM_DD().ToString());

    [Fact]
    public void LaysJsonOutAndLeavesStringsAlone()
    {
        // An escaped quote does not end a string, so the brace, comma and colon after it cause no
        // line break. In the key b the backslash is itself escaped, so the quote after it does end
        // the string.
        Assert.Equal("""
            {
                "a": [
                    1,
                    "x\"{,:"
                ],
                "b\\": 2
            }
            """, """{"a":[1,"x\"{,:"],"b\\":2}""".FormatJson());
    }

    [Fact]
    public void ReadsMembersOfDecodedJson()
    {
        var json = new Dictionary<string, object?> { ["count"] = 2.5, ["text"] = "7", ["none"] = null };
        // The tuple reads log after the call that sets it, so the order of its parts matters.
        Assert.Equal((2, 7L, ""), (json.Parse<int>("count", out _), json.Parse<long>("text", out string log), log));
        Assert.Equal((0, "is invalid key"), (json.Parse<short>("other", out log), log));
        Assert.Equal((null, "is null"), (json.Parse<string>("none", out log), log));
        // A null can be returned as a string, but int has no value for it.
        Assert.Throws<InvalidCastException>(() => json.Parse<int>("none", out _));
    }

    [Fact]
    public void AFailedPieceOfAListIsNamed()
    {
        Assert.Equal([1, 2, 3], "1,2;3".ToArray(int.Parse, ',', ';'));
        // The parser's own exception is wrapped, with the position and text of the failing piece,
        // so that a bad entry in a long list can be found.
        ToArrayFailedException error = Assert.Throws<ToArrayFailedException>(() => "1,x".ToArray(int.Parse, ','));
        Assert.Equal((1, "x", "1,x"), (error.Index, error.Split, error.Str));
        Assert.StartsWith("INDEX:1, SPLIT:x, STR:1,x,\nEXCEPT:System.FormatException", error.ToString());
    }

    /// <summary>
    /// A break falls after a comma, before a last part in brackets, or before a later word. The
    /// spaces beside it remain, so a line may start or end with one.
    /// </summary>
    [Theory]
    [InlineData("Ann, Ben", "Ann,\n Ben")]
    [InlineData("Ann Lee (Duo)", "Ann Lee \n(Duo)")]
    [InlineData("Ann", "Ann")]
    [InlineData("Ann, Ben, Christopher, Dan", "Ann, Ben, Christopher, \nDan")]
    [InlineData("one two three four", "one two three \nfour")]
    [InlineData("Ann (A B) Ben (C)", "Ann (A B) \n Ben \n(C) ")]
    public void BreaksLongNames(string name, string lines) => Assert.Equal(lines, name.OneLineNameConvert(2));

    [Fact]
    public void ConvertsTexts()
    {
        Assert.Equal("a%20%2B%C3%A9", "a +é".EscapeURL());
        Assert.Equal("₩", "₩1,200.50".ToCurrenySymbol());
        Assert.Equal(@"\u0041\uac00", "A가".GetUnicodeString());
        Assert.Equal("cba", "abc".ToReverse());
        // Quotes come off only as a pair, and a lone quote character does not count as its own
        // partner.
        Assert.Equal(["a", "\"a", "\""], new[] { "\"a\"", "\"a", "\"" }.Select(text => text.TrimChar('"')));
        Assert.Equal("/a/b/", "/a\\b".NormalizePath(isDir: true));
        Assert.EndsWith("/a", "a".NormalizePath(isDir: false));
    }

    [Fact]
    public void ShortBuildersAreReused()
    {
        StringBuilder sb = StringBuilderCache.Acquire(100).Append("text");
        Assert.Equal("text", StringBuilderCache.GetStringAndRelease(sb));
        // The released builder comes back emptied. A request for 400 characters passes it over and
        // leaves it in the cache, so the next small request still gets it. Grown by 500
        // characters, it is no longer kept on release.
        Assert.Same(sb, StringBuilderCache.Acquire());
        Assert.Equal(0, sb.Length);
        StringBuilderCache.Release(sb);
        Assert.NotSame(sb, StringBuilderCache.Acquire(400));
        Assert.Same(sb, StringBuilderCache.Acquire());
        StringBuilderCache.Release(sb.Append('x', 500));
        Assert.NotSame(sb, StringBuilderCache.Acquire());
    }
}
