/*
 * Names the keys under which LocalePopupControl keeps its stock popups. Find turns such a key into
 * a Data, whose icon, title, messages and buttons are text codes that LocaleControl resolves in
 * the player's language; the LocaleControl.GetString that takes a LocaleType goes through Find and
 * returns one of those texts. LocalePopupControl.Open has to run first, because until then Find
 * gives null and GetString an empty text. Each value must equal the code of a LocalePopupData row.
 * The compiler can't check that, so a changed number silently asks for another popup or for none.
 */
namespace Glimmerix.Storage;

/// <summary>The numbers of the stock popups' texts, for <c>LocalePopupControl.Find</c>.</summary>
public static partial class PopupCodes
{
    /// <summary>
    /// Zero is a real key, so an int left at its default names this popup and can't stand for "no
    /// popup". Find has no special case for it and looks it up in the map like the other codes.
    /// </summary>
    public const int THEME_EXHCANGE_QUESTION = 0;
    public const int THEME_EXCHANGE_NO_MORE_THEME = 1;
    public const int THEME_EXCHANGE_NOT_ENOUGH = 2;
    public const int THEME_EXCHANGE_NO_GROUP = 3;
    public const int THEME_EXHCHANGE_SPECIAL_QUESTION = 4;
    public const int NOTICE_STARLEAGUE_START_ERROR = 5;

    public const int RETRY_CHALLENGE_SUCCEEDED = 6;
    public const int RETRY_CHALLENGE_FAILED = 7;
    public const int THEME_EXCHANGE_NO_AVAILABLE_THEME = 8;

    /// <summary>
    /// Two popups, each with a row of its own. The 2 is part of the name and not the index that
    /// GetMessage and GetButton take: that index picks a text inside one popup and starts at 0.
    /// </summary>
    public const int CHALLENGE_MISSION_GIVEUP = 9;
    public const int CHALLENGE_MISSION_GIVEUP2 = 10;

    /// <summary>
    /// The values are dictionary keys and not positions, so a number may be left out, as 14 is
    /// here. A loop from 12 to 15 would also ask Find for 14, which has no name in this group.
    /// </summary>
    public const int JUMPUP_INFO = 12;
    public const int JUMPUP_USE_TICKET = 13;
    public const int JUMPUP_PURCHASE_TICKET = 15;

    /// <summary>
    /// More AD_ codes follow at 150, 2200 and 2201, so a range test on the number can't tell
    /// whether a popup belongs to this group.
    /// </summary>
    public const int AD_LOBBY_MSG = 16;
    public const int AD_REWARD_MSG = 17;
    public const int AD_ERROR_MSG = 18;

    public const int MEMBERSHIP_PURCHASE = 19;
    public const int MEMBERSHIP_REWARD = 20;
    public const int PROFILE_PURCHASE_NONE = 21;
    public const int LOCK_CANNOT_ACTION = 22;

    public const int COLLECT_NORMAL_INFO = 23;
    public const int COLLECT_PREMIUM_INFO = 24;
    public const int COLLECT_NORMAL_CONFIRM = 25;
    public const int COLLECT_LACK_TICKET = 27;
    public const int COLLECT_LACK_INVENTORY2 = 28;
    /// <summary>
    /// The digit at the end of the name is no offset. The three confirmations are 29, 30 and 32,
    /// and COLLECT_PREMIUM_CONFIRM1 + 2 gives 31, which is COLLECT_LACK_DIAMOND. Name the constant
    /// that is meant instead of reckoning it.
    /// </summary>
    public const int COLLECT_PREMIUM_CONFIRM1 = 29;
    public const int COLLECT_PREMIUM_CONFIRM2 = 30;
    public const int COLLECT_LACK_DIAMOND = 31;
    public const int COLLECT_PREMIUM_CONFIRM3 = 32;

    public const int MISSION = 33;
    public const int MISSION_DAILY_CLEAR = 34;
    public const int MISSION_WEEKLY_DAILY_CLEAR = 35;
    public const int MISSION_WEEKLY_AD = 36;
    public const int MISSION_WEEKLY_CLEAR = 37;

    public const int GOOGLE_SIGN_OUT1 = 38;
    public const int GOOGLE_SIGN_OUT2 = 39;
    public const int GOOGLE_UNABLE_LEAVE = 40;
    public const int LOGOUT = 41;

    public const int LOGIN_ACCOUNT_NOT_NULL = 42;
    public const int LOGIN_TITLE = 45;
    public const int LOGIN_INFO = 46;
    public const int GOOGLE_SIGN_IN = 47;
    public const int LIMITED_PRODUCT_DONE = 48;
    public const int GOOGLE_FAILED_TO_CREATE = 49;
    public const int LOGIN_ACCOUNT_NOT_NULL2 = 50;
    public const int POPUPSTORE_NO_ITEM = 51;
    public const int AUTOEQUIP_CONFIRM = 52;
    public const int TITLE_DOWNLOAD_CONFIRM = 53;
    public const int MUSIC_DOWNLOAD_CONFIRM = 54;
    public const int ACCOUNT_CONNECT_FAIL = 55;
    public const int NO_TICKET_SELECT_CARD = 56;

    public const int CARD_SELL_BUNDLE = 57;
    public const int CARD_SELL_BUNDLE_CONFIRM = 58;
    public const int CARD_SELL_BUNDLE_SUCCESS = 59;
    public const int CARD_SELL_BUNDLE_NONE = 60;

    public const int BLUETOOTH_SETTING_CHECK_POPUP = 61;
    public const int BLUETOOTH_SETTING_CANCEL_POPUP = 62;

    /// <summary>
    /// Mission popups lie in three places: 33 to 37, 63 to 65 here, and 6058 at the end of the
    /// class.
    /// </summary>
    public const int MISSION_EVENT = 63;
    public const int MISSION_EVENT_DETAIL = 64;
    public const int MISSION_EVENT_DESC = 65;
    public const int ANNIVERSARY_SCORE_BONUS_POPUP = 68;
    public const int REHEARSAL_CAUTION_POPUP = 69;
    public const int EVENT_BANNER_TIMEOUT_POPUP = 70;
    public const int NOT_CORRECT_DAY = 71;

    public const int MY_RECORD_POPUP = 85;
    public const int MONTHLY_SCORE_ACHIEVEMENT_POPUP = 86;
    public const int WORLD_RECORD_POPUP = 88;
    public const int RECORD_ERROR_POPUP = 89;

    public const int LIVE_THEME_SELECT_GROUP_POPUP = 90;
    public const int LIVE_THEME_LEADER_CONFIRM_POPUP = 91;
    public const int LIVE_THEME_MY_CARD_POPUP = 92;
    public const int LIVE_THEME_EQUIP_CONFIRM_POPUP = 93;
    public const int LIVE_THEME_BACKGROUND_CONFIRM_POPUP = 94;
    public const int LIVE_THEME_BACKGROUND_PREVIEW_POPUP = 95;
    public const int LIVE_THEME_ERROR1_POPUP = 96;
    public const int MYLOBBY_STORE_ERROR_POPUP = 97;

    public const int LIVE_THEME_ITEM_DUPLICATE_POPUP = 98;
    public const int LIVE_PHOTO_LOAD_FAIL_POPUP = 99;
    public const int CARD_IS_UNAVAILABLE_POPUP = 100;

    public const int STAR_PASS_TIEM_OVER = 101;
    public const int STAR_PASS_BUY_TIEM_OVER = 102;
    public const int STAR_PSS_DAILY_MISSION_TIEM_OVER = 103;
    public const int NOT_EVENT = 105;
    public const int STAR_PASS_CHECK_BUY_TIER_POPUP = 106;
    public const int ANNIVERSARY_RP_BONUS_POPUP = 107;
    public const int AD_REMAINING_TIME_POPUP = 150;

    public const int SEQUENTIAL_LOGIN_WAIT_POPUP = 1000;
    public const int SEQUENTIAL_LOGIN_NOT_WAIT_POPUP = 1001;

    /// <summary>
    /// This group and the next one draw on the same run of numbers: 1002, 1005 and 1006 are here,
    /// while 1004 and 1007 are in the next. Two constants with the same value compile without
    /// complaint, so compare a new code with the whole class and not only with its neighbours.
    /// </summary>
    public const int APPLE_SIGN_IN_NEED_IOS13 = 1002;
    public const int APPLE_SIGN_IN_HELP = 1005;
    public const int APPLE_SIGN_FAILED = 1006;

    public const int QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE = 1004;
    public const int QUORVA_ACCOUNT_API_ERROR_TIMEOUT = 1007;
    public const int QUORVA_ACCOUNT_API_ERROR_INVALID_ID = 1008;
    public const int QUORVA_ACCOUNT_API_ERROR_INVALID_PW = 1009;
    public const int QUORVA_ACCOUNT_API_ERROR_INVALID_EMAIL = 1010;
    public const int QUORVA_ACCOUNT_API_ERROR_ALREADY_ID = 1011;
    public const int QUORVA_ACCOUNT_API_ERROR_ALREADY_EMAIL = 1012;
    public const int QUORVA_ACCOUNT_API_ERROR_NOT_CORRECT = 1013;
    public const int QUORVA_ACCOUNT_API_ERROR_RESEND_FAIL = 1014;
    public const int QUORVA_ACCOUNT_API_ERROR_VERIFY_FAIL = 1015;
    /// <summary>
    /// Related names stand together even where that breaks the numeric order: 1019 comes between
    /// 1015 and 1017. The last line of a group therefore need not hold its highest number.
    /// </summary>
    public const int QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED = 1019;
    public const int QUORVA_ACCOUNT_LOGIN_SUCCESS = 1017;
    public const int QUORVA_ACCOUNT_EMAIL_VERITYCODE_RESENDING = 1018;
    public const int PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES = 1020;

    public const int QUORVA_ACCOUNT_FIND_EMAIL = 1021;
    public const int QUORVA_ACCOUNT_FIND_PASSWORD = 1022;
    public const int QUORVA_ACCOUNT_NOT_CORRECT_CONVERSION_ACCOUNT = 1024;
    public const int QUORVA_ACCOUNT_NOT_FOUND_ACCOUNT = 1025;
    public const int QUORVA_ACCOUNT_INFO_UPDATE_SUCCESS = 1026;
    public const int QUORVA_ACCOUNT_NOT_FOUND_EMAIL = 1027;
    public const int QUORVA_ACCOUNT_NOT_VERIFIED_EMAIL = 1028;
    public const int QUORVA_ACCOUNT_NOTICE_REWARD = 1029;
    public const int QUORVA_ACCOUNT_CONVERSION_COMPLETE = 1030;
    public const int QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART = 1032;
    public const int QUORVA_ACCOUNT_CHANGED_REFRESH_TOKEN = 1034;
    public const int QUORVA_ACCOUNT_PASSWORD_RESIGN_SUCCESS = 1035;
    public const int QUORVA_ACCOUNT_PASSWORD_RESIGN_FAIL = 1036;
    public const int QUORVA_ACCOUNT_ALREADY_CONVERSION = 1037;
    public const int QUORVA_ACCOUNT_ALREADY_CONVERSION2 = 1038;
    public const int QUORVA_ACCOUNT_LOGIN_CONTINUE = 1039;
    public const int QUORVA_ACCOUNT_VERIFY_EMAILCODE_EXPIRED = 1040;

    public const int POINT_REWARD_TITLE_DETAIL = 2001;
    public const int POINT_REWARD_LOCALE_POPUP = 2002;

    /// <summary>
    /// The STORE_MYSTORE_ codes are 2101 to 2109 without 2105, and 2109 stands further down, after
    /// 2072. Look there too before taking the next number.
    /// </summary>
    public const int STORE_MYSTORE_HELP = 2101;
    public const int STORE_MYSTORE_PAID_RESET_TIME_OUT = 2102;
    public const int STORE_MYSTORE_PAID_RESET = 2103;
    public const int STORE_MYSTORE_ITEM_BUY_FAIL = 2104;
    public const int STORE_MYSTORE_SELL_TIME_END = 2106;
    public const int STORE_MYSTORE_FREE_RESET = 2107;
    public const int STORE_MYSTORE_FREE_RESET_FAIL = 2108;
    public const int MUSIC_INFO_POPUP = 2051;
    public const int THEME_EQUIP_POPUP = 2052;
    public const int ALL_UNEQUIP_CONFIRM = 2053;
    public const int FREE_CARD_PACK_POPUP = 2054;

    public const int USER_INFO_GET_FAIL_POPUP = 2055;
    public const int USER_CARDBOOK_INFO_GET_FAIL_POPUP = 2056;

    public const int INVENTORY_THEME_EQUIP_FAIL_POPUP = 2057;
    public const int INVENTORY_ALL_UNEQUIP_FAIL_POPUP = 2058;
    public const int INVENTORY_LOCK_FAIL_POPUP = 2059;
    public const int ALEADY_HAVE_ARTIST_PACK = 2060;

    public const int ARTIST_PACK_NOT_EXIST = 2061;
    public const int ARTIST_PACK_ONLY_EVENT_REWARD = 2062;
    public const int SPECIAL_ATTENDANCE_TIMEEND = 2063;
    public const int GET_EVENT_DATA_FAILED = 2064;

    public const int CARD_ZOOM_RESOURCE_ERROR_NEED_VIDEO = 2065;
    public const int CARD_ZOOM_RESOURCE_ERROR_NEED_PREVIEW = 2066;
    public const int CARD_RESOURCE_LOAD_FAIL_POPUP = 2067;
    public const int ARTISTPACK_IS_NONPURCHASABLE_POPUP = 2071;
    public const int LOBBYBG_IS_NONPURCHASABLE_POPUP = 2072;
    public const int STORE_MYSTORE_PAID_RESET_PAY_ZERO = 2109;

    public const int AD_FREE_PLAY_CONFIRM_POPUP = 2200;
    public const int AD_FREE_PLAY_NOT_AVAILABLE_POPUP = 2201;

    /// <summary>
    /// These thirteen codes fill 2202 to 2214 without a gap but aren't listed by number, so the
    /// next free number can't be read off the last line.
    /// </summary>
    public const int MUSIC_BATTLE_GET_INFO_FAILED_POPUP = 2209;
    public const int MUSIC_BATTLE_NOT_MATCH_DAY_POPUP = 2207;
    public const int MUSIC_BATTLE_NOT_OPEN_POPUP = 2206;
    public const int MUSIC_BATTLE_NOT_PLAY_TIME_POPUP = 2205;
    public const int MUSIC_BATTLE_EXCEED_PLAY_COUNT_POPUP = 2213;
    public const int MUSIC_BATTLE_END_SEASON_POPUP = 2204;
    public const int MUSIC_BATTLE_REWARD_INFO_POPUP = 2203;
    public const int MUSIC_BATTLE_REWARD_POPUP = 2202;
    public const int MUSIC_BATTLE_INFOMATION_POPUP = 2212;
    public const int MUSIC_BATTLE_RESULT_POPUP = 2208;
    /// <summary>
    /// Here the first button agrees and the second one closes the popup. Data.Texts doesn't look at
    /// the popup's code: when there is a second button text, it passes buttons[1] and then
    /// buttons[0] to NoticeTexts, for this popup as for the others. Whoever shows it must therefore
    /// read the two answers the other way round.
    /// </summary>
    public const int MUSIC_BATTLE_RESOURCE_DOWNLOAD_POPUP = 2210;
    public const int MUSIC_BATTLE_RANKING_REVERSAL_POPUP = 2211;
    public const int MUSIC_BATTLE_JUDGMENT_POPUP = 2214;

    public const int QR_CODE_COUPON_SUCCESS = 2500;
    public const int QR_CODE_COUPON_ALREADY_TAKE = 2501;
    public const int QR_CODE_COUPON_ERROR = 2502;
    /// <summary>
    /// The distance to the other codes costs nothing, since LocalePopupControl keeps its rows in a
    /// dictionary and not in an array indexed by code.
    /// </summary>
    public const int NOT_EXISTS_MISSION_POPUP = 6058;
}
