namespace Glimmerix.Net;

/// <summary>Where a rewarded ad is offered.</summary>
public enum ADType { None, Lobby, Message, Reward, Schedule, Offerwall, NormalCardPack, PremiumCardPack, GamePlay, CardRefresh }

public enum MessageType { CARD, NOTICE, EVENT, GIFT }

public enum MessageStatus { UNCONFIRMED, OPENED, DELETED, EXPIRED }

/// <summary>The guides that the guide popup shows.</summary>
public enum GuideType
{
    GamePlay, WeeklyLeague, Inventory, Grade, LevelUp, GradeUp, MyInfo, Mission, BackgroundStore, LiveTheme, CardBook, MyRecord,
    WorldRecord, GeneralSetting, SoundSetting, VisualSetting, SelectTheme, MusicBattle,
}

public enum IconType { NORMAL, CARD, CARD_PACK, GIFT_BOX, BIRTH_DAY }

/// <summary>The help popups, as codes of their table.</summary>
public static class PopupHelpCodes
{
    public const int PROFILE_HELP = 1;
    public const int CARD_BOOK_HELP = 2;
    public const int SELECT_DECK_HELP = 3;
}
