using Glimmerix.Net;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Stores;

/// <summary>
/// Replaces the store of a platform, which would take real money. Here nothing is paid: the player chooses how the payment ends. The local
/// server stores the purchases, so they are still there after a restart.
/// </summary>
sealed class PracticeStore(Action<GXP.Delivery> delivered, Action<GXP.ResultState> failed) : ICommand
{
    public sealed record Price(string sku, string text, double amount, string currency);

    sealed record Opening(List<Price> prices, List<GXP.Delivery> purchases);

    /// <summary>The id of the player whose purchases these are.</summary>
    public long Customer { get; } = Client.userObjectID;

    /// <summary>Delivers all purchases that are paid but not confirmed, and then the prices, or null if it can't start.</summary>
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

    /// <summary>Closes a purchase. If this request is lost, the next start delivers the purchase again, and closes it then.</summary>
    public void Confirm(string transactionID) => Send("confirm", null, transactionID).setExternalOption(ApiExceptControl.FLAG_IGNORE);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("PracticeStore", method, ignoreAsset: true, reply, paramz);
}
