/*
 * Carries what a purchase question needs: Params holds the texts, pictures and codes, and its
 * optional PayShortage tells whether the player can't pay.
 */
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Asks whether to buy something.</summary>
[Unbuilt]
public sealed class StoreBuyPopup : Popup
{
    public enum TYPE { NONE = -1, MyLobby = 8, ArtistPack = 10 }

    public sealed class PayShortage(Net.PaymentCategory type_1, int price_1)
    {
        /// <summary>
        /// The category is mapped to its cash type before the balance is checked, and the negation
        /// makes true mean that the price isn't covered.
        /// </summary>
        public bool IsPayShortage => !PaymentCategoryControl.PaymentCash.CashCountCheck(PaymentCategoryControl.PaymentCash.GetCashType(type_1), price_1);
        public string Message => "";
        public string BtnOkTxt => "";
    }

    public new sealed class Params : Popup.Params
    {
        public float messageHeight;
        public TYPE type = TYPE.NONE;
        public string? btnGiftText;
        public WWWFile.DownloadPath? productPath, iconPath;
        public short paymentIcon, myLobbyStoreCode;
        public PayShortage? payShortageData;

        /// <summary>The locale code of the product's name.</summary>
        public int name;
    }
}
