using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The families that card packs belong to.</summary>
[Unbuilt]
public static class CardPackYearControl
{
    public static void Open() { }

    public sealed class Data
    {
        /// <summary>The locale code of its name, as a text.</summary>
        public string Name { get; init; } = "";

        public WWWFile.DownloadPath? GetIconPath(int count) => null;
    }

    public static Data? Find(int code) => null;

    public static WWWFile.DownloadPath? FindCategoryIconPath(PaymentCategory category, int count) => null;
}
