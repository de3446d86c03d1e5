using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Stores;

public static partial class GXP
{
    /// <summary>The game server's result for a receipt.</summary>
    public enum Response { Success, NetworkExcept, InvalidPurchaseExcept, DuplicateExcept, ExceededNumberOfPurchases, UnknownProductExcept }

    public enum ResultState
    {
        Success, Canceled, Fail, Fail_ReceiptDecodeError, Fail_INAPP_Error, Fail_GameServer_Duplicated, Fail_GameServer_NetworkExcept,
        Fail_GameServer_InvalidPurchaseExcept, Fail_GameServer_IapSystemExcept, Fail_GameServer_ExceededNumberOfPurchases,

        /// <summary>The payment still has to be approved by somebody.</summary>
        Deferred,
    }

    /// <summary>Asks the game server about a receipt. It has to call <paramref name="responseCallback"/> exactly once.</summary>
    public delegate void OnRequestToGameServerCallback(string sku, Receipt receipt, OnResponseFromGameServerCallback responseCallback);

    public delegate void OnResponseFromGameServerCallback(Response response, int responseCode);
    public delegate void OnCloseCallback(Result result);

    public readonly record struct Result(
        ResultState state, int gameServerRespondeCode = -1, string transactionId = "", string purchaseData = "", string dataSignature = "");

    /// <summary>A product's price at the platform's store.</summary>
    /// <param name="CurrencyString">The price as the store writes it.</param>
    /// <param name="LocalPrice">The price in the game's own table.</param>
    public sealed record PriceInfo(string Sku, string CurrencyString, double Amount, double LocalPrice, string ISOCurrencyCode)
    {
        public string Symbol => CurrencyString.ToCurrenySymbol();
        public string LocalizedAmount => Symbol.Length == 0 ? CurrencyString : CurrencyString.Replace(Symbol, "");

        public override string ToString() => WireJson.Indent(this);
    }

    /// <param name="Order">The order with which the purchase was started. Null if the receipt can't be read.</param>
    public sealed record Receipt(string PurchaseData, string Signature, string? Order);

    /// <summary>A purchase that the platform's store reports as paid.</summary>
    public sealed record Delivery(string sku, string transactionID, string receipt)
    {
        public Receipt Read()
        {
            JsonObject? payload = Parse(Member(Parse(receipt), "Payload"));
            string? data = Member(payload, "json");
            return new Receipt(data ?? "", Member(payload, "signature") ?? "", Member(Parse(data), "developerPayload"));
        }

        static string? Member(JsonObject? record, string name) =>
            record?[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

        static JsonObject? Parse(string? text)
        {
            try
            {
                return text == null ? null : JsonNode.Parse(text) as JsonObject;
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }
}
