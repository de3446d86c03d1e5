namespace Glimmerix.Server;

/// <summary>The gifts of a row that were taken: stored as bits, the lowest for gift 1, and sent as numbered flags.</summary>
static class TakenGifts
{
    public static long Bit(int gift) => 1L << (gift - 1);

    public static Dictionary<string, object> Flags(long taken, int gifts) =>
        Enumerable.Range(1, gifts).ToDictionary(static gift => $"isTakeReward{gift}", gift => (object)((taken & Bit(gift)) != 0));
}
