using System.Data;
using Dapper;

namespace Glimmerix.Server;

/// Everything that a player owns by the number alone. Services give and take through `Giving` and `Taking`.
static class Wallet
{
    public static void Add(IDbConnection database, long player, Goods goods, int quantity) => database.Execute(
        """
        INSERT OR IGNORE INTO wallets (player, goods, quantity) VALUES (@player, @goods, 0);
        UPDATE wallets SET quantity = quantity + @quantity WHERE player = @player AND goods = @goods
        """,
        new { player, goods = (int)goods, quantity });

    /// Takes from the first purse what it holds and the rest from the next. With too little in all, nothing is taken.
    public static bool Take(IDbConnection database, long player, int quantity, params ReadOnlySpan<Goods> purses)
    {
        var wallet = Open(database, player);
        var total = 0;
        foreach (var purse in purses) total += wallet.GetValueOrDefault(purse);
        if (total < quantity) return false;

        foreach (var purse in purses)
        {
            var part = Math.Min(quantity, wallet.GetValueOrDefault(purse));
            Add(database, player, purse, -part);
            quantity -= part;
        }
        return true;
    }

    public static Dictionary<Goods, int> Open(IDbConnection database, long player) => database
        .Query<(long Goods, long Quantity)>("SELECT goods, quantity FROM wallets WHERE player = @player", new { player })
        .ToDictionary(entry => (Goods)entry.Goods, entry => (int)entry.Quantity);
}
