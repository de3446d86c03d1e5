using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Purchases for real money, in two calls: the first opens an order, the second brings its receipt and gets the goods, once.
/// </summary>
static class Orders
{
    sealed record Order(long Id, string Shelf, long Code, string Sku, long IsGranted);

    /// <summary>Opens an order and returns its number. The caller has made sure that the row is on sale.</summary>
    public static long Begin(Call call, string table, JsonObject row)
    {
        var order = new { call.Player, table, code = row.Code(), sku = row.Text("sku").Trim(), call.NowMs };
        if (order.sku is "")
            throw new Refusal(ResponseCode.NotOnSale);

        // Only the newest order of a product can be paid, so that no limit is passed by opening several.
        call.Database.Execute(
            "DELETE FROM orders WHERE player = @Player AND sku = @sku AND id NOT IN (SELECT payload FROM payments WHERE player = @Player)",
            order);
        if (PracticeStore.IsOpen(call, order.sku))
            throw new Refusal(ResponseCode.ReceiptUsed);
        return call.Database.ExecuteScalar<long>(
            "INSERT INTO orders (player, shelf, code, sku, at) VALUES (@Player, @table, @code, @sku, @NowMs) RETURNING id", order);
    }

    /// <summary>
    /// Accepts the payment of an order. The call's arguments are the order's number and its receipt. Returns the row whose goods the caller
    /// must now give, whatever its times and limits say.
    /// </summary>
    public static JsonObject Redeem(Call call, string table)
    {
        Order? order = call.Database.QuerySingleOrDefault<Order>(
            "SELECT id, shelf, code, sku, isGranted FROM orders WHERE id = @id AND player = @Player",
            new { id = call.Long(0), call.Player });
        if (order is null || order.Shelf != table || !PracticeStore.Proves(call, call.Text(1), order.Id))
            throw new Refusal(ResponseCode.BadReceipt);
        if (order.IsGranted != 0)
            throw new Refusal(ResponseCode.ReceiptUsed);

        call.Database.Execute("UPDATE orders SET isGranted = 1 WHERE id = @Id", order);
        return RowOf(call, table, (int)order.Code, order.Sku) ?? throw new Refusal(ResponseCode.NotOnSale);
    }

    /// <summary>
    /// The same call when its order was opened. A purchase counts for the sale that stood on its button, however late it is approved.
    /// </summary>
    public static Call Ordered(Call call) =>
        call.At(call.Database.ExecuteScalar<long?>("SELECT at FROM orders WHERE id = @id", new { id = call.Long(0) }) ?? call.NowMs);

    /// <summary>A repeated sale has another code each time. If the row of an old round is gone, that of the running one counts.</summary>
    public static JsonObject? RowOf(Call call, string table, int code, string sku) => call.Catalogue.Row(table, code)
        ?? call.Catalogue.Rows(table).FirstOrDefault(row => row.Text("sku") == sku && row.RunsAt(call.Now));

    /// <summary>The answer to a call that has brought a receipt.</summary>
    public static object Delivery(List<Grant> grants, params IEnumerable<int> events) =>
        new { recentProvidedList = grants, effectedEvent = events };
}
