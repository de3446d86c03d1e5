namespace Glimmerix.Server;

/// <summary>Which gifts of a row were taken is kept as bits, the lowest for gift 1, and travels as numbered flags.</summary>
static class TakenGifts
{
    public static long Bit(int gift) => 1L << (gift - 1);

    public static Dictionary<string, object> Flags(long taken, int gifts) =>
        Enumerable.Range(1, gifts).ToDictionary(static gift => $"isTakeReward{gift}", gift => (object)((taken & Bit(gift)) != 0));
}
