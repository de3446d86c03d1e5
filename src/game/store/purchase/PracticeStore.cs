using Glimmerix.Net;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Stores;

/// <summary>
/// Stands where a platform's store would take real money. No money moves: the player picks how the payment ends, and the local server
/// keeps the ledger, so that a purchase outlives the program.
/// </summary>
sealed class PracticeStore(Action<GXP.Delivery> delivered, Action<GXP.ResultState> failed) : ICommand
{
    public sealed record Price(string sku, string text, double amount, string currency);

    sealed record Opening(List<Price> prices, List<GXP.Delivery> purchases);

    /// <summary>The player whose ledger it is.</summary>
    public long Customer { get; } = Client.userObjectID;

    /// <summary>Delivers whatever is paid and not confirmed, then answers the prices; none when it cannot start.</summary>
    public void Start(IEnumerable<string> skus, float seconds, Action<List<Price>?> started)
    {
        if (!skus.Any() || !Uri.TryCreate(NetworkControl.GetManifest(MANIFEST.ServerUrl), UriKind.Absolute, out Uri? server)
            || !server.IsLoopback)
        {
            started(null);
            return;
        }

        Send("start", Reply<Opening>((_, opening) =>
        {
            opening?.purchases.ForEach(delivered);
            started(opening?.prices);
        }), WireJson.Write(skus)).setTimer(seconds, seconds).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }

    public void Purchase(string sku, string price, string payload) => PracticeStorePopup.Ask(price, choice =>
    {
        if (choice is PracticeStorePopup.Choice.Cancel or PracticeStorePopup.Choice.Fail)
        {
            failed(choice == PracticeStorePopup.Choice.Cancel ? GXP.ResultState.Canceled : GXP.ResultState.Fail_INAPP_Error);
            return;
        }

        bool waits = choice == PracticeStorePopup.Choice.Wait;
        Send("pay", Reply<GXP.Delivery>((_, purchase) =>
        {
            if (purchase == null || waits)
            {
                failed(purchase == null ? GXP.ResultState.Fail_INAPP_Error : GXP.ResultState.Deferred);
                return;
            }

            delivered(choice == PracticeStorePopup.Choice.Spoil ? purchase with { receipt = purchase.receipt[..^2] } : purchase);
            if (choice == PracticeStorePopup.Choice.Twice)
                delivered(purchase);
        }), sku, payload, waits);
    });

    /// <summary>If this is lost, the next start closes the purchase.</summary>
    public void Confirm(string transactionID) => Send("confirm", null, transactionID).setExternalOption(ApiExceptControl.FLAG_IGNORE);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) => Signed("PracticeStore", method, true, reply, paramz);
}
