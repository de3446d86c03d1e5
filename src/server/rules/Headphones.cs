using Dapper;

namespace Glimmerix.Server;

/// <summary>Headphones are the price of a play. They come back with time, which clients compute in exactly the same way.</summary>
static class Headphones
{
    /// <summary>Adds the headphones that have become due, and returns how many the player has then.</summary>
    public static int Recharge(Call call)
    {
        (int cap, int term) = (Cap(call), call.Catalogue.Config("HEADPHONE_RECHARGE_PERIOD"));
        Dictionary<Goods, int> wallet = Wallet.Open(call.Database, call.Player);
        int held = wallet.GetValueOrDefault(Goods.Headphone) + wallet.GetValueOrDefault(Goods.FreeHeadphone);
        long last = Players.Get(call.Database, call.Player).LastHeadphoneCharge;
        // The machine's clock was ahead when they were last counted.
        if (last > call.NowMs)
            CountFrom(call, last = call.NowMs);
        int due = (int)Math.Min((call.NowMs - last) / term, cap - held);
        if (due <= 0)
            return held;

        Wallet.Add(call.Database, call.Player, Goods.FreeHeadphone, due);
        // Below the cap, the part of a term that has passed is kept.
        CountFrom(call, held + due < cap ? last + (long)due * term : call.NowMs);
        return held + due;
    }

    /// <summary>Takes the headphones for a play. Refused if there are too few.</summary>
    public static void Spend(Call call, int count)
    {
        if (Recharge(call) == Cap(call))
            CountFrom(call, call.NowMs);
        call.Take(Currency.Headphone, count);
    }

    static int Cap(Call call) => call.Catalogue.Config("MAX_RECHARGABBLE_HEADPHONE");

    static void CountFrom(Call call, long time) =>
        call.Database.Execute("UPDATE players SET lastHeadphoneCharge = @time WHERE id = @Player", new { time, call.Player });
}
