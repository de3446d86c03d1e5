namespace Glimmerix.Net;

public enum AttendanceType { NONE, NEWBIE, COMEBACK, PLAYTIME }

public enum EventManagementType { NONE, COLLECT, MISSION, STARPASS, NEWBIE, COMEBACK }

/// <summary>What changes in the game while an event of the operator runs.</summary>
public enum GameEventType { USER_EXP, INTENSIFY_PROBABILITY_UP, INTENSIFY_DISCOUNT, DISCOUNT_HEADPHONE, MISSION_EXP, OFFERWALL }

/// <summary>How a box of a collect event is opened.</summary>
public enum CollectEventBoxOpenType { GeneralBox = 5, PremiumBoxFree, PremiumBoxUseItem, PremiumBoxDiamond }
