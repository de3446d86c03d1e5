using Glimmerix.App;
using Glimmerix.Music;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

public sealed partial class ArtistPackItem
{
    /// <summary>Where the tile is shown.</summary>
    public enum TYPE { StorePopup, StoreBuyPopup }

    /// <summary>What a tile shows of a row of the store. It depends on the time and on what the player owns.</summary>
    public sealed class Params(ArtistStoreDataControl.Data row, ArtistPackDataControl.Data pack)
    {
        public required Action<short> onClickListener, onClickEquipListener;
        public required Action<short, TYPE, Action?> onClickDetailListener;

        public ArtistStoreDataControl.Data Row => row;
        public short code => row.Code;
        public bool purchased => row.Purchased;
        public bool voiceOn => pack.VoiceUse;
        public bool signOn => pack.SignatureUse;
        public int groupOrderIndex => GroupControl.Find(row.Group)?.OrderIndexAlphabet ?? 0;

        /// <summary>What the player owns is listed even before its sale.</summary>
        public bool HasBegun => purchased || TimeControl.UnixMsToDateTime(row.StartAt) <= TimeControl.CurrentTime;

        /// <summary>Whether the sale has ended and the player doesn't own the pack.</summary>
        public bool isLock => IsTimed && Left < TimeSpan.Zero;

        public string periodText =>
            IsTimed && !isLock ? TimeControl.GetTimeLeftString(STORE_REMAIN_TIME, Left) : "";

        bool IsTimed => !purchased && !row.IsNonPurchasable && row.EndAt > 0;
        TimeSpan Left => TimeControl.UnixMsToDateTime(row.EndAt) - TimeControl.CurrentTime;
    }
}
