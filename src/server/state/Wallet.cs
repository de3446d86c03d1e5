using System.Data;
using Dapper;

namespace Glimmerix.Server;

/// Everything that a player owns by the number: money, energy and tickets.
enum Goods
{
    Diamond = 4,
    RhythmPoint = 5,
    Headphone = 6,
    NicknameChanger = 7,
    FreeDiamond = 9,
    FreeRhythmPoint = 10,
    FreeHeadphone = 11,
    QuorvaCoin = 12,
    FreeQuorvaCoin = 13,
    ThemeChanger = 14,
}

static class Wallet
{
    public const string Schema = """
        CREATE TABLE IF NOT EXISTS wallets (
            player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            goods INTEGER NOT NULL,
            quantity INTEGER NOT NULL CHECK (quantity >= 0),
            PRIMARY KEY (player, goods)
        ) WITHOUT ROWID
        """;

    public static void Add(IDbConnection database, long player, Goods goods, int quantity) => database.Execute(
        """
        INSERT INTO wallets (player, goods, quantity) VALUES (@player, @goods, @quantity)
        ON CONFLICT DO UPDATE SET quantity = quantity + excluded.quantity
        """,
        new { player, goods = (int)goods, quantity });

    public static Dictionary<Goods, int> Open(IDbConnection database, long player) => database
        .Query<(long Goods, long Quantity)>("SELECT goods, quantity FROM wallets WHERE player = @player", new { player })
        .ToDictionary(entry => (Goods)entry.Goods, entry => (int)entry.Quantity);
}
