namespace Glimmerix.Net;

/// <summary>The currencies, as codes of the grantable items.</summary>
public enum ProvidableItem_Cash
{
    DIAMOND = 1, FREE_DIAMOND = 2, RHYTHM_POINT = 3, FREE_RHYTHM_POINT = 4, HEADPHONE = 5, FREE_HEADPHONE = 6, MIC = 15,
    FREE_MIC = 16, ARENACOIN = 17, FREE_ARENACOIN = 18, NONE = 19,
}

/// <summary>Where a pop-up offer appears.</summary>
public enum PrintSight { LOBBY, SELECT_MUSIC, INGAME, RESULT, INVENTORY, CARD_BOOK }

/// <summary>What makes a pop-up offer appear.</summary>
public enum ActionType
{
    ENTRY, SHORTAGE_HEADPHONE, GAME_OVER, GAME_CLEAR, UNLOCK_MISSION, CHALLENGE_SUCCEED, CHALLENGE_FAILED, CARD_INTENSIFY,
    CARD_UPGRADE, CARDBOOK_REWARD,
}

public enum StoreMunuBadgeType { OFF, EVENT }

public enum MYSTORE_GOODS_TYPE { None = -1, FixCard, ProvidableItem, RandomBox }

public enum MYSTORE_LIMITED_TYPE { Nomal, Limited, Event }

public enum MYSTORE_BESTPRODUCT_TYPE { Nomal, Best, Event }

public enum MYSTORE_SELL_TYPE { SOLD_OUT, ON_SALE }
