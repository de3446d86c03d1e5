namespace Glimmerix.Server;

/// <summary>Everything that can be given. The numbers are those of the protocol.</summary>
enum Goods
{
    // Counted in the wallet.
    CardSlots = 3,
    Diamond = 4,
    RhythmPoint = 5,
    Headphone = 6,
    NicknameChanger = 7,
    FreeDiamond = 9,
    FreeRhythmPoint = 10,
    FreeHeadphone = 11,
    QuorvaCoin = 12,
    FreeQuorvaCoin = 13,
    ThemeChanger = 14,

    // Packs: the quantity is the number of cards, the code a family of CardPackYearData. Later years are 19-21 and 39-50.
    NormalPack = 0,
    PremiumPack = 1,
    YearPack = 18,
    PremiumPack5 = 29,
    PremiumPack10 = 30,
    PremiumPack30 = 31,
    LimitedPack = 85,
    LimitedPack5 = 86,
    LimitedPack10 = 87,
    LimitedPack30 = 88,
    AdNormalPack = 89,
    AdPremiumPack = 90,
    NormalPack1 = 92,
    NormalPack2 = 93,
    NormalPack3 = 94,
    LevelCard = 101,
    LevelPack5 = 102,
    LevelPack10 = 103,
    LevelPack30 = 104,

    // Single cards: the code is the card's, or 0 for a drawn one.
    SpecialCard = 2,
    EventCard = 8,
    MaterialCard = 15,
    ChosenCard = 17,
    ChosenMemberCard = 54,
    ChosenGroupCard = 55,
    ChosenPointCard = 63,
    LimitedCard = 84,

    // Tickets, of a grade.
    CardTicket = 16,
    MemberTicket = 32,
    GroupTicket = 33,
    JumpUpTicket = 25,

    // Owned once, by their code.
    Profile = 27,
    Background = 56,
    LiveThemeCard = 57,
    LiveThemeVideo = 58,
    LiveThemeSound = 59,
    ArtistPack = 83,
    ArtistPackPackage = 91,

    /// <summary>The code is the pass's.</summary>
    PassPoints = 60,

    // A card that the player picks in the post box. The code is a row of PointRewardData, or of EventSelectCardData.
    PointChoice = 62,
    EventChoice = 95,

    // These are only announced to the client. The service that sells them gives what is in them.
    Membership = 26,
    RandomBox = 28,
}

static class GoodsKinds
{
    public static bool IsYearPack(this Goods goods) => (int)goods is (>= 18 and <= 21) or (>= 39 and <= 50);

    public static bool IsPack(this Goods goods) =>
        goods.IsYearPack() || goods is Goods.NormalPack or Goods.PremiumPack
            or (>= Goods.PremiumPack5 and <= Goods.PremiumPack30) or (>= Goods.LimitedPack and <= Goods.AdPremiumPack)
            or (>= Goods.NormalPack1 and <= Goods.NormalPack3) or (>= Goods.LevelCard and <= Goods.LevelPack30);

    /// <summary>Takes room in the inventory.</summary>
    public static bool IsCards(this Goods goods) => goods.IsPack() || goods is Goods.SpecialCard or Goods.EventCard or Goods.MaterialCard
        or Goods.ChosenCard or Goods.ChosenMemberCard or Goods.ChosenGroupCard or Goods.ChosenPointCard or Goods.LimitedCard;

    /// <summary>What a player can have only once, by its code.</summary>
    public static bool IsUnique(this Goods goods) => goods is Goods.Profile or Goods.Background or Goods.LiveThemeCard
        or Goods.LiveThemeVideo or Goods.LiveThemeSound or Goods.ArtistPack or Goods.ArtistPackPackage;

    public static bool IsCardTicket(this Goods goods) => goods is Goods.CardTicket or Goods.MemberTicket or Goods.GroupTicket;
}
