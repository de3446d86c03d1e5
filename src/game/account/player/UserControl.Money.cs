/*
 * Reads and changes the currency amounts held in the player's data. Setters write to Me and
 * announce the currency's key through Changed; totals are summed afresh on each read. The Decrease
 * methods hand both parts to Spend, which has CalcDecrease split the amount and then writes both
 * parts back through the setters. Without a player, reads give 0 and writes do nothing.
 */
namespace Glimmerix.Accounts;

/// <summary>The player's currencies. Each has a paid and a free part, and the paid one is spent first.</summary>
public static partial class UserControl
{
    public static int Diamond => PaidDiamond + FreeDiamond;
    public static int RhythmPoint => PaidRhythmPoint + FreeRhythmPoint;
    public static int QuorvaCoin => PaidQuorvaCoin + FreeQuorvaCoin;
    public static int Headphone => PaidHeadphone + FreeHeadphone;

    /// <summary>
    /// With no player, the conditional assignment yields null, which Changed takes as a sign to
    /// notify nobody. Otherwise the key goes out even if the value is the same as before.
    /// </summary>
    public static int PaidDiamond { get => Me?.diamond ?? 0; set => Changed(Me?.diamond = value, BroadcastKey.UserDiamond); }

    public static int FreeDiamond { get => Me?.freeDiamond ?? 0; set => Changed(Me?.freeDiamond = value, BroadcastKey.UserDiamond); }

    public static int PaidRhythmPoint
    {
        get => Me?.rhythmPoint ?? 0;
        set => Changed(Me?.rhythmPoint = value, BroadcastKey.UserRhythmPoint);
    }

    public static int FreeRhythmPoint
    {
        get => Me?.freeRhythmPoint ?? 0;
        set => Changed(Me?.freeRhythmPoint = value, BroadcastKey.UserRhythmPoint);
    }

    public static int PaidQuorvaCoin { get => Me?.quorvaCoin ?? 0; set => Changed(Me?.quorvaCoin = value, BroadcastKey.UserQuorvaCoin); }

    public static int FreeQuorvaCoin
    {
        get => Me?.freeQuorvaCoin ?? 0;
        set => Changed(Me?.freeQuorvaCoin = value, BroadcastKey.UserQuorvaCoin);
    }

    public static int PaidHeadphone
    {
        get => Me?.headphone ?? 0;
        set => Changed(Me?.headphone = value, BroadcastKey.UserHeadphone, BroadcastKey.StoreUserHeadphone);
    }

    public static int FreeHeadphone
    {
        get => Me?.freeHeadphone ?? 0;
        set => Changed(
            Me?.freeHeadphone = value,
            BroadcastKey.UserHeadphone, BroadcastKey.StoreUserHeadphone, BroadcastKey.MusicBattleUserHeadphone);
    }

    // Each returns whether there was enough. If not, nothing is left, since the server has already taken the amount.

    public static bool DecreaseDiamond(int amount) =>
        Spend(amount, FreeDiamond, PaidDiamond, static (free, paid) => (FreeDiamond, PaidDiamond) = (free, paid));

    public static bool DecreaseRhythmPoint(int amount) =>
        Spend(amount, FreeRhythmPoint, PaidRhythmPoint, static (free, paid) => (FreeRhythmPoint, PaidRhythmPoint) = (free, paid));

    public static bool DecreaseQuorvaCoin(int amount) =>
        Spend(amount, FreeQuorvaCoin, PaidQuorvaCoin, static (free, paid) => (FreeQuorvaCoin, PaidQuorvaCoin) = (free, paid));

    /// <summary>
    /// Both parts are written back even if only one changed, so the music battle key, which only
    /// the free part announces, goes out here too.
    /// </summary>
    public static bool DecreaseHeadphone(int amount) =>
        Spend(amount, FreeHeadphone, PaidHeadphone, static (free, paid) => (FreeHeadphone, PaidHeadphone) = (free, paid));

    /// <summary>
    /// With 30 free and 50 paid, spending 60 leaves 20 free and 0 paid and returns true. Spending
    /// 100 empties both, leaves 20 uncovered and returns false.
    /// </summary>
    static bool Spend(int amount, int free, int paid, Action<int, int> keep)
    {
        CalcDecrease(ref amount, ref free, ref paid);
        keep(free, paid);
        return amount <= 0;
    }

    /// <summary>Takes an amount from the paid part, then from the free one. What is missing stays in <paramref name="amount"/>.</summary>
    public static void CalcDecrease(ref int amount, ref int free, ref int paid)
    {
        Take(ref amount, ref paid);
        Take(ref amount, ref free);

        static void Take(ref int amount, ref int part)
        {
            // Without this, a negative part would be raised to 0 and its debt added to the amount.
            if (part <= 0)
                return;

            int taken = Math.Min(amount, part);
            part -= taken;
            amount -= taken;
        }
    }
}
