/*
 * Turns a player's language number into a column of LocaleData and reads texts from it, falling
 * back to English for an unknown number or a missing column.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A language for texts that clients can't translate themselves, with its number in the protocol.</summary>
sealed record Tongue(int Code, string Column)
{
    public static readonly Tongue Korean = new(0, "koKR"), English = new(1, "enUS");

    /// <summary>
    /// Number 5 is left out, so index 5 holds number 6: search by Code, never by index.
    /// </summary>
    public static readonly Tongue[] All =
    [
        Korean, English, new(2, "esES"), new(3, "ptPT"), new(4, "arAR"), new(6, "idID"), new(7, "zhCN"), new(8, "zhTW"), new(9, "jpJP"),
        new(10, "thTH"),
    ];

    public static Tongue Of(Player player) => Array.Find(All, tongue => tongue.Code == player.Language) ?? English;

    public string Say(Catalogue catalogue, int text)
    {
        JsonObject row = catalogue.Row("LocaleData", text) ?? throw new ContentException($"There is no text {text}.");
        return row.Text(row.ContainsKey(Column) ? Column : English.Column);
    }
}
