using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

public static partial class InventoryControl
{
    /// <summary>
    /// A group's deck, with a place for each member. In <see cref="DisplayGroupList"/> it can also stand for a major group. In that case
    /// only the decks in its <see cref="SubGroupList"/> change when the player equips cards.
    /// </summary>
    public sealed partial class GroupItem
    {
        /// <param name="subItem">If set, the new item stands for this deck's major group.</param>
        public GroupItem(int code, Dictionary<long, CardItem> map, GroupItem? subItem)
        {
            Group = GroupControl.Find(code) ?? throw new ArgumentException($"There is no group {code}");
            CardItemList = Places<CardItem>();
            foreach (CardItem card in map.Values)
            {
                if (card.Card.GroupCode == code)
                    Take(card);
            }

            SetupLiveThemes();
            if (subItem != null)
            {
                majorGroup = MajorGroupControl.Find(subItem.Group.MajorGroupCode);
                SubGroupList = [subItem];
            }
        }

        public GroupControl.Data Group { get; }
        public List<GroupItem>? SubGroupList { get; }
        public MajorGroupControl.Data? majorGroup { get; }

        /// <summary>Whether it stands for a major group, and only contains other decks.</summary>
        public bool IsSubGroup => SubGroupList != null;

        /// <summary>The equipped cards, by the members' indexes.</summary>
        public FastArray<CardItem?> CardItemList { get; }

        /// <summary>The points with which each play of the group's songs begins.</summary>
        public int ThemeBonus => GradeBonusValue + ThemeMemberCountBonusValue;

        /// <summary>For each theme the best card of each member, as of the last <see cref="OpenGroup"/>.</summary>
        public Dictionary<int, FastArray<CardItem?>> EachThemeBestCardItemList { get; } = [];

        public bool IsFavorite { get => Group.IsFavorite; set => Group.IsFavorite = value; }
        public int PlayCount { get => Group.PlayCount; set => Group.PlayCount = value; }
        public string ProfileGroupName => majorGroup?.Name ?? Group.ProfileGroupName;
        public string CardGroupName => majorGroup?.Name ?? Group.CardGroupName;
        public WWWFile.DownloadPath? GroupEmblemPath => majorGroup?.EmblemImagePath ?? Group.EmblemImagePath;

        public GroupItem? FindSubGroupItem(int groupCode) => SubGroupList?.Find(sub => sub.Group.Code == groupCode);

        public bool IsDisplayed(DateTime now) => Group.IsDisplayed(now);

        public void EquipCard(CardItem cardItem, bool isNotify)
        {
            if (PlaceOf(cardItem) is not { } place)
                return;

            Vacate(place);
            CardItemList[place] = cardItem;
            cardItem.IsEquip = true;
            BonusCheck(cardItem.Card.ThemeCode);
            if (isNotify)
                Notify(BroadcastKey.CardEquip);
        }

        /// <summary>Takes off the card of this card's member, whichever card that is.</summary>
        public void UnequipCard(CardItem cardItem, bool isNotifyEvent)
        {
            if (PlaceOf(cardItem) is not { } place || CardItemList[place] == null)
                return;

            Vacate(place);
            BonusCheck(cardItem.Card.ThemeCode);
            if (isNotifyEvent)
                Notify(BroadcastKey.CardUnequip);
        }

        /// <summary>Adds the files of the pictures that show the deck.</summary>
        public void ExtractPath(List<WWWFile.DownloadPath> pathList)
        {
            AssetControl.AddPathSafe(pathList, ThemeControl.Find(ThemeCode)?.LargeNameImagePath);
            foreach (CardItem? card in CardItemList)
                card?.ExtractSmallImagePath(pathList);
        }

        void Take(CardItem card)
        {
            if (PlaceOf(card) is not { } place)
                return;

            if (card.IsEquip)
            {
                CardItemList[place] = card;
                BonusCheck(card.Card.ThemeCode);
            }

            if (!EachThemeBestCardItemList.TryGetValue(card.Card.ThemeCode, out FastArray<CardItem?>? best))
                EachThemeBestCardItemList.Add(card.Card.ThemeCode, best = Places<CardItem>());
            if (best[place] is not { } rival || CardItem.Compare(card, rival) < 0)
                best[place] = card;
        }

        void Vacate(int place)
        {
            if (CardItemList[place] is { } card)
                (card.ThemeLevel, card.IsEquip) = (0, false);
            CardItemList[place] = null;
        }

        int? PlaceOf(CardItem card) => Group.PlaceOf(card.Card.ArtistCode);

        FastArray<T?> Places<T>() where T : class => new(Group.MemberCount, Group.MemberCount);

        // Live themes

        /// <summary>The group's newest live theme; -1 when it has none.</summary>
        public short CurrentLiveThemeCode { get; private set; } = -1;

        /// <summary>The equipped live-theme cards, by the members' indexes. None until the live themes are open.</summary>
        public FastArray<LiveThemeControl.ThemeCardItem?>? LiveThemeItemList { get; private set; }

        public short BackgroundLiveThemeCardCode { get; private set; } = -1;
        public bool IsExsitLiveThemeSet => CurrentLiveThemeCode >= 0;

        public bool IsEquipBackground() => BackgroundLiveThemeCardCode >= 0;
        public bool IsExistLiveThemeCard(int artistIndex) => GetLiveThemeCard(artistIndex) != null;
        public LiveThemeControl.ThemeCardItem? GetLiveThemeCard(int artistIndex) => LiveThemeItemList?.ElementAtOrDefault(artistIndex);

        /// <summary>Updates the list from the player's equipped live themes.</summary>
        public void SetupLiveThemes()
        {
            if (!LiveThemeControl.IsOpened)
                return;

            CurrentLiveThemeCode = LiveThemeControl.AllLiveThemeList.Where(theme => theme.Group?.Code == Group.Code)
                .MaxBy(static theme => theme.LiveTheme.OrderIndex)?.LiveTheme.Code ?? -1;
            LiveThemeItemList = Places<LiveThemeControl.ThemeCardItem>();
            BackgroundLiveThemeCardCode = -1;
            foreach (LiveThemeControl.ThemeCardItem owned in LiveThemeControl.LiveThemeCardMap.Values)
            {
                if (owned.LiveThemeCard is not { } card || card.GroupCode != Group.Code)
                    continue;

                if (owned.IsEquip && Group.PlaceOf(card.ArtistID) is { } place)
                    LiveThemeItemList[place] = owned;
                if (owned.IsBackground)
                    BackgroundLiveThemeCardCode = owned.CardID;
            }
        }
    }
}
