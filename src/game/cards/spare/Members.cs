/*
 * Adds read-only members to three card classes, which derive their results from data that those
 * classes already hold.
 */
using System.Text.Json;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

// Members that nothing needs yet, of classes that are in use.

public static partial class CardControl
{
    public sealed partial class Data
    {
        public ArtistCardBookScoreType GetCardBookScoreType => artistType?.CardBookScoreType ?? ArtistCardBookScoreType.UNAPPLIED;

        /// <summary>
        /// Made on first use and then kept, so later changes to the model's dates would not show.
        /// </summary>
        public Term DisplayTerm => field ??= model.ToTerm(5, -5);
    }
}

public static partial class InventoryControl
{
    public sealed partial class CardItem
    {
        public int ThemeValue => ThemeAbility(ThemeLevel);
        public bool IsGlow => Grade > CardGrade.S;

        public string ToCardJSON() => JsonSerializer.Serialize(ToCard(this, CardID), WireJson.Options);
    }

    /// <summary>
    /// A new list with the hidden groups too, since it reads GroupMap and not DisplayGroupList.
    /// </summary>
    public static List<int> GetDisplayGroupIndexList() => [.. GroupMap.Keys];

    /// <summary>
    /// With a minimum of 100 and tiers of 10, a score of 110 gives (10 - 1) / 10 + 1 = 1 and 111
    /// gives 2. A score of 100 or less has tier 0.
    /// </summary>
    public static int ScoreRCardTier(int score) => score > MinRCardScore ? LevelRCardTier(score - MinRCardScore) : 0;
}

public static partial class ThemeControl
{
    public static Dictionary<int, Data> Map => table.Map;
}
