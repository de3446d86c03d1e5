using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The price and the chance of spending one card on another, by the grades and levels of both.</summary>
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

    /// <summary>The number of a grade and level: C1 is 0, S5 is 19, R100 is 119. It is -1 if no card can have them.</summary>
    public static short GetCode(CardGrade grade, short level) =>
        (short)(grade is >= CardGrade.C and <= CardGrade.R && level >= 1 && level <= (grade == CardGrade.R ? LevelsOfR : LevelsBelowR)
            ? (int)grade * LevelsBelowR + level - 1
            : -1);

    /// <param name="code">The number of the card that is upgraded.</param>
    /// <param name="subCode">The number of the card that is spent.</param>
    public static Item? Find(short code, short subCode) =>
        IsOpened && Storage<short, CardIntensifyData>.Find(code) is { steps: var steps } && subCode >= 0 && subCode < steps.Length
            ? new Item(steps[subCode].rate, steps[subCode].price)
            : null;
}
