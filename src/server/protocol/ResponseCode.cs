namespace Glimmerix.Server;

/// The codes this server answers with. Below 0 the call has failed and changed nothing.
enum ResponseCode
{
    Ok = 1000,
    Unexpected = -1000,
    Maintenance = -1008,
    ContentChanged = -2002,
    ClientTooOld = -2003,
    TokenExpired = -3000,
    UnknownIdentity = -3001,
    WrongPassword = -3002,
    IdentityInUse = -3006,
    SignedInElsewhere = -3009,
    NicknameTaken = -5000,
    BadNickname = -5001,
    NoSuchPlayer = -5002,
    AccountExists = -5007,
    PictureOwned = -5101,
    PictureNotOwned = -5102,
    TooManyTickets = -5106,
    BackgroundNotOwned = -5107,
    BackgroundOwned = -5108,
    NoSuchBackground = -5109,
    TooManyBackgrounds = -5111,
    NoSuchInfoEntry = -5112,
    BadInfoValue = -5113,
    InfoNotOwned = -5115,
    BadStatus = -5116,
    NotEnoughDiamonds = -6001,
    NotEnoughHeadphones = -6002,
    NotEnoughRhythmPoints = -6004,
    NotOnSale = -6007,
    NoTicket = -6018,
    NotEnoughCoins = -6031,
    NoThemeChanger = -6032,
    NoPersonalShop = -6050,
    CannotBeEquipped = -7002,
    InventoryFull = -7010,
    UpgradePriceChanged = -7012,
    NoOtherTheme = -7013,
    EventChanged = -9014,
    NoSuchPlay = -8001,
    ImpossibleResult = -8002,
    TooLateToStartOver = -8008,
    NoAdvertDue = -9007,
    WrongStarDay = -8026,
    RewardNotDue = -11001,
    RewardExpired = -11002,
    RewardTaken = -11003,
    AttendanceTaken = -12009,
    MissionUnfinished = -13001,
    NoSuchMission = -13002,
    NoArena = -14015,
    NoSeason = -15001,
    NoSuchContent = -17001,
    ContentLocked = -17003,
}

/// Ends a call with a code; everything the call has changed so far is undone, and only the pushes given here travel with it.
sealed class Refusal(ResponseCode code, params Push[] pushes) : Exception(code.ToString())
{
    public ResponseCode Code => code;

    public IReadOnlyList<Push> Pushes => pushes;
}
