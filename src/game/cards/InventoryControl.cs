/*
 * Keeps the limits and percentages for card growth as static values that can be replaced while the
 * program runs, next to the types for an owned card and for a group. GetCardList forwards to
 * CardInventory and reports only the outcome. The bonus table is refilled in a fixed order:
 * InitGradeThemeBonusMap first, then SetGradeThemeBonus for each entry.
 */
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Cards;

/// <summary>The player's cards, and how far they can grow.</summary>
[Unbuilt]
public static class InventoryControl
{
    public static int FavoriteCount { get; set; }
    public const int NotAvailableGroupCode = 9999;
    /// <summary>
    /// A list written as text, so it has to be parsed before use. Its 13 entries are three zeros
    /// and then 1 to 10.
    /// </summary>
    public const string StandardExtraThemeBonus = "[0,0,0,1,2,3,4,5,6,7,8,9,10]";

    public static int MaxCardLevel { get; set; } = 5;
    public static int MaxRCardLevel { get; set; } = 99;
    public static int MaxThemeLevel { get; set; } = 3;
    public static int MaxCardScore { get; set; } = 99;
    public static int MaxCardEnergy { get; set; } = 99;
    /// <summary>
    /// With these starting values, the scores of R cards, 100 to 199, begin right above the highest
    /// score of other cards, 99.
    /// </summary>
    public static int MinRCardScore { get; set; } = 100;
    public static int MaxRCardScore { get; set; } = 199;
    public static int MaxRCardTierRange { get; set; } = 10;

    /// <summary>How many cards can go into one upgrade.</summary>
    public static int MaxMaterial { get; set; } = 5;
    public static int Intensify_Percent_1 { get; set; }
    public static int Intensify_Percent_2 { get; set; }
    public static int Intensify_Percent_3 { get; set; }
    public static int Intensify_Percent_4 { get; set; }

    /// <summary>
    /// The list itself can't be replaced, so new values have to be put into the same instance.
    /// </summary>
    public static List<int> ThemeAbilityValues { get; } = [];
    public static string ExtraThemeBonus { get; set; } = StandardExtraThemeBonus;

    /// <summary>The bonus of each grade and theme level, level by level.</summary>
    public static Dictionary<short, int> GradeThemeBonus { get; } = [];

    /// <summary>
    /// Needed before refilling, because adding a key that is still there throws an exception.
    /// </summary>
    public static void InitGradeThemeBonusMap() => GradeThemeBonus.Clear();
    /// <summary>
    /// The key is narrowed to a short, so it must lie between -32768 and 32767 to keep its value.
    /// </summary>
    public static void SetGradeThemeBonus(int key, int value) => GradeThemeBonus.Add((short)key, value);

    public static Dictionary<long, CardItem> CardMap => [];

    public static void Open() { }
    public static void Close() { }
    /// <summary>
    /// The callback gets the outcome code and no cards.
    /// </summary>
    public static void GetCardList(Action<int> callback) => CardInventory.getCardList(handle => callback(handle.outcome));
    public static CardItem? FindToCardItem(long objectID) => null;

    /// <summary>A card that the player owns.</summary>
    public sealed class CardItem
    {
        public long ObjectID { get; init; }
        public int CardID { get; init; }
        public CardGrade Grade { get; init; }
        public int Level { get; init; }
        public CardControl.Data? Card_ { get; init; }
        public int Score { get; init; }
        public int Energy { get; init; }
        public int ThemeLevel { get; init; }
        public bool IsEquip { get; init; }
        public bool IsLock { get; init; }
        public bool IsRCard { get; init; }
        public bool IsMaterialCard { get; init; }
        public bool IsViewCard { get; init; }
        public bool IsReflection { get; init; }
        public bool isMaterial { get; init; }
        public bool isNew { get; init; }
    }

    public static GroupItem? FindToGroupItem(int groupCode) => null;
    public static int ScoreRCard(int score) => -1;
    /// <summary>
    /// Counts from 1 within each tier: with a range of 10, 10 stays 10, 11 becomes 1 and 20 becomes
    /// 10. Values start at 1, since 0 would give 0, and a range of 0 would throw.
    /// </summary>
    public static int ModRCardTierValue(int value) => (value - 1) % MaxRCardTierRange + 1;
    public static int ScoreRCardTier(int score) => 0;

    /// <summary>The cards that play for a group.</summary>
    public sealed class GroupItem
    {
        public GroupControl.Data? Group { get; init; }
    }
}
