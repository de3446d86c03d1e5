using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Asks whether to buy something.</summary>
[Unbuilt]
public sealed class StoreBuyPopup : Popup
{
    public enum TYPE { NONE = -1, ArtistPack = 10 }

    public new sealed class Params : Popup.Params
    {
        public float messageHeight;
        public TYPE type = TYPE.NONE;
        public string? btnGiftText;
        public WWWFile.DownloadPath? productPath, iconPath;
        public short paymentIcon;

        /// <summary>The locale code of the product's name.</summary>
        public int name;
    }
}
