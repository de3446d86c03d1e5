using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The master cards: all cards that exist, whoever owns them. Callers must not change the lists that they get.</summary>
public static partial class CardControl
{
    /// <summary>A group's cards, without materials.</summary>
    public sealed class GroupInfo
    {
        public readonly List<int> unExposeArtistCodes = [];
        public readonly List<Data> cardList = [];
        public readonly Dictionary<int, List<Data>> themeCardDatas = [];

        /// <summary>Whether all members of the group are hidden.</summary>
        public bool isUnExposeGroup;
    }

    static readonly HashSet<int> enabledThemes = [], cardbookThemes = [];

    public static bool IsOpened { get; private set; }
    public static Dictionary<int, Data> Map { get; private set; } = [];
    public static Dictionary<int, GroupInfo> GroupMap { get; private set; } = [];

    /// <summary>The codes of the cards that each group lends for practice.</summary>
    public static Dictionary<int, List<int>> RehearsalMAP { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
        Map.EnsureCapacity(Storage<int, CardData>.Count);
        foreach ((int code, CardData row) in Storage<int, CardData>.KeyValues)
        {
            var card = new Data(row);
            Map.Add(code, card);
            if (!card.IsMaterial)
                Enter(card);
        }
    }

    public static void Close()
    {
        IsOpened = false;
        Map = [];
        GroupMap = [];
        RehearsalMAP = [];
        enabledThemes.Clear();
        cardbookThemes.Clear();
    }

    public static Data? Find(int code) => IsOpened ? Missing.Row(Map.GetValueOrDefault(code), typeof(CardData), code) : null;

    /// <summary>Makes a new list that includes materials.</summary>
    public static List<Data>? FindToCardList(int groupCode) => IsOpened ? [.. Map.Values.Where(card => card.GroupCode == groupCode)] : null;

    /// <inheritdoc cref="FindToCardList"/>
    public static List<Data>? FindThemeToCardList(int themeCode) =>
        IsOpened ? [.. Map.Values.Where(card => card.ThemeCode == themeCode)] : null;

    /// <summary>A group's cards; null if it has none.</summary>
    public static List<Data>? GetCardCount(int groupCode) => GroupMap.GetValueOrDefault(groupCode)?.cardList;

    /// <summary>A group's cards of one theme; null if there are none.</summary>
    public static List<Data>? GetCardCount(int groupCode, int themeCode) =>
        GroupMap.GetValueOrDefault(groupCode)?.themeCardDatas.GetValueOrDefault(themeCode);

    public static List<int>? GetUnExposeArtistList(int groupCode) => GroupMap.GetValueOrDefault(groupCode)?.unExposeArtistCodes;
    public static bool IsUnExposeGroup(int groupCode) => GroupMap.GetValueOrDefault(groupCode)?.isUnExposeGroup ?? false;

    /// <summary>Whether a deck can get the bonus for this theme. That takes at least one card that players can see.</summary>
    public static bool IsEnableTheme(int themeCode) => enabledThemes.Contains(themeCode);

    /// <summary>Whether a theme earns points in the card book.</summary>
    public static bool IsEnableCardbookTheme(int themeCode) => cardbookThemes.Contains(themeCode);

    static void Enter(Data card)
    {
        if (card.Theme is { RehearsalTheme: true })
            Entry(RehearsalMAP, card.GroupCode).Add(card.Code);

        GroupInfo group = Entry(GroupMap, card.GroupCode);
        if (card.IsOfHiddenArtist && !group.unExposeArtistCodes.Contains(card.ArtistCode))
            group.unExposeArtistCodes.Add(card.ArtistCode);
        Entry(group.themeCardDatas, card.ThemeCode).Add(card);
        group.cardList.Add(card);
        group.isUnExposeGroup |= group.unExposeArtistCodes.Count >= card.Group?.MemberCount;

        if (card.IsViewCard)
            enabledThemes.Add(card.ThemeCode);
        if (card.CountsInCardbook)
            cardbookThemes.Add(card.ThemeCode);
    }

    static T Entry<T>(Dictionary<int, T> map, int code) where T : new() =>
        map.TryGetValue(code, out T? entry) ? entry : map[code] = new T();
}
