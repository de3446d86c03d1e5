using System.Data;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// What a player has a number of: money, headphones, coins, changers. Services give and take through `Giving` and `Taking`.
/// </summary>
static class Wallet
{
    /// <summary>Clients add up the paid and the free part of a balance in 32 bits.</summary>
    const int Most = int.MaxValue / 2;

    public static void Add(IDbConnection database, long player, Goods goods, int quantity) => database.Execute(
        """
        INSERT OR IGNORE INTO wallets (player, goods, quantity) VALUES (@player, @goods, 0);
        UPDATE wallets SET quantity = MIN(quantity + @quantity, @Most) WHERE player = @player AND goods = @goods
        """,
        new { player, goods = (int)goods, quantity, Most });

    /// <summary>Takes from the first purse what it holds and the rest from the next. With too little in all, nothing is taken.</summary>
    public static bool Take(IDbConnection database, long player, int quantity, params ReadOnlySpan<Goods> purses)
    {
        Dictionary<Goods, int> wallet = Open(database, player);
        int total = 0;
        foreach (Goods purse in purses)
            total += wallet.GetValueOrDefault(purse);
        if (total < quantity)
            return false;

        foreach (Goods purse in purses)
        {
            int part = Math.Min(quantity, wallet.GetValueOrDefault(purse));
            Add(database, player, purse, -part);
            quantity -= part;
        }
        return true;
    }

    public static Dictionary<Goods, int> Open(IDbConnection database, long player) => database
        .Query<(long Goods, long Quantity)>("SELECT goods, quantity FROM wallets WHERE player = @player", new { player })
        .ToDictionary(static entry => (Goods)entry.Goods, static entry => (int)entry.Quantity);
}
