using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The packs from which a player picks a card.</summary>
[Unbuilt]
public static class SelectCardControl
{
    public static void Open() { }
    public static void Close() { }

    public sealed class Data
    {
        public WWWFile.DownloadPath? ProductImagePath { get; init; }
        public bool WithinPeriod { get; init; }
        public List<Cards.CardControl.Data> CardList { get; init; } = [];
    }

    /// <param name="code">The ticket's grade, counted from the best one down.</param>
    public static Data? Find(PaymentCategory category, int code) => null;
}
