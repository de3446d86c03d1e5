namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>Sets what the gift button of the purchase question does. The store keeps that button hidden.</summary>
    void OfferGift(StoreBuyPopup.Params p, IPack pack) => p.giftClickedCallback = question =>
    {
        question.Hide();
        StoreSendAssist.Open(pack, isShortage =>
        {
            question.Close();
            if (isShortage)
                storePopup.Return(StorePopup.TYPE.Diamond);
        });
    };
}
