using System.Numerics;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A product that opens an offerwall.</summary>
public sealed class FreeDiamondStoreItem : StoreItem<FreeDiamondStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        public int productSubtitle;
        public WWWFile.DownloadPath? productIconImagePath;
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        (RemainTxt.Text, textPrice.Text) = (Say(p.productSubtitle), Say(FREE_CARD_PACK_FREE_TEXT));
        costImage.ShowFitted(p.productIconImagePath, new Vector2(StoreTiles.CoinSize));
    }
}
