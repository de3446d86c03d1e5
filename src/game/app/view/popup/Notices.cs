using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.App;

/// <summary>Icon, title, message and buttons of each notice under one name. If there is no message, the opener adds it.</summary>
public static partial class Notices
{
    /// <summary>The texts of a stock popup, by one of the <see cref="PopupCodes"/>. There are none if it doesn't exist.</summary>
    public static NoticeTexts Stock(int code) => LocalePopupControl.Find(code)?.Texts ?? default;

    // Signing in

    public static readonly NoticeTexts Welcome = new(
        NEW_GAME_WELCOME_POP_ICON, NEW_GAME_WELCOME_POP_TITLE, NEW_GAME_WELCOME_POP_MSG, NEW_GAME_WELCOME_POP_BTN1);
    public static readonly NoticeTexts AskNickname = new(
        NEW_GAME_NICKNAME_POP_ICON, NEW_GAME_NICKNAME_POP_TITLE, NEW_GAME_NICKNAME_POP_MSG, NEW_GAME_NICKNAME_POP_BTN1);
    public static readonly NoticeTexts ConfirmNickname = new(
        NEW_GAME_NICKNAME_CONFIRM_POP_ICON, NEW_GAME_NICKNAME_CONFIRM_POP_TITLE, 0, NEW_GAME_NICKNAME_CONFIRM_POP_BTN1,
        NEW_GAME_NICKNAME_CONFIRM_POP_BTN2);
    public static readonly NoticeTexts NicknameRefused = new(
        FAILED_NICKNAME_POP_ICON, FAILED_NICKNAME_POP_TITLE, 0, FAILED_NICKNAME_POP_BTN1);
    public static readonly NoticeTexts SignIn = new(LOGIN_POP_ICON, LOGIN_POP_TITLE, 0, LOGIN_POP_BTN1);
    public static readonly NoticeTexts FindAccount = new(
        0, QUORVA_ACCOUNT_INFO_FIND_TITLE, QUORVA_ACCOUNT_INFO_FIND_MESSAGE, COMMON_OK, QUORVA_ACCOUNT_CANCEL);
    public static readonly NoticeTexts SignedIn = new(
        SUCCEED_LOGIN_POP_ICON, SUCCEED_LOGIN_POP_TITLE, SUCCEED_LOGIN_POP_MSG, SUCCEED_LOGIN_POP_BTN1);
    public static readonly NoticeTexts SignInFailed = new(
        FAILED_LOGIN_POP_ICON, FAILED_LOGIN_POP_TITLE, FAILED_LOGIN_POP_MSG, FAILED_LOGIN_POP_BTN1);
    public static readonly NoticeTexts GuestRefused =
        SignInFailed.Saying(GUEST_REFUSED_MSG).WithOk(GUEST_REFUSED_BTN_RETRY).WithCancel(ACCOUNT_CONFIRM_POP_BTN2);
    public static readonly NoticeTexts PlayerMissing = GuestRefused.Saying(PLAYER_MISSING_MSG);
    public static readonly NoticeTexts NoPlayerThere = SignInFailed.Saying(ACCOUNT_WITHOUT_PLAYER);
    public static readonly NoticeTexts KeyRingClosed =
        SignInFailed.Saying(KEY_RING_CLOSED_MSG).WithOk(GUEST_REFUSED_BTN_RETRY).WithCancel(ANOTHER_LOGIN_POP_TITLE);
    public static readonly NoticeTexts SignedInElsewhere = new(
        DUPLICATE_LOGIN_POP_ICON, DUPLICATE_LOGIN_POP_TITLE, DUPLICATE_LOGIN_POP_MSG, DUPLICATE_LOGIN_POP_BTN1);
    public static readonly NoticeTexts SignInBarred = new(DUPLICATE_LOGIN_POP_ICON, LOGIN_RESTRICTION_TITLE, 0, LOGIN_RESTRICTION_BUTTON);
    public static readonly NoticeTexts TermsNeeded = new(
        NEED_POLICY_AGREE_POP_ICON, NEED_POLICY_AGREE_POP_TITLE, NEED_POLICY_AGREE_POP_MSG, NEED_POLICY_AGREE_POP_OK);
    public static readonly NoticeTexts TutorialOffer = new(
        0, TUTORIAL_SKIP_TITLE, TUTORIAL_SKIP_DESC_1, TUTORIAL_SKIP_START_TUTORIAL_MSG, TUTORIAL_SKIP_START_TUTORIAL_SKIP_MSG);
    public static readonly NoticeTexts DeviceStorage = new(NET_FAILED_STORAGE_POP_ICON, DEVICE_STORAGE_TITLE, 0, COMMON_OK);

    // The connection

    public static readonly NoticeTexts Offline = new(
        NET_NOT_CONNECT_POP_ICON, NET_NOT_CONNECT_POP_TITLE, NET_NOT_CONNECT_POP_MSG, NET_NOT_CONNECT_POP_BTN1);
    public static readonly NoticeTexts PageOffline = new(
        NET_NOT_CONNECT_POP_ICON, URL_NET_NOT_CONNECT_POP_TITLE, URL_NET_NOT_CONNECT_POP_MSG, NET_SERVER_MAINTENANCE_POP_BTN1);
    public static readonly NoticeTexts NoBrowser = new(NET_NOT_CONNECT_POP_ICON, NO_BROWSER_TITLE, NO_BROWSER_MSG, COMMON_OK);
    public static readonly NoticeTexts MobileDataWarning = new(
        NET_DOWNLOAD_DATA_WARNING_POP_ICON, NET_DOWNLOAD_DATA_WARNING_POP_TITLE, NET_DOWNLOAD_DATA_WARNING_POP_MSG,
        NET_DOWNLOAD_DATA_WARNING_POP_BTN1, NET_DOWNLOAD_DATA_WARNING_POP_BTN2);
    public static readonly NoticeTexts StreamingDataWarning = new(
        NET_DOWNLOAD_DATA_WARNING_POP_ICON, CLIENT_SECURITY_TITLE, NET_DOWNLOAD_DATA_WARNING_POP_MSG2, NET_DOWNLOAD_DATA_WARNING_POP_BTN1,
        NET_DOWNLOAD_DATA_WARNING_POP_BTN3);
    public static readonly NoticeTexts DownloadFailed = new(
        NET_DOWNLOAD_FAILED_POP_ICON, NET_DOWNLOAD_FAILED_POP_TITLE, NET_DOWNLOAD_FAILED_POP_MSG, NET_DOWNLOAD_FAILED_POP_BTN1);
    public static readonly NoticeTexts ConnectionFailed = new(
        NET_FAILED_POP_ICON, NET_FAILED_POP_TITLE, NET_FAILED_POP_MSG, NET_FAILED_POP_BTN1);
    public static readonly NoticeTexts ConnectionRetry = ConnectionFailed.WithCancel(NET_FAILED_POP_BTN4);
    public static readonly NoticeTexts ServerCannotStart = new(
        NET_FAILED_POP_ICON, SERVER_CANNOT_START_TITLE, SERVER_CANNOT_START_MSG, SERVER_CANNOT_START_BTN);
    public static readonly NoticeTexts ServerLacksDate = ServerCannotStart.Saying(SERVER_DATE_MSG);
    public static readonly NoticeTexts ServerLacksSpace = ServerCannotStart.Saying(NET_FAILED_STORAGE_POP_MSG);
    public static readonly NoticeTexts PlayersDamaged = DeviceStorage.Saying(PLAYERS_DAMAGED_MSG).WithOk(SERVER_CANNOT_START_BTN);
    public static readonly NoticeTexts ServerSilent =
        ConnectionFailed.Saying(SERVER_SILENT_MSG).WithOk(NET_NOT_CONNECT_POP_BTN1);
    public static readonly NoticeTexts ContentUpdated = new(
        NET_ASSET_UPDATE_POP_ICON, NET_ASSET_UPDATE_POP_TITLE, NET_ASSET_UPDATE_POP_MSG, NET_ASSET_UPDATE_POP_BTN1);
    public static readonly NoticeTexts NewVersion = new(
        NET_SERVER_UPDATE_POP_ICON, NET_SERVER_UPDATE_POP_TITLE, NET_SERVER_UPDATE_POP_MSG, NET_SERVER_UPDATE_POP_BTN1);
    public static readonly NoticeTexts Maintenance = new(
        NET_SERVER_MAINTENANCE_POP_ICON, NET_SERVER_MAINTENANCE_POP_TITLE, NET_SERVER_MAINTENANCE_POP_MSG, NET_SERVER_MAINTENANCE_POP_BTN1);
    public static readonly NoticeTexts StorageFailed = new(
        NET_FAILED_STORAGE_POP_ICON, NET_FAILED_STORAGE_POP_TITLE, NET_FAILED_STORAGE_POP_MSG, NET_FAILED_STORAGE_POP_BTN1);
    public static readonly NoticeTexts StorageRetry = StorageFailed.WithOk(NET_NOT_CONNECT_POP_BTN1).WithCancel(NET_FAILED_POP_BTN4);
    public static readonly NoticeTexts LoadFailed = new(
        FAILED_GETDATA_POP_ICON, FAILED_GETDATA_POP_TITLE, FAILED_GETDATA_POP_MSG, FAILED_GETDATA_POP_BTN1);
    public static readonly NoticeTexts OpenPage = new(0, 0, 0, QUORVA_ACCOUNT_WEB_SIGN_UP_OK, QUORVA_ACCOUNT_WEB_SIGN_UP_CANCEL);
    public static readonly NoticeTexts BattleJoinDenied = new(
        0, MUSIC_BATTLE_MATCH_TITLE_TEXT, MUSIC_BATTLE_JOIN_DENIED, MUSIC_BATTLE_MATCH_FAIL_OK_BTN_TEXT);
    public static readonly NoticeTexts Unknown = new(UNKNOWN_NOTICE_ICON, UNKNOWN_NOTICE_TITLE, UNKNOWN_NOTICE_MSG, UNKNOWN_NOTICE_BTN1);

    // Goods and purchases

    public static readonly NoticeTexts PurchaseNotRecovered = new(
        FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_ICON, FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_TITLE,
        FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_MSG, FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_BTN1);
    public static readonly NoticeTexts NewCards = new(OPEN_CARD_POP_ICON, OPEN_CARD_POP_TITLE, 0, OPEN_CARD_POP_BTN1);
    public static readonly NoticeTexts Reward = new(REWARD_POP_ICON, REWARD_POP_TITLE, 0, REWARD_POP_BTN1);
    public static readonly NoticeTexts InventoryFull = new(
        REWARD_INVEN_FULL_POP_ICON, REWARD_INVEN_FULL_POP_TITLE, SELECT_CARD_SELECT_FULL, REWARD_INVEN_FULL_POP_BTN1);
    public static readonly NoticeTexts StoreBuyFailed = new(
        STORE_BUY_FAILED_POP_ICON, STORE_BUY_FAILED_POP_TITLE, 0, STORE_BUY_FAILED_POP_BTN1);
    public static readonly NoticeTexts StoreShortage = StoreBuyFailed.WithCancel(STORE_BUY_POP_BTN_CANCEL);
    public static readonly NoticeTexts StoreBuySucceeded = new(
        STORE_BUY_SUCCEED_POP_ICON, STORE_BUY_SUCCEED_POP_TITLE, SELECT_PROFILE_SUCCESS_POP_MSG, STORE_BUY_SUCCEED_POP_BTN1);
    public static readonly NoticeTexts ProfileNotForSale = new(
        STORE_TO_BE_CONTINUE_POP_ICON, NOTICE_POP_TITLE, SELECT_PROFILE_FAILED_POP_MSG, STORE_BUY_SUCCEED_POP_BTN1);
    public static readonly NoticeTexts StoreDetail = new(
        DETAIL_DESCRIPTION_POP_ICON, DATAIL_DESCRIPTION_POP_TITLE, 0, DATAIL_DESCRIPTION_POP_BTN1);
    public static readonly NoticeTexts PointRewardDetail = new(POINT_REWARD_ITEM_DETAIL_ICON, POINT_REWARD_ITEM_DETAIL_TITLE, 0, COMMON_OK);
    public static readonly NoticeTexts PaymentFailed = new(
        FAILED_IAP_POP_ICON, FAILED_IAP_POP_TITLE, FAILED_IAP_POP_MSG, FAILED_IAP_POP_BTN1);
    public static readonly NoticeTexts StoreBuyCancelled = new(
        STORE_BUY_CANCEL_POP_ICON, STORE_BUY_CANCEL_POP_TITLE, STORE_BUY_CANCEL_POP_MSG, STORE_BUY_CANCEL_POP_BTN1);
    public static readonly NoticeTexts MarketFailed = new(
        FAILED_BUY_MARKET_COMMON_ICON, FAILED_BUY_MARKET_COMMON_TITLE, FAILED_BUY_MARKET_COMMON_MSG1, FAILED_BUY_MARKET_COMMON_BTN1);
    public static readonly NoticeTexts PaymentNotAvailable = new(
        FAILED_IAP_APINOTIMPL_ICON, FAILED_IAP_APINOTIMPL_TITLE, FAILED_IAP_APINOTIMPL_MSG, FAILED_IAP_APINOTIMPL_BTN1);
    public static readonly NoticeTexts PurchaseLimitReached = new(
        STORE_BUY_EXCEEDED_NUMBER_POP_ICON, STORE_BUY_EXCEEDED_NUMBER_POP_TITLE, STORE_BUY_EXCEEDED_NUMBER_POP_MSG,
        STORE_BUY_EXCEEDED_NUMBER_POP_BTN1);
    public static readonly NoticeTexts StockSoldOut = new(STORE_BUY_FAILED_POP_ICON, STORE_SOLD_OUT, STORE_SOLD_OUT_MSG, COMMON_OK);
    public static readonly NoticeTexts PaymentDeferred = new(STORE_BUY_POP_ICON, NOTICE_POP_TITLE, STORE_PURCHASE_DEFERRED, COMMON_OK);
    public static readonly NoticeTexts PaymentCutOff = new(
        FAILED_IAP_CRITICAL_ERROR_POP_ICON, FAILED_IAP_CRITICAL_ERROR_POP_TITLE, FAILED_IAP_CRITICAL_ERROR_POP_MSG,
        FAILED_IAP_CRITICAL_ERROR_POP_BTN1);
}
