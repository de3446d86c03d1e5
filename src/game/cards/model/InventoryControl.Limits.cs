using Glimmerix.Net;

namespace Glimmerix.Cards;

/// <summary>The limits of cards and the bonuses of decks, from the server's configuration. They outlive the player.</summary>
public static partial class InventoryControl
{
    /// <summary>The group of cards that never go into a deck.</summary>
    public const int NotAvailableGroupCode = 9999;

    public const string StandardExtraThemeBonus = "[0,0,0,1,2,3,4,5,6,7,8,9,10]";

    internal static readonly Dictionary<short, int> GradeThemeBonusMap = [];
    static float[]? extraThemeBonusList;

    public static int MaxCardLevel { get; set; } = 5;
    public static int MaxRCardLevel { get; set; } = 99;
    public static int MaxThemeLevel { get; set; } = 3;
    public static int MaxCardScore { get; set; } = 99;
    public static int MaxCardEnergy { get; set; } = 99;
    public static int MinRCardScore { get; set; } = 100;
    public static int MaxRCardScore { get; set; } = 199;
    public static int MaxRCardTierRange { get; set; } = 10;

    /// <summary>How many cards can go into one upgrade.</summary>
    public static int MaxMaterial { get; set; } = 5;

    // The chances, in percent, from which an upgrade gets the next better description.
    public static int Intensify_Percent_1 { get; set; }
    public static int Intensify_Percent_2 { get; set; }
    public static int Intensify_Percent_3 { get; set; }
    public static int Intensify_Percent_4 { get; set; }

    /// <summary>By theme level, from 1.</summary>
    public static List<int> ThemeAbilityValues { get; } = [];

    /// <summary>Additional bonuses in percent, by how many members have the deck's theme: a JSON array.</summary>
    public static string ExtraThemeBonus
    {
        get;
        set => (field, extraThemeBonusList) = (value, null);
    } = StandardExtraThemeBonus;

    public static void InitGradeThemeBonusMap() => GradeThemeBonusMap.Clear();

    /// <param name="key">Counts the theme levels of each deck grade, beginning with those of no grade.</param>
    public static void SetGradeThemeBonus(int key, int value) => GradeThemeBonusMap.Add((short)key, value);

    public static int GetGradeThemeBonus(int key) => IsOpened ? GradeThemeBonusMap.GetValueOrDefault((short)key) : 0;

    static int ThemeAbility(int themeLevel) => themeLevel <= MaxThemeLevel ? ThemeAbilityValues.ElementAtOrDefault(themeLevel - 1) : 0;

    static float ExtraThemePercent(int memberCount)
    {
        extraThemeBonusList ??= WireJson.Parse<float[]>(ExtraThemeBonus) ?? [];
        return extraThemeBonusList.ElementAtOrDefault(Math.Max(0, Math.Min(memberCount, extraThemeBonusList.Length) - 1));
    }

    // The score of an R card is divided into tiers. The gauge fills once for each tier.

    /// <summary>How far a score is above the least of an R card; -1 when it isn't.</summary>
    public static int ScoreRCard(int score) => score > MinRCardScore ? score - MinRCardScore : -1;

    /// <inheritdoc cref="ScoreRCard(int)"/>
    public static float ScoreRCard(float score) => score > MinRCardScore ? score - MinRCardScore : -1;

    /// <summary>The score within its tier, from 1.</summary>
    public static float ModRCardTierValue(float value) => (value - 1) % MaxRCardTierRange + 1;

    public static int LevelRCardTier(int level) => MaxRCardTierRange == 0 ? 1 : (level - 1) / MaxRCardTierRange + 1;
}
