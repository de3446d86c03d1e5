using System.Collections.Concurrent;
using System.Net;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Glimmerix.Server;

/// <summary>
/// The fonts of all drawings. "Inter" looks the same on every machine, since it comes with the server. Letters that it lacks are set in the
/// font of a language, which the drawing names: 直 looks different in Japan and in China.
/// </summary>
sealed partial class Lettering : ITypefaceProvider
{
    const string Main = "Inter";

    // Bold letters of these fonts are clear. Heavier ones are too dense, and most systems only imitate them.
    const int Heaviest = 700;

    /// <summary>The part of a font file that has its version and a checksum of the whole file.</summary>
    const uint Head = 0x68656164;

    /// <summary>
    /// The fonts of languages, by their names on Linux and Windows. If neither is installed, one with this letter stands in for them.
    /// </summary>
    static readonly Dictionary<string, (char Letter, string[] Names)> ofLanguages = new()
    {
        ["koKR"] = ('가', ["Noto Sans CJK KR", "Malgun Gothic"]), ["jpJP"] = ('あ', ["Noto Sans CJK JP", "Yu Gothic UI"]),
        ["zhCN"] = ('们', ["Noto Sans CJK SC", "Microsoft YaHei UI"]), ["zhTW"] = ('們', ["Noto Sans CJK TC", "Microsoft JhengHei UI"]),
        ["arAR"] = ('ع', ["Noto Sans Arabic", "Segoe UI"]), ["thTH"] = ('ก', ["Noto Sans Thai", "Leelawadee UI"]),
    };

    static readonly SKTypeface[] faces = [..
        from file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "fonts"), "*.otf")
        orderby Path.GetFileName(file) select SKTypeface.FromFile(file)];

    static readonly ConcurrentDictionary<(string Language, int Weight), SKTypeface?> installed = [];

    /// <summary>Writes words in the way that a drawing needs.</summary>
    public static string Set(string words, string language) => language switch
    {
        // From right to left.
        "arAR" => string.Concat(Runs(words, language).Reverse()),
        "thTH" => string.Concat(Runs(words, language)),
        _ when ofLanguages.ContainsKey(language) => Span(words, language),
        _ => WebUtility.HtmlEncode(words),
    };

    /// <summary>Changes with the fonts that drawings use, and with no others. Some old kinds of fonts lack the part that tells.</summary>
    public static string Edition() => string.Join(' ',
        faces.Concat(ofLanguages.Keys.Select(static language => Installed(language, Heaviest)).OfType<SKTypeface>())
            .Select(static face => face.TryGetTableData(Head, out byte[] head) ? Convert.ToHexString(head) : face.FamilyName));

    public SKTypeface? FromFamilyName(string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant)
    {
        if (family != Main && !ofLanguages.ContainsKey(family))
            return null;

        return Installed(family, Math.Min((int)weight, Heaviest))
            ?? faces.MinBy(face => Math.Abs(face.FontWeight - (int)weight) + (face.FontSlant == slant ? 0 : 1000));
    }

    static SKTypeface? Installed(string language, int weight) => installed.GetOrAdd((language, weight), static wanted =>
    {
        if (!ofLanguages.TryGetValue(wanted.Language, out (char Letter, string[] Names) fonts))
            return null;

        var style = new SKFontStyle(wanted.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return fonts.Names.Select(name => SKFontManager.Default.MatchFamily(name, style)).FirstOrDefault(static face => face is not null)
            ?? SKFontManager.Default.MatchCharacter(null, style, null, fonts.Letter);
    });

    /// <summary>Gives the language's font only to words in its own script: these fonts have no Latin letters.</summary>
    static IEnumerable<string> Runs(string words, string language) => Run().Matches(words)
        .Select(run => run.Groups["own"].Success ? Span(run.Value, language) : WebUtility.HtmlEncode(run.Value));

    static string Span(string words, string language) => $"""<tspan font-family="{language}">{WebUtility.HtmlEncode(words)}</tspan>""";

    [GeneratedRegex("""
        (?x) (?<own> [\u0600-\u06ff\u0e00-\u0e7f\u200b]+ (\ +[\u0600-\u06ff\u0e00-\u0e7f\u200b]+)* )
        | [^\s\u0600-\u06ff\u0e00-\u0e7f]+ (\ +[^\s\u0600-\u06ff\u0e00-\u0e7f]+)* | \s+
        """)]
    private static partial Regex Run();
}
