using System.Text.Json.Nodes;

namespace Glimmerix.Server;

enum Judgement { Miss, Good, Perfect, SuperPerfect }

/// <summary>The numbers are those of the protocol, and also the codes of the items' rows in MusicBattleCommonData.</summary>
enum BattleItem { SpeedUp = 100, SpeedDown, FadeOut, Bomb, Shield }

/// <summary>A player's judgements and score at the end of a song.</summary>
sealed record Tally(int Miss, int Good, int Perfect, int Sperfect, int Score)
{
    public static readonly Tally Nothing = new(0, 0, 0, 0, 0);

    /// <summary>By judgement.</summary>
    public int[] Counts() => [Miss, Good, Perfect, Sperfect];
}

/// <summary>The numbers of MusicBattleCommonData, read as clients read them.</summary>
sealed class BattleRules(Catalogue catalogue)
{
    public static readonly BattleItem[] Attacks = [BattleItem.SpeedUp, BattleItem.SpeedDown, BattleItem.FadeOut, BattleItem.Bomb];

    /// <summary>By judgement.</summary>
    static readonly string[] skillRows = ["MISS", "GOOD", "PERFECT", "SPERFECT"];

    public int Shields => Value("ITEM_SHIELD_EQUIP_COUNT", 0);
    public int PointsForAnItem => Math.Max(1, Value("ITEM_SKILL_GAUGE_MAX_VALUE", 0));

    public int GaugePoints(Judgement judgement) =>
        judgement == Judgement.Miss ? 0 : Value("ITEM_SKILL_GAUGE_JUDGE_VALUE", Judgement.SuperPerfect - judgement);

    /// <param name="level">0 or 1.</param>
    public int Seconds(BattleItem item, int level) =>
        catalogue.Row("MusicBattleCommonData", (int)item)?.Number($"integerValue{level + 1:00}") ?? 0;

    /// <summary>Computed as on the game's result screen: in single precision, with each judgement's points rounded down.</summary>
    public int SkillTotal(Tally tally) => Math.Max(0, skillRows.Zip(
        tally.Counts(), (name, count) => (int)((float)(Row($"JUDGMENT_{name}_VALUE")?.Fraction("floatValue") ?? 0) * count)).Sum());

    /// <summary>The side with the higher skill total gets that as its bonus. The other side gets none.</summary>
    public int Bonus(Tally own, Tally other) => SkillTotal(own) > SkillTotal(other) ? SkillTotal(own) : 0;

    int Value(string name, int index) => Row(name)?.Number($"integerValue{index + 1:00}") ?? 0;

    JsonObject? Row(string name) => catalogue.Rows("MusicBattleCommonData").FirstOrDefault(row => row.Text("~name") == name);
}
