namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>Sets what the gift button does in the question before a purchase. The store doesn't show that button.</summary>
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
