namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>Says what the question's gift button does, for an opener that shows it; the store itself doesn't.</summary>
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
