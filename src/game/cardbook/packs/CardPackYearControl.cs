using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.CardBooks;

/// <summary>The families of card packs. Each has a name, icons, and the themes that its packs can contain.</summary>
public static class CardPackYearControl
{
    public sealed class Data(CardPackYearData row)
    {
        /// <summary>The locale code of the name. The table stores it as a text.</summary>
        public string Name => row.name ?? "";

        public PaymentCategory Category => row.category;
        public List<int> ThemeList { get; } = WireJson.ReadCodes<int>(row.themeList);

        /// <summary>The icon for a pack with this many cards. Packs with 10 and 30 cards can have their own.</summary>
        public WWWFile.DownloadPath? GetIconPath(int count)
        {
            int index = !PaymentCategoryControl.PaymentCard.IsCardPackYear(Category) ? 0 : count switch { 30 => 2, 10 => 1, _ => 0 };
            string? icon = row.iconExtra?.ElementAtOrDefault(index) ?? row.iconExtra?.FirstOrDefault();
            return short.TryParse(icon, out short code) && code != 0 ? ExtraResourceControl.FindPath(code) : null;
        }
    }

    static readonly ContentTable<int, CardPackYearData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? Find(int code) => table.Find(code);

    public static WWWFile.DownloadPath? FindCategoryIconPath(PaymentCategory category, int count) =>
        table.All.FirstOrDefault(family => family.Category == category)?.GetIconPath(count);
}
