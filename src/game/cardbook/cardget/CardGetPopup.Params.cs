using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

public sealed partial class CardGetPopup
{
    /// <summary>What the player touches first: a card face down, a pack, or the card of a first clear, which can be drawn again.</summary>
    public enum TYPE { One, Normal, Premium, CardRefresh }

    /// <summary>The message is shown after the last card.</summary>
    public new sealed class Params : Popup.Params
    {
        /// <summary>The cards, at least one, in the order in which they appear.</summary>
        public required List<CardLargeView.Params> itemParams;
        public TYPE itemType;

        /// <summary>The pack's picture. Without one, a card lies face down in its place.</summary>
        public WWWFile.DownloadPath? iconPath;

        /// <summary>Whether the cards are equipped without asking the player. The result then says that they wanted it.</summary>
        public bool preEquip;

        /// <summary>Whether the cards are materials, which can't be equipped.</summary>
        public bool isMaterialCard;

        /// <summary>Whether the player has chosen the card. Then it is shown at once.</summary>
        public bool isSelect;

        /// <summary>How often the player can still draw another card after a first clear.</summary>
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

    /// <summary>Opens the popup. The pictures should already be loaded.</summary>
    public static Popup? Open(Params p, Action<Result> callback) => ViewControl.OpenPopup<CardGetPopup>(
        p, (_, result) => callback(result as Result ?? new Result()),
        forceRemoveUnusedAndGC: p.itemType is TYPE.Normal or TYPE.Premium);
}
