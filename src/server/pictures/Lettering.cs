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

    /// <summary>The fonts of languages, by their names on Linux and Windows.</summary>
    static readonly Dictionary<string, string[]> ofLanguages = new()
    {
        ["koKR"] = ["Noto Sans CJK KR", "Malgun Gothic"], ["jpJP"] = ["Noto Sans CJK JP", "Yu Gothic UI"],
        ["zhCN"] = ["Noto Sans CJK SC", "Microsoft YaHei UI"], ["zhTW"] = ["Noto Sans CJK TC", "Microsoft JhengHei UI"],
        ["arAR"] = ["Noto Sans Arabic", "Segoe UI"], ["thTH"] = ["Noto Sans Thai", "Leelawadee UI"],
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

    /// <summary>Changes with the installed fonts. Those that no drawing names count too: they stand in for missing ones.</summary>
    public static string Edition() => string.Join(' ',
        from face in faces.Concat(ofLanguages.Keys.Select(static language => Installed(language, Heaviest)).OfType<SKTypeface>())
        select Convert.ToHexString(face.GetTableData(Head)))
        + string.Join(' ', SKFontManager.Default.FontFamilies.Order());

    public SKTypeface? FromFamilyName(string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant)
    {
        if (family != Main && !ofLanguages.ContainsKey(family))
            return null;

        return Installed(family, Math.Min((int)weight, Heaviest))
            ?? faces.MinBy(face => Math.Abs(face.FontWeight - (int)weight) + (face.FontSlant == slant ? 0 : 1000));
    }

    static SKTypeface? Installed(string language, int weight) => installed.GetOrAdd((language, weight), static wanted =>
    {
        var style = new SKFontStyle(wanted.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return ofLanguages.GetValueOrDefault(wanted.Language, []).Select(name => SKFontManager.Default.MatchFamily(name, style))
            .FirstOrDefault(static face => face is not null);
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
