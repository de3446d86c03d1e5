using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The groups' members.</summary>
public static partial class ArtistControl
{
    public static bool IsOpened { get; private set; }
    public static Dictionary<int, Data> Map { get; private set; } = [];

    /// <summary>The members of a special type. They only appear in some card themes.</summary>
    public static Dictionary<int, Data> IssueArtist { get; private set; } = [];

    /// <summary>Each group's members, in the table's order.</summary>
    public static Dictionary<int, List<Data>> GroupMap { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
        foreach (ArtistData row in Storage<int, ArtistData>.Values)
        {
            var artist = new Data(row, addDownloadPath: true);
            Map.Add(artist.Code, artist);
            if (artist.ArtistType > Data.OrdinaryType)
                IssueArtist.Add(artist.Code, artist);
            if (!GroupMap.TryGetValue(artist.GroupCode, out List<Data>? members))
                GroupMap.Add(artist.GroupCode, members = []);
            members.Add(artist);
        }
    }

    /// <summary>Opens the members of the tutorial. <see cref="Find"/> finds them, but they are in no group's list.</summary>
    public static void SetBuiltIn()
    {
        BuiltInTable.Open<int, ArtistData>(
            "tutorial_artist_builtin", remarks: 2, ["code32"], ["emptyImageSmall"], static row => row.code32);
        Close();
        IsOpened = true;
        foreach (ArtistData row in Storage<int, ArtistData>.Values)
            Map.Add(row.code32, new Data(row, addDownloadPath: false));
    }

    public static void Close()
    {
        IsOpened = false;
        Map = [];
        IssueArtist = [];
        GroupMap = [];
    }

    public static Data? Find(int code) => Missing.Row(Map.GetValueOrDefault(code), typeof(ArtistData), code);

    public static bool HasIssueArtistGroup(int groupCode) =>
        GroupMap.TryGetValue(groupCode, out List<Data>? members) && members.Exists(static member => member.IssueThemeCode.Count > 0);

    /// <summary>Whether a group lacks a card in this theme on purpose. The first member without one decides.</summary>
    public static bool IsEmptyCardData(int groupCode, int themeCode)
    {
        if (!GroupMap.TryGetValue(groupCode, out List<Data>? members))
            return false;
        if (CardControl.GetCardCount(groupCode, themeCode) is not { } cards || cards.Count >= members.Count)
            return true;

        return members.Find(member => !cards.Any(card => card.ArtistCode == member.Code)) is { } missing
            && (missing.IssueThemeCode.Count > 0 ? !missing.IssueThemeCode.Contains(themeCode) : missing.IsUnExpose);
    }
}
