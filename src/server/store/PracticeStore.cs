using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The other side of the game's practice store: the ledger that a platform's store would keep. No money moves.</summary>
static class PracticeStore
{
    enum State { Waiting, Paid, Confirmed }

    sealed record Payment(string Id, string Sku, long Payload);

    static readonly string[] catalogues =
        ["DiamondStoreData", "RecommendStoreData", "PopupStoreData", "LobbyBgStoreData", "StarPassStoreData", "ArtistStoreData"];

    public static readonly CallTable Calls = new("PracticeStore")
    {
        SignedIn =
        {
            ["start"] = Start,
            ["pay"] = Pay,
            ["confirm"] = static call => call.Database.Execute(
                "UPDATE payments SET state = @Confirmed WHERE id = @id AND player = @Player AND state = @Paid",
                new { id = call.Text(0), call.Player, State.Paid, State.Confirmed }),
        },
    };

    /// <summary>
    /// Whether a receipt is, to the letter, that of a payment which was made for this order. A confirmed one proves nothing any more:
    /// its product can be ordered again, and both orders would pass the product's limit.
    /// </summary>
    public static bool Proves(Call call, string receipt, long order) => call.Database.QuerySingleOrDefault<Payment>(
        "SELECT id, sku, payload FROM payments WHERE payload = @order AND player = @Player AND state = @Paid",
        new { order, call.Player, State.Paid }) is { } payment && receipt == PurchaseData(payment);

    /// <summary>
    /// Whether a purchase of this product waits, or is paid and its goods not given. One whose row is gone stays open for ever, so it
    /// doesn't count: a later row may be sold as the same product.
    /// </summary>
    public static bool IsOpen(Call call, string sku) => call.Database.Query<(string Shelf, long Code)>(
        """
        SELECT shelf, code FROM payments JOIN orders ON orders.id = payload
        WHERE payments.player = @Player AND payments.sku = @sku AND state <> @Confirmed AND isGranted = 0
        """,
        new { call.Player, sku, State.Confirmed }).Any(order => Orders.RowOf(call, order.Shelf, (int)order.Code, sku) is not null);

    /// <summary>Called when the game starts its store. Payments that were waiting count as approved.</summary>
    static object Start(Call call)
    {
        HashSet<string> skus = [.. call.List<string>(0)];
        object states = new { call.Player, State.Waiting, State.Paid };
        call.Database.Execute("UPDATE payments SET state = @Paid WHERE player = @Player AND state = @Waiting", states);
        return new
        {
            prices = catalogues.SelectMany(call.Catalogue.Rows).Where(row => skus.Contains(row.Text("sku")))
                .Select(static row => (Sku: row.Text("sku"), Amount: row.Fraction("price")))
                .Select(static row => new
                {
                    sku = row.Sku, text = FormattableString.Invariant($"${row.Amount:N2}"), amount = row.Amount, currency = "USD",
                }),
            purchases = call.Database
                .Query<Payment>("SELECT id, sku, payload FROM payments WHERE player = @Player AND state = @Paid ORDER BY payload", states)
                .Select(Delivered),
        };
    }

    static object Pay(Call call)
    {
        if (!long.TryParse(call.Text(1), out long order))
            throw new Refusal(ResponseCode.BadReceipt);

        var payment = new Payment($"practice-{Guid.NewGuid():N}", call.Text(0), order);
        if (IsOpen(call, payment.Sku))
            throw new Refusal(ResponseCode.ReceiptUsed);

        int written = call.Database.Execute(
            """
            INSERT INTO payments (id, player, sku, payload, state) SELECT @Id, player, sku, id, @state FROM orders
            WHERE id = @Payload AND player = @Player AND sku = @Sku AND id NOT IN (SELECT payload FROM payments)
            """,
            new { payment.Id, payment.Sku, payment.Payload, call.Player, state = call.Flag(2) ? State.Waiting : State.Paid });
        return written > 0 ? Delivered(payment) : throw new Refusal(ResponseCode.ReceiptUsed);
    }

    static string PurchaseData(Payment payment) =>
        JsonSerializer.Serialize(new { orderId = payment.Id, productId = payment.Sku, developerPayload = $"{payment.Payload}" });

    // The receipt isn't signed: `Proves` compares it with the ledger.
    static object Delivered(Payment payment) => new
    {
        sku = payment.Sku,
        transactionID = payment.Id,
        receipt = JsonSerializer.Serialize(
            new { Payload = JsonSerializer.Serialize(new { json = PurchaseData(payment), signature = "practice" }) }),
    };
}
