/*
 * Maps a culture to an enum member: Chinese by region or script, other languages by matching their
 * English name to a member's name.
 */
using System.Globalization;

namespace Glimmerix.Engine;

/// <summary>The languages that a device can be set to, as far as the system tells them apart.</summary>
public enum SystemLanguage
{
    /// <summary>
    /// Renaming a member that is found by its English name makes that language Unknown.
    /// </summary>
    Unknown, Arabic, Chinese, ChineseSimplified, ChineseTraditional, Czech, Danish, Dutch, English, Finnish, French, German, Greek,
    Hebrew, Hindi, Hungarian, Indonesian, Italian, Japanese, Korean, Malay, Norwegian, Polish, Portuguese, Romanian, Russian, Spanish,
    Swedish, Thai, Turkish, Ukrainian, Vietnamese,
}

public static class SystemLanguages
{
    /// <summary>
    /// The Chinese cases come first because the fallback drops region and script: zh-TW would give
    /// only Chinese.
    /// </summary>
    public static SystemLanguage Of(CultureInfo culture) => culture.Name switch
    {
        "zh-TW" or "zh-HK" or "zh-MO" => SystemLanguage.ChineseTraditional,
        "zh-CN" or "zh-SG" => SystemLanguage.ChineseSimplified,
        var name when name.StartsWith("zh-Hant") => SystemLanguage.ChineseTraditional,
        var name when name.StartsWith("zh-Hans") => SystemLanguage.ChineseSimplified,
        _ => Enum.TryParse(EnglishName(culture), out SystemLanguage language) ? language : SystemLanguage.Unknown,
    };

    /// <summary>
    /// The region is dropped so that de-AT gives "German", not "German (Austria)", which matches no
    /// member.
    /// </summary>
    static string EnglishName(CultureInfo culture) => CultureInfo.GetCultureInfo(culture.TwoLetterISOLanguageName).EnglishName;
}
