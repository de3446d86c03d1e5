using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>
/// Every visible text, by its number and in the player's language. What a language lacks is shown in English, and what the
/// downloaded texts lack comes from those packed with the game.
/// </summary>
public static partial class LocaleControl
{
    const string LanguageKey = "language";
    const string JapaneseKey = "dlfqhsdjtjfwjd";

    static readonly Dictionary<int, LocaleData> builtInLocale = [];

    public static bool IsOpened { get; private set; }

    /// <summary>Whether the next <see cref="RecheckDeviceLanguage"/> takes the device's language.</summary>
    public static bool IsReCheckedLanguage { get; set; }

    /// <summary>Whether players can choose Japanese. The server may turn it off; then English is shown instead.</summary>
    public static bool IsOnJapanese
    {
        get => Preferences.GetBool(JapaneseKey, true);
        set => Preferences.SetBool(JapaneseKey, value);
    }

    /// <summary>The chosen <see cref="Language"/>.</summary>
    public static short LanguageCode
    {
        get
        {
            short code = (short)Preferences.GetInt(LanguageKey, (int)VersionControl.BuildLanguage);
            if (code != (short)Language.jpJP || IsOnJapanese)
                return code;

            LanguageCode = (short)Language.enUS;
            return (short)Language.enUS;
        }
        set
        {
            Preferences.SetInt(LanguageKey, value);
            ChooseFonts(value);
        }
    }

    public static Language LanguageBuiltInType => (Language)LanguageCode;

    /// <summary>Opens the texts packed with the game, which serve until the downloaded ones are there.</summary>
    public static void Open()
    {
        IsOpened = true;
        string texts = TypeUtility.CsvToJson(PackagedFiles.ReadText("Data/locale_builtin.csv"),
            [
                new("code32", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
                .. Enum.GetNames<Language>().Select(static name =>
                    new TypeUtility.CsvToJsonParseInfo(name, TypeUtility.CsvToJsonParseInfo.TYPE.String)),
            ],
            skipRows: 3, skipColumns: 1);
        AssetControl.OpenStorage<int, LocaleData>(texts, static row => row.code32);
        builtInLocale.Clear();
        foreach (LocaleData row in Storage<int, LocaleData>.Values)
            builtInLocale.Add(row.code32, row);

        string languages = TypeUtility.CsvToJson(PackagedFiles.ReadText("Data/language_builtin.csv"),
            [new("code", TypeUtility.CsvToJsonParseInfo.TYPE.Plain), new("value", TypeUtility.CsvToJsonParseInfo.TYPE.String)],
            skipRows: 3, skipColumns: 0);
        AssetControl.OpenStorage<short, LanguageData>(languages, static row => row.code);

        if (LanguageCode == -1)
            LanguageCode = (short)VersionControl.BuildLanguage;
        ChooseFonts(LanguageCode);
    }

    public static void Close() => IsOpened = false;

    public static void RecheckDeviceLanguage()
    {
        if (IsReCheckedLanguage)
            LanguageCode = (short)LanguageConvert.ConvertLanguage(Device.Language);
        IsReCheckedLanguage = false;
    }

    /// <summary>The text of a locale code; empty when there is none.</summary>
    public static string GetString(int code32) => GetStringWantlang(code32, LanguageCode);

    public static string GetString_DeviceLanguage(int code32) =>
        GetStringWantlang(code32, (short)LanguageConvert.ConvertLanguage(Device.Language));

    public static string GetStringWantlang(int code32, short language)
    {
        // While the content is updated there is no table, so the packaged text is used.
        LocaleData? row = Storage<int, LocaleData>.IsOpened ? Storage<int, LocaleData>.Peek(code32) : null;
        if (row is null && code32 > 0 && !builtInLocale.ContainsKey(code32))
            Missing.Note("text", code32);

        string? text = row?[Shown(language)];
        if (string.IsNullOrEmpty(text))
            text = row?.enUS;
        return string.IsNullOrEmpty(text) ? GetString_BuiltIn(code32, language) : text;
    }

    /// <summary>The text packed with the game.</summary>
    public static string GetString_BuiltIn(int code32) => GetString_BuiltIn(code32, LanguageCode);

    public static string GetString_BuiltIn(int code32, short language) =>
        builtInLocale.TryGetValue(code32, out LocaleData? row) ? row[Shown(language)] ?? "" : "";

    /// <summary>The text of a locale code that is given as a string; empty if that is no number.</summary>
    public static string TryParseString(string codeStr) =>
        int.TryParse(codeStr, NumberStyles.Integer, CultureInfo.InvariantCulture, out int code32) ? GetString(code32) : "";

    /// <summary>One text of a stock popup.</summary>
    public static string GetString(int popupCode, LocaleType type, int index) => (type, LocalePopupControl.Find(popupCode)) switch
    {
        (_, null) => "",
        (LocaleType.Icon, { } popup) => popup.Icon,
        (LocaleType.Title, { } popup) => popup.Title,
        (LocaleType.Button, { } popup) => popup.GetButton(index),
        (LocaleType.Message, { } popup) => popup.GetMessage(index),
        _ => "",
    };

    /// <summary>Tells the fonts which language is shown, since each has its own main font and direction.</summary>
    static void ChooseFonts(short language) => Fonts.Language = TagOf(Shown(language));

    internal static string TagOf(Language language) => language switch
    {
        Language.koKR => "ko",
        Language.esES => "es",
        Language.ptPT => "pt",
        Language.arAR => "ar",
        Language.idID => "id",
        Language.zhCN => "zh-Hans",
        Language.zhTW => "zh-Hant",
        Language.jpJP => "ja",
        Language.thTH => "th",
        _ => "en",
    };

    static Language Shown(short language) => language == (short)Language.jpJP && !IsOnJapanese ? Language.enUS : (Language)language;

    /// <summary>Whether a text exists. Unlike <see cref="GetString(int)"/>, this doesn't report a missing one.</summary>
    public static bool Has(int code32) =>
        (Storage<int, LocaleData>.IsOpened && Storage<int, LocaleData>.Peek(code32) != null) || builtInLocale.ContainsKey(code32);
}
