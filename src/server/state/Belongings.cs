using Dapper;

namespace Glimmerix.Server;

/// <summary>So many of one thing that has a code.</summary>
sealed record Belonging
{
    public long Id { get; init; }
    public int Code { get; init; }
    public int Quantity { get; init; }
    public long CreatedAt { get; init; }
}

/// <summary>What a player owns by a code: tickets, profile pictures, live-theme items, artist packs, and the points of each pass.</summary>
static class Belongings
{
    /// <summary>Tickets count their grades from the best one down.</summary>
    public static int TicketCode(CardGrade grade) => CardGrade.R - grade;

    public static IEnumerable<Belonging> Of(Call call, Goods goods) => call.Database.Query<Belonging>(
        "SELECT * FROM belongings WHERE player = @Player AND goods = @goods AND quantity > 0 ORDER BY id", new { call.Player, goods });

    public static int Count(Call call, Goods goods, int code = 0) => call.Database.ExecuteScalar<int>(
        "SELECT quantity FROM belongings WHERE player = @Player AND goods = @goods AND code = @code", new { call.Player, goods, code });

    public static void Add(Call call, Goods goods, int code, int quantity) => call.Database.Execute(
        """
        INSERT INTO belongings (player, goods, code, quantity, createdAt) VALUES (@Player, @goods, @code, @quantity, @NowMs)
        ON CONFLICT DO UPDATE SET quantity = quantity + @quantity
        """,
        new { call.Player, goods, code, quantity, call.NowMs });

    /// <summary>Returns the id of what was added, or null if the player has it already.</summary>
    public static long? AddOnce(Call call, Goods goods, int code) => call.Database.ExecuteScalar<long?>(
        """
        INSERT INTO belongings (player, goods, code, quantity, createdAt) VALUES (@Player, @goods, @code, 1, @NowMs)
        ON CONFLICT DO NOTHING RETURNING id
        """,
        new { call.Player, goods, code, call.NowMs });

    public static bool Take(Call call, Goods goods, int code, int count) => call.Database.Execute(
        "UPDATE belongings SET quantity = quantity - @count WHERE player = @Player AND goods = @goods AND code = @code "
        + "AND quantity >= @count",
        new { call.Player, goods, code, count }) > 0;
}
