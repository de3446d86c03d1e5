using System.Numerics;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>An item to keep and use later. It shows how many the player has, and a second price if there is one.</summary>
public sealed class SpecialStoreItem : StoreItem<SpecialStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        public bool isUse, isInventory;
        public long specialitemcount;

        public string secondprice = "";
        public short secondPaymentIcon = -1;

        /// <summary>Whether the item is not sold. In place of a price it says how many are needed for one use.</summary>
        public bool isOnlyUseItem;
        public string usedCount = "";
    }

    const float UseWidth = 62;

    RawImage secondCost = null!;
    Label secondPrice = null!, countNumber = null!;
    Image countBackground = null!;

    /// <summary>The button to use a ticket, and the one for a player without tickets, who can only look at the cards.</summary>
    TicketButton btnUse = null!, btnLook = null!;
    Vector2 buySize;
    float buyY;

    internal override void AddParts(StoreTiles.Size size)
    {
        secondCost = StoreTiles.Picture("Currency2");
        secondPrice = StoreTiles.Amount(storebutton.Look.Text, textPrice.Style.Size);
        priceLine.With(secondCost, secondPrice);

        countNumber = Text.Caption("", Color.White, TextAlign.Center).Named("Text").Filling();
        // Beside the picture, but not where a stamp can be.
        Vector2 place = size switch
        {
            StoreTiles.Size.Small => new(-40, -84),
            StoreTiles.Size.Large => new(-87, -192),
            _ => new(-64, -112),
        };
        countBackground = Pieces.Shape("Owned", Shapes.Pill, Palette.Good).Sized(40, 22).MiddleAt(0.5f, 1, place.X, place.Y);
        buySize = storebutton.Object.Rect!.Size;
        buyY = storebutton.Object.Rect.AnchoredPosition.Y;
        (btnUse, btnLook) = (UseButton(ButtonLook.Free), UseButton(ButtonLook.Secondary));
        Object.With(countBackground.Object.With(countNumber), btnUse, btnLook);
    }

    TicketButton UseButton(ButtonLook look)
    {
        TicketButton button = Buttons.Make(look, Say(STORE_USE), UseWidth, Math.Min(buySize.Y, 49)).Named("BtnUse")
            .At(0.5f, 0, (UseWidth - buySize.X) / 2, buyY);
        button.Clicked = () => Report(EVENT.Use);
        return button;
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        secondPrice.Text = p.secondprice;
        secondPrice.Object.Active = p.secondprice.Length > 0;
        ShowCurrency(secondCost, secondPrice.Object.Active ? p.secondPaymentIcon : -1);

        countBackground.Object.Active = p.isInventory;
        countBackground.Color = p.specialitemcount > 0 ? Palette.Good : Palette.InkQuiet;
        countNumber.Text = $"{p.specialitemcount}";

        float taken = p.isUse ? UseWidth + 6 : 0;
        storebutton.Sized(buySize.X - taken, buySize.Y).At(0.5f, 0, taken / 2, buyY).Interactable = !p.isOnlyUseItem;
        textPrice.Color = p.isOnlyUseItem ? storebutton.Look.DisabledText : storebutton.Look.Text;
        if (p.isOnlyUseItem)
            textPrice.Text = p.usedCount;
        btnUse.Object.Active = p.isUse && p.specialitemcount > 0;
        btnLook.Object.Active = p.isUse && p.specialitemcount == 0;
    }
}
