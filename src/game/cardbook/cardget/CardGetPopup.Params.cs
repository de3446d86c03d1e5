using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

public sealed partial class CardGetPopup
{
    public const string Template = "Custom/Popup_Card_Get";

    /// <summary>What waits for the touch: a card face down, a pack, or a first clear's card that may be drawn again.</summary>
    public enum TYPE { One, Normal, Premium, CardRefresh }

    /// <summary>The message is shown after the last card.</summary>
    public new sealed class Params : Popup.Params
    {
        /// <summary>At least one, in the order in which they appear.</summary>
        public required List<CardLargeView.Params> itemParams;
        public TYPE itemType;

        /// <summary>The pack's picture. Without one, a card lies face down in its place.</summary>
        public WWWFile.DownloadPath? iconPath;

        /// <summary>They are equipped in any case: nobody is asked, and the answer says so.</summary>
        public bool preEquip;

        /// <summary>They can't be equipped.</summary>
        public bool isMaterialCard;

        /// <summary>The player has chosen the card, so there is nothing to open.</summary>
        public bool isSelect;

        /// <summary>How often a first clear's card may still be drawn again.</summary>
        public int RemainCardRefreshCount;
    }

    /// <summary><see cref="Popup.Result.isOk"/> is false when the card was drawn again.</summary>
    public new sealed class Result : Popup.Result
    {
        public bool isEquip;

        public override void Clear()
        {
            base.Clear();
            isEquip = false;
        }
    }

    /// <summary>The pictures should have been loaded.</summary>
    public static Popup? Open(Params p, Action<Result> callback) => ViewControl.OpenPopup(
        Template, p, (_, result) => callback(result as Result ?? new Result()),
        forceRemoveUnusedAndGC: p.itemType is TYPE.Normal or TYPE.Premium);
}
