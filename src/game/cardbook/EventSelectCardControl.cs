/*
 * Gives callers one static place for an event's card choice. InitType and DisplayGroupData are the
 * only values it keeps, and all callers share them. The other methods have empty bodies or give a
 * fixed answer: no waiting message, no data found, empty lists.
 */
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The card choice that an event offers.</summary>
public static class EventSelectCardControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static void SetEventCardInfo(
        List<string[]> theme, List<int> grade, List<string[]> group, List<string[]> card, List<string[]> artist, int eventitemcode, bool grouplimited) { }

    [Unbuilt]
    public static void SetMessage(bool state, long messageID, bool islimited) { }

    /// <summary>A choice waits to be taken from a message.</summary>
    [Unbuilt]
    public static bool MessageState => false;

    /// <summary>
    /// Each read makes a new list, so adding to the result changes nothing for the next reader.
    /// </summary>
    [Unbuilt]
    public static List<string[]> CurrentGroup => [];

    [Unbuilt]
    public static List<string[]> CurrentTheme => [];

    [Unbuilt]
    public static void ClearInfo() { }

    [Unbuilt]
    public sealed class Data
    {
        public string Name { get; init; } = "";
        public string Description { get; init; } = "";
        public WWWFile.DownloadPath? ProductImagePath { get; init; }
    }

    [Unbuilt]
    public static Data? Find(int code) => null;

    /// <summary>What the item narrows the choice by.</summary>
    public enum ColumnType { Default, Group, Card, Theme, Artist, CardTheme, CardArtist, ThemeArtist, CardThemeArtist, Max }

    public sealed record GroupViewCode(List<int> ArtistCode, List<int> ThemeCode, List<int> CardCode);

    [Unbuilt]
    public static ColumnType InitType { get; set; }

    /// <summary>
    /// The dictionary itself can't be replaced, only its entries, so a reference to it stays
    /// current.
    /// </summary>
    [Unbuilt]
    public static Dictionary<int, GroupViewCode> DisplayGroupData { get; } = [];
}
