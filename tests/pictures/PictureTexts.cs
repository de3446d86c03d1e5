/*
 * Fills the game's text storages from the locale folder, which is read once and kept as JSON by
 * table name. Open is called for a language before a stage is built.
 */
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>The game's texts as the local server would send them, for pictures that are staged without it.</summary>
static class PictureTexts
{
    static readonly Dictionary<string, string> tables = Server.Locales.Read(Path.Combine(AppContext.BaseDirectory, "content", "locale"))
        .ToDictionary(static table => table.Key, static table => System.Text.Json.JsonSerializer.Serialize(table.Value));

    public static void Open(Language language)
    {
        LocaleControl.Open();
        (LocaleControl.IsOnJapanese, LocaleControl.LanguageCode) = (true, (short)language);
        Storage<int, LocaleData>.Open(Rows<LocaleData>(), static text => text.code32);
        Storage<int, LocalePopupData>.Open(Rows<LocalePopupData>(), static popup => popup.code32);
        LocalePopupControl.Open();
    }

    /// <summary>
    /// The row type's name is the table's key, so a type without a table of that name throws.
    /// </summary>
    public static T[] Rows<T>() => WireJson.Parse<T[]>(tables[typeof(T).Name])!;
}
