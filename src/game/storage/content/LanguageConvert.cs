/*
 * Maps the device's language to one that the game has, by a single switch without state of its
 * own.
 */
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>
/// Japanese depends on LocaleControl.IsOnJapanese: while that is false, the case is passed over and
/// a Japanese device gets English, like a language without a case.
/// </summary>
public static class LanguageConvert
{
    /// <summary>The game's language that matches the device's; English if the game doesn't have that one.</summary>
    public static Language ConvertLanguage(SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => Language.koKR,
        SystemLanguage.Spanish => Language.esES,
        SystemLanguage.Portuguese => Language.ptPT,
        SystemLanguage.Arabic => Language.arAR,
        SystemLanguage.Indonesian => Language.idID,
        SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => Language.zhCN,
        SystemLanguage.ChineseTraditional => Language.zhTW,
        SystemLanguage.Japanese when LocaleControl.IsOnJapanese => Language.jpJP,
        SystemLanguage.Thai => Language.thTH,
        _ => Language.enUS,
    };
}
