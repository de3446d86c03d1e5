/*
 * Gives names to row numbers of the text table and holds no text itself. LocaleControl.GetString
 * takes such a number and tries the opened table in the player's language, then that row's
 * English, then the packaged text. Every value here is above zero, so a number that neither table
 * has is passed to Missing.Note, and the caller gets an empty string. Several names may share one
 * number and so one row. Rows are also reached without these names, as by the codes in
 * LocalePopupData, so an unused name doesn't show that its row can go.
 */
namespace Glimmerix.Storage;

/// <summary>Texts that no code asks for by name. Some are in use all the same: tables call them by their numbers.</summary>
public static partial class LocaleCodes
{
    /// <summary>
    /// Only the number is fixed in code. What it leads to is read from the table at each call and
    /// can differ by language, and GetString gives an empty string, not null, where no table has
    /// it. Callers should test for empty.
    /// </summary>
    public const int MARKET_URL_APPSTORE = 201;
    public const int MUSIC_NAME_HEADER = 10400100;
    public const int ALBUM_NAME_HEADER = 10400101;
    public const int TRACK_NUMBER_HEADER = 10400102;
    public const int RELEASE_DATE_HEADER = 10400103;
    public const int MUSIC_TYPE_HEADER = 10400104;

    public const int DOWNLOAD_ZOOM_UP_RES_MSG_1 = 21004002;
    public const int LEAGUE_REWARDINFO_REWARD = 21700211;
    public const int AD_REWARD_SATISFIED = 21700215;
    public const int AD_REWARD_WILLCANCEL = 21700216;
    public const int AD_REWARD_ONEMORETIME = 21700217;
    public const int AD_REWARD_NOTICE = 21700218;
    public const int AD_REWARD_FAILED = 21700219;

    public const int LOBBY_BUTTON_SEASON_PASS_EVENT = 181412005;
    public const int LOBBY_BUTTON_ARENA_EVENT = 181412008;

    public const int MYLOBBY_NO_BG_TITLE = 181412009;
    public const int MYLOBBY_EDIT_OFF = 181412018;
    public const int MYLOBBY_BG_STORE_LIMITED = 181413010;
    public const int MYLOBBY_BG_STORE_EVENT = 181413011;
    /// <summary>
    /// An icon is looked up like a text: LocalePopupControl's Data.Icon passes its code to
    /// LocaleControl.GetString. The result is a string that follows the language and falls back to
    /// English, just as a title does.
    /// </summary>
    public const int STARPASS_ICON = 181450015;
    public const int STARPASS_POPUP_INAPP_MSG = 181450044;
    /// <summary>
    /// Icon, title and message simply count up here: 181460000, 181460001, 181460002. Many popups
    /// further down are numbered in steps of 1000 instead, so don't carry one scheme over to the
    /// other.
    /// </summary>
    public const int STARPASS_POPUP_INAPP_DETAIL_ICON = 181460000;
    public const int STARPASS_POPUP_INAPP_DETAIL_TITLE = 181460001;
    public const int STARPASS_POPUP_INAPP_DETAIL_MSG = 181460002;
    /// <summary>
    /// SETTING_POPUP_OK_TEXT and QUORVA_ACCOUNT_INFO_FIND_EMAIL_CONFIRM have this number too. A new
    /// wording in row 21600000 shows in all three places; to change only one of them, give it a row
    /// and a number of its own.
    /// </summary>
    public const int STARPASS_POPUP_DETAIL_BTN = 21600000;
    public const int HELP_FULL_IMAGE_STORE_LOBBY_BG = 26406001;

    public const int USERINFO_TITLE = 30300001;
    public const int USERINFO_TOTALSCORE = 30300002;
    public const int USERINFO_LEAGUE = 30300003;
    public const int USERINFO_GLIMMERIX = 30300004;
    public const int USERINFO_BESTCARDBOOK = 30300005;
    public const int USERINFO_WEEKLYTOP5 = 30300006;
    public const int USERINFO_REWARDINFO_BUTTON = 30300007;
    public const int USERINFO_CARDBOOK_BUTTON = 30300008;
    public const int USERINFO_NOSCORE = 30300009;
    public const int LOBBY_BUTTON_LEAGUE = 31015010;
    public const int LOBBY_BUTTON_MYLOBBY = 31015011;
    public const int MYCOLLECTION_TITLE_ICON = 31015015;
    public const int INFO_POP_TITLE_USER = 40102002;
    public const int INFO_POP_TEXT_LEADER_HEADER = 40103001;
    public const int INFO_POP_TEXT_EMBLEM_HEADER = 40103002;

    /// <summary>
    /// The group is kept together by name and not by number: this value and the next begin with
    /// 181101, while the lines around them begin with 40103. Search for the whole number when you
    /// look for a row.
    /// </summary>
    public const int INFO_POP_TEXT_CARD_BOOK_HEADER = 181101002;
    public const int INFO_POP_TEXT_GROUP_EMPTY = 181101004;
    public const int INFO_POP_TEXT_WEEKLY_TOP_HEADER = 40103003;
    public const int INFO_POP_TEXT_LOGIN_HEADER = 40103013;
    public const int LEAGUE_INFO_ARENA = 40103303;
    public const int WEEKLY_LEAGUE_TOTAL_SCORE = 40103306;

    public const int ARENA_LEAGUE_RANKING = 40103321;
    public const int ARENA_LEAGUE_MIC = 40103322;
    public const int ARENA_LEAGUE_RECEIVE = 40103323;
    public const int ARENA_LEAGUE_MIC_PRESENT = 40103324;
    public const int ARENA_LEAGUE_TOTAL_SCORE = 40103325;
    public const int ARENA_LEAGUE_TOP_8 = 40103327;
    public const int ARENA_LEAGUE_JOIN = 40103328;
    public const int ARENA_LEAGUE_ARENAINFO_DETAIL = 40103329;
    public const int ARENA_LEAGUE_ARENAINFO_DETAIL_2 = 40103330;
    public const int NO_RANKING = 40103331;

    public const int INFO_POP_TEXT_MUSIC_SORTING_HEADER = 40104030;
    /// <summary>
    /// On and off are two separate rows, so the caller picks the constant that fits the state, and
    /// a translation has to fill both.
    /// </summary>
    public const int INFO_POP_TEXT_MUSIC_SORTING_ON = 40104031;
    public const int INFO_POP_TEXT_MUSIC_SORTING_OFF = 40104032;

    /// <summary>
    /// The same row as STARPASS_POPUP_DETAIL_BTN. Constants of equal value can't both be case
    /// labels of one switch, because the compiler rejects the second as a duplicate.
    /// </summary>
    public const int SETTING_POPUP_OK_TEXT = 21600000;
    public const int NEW_INFO_POP_STATISTICS = 40103714;
    public const int NEW_INFO_POP_USED_CARD = 40103743;
    public const int INFO_POP_BTN_CHANGE_EMAIL = 40104004;
    public const int INFO_POP_BTN_CHANGE_PASSWORD = 40104005;
    public const int INFO_POP_BTN_ANOTHER_LOGIN = 40104006;
    public const int MUSIC_DOWNLOAD_SIZE = 40502002;

    public const int SELECT_PROFILE_POP_MSG = 40503001;
    /// <summary>
    /// The number runs one behind the tab in the name: tab 2 is 43003001 and tab 5 is 43003004, so
    /// tab n is 43003000 + n - 1. Adding n itself would fetch the next tab's text.
    /// </summary>
    public const int ARENA_POPUP_HELP_TAB2 = 43003001;
    public const int ARENA_POPUP_HELP_TAB3 = 43003002;
    public const int ARENA_POPUP_HELP_TAB4 = 43003003;
    public const int ARENA_POPUP_HELP_TAB5 = 43003004;
    public const int ARENA_WEEKLY_TOP_HEADE = 43003032;
    public const int ARENA_RANKING_REVERSAL_TITLE = 43003044;
    public const int ARENA_RANKING_REVERSAL_DETAIL = 43003045;
    public const int ARENA_CONNECTING_TEXT = 43003050;
    public const int ARENA_CONNECTABLE_TEXT = 43003051;
    public const int INVENTORY_MAIN_TEXT_BIRTHDAY = 50403001;
    public const int INVENTORY_MAIN_TEXT_DEBUT = 50403002;
    public const int INVENTORY_MAIN_TEXT_DEBUT_ALBUM = 50403003;

    /// <summary>
    /// The thousands digit goes with the part of the popup: 52011001 is the icon, 52012001 the
    /// title, 52013001 the message and 52014001 the first button. Many _POP_ groups below keep to
    /// this, but LocaleControl doesn't rely on it and uses the whole number as a key.
    /// </summary>
    public const int INTENSIFY_MISS_MATCH_PRICE_POP_ICON = 52011001;
    public const int INTENSIFY_MISS_MATCH_PRICE_POP_TITLE = 52012001;
    public const int INTENSIFY_MISS_MATCH_PRICE_POP_MSG = 52013001;
    public const int INTENSIFY_MISS_MATCH_PRICE_POP_BTN1 = 52014001;

    public const int STORE_POP_ICON = 60101001;
    public const int STORE_POP_TITLE = 60102001;
    /// <summary>
    /// The count in the name is added to 60403007: COUNT0 is 60403007 and COUNT1 is 60403008.
    /// </summary>
    public const int STORE_POP_TEXT_RECOMMEND_COUNT0 = 60403007;
    public const int STORE_POP_TEXT_RECOMMEND_COUNT1 = 60403008;
    /// <summary>
    /// A menu's number can't be reckoned from its place in the list. The first four run from
    /// 62503001 to 62503004, then come 62503009 and, from quite another range, 21700010.
    /// </summary>
    public const int STORE_POP_MENU_DIAMOND = 62503001;
    public const int STORE_POP_MENU_RHYTHM_POINT = 62503002;
    public const int STORE_POP_MENU_HEADPHONE = 62503003;
    public const int STORE_POP_MENU_CARD_PACK = 62503004;
    public const int STORE_POP_MENU_RECOMMEND = 62503009;
    public const int STORE_POP_MENU_SPECIAL = 21700010;

    public const int STORE_POP_TEXT_RECOMMEND_EMPTY = 62503014;
    public const int FAILED_IAP_POP_MSG_3RD = 60603003;
    public const int FAILED_IAP_APPSTORE_BAD_DATA = 60603004;
    public const int FAILED_IAP_APPSTORE_INVALID_RECEIPT = 60603005;
    public const int FAILED_IAP_APPSTORE_INVALID_SHARED_SECRET_KEY = 60603006;
    public const int FAILED_IAP_APPSTORE_INVALID_RECEIPT_SERVER = 60603007;
    public const int FAILED_IAP_APPSTORE_SUBSCRIPTION = 60603008;
    public const int FAILED_IAP_APPSTORE_BAD_JSON = 60603009;
    public const int FAILED_IAP_GOOGLEPLAY_ALREADY_OWN = 60603011;

    public const int SUCCESS_GIFT_POP_ICON = 62001001;
    public const int FAILED_IAP_RETRY_POP_ICON = 62441001;
    public const int FAILED_IAP_RETRY_POP_TITLE = 62442001;
    public const int FAILED_IAP_RETRY_POP_MSG1 = 62443001;
    /// <summary>
    /// Names count buttons from 1, but Data.GetButton counts from 0. BTN1 would be at index 0 of a
    /// popup's buttons and BTN2 at index 1.
    /// </summary>
    public const int FAILED_IAP_RETRY_POP_BTN1 = 62444001;
    public const int FAILED_IAP_RETRY_POP_BTN2 = 62444002;
    public const int FAILED_IAP_CHANNEL_ICON = 62601001;
    public const int FAILED_IAP_CHANNEL_TITLE = 62602001;
    public const int FAILED_IAP_CHANNEL_MSG1 = 62603001;
    public const int FAILED_IAP_CHANNEL_BTN1 = 62604001;

    public const int MUSIC_RANKING_POP_ICON = 80401001;
    public const int MUSIC_RANKING_POP_TITLE = 80402001;
    public const int MUSIC_RANKING_POP_BTN1 = 80404001;
    public const int RECORD_ACHIEVEMENT_TEXT = 100102012;
    public const int RECORD_MONTHLY_ACHIEVEMENT_FORM = 100102013;

    public const int WORLD_RECORD_DESCRIPTION = 100102015;
    public const int WORLD_RECORD_TOP_REWARD_TEXT = 100102017;
    public const int WORLD_RECORD_MIN_SCORE_TEXT = 100102018;
    public const int WORLD_RECORD_NONE_SIGN = 100102021;
    public const int MY_RECORD_NONE_TEXT = 100102022;
    /// <summary>
    /// The number of a text like the rest, not the result of a division. It has to go through
    /// GetString before it is shown.
    /// </summary>
    public const int ONE_DIVIDE_TWO = 100102034;
    public const int LOBBY_COLLECT_BUTTON_TEXT = 30204006;
    public const int SIGN_UP_NEW_POP_MSG = 110403004;
    public const int SIGN_UP_NEW_POP_BTN1 = 110404001;
    public const int SIGN_UP_NEW_POP_BTN2 = 110404002;
    public const int SIGN_UP_FAIL_POP_MSG2 = 110803002;
    public const int SIGN_UP_FAIL_POP_BTN2 = 110804002;
    public const int SIGN_UP_FAIL_POP_BTN3 = 110804003;

    public const int ANOTHER_LOGIN_POP_ICON = 111601001;
    public const int ANOTHER_LOGIN_POP_BTN1 = 111604001;
    public const int NET_FAILED_POP_BTN2 = 121304002;
    public const int NET_FAILED_POP_BTN3 = 121304003;

    public const int FAILED_IAP_NOTIMPL_ICON = 123301001;
    public const int FAILED_IAP_NOTIMPL_MSG = 123303001;

    public const int NET_RESTART_POP_ICON = 124301001;
    public const int NET_RESTART_POP_TITLE = 124302001;
    public const int NET_RESTART_POP_BTN1 = 124304001;

    public const int LOGIN_SESSION_EXPIRED_POP_ICON = 126121001;
    public const int LOGIN_SESSION_EXPIRED_POP_TITLE = 126122001;
    public const int LOGIN_SESSION_EXPIRED_POP_MSG1 = 126123001;
    public const int LOGIN_SESSION_EXPIRED_POP_BTN1 = 126124001;

    public const int SPECIAL_STORE_POP_ICON = 127211001;
    public const int SPECIAL_STORE_POP_BTN1 = 127214001;
    /// <summary>
    /// The warning's numbers lie 10000 above those of the plain popup: icon 127211001 becomes
    /// 127221001, and button 127214001 becomes 127224001. They are separate rows, so an edit to one
    /// popup leaves the other as it is.
    /// </summary>
    public const int SPECIAL_STORE_WARNING_POP_ICON = 127221001;
    public const int SPECIAL_STORE_WARNING_POP_TITLE = 127222001;
    public const int SPECIAL_STORE_WARNING_POP_MSG1 = 127223001;
    public const int SPECIAL_STORE_WARNING_POP_MSG2 = 127223002;
    public const int SPECIAL_STORE_WARNING_POP_BTN1 = 127224001;
    public const int SPECIAL_STORE_WARNING_POP_BTN2 = 127224002;
    public const int STORE_TO_BE_CONTINUE_POP_TITLE = 150002001;
    public const int STORE_TO_BE_CONTINUE_POP_MSG = 150003001;
    public const int STORE_TO_BE_CONTINUE_POP_BTN1 = 150004001;

    public const int CARD_BOOK_COMING_SOON_POP_ICON = 180201001;
    public const int CARD_BOOK_COMING_SOON_POP_TITLE = 180202001;
    public const int CARD_BOOK_COMING_SOON_POP_MSG = 180203001;
    public const int CARD_BOOK_COMING_SOON_POP_BTN1 = 180204001;

    public const int POLICY_TEXT = 200103008;

    public const int STORE_POP_TEXT_QUORVA_EMPTY = 21700011;
    public const int SPECIAL_STORE_HAVE_COUNT = 21700012;
    /// <summary>
    /// Title and message are 21700326 and 21700331 here, so the step of 1000 between the parts of a
    /// popup doesn't hold for this one.
    /// </summary>
    public const int COLLECT_POP_TITLE = 21700326;
    public const int COLLECT_POP_MESSAGE = 21700331;
    public const int COLLECT_EVENT_NONE = 21700321;
    public const int MISSION_REMAIN_TIME = 70003003;
    public const int LOGOUT_REGULAR = 114004014;
    public const int QUORVA_ACCOUNT_VERIFY_REGULAR_MEMBER_TITLE = 114004302;
    public const int QUORVA_ACCOUNT_VERIFY_REGULAR_MEMBER_CONTENT = 114004303;
    public const int QUORVA_ACCOUNT_VERIFY_REGULAR_MEMBER_EMAIL = 114004304;
    public const int QUORVA_ACCOUNT_PASSWORD = 114004305;
    public const int QUORVA_ACCOUNT_ID = 114004336;
    public const int QUORVA_ACCOUNT_PASSWORD_CONFIRM = 114004337;
    public const int QUORVA_ACCOUNT_PASSWORD_DEFAULT_TEXT = 114004339;
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_TITLE = 114004351;
    /// <summary>
    /// Shares row 114004304 with QUORVA_ACCOUNT_VERIFY_REGULAR_MEMBER_EMAIL, so its wording has to
    /// suit both places.
    /// </summary>
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_HEADER = 114004304;
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_CALCEL = 114004349;
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_DEFAULT = 114004353;
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_CONFIRM = 21600000;
    public const int QUORVA_ACCOUNT_FORGOT_ID_PW = 114004382;
    public const int PERMISSION_ACCEPT_POPUP_MESSAGE = 120803002;
    public const int PERMISSION_ACCEPT_IOS_PHOTO_MSG = 120803013;
    public const int SELECT_CARD_LOCK_OPEN_DAYS = 21704004;
    public const int SELECT_CARD_ARTIST_NAME = 21704020;
    public const int SELECT_CARD_GROUP_NAME = 21704021;
    public const int SELECT_CARD_SELECT_NAME = 21704022;
    public const int INVENTORY_SELL_BTN = 50603014;

    public const int INVENTORY_SORT = 40104018;
    public const int INVENTORY_SORT_ALPHABET = 40104019;
    public const int INVENTORY_SORT_DEBUT = 40104020;

    /// <summary>
    /// The lists are set apart by hundreds: 120805000 to 120805005 here, the music filters from
    /// 120805100, the GROUP_ names from 120805200 and 120805300, and the FAVORITE_ names from
    /// 120805402 and 120805502. A new entry should stay within its own hundred.
    /// </summary>
    public const int MUSIC_NEW_SONG = 120805000;
    public const int MUSIC_DIFFICULTY_ASC = 120805001;
    public const int MUSIC_DIFFICULTY_DESC = 120805002;
    public const int MUSIC_MUSIC_TYPE = 120805003;
    public const int MUSIC_RELEASE_DATE = 120805004;
    public const int MUSIC_ALPHABET = 120805005;
    public const int MUSIC_FILTER_SOLO = 120805100;
    public const int MUSIC_FILTER_GROUP = 120805101;
    public const int MUSIC_FILTER_MY_FAVORITE = 120805102;
    public const int MUSIC_FILTER_WORLD_WEEKLY = 120805103;
    public const int MUSIC_FILTER_BONUS = 120805104;

    public const int GROUP_ALPHABET = 120805200;
    public const int GROUP_DEBUT_DATE = 120805201;
    public const int GROUP_FILTER_SOLO = 120805300;
    public const int GROUP_FILTER_GROUP = 120805301;
    public const int FAVORITE_WEEKLY = 120805402;
    public const int FAVORITE_RANKING = 120805403;
    public const int FAVORITE_OK = 120805502;
    public const int FAVORITE_CANCEL = 120805503;
    public const int INFO_FAVORITE_HOT = 120807400;
    public const int INFO_FAVORITE_POPULAR = 120807401;
    public const int REHEARSAL_SETTING_STANDARD = 52015001;
    public const int REHEARSAL_SETTING_POPUP_BIRTHDAY_DEC = 52015021;

    public const int LOBBY_NEWS_EVENT_BANNER_COMMENT_TEXT = 21705000;
    public const int LOBBY_NEWS_EVENT_BANNER_BUTTON_TEXT = 21705001;

    public const int ARENA_POPUP_ICON = 43003040;
    public const int ARENA_RANKING = 43003009;
    public const int ARENA_JOIN_CONDITION_COIN = 43003020;
    public const int ARENA_JOIN_CONDITION_MIC = 43003021;
    public const int ARENA_JOIN_ENTER = 43003023;
    /// <summary>
    /// This and the next number come from the 40404 range and not from 43003 like the lines above,
    /// so a search through the arena numbers misses them.
    /// </summary>
    public const int ARENA_JOIN_CANCLE = 40404105;
    public const int ARENA_JOIN_OK = 40404106;
    public const int ICON_AD_UNABLE_WATCH = 21700230;
    public const int ICON_AD_REMAINING_TIME = 21700231;
    public const int TOTAL_THEME_BONUS_BUFF = 181414013;

    public const int SELECT_MUSIC_EASY_TEXT = 181415007;
    public const int SELECT_MUSIC_NORMAL_TEXT = 181415008;
    public const int SELECT_MUSIC_HARD_TEXT = 181415009;
    /// <summary>
    /// The number at the end of the name is a count and not an offset. Counts of 1, 5, 10 and 30
    /// have the rows 181600016 to 181600019, and the NORMAL packs follow in the same order, each 4
    /// higher. A count of 10 therefore needs position 2 in that list: 181600016 + 2 = 181600018.
    /// </summary>
    public const int MYSTORE_CARD_PACK_PREMIUM_1 = 181600016;
    public const int MYSTORE_CARD_PACK_PREMIUM_5 = 181600017;
    public const int MYSTORE_CARD_PACK_PREMIUM_10 = 181600018;
    public const int MYSTORE_CARD_PACK_PREMIUM_30 = 181600019;
    public const int MYSTORE_CARD_PACK_NORMAL_1 = 181600020;
    public const int MYSTORE_CARD_PACK_NORMAL_5 = 181600021;
    public const int MYSTORE_CARD_PACK_NORMAL_10 = 181600022;
    public const int MYSTORE_CARD_PACK_NORMAL_30 = 181600023;
    public const int MYSTORE_CARD_R = 181600024;
    public const int MYSTORE_CARD_S = 181600025;
    public const int MYSTORE_CARD_A = 181600026;
    public const int MYSTORE_CARD_B = 181600027;
    public const int MYSTORE_CARD_C = 181600028;
    /// <summary>
    /// Here the amounts fall while the numbers rise: 100 is 181600029 and 10 is 181600033. Code
    /// that steps through the rows meets the largest amount first.
    /// </summary>
    public const int MYSTORE_CARD_MATERIAL_100 = 181600029;
    public const int MYSTORE_CARD_MATERIAL_70 = 181600030;
    public const int MYSTORE_CARD_MATERIAL_50 = 181600031;
    public const int MYSTORE_CARD_MATERIAL_30 = 181600032;
    public const int MYSTORE_CARD_MATERIAL_10 = 181600033;
    public const int MYSTORE_CARD_THEME_DESC_LIMITED = 181600035;
    public const int MYSTORE_CARD_THEME_DESC_NORMAL = 181600036;

    /// <summary>
    /// These small values look like popup codes, and both are plain ints, so the compiler doesn't
    /// catch a mix-up. A text number belongs in GetString(int); the overload with a LocaleType
    /// would take 304 as the key of a popup.
    /// </summary>
    public const int PREMIUM_PACK = 304;
    public const int PRISMPACK = 309;
    public const int PRISMCARD = 311;
    public const int MIC0 = 318;
    public const int ARENACOIN = 319;

    public const int LE_PREMIUM_PACK = 325;
    public const int LE_PREMIUM_PACK_5 = 326;
    public const int LE_PREMIUM_PACK_10 = 327;
    public const int LE_PREMIUM_PACK_30 = 328;
    public const int MONTHLY_SCORE_SUCCESS_COUNT = 40103037;
    public const int POPUP_REWARD_TEXT = 40103020;
    /// <summary>
    /// A different row from USERINFO_LEAGUE, which is 30300003. The USERINFO_ and USER_INFO_POPUP_
    /// names are close but share no numbers, so an edit to one set doesn't reach the other.
    /// </summary>
    public const int USER_INFO_POPUP_LEAGUE_TEXT = 40103041;
    public const int USER_INFO_POPUP_GLIMMERIX_TEXT = 40103042;
    public const int USER_INFO_POPUP_BEST_CARDBOOK_TEXT = 40103043;
    public const int USER_INFO_POPUP_CARDBOOK_TEXT = 40103044;
    public const int WEEKLY_LEAGUE_NO_RESET_TEXT = 40103063;
    public const int USER_INFO_NO_ALBUM_TEXT = 40103064;

    public const int PLAYTIME_ATTENDANCE_TITLE = 40103206;
    public const int PLAYTIME_ATTENDANCE_DESC = 40103207;
    public const int POPUP_USER_INFO_ARENA_ENTER_STATE_TEXT = 40103216;
    /// <summary>
    /// Only POP against PAY tells this name from the next, yet the rows differ: 43003014 and
    /// 40103610. Check which one is meant before changing either text.
    /// </summary>
    public const int STORE_BUY_FAILED_POP_MSG_ARENA_COIN = 43003014;
    public const int STORE_BUY_FAILED_PAY_MSG_ARENA_COIN = 40103610;
    public const int MUSIC_BATTLE_MATCH_CANCEL_TITLE_TEXT = 185000701;
    public const int MUSIC_BATTLE_MATCH_FAIL_TITLE_TEXT = 185000901;

    /// <summary>
    /// The number of a single text. PopupCodes.ANNIVERSARY_RP_BONUS_POPUP, which is 107, names a
    /// whole popup and goes to LocalePopupControl.Find instead.
    /// </summary>
    public const int ANNIVERSARY_RP_BONUS_TEXT = 120807152;
}
