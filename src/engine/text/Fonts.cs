using SkiaSharp;
using Topten.RichTextKit;

namespace Glimmerix.Engine;

/// <summary>
/// The fonts of all languages. Each language has its own main font, since characters such as 直 look different in Japan and in China. Only
/// <see cref="InterFont"/> comes with the program.
/// </summary>
public static class Fonts
{
    const string Latin = InterFont.Name, Arabic = "Noto Sans Arabic", Thai = "Noto Sans Thai", Korean = "Noto Sans CJK KR",
        Japanese = "Noto Sans CJK JP", Simplified = "Noto Sans CJK SC", Traditional = "Noto Sans CJK TC";

    static readonly Dictionary<string, string> families = new()
    {
        ["en"] = Latin, ["es"] = Latin, ["pt"] = Latin, ["id"] = Latin,
        ["ko"] = Korean, ["ja"] = Japanese, ["zh-Hans"] = Simplified, ["zh-Hant"] = Traditional,
        ["ar"] = Latin, ["th"] = Latin,
    };

    /// <summary>The fonts of Windows that replace the Noto fonts.</summary>
    static readonly Dictionary<string, string> ofWindows = new()
    {
        [Korean] = "Malgun Gothic", [Japanese] = "Yu Gothic UI", [Simplified] = "Microsoft YaHei UI",
        [Traditional] = "Microsoft JhengHei UI", [Arabic] = "Segoe UI", [Thai] = "Leelawadee UI",
    };

    /// <summary>For each language that <see cref="InterFont"/> can't write, one of its letters and the font that has them all.</summary>
    static readonly (string Language, char Letter, string Font)[] scripts =
    [
        ("ko", '가', Korean), ("ja", 'あ', Japanese), ("zh-Hans", '们', Simplified), ("zh-Hant", '們', Traditional),
        ("ar", 'ع', Arabic), ("th", 'ก', Thai),
    ];

    static readonly Dictionary<(string Family, int Weight, bool Slanted), SKTypeface> typefaces = [];
    static readonly HashSet<string> replaced = [];
    static string language = "en";

    static Fonts()
    {
        FontMapper.Default = new Mapper();
        FontFallback.CharacterMatcher = new Matcher();
    }

    /// <summary>
    /// One of "ko", "en", "es", "pt", "ar", "id", "zh-Hans", "zh-Hant", "ja" and "th". Texts that are already laid out keep their font.
    /// </summary>
    public static string Language
    {
        get => language;
        set
        {
            if (!families.ContainsKey(value))
                throw new ArgumentException(
                    $"No font is set for the language \"{value}\": expected one of {string.Join(", ", families.Keys)}");

            language = value;
        }
    }

    /// <summary>The languages whose letters no font of this machine has, each with the font that should be installed.</summary>
    public static IReadOnlyDictionary<string, string> Missing
    {
        get => field ??= scripts.Where(static script => !HasLetter(script.Letter))
            .ToDictionary(
                static script => script.Language, static script => OperatingSystem.IsWindows() ? ofWindows[script.Font] : script.Font);
        set;
    }

    /// <summary>
    /// Whether a text is written from right to left: if it has Arabic letters, and either the language is Arabic or there are no other
    /// letters. A text without Arabic letters never is, so "3 / 10" keeps its order.
    /// </summary>
    internal static bool RunsRightToLeft(string text) => text.AsSpan().ContainsAnyInRange('\u0600', '\u06ff')
        && (language == "ar" || !text.Any(static sign => char.IsLetter(sign) && sign is < '\u0600' or > '\u06ff'));

    /// <summary>How far a character moves the pen, in units. <see cref="TextLayout"/> also knows how characters join.</summary>
    public static float Advance(int character, TextStyle style)
    {
        SKFontStyleSlant slant = style.Slanted ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright;
        using var font = new SKFont(Typeface(Family(style.Font), style.Weight, style.Slanted), style.Size)
        {
            LinearMetrics = true,
        };
        if (!font.ContainsGlyph(character))
            font.Typeface = FontFallback.CharacterMatcher.MatchCharacter(
                Latin, style.Weight, (int)SKFontStyleWidth.Normal, slant, [], character);

        return font.MeasureText(char.ConvertFromUtf32(character));
    }

    /// <summary>
    /// The font for a text that is mostly a number. With a word in it ("第3名") it is the language's own, except in Korean, whose font is
    /// tried first for missing characters.
    /// </summary>
    internal static FontRole RoleFor(string text, FontRole wanted) =>
        language != "ko" && (text.AsSpan().ContainsAnyInRange('\u0600', '\u0e7f') || text.AsSpan().ContainsAnyInRange('\u3040', '\u9fff'))
            ? FontRole.Text
            : wanted;

    /// <summary>The lines of the Arabic Noto font leave room for rare, tall signs. This factor makes them lower.</summary>
    internal static float LineScale(string family) =>
        family == Arabic && Typeface(family, 500, slanted: false).FamilyName == Arabic ? 0.75f : 1;

    /// <summary>
    /// Splits a text where its font changes. The Arabic and Thai fonts are only used for their own script, in every language, since they
    /// have no good Latin letters.
    /// </summary>
    internal static IEnumerable<(string Text, string Family)> Split(string text, string main)
    {
        int start = 0;
        string family = main;
        for (int i = 0; i < text.Length; i++)
        {
            string next = text[i] switch
            {
                >= '\u0600' and <= '\u06ff' => Arabic,
                >= '\u0e00' and <= '\u0e7f' => Thai,
                ' ' or '\u200b' => family,
                _ => main,
            };
            if (next != family && i > start)
            {
                yield return (text[start..i], family);
                start = i;
            }

            family = next;
        }

        yield return (text[start..], family);
    }

    /// <summary>
    /// How much smaller Thai and Arabic letters may get if a box is tight. Boxes are made for Korean lines, which are lower.
    /// </summary>
    internal static float Squeeze(FontRole role) => role == FontRole.Latin ? 1 : language switch { "th" => 0.94f, "ar" => 0.89f, _ => 1 };

    internal static string Family(FontRole role) => role == FontRole.Latin ? Latin : families[language];

    static SKTypeface Typeface(string family, int weight, bool slanted)
    {
        if (typefaces.TryGetValue((family, weight, slanted), out SKTypeface? typeface))
            return typeface;

        typeface = family == Latin ? InterFont.Face(weight, slanted)
            : Installed(family) ?? Installed(ofWindows.GetValueOrDefault(family, family));
        if (typeface is null)
        {
            if (replaced.Add(family))
                Log.Warning($"The font \"{family}\" is not installed: another one stands in for it.");

            typeface = InterFont.Face(weight, slanted);
        }

        typefaces.Add((family, weight, slanted), typeface);
        return typeface;

        SKTypeface? Installed(string name) => SKFontManager.Default.MatchFamily(name,
            new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, slanted ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright));
    }

    static bool HasLetter(char letter)
    {
        if (SKFontManager.Default.MatchCharacter(letter) is not { } typeface)
            return false;

        using var font = new SKFont(typeface);
        return font.ContainsGlyph(letter);
    }

    sealed class Mapper : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
            Typeface(style.FontFamily, style.FontWeight, style.FontItalic);
    }

    /// <summary>Finds a font for characters that the main one lacks, first among ours, then among the system's.</summary>
    sealed class Matcher : ICharacterMatcher
    {
        static readonly string[] order = [Latin, Korean, Simplified, Arabic, Thai];

        readonly Dictionary<(int, int, SKFontStyleSlant), SKTypeface> found = [];

        public SKTypeface MatchCharacter(
            string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
        {
            if (!found.TryGetValue((character, weight, slant), out SKTypeface? typeface))
                found.Add((character, weight, slant), typeface = Find(familyName, weight, width, slant, bcp47, character));

            return typeface;
        }

        static SKTypeface Find(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
        {
            foreach (string family in order)
            {
                SKTypeface typeface = Typeface(family, weight, slant != SKFontStyleSlant.Upright);
                using var font = new SKFont(typeface);
                if (font.ContainsGlyph(character))
                    return typeface;
            }

            return SKFontManager.Default.MatchCharacter(familyName, weight, width, slant, bcp47, character);
        }
    }
}
