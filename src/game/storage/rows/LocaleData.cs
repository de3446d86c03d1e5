/*
 * Holds one text with a column for each language and lets callers pick the column by a Language
 * value instead of by property name.
 */
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>One visible text in every language. Missing languages are shown in English.</summary>
public sealed class LocaleData : IAsset32
{
    public string? koKR { get; set; }
    public string? enUS { get; set; }
    public string? esES { get; set; }
    public string? ptPT { get; set; }
    public string? arAR { get; set; }
    public string? idID { get; set; }
    public string? zhCN { get; set; }
    public string? zhTW { get; set; }
    public string? jpJP { get; set; }
    public string? thTH { get; set; }

    /// <summary>
    /// Returns the bare column, null when it is unset or the language has no case here; the
    /// fallback to English is left to the caller. A new language needs both a property and a case.
    /// </summary>
    public string? this[Language language] => language switch
    {
        Language.koKR => koKR,
        Language.enUS => enUS,
        Language.esES => esES,
        Language.ptPT => ptPT,
        Language.arAR => arAR,
        Language.idID => idID,
        Language.zhCN => zhCN,
        Language.zhTW => zhTW,
        Language.jpJP => jpJP,
        Language.thTH => thTH,
        _ => null,
    };
}
