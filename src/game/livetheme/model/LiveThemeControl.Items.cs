using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

public static partial class LiveThemeControl
{
    /// <summary>A live theme, with a place for every member of its group.</summary>
    public sealed class LiveThemeItem(LiveThemeDataControl.Data liveTheme, GroupControl.Data group)
    {
        public LiveThemeDataControl.Data LiveTheme { get; } = liveTheme;
        public GroupControl.Data Group { get; } = group;

        /// <summary>The cards by the members' indexes, including those that the player lacks. Null if a member has no card.</summary>
        public ThemeCardItem?[] ThemeCardItemList { get; } = new ThemeCardItem?[group.MemberCount];

        public IEnumerable<ThemeCardItem> Cards => ThemeCardItemList.OfType<ThemeCardItem>();

        public ThemeCardItem? GetLiveThemeCard(int artistIndex) => ThemeCardItemList.ElementAtOrDefault(artistIndex);

        public void PreloadSmall(List<WWWFile.DownloadPath> list)
        {
            foreach (ThemeCardItem card in Cards)
                card.PreloadSmall(list);
        }
    }

    /// <summary>A live-theme card. The theme, the list of owned cards and the group's deck all share the same object.</summary>
    public sealed class ThemeCardItem
    {
        /// <summary>Makes a card that the player owns.</summary>
        internal ThemeCardItem(LiveThemeCardDataControl.Data card, LiveThemeCard raw)
            : this(card, raw, raw.soundState != null, raw.videoState != null) => isHave = true;

        /// <summary>Makes a card that the player lacks. They may still own its sound or video.</summary>
        internal ThemeCardItem(LiveThemeCardDataControl.Data card) : this(
            card, new LiveThemeCard { cardID = card.Code },
            card.IsLiveThemeSound && CheckLiveThemeSound(card.LiveThemeSoundID),
            card.IsLiveThemeGif && CheckLiveThemeLivePhoto(card.LiveThemeGifID))
        {
        }

        ThemeCardItem(LiveThemeCardDataControl.Data card, LiveThemeCard raw, bool hasSound, bool hasVideo)
        {
            (LiveThemeCard, Raw) = (card, raw);
            soundState = hasSound ? LiveThemeItemState.ON : card.IsLiveThemeSound ? LiveThemeItemState.OFF : LiveThemeItemState.NONE;
            videoState = hasVideo ? LiveThemeItemState.ON : card.IsLiveThemeGif ? LiveThemeItemState.OFF : LiveThemeItemState.NONE;
        }

        public LiveThemeCard Raw { get; }
        public LiveThemeCardDataControl.Data LiveThemeCard { get; }

        public bool isHave { get; internal set; }
        public bool isNew { get; internal set; }

        // NONE means that the card has no sound or video, and OFF that the player doesn't own it.
        public LiveThemeItemState soundState { get; internal set; }
        public LiveThemeItemState videoState { get; internal set; }

        public short CardID => Raw.cardID;
        public long ObjectID => Raw.objectID;
        public bool IsEquip { get => Raw.isEquip; internal set => Raw.isEquip = value; }
        public bool IsBackground { get => Raw.isBackground; internal set => Raw.isBackground = value; }

        public InventoryControl.GroupItem? GetGroupItem() => InventoryControl.FindToGroupItem(LiveThemeCard.GroupCode);
        public int GetArtistIndex() => LiveThemeCard.LiveTheme?.Group?.GetArtistIndex(LiveThemeCard.ArtistID) ?? -1;

        public void PreloadSmall(List<WWWFile.DownloadPath> list)
        {
            AssetControl.AddPathSafe(list, isHave ? LiveThemeCard.LiveThemeImageSmall : LiveThemeCard.EmptyImageSmall);
            if (LiveThemeCard.IsLiveThemeSign)
                AssetControl.AddPathSafe(list, LiveThemeCard.LiveThemeSignSmallImage);
        }

        public void PreloadLarge(List<WWWFile.DownloadPath> list)
        {
            LiveThemeCardDataControl.Data card = LiveThemeCard;
            if (!isHave)
            {
                AssetControl.AddPathSafe(list, card.EmptyImageLarge);
                return;
            }

            AssetControl.AddPathSafe(
                list, card.LiveTheme is { ShowsBackgroundVideo: true } ? card.RemoveBGImageLarge : card.LiveThemeImageLarge);
            AssetControl.AddPathSafe(list, card.ArtistData?.ArtistNameImagePath);
            AssetControl.AddPathSafe(list, card.LiveThemeSignLargeImage);
        }
    }
}
