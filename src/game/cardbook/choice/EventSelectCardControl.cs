using System.Globalization;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>Choices of a card that events offer.</summary>
public static class EventSelectCardControl
{
    public sealed class Data(EventSelectCardData row)
    {
        public string Name => Say(row.name);
        public string Description => row.description is { } text ? Say(text) : "";

        public WWWFile.DownloadPath ProductImagePath =>
            field ??= AssetPathControl.ToImagePath(row.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_EVENTCARD, $"{row.code}");
    }

    /// <summary>The cards to choose from. A card has to be in all lists that the server sends, except empty ones.</summary>
    public sealed class Offer(EventCardSelectContext choice)
    {
        public CardGrade Grade => (CardGrade)choice.grade;
        public Data? Item => Find(choice.itemCode);

        /// <summary>The cards by the code of their group.</summary>
        public ILookup<int, CardControl.Data> Cards { get; } = (
            from card in CardControl.Map.Values
            where card is { WithinPeriod: true, IsViewCard: true, IsGetCard: true }
            where card.Theme is { } theme && (choice.groupLimited || !theme.IsLimitedTheme)
            where Allows(choice.groupList, card.GroupCode) && Allows(choice.themeList, card.ThemeCode)
            where Allows(choice.artist, card.ArtistCode) && Allows(choice.cardList, card.Code)
            select card).ToLookup(static card => card.GroupCode);

        static bool Allows(string[]? codes, int code) => codes is null or [] || codes.Contains(code.ToString(CultureInfo.InvariantCulture));
    }

    static readonly ContentTable<int, EventSelectCardData, Data> table = new(static row => new Data(row));

    /// <summary>The choice that the server has sent instead of a message's gift, if there is one.</summary>
    public static Offer? Current { get; set; }

    public static void Open()
    {
        table.Open();
        Current = null;
    }

    public static void Close()
    {
        table.Close();
        Current = null;
    }

    public static Data? Find(int code) => table.Find(code);
}
