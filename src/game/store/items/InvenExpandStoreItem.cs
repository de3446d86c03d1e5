/*
 * Writes the slot counts of the next step into the tile's count line, and disables the buy button
 * once no step is left.
 */
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The next step of additional card slots.</summary>
public sealed class InvenExpandStoreItem : StoreItem<InvenExpandStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        /// <summary>Whether the player has bought all steps.</summary>
        public bool isPriceMax;

        public string currentQuantity = "", IncreasedQuantity = "";
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        // "50" and "60" give "50 → 60"; without an increased quantity the current one stands
        // alone.
        RemainTxt.Text = p.IncreasedQuantity.Length > 0 ? $"{p.currentQuantity} → {p.IncreasedQuantity}" : p.currentQuantity;
        storebutton.Interactable = !p.isPriceMax;
        if (p.isPriceMax)
            ShowPrice(Say(STORE_POP_TEXT_CARD_EXPAND_MAX), icon: -1);
    }
}
