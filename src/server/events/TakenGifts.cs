namespace Glimmerix.Server;

/// <summary>
/// The gifts of a row that were taken: stored as bits, the lowest for gift 1, and sent as numbered flags. The days on which the player came
/// for them are bits, too: so each counts once, in whatever order a wrong date brings them.
/// </summary>
static class TakenGifts
{
    public static long Bit(int gift) => 1L << (gift - 1);

    /// <summary>Today's bit. It comes again after 64 days, and no row is open that long.</summary>
    public static long Visit(Call call) => 1L << (call.Today.DayNumber % 64);

    public static Dictionary<string, object> Flags(long taken, int gifts) =>
        Enumerable.Range(1, gifts).ToDictionary(static gift => $"isTakeReward{gift}", gift => (object)((taken & Bit(gift)) != 0));
}
