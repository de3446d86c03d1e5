/*
 * Empties a player's purses of one currency, adding up those whose key ends with its name.
 */
using Glimmerix.Server;

namespace Glimmerix.Tests;

static class Spending
{
    /// <summary>Takes all of this currency from the player.</summary>
    public static void Spend(this Call call, Currency currency)
    {
        // Recharging goes first, so the sum below is read after it.
        if (currency == Currency.Headphone)
            Headphones.Recharge(call);
        call.Take(currency, Wallet.Open(call.Database, call.Player)
            .Where(purse => $"{purse.Key}".EndsWith($"{currency}")).Sum(static purse => purse.Value));
    }
}
