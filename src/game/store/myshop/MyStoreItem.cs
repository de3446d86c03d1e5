using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A product of the personal shop: a card, an item or a box.</summary>
public sealed class MyStoreItem : StoreItem<MyStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        public MyStoreInfo.MyStore entry = null!;
        public MyStoreControl.Data goods = null!;
        public string descLocale = "";

        /// <summary>Only set if the product is a card.</summary>
        public CardLargeView.Params? card;
        public string? cardName;

        /// <summary>Returns a copy for the question before the purchase.</summary>
        public Param Alone() => (Param)MemberwiseClone();
    }

    CardLargeView productCard = null!;
    SceneObject objBestProduct = null!;

    internal override void AddParts(StoreTiles.Size size)
    {
        productCard =
            CardPieces.Large(pictureRoom.Y / CardPieces.LargeSize.Y).MiddleAt(0.5f, 1, 0, rawImageBox.Object.Rect!.AnchoredPosition.Y);
        Object.With(productCard);
        productCard.Transform.SiblingIndex = rawImageBox.Transform.SiblingIndex;
        marks.With(objBestProduct = StoreTiles.Badge(STORE_BADGE_BEST, Palette.Warning));

        // At the tile's top it would cover the card's grade.
        if (size == StoreTiles.Size.Small)
            marks.At(0, 1, 4, -38);
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        objBestProduct.Active = p.goods.BestProduct == MYSTORE_BESTPRODUCT_TYPE.Best;
        infoText_Title.Text = p.cardName ?? p.descLocale;
        productCard.Object.Active = p.card != null;
        if (p.card != null)
            productCard.Refresh(p.card);
        storebutton.Interactable = !p.isSoldout;
        textPrice.Color = p.isSoldout ? storebutton.Look.DisabledText : storebutton.Look.Text;
    }
}
