using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>Where no font of this machine has a language's letters, the game speaks English and names the font.</summary>
public static class Letters
{
    static Language left = Language.enUS;

    /// <summary>Names the font that the system's own language needs; empty if there is one.</summary>
    public static string HintForSystem => HintFor(left);

    public static bool CanRead(Language language) => !Fonts.Missing.ContainsKey(LocaleControl.TagOf(language));

    public static string HintFor(Language language) => Fonts.Missing.TryGetValue(LocaleControl.TagOf(language), out string? font)
        ? LocaleText.Fill(LocaleCodes.FONT_MISSING, EnglishNameOf(language), font) : "";

    public static string EnglishNameOf(Language language) => CultureInfo.GetCultureInfo(LocaleControl.TagOf(language)).EnglishName;

    /// <summary>Chooses English if the system's language or the player's can't be read.</summary>
    public static void LeaveUnreadable()
    {
        if (LanguageConvert.ConvertLanguage(Device.Language) is var spoken && !CanRead(spoken))
        {
            left = spoken;
            Device.Language = SystemLanguage.English;
        }

        if (!CanRead(LocaleControl.LanguageBuiltInType))
            LocaleControl.LanguageCode = (short)Language.enUS;
    }
}
