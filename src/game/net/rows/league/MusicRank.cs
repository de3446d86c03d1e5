/*
 * Keeps one song's ranking in memory. Create parses the ranking text, and Migrate later folds
 * another ranking into it, matching players by objectID and then sorting and cutting the list.
 * Migrate leaves type and nextUpdate alone, so the caller has to set them when they change.
 */
namespace Glimmerix.Net;

/// <summary>A song's world ranking, read from its ranking file and kept up to date with newer ones.</summary>
public sealed class MusicRank
{
    public enum Type { Empty, Summary, Full }

    public Type type { get; set; }
    public long nextUpdate { get; set; }
    public Item[] ranking { get; set; } = [];

    /// <summary>
    /// A JSON null becomes an empty ranking, so Migrate can loop over it without a null check.
    /// </summary>
    public static MusicRank Create(string jsonText, Type type, long nextUpdate) =>
        new() { type = type, nextUpdate = nextUpdate, ranking = WireJson.Parse<Item[]>(jsonText) ?? [] };

    /// <summary>Takes new players and newer scores from another ranking, and keeps the best <paramref name="cutline"/>.</summary>
    public void Migrate(MusicRank another, int cutline)
    {
        // TryAdd keeps the first entry of a repeated player, where Add would throw.
        Dictionary<long, Item> known = [];
        foreach (Item item in ranking)
            known.TryAdd(item.objectID, item);

        List<Item> merged = [.. ranking];
        foreach (Item item in another.ranking)
        {
            // The later time wins, not the higher score: 900 at time 10 gives way to 850 at time
            // 20. Equal times keep the own entry.
            if (!known.TryGetValue(item.objectID, out Item? own))
                merged.Add(item);
            else if (own.updatedAt < item.updatedAt)
                own.TakeScoreOf(item);
        }

        // Sorting has to follow the merge, as a replaced score can move a player. Ties on score go
        // to the later update, then to the larger objectID, which keeps the order repeatable. A
        // cutline of zero or less empties the ranking.
        ranking =
        [
            .. merged.OrderByDescending(item => item.highscore)
                .ThenByDescending(item => item.updatedAt)
                .ThenByDescending(item => item.objectID)
                .Take(cutline),
        ];
    }

    public sealed class Item : IUser, IUpdatedAt
    {
        public long objectID { get; set; }
        public short specialUserCode { get; set; }
        public string? nickname { get; set; }
        public int? profileCode { get; set; }
        public LeaderCard? leaderCard { get; set; }
        public List<LeaderCard>? cards { get; set; }
        public int highscore { get; set; }
        public long updatedAt { get; set; }

        /// <summary>
        /// Changes the entry in place, so the merged list sees it too. The objectID needs no copy,
        /// as Migrate matched both by it.
        /// </summary>
        internal void TakeScoreOf(Item newer)
        {
            nickname = newer.nickname;
            profileCode = newer.profileCode;
            leaderCard = newer.leaderCard;
            highscore = newer.highscore;
            updatedAt = newer.updatedAt;
        }
    }
}
