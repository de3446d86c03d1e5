using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>What spending one card on another costs, and how likely it succeeds. Both are known by their grade and level.</summary>
public static class CardIntensifyControl
{
    /// <param name="Rate">In percent.</param>
    /// <param name="Price">In rhythm points.</param>
    public readonly record struct Item(double Rate, int Price);

    /// <summary>Material cards are spent for free.</summary>
    public const int MaterialIntensifyPrice = 0;

    const int LevelsBelowR = 5, LevelsOfR = 100;

    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;
    public static void Close() => IsOpened = false;

    /// <summary>C1 is 0, S5 is 19, R100 is 119; -1 for what no card can be.</summary>
    public static short GetCode(CardGrade grade, short level) =>
        (short)(grade is >= CardGrade.C and <= CardGrade.R && level >= 1 && level <= (grade == CardGrade.R ? LevelsOfR : LevelsBelowR)
            ? (int)grade * LevelsBelowR + level - 1
            : -1);

    /// <param name="code">Of the card that is upgraded.</param>
    /// <param name="subCode">Of the card that is spent.</param>
    public static Item? Find(short code, short subCode) =>
        IsOpened && Storage<short, CardIntensifyData>.Find(code) is { steps: var steps } && subCode >= 0 && subCode < steps.Length
            ? new Item(steps[subCode].rate, steps[subCode].price)
            : null;
}
