namespace Glimmerix.Server;

/// <summary>What a price is asked in. Each has a paid and a free part.</summary>
enum Currency { Diamond, RhythmPoint, Headphone, QuorvaCoin }

/// <summary>The one way in which a player pays. Clients lower their own balances, so both sides take the paid part first.</summary>
static class Taking
{
    /// <summary>All of it, or the call is refused with the code that tells the client what is short.</summary>
    public static void Take(this Call call, Currency currency, int price)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(price);
        if (currency == Currency.Headphone)
            Headphones.Recharge(call);
        (Goods paid, Goods free, ResponseCode shortage) = currency switch
        {
            Currency.Diamond => (Goods.Diamond, Goods.FreeDiamond, ResponseCode.NotEnoughDiamonds),
            Currency.RhythmPoint => (Goods.RhythmPoint, Goods.FreeRhythmPoint, ResponseCode.NotEnoughRhythmPoints),
            Currency.Headphone => (Goods.Headphone, Goods.FreeHeadphone, ResponseCode.NotEnoughHeadphones),
            _ => (Goods.QuorvaCoin, Goods.FreeQuorvaCoin, ResponseCode.NotEnoughCoins),
        };
        if (Wallet.Take(call.Database, call.Player, price, paid, free))
            return;
        if (currency != Currency.Diamond)
            throw new Refusal(shortage);

        Dictionary<Goods, int> wallet = Wallet.Open(call.Database, call.Player);
        throw new Refusal(shortage, new Push("diamondStatus", wallet.GetValueOrDefault(paid), wallet.GetValueOrDefault(free)));
    }

    /// <summary>Takes changers or tickets. With too few, none are taken.</summary>
    public static bool TryTake(this Call call, Goods goods, int count = 1, int code = 0) =>
        goods.IsCardTicket() || goods == Goods.JumpUpTicket
            ? Belongings.Take(call, goods, code, count)
            : Wallet.Take(call.Database, call.Player, count, goods);

    /// <summary>For tables that name the currency of a price by its goods. Others name it as `Reward.OfProvidable` reads it.</summary>
    public static Currency CurrencyOf(this Goods goods) => goods switch
    {
        Goods.Diamond or Goods.FreeDiamond => Currency.Diamond,
        Goods.RhythmPoint or Goods.FreeRhythmPoint => Currency.RhythmPoint,
        Goods.Headphone or Goods.FreeHeadphone => Currency.Headphone,
        Goods.QuorvaCoin or Goods.FreeQuorvaCoin => Currency.QuorvaCoin,
        _ => throw new ContentException($"Nothing is paid with {goods}."),
    };
}
