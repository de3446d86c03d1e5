using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

public static partial class ProvideControl
{
    /// <summary>All items that were granted under one tag, filed by kind. The popups remove what they have shown.</summary>
    public sealed class Provide(Data data)
    {
        /// <summary>The first item that was filed.</summary>
        public Data Data { get; } = data;

        /// <summary>Packs with a picture. Each is opened separately.</summary>
        public List<CardRaw> CardPack { get; } = [];

        // Cards that don't come in a pack. Each list has at most one entry, to which all further cards are added.
        public List<CardRaw> NormalCardSheet { get; } = [];
        public List<CardRaw> PremiumCardSheet { get; } = [];
        public List<CardRaw> SpecialCardSheet { get; } = [];

        /// <summary>One entry for each kind of material card.</summary>
        public List<MaterialCardRaw> MaterialCardSheet { get; } = [];
        public List<ConsumableItemCount> SelectCardSheet { get; } = [];
        public List<List<ProfileContext>> ProfileSheet { get; } = [];
        public List<short> MyLobbyCodeSheet { get; } = [];
        public List<LiveThemeCardContext> LiveThemeCardSheet { get; } = [];
        public List<short> SoundSheet { get; } = [];
        public List<short> VideoSheet { get; } = [];
        public List<List<ArtistPackContext>> ArtistPackSheet { get; } = [];

        /// <summary>Whether the last artist packs came as a package.</summary>
        public bool IsArtistPackPackage { get; set; }

        // Cards that the player still has to choose.
        public List<PointRewardSelectContext> PointRewardSelect { get; } = [];
        public List<EventSelectCard> EventSelectCardList { get; } = [];

        // The player only gets these when their popups close.
        public int PaidDiamond, FreeDiamond, PaidRhythmPoint, FreeRhythmPoint, PaidHeadphone, FreeHeadphone, PaidQuorvaCoin, FreeQuorvaCoin;
        public int BurningTimeBonusRhythmPoint, ComebackBonusRhythmPoint, LeagueBonusRhythmPoint, AnniversaryBonusRhythmPoint;
        public int NicknameChanger, ThemeChanger, CardInventoryExpand;

        public int JumpUpTicketCount;

        // The last tier points: how many, for which pass, and the pass's tier before.
        public int TierPoint;
        public short? TierPointPassID;
        public short PrevTierLevel;

        /// <summary>All cards except material cards, in the order in which they are shown.</summary>
        public InventoryControl.CardItem[] GetAllCardItems() =>
            [.. CardPack.Concat(NormalCardSheet).Concat(PremiumCardSheet).Concat(SpecialCardSheet).SelectMany(static raw => raw.CardItems)];
    }

    /// <summary>Cards that are shown together.</summary>
    /// <param name="CardRawProductName">The name of the pack for analytics.</param>
    public sealed record CardRaw(
        InventoryControl.CardItem[] CardItems, PaymentCategory PaymentCat, WWWFile.DownloadPath? iconPath, string CardRawProductName);

    /// <inheritdoc cref="CardRaw"/>
    public sealed record MaterialCardRaw(int code, int count, WWWFile.DownloadPath? path, string MaterialCardRawProductName);

    public sealed record EventSelectCard(int ProvideItem, PaymentCategory PaymentCat);

    /// <summary>The packs' pictures among the extra resources.</summary>
    public enum CARDPACK_ICON : short
    {
        VIP1 = 750, VIP5, VIP10, VIP30, LE_PACK_1, LE_PACK_5, LE_PACK_10, LE_PACK_30,
        Normal5 = 800, Normal10, Normal30, Premium5, Premium10, Premium30, Year,
        Normal1 = 1200, Premium1,
    }
}
