using System.Globalization;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The card choices that events give, and the one that a message has just offered.</summary>
public static class EventSelectCardControl
{
    public sealed class Data(EventSelectCardData row)
    {
        public string Name => LocaleControl.GetString(row.name);
        public string Description => row.description is { } text ? LocaleControl.GetString(text) : "";

        public WWWFile.DownloadPath ProductImagePath =>
            field ??= AssetPathControl.ToImagePath(row.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_EVENTCARD, $"{row.code}");
    }

    /// <summary>What an offer narrows its groups' cards by. A card must be in every list that the offer has.</summary>
    [Flags]
    public enum ColumnType { Group = 0, Card = 1, Theme = 2, Artist = 4 }

    /// <summary>One group's share of those lists.</summary>
    public sealed record GroupViewCode(List<int> ArtistCode, List<int> ThemeCode, List<int> CardCode)
    {
        /// <summary>Without a share of each list of the offer, the group has no card.</summary>
        public bool HasEveryList => Lists.All(static list => list.Codes.Count > 0);

        IEnumerable<(ColumnType Column, List<int> Codes)> Lists =>
            new[] { (ColumnType.Artist, ArtistCode), (ColumnType.Theme, ThemeCode), (ColumnType.Card, CardCode) }
                .Where(static list => InitType.HasFlag(list.Item1));

        public bool Allows(CardControl.Data card) => Lists.All(list => list.Codes.Contains(
            list.Column switch { ColumnType.Artist => card.ArtistCode, ColumnType.Theme => card.ThemeCode, _ => card.Code }));
    }

    static readonly ContentTable<int, EventSelectCardData, Data> table = new(static row => new Data(row));

    /// <summary>The groups and themes that the server has named; empty without an offer.</summary>
    public static List<string[]> CurrentGroup { get; private set; } = [];
    public static List<string[]> CurrentTheme { get; private set; } = [];

    public static OrderedDictionary<int, GroupViewCode> DisplayGroupData { get; private set; } = [];
    public static ColumnType InitType { get; private set; }
    public static CardGrade Grade { get; private set; }
    public static int ItemCode { get; private set; }

    /// <summary>Cards of limited themes may be chosen.</summary>
    public static bool GroupLimited { get; private set; }

    /// <summary>A choice waits to be taken from this message.</summary>
    public static bool MessageState { get; private set; }
    public static long MessageID { get; private set; } = -1;
    public static bool MessageLimited { get; private set; }

    public static void Open()
    {
        table.Open();
        ClearInfo();
    }

    public static void Close()
    {
        table.Close();
        ClearInfo();
    }

    public static Data? Find(int code) => table.Find(code);

    public static void SetMessage(bool state, long messageID, bool islimited) =>
        (MessageState, MessageID, MessageLimited) = (state, messageID, islimited);

    public static void ClearInfo()
    {
        (CurrentGroup, CurrentTheme, DisplayGroupData, GroupLimited) = ([], [], [], false);
        SetMessage(false, -1, false);
    }

    /// <summary>An empty list is as good as none. Where groups are named, the other lists narrow those; else they bring theirs.</summary>
    public static void SetEventCardInfo(
        List<string[]> theme, List<int> grade, List<string[]> group, List<string[]> card, List<string[]> artist, int eventitemcode,
        bool grouplimited)
    {
        (CurrentGroup, CurrentTheme, Grade, ItemCode, GroupLimited) = (group, theme, (CardGrade)grade[0], eventitemcode, grouplimited);
        (DisplayGroupData, InitType) = ([], ColumnType.Group);
        foreach (int code in Codes(group))
            DisplayGroupData.TryAdd(code, new([], [], []));

        bool hasGroups = DisplayGroupData.Count > 0;
        Share(theme, ColumnType.Theme, static record => record.ThemeCode, static code => CardControl.FindThemeToCardList(code)?
            .MinBy(static one => one.GroupCode == InventoryControl.NotAvailableGroupCode)?.GroupCode);
        Share(artist, ColumnType.Artist, static record => record.ArtistCode,
            static code => ArtistControl.Map.GetValueOrDefault(code)?.GroupCode);
        Share(card, ColumnType.Card, static record => record.CardCode, static code => CardControl.Map.GetValueOrDefault(code)?.GroupCode);

        void Share(List<string[]> lists, ColumnType column, Func<GroupViewCode, List<int>> listOf, Func<int, int?> groupOf)
        {
            foreach (int code in Codes(lists))
            {
                InitType |= column;
                if (groupOf(code) is not { } owner)
                    continue;

                if (!hasGroups)
                    DisplayGroupData.TryAdd(owner, new([], [], []));
                if (DisplayGroupData.TryGetValue(owner, out GroupViewCode? record))
                    listOf(record).Add(code);
            }
        }

        static IEnumerable<int> Codes(List<string[]> lists) =>
            lists.SelectMany(static list => list).Select(static code => int.Parse(code, CultureInfo.InvariantCulture));
    }

    /// <summary>What the offer holds of a group.</summary>
    public static IEnumerable<CardControl.Data> CardsOf(int groupCode) =>
        from card in CardControl.FindToCardList(groupCode) ?? []
        where card is { WithinPeriod: true, IsViewCard: true, IsGetCard: true } && (GroupLimited || card.Theme is { IsLimitedTheme: false })
        where DisplayGroupData.GetValueOrDefault(groupCode)?.Allows(card) ?? false
        select card;
}
