/*
 * Gives compile-time names to the integer keys that pick out the game's texts, including entries
 * named as icons, so that callers need not carry bare numbers. It holds no logic, state or order
 * of calls: a caller hands over a constant, and the number alone decides which text is meant. A
 * number must therefore change together with the text data it points to, while a name can change
 * with its callers. Neighbours often follow a numbering habit, but many blocks borrow numbers from
 * distant ranges, so read a value before computing one. As constants, the values are copied into
 * the code that uses them, and an assembly that uses them keeps the old number until it is
 * rebuilt.
 */
namespace Glimmerix.Storage;

/// <summary>The numbers of the texts, for <c>Say</c> and <c>Fill</c>. One text may have several names.</summary>
public static partial class LocaleCodes
{
    /// <summary>
    /// QUORVA_ACCOUNT_OK and POINT_REWARD_ITEM_DETAIL_BUTTON carry this same 21600000. Rewording
    /// the text behind it changes all three, while giving this constant another number leaves the
    /// other two where they were. To give one button its own wording, give that one name a new
    /// number.
    /// </summary>
    public const int COMMON_OK = 21600000;
    /// <summary>
    /// QUORVA_ACCOUNT_INFO_FIND_CANCEL has this number too. The numbers just after it are not free
    /// for more common words: 21600002 is STORE_BUY_FAILED_POP_MSG_QUORVA_COIN and 21600004 is
    /// CLEARDATA_CLEAR_TEXT.
    /// </summary>
    public const int COMMON_CANCEL = 21600001;
    /// <summary>
    /// At 15 this is the lowest number in the list, far from the other reward texts, so a search by
    /// number range around those will not find it.
    /// </summary>
    public const int REWARD_OBTAINED_MESSAGE = 15;

    /// <summary>
    /// The support and no-browser texts run from 200110100 to 200110104. The same leading digits
    /// serve the account screens lower down, from QUORVA_ACCOUNT_PRIVACY_POLICY at 200110005 to
    /// QUORVA_ACCOUNT_WEB_SIGN_UP_CANCEL at 200110012, so check both places before taking a new
    /// number here.
    /// </summary>
    public const int SUPPORT_EMAIL_TITLE = 200110100;
    public const int SUPPORT_EMAIL_BODY = 200110101;
    public const int SUPPORT_EMAIL_COPIED = 200110102;
    public const int NO_BROWSER_TITLE = 200110103;
    public const int NO_BROWSER_MSG = 200110104;

    /// <summary>
    /// Start-up texts take the short numbers 101 to 107 in the order written, except
    /// FIRST_DOWNLOAD_SIZE_MSG, which stands between 102 and 103 in the list but is 510005311.
    /// Stepping from one name to the next by adding one breaks at that line.
    /// </summary>
    public const int FIRST_DOWNLOAD_PLEASE_WAIT = 101;
    public const int FIRST_DOWNLOAD_MSG = 102;
    public const int FIRST_DOWNLOAD_SIZE_MSG = 510005311;
    public const int LOADING_MSG = 103;
    public const int UPDATING_MSG = 104;
    public const int TITLE_START_BTN = 105;
    public const int TITLE_DOWNLOAD_BTN = 106;
    public const int TITLE_MAIN_LINE = 107;

    /// <summary>
    /// Every number from 101 to 119 is already taken by this block and the one above. That leaves
    /// no gap for a further start-up error: SERVER_HELD_MSG and PLAYERS_DAMAGED_MSG stand at 178
    /// and 179 instead.
    /// </summary>
    public const int GAME_CANNOT_RUN = 108;
    public const int WINDOW_CANNOT_OPEN = 109;
    public const int FONT_MISSING = 119;
    public const int SERVER_CANNOT_START_MSG = 110;
    public const int SERVER_CANNOT_START_BTN = 111;
    public const int SERVER_DATE_MSG = 115;
    /// <summary>
    /// The title of the server start failure is 116, while its message is 110 and its button 111.
    /// The three are not neighbours, and 112, which follows the button, is the title for device
    /// storage.
    /// </summary>
    public const int SERVER_CANNOT_START_TITLE = 116;
    public const int GAME_HANGS = 117;
    public const int SERVER_SILENT_MSG = 118;
    public const int SERVER_HELD_MSG = 178;
    public const int PLAYERS_DAMAGED_MSG = 179;
    /// <summary>
    /// One title serves two messages: 113 for storage that was lost and 114 for data that was not
    /// saved. A change to the title's wording has to suit both cases.
    /// </summary>
    public const int DEVICE_STORAGE_TITLE = 112;
    public const int DEVICE_STORAGE_LOST_MSG = 113;
    public const int DEVICE_STORAGE_UNSAVED_MSG = 114;

    /// <summary>
    /// Like the rest, this is the number of a text and not the address itself. Code that wants to
    /// open the page has to fetch the text for 202 first.
    /// </summary>
    public const int MARKET_URL_GOOGLEPLAY = 202;
    /// <summary>
    /// The zero in this name matches the last digit of the number, whereas HELP_MENU_0 ends in 1.
    /// An offset that works from one of these bases is one out when used with the other.
    /// </summary>
    public const int MUSIC_GENRE_0 = 10400000;

    /// <summary>
    /// The name's digit is the last digit of the number, so theme n is 10600100 + n for n from 1 to
    /// 3. The league names further down use the same 10600 digits, starting at 10600216.
    /// </summary>
    public const int THEME_RAVE_1 = 10600101;
    public const int THEME_RAVE_2 = 10600102;
    public const int THEME_RAVE_3 = 10600103;

    /// <summary>
    /// Fifteen numbers in a row, three divisions to each of five leagues. With the league counted
    /// from 0 and the division from 1, the number is 10600216 + league * 3 + division - 1. Gold,
    /// division 2, gives 10600216 + 6 + 1 = 10600223, which is NAME_OF_GOLD2.
    /// </summary>
    public const int NAME_OF_BRONZE1 = 10600216;
    public const int NAME_OF_BRONZE2 = 10600217;
    public const int NAME_OF_BRONZE3 = 10600218;
    public const int NAME_OF_SILVER1 = 10600219;
    public const int NAME_OF_SILVER2 = 10600220;
    public const int NAME_OF_SILVER3 = 10600221;
    public const int NAME_OF_GOLD1 = 10600222;
    public const int NAME_OF_GOLD2 = 10600223;
    public const int NAME_OF_GOLD3 = 10600224;
    public const int NAME_OF_PLETINUM1 = 10600225;
    public const int NAME_OF_PLETINUM2 = 10600226;
    public const int NAME_OF_PLETINUM3 = 10600227;
    public const int NAME_OF_MASTER1 = 10600228;
    public const int NAME_OF_MASTER2 = 10600229;
    public const int NAME_OF_MASTER3 = 10600230;
    /// <summary>
    /// This sits right after the last division. A league index of 5, one too high, would give
    /// 10600216 + 15 = 10600231 and so show this text in place of a league name. Keep the index
    /// within 0 to 4.
    /// </summary>
    public const int NAME_OF_LEAGUEINFO = 10600231;
    /// <summary>
    /// League names without a division have a run of their own: 10600232 + league, with bronze as
    /// 0. NAME_OF_PLETINUM is league 3, hence 10600235. Dropping the division from a name like
    /// NAME_OF_GOLD2 means switching to this base, not subtracting from the other number.
    /// </summary>
    public const int NAME_OF_BRONZE = 10600232;
    public const int NAME_OF_SILVER = 10600233;
    public const int NAME_OF_GOLD = 10600234;
    public const int NAME_OF_PLETINUM = 10600235;
    public const int NAME_OF_MASTER = 10600236;
    /// <summary>
    /// INVENTORY_SUMMARY_VOCAL and the two after it keep the same order, vocal, dance, rhythm, but
    /// from 51003001. One index from 0 to 2 fits both runs, yet the texts are separate, so
    /// rewording one run leaves the other as it was.
    /// </summary>
    public const int VOCAL = 10700001;
    public const int DANCE = 10700002;
    public const int RHYTHM = 10700003;

    /// <summary>
    /// These gifts share the leading 10700 with the three skills above and with QUORVA_UNLINK_TITLE
    /// at 10700140. The jumps from 119 to 125 to 134 follow no step, so each number has to be
    /// looked up.
    /// </summary>
    public const int STORE_GIFT_RP = 10700119;
    public const int STORE_GIFT_HEADPHONE = 10700125;
    public const int PREMIUM_GIFT_CARD_PACK = 10700134;

    /// <summary>
    /// Here is the habit that many popups below follow: icon, title, message and button differ by
    /// 1000 each, as in 20101001, 20102001, 20103001 and 20104001. All four are plain integers, so
    /// the compiler will not notice a title passed where a message belongs.
    /// </summary>
    public const int NEW_GAME_WELCOME_POP_ICON = 20101001;
    public const int NEW_GAME_WELCOME_POP_TITLE = 20102001;
    public const int NEW_GAME_WELCOME_POP_MSG = 20103001;
    public const int NEW_GAME_WELCOME_POP_BTN1 = 20104001;

    /// <summary>
    /// Variants within a part count up in the last digit: the second message is 20803002 and the
    /// second button 20804002. The step of 1000 between icon, title, message and button stays the
    /// same.
    /// </summary>
    public const int ACCOUNT_CONFIRM_POP_ICON = 20801001;
    public const int ACCOUNT_CONFIRM_POP_TITLE = 20802001;
    public const int ACCOUNT_CONFIRM_POP_MSG = 20803001;
    public const int ACCOUNT_CONFIRM_POP_MSG_LOGIN_SNS = 20803002;
    public const int ACCOUNT_CONFIRM_POP_BTN1 = 20804001;
    public const int ACCOUNT_CONFIRM_POP_BTN2 = 20804002;
    /// <summary>
    /// The number just before these two, 619000001, is BLUETOOTH_SETTING_UNIT. The 619 range is
    /// thus shared by unrelated screens, and counting down from the title does not reach a tutorial
    /// icon.
    /// </summary>
    public const int TUTORIAL_STEP_FAILED_TITLE = 619000002;
    public const int TUTORIAL_STEP_FAILED_MSG = 619000003;

    /// <summary>
    /// The confirmation uses 209 as its leading digits and the nickname entry popup 210. The
    /// confirmation has two messages and two buttons, the entry one of each, so adding 100000 to
    /// MSG2 or BTN2 leads to a number without a name here.
    /// </summary>
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_ICON = 20901001;
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_TITLE = 20902001;
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_MSG1 = 20903001;
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_MSG2 = 20903002;
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_BTN1 = 20904001;
    public const int NEW_GAME_NICKNAME_CONFIRM_POP_BTN2 = 20904002;
    public const int NEW_GAME_NICKNAME_POP_ICON = 21001001;
    public const int NEW_GAME_NICKNAME_POP_TITLE = 21002001;
    public const int NEW_GAME_NICKNAME_POP_MSG = 21003001;
    public const int NEW_GAME_NICKNAME_POP_BTN1 = 21004001;

    /// <summary>
    /// This popup goes on in the button range of the nickname popup, whose BTN1 is 21004001. Title,
    /// OK, cancel and message are therefore neighbours, 21004003 to 21004006, and not 1000 apart.
    /// The digits alone do not tell which screen a text belongs to.
    /// </summary>
    public const int DOWNLOAD_ZOOM_UP_RES_TITLE = 21004003;
    public const int DOWNLOAD_ZOOM_UP_RES_BTN_OK = 21004004;
    /// <summary>
    /// POINT_REWARD_CANCEL has this number as well, so the download question and the point reward
    /// show one and the same cancel text. Wording that mentions the download would turn up on the
    /// reward too.
    /// </summary>
    public const int DOWNLOAD_ZOOM_UP_RES_BTN_CANCEL = 21004005;
    public const int DOWNLOAD_ZOOM_UP_RES_MSG_2 = 21004006;

    /// <summary>
    /// The menu entry n is 20905001 + n for n from 0 to 6: entry 3 gives 20905004, HELP_MENU_3.
    /// Entry 7 would give 20905008, which has no name here. The next-page text is set apart at
    /// 20905101, so it is not reached by counting on.
    /// </summary>
    public const int HELP_MENU_0 = 20905001;
    public const int HELP_MENU_1 = 20905002;
    public const int HELP_MENU_2 = 20905003;
    public const int HELP_MENU_3 = 20905004;
    public const int HELP_MENU_4 = 20905005;
    public const int HELP_MENU_5 = 20905006;
    public const int HELP_MENU_6 = 20905007;
    public const int HELP_NEXT_PAGE = 20905101;

    /// <summary>
    /// The question and its completion notice form one run, 21700024 to 21700029: icon, title,
    /// message, OK, then message and OK for the finished case. The run cannot grow, because
    /// 21700030 is STARLEAGUE_REWARD_ICON.
    /// </summary>
    public const int CLEARDATA_ICON = 21700024;
    public const int CLEARDATA_TITLE = 21700025;
    public const int CLEARDATA_MSG = 21700026;
    public const int CLEARDATA_OK = 21700027;
    public const int CLEARDATA_COMPLETE_MSG = 21700028;
    public const int CLEARDATA_COMPLETE_OK = 21700029;
    /// <summary>
    /// This is 21709030, with a 9 where the neighbours have a 0. Counting on from
    /// CLEARDATA_COMPLETE_OK would give 21700030, the star league icon, so the number must be
    /// copied as it stands.
    /// </summary>
    public const int CLEARDATA_FAILED_MSG = 21709030;
    public const int CLEARDATA_CLEAR_TEXT = 21600004;

    /// <summary>
    /// Star league texts are numbered in the order of this list rather than by popup. The song
    /// change, for example, has its title at 21700035, message at 21700038, OK at 21700053 and
    /// button at 21700054. The numbers 21700039 and 21700050 are skipped, so no offset leads
    /// reliably from a title to its message.
    /// </summary>
    public const int STARLEAGUE_REWARD_ICON = 21700030;
    public const int STARLEAGUE_REWARD_TITLE = 21700031;
    public const int STARLEAGUE_REWARD_MSG = 21700032;
    public const int STARLEAGUE_REWARD_OK = 21700033;
    public const int STARLEAGUE_ICON = 21700034;
    public const int STARLEAGUE_CHANGE_MUSIC_TITLE = 21700035;
    public const int STARLEAGUE_PLAY_FEE_MSG = 21700036;
    public const int STARLEAGUE_PLAY_FEE_OK = 21700037;
    public const int STARLEAGUE_CHANGE_MUSIC_MSG = 21700038;
    public const int STARLEAGUE_TITLE = 21700040;
    public const int STARLEAGUE_INFO_MSG = 21700041;
    public const int STARLEAGUE_INFO_OK = 21700042;
    public const int STARLEAGUE_OVER_DAY_MSG = 21700043;
    public const int STARLEAGUE_OVER_DAY_OK = 21700044;
    public const int STARLEAGUE_CANNOT_CHANGE_MSG = 21700045;
    public const int STARLEAGUE_CANNOT_CHANGE_OK = 21700046;
    public const int STARLEAGUE_WEEK_REWARD_ICON = 21700047;
    public const int STARLEAGUE_WEEK_REWARD_TITLE = 21700048;
    public const int STARLEAGUE_WEEK_REWARD_OK = 21700049;
    public const int STARLEAGUE_WEEK_RANKING_TITLE = 21700051;
    public const int STARLEAGUE_WEEK_RANKING_OK = 21700052;
    public const int STARLEAGUE_CHANGE_MUSIC_OK = 21700053;
    public const int STARLEAGUE_CHANGE_MUSIC_BUTTON = 21700054;
    public const int STARLEAGUE_NEW_DAY = 21700055;

    /// <summary>
    /// The icon stands second in the list but has the highest number, 21700213. Title, league and
    /// average are 208 to 210, the bonus is 212, and 211 has no name here.
    /// </summary>
    public const int LEAGUE_REWARDINFO_TITLE = 21700208;
    public const int LEAGUE_REWARDINFO_ICON = 21700213;
    public const int LEAGUE_REWARDINFO_LEAGUE = 21700209;
    public const int LEAGUE_REWARDINFO_AVERAGE = 21700210;
    public const int LEAGUE_REWARDINFO_BONUS = 21700212;

    /// <summary>
    /// Title, button, icon and the get-more text fill 21700220 to 21700223, in that order and not
    /// in the order written. The next number, 21700224, belongs to GOOGLE_FAMILY_POLICY_TEXT, so a
    /// further advert reward text needs a number elsewhere.
    /// </summary>
    public const int AD_REWARD_ICON = 21700222;
    public const int AD_REWARD_TITLE = 21700220;
    public const int AD_REWARD_BUTTON = 21700221;
    public const int AD_REWARD_GETMORE = 21700223;
    /// <summary>
    /// OFFERWALL_TITLE takes 629000103 in the middle of the advert texts, between the two watching
    /// notices and the consent question. The consent part is title, message, allow, deny, from 104
    /// to 107. The share buttons use the same 629 range at 629000001 to 629000004.
    /// </summary>
    public const int ADVERT_KEEP_WATCHING = 629000101;
    public const int ADVERT_WATCHED = 629000102;
    public const int OFFERWALL_TITLE = 629000103;
    public const int ADVERT_CONSENT_TITLE = 629000104;
    public const int ADVERT_CONSENT_MESSAGE = 629000105;
    public const int ADVERT_CONSENT_ALLOW = 629000106;
    public const int ADVERT_CONSENT_DENY = 629000107;

    /// <summary>
    /// Picture n of the help is not numbered in the order of this list: the card book is 25506001
    /// and the probability page 25606001, though written the other way round. Choose by name when
    /// adding or moving a page.
    /// </summary>
    public const int HELP_IMAGE_LEAGUE = 25106001;
    public const int HELP_IMAGE_MUSIC = 25206001;
    public const int HELP_IMAGE_CARD = 25306001;
    public const int HELP_IMAGE_ETC = 25406001;
    public const int HELP_IMAGE_PROBABILITY = 25606001;
    public const int HELP_IMAGE_CARD_BOOK = 25506001;
    public const int HELP_IMAGE_LIVE_THEME_BOOK = 25706001;
    /// <summary>
    /// Adding 1000000 to the short picture gives the full one for league, music and card: 25106001
    /// becomes 26106001. It fails for the others. The probability picture, 25606001, would lead to
    /// 26606001, which is the full picture of the live theme book, and the card book's full picture
    /// is far off at 181401001.
    /// </summary>
    public const int HELP_FULL_IMAGE_LEAGUE = 26106001;
    public const int HELP_FULL_IMAGE_MUSIC = 26206001;
    public const int HELP_FULL_IMAGE_CARD = 26306001;
    public const int HELP_FULL_IMAGE_MESSAGE = 26406001;
    public const int HELP_FULL_IMAGE_CARD_BOOK = 181401001;
    public const int HELP_FULL_IMAGE_LIVE_THEME_BOOK = 26606001;
    /// <summary>
    /// First of the 181412 run, which continues through the lobby texts below up to
    /// LOBBY_BUBBLE_TEXT at 181412024. The run has holes, such as 005, 018 and 023, so counting
    /// through it meets numbers without a name here.
    /// </summary>
    public const int LIVEBOOK_BUTTON_TEXT = 181412001;

    public const int MYLOBBY_EDIT = 181412002;
    public const int MYLOBBY_STORE = 181412003;
    public const int SEASON_PASS = 181412004;

    public const int LOBBY_BUTTON_GLIMMERIXT_EVENT = 181412006;
    public const int LOBBY_BUTTON_LEAGUE_EVENT = 181412007;

    /// <summary>
    /// For live theme, emblem and view the subtitle is the title plus 3: 181412011 leads to
    /// 181412014. The general title, 181412010, has no subtitle, and adding 3 to it lands on
    /// 181412013, the title for the view.
    /// </summary>
    public const int MYLOBBY_EDIT_TITLE = 181412010;
    public const int MYLOBBY_EDIT_LIVETHEME_TITLE = 181412011;
    public const int MYLOBBY_EDIT_EMBLEM_TITLE = 181412012;
    public const int MYLOBBY_EDIT_VIEW_TITLE = 181412013;
    public const int MYLOBBY_EDIT_LIVETHEME_SUB = 181412014;
    public const int MYLOBBY_EDIT_EMBLEM_SUB = 181412015;
    public const int MYLOBBY_EDIT_VIEW_SUB = 181412016;
    /// <summary>
    /// On is 181412017 and the text for none is 181412019, two apart. A yes-or-no value cannot be
    /// added to the first to get the second, since 181412018 has no name here.
    /// </summary>
    public const int MYLOBBY_EDIT_ON = 181412017;
    public const int MYLOBBY_EDIT_NO = 181412019;
    public const int MYLOBBY_EDIT_NO_LIVETHEME = 181412020;
    public const int MYLOBBY_EDIT_LEAGUE_VIEW = 181412021;
    public const int MYLOBBY_EDIT_MYLOBBY_VIEW = 181412022;
    public const int LOBBY_BUBBLE_TEXT = 181412024;

    /// <summary>
    /// The kinds of item are split over two stretches: all, event, limited and normal at 181413002
    /// to 181413005, then day limited, season mission and event mission at 181413015 to 181413017.
    /// An index over the kinds has to jump by ten between them.
    /// </summary>
    public const int MYLOBBY_BG_STORE_TITLE = 181413001;
    public const int MYLOBBY_BG_STORE_ALl_ITEM = 181413002;
    public const int MYLOBBY_BG_STORE_EVENT_ITEM = 181413003;
    public const int MYLOBBY_BG_STORE_LIMITED_ITEM = 181413004;
    public const int MYLOBBY_BG_STORE_NORMAL_ITEM = 181413005;
    public const int MYLOBBY_BG_STORE_GROUP_SELECT = 181413006;
    /// <summary>
    /// The ownership filter is three numbers in a row: all, owned, not owned, as 181413007 to
    /// 181413009. Adding an index from 0 to 2 works here; an index of 3 would leave the named
    /// numbers.
    /// </summary>
    public const int MYLOBBY_BG_STORE_GROUP_ALL = 181413007;
    public const int MYLOBBY_BG_STORE_GROUP_HAVE = 181413008;
    public const int MYLOBBY_BG_STORE_GROUP_NOT_HAVE = 181413009;
    public const int MYLOBBY_BG_STORE_USING = 181413012;
    public const int MYLOBBY_BG_STORE_HAVE = 181413013;
    public const int MYLOBBY_BG_STORE_ENDDAY = 181413014;
    public const int MYLOBBY_BG_STORE_DAY_LIMITED_ITEM = 181413015;
    public const int MYLOBBY_BG_STORE_SEASON_MISSION_ITEM = 181413016;
    public const int MYLOBBY_BG_STORE_EVENT_MISSION_ITEM = 181413017;
    public const int MYLOBBY_BG_STORE_BG_DEC = 181413018;
    /// <summary>
    /// The favourite text stands at 505100009, outside the 181413 run around it. The neighbours on
    /// both sides, 181413018 and 181413019, follow each other directly.
    /// </summary>
    public const int MYLOBBY_BG_FAVOURITE = 505100009;
    public const int MYLOBBY_BG_STORE_BUY = 181413019;
    public const int MYLOBBY_BG_STORE_EVENT_GO = 181413020;
    /// <summary>
    /// Taking off comes before putting on here, 181413021 and 181413022, but the toasts below have
    /// it the other way round: equip is 181413025 and unequip 181413026. Code that derives the
    /// toast from the button by adding a fixed amount would report the opposite of what was done.
    /// </summary>
    public const int MYLOBBY_BG_STORE_BG_UNEQUIP = 181413021;
    public const int MYLOBBY_BG_STORE_BG_EQUIP = 181413022;
    public const int MYLOBBY_BG_STORE_REWARD = 181413023;
    public const int MYLOBBY_BG_EQUIP_TOAST = 181413025;
    public const int MYLOBBY_BG_UNEQUIP_TOAST = 181413026;
    public const int MYLOBBY_NOITEM_TITLE = 181413027;
    public const int MYLOBBY_ALL_TEXT = 181413028;

    /// <summary>
    /// Star pass texts share 181450 and are numbered one by one, not with the step of 1000 between
    /// icon and title. The icon of a popup is therefore followed directly by its title, and adding
    /// 1000 to an icon leads out of the range.
    /// </summary>
    public const int STARPASS_POPUP_TIER_TITLE = 181450001;
    public const int STARPASS_POPUP_TIER_GAGUE_FORMAT = 181450002;
    public const int STARPASS_POPUP_TIER_BUY_BTN = 181450003;
    public const int STARPASS_POPUP_TAB_STARPASS = 181450004;
    public const int STARPASS_POPUP_TAB_MISSION = 181450005;
    public const int STARPASS_POPUP_REWARD_ALL_BTN = 181450006;
    public const int STARPASS_POPUP_TIER = 181450007;
    public const int STARPASS_POPUP_PREMIUM = 181450008;
    public const int STARPASS_POPUP_FREE = 181450009;
    public const int STARPASS_POPUP_FREE_FASS_HIGHLIGHTTIER_TITLE = 181450010;
    public const int STARPASS_POPUP_PREMIUM_PASS_BUY_BTN = 181450011;
    public const int STARPASS_POPUP_PREMIUM_PASS_BUY_COMPLETE = 181450012;
    public const int STARPASS_MISSION_DAILY_TITLE = 181450013;
    public const int STARPASS_MISSION_WEEKLY_TITLE = 181450014;
    public const int STARPASS_TIER_POPUP_ICON = 181450016;
    public const int STARPASS_TIER_POPUP_TITLE = 181450017;
    public const int STARPASS_TIER_POPUP_TIER = 181450018;
    public const int STARPASS_TIER_POPUP_MSG = 181450019;
    public const int STARPASS_TIER_POPUP_BTN = 181450020;
    /// <summary>
    /// The purchase popup and the reward popup after it have the same four parts in the same order,
    /// so each part of the second is the first plus 4. The purchase message 181450023 leads to the
    /// reward message 181450027. The tier popup above has a fifth part, the tier line, and does not
    /// fit this.
    /// </summary>
    public const int STARPASS_TIER_BUY_ICON = 181450021;
    public const int STARPASS_TIER_BUY_TITLE = 181450022;
    public const int STARPASS_TIER_BUY_MSG = 181450023;
    public const int STARPASS_TIER_BUY_BTN = 181450024;
    public const int STARPASS_TIER_BUY_REWARD_ICON = 181450025;
    public const int STARPASS_TIER_BUY_REWARD_TITLE = 181450026;
    public const int STARPASS_TIER_BUY_REWARD_MSG = 181450027;
    public const int STARPASS_TIER_BUY_REWARD_BTN = 181450028;
    /// <summary>
    /// The numbering jumps from 181450028 to 181450038 here. Daily comes before weekly, in the same
    /// order as STARPASS_MISSION_DAILY_TITLE and STARPASS_MISSION_WEEKLY_TITLE, so one index of 0
    /// or 1 fits both pairs.
    /// </summary>
    public const int STARPASS_NOTICE_DAILY_MISSION_COMPLETE = 181450038;
    public const int STARPASS_NOTICE_WEEKLY_MISSION_COMPLETE = 181450039;
    public const int STARPASS_TOAST_NOT_REWARD = 181450040;
    public const int STARPASS_TOAST_MAX_LEVEL_TIER_BUY = 181450041;
    public const int STARPASS_POPUP_INAPP_ICON = 181450042;
    public const int STARPASS_POPUP_INAPP_TITLE = 181450043;
    public const int STARPASS_PREMIUM_TOAST_MSG = 181450046;
    /// <summary>
    /// The arrival text, 526000141, is written among the star pass texts but numbered far from
    /// them. The line after it goes back to 181450045, one below STARPASS_PREMIUM_TOAST_MSG, so
    /// neither the position nor the order of these lines gives the number.
    /// </summary>
    public const int PREMIUM_PASS_ARRIVED = 526000141;
    public const int STARPASS_POPUP_HIGHLIGHTTIER_TITLE = 181450045;

    /// <summary>
    /// Full pictures for the store, the star league and the star music begin with 25, the digits
    /// used by the short help pictures above, while the battle picture begins with 26. The leading
    /// digits thus do not tell a full picture from a short one.
    /// </summary>
    public const int HELP_FULL_IMAGE_STORE = 25526003;
    public const int HELP_FULL_IMAGE_STAR_LEAGUE = 25600001;
    public const int HELP_FULL_IMAGE_STAR_MUSIC = 25700001;
    public const int HELP_FULL_IMAGE_MUSIC_BATTLE = 26706001;

    public const int LOBBY_BTN_READY = 30103001;

    /// <summary>
    /// This popup has an icon, a title and a button, but 30123001, where a message would fall, has
    /// no name here. The REWARD_POP_TEXT names are found elsewhere, such as REWARD_POP_TEXT_KEEP at
    /// 21700003 and REWARD_POP_TEXT_BURNING_TIME at 100703017.
    /// </summary>
    public const int REWARD_POP_ICON = 30121001;
    public const int REWARD_POP_TITLE = 30122001;
    public const int REWARD_POP_BTN1 = 30124001;

    /// <summary>
    /// The title slot also holds other lines: 31012002 is a second title and 31012003 the weekdays.
    /// The receipt message is 31013002, and 31013001 has no name here, so a message computed from
    /// the icon by adding 2000 misses it.
    /// </summary>
    public const int ATTENDANCE_POP_ICON = 31011001;
    public const int ATTENDANCE_POP_TITLE = 31012001;
    public const int ATTENDANCE_POP_BTN_OK = 31014001;
    public const int ATTENDANCE_POP_CONS_TITLE = 31012002;
    public const int ATTENDANCE_POP_WEEKDAYS = 31012003;
    public const int ATTENDANCE_POP_RECEIPT_MSG = 31013002;

    /// <summary>
    /// Lobby labels are numbered in 31015, with the first nine in a row and holes after that.
    /// SELECT_GROUP_TITLE_ICON, at the end of the block, takes 31015016 from the same range,
    /// between the settings and membership labels. Look for a free number across the whole block,
    /// not only after the last button.
    /// </summary>
    public const int LOBBY_INVENTORY_BUTTON_TEXT = 31015001;
    public const int LOBBY_MISSION_BUTTON_TEXT = 31015002;
    public const int LOBBY_STORE_BUTTON_TEXT = 31015003;
    public const int LOBBY_MESSAGE_BUTTON_TEXT = 31015004;
    public const int LOBBY_CARDBOOK_BUTTON_TEXT = 31015005;
    public const int LOBBY_NOTICE_BUTTON_TEXT = 31015006;
    public const int LOBBY_ATTANDANCE_BUTTON_TEXT = 31015007;
    public const int LOBBY_EVENT_BUTTON_TEXT = 31015008;
    public const int LOBBY_HELP_BUTTON_TEXT = 31015009;
    public const int LOBBY_MYCOLLECTION_BUTTON_TEXT = 31015012;
    public const int LOBBY_LIVETHEMEBOOK_BUTTON_TEXT = 31015013;
    public const int LOBBY_SETTING_BUTTON_TEXT = 31015015;
    public const int LOBBY_MEMBERSHIP_BUTTON_TEXT = 31015017;
    public const int LOBBY_READY_LINE = 31015020;
    public const int LOBBY_FREE_MARK = 31015021;
    public const int LOBBY_NEWS_GO = 31015022;
    public const int LOBBY_BATTLE_BUTTON_TEXT = 31015023;
    public const int LOBBY_BANNERS_BUTTON_TEXT = 31015024;
    public const int LOBBY_SHEET_BUTTON_TEXT = 31015025;
    public const int LOBBY_PLAYTIME_BUTTON_TEXT = 31015026;
    /// <summary>
    /// Less is 31015027 and more is 31015028. A flag added to the lower number must be 0 for the
    /// text that offers to fold the list and 1 for the one that offers to open it.
    /// </summary>
    public const int LOBBY_SHOW_LESS = 31015027;
    public const int LOBBY_SHOW_MORE = 31015028;
    public const int LOBBY_STAR_REWARDS = 31015029;
    public const int LOBBY_AREA_FAILED = 31015030;
    public const int SELECT_GROUP_TITLE_ICON = 31015016;

    public const int ATTENDANCE_ADDON_POP_COMPLETE = 31023001;
    public const int ATTENDANCE_ADDON_POP_REPLENISH_NOITEM = 31023003;
    /// <summary>
    /// Messages are in 31033 and their buttons in 31034, the usual step of 1000, yet the buttons
    /// are written first. The message for a reward already taken is 31033012, not 31033003, so the
    /// three messages cannot be reached by an index.
    /// </summary>
    public const int ATTENDANCE_POP_MSG_BTN_OK = 31034001;
    public const int ATTENDANCE_POP_MSG_BTN_CLOSE = 31034002;
    public const int ATTENDANCE_POP_MSG_END_EVENT = 31033001;
    public const int ATTENDANCE_POP_MSG_END_TODAY = 31033002;
    public const int ATTENDANCE_POP_MSG_ALREADY_TAKEN = 31033012;
    public const int ATTENDANCE_NOTICE_ERROR_ICON = 31051001;
    public const int ATTENDANCE_NOTICE_ERROR_TITLE = 31052001;
    public const int ATTENDANCE_NOTICE_ERROR_MSG = 31053001;
    public const int ATTENDANCE_NOTICE_ERROR_BTN_RESTART = 31054001;

    /// <summary>
    /// Icon, title and message keep the step of 1000, but the button is 36024001 where the step
    /// would give 36014001. The day text, 36013101, lies in the message range, which is also used
    /// by REWARD_INVEN_EXPAND_POP_MSG at 36013214.
    /// </summary>
    public const int COMEBACK_ATTENDANCE_POP_ICON = 36011001;
    public const int COMEBACK_ATTENDANCE_POP_TITLE = 36012001;
    public const int COMEBACK_ATTEDANCE_POP_MSG = 36013001;
    public const int COMEBACK_ATTENDANCE_POP_BTN1 = 36024001;
    public const int COMEBACK_ATTENDANCE_ITME_USER_DAY = 36013101;

    public const int INFO_POP_ICON = 40101001;
    public const int INFO_POP_TITLE_MY = 40102001;

    public const int TITLE_BG_SELECT = 40103067;
    public const int TITLE_PROFILE_BG_SELECT = 40103068;

    /// <summary>
    /// The button that opens the card book from the profile is numbered with the card book,
    /// 181101003, near CARD_BOOK_TEXT_OTHER_USER at 181101001. The texts around it are in 40103.
    /// </summary>
    public const int INFO_POP_BTN_CARD_BOOK = 181101003;
    public const int INFO_POP_TEXT_TOTAL_SCORE_HEADER = 40103004;
    public const int INFO_POP_TEXT_BGM_SYNC_HEADER = 40103005;
    public const int INFO_POP_TEXT_BGM_SYNC1 = 40103006;
    public const int INFO_POP_TEXT_BGM_SYNC2 = 40103007;
    public const int INFO_POP_TEXT_TOUCH_SYNC_HEADER = 40103008;
    public const int INFO_POP_TEXT_GUEST_HEADER1 = 40103011;
    public const int INFO_POP_TEXT_GUEST_HEADER2 = 40103012;
    /// <summary>
    /// The member header is 40103913, while the guest headers are 40103011 and 40103012 and the
    /// quality header follows at 40103014. Adding one to the second guest header gives 40103013,
    /// which has no name here.
    /// </summary>
    public const int INFO_POP_TEXT_MEMBER_HEADER = 40103913;
    public const int INFO_POP_TEXT_QUALITY_HEADER = 40103014;
    public const int INFO_POP_TEXT_QUALITY_HIGHQ = 40103015;
    public const int INFO_POP_TEXT_QUALITY_LOWQ = 40103016;
    public const int INFO_POP_TEXT_NO_RECORD = 40103026;
    public const int INFO_POP_TEXT_LANGUAGE_HEADER = 40103028;

    public const int LEAGUE_INFO = 40103300;
    public const int LEAGUE_INFO_WEEKLY = 40103301;
    public const int LEAGUE_INFO_GLIMMERIX = 40103302;

    /// <summary>
    /// Weekly league texts are in two places. These begin at 40103304, while WEEKLY_LEAGUE_MY_RANK,
    /// the ranking text and the no-score text are at 40103036 to 40103039, near the end of the
    /// list. Search by name to find all that the weekly league shows.
    /// </summary>
    public const int WEEKLY_LEAGUE_MY_TEAR = 40103304;
    public const int WEEKLY_LEAGUE_MONTH_MUSIC = 40103305;
    public const int WEEKLY_LEAGUE_TOP_5 = 40103307;
    public const int WEEKLY_LEAGUE_REWARD_INFO = 40103308;

    public const int GLIMMERIX_LEAGUE_RANKING = 40103309;
    public const int GLIMMERIX_LEAGUE_100 = 40103310;
    public const int GLIMMERIX_LEAGUE_TOTAL_SCORE = 40103311;
    public const int GLIMMERIX_LEAGUE_REWARD_INFO = 40103312;
    public const int GLIMMERIX_LEAGUE_TOP_7 = 40103313;
    /// <summary>
    /// The week runs from Monday, 40103314, to Sunday, 40103320. The DayOfWeek type of .NET starts
    /// with Sunday as 0, so it has to be shifted: (day + 6) % 7 gives 2 for Wednesday and thus
    /// 40103316, and 6 for Sunday and thus 40103320. Adding DayOfWeek unshifted would name the
    /// wrong day.
    /// </summary>
    public const int GLIMMERIX_LEAGUE_MON = 40103314;
    public const int GLIMMERIX_LEAGUE_TUE = 40103315;
    public const int GLIMMERIX_LEAGUE_WED = 40103316;
    public const int GLIMMERIX_LEAGUE_THU = 40103317;
    public const int GLIMMERIX_LEAGUE_FRI = 40103318;
    public const int GLIMMERIX_LEAGUE_SAT = 40103319;
    public const int GLIMMERIX_LEAGUE_SUN = 40103320;

    public const int ARENA_LEAGUE_INFO = 40103326;

    public const int NO_RECORD = 40103332;

    /// <summary>
    /// The digits in these names run against the numbers: TITLE_2 is 40103600 and TITLE_1 is
    /// 40103601. Adding the digit to a base would swap the two.
    /// </summary>
    public const int DOWNLOAD_GAUGE_ZOOM_UP_RES_TITLE_2 = 40103600;
    public const int DOWNLOAD_GAUGE_ZOOM_UP_RES_TITLE_1 = 40103601;
    public const int DOWNLOAD_GAUGE_ZOOM_UP_RES_BTN_OK = 40103602;

    public const int INFO_POP_TEXT_BGM_HEADER = 40104014;
    public const int INFO_POP_TEXT_SOUND_EFFECT_HEADER = 40104015;
    public const int INFO_POP_TEXT_SOUND_OPTION_ON = 40104016;
    public const int INFO_POP_TEXT_SOUND_OPTION_OFF = 40104017;
    public const int INFO_POP_TEXT_GROUP_SORTING_HEADER = 40104018;
    public const int INFO_POP_TEXT_GROUP_SORTING_ON = 40104019;
    public const int INFO_POP_TEXT_GROUP_SORTING_OFF = 40104020;

    /// <summary>
    /// Restriction and block each have a message, 40104021 and 40104022, followed by one title and
    /// one button. The title and button are named for the restriction, and the block has none of
    /// its own here.
    /// </summary>
    public const int LOGIN_RESTRICTION = 40104021;
    public const int LOGIN_BLOCK = 40104022;
    public const int LOGIN_RESTRICTION_TITLE = 40104023;
    public const int LOGIN_RESTRICTION_BUTTON = 40104024;

    /// <summary>
    /// From big to small the numbers rise, so a size that grows with its index has to be
    /// subtracted. With small as 0 and big as 2, the text is 40104036 - size: size 2 gives
    /// 40104034, NOTE_SCALE_BIG.
    /// </summary>
    public const int NOTE_SCALE_TITLE = 40104033;
    public const int NOTE_SCALE_BIG = 40104034;
    public const int NOTE_SCALE_MIDDLE = 40104035;
    public const int NOTE_SCALE_SMALL = 40104036;

    /// <summary>
    /// The names count in twos but the numbers in ones, so level v is 40104037 + v / 2. Level 6
    /// gives 40104040. Adding the level itself would give 40104043, which has no name here, and an
    /// odd level falls on the text of the one below it.
    /// </summary>
    public const int INGAME_BGM_0 = 40104037;
    public const int INGAME_BGM_2 = 40104038;
    public const int INGAME_BGM_4 = 40104039;
    public const int INGAME_BGM_6 = 40104040;
    public const int INGAME_BGM_8 = 40104041;

    /// <summary>
    /// Settings texts are in several places: these seven, a second group from
    /// SETTING_POPUP_ARTIST_VOICE_TEXT at 40104114, and SETTING_POPUP_ICON at 628000019. The
    /// numbers between the two groups are partly taken by the album and music sorting.
    /// </summary>
    public const int SETTING_POPUP_BASIC_SETTING_TEXT = 40104048;
    public const int SETTING_POPUP_SOUND_SETTING_TEXT = 40104049;
    public const int SETTING_POPUP_VISUAL_SETTING_TEXT = 40104050;
    public const int SETTING_POPUP_LIVETHEME_TITLE_TEXT = 40104051;
    public const int SETTING_POPUP_ON_TEXT = 40104052;
    public const int SETTING_POPUP_OFF_TEXT = 40104053;
    public const int SETTING_POPUP_LIVETHEME_DESC_TEXT = 40104054;

    public const int NEW_INFO_POP_SEARCH = 40103700;
    public const int NEW_INFO_POP_SHARE = 40103701;
    /// <summary>
    /// Four profile sections have three texts each, in the order label, description, tip. Section
    /// s, from 0, and part p give 40103702 + s * 3 + p: the theme is section 3, so its tip is
    /// 40103702 + 9 + 2 = 40103713. The run stops there, and the statistics have only a
    /// description, 40103715.
    /// </summary>
    public const int NEW_INFO_POP_STATUS_MESSAGE = 40103702;
    public const int NEW_INFO_POP_STATUS_MESSAGE_DESC = 40103703;
    public const int NEW_INFO_POP_STATUS_MESSAGE_TIP = 40103704;
    public const int NEW_INFO_POP_FAVORITE_CARD = 40103705;
    public const int NEW_INFO_POP_FAVORITE_CARD_DESC = 40103706;
    public const int NEW_INFO_POP_FAVORITE_CARD_TIP = 40103707;
    public const int NEW_INFO_POP_FAVORITE_BG_IMAGE = 40103708;
    public const int NEW_INFO_POP_FAVORITE_BG_IMAGE_DESC = 40103709;
    public const int NEW_INFO_POP_FAVORITE_BG_IMAGE_TIP = 40103710;
    public const int NEW_INFO_POP_FAVORITE_THEME = 40103711;
    public const int NEW_INFO_POP_FAVORITE_THEME_DESC = 40103712;
    public const int NEW_INFO_POP_FAVORITE_THEME_TIP = 40103713;
    public const int NEW_INFO_POP_STATISTICS_DESC = 40103715;
    public const int NEW_INFO_POP_BEST_CARDBOOK = 40103716;
    /// <summary>
    /// Three weekly figures, 40103717 to 40103719, are followed without a gap by four monthly ones,
    /// 40103720 to 40103723. An index over the weekly figures that goes to 3 picks up the first
    /// monthly text.
    /// </summary>
    public const int NEW_INFO_POP_WEEKLY_GLIMMERIX = 40103717;
    public const int NEW_INFO_POP_WEEKLY_HIGHSCORE_MUSIC = 40103718;
    public const int NEW_INFO_POP_WEEKLY_MOST_PLAY_MUSIC = 40103719;
    public const int NEW_INFO_POP_MONTHLY_ALL_S_PERPECT_MUSIC = 40103720;
    public const int NEW_INFO_POP_MONTHLY_PLAY_COUNT = 40103721;
    public const int NEW_INFO_POP_MONTHLY_MY_RECORD_COUNT = 40103722;
    public const int NEW_INFO_POP_MONTHLY_ATTENDANCE_COUNT = 40103723;
    public const int NEW_INFO_POP_USER_SEARCH = 40103724;
    public const int NEW_INFO_POP_USER_SEARCHING = 40103725;
    public const int NEW_INFO_POP_USER_SEARCH_DESC = 40103726;
    public const int NEW_INFO_POP_USER_SEARCH_TIP = 40103727;
    /// <summary>
    /// An empty search result has a text of its own, 40103728, next to the one shown for a search
    /// still under way, 40103725, so waiting and finding nothing can be told apart.
    /// </summary>
    public const int NEW_INFO_POP_USER_SEARCH_RESULT_NONE = 40103728;
    public const int NEW_INFO_POP_SHARING = 40103729;
    public const int NEW_INFO_POP_CAPTURE_STATE_TOGGLE = 40103730;
    public const int NEW_INFO_POP_CAPTURE_SAVE = 40103731;
    /// <summary>
    /// Share actions and their outcomes are four numbers in a row: copy, save, copied, failed. The
    /// success text names only copying, and saving has no outcome text of its own in this block.
    /// </summary>
    public const int SHARE_BUTTON_COPY = 629000001;
    public const int SHARE_BUTTON_SAVE = 629000002;
    public const int SHARE_COPIED = 629000003;
    public const int SHARE_FAILED = 629000004;
    public const int NEW_INFO_POP_CHANGE_STATE_MESSAGE = 40103732;
    public const int NEW_INFO_POP_CHANGE_STATE_MESSAGE_DESC = 40103733;
    public const int NEW_INFO_POP_CHANGE_POPUP_COLOR = 40103734;
    public const int NEW_INFO_POP_CHANGE_POPUP_COLOR_TOP = 40103735;
    public const int NEW_INFO_POP_CHANGE_POPUP_COLOR_BOTTOM = 40103736;
    public const int NEW_INFO_POP_CHANGE_REPRESENT_BG = 40103737;
    public const int NEW_INFO_POP_CHANGE_CARD_THEME = 40103738;
    /// <summary>
    /// Equip comes before unequip here, 40103739 and 40103740. That matches the lobby toasts but is
    /// the reverse of MYLOBBY_BG_STORE_BG_UNEQUIP and its partner, so an offset must not be carried
    /// over from those buttons.
    /// </summary>
    public const int NEW_INFO_POP_EQUIP_REPRESENT_MESSAGE = 40103739;
    public const int NEW_INFO_POP_UNEQUIP_REPRESENT_MESSAGE = 40103740;
    public const int NEW_INFO_POP_NOTICE_REPRESENT_NOT_CHANGE = 40103741;
    public const int NEW_INFO_POP_ACCOUNT_SETTING = 40103742;
    public const int NEW_INFO_POP_CAPTURE_TOP_BOTTOM_AREA = 40103744;
    /// <summary>
    /// The number after this one, 40103746, is already WORLDRECORD_CARDLIST_TITLE, and the toast
    /// named for the state message is at 100102042. A new profile text cannot simply take the next
    /// number.
    /// </summary>
    public const int NEW_INFO_POP_NOTICE_DISABLE_WORD = 40103745;

    /// <summary>
    /// The profile buttons share the digits 40104 with the sound and sorting texts above, which
    /// begin at 40104014. The button group ends right before them at 40104013, so 40104 does not
    /// mark a number as a button.
    /// </summary>
    public const int INFO_POP_BTN_SUPPORT = 40104001;
    public const int INFO_POP_BTN_LOGIN = 40104002;
    public const int INFO_POP_BTN_SIGN_UP = 40104003;
    public const int INFO_POP_BTN_TOUCH_SYNC = 40104007;
    public const int INFO_POP_BTN_LANGUAGE = 40104013;

    public const int EDIT_INFO_POP_ICON = 40201001;
    public const int EDIT_INFO_POP_TITLE = 40202001;
    public const int EDIT_INFO_POP_MSG = 40203001;
    public const int EDIT_INFO_POP_BTN_NICKNAME = 40204001;
    public const int EDIT_INFO_POP_BTN_PROFILE = 40204002;
    public const int SELECT_PROFILE_POP_ICON = 40501001;

    /// <summary>
    /// Title, success message and failure message follow the buttons, 40504004 to 40504006. The
    /// icon is 40501001, but the title and message places that its step of 1000 would give,
    /// 40502001 and 40503001, have no name here.
    /// </summary>
    public const int SELECT_PROFILE_POP_BTN1 = 40504001;
    public const int SELECT_PROFILE_POP_BTN2 = 40504002;
    public const int SELECT_PROFILE_POP_EQUIP = 40504003;
    public const int SELECT_PROFILE_POP_TITLE = 40504004;
    public const int SELECT_PROFILE_SUCCESS_POP_MSG = 40504005;
    public const int SELECT_PROFILE_FAILED_POP_MSG = 40504006;

    public const int LANGUAGE_POP_ICON = 40801001;
    public const int LANGUAGE_POP_TITLE = 40802001;
    public const int LANGUAGE_POP_MSG = 40803001;
    public const int LANGUAGE_POP_BTN1 = 40804001;
    public const int WORLDRECORD_CARDLIST_TITLE = 40103746;

    /// <summary>
    /// The confirmation repeats this popup with 100000 added: the icon 41201001 becomes 41301001
    /// and the buy button 41204003 becomes 41304003. The messages fit only for the first, since the
    /// confirmation has a second one, 41303002, with no partner here.
    /// </summary>
    public const int EDIT_NICKNAME_POP_ICON = 41201001;
    public const int EDIT_NICKNAME_POP_TITLE = 41202001;
    public const int EDIT_NICKNAME_POP_MSG = 41203001;
    public const int EDIT_NICKNAME_POP_BTN1 = 41204001;
    public const int EDIT_NICKNAME_POP_BTN2 = 41204002;
    public const int EDIT_NICKNAME_POP_BTN_BUY = 41204003;
    public const int EDIT_NICKNAME_POP_CONFIRM_ICON = 41301001;
    public const int EDIT_NICKNAME_POP_CONFIRM_TITLE = 41302001;
    public const int EDIT_NICKNAME_POP_CONFIRM_MSG1 = 41303001;
    public const int EDIT_NICKNAME_POP_CONFIRM_MSG2 = 41303002;
    public const int EDIT_NICKNAME_POP_CONFIRM_BTN1 = 41304001;
    public const int EDIT_NICKNAME_POP_CONFIRM_BTN2 = 41304002;
    public const int EDIT_NICKNAME_POP_CONFIRM_BTN_BUY = 41304003;

    /// <summary>
    /// Title n of the first tab is 43003004 + n, for n from 1 to 4. The tab itself is 43003000, so
    /// the titles do not start right after it, and the icon is further on at 43003040.
    /// </summary>
    public const int ARENA_POPUP_HELP_TAB1 = 43003000;
    public const int ARENA_POPUP_HELP_TAB1_TITLE1 = 43003005;
    public const int ARENA_POPUP_HELP_TAB1_TITLE2 = 43003006;
    public const int ARENA_POPUP_HELP_TAB1_TITLE3 = 43003007;
    public const int ARENA_POPUP_HELP_TAB1_TITLE4 = 43003008;
    public const int ARENA_COIN = 43003011;
    public const int ARENA_POPUP_HELP_ICON = 43003040;
    public const int ARENA_PREPARING = 43003053;

    public const int INVENTORY_BTN_SHOP = 50104001;
    public const int INVENTORY_TEXT_CARD_COUNT = 50801001;
    public const int INVENTORY_TEXT_GROUP_COUNT = 50802001;
    public const int INVENTORY_TEXT_GRADE_EMPTY = 50103001;
    public const int INVENTORY_TEXT_GRADE_HEADER = 50103002;
    public const int INVENTORY_TEXT_THEME_EMPTY = 50103003;
    public const int INVENTORY_TEXT_THEME_HEADER = 50103004;
    /// <summary>
    /// The first entry is the label for switching and not a way to sort, so the sort orders begin
    /// at 50203002. The order by material is kept apart at INVENTORY_SORT_TEXT_MATERIAL, 21700009,
    /// and an index over this run does not reach it.
    /// </summary>
    public const int INVENTORY_SORT_TEXT_SWITCH = 50203001;
    public const int INVENTORY_SORT_TEXT_NEWSET = 50203002;
    public const int INVENTORY_SORT_TEXT_HIGH_GRADE = 50203003;
    public const int INVENTORY_SORT_TEXT_LOW_GRADE = 50203004;
    public const int INVENTORY_SORT_TEXT_LOCK = 50203005;
    public const int INVENTORY_INFO_TEXT_THEME_HEADER = 50303001;
    public const int INVENTORY_INFO_TEXT_THEME_EMPTY = 50303002;
    public const int INVENTORY_INFO_TEXT_SELECTED_CARD_NONE = 50303004;
    public const int INVENTORY_INFO_TEXT_SCORE = 50303005;
    public const int INVENTORY_INFO_TEXT_LIFE = 50303006;
    /// <summary>
    /// The numbers 510011611 to 510011617 are all taken, but by several screens: these inventory
    /// lines, the exchange result and CARD_INTENSIFY_POP_SUCCEED and CARD_INTENSIFY_POP_FAILED at
    /// 614 and 615. Counting on from the event text at 613 leads to the outcome of strengthening a
    /// card.
    /// </summary>
    public const int INVENTORY_TEXT_EQUIPPED = 510011611;
    public const int INVENTORY_LIST_TEXT_EMPTY = 510011612;
    public const int INVENTORY_LIST_TEXT_NO_TWIN = 510011617;
    public const int INVENTORY_MAIN_TEXT_EVENT = 510011613;
    public const int THEME_EXCHANGE_POP_RESULT = 510011616;
    public const int INVENTORY_INFO_BTN_EQUIP = 50304001;
    public const int INVENTORY_INFO_BTN_CANCEL = 50304002;
    /// <summary>
    /// All parts of this popup lie in one range, 50403010 to 50403016, one apart: icon, title,
    /// button, then four facts about the artist. Adding 1000 to the icon would lead to 50404010,
    /// the button of the slot warning below.
    /// </summary>
    public const int INVENTORY_MAIN_INFO_POP_ICON = 50403010;
    public const int INVENTORY_MAIN_INFO_POP_TITLE = 50403011;
    public const int INVENTORY_MAIN_INFO_POP_BTN1 = 50403012;
    public const int INVENTORY_MAIN_INFO_POP_ARTIST = 50403013;
    public const int INVENTORY_MAIN_INFO_POP_BIRTHDAY = 50403014;
    public const int INVENTORY_MAIN_INFO_POP_DEBUT = 50403015;
    public const int INVENTORY_MAIN_INFO_POP_ALBUM = 50403016;
    public const int INVENTORY_MAIN_BTN_EQUIP = 50404001;
    public const int INVENTORY_MAIN_BTN_UNEQUIP = 50404002;
    /// <summary>
    /// Power-up, upgrade and rating-up keep this order wherever they appear. With an index from 0,
    /// the upgrade is 1: its button is 50404004, its probability text 50503003 and its popup title
    /// 120202002. The maximum-level text comes next, so an index of 3 would show that.
    /// </summary>
    public const int INVENTORY_MAIN_BTN_POWERUP = 50404003;
    public const int INVENTORY_MAIN_BTN_UPGRADE = 50404004;
    public const int INVENTORY_MAIN_BTN_RATINGUP = 50404005;
    public const int INVENTORY_MAIN_BTN_MAX_LEVEL = 50404006;
    public const int INVENTORY_NOT_STRONGER = 50404011;

    /// <summary>
    /// This warning sits between the inventory buttons, which end at 50404006, and
    /// INVENTORY_NOT_STRONGER at 50404011. Its four parts fill the numbers between them, so no
    /// fifth part fits.
    /// </summary>
    public const int EQUIP_SLOT_EXCESS_POP_ICON = 50404007;
    public const int EQUIP_SLOT_EXCESS_POP_TITLE = 50404008;
    public const int EQUIP_SLOT_EXCESS_POP_MSG = 50404009;
    public const int EQUIP_SLOT_EXCESS_POP_BTN1 = 50404010;

    public const int INVENTORY_MAIN_BTN_EXCHANGE = 21700004;
    public const int INVENTORY_MAIN_BTN_INFO = 21700007;
    public const int INVENTORY_MATERIAL_TEXT_HEADER = 50503001;
    public const int INVENTORY_MATERIAL_TEXT_PROBABILITY_POWERUP = 50503002;
    public const int INVENTORY_MATERIAL_TEXT_PROBABILITY_UPGRADE = 50503003;
    public const int INVENTORY_MATERIAL_TEXT_PROBABILITY_RATINGUP = 50503004;
    /// <summary>
    /// A text of its own covers the certain upgrade, at 50503005. There is none for power-up or
    /// rating-up, so code that picks the wording by chance has to treat the upgrade as a special
    /// case.
    /// </summary>
    public const int INVENTORY_MATERIAL_TEXT_PROBABILITY_UPGRADE_PERFECT = 50503005;
    public const int INVENTORY_MATERIAL_BTN_RECOMMEND = 50504001;
    public const int INVENTORY_MATERIAL_BTN_TRY = 50504002;
    public const int INVENTORY_MATERIAL_BTN_RATINGUP = 50504003;

    public const int CARD_SELL_POP_ICON = 50601001;
    public const int CARD_SELL_POP_TITLE = 50602001;
    public const int CARD_SELL_POP_MSG = 50603001;
    public const int CARD_SELL_POP_BTN1 = 50604001;
    public const int CARD_SELL_POP_BTN2 = 50604002;

    public const int GOTCHA_PERCENT_TEXT_1 = 50703001;
    public const int GOTCHA_PERCENT_TEXT_2 = 50703002;
    public const int GOTCHA_PERCENT_TEXT_3 = 50703003;
    public const int GOTCHA_PERCENT_TEXT_4 = 50703004;

    public const int INVENTORY_SUMMARY_VOCAL = 51003001;
    public const int INVENTORY_SUMMARY_DANCE = 51003002;
    public const int INVENTORY_SUMMARY_RHYTHM = 51003003;

    public const int STORE_POP_TEXT_CARD_EXPAND_MAX = 60103001;
    public const int STORE_POP_MENU_INVEN_EXPAND = 62503005;
    /// <summary>
    /// The artist pack menu entry is 64000008, but the actions belonging to it start anew at
    /// 181500001. Apply is followed by remove, so a flag for a pack already in use can be added to
    /// the first.
    /// </summary>
    public const int STORE_POP_MENU_ARTISTPACK = 64000008;
    public const int STORE_POP_MENU_ARTISTPACK_APPLY = 181500001;
    public const int STORE_POP_MENU_ARTISTPACK_REMOVE = 181500002;
    public const int STORE_POP_MENU_ARTISTPACK_GAIN = 181500003;
    public const int STORE_POP_MENU_ARTISTPACK_USE_MESSAGE = 181500004;
    public const int STORE_POP_MENU_ARTISTPACK_PREVIEW_VOICE = 181500005;
    public const int ARTIST_PACK_NOT_HAVE = 181500006;

    public const int STORE_POP_TEXT_DEFAULT_CURRENCY_SYMBOL = 62503013;
    /// <summary>
    /// Day, hour and minute are three numbers in a row, 62503015 to 62503017, while the header is
    /// 62503010. MESSAGE_LIST_POP_TEXT_REMAINING_D begins a similar run with seconds as a fourth
    /// unit, so an index for seconds has a text there but none here.
    /// </summary>
    public const int STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_HEADER = 62503010;
    public const int STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_DAY = 62503015;
    public const int STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_HOUR = 62503016;
    public const int STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_MINUTE = 62503017;
    public const int STORE_BUY_POP_ICON = 60201001;
    public const int STORE_BUY_POP_TITLE = 60202001;
    public const int STORE_BUY_POP_BTN1 = 60204001;
    public const int STORE_BUY_POP_BTN_CANCEL = 60204002;
    public const int STORE_BUY_SUCCEED_POP_ICON = 60301001;
    public const int STORE_BUY_SUCCEED_POP_TITLE = 60302001;
    public const int STORE_BUY_SUCCEED_POP_MSG = 60303001;
    public const int STORE_BUY_SUCCEED_POP_BTN1 = 60304001;
    public const int STORE_BUY_FAILED_POP_ICON = 60401001;
    public const int STORE_BUY_FAILED_POP_TITLE = 60402001;
    /// <summary>
    /// Each reason for a failed purchase has its own message: 60403001 to 60403003 for a currency,
    /// then a full inventory and an inventory that cannot grow further. Two reasons are numbered
    /// elsewhere, the changed item at 21700020 and the Quorva coin at 21600002. The failed gift has
    /// 60403006 directly after the purchase reasons.
    /// </summary>
    public const int STORE_BUY_FAILED_POP_MSG_DIAMOND = 60403001;
    public const int STORE_BUY_FAILED_POP_MSG_RHYTHM_POINT = 60403002;
    public const int STORE_BUY_FAILED_POP_MSG_HEADPHONE = 60403003;
    public const int STORE_BUY_FAILED_POP_MSG_INVEN_FULL = 60403004;
    public const int STORE_BUY_FAILED_POP_MSG_INVEN_EXPAND_OVER = 60403005;
    public const int STORE_BUY_FAILED_POP_MSG_ITEM_UPDATE = 21700020;
    public const int STORE_SEND_GIFT_FAILED_POP_MSG = 60403006;
    public const int STORE_BUY_FAILED_POP_BTN1 = 60404001;

    /// <summary>
    /// These four parts are numbered one apart, 60405001 to 60405004. They follow the
    /// failed-purchase button 60404001, so 60405 looks like a further part of that popup although
    /// it is a popup of its own.
    /// </summary>
    public const int SELECT_CARD_GROUP_POP_ICON = 60405001;
    public const int SELECT_CARD_GROUP_POP_TITLE = 60405002;
    public const int SELECT_CARD_GROUP_POP_SELECT = 60405003;
    public const int SELECT_CARD_GROUP_POP_CANCEL = 60405004;

    public const int FAILED_IAP_POP_ICON = 60601001;
    public const int FAILED_IAP_POP_TITLE = 60602001;
    public const int FAILED_IAP_POP_MSG = 60603001;
    public const int FAILED_IAP_POP_MSG_ALREADY = 60603002;
    /// <summary>
    /// Unavailable payment is 60603010, set apart from the two other messages at 60603001 and
    /// 60603002. An index over the failure messages does not reach it.
    /// </summary>
    public const int FAILED_IAP_UNAVAILABLE = 60603010;
    public const int FAILED_IAP_POP_BTN1 = 60604001;
    public const int NOTICE_POP_TITLE = 60702001;

    public const int FAILED_IAP_CRITICAL_ERROR_POP_ICON = 61101001;
    public const int FAILED_IAP_CRITICAL_ERROR_POP_TITLE = 61102001;
    public const int FAILED_IAP_CRITICAL_ERROR_POP_MSG = 61103001;
    public const int FAILED_IAP_CRITICAL_ERROR_POP_BTN1 = 61104001;

    public const int STORE_BUY_CANCEL_POP_ICON = 61301001;
    public const int STORE_BUY_CANCEL_POP_TITLE = 61302001;
    public const int STORE_BUY_CANCEL_POP_MSG = 61303001;
    public const int STORE_BUY_CANCEL_POP_BTN1 = 61304001;
    /// <summary>
    /// STORE_BUY_CONFIRM_POP_BTN1 is the same number. New wording for the star pass button also
    /// appears on the first button of the purchase confirmation.
    /// </summary>
    public const int STARPASS_POPUP_BUY = 61404001;

    /// <summary>
    /// The numbers in 61703 mix messages with field texts. MSG1 is 61703001, but MSG2 is 61703003,
    /// because the nickname field stands between them at 61703002.
    /// </summary>
    public const int GIFT_POP_ICON = 61701001;
    public const int GIFT_POP_TITLE = 61702001;
    public const int GIFT_POP_MSG1 = 61703001;
    public const int GIFT_POP_TEXT_NICKNAME = 61703002;
    public const int GIFT_POP_MSG2 = 61703003;
    public const int GIFT_POP_TEXT_MSG = 61703004;
    public const int GIFT_POP_BTN1 = 61704001;
    public const int GIFT_POP_BTN2 = 61704002;

    public const int FAILED_GIFT_POP_ICON = 61801001;
    public const int FAILED_GIFT_POP_TITLE = 61802001;
    public const int FAILED_GIFT_POP_MSG_NOT_FOUND = 61803001;
    public const int FAILED_GIFT_POP_MSG_SELF = 61803002;
    /// <summary>
    /// Missing diamonds are reported by 64103001, while the two other reasons, no such player and a
    /// gift to oneself, are 61803001 and 61803002. The reason cannot be turned into a message by
    /// adding an index.
    /// </summary>
    public const int FAILED_GIFT_POP_MSG_DIAMOND = 64103001;
    public const int FAILED_GIFT_POP_BTN1 = 61804001;

    public const int CONFIRM_GIFT_POP_MSG1 = 61903001;
    public const int CONFIRM_GIFT_POP_BTN1 = 61904001;
    public const int CONFIRM_GIFT_POP_BTN2 = 61904002;

    public const int SUCCESS_GIFT_POP_TITLE = 62002001;
    public const int SUCCESS_GIFT_POP_MSG1 = 62003001;
    public const int SUCCESS_GIFT_POP_BTN1 = 62004001;

    public const int FAILED_BUY_MARKET_COMMON_ICON = 62301001;
    public const int FAILED_BUY_MARKET_COMMON_TITLE = 62302001;
    public const int FAILED_BUY_MARKET_COMMON_MSG1 = 62303001;
    public const int FAILED_BUY_MARKET_COMMON_BTN1 = 62304001;

    public const int STORE_BUY_CONFIRM_POP_ICON = 62701001;
    public const int STORE_BUY_CONFIRM_POP_TITLE = 62702001;
    public const int STORE_BUY_CONFIRM_POP_MSG = 62703001;
    /// <summary>
    /// Both buttons are in 61404, not in 62704 as the step from the message 62703001 would suggest.
    /// A button computed from this popup's icon has no name here.
    /// </summary>
    public const int STORE_BUY_CONFIRM_POP_BTN1 = 61404001;
    public const int STORE_BUY_CONFIRM_POP_BTN2 = 61404002;
    public const int DETAIL_DESCRIPTION_POP_ICON = 63201001;

    /// <summary>
    /// The title and button are spelled DATAIL and the icon above DETAIL. Searching for
    /// DESCRIPTION_POP finds all three parts of the popup, searching for either spelling does not.
    /// </summary>
    public const int DATAIL_DESCRIPTION_POP_TITLE = 63202001;
    public const int DATAIL_DESCRIPTION_POP_BTN1 = 63204001;

    public const int STORE_BUY_EXCEEDED_NUMBER_POP_ICON = 65101001;
    public const int STORE_BUY_EXCEEDED_NUMBER_POP_TITLE = 65101002;
    public const int STORE_BUY_EXCEEDED_NUMBER_POP_MSG = 65101003;
    public const int STORE_BUY_EXCEEDED_NUMBER_POP_BTN1 = 65101004;

    /// <summary>
    /// The first three numbers of this range, 100704001 to 100704003, are the buttons of the result
    /// screen. The preview starts after them with its icon at 100704004, and the store's preview
    /// label is further on at 100704011.
    /// </summary>
    public const int CARDPACK_PREVIEW_POP_ICON = 100704004;
    public const int CARDPACK_PREVIEW_POP_TITLE = 100704005;
    public const int CARDPACK_PREVIEW_POP_BUY = 100704006;
    public const int STORE_CARDPACK_PREVIEW = 100704011;

    public const int MEMBERSHIP_PROFILE_REWARD = 70001001;
    public const int REWARD_UNLOCK_TEXT = 186001101;
    public const int REWARD_ARTISTPACK_VOICE = 186001102;
    public const int REWARD_ARTISTPACK_SIGN = 186001103;
    public const int MEMBERSHIP_POP_ICON = 70001003;
    public const int MEMBERSHIP_POP_TITLE = 70001004;
    public const int MEMBERSHIP_POP_REMAIN = 70001005;

    public const int MESSAGE_FRIENDS_SHOP_GIFT_MESSAGE = 70203001;
    public const int MESSAGE_FRIENDS_SHOP_GIFT_SUBJECT = 70204001;
    public const int MESSAGE_EXPIRED_POP_ICON = 70301001;
    public const int MESSAGE_EXPIRED_POP_TITLE = 70302001;
    public const int MESSAGE_EXPIRED_POP_MSG = 70303001;
    public const int MESSAGE_EXPIRED_POP_BTN1 = 70304001;
    public const int MESSAGE_LIST_POP_ICON = 70401001;
    public const int MESSAGE_LIST_POP_TITLE = 70402001;
    /// <summary>
    /// Days, hours, minutes and seconds follow one another from 70403001, so unit u, from 0 for
    /// days, is 70403001 + u. An index of 4 leads to the sender line, MESSAGE_LIST_POP_TEXT_FROM.
    /// </summary>
    public const int MESSAGE_LIST_POP_TEXT_REMAINING_D = 70403001;
    public const int MESSAGE_LIST_POP_TEXT_REMAINING_H = 70403002;
    public const int MESSAGE_LIST_POP_TEXT_REMAINING_M = 70403003;
    public const int MESSAGE_LIST_POP_TEXT_REMAINING_S = 70403004;
    public const int MESSAGE_LIST_POP_TEXT_FROM = 70403005;
    public const int MESSAGE_LIST_POP_TEXT_GLIMMERIX = 70403006;
    public const int MESSAGE_LIST_POP_TEXT_EXPIRED = 70403007;
    public const int MESSAGE_LIST_POP_TEXT_NOTIFY = 70403008;
    public const int MESSAGE_LIST_POP_TEXT_EMPTY = 70403009;
    public const int MESSAGE_LIST_POP_TEXT_SENDER = 70605001;
    public const int MESSAGE_CONTENTS_POP_ICON = 70501001;
    public const int MESSAGE_CONTENTS_POP_TITLE = 70502001;
    public const int MESSAGE_CONTENTS_POP_BTN_GET_REWARD = 70504001;
    /// <summary>
    /// Taking all rewards is named for the list but numbered with the opened message, one after its
    /// single-reward button 70504001. Moving the texts of the message popup to other numbers thus
    /// affects the list as well.
    /// </summary>
    public const int MESSAGE_LIST_POP_BTN_GET_REWARD_ALL = 70504002;
    public const int MESSAGE_REWARD_POP_ICON = 70601001;
    public const int MESSAGE_REWARD_POP_TITLE = 70602001;
    public const int MESSAGE_REWARD_POP_BTN1 = 70604001;

    public const int SELECT_MUSIC_TEXT_STAR_COUNT = 80901001;
    public const int SELECT_MUSIC_TEXT_PLAYLIST = 80103007;
    public const int SELECT_MUSIC_BTN_START = 80104001;
    /// <summary>
    /// These labels are one run without a hole, from 80103101 to 80103114, in the order written. A
    /// label for the same screen can go on after SELECT_MUSIC_STAR_TIME_LEFT.
    /// </summary>
    public const int SELECT_MUSIC_FAVORITES = 80103101;
    public const int SELECT_MUSIC_LOCKED_FOLDER = 80103102;
    public const int SELECT_MUSIC_PICK_A_SONG = 80103103;
    public const int SELECT_MUSIC_UNLOCK_MISSION = 80103104;
    public const int SELECT_MUSIC_UNLOCK_GOAL = 80103105;
    public const int SELECT_MUSIC_CHALLENGE = 80103106;
    public const int SELECT_MUSIC_WORLD_RECORD = 80103107;
    public const int SELECT_MUSIC_MY_RECORD = 80103108;
    public const int SELECT_MUSIC_LANES = 80103109;
    public const int SELECT_MUSIC_PRACTICE = 80103110;
    public const int SELECT_MUSIC_REWARDS = 80103111;
    public const int SELECT_MUSIC_STAR_RANK = 80103112;
    public const int SELECT_MUSIC_STAR_TOTAL = 80103113;
    public const int SELECT_MUSIC_STAR_TIME_LEFT = 80103114;

    public const int RECORD_TEXT_NO_USER = 80303001;
    public const int RECORD_TEXT_NO_RECORD = 80303002;

    /// <summary>
    /// Easy, normal and hard are numbered in this order in three places: here, in
    /// MISSION_DIFFICULT_EASY from 70003004 and in SELECT_MUSIC_SELECT_EASY_TEXT from 40103047. An
    /// index of 2 gives hard in each, but every screen has its own text to translate.
    /// </summary>
    public const int INGAME_LOADING_TEXT_DIFFICULT_EASY = 90103001;
    public const int INGAME_LOADING_TEXT_DIFFICULT_NORMAL = 90103002;
    public const int INGAME_LOADING_TEXT_DIFFICULT_HARD = 90103003;
    public const int INGAME_LOADING_TEXT_REWARD_HEADER_MISSION = 90203001;
    public const int INGAME_LOADING_TEXT_REWARD_HEADER_CHALLENGE = 90303001;
    /// <summary>
    /// From here to the last line of the block each number is the one before plus 100001, because
    /// two groups of digits count up together: 90403006, 90503007 and so on up to 90903011. Adding
    /// 1, or only 100000, leads to a number without a name here.
    /// </summary>
    public const int INGAME_LOADING_TEXT_CLEAR = 90403006;
    public const int INGAME_LOADING_TEXT_CHALLENGE_SCORE = 90503007;
    public const int INGAME_LOADING_TEXT_CLEAR_HEADER_MISSION = 90603008;
    public const int INGAME_LOADING_TEXT_CLEAR_HEADER_CHALLENGE = 90703009;
    public const int INGAME_LOADING_TEXT_WORLD_HEADER = 90803010;
    public const int INGAME_LOADING_TEXT_MY_HEADER = 90903011;

    public const int RESULT_NEW_RECORD_POP_ICON = 100101001;
    /// <summary>
    /// The two titles are followed directly by the record texts, from MY_RECORD_REWARD_COUNT at
    /// 100102003. The range is therefore not a title range, and a third title cannot take the next
    /// number. The popup's button, RESULT_NEW_RECORD_POP_BTN1, is written further down at
    /// 100104001.
    /// </summary>
    public const int RESULT_NEW_RECORD_POP_TITLE_WORLD = 100102001;
    public const int RESULT_NEW_RECORD_POP_TITLE_MY = 100102002;

    public const int MY_RECORD_REWARD_COUNT = 100102003;
    public const int MY_RECORD_PERIOD_TEXT = 100102004;
    public const int RECORD_DATE_TEXT = 100102005;
    public const int MY_RECORD_SCORE_TITLE = 100102006;
    public const int WORLD_RECORD_TEXT = 100102007;

    public const int RECORD_REWARD_TEXT = 100102008;
    public const int RECORD_MONTHLY_ACHIEVEMENT_TEXT = 100102009;
    public const int RECORD_ACHIEVEMENT_FORM = 100102010;
    public const int RECORD_MIN_SCORE_TEXT = 100102011;
    public const int RECORD_CLEARED_TEXT = 100102014;

    public const int WORLD_RECORD_TIME_FORM = 100102016;
    /// <summary>
    /// Being outside the season and having no record are separate cases: 100102019 and 100102020
    /// are for the former, 100102023 for a world record that does not exist. Choosing by an empty
    /// list alone would mix them up.
    /// </summary>
    public const int WORLD_RECORD_NOT_PERIOD_TEXT = 100102019;
    public const int RECORD_NOT_PERIOD_TEXT = 100102020;
    public const int WORLD_RECORD_NONE_TEXT = 100102023;
    public const int MY_RECORD_REWARD_TEXT = 100102027;
    /// <summary>
    /// Although named for strengthening cards, this number lies among the record texts. Whoever
    /// clears out or renumbers that range has to keep it.
    /// </summary>
    public const int INTENSIFY_EVENT_FAIL = 100102030;
    public const int MYREWARD_INFO = 100102032;
    public const int ACHIEVE_WORLDRECORD_SEASON = 100102033;
    public const int AMOUNT_OF_REWARDS_CURRENTLY_OBTAINABLE = 100102035;
    public const int WORLDRECORD_REWARD_INFO = 100102036;
    public const int ONE_TO_HUNDRED = 100102037;
    public const int HUNDRED_WAVY = 100102038;
    public const int SAME_REWARD_FOR_ALL_RANKS = 100102039;
    public const int OFFERED_ONLY_IF_THE_SCORE_IS_THE_SAME_AS_THE_TOP_1 = 100102040;
    public const int WORLDRECORD_LONG_DESC = 100102041;
    public const int NEW_INFO_POP_NOTICE_STATE_MESSAGE_TOAST = 100102042;

    public const int WORLDRECORD_RECORD_BUTTON = 100102043;
    public const int WORLDRECORD_REWARD_BUTTON = 100102044;

    public const int RESULT_NEW_RECORD_POP_BTN1 = 100104001;
    public const int RESULT_RANKING_REVERSAL_POP_ICON = 100201001;
    public const int RESULT_RANKING_REVERSAL_POP_TITLE = 100202001;
    public const int RESULT_RANKING_REVERSAL_POP_BTN1 = 100204001;

    public const int LEAGUE_GIVE_HEADPHONE_POP_ICON = 37001001;
    public const int LEAGUE_GIVE_HEADPHONE_POP_TITLE = 37002001;
    public const int LEAGUE_GIVE_HEADPHONE_POP_MSG = 37003001;
    public const int LEAGUE_GIVE_HEADPHONE_POP_BTN1 = 37004001;
    public const int LEAGUE_RANKING_POP_ICON = 37101001;
    public const int LEAGUE_RANKING_POP_TITLE = 37102001;
    public const int LEAGUE_RANKING_POP_BTN1 = 37104001;
    public const int LEAGUE_RESULT_POP_ICON = 100301001;
    /// <summary>
    /// The title comes from the lobby range, 30112001, while the icon and button are 100301001 and
    /// 100304001. The step of 1000 from the icon would give 100302001, which has no name here.
    /// </summary>
    public const int LEAGUE_RESULT_POP_TITLE = 30112001;
    public const int LEAGUE_RESULT_POP_BTN1 = 100304001;
    /// <summary>
    /// The first three places have texts of their own and later ones share PLACE_NTH. The number is
    /// 523000010 + min(place, 4): place 2 gives 523000012 and place 17 gives 523000014. Places
    /// count from 1, as 0 would give 523000010, which has no name here.
    /// </summary>
    public const int PLACE_1ST = 523000011;
    public const int PLACE_2ND = 523000012;
    public const int PLACE_3RD = 523000013;
    public const int PLACE_NTH = 523000014;
    public const int LEAGUE_HEADER_TEXT = 30203002;

    public const int RESULT_RANKING_LEADER_CARD_POP_ICON = 100401001;
    public const int RESULT_RANKING_LEADER_CARD_POP_TITLE = 100402001;
    public const int RESULT_RANKING_LEADER_CARD_POP_MESSAGE = 100403001;
    public const int RESULT_RANKING_LEADER_CARD_POP_BTN1 = 100404001;
    public const int RESULT_GAME_REWARDS_POP_ICON = 100501001;
    public const int RESULT_GAME_REWARDS_POP_TITLE = 100502001;
    public const int RESULT_GAME_REWARDS_POP_BTN1 = 100504001;

    public const int REWARD_INVEN_FULL_POP_ICON = 100601001;
    public const int REWARD_INVEN_FULL_POP_TITLE = 100602001;
    public const int REWARD_INVEN_FULL_POP_MSG = 100603001;
    public const int REWARD_INVEN_FULL_POP_BTN1 = 100604001;

    public const int RESULT_TEXT_MISSION = 100703001;
    public const int RESULT_TEXT_TOTAL_SCORE = 100703002;
    public const int RESULT_TEXT_NO_THEME = 100703003;
    public const int RESULT_TEXT_NO_MISSION = 100703004;
    public const int RESULT_TEXT_MISSION_CLEAR = 100703005;
    public const int RESULT_TEXT_CHALLENGE = 100703006;

    public const int REWARD_POP_TEXT_BURNING_TIME = 100703017;
    public const int REWARD_POP_TEXT_RETURNED_USER = 100703020;

    public const int RESULT_BTN_SELECTMUSIC = 100704001;
    public const int RESULT_BTN_LOBBY = 100704002;
    public const int RESULT_BTN_RETRY = 100704003;
    public const int RESULT_BTN_SKIP = 614000010;
    public const int RESULT_BTN_CARDS = 614000011;
    public const int RESULT_BTN_NOTES = 614000012;
    /// <summary>
    /// Judgements run from best to worst, 614000013 to 614000016. The longest combo comes right
    /// after the misses, so an index of 4 would show its label as if it were a fifth judgement.
    /// </summary>
    public const int RESULT_TEXT_SUPER_PERFECT = 614000013;
    public const int RESULT_TEXT_PERFECT = 614000014;
    public const int RESULT_TEXT_GOOD = 614000015;
    public const int RESULT_TEXT_MISS = 614000016;
    public const int RESULT_TEXT_MAX_COMBO = 614000017;
    public const int RESULT_STAMP_CLEARED = 614000018;
    public const int RESULT_STAMP_FAILED = 614000019;
    public const int REHEARSAL_RESULT_MARK = 614000020;

    public const int LOGIN_POP_ICON = 110101001;
    public const int LOGIN_POP_TITLE = 110102001;
    public const int LOGIN_POP_BTN1 = 110104001;
    public const int LOGIN_POP_TEXT_EMAIL_HEADER = 110103001;
    public const int LOGIN_POP_TEXT_PASSWORD_HEADER = 110103002;

    /// <summary>
    /// The failed login repeats these four parts with 100000 added, icon to icon and button to
    /// button: the message 110203001 becomes 110303001. FAILED_NICKNAME_POP_MSG_FAILED is
    /// 110313001, one digit away from that message, and is easily mistaken for it.
    /// </summary>
    public const int SUCCEED_LOGIN_POP_ICON = 110201001;
    public const int SUCCEED_LOGIN_POP_TITLE = 110202001;
    public const int SUCCEED_LOGIN_POP_MSG = 110203001;
    public const int SUCCEED_LOGIN_POP_BTN1 = 110204001;

    public const int FAILED_LOGIN_POP_ICON = 110301001;
    public const int FAILED_LOGIN_POP_TITLE = 110302001;
    public const int FAILED_LOGIN_POP_MSG = 110303001;
    public const int FAILED_LOGIN_POP_BTN1 = 110304001;

    public const int SIGN_UP_POP_ICON = 110401001;
    public const int SIGN_UP_POP_TITLE = 110402001;
    public const int SIGN_UP_POP_TEXT_GIFT = 110403001;
    public const int SIGN_UP_POP_TEXT_SECURITY = 110403002;
    /// <summary>
    /// The card pack line is 40105001, while the other texts of the sign-up popup are in 110403.
    /// Counting on from the security text, 110403002, does not reach it.
    /// </summary>
    public const int SIGN_UP_POP_TEXT_CARD_PACK = 40105001;
    public const int SIGN_UP_INPUT_POP_TEXT = 110503001;
    public const int SIGN_UP_INPUT_POP_BTN = 110504001;
    public const int SIGN_UP_INPUT_POP_EMAIL_HEADER = 110503002;
    public const int SIGN_UP_INPUT_POP_PASSWORD_HEADER = 110503003;
    public const int SIGN_UP_INPUT_POP_RETYPE_PASSWORD_HEADER = 110503004;
    public const int SIGN_UP_CONFIRM_POP_TEXT = 110603001;
    public const int SIGN_UP_CONFIRM_POP_MSG1 = 110603002;
    public const int SIGN_UP_CONFIRM_POP_MSG2 = 110603003;
    public const int SIGN_UP_CONFIRM_POP_BTN1 = 110604001;
    public const int SIGN_UP_CONFIRM_POP_BTN2 = 110604002;
    public const int SIGN_UP_RESULT_POP_MSG = 110703001;
    public const int SIGN_UP_RESULT_POP_BTN1 = 110704001;
    public const int SIGN_UP_FAIL_POP_MSG1 = 110803001;

    /// <summary>
    /// The password popups further down mirror the email ones with 300000 added: the icon 111001001
    /// becomes 111301001 and the success message 111103001 becomes 111403001. The failure differs,
    /// as the email has a second message for an address already in use, 111203002, and the password
    /// has only one.
    /// </summary>
    public const int CHANGE_EMAIL_POP_ICON = 111001001;
    public const int CHANGE_EMAIL_POP_TITLE = 111002001;
    public const int CHANGE_EMAIL_POP_BTN1 = 111004001;
    public const int CHANGE_EMAIL_POP_TEXT_EMAIL_OLD_HEADER = 111003001;
    public const int CHANGE_EMAIL_POP_TEXT_EMAIL_HEADER = 111003002;
    public const int CHANGE_EMAIL_POP_TEXT_PASSWORD_HEADER = 111003003;

    public const int SUCCEED_EMAIL_POP_ICON = 111101001;
    public const int SUCCEED_EMAIL_POP_MSG = 111103001;
    public const int SUCCEED_EMAIL_POP_BTN1 = 111104001;

    public const int FAILED_EMAIL_POP_ICON = 111201001;
    public const int FAILED_EMAIL_POP_MSG_INCORRECT = 111203001;
    public const int FAILED_EMAIL_POP_MSG_EXISTS = 111203002;
    public const int FAILED_EMAIL_POP_BTN1 = 111204001;

    public const int CHANGE_PASSWORD_POP_ICON = 111301001;
    public const int CHANGE_PASSWORD_POP_TITLE = 111302001;
    public const int CHANGE_PASSWORD_POP_TEXT_HEADER = 111303001;
    public const int CHANGE_PASSWORD_POP_TEXT_NEW_HEADER = 111303002;
    public const int CHANGE_PASSWORD_POP_TEXT_NEW_RE_HEADER = 111303003;
    public const int CHANGE_PASSWORD_POP_BTN1 = 111304001;

    public const int SUCCEED_PASSWORD_POP_ICON = 111401001;
    public const int SUCCEED_PASSWORD_POP_MSG = 111403001;
    public const int SUCCEED_PASSWORD_POP_BTN1 = 111404001;

    public const int FAILED_PASSWORD_POP_ICON = 111501001;
    public const int FAILED_PASSWORD_POP_MSG = 111503001;
    public const int FAILED_PASSWORD_POP_BTN1 = 111504001;

    /// <summary>
    /// The checks on what was typed tell a wrong length from two entries that differ, each for a
    /// sign-up and for a new password. The same checks for the nickname are in another range, from
    /// VERIFY_TEXT_NICKNAME_LENGTH_NOT_VALID at 113303001.
    /// </summary>
    public const int VERIFY_TEXT_EMAIL_NOT_VALID = 111703002;
    public const int VERIFY_TEXT_PASSWORD_NOT_MATCH = 111703003;
    public const int VERIFY_TEXT_PASSWORD_LENGTH_NOT_VALID = 111703004;
    public const int VERIFY_TEXT_CURRENT_PASSWORD_LENGTH_NOT_VALID = 111703005;
    public const int VERIFY_TEXT_NEW_PASSWORD_NOT_MATCH = 111703006;
    public const int VERIFY_TEXT_NEW_PASSWORD_LENGTH_NOT_VALID = 111703007;

    public const int EXAMPLE_TEXT_EMAIL = 111803001;
    public const int EXAMPLE_TEXT_PASSWORD = 111803002;
    public const int EXAMPLE_TEXT_NICKNAME = 111803003;

    /// <summary>
    /// Leaving with a regular account asks for an email and a password typed twice, so it has more
    /// field texts than LEAVE_GUEST_POP, which has only a nickname example. The completion and the
    /// failure follow at 100000 and 200000 above: the icon 111901001 leads to 112001001 and
    /// 112101001.
    /// </summary>
    public const int LEAVE_REGUALR_POP_ICON = 111901001;
    public const int LEAVE_REGUALR_POP_TITLE = 111902001;
    public const int LEAVE_REGUALR_POP_WARNING_FULL = 111903001;
    public const int LEAVE_REGUALR_POP_WARNING_INPUT = 111903002;
    public const int LEAVE_REGUALR_POP_TEXT_EMAIL_HEADER = 111903003;
    public const int LEAVE_REGUALR_POP_TEXT_PASSWORD_HEADER = 111903004;
    public const int LEAVE_REGUALR_POP_TEXT_PASSWORD_RE_HEADER = 111903005;
    public const int LEAVE_REGUALR_POP_TEXT_PASSWORD_EXAMPLE = 111903006;
    public const int LEAVE_REGUALR_POP_BTN1 = 111904001;
    public const int LEAVE_REGUALR_POP_BTN2 = 111904002;
    public const int LEAVE_REGUALR_COMPLETE_POP_ICON = 112001001;
    public const int LEAVE_REGUALR_COMPLETE_POP_TITLE = 112002001;
    public const int LEAVE_REGUALR_COMPLETE_POP_MSG = 112003001;
    public const int LEAVE_REGUALR_COMPLETE_POP_BTN1 = 112004001;
    public const int LEAVE_REGUALR_FAILURE_POP_ICON = 112101001;
    public const int LEAVE_REGUALR_FAILURE_POP_TITLE = 112102001;
    public const int LEAVE_REGUALR_FAILURE_POP_MSG = 112103001;
    public const int LEAVE_REGUALR_FAILURE_POP_BTN1 = 112104001;
    public const int LEAVE_GUEST_POP_ICON = 112201001;
    public const int LEAVE_GUEST_POP_TITLE = 112202001;
    public const int LEAVE_GUEST_POP_WARNING_INPUT = 112203001;
    public const int LEAVE_GUEST_POP_TEXT_NICKEXAMPLE = 112203002;
    public const int LEAVE_GUEST_POP_BTN1 = 112204001;
    public const int LEAVE_GUEST_POP_BTN2 = 112204002;

    public const int FAILED_DELETE_NICK_ACCOUNT_POP_ICON = 112301001;
    public const int FAILED_DELETE_NICK_ACCOUNT_POP_TITLE = 112302001;
    public const int FAILED_DELETE_NICK_ACCOUNT_POP_MSG = 112303001;
    public const int FAILED_DELETE_NICK_ACCOUNT_POP_BTN1 = 112304001;

    public const int VERIFY_TEXT_NICKNAME_LENGTH_NOT_VALID = 113303001;
    public const int VERIFY_TEXT_NICKNAME_NOT_VALID = 113303002;

    public const int SIGN_UP_POP_DUPLICATE_ICON = 112401001;
    public const int SIGN_UP_POP_DUPLICATE_TITLE = 112402001;
    public const int SIGN_UP_POP_DUPLICATE_MSG = 112403001;
    public const int SIGN_UP_POP_DUPLICATE_BTN1 = 112404001;

    public const int OPEN_CARD_POP_ICON = 120101001;
    public const int OPEN_CARD_POP_TITLE = 120102001;
    public const int OPEN_CARD_POP_TEXT_TOUCHPACK = 120103001;
    public const int OPEN_CARD_POP_BTN1 = 120104001;
    public const int OPEN_CARD_POP_BTN2 = 120104002;
    public const int OPEN_CARD_POP_BTN3 = 120104003;

    public const int CARD_INTENSIFY_POP_ICON = 120201001;
    public const int CARD_INTENSIFY_POP_TITLE_POWERUP = 120202001;
    public const int CARD_INTENSIFY_POP_TITLE_UPGRADE = 120202002;
    public const int CARD_INTENSIFY_POP_TITLE_RATINGUP = 120202003;
    public const int CARD_INTENSIFY_POP_BTN1 = 120204001;
    public const int CARD_INTENSIFY_POP_BTN2 = 120204002;
    public const int CARD_INTENSIFY_POP_BTN_NEXT = 120204003;
    public const int CARD_INTENSIFY_POP_BTN_POWERUP = 120204004;
    public const int CARD_INTENSIFY_POP_BTN_UPGRADE = 120204005;
    public const int CARD_INTENSIFY_POP_SUCCEED = 510011614;
    public const int CARD_INTENSIFY_POP_FAILED = 510011615;

    public const int EXIT_POP_ICON = 120301001;
    public const int EXIT_POP_TITLE = 120302001;
    public const int EXIT_POP_MSG = 120303001;
    public const int EXIT_POP_BTN1 = 120304001;
    public const int EXIT_POP_BTN2 = 120304002;

    public const int LEAGUE_TAKE_HEADPHONE_POP_ICON = 120401001;
    public const int LEAGUE_TAKE_HEADPHONE_POP_TITLE = 120402001;
    public const int LEAGUE_TAKE_HEADPHONE_POP_MSG = 120403001;
    public const int LEAGUE_TAKE_HEADPHONE_POP_BTN1 = 120404001;

    public const int DUPLICATE_LOGIN_POP_ICON = 120601001;
    public const int DUPLICATE_LOGIN_POP_TITLE = 120602001;
    public const int DUPLICATE_LOGIN_POP_MSG = 120603001;
    public const int DUPLICATE_LOGIN_POP_BTN1 = 120604001;

    public const int INSTALL_MUSIC_POP_ICON = 120701001;
    public const int INSTALL_MUSIC_POP_TITLE = 120702001;
    /// <summary>
    /// The first button is 120804001 and the second 120704001, so their numbers run against their
    /// names. The digits 1208 are those of the success popup below, which has an icon and a title
    /// but no button named for it.
    /// </summary>
    public const int INSTALL_MUSIC_POP_BTN1 = 120804001;
    public const int INSTALL_MUSIC_POP_BTN2 = 120704001;

    public const int SUCCEED_INSTALL_POP_ICON = 120801001;
    public const int SUCCEED_INSTALL_POP_TITLE = 120802001;

    public const int FAILED_INSTALL_POP_ICON = 120901001;
    public const int FAILED_INSTALL_POP_TITLE = 120902001;
    public const int FAILED_INSTALL_POP_MSG = 120903001;
    public const int FAILED_INSTALL_POP_BTN1 = 120904001;
    public const int FAILED_INSTALL_POP_BTN2 = 120904002;

    public const int LEAGUE_REWARD_POP_ICON = 121201001;
    public const int LEAGUE_REWARD_POP_TITLE = 121202001;
    public const int LEAGUE_REWARD_POP_BTN1 = 121204001;
    /// <summary>
    /// The two exception popups differ from each other by 20000, as in 121211001 and 121231001, and
    /// keep the step of 1000 between their parts. They say that it is not yet time, or that a
    /// reward is still there.
    /// </summary>
    public const int LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_ICON = 121211001;
    public const int LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_TITLE = 121212001;
    public const int LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_MSG = 121213001;
    public const int LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_BTN1 = 121214001;
    public const int LEAGUE_EXCEPT_HAVE_REWARD_POP_ICON = 121231001;
    public const int LEAGUE_EXCEPT_HAVE_REWARD_POP_TITLE = 121232001;
    public const int LEAGUE_EXCEPT_HAVE_REWARD_POP_MSG = 121233001;
    public const int LEAGUE_EXCEPT_HAVE_REWARD_POP_BTN1 = 121234001;

    public const int NET_FAILED_POP_ICON = 121801001;
    public const int NET_FAILED_POP_TITLE = 121802001;
    /// <summary>
    /// The messages and buttons of this popup are in 121303 and 121304, while its icon and title
    /// are in 121801 and 121802. A message computed from the icon would be 121803001, which has no
    /// name here. Of the buttons only the first and the fourth are named.
    /// </summary>
    public const int NET_FAILED_POP_MSG = 121303001;
    public const int NET_FAILED_POP_MSG2 = 121303002;
    public const int NET_WAITING_MSG = 121303003;
    public const int NET_PICTURES_MISSING_MSG = 121303004;
    public const int NET_FAILED_POP_BTN1 = 121304001;
    public const int NET_FAILED_POP_BTN4 = 121304004;
    public const int NET_ASSET_UPDATE_POP_ICON = 121501001;
    public const int NET_ASSET_UPDATE_POP_TITLE = 121502001;
    public const int NET_ASSET_UPDATE_POP_MSG = 121503001;
    public const int NET_ASSET_UPDATE_POP_BTN1 = 121504001;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_ICON = 121601001;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_TITLE = 121602001;
    /// <summary>
    /// Two messages and three buttons belong to this warning, more than the other download popups
    /// have. Code that builds all of them from one pattern has to allow for the extra parts.
    /// </summary>
    public const int NET_DOWNLOAD_DATA_WARNING_POP_MSG = 121603001;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_MSG2 = 121603002;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_BTN1 = 121604001;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_BTN2 = 121604002;
    public const int NET_DOWNLOAD_DATA_WARNING_POP_BTN3 = 121604003;
    public const int NET_DOWNLOAD_FAILED_POP_ICON = 121701001;
    public const int NET_DOWNLOAD_FAILED_POP_TITLE = 121702001;
    public const int NET_DOWNLOAD_FAILED_POP_MSG = 121703001;
    public const int NET_DOWNLOAD_FAILED_POP_BTN1 = 121704001;
    public const int NET_FAILED_STORAGE_POP_ICON = 121901001;
    public const int NET_FAILED_STORAGE_POP_TITLE = 121902001;
    public const int NET_FAILED_STORAGE_POP_MSG = 121903001;
    public const int NET_FAILED_STORAGE_POP_BTN1 = 121904001;
    public const int NET_NOT_CONNECT_POP_ICON = 122001001;

    /// <summary>
    /// These two follow the icon directly, 122001002 and 122001003, whereas the plain popup below
    /// keeps the step of 1000 with its title at 122002001. The same icon number plus 1 and plus
    /// 1000 thus leads to two different titles.
    /// </summary>
    public const int URL_NET_NOT_CONNECT_POP_TITLE = 122001002;
    public const int URL_NET_NOT_CONNECT_POP_MSG = 122001003;

    public const int NET_NOT_CONNECT_POP_TITLE = 122002001;
    public const int NET_NOT_CONNECT_POP_MSG = 122003001;
    public const int NET_NOT_CONNECT_POP_BTN1 = 122004001;
    public const int NET_NOT_CONNECT_POP_BTN2 = 122004002;
    /// <summary>
    /// The update notice repeats the maintenance notice with 1000000 added, part by part: 122103001
    /// becomes 123103001. Both have a single button.
    /// </summary>
    public const int NET_SERVER_MAINTENANCE_POP_ICON = 122101001;
    public const int NET_SERVER_MAINTENANCE_POP_TITLE = 122102001;
    public const int NET_SERVER_MAINTENANCE_POP_MSG = 122103001;
    public const int NET_SERVER_MAINTENANCE_POP_BTN1 = 122104001;
    public const int NET_SERVER_UPDATE_POP_ICON = 123101001;
    public const int NET_SERVER_UPDATE_POP_TITLE = 123102001;
    public const int NET_SERVER_UPDATE_POP_MSG = 123103001;
    public const int NET_SERVER_UPDATE_POP_BTN1 = 123104001;

    /// <summary>
    /// This title and the button after it have the same numbers as UNKNOWN_NOTICE_TITLE and
    /// UNKNOWN_NOTICE_BTN1. A store-only wording would also appear in the general notice. The icon
    /// and message of that notice, 123301001 and 123303001, have no store name.
    /// </summary>
    public const int FAILED_IAP_NOTIMPL_TITLE = 123302001;
    public const int FAILED_IAP_NOTIMPL_BTN1 = 123304001;
    public const int FAILED_IAP_APINOTIMPL_ICON = 123401001;
    public const int FAILED_IAP_APINOTIMPL_TITLE = 123402001;
    public const int FAILED_IAP_APINOTIMPL_MSG = 123403001;
    public const int FAILED_IAP_APINOTIMPL_BTN1 = 123404001;
    public const int FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_ICON = 123501001;
    public const int FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_TITLE = 123502001;
    public const int FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_MSG = 123503001;
    public const int FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_BTN1 = 123504001;
    public const int FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_BTN2 = 123504002;
    public const int FAILED_NICKNAME_POP_ICON = 124201001;
    public const int FAILED_NICKNAME_POP_TITLE = 124202001;
    public const int FAILED_NICKNAME_POP_MSG_FAILED = 110313001;
    /// <summary>
    /// The refusals for a bad name and for a name in use are 124203001 and 124203002, but the
    /// general failure above them is 110313001. Each needs its own choice, since no common base
    /// covers the three.
    /// </summary>
    public const int FAILED_NICKNAME_POP_MSG_BAD = 124203001;
    public const int FAILED_NICKNAME_POP_MSG_EXISTS = 124203002;
    public const int FAILED_NICKNAME_POP_BTN1 = 124204001;

    public const int NET_RESTART_POP_MSG1 = 124303001;

    public const int FAILED_GETDATA_POP_ICON = 126101001;
    public const int FAILED_GETDATA_POP_TITLE = 126102001;
    public const int FAILED_GETDATA_POP_MSG = 126103001;
    public const int FAILED_GETDATA_POP_BTN1 = 126104001;

    public const int UPDATE_NOTICE_POP_ICON = 127101001;
    public const int UPDATE_NOTICE_POP_TITLE = 127102001;

    public const int NAME_EVENT_RESTART_POP_ICON = 142101001;
    public const int NAME_EVENT_RESTART_POP_TITLE = 142102001;
    public const int NAME_EVENT_RESTART_POP_MSG = 142103001;
    public const int NAME_EVENT_RESTART_POP_BTN1 = 142104001;

    public const int STORE_TO_BE_CONTINUE_POP_ICON = 150001001;
    /// <summary>
    /// The 1 in the name is not the last digit in every case: the two tips here end in 001, the
    /// star tip LOADING_TIP_STAR_TEXT1 ends in 017. A tip picked by counting must start from the
    /// constant and not from a rounded base.
    /// </summary>
    public const int LOADING_TIP_TEXT1 = 170103001;
    public const int MUSIC_BATTLE_TIP_TEXT1 = 170200001;
    public const int LOADING_TIP_STAR_TEXT1 = 171103017;

    public const int CARD_BOOK_LEVEL_UP_POP_ICON = 180301001;
    public const int CARD_BOOK_LEVEL_UP_POP_TITLE = 180302001;
    public const int CARD_BOOK_LEVEL_UP_POP_MSG = 180303001;
    public const int CARD_BOOK_LEVEL_UP_POP_BTN1 = 180304001;
    public const int CARD_BOOK_ALL_POP_TEXT_COUNT = 180501001;
    public const int CARD_BOOK_TEXT_STATUS_HEADER = 180601001;
    public const int CARD_BOOK_TEXT_GROUP_EMPTY = 180701001;
    /// <summary>
    /// The collection header is 181414009 and so belongs to the range of the CARDBOOK_MAIN names
    /// further down, not to the 180 numbers around it. The count that goes with it stays at
    /// 180802001.
    /// </summary>
    public const int CARD_BOOK_TEXT_COLLECTION_HEADER = 181414009;
    public const int CARD_BOOK_TEXT_COLLECTION_COUNT = 180802001;
    public const int CARD_BOOK_BTN_ALL_CARD = 180904001;
    public const int CARD_BOOK_BTN_INVENTORY = 181001001;
    public const int CARD_BOOK_TEXT_OTHER_USER = 181101001;
    public const int CARD_BOOK_ALL_POP_ICON = 181301001;
    public const int CARD_BOOK_ALL_POP_TITLE = 181302001;

    /// <summary>
    /// Agree and disagree for the policy are the ones for the terms plus 4: 200103006 becomes
    /// 200103010. The terms also have a text, 200103004, to which the policy has no counterpart in
    /// this block.
    /// </summary>
    public const int TERMS_TEXT = 200103004;
    public const int TERMS_SPRITE_AGREE = 200103006;
    public const int TERMS_SPRITE_DISAGREE = 200103007;

    public const int POLICY_SPRITE_AGREE = 200103010;
    public const int POLICY_SPRITE_DISAGREE = 200103011;

    /// <summary>
    /// This run starts at zero, 200130000, and goes without a hole to 200130009. The button comes
    /// first and the title only fourth, so the lowest number is not the heading.
    /// </summary>
    public const int CARD_REFRESH_POP_BTN_REFRESH = 200130000;
    public const int CARD_REFRESH_POP_DESCRIPTION = 200130001;
    public const int CARD_REFRESH_POP_BTN_REMAIN = 200130002;
    public const int CARD_REFRESH_POP_TITLE_TITLE = 200130003;
    public const int CARD_REFRESH_POP_BTN_BACK = 200130004;
    public const int CARD_REFRESH_POP_BTN_AUTO = 200130005;
    public const int CARD_REFRESH_POP_BTN_SAVE = 200130006;
    public const int CARD_REFRESH_HELP_POP_TITLE = 200130007;
    public const int CARD_REFRESH_HELP_POP_DESCRIPTION = 200130008;
    public const int CARD_REFRESH_HELP_POP_BTN_OK = 200130009;

    /// <summary>
    /// The number 70603001 fills the message place left open by MESSAGE_REWARD_POP, whose icon,
    /// title and button are 70601001, 70602001 and 70604001. A general message for that popup
    /// cannot take it without changing the text about the nickname.
    /// </summary>
    public const int REWARD_NICKNAME_CHANGER_POP_MSG = 70603001;
    public const int REWARD_INVEN_EXPAND_POP_MSG = 36013214;

    public const int STORE_POP_PROBABILITY_DATAIL = 21702000;
    public const int STORE_POP_POPUP_STORE = 127223101;
    public const int STORE_POP_CURRENT_QUANTITY = 127223102;
    public const int STORE_POP_INCREASED_QUANTITY = 127223103;
    public const int INVENTORY_TEXT_AUTO_EQUIP = 127223104;
    public const int STORE_BUY_FAILED_POP_MSG_QUORVA_COIN = 21600002;
    public const int INVENTORY_SORT_TEXT_MATERIAL = 21700009;

    public const int REWARD_POP_TEXT_KEEP = 21700003;
    /// <summary>
    /// POINT_REWARD_USENOW is the same number, so both reward screens offer using the item in the
    /// same words.
    /// </summary>
    public const int REWARD_POP_TEXT_USE = 21700013;

    /// <summary>
    /// The collection popup's icon has the highest number of the block, 21700325, and the reward
    /// popup's icon the lowest, 21700301. The two popups are interleaved between them, so a range
    /// check cannot tell which one a text belongs to.
    /// </summary>
    public const int COLLECT_POP_ICON = 21700325;
    public const int COLLECT_POP_BOX_NORMAL = 21700314;
    public const int COLLECT_POP_BOX_PREMIUM = 21700315;
    public const int COLLECT_POP_OWNED_TICKET = 21700316;
    public const int COLLECT_POP_OPEN_BOX1 = 21700317;
    public const int COLLECT_POP_OPEN_BOX2 = 21700318;
    public const int COLLECT_POP_REMAINED_TIME = 21700319;
    public const int COLLECT_POP_PREMIUM_DONE = 21700320;
    public const int COLLECT_REWARD_POP_ICON = 21700301;
    public const int COLLECT_REWARD_POP_TITLE = 21700303;
    public const int COLLECT_REWARD_POP_OK = 21700324;
    public const int COLLECT_REWARD_POP_TOUCH = 21700313;

    /// <summary>
    /// Daily and weekly are 70003001 and 70003002, but the event tab is 70003007, because the three
    /// difficulties take 70003004 to 70003006. A tab index of 2 would give 70003003, which has no
    /// name here.
    /// </summary>
    public const int MISSION_MENU_DAILY = 70003001;
    public const int MISSION_MENU_WEEKLY = 70003002;
    public const int MISSION_MENU_EVENT = 70003007;
    public const int MISSION_ISNOT_EVENT = 70003008;
    public const int MISSION_DIFFICULT_EASY = 70003004;
    public const int MISSION_DIFFICULT_NORMAL = 70003005;
    public const int MISSION_DIFFICULT_HARD = 70003006;
    public const int MISSION_NEWBIE_TAP_NAME = 70003010;
    public const int MISSION_COMEBACK_TAP_NAME = 70003011;
    public const int MISSION_LOCK_TEXT = 70003012;

    public const int LOGIN_REGULAR = 114004018;
    public const int LOGIN_GUEST = 114004019;

    public const int INFO_POP_BTN_REGULAR_LOGOUT = 114004003;
    public const int INFO_POP_BTN_REGULAR_LEAVE = 114004004;
    public const int INFO_POP_BTN_CLEARDATA = 114004022;
    public const int INFO_POP_TEXT_GOOGLE_LOGIN_HEADER = 114004023;
    public const int LOGIN_POP_ACCOUNT_WARNING = 114004026;

    /// <summary>
    /// Icon and texts come from different ranges, and OK, 114004102, comes before the title,
    /// 114004103. The notice has no message named here.
    /// </summary>
    public const int CLIENT_SECURITY_ICON = 120501001;
    public const int CLIENT_SECURITY_TITLE = 114004103;
    public const int CLIENT_SECURITY_OK = 114004102;

    public const int QUORVA_ACCOUNT_SELECT_LOGIN_CREATE_ACCOUNT_BUTTON = 114004379;
    public const int QUORVA_ACCOUNT_SELECT_LOGIN_JOIN_BUTTON = 114004394;
    /// <summary>
    /// QUORVA_ACCOUNT_CONVERSION_TITLE is this number too: the button and the heading of the screen
    /// for conversion share one text. A wording that only suits a button would also stand as the
    /// heading.
    /// </summary>
    public const int QUORVA_ACCOUNT_SELECT_LOGIN_CONVERSION_BUTTON = 114004380;
    public const int QUORVA_ACCOUNT_SELECT_LOGIN_CONTEXT = 114004378;
    public const int QUORVA_ACCOUNT_CONVERSION_TITLE = 114004380;
    public const int QUORVA_ACCOUNT_CONVERSION_CONTEXT = 114004381;
    public const int QUORVA_ACCOUNT_CONVERSION_ID_DEFAULT_TEXT = 114004357;
    public const int QUORVA_ACCOUNT_CONVERSION_PW_DEFAULT_TEXT = 114004358;
    public const int QUORVA_ACCOUNT_HEADER_ID = 114004336;
    public const int QUORVA_ACCOUNT_HEADER_PASSWORD = 114004305;
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_HEADER_PASSWORD_CONFIRM = 114004337;
    /// <summary>
    /// QUORVA_ACCOUNT_ID_DEFAULT_TEXT repeats this number, so the placeholder for the ID has to
    /// make sense both when creating an account and elsewhere.
    /// </summary>
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_ID = 114004338;
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_PASSWORD = 114004339;
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_PASSWORD_CONFIRM = 114004375;
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_ID = 114004359;
    public const int QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_PW = 114004360;
    /// <summary>
    /// Only the OK is shared with the common buttons. The cancel below is 114004349, so a change to
    /// the common cancel text does not reach it, while a change to the common OK does.
    /// </summary>
    public const int QUORVA_ACCOUNT_OK = 21600000;
    public const int QUORVA_ACCOUNT_CANCEL = 114004349;
    public const int QUORVA_ACCOUNT_CONTINUE = 114004316;
    public const int QUORVA_ACCOUNT_JOIN = 114004307;
    public const int QUORVA_ACCOUNT_VEFIRY = 114004308;
    public const int QUORVA_ACCOUNT_JOIN_COMPLETE = 114004309;
    public const int QUORVA_ACCOUNT_TITLE = 114004306;
    public const int LOCAL_MAILBOX_OPEN = 628000011;
    public const int LOCAL_MAILBOX_NOTICE = 628000012;
    public const int LOCAL_SIGN_IN_TITLE = 628000013;
    public const int LOCAL_SIGN_IN_MSG = 628000014;
    public const int SWITCH_GUEST_WARNING = 628000016;
    /// <summary>
    /// The two sign-in hints are far apart, 628000024 and 628000095, though written together. The
    /// numbers in this 628 range do not follow the order of the list, so look at the whole block
    /// for one that is free.
    /// </summary>
    public const int ALSO_SIGN_IN_WITH = 628000024;
    public const int STILL_SIGN_IN_WITH = 628000095;
    public const int GUEST_REFUSED_MSG = 628000017;
    public const int GUEST_REFUSED_BTN_RETRY = 628000021;
    public const int PLAYER_MISSING_MSG = 628000135;
    public const int GUEST_IS_LOST = 628000136;
    public const int ACCOUNT_WITHOUT_PLAYER = 628000159;
    public const int SIGN_IN_FAILED_MSG = 628000160;
    public const int KEY_RING_CLOSED_MSG = 628000115;
    public const int ANOTHER_LOGIN_POP_TITLE = 111602001;
    public const int QUORVA_ACCOUNT_STAYS = 628000023;
    public const int SETTING_POPUP_ICON = 628000019;
    public const int QUORVA_ACCOUNT_INSERT_INFO_EMAIL = 114004304;
    public const int QUORVA_ACCOUNT_INSERT_INFO_EMAIL_CONFIRM = 114004310;
    public const int QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_CONTENT = 114004317;
    public const int QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_INPUT_DEFAULT_TEXT = 114004318;
    public const int QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_RESEND = 114004319;
    public const int QUORVA_ACCOUNT_VEFIRY_EMAIL_NOTICE = 114004390;
    /// <summary>
    /// Part n of the completion text is 114004319 + n, for n from 1 to 4. With n as 0 the result is
    /// the text for sending the code again, QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_RESEND.
    /// </summary>
    public const int QUORVA_ACCOUNT_COMPLETE_CONTENT1 = 114004320;
    public const int QUORVA_ACCOUNT_COMPLETE_CONTENT2 = 114004321;
    public const int QUORVA_ACCOUNT_COMPLETE_CONTENT3 = 114004322;
    public const int QUORVA_ACCOUNT_COMPLETE_CONTENT4 = 114004323;
    public const int QUORVA_ACCOUNT_NOTICE_MSG = 114004333;
    public const int QUORVA_ACCOUNT_EMAIL_RECEIVE_CONTEXT1 = 114004334;
    public const int QUORVA_ACCOUNT_EMAIL_RECEIVE_CONTEXT2 = 114004335;
    public const int QUORVA_ACCOUNT_PRIVACY_POLICY = 200110005;
    public const int QUORVA_ACCOUNT_PRIVACY_POLICY_INFO = 200110006;
    public const int QUORVA_ACCOUNT_AGE = 200110007;
    public const int QUORVA_ACCOUNT_WEB_SIGN_UP_MSG = 200110010;
    public const int QUORVA_ACCOUNT_WEB_SIGN_UP_OK = 200110011;
    public const int QUORVA_ACCOUNT_WEB_SIGN_UP_CANCEL = 200110012;
    public const int QUORVA_ACCOUNT_ID_DEFAULT_TEXT = 114004338;
    public const int QUORVA_ACCOUNT_INFO_FIND_TITLE = 114004345;
    public const int QUORVA_ACCOUNT_INFO_FIND_MESSAGE = 114004346;
    public const int QUORVA_ACCOUNT_INFO_FIND_CANCEL = 21600001;
    public const int QUORVA_ACCOUNT_INFO_FIND_ID = 114004347;
    public const int QUORVA_ACCOUNT_INFO_FIND_PW = 114004348;
    public const int QUORVA_ACCOUNT_INFO_FIND_EMAIL_MESSAGE = 114004352;
    public const int QUORVA_ACCOUNT_INPUT_EMAIL_DEFAULT = 114004353;
    public const int QUORVA_ACCOUNT_INPUT_EMAIL_DEFAULT2 = 114004385;
    /// <summary>
    /// A failed ID check uses the number of QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_ID, 114004359.
    /// The password does not follow suit: 200110008 here, 114004360 when creating an account.
    /// Rewording the ID warning thus touches both screens, rewording the password warning only one.
    /// </summary>
    public const int QUORVA_ACCOUNT_LOGIN_ID_FAIL = 114004359;
    public const int QUORVA_ACCOUNT_LOGIN_PW_FAIL = 200110008;
    public const int QUORVA_ACCOUNT_JOIN_EVENT = 114004362;
    public const int QUORVA_ACCOUNT_QUORVA_ID = 114004365;
    public const int QUORVA_ACCOUNT_QUORVA_ID_SIGNED_IN = 40103085;

    public const int MYLOBBY_BG_NOMORE_EQUIP_TOAST = 40103086;
    public const int MYLOBBY_BG_NOMORE_UNEQUIP_TOAST = 40103087;

    public const int QUORVA_ACCOUNT_QUORVA_INFO_UPDATE_TITLE = 114004366;
    public const int QUORVA_ACCOUNT_QUORVA_INFO_UPDATE_CONTEXT = 114004367;
    public const int QUORVA_ACCOUNT_QUORVA_INFO_PASSWORD_RESIGN = 114004388;
    public const int QUORVA_ACCOUNT_INFO_MYGAME = 114004369;
    public const int QUORVA_ACCOUNT_INFO_UPDATE = 114004370;
    public const int QUORVA_ACCOUNT_JOIN_BUTTON = 114004374;
    public const int QUORVA_ACCOUNT_JOIN_NOTICE = 114004376;
    public const int QUORVA_ACCOUNT_CURRENT_QUORVAID = 114004389;
    public const int FORGET_PASSWORD = 114004395;
    public const int QUORVA_ACCOUNT_SIGNOUT = 114004403;
    /// <summary>
    /// The unlink question is put together from three ranges: the icon at 30101001, the title at
    /// 10700140 and the rest at 114004006 to 114004010. Within the last the message has the highest
    /// number, after the confirmation, the warning and the two buttons.
    /// </summary>
    public const int QUORVA_UNLINK_ICON = 30101001;
    public const int QUORVA_UNLINK_TITLE = 10700140;
    public const int QUORVA_UNLINK_MSG = 114004010;
    public const int UNLINK_CONFIRM_MSG = 114004006;
    public const int UNLINK_WARNING = 114004007;
    public const int UNLINK_BTN_OK = 114004008;
    public const int UNLINK_BTN_CANCEL = 114004009;

    public const int SEQUENTIAL_REMAINING_TIME_TITLE = 114004501;
    public const int SEQUENTIAL_REMAINING_MINUTE_TEXT = 114004502;
    public const int SEQUENTIAL_REMAINING_SECOND_TEXT = 114004503;

    /// <summary>
    /// Permission texts share 120803 with the policy request, which has 006 to 009. The texts for a
    /// refusal follow at 010 to 012, and those for pictures and audio come after them at 014 and
    /// 015. A new permission text therefore belongs after 120803015.
    /// </summary>
    public const int PERMISSION_ACCEPT_POPUP_ICON = 120803000;
    public const int PERMISSION_ACCEPT_POPUP_TITLE = 120803001;
    public const int PERMISSION_ACCEPT_POPUP_OK = 120803003;
    public const int PERMISSION_ACCEPT_READ_PHONE_STATE = 120803004;
    public const int PERMISSION_ACCEPT_WRITE_EXTERNAL_STORAGE = 120803005;
    public const int PERMISSION_ACCEPT_READ_MEDIA_IMAGES_AND_VIDEO = 120803014;
    public const int PERMISSION_ACCEPT_READ_MEDIA_AUDIO = 120803015;

    public const int NEED_POLICY_AGREE_POP_ICON = 120803006;
    public const int NEED_POLICY_AGREE_POP_TITLE = 120803007;
    public const int NEED_POLICY_AGREE_POP_MSG = 120803008;
    public const int NEED_POLICY_AGREE_POP_OK = 120803009;

    public const int PERMISSION_ACCEPT_DONTASKAGAIN_MSG = 120803010;
    public const int PERMISSION_ACCEPT_DONTASKAGAIN_OK = 120803011;
    public const int PERMISSION_ACCEPT_DONTASKAGAIN_CANCEL = 120803012;
    public const int NOT_SEE_TODAY = 63215001;

    public const int POPUP_POPUPSTORE_AMOUNT = 63215002;
    public const int POPUP_POPUPSTORE_ICON = 63215000;
    public const int POPUP_POPUPSTORE_TITLE = 63215006;

    /// <summary>
    /// Unequip is the lower number, as with the lobby background buttons. A flag added to it must
    /// be 1 when the pack can be put on, not when it is worn.
    /// </summary>
    public const int ARTISTPACK_UNEQUIP = 63230001;
    public const int ARTISTPACK_EQUIP = 63230002;
    public const int POPUP_INVENTORY_SELECTSUBGROUP_OK = 21703000;
    public const int INVENTORY_SELECT_SUBGROUP = 21703001;

    public const int UNKNOWN_NOTICE_ICON = 123301001;
    public const int UNKNOWN_NOTICE_TITLE = 123302001;
    public const int UNKNOWN_NOTICE_MSG = 123303001;
    public const int UNKNOWN_NOTICE_BTN1 = 123304001;
    public const int NEW_PROFILE_BG_SELECT_TEXT = 20703002;
    public const int CHANGE_GROUP_BG_SELECT_TEXT = 20703003;

    public const int SELECT_CARD_OWNED_COUNT = 21704003;
    public const int SELECT_CARD_LOCK_REMAIN_TIME = 21704005;
    public const int SELECT_CARD_NO_COUNT_MSG = 21704016;
    public const int SELECT_CARD_ARTIST_POPUP_MSG = 21704017;
    public const int SELECT_CARD_GROUP_POPUP_MSG = 21704018;
    public const int SELECT_CARD_INVENTORY_COUND = 21704019;
    public const int SELECT_CARD_SELECT_FULL = 21704023;
    public const int SELECT_CARD_GET_TITLE = 21704024;
    public const int SELECT_CARD_FAILED_MSG = 181414105;
    public const int INVENTORY_BTN_SELL_BUNDLE = 50603002;

    public const int CARD_SELL_BUNDLE_GRADE = 50603003;
    public const int CARD_SELL_BUNDLE_GRADE_SUB = 50603004;
    public const int CARD_SELL_BUNDLE_LIMITED = 50603005;
    public const int CARD_SELL_BUNDLE_LEVEL = 50603006;
    /// <summary>
    /// Grades rise with the number: C, B, A at 50603007 to 50603009. The points texts from
    /// GRADE_R_POINT_TEXT run the other way, from R down to C, so the same index means different
    /// grades in the two runs.
    /// </summary>
    public const int CARD_SELL_BUNDLE_GRADE_C = 50603007;
    public const int CARD_SELL_BUNDLE_GRADE_B = 50603008;
    public const int CARD_SELL_BUNDLE_GRADE_A = 50603009;
    /// <summary>
    /// False comes before true, so a flag can be added to this number as 0 or 1. The on and off
    /// pairs, such as INFO_POP_TEXT_SOUND_OPTION_ON, are the other way round and need the flag
    /// turned over.
    /// </summary>
    public const int CARD_SELL_BUNDLE_LIMITED_FALSE = 50603010;
    public const int CARD_SELL_BUNDLE_LIMITED_TRUE = 50603011;
    public const int CARD_SELL_BUNDLE_LEVEL_1 = 50603012;
    public const int CARD_SELL_BUNDLE_LEVEL_ALL = 50603013;

    public const int ATTENDANCE_BIRTHDAY_MESSAGE = 31063002;
    public const int ATTENDANCE_BIRTHDAY_PRESENT_MESSAGE = 31063003;
    public const int PREPARE_SERVICE = 40103088;

    public const int BLUETOOTH_SETTING__ICON = 21700300;
    public const int BLUETOOTH_SETTING_SUCCESS = 40404103;
    public const int BLUETOOTH_SETTING_MESSAGE = 40404104;
    public const int BLUETOOTH_SETTING_TITLE = 40404102;
    /// <summary>
    /// Cancel, 40404105, is below OK, 40404106, and the title, 40404102, comes before both
    /// messages. The icon and the unit are in ranges of their own, 21700300 and 619000001.
    /// </summary>
    public const int BLUETOOTH_SETTING_CANCEL = 40404105;
    public const int BLUETOOTH_SETTING_OK = 40404106;
    public const int BLUETOOTH_SETTING_UNIT = 619000001;

    public const int INFO_BLUETOOTH_ON = 40404107;
    public const int INFO_BLUETOOTH_OFF = 40404108;
    public const int INFO_BLUETOOTH_CONFIG = 40404112;

    public const int MUSIC_INFO_OPTION = 40104025;
    public const int MUSIC_INFO_ON = 40104026;
    public const int MUSIC_INFO_OFF = 40104027;

    public const int INFO_NOTICE_TITLE = 40404109;
    public const int INFO_NOTICE_ON = 40404110;
    public const int INFO_NOTICE_OFF = 40404111;

    public const int LOCAL_NOTICE_DAYMISSION = 70005107;
    public const int LOCAL_NOTICE_WEEKLYMISSION = 70005108;
    public const int LOCAL_NOTICE_EVENTMISSION = 70005109;
    /// <summary>
    /// The texts for a newly opened mission are the plain ones plus 2: newcomer 70005110 becomes
    /// 70005112 and comeback 70005111 becomes 70005113. Daily, weekly and event missions have no
    /// such partner, and adding 2 to the weekly one gives the newcomer text.
    /// </summary>
    public const int LOCAL_NOTICE_NEWBIE_EVENTMISSION = 70005110;
    public const int LOCAL_NOTICE_COMBACK_EVENTMISSION = 70005111;
    public const int LOCAL_NOTICE_NEWBIE_EVENTMISSION_OPEN = 70005112;
    public const int LOCAL_NOTICE_COMBACK_EVENTMISSION_OPEN = 70005113;
    public const int LOCAL_NOTICE_MUSIC_CONTENT_MISSION_TITLE = 70005114;

    public const int MISSION_EVENT_TITLE = 40405004;
    public const int MISSION_EVENT_ALL_BUTTON = 40405000;
    public const int MISSION_EVENT_REMAINED_TIME = 40405001;
    public const int MISSION_EVENT_UNLIMITED_TIME = 40405009;

    public const int FAVORITE_SORT = 120805401;
    public const int FAVORITE_DATA_NOT_FOUND = 120805504;
    public const int FAVORITE_CONDITION_SORT = 120805505;
    public const int FAVORITE_CONDITION_FILTER = 120805506;
    public const int FAVORITE_CONDITION_HOT = 120805507;
    public const int FAVORITE_CONDITION_POPULER = 120805508;
    public const int FAVORITE_LOCAL_DATA_NOT_FOUND = 120805509;
    public const int FAVORITE_INVALID_SELECT = 120805510;
    public const int FAVORITE_INVALID_FAVORITE = 120805511;

    /// <summary>
    /// For songs the hundreds divide the texts: sort orders are 120807000 to 120807005 and filters
    /// start at 120807100. For groups they do not, since the order by debut, 120807300, stands
    /// right before the filters at 301 and 302.
    /// </summary>
    public const int INFO_MUSIC_NEW_SONG = 120807000;
    public const int INFO_MUSIC_DIFFICULTY_ASC = 120807001;
    public const int INFO_MUSIC_DIFFICULTY_DESC = 120807002;
    public const int INFO_MUSIC_RELEASE_DATE = 120807003;
    public const int INFO_MUSIC_MUSIC_TYPE = 120807004;
    public const int INFO_MUSIC_ALPHABET = 120807005;
    public const int INFO_MUSIC_FILTER_SOLO = 120807100;
    public const int INFO_MUSIC_FILTER_GROUP = 120807101;
    public const int INFO_MUSIC_FILTER_MY_FAVORITE = 120807102;
    public const int INFO_MUSIC_FILTER_BONUS = 120807103;
    public const int INFO_GROUP_ALPHABET = 120807201;
    public const int INFO_GROUP_DEBUT_DATE = 120807300;
    public const int INFO_GROUP_FILTER_SOLO = 120807301;
    public const int INFO_GROUP_FILTER_GROUP = 120807302;

    public const int ANNIVERSARY_BONUS_TEXT = 120806003;
    public const int ANNIVERSARY_RELEASE_TITLE = 120806004;
    public const int ANNIVERSARY_RELEASE_DATE_TEXT = 120806005;
    public const int ANNIVERSARY_DATE_FORMAT = 120806006;
    public const int ANNIVERSARY_NOTHING_TEXT = 120806009;
    public const int ANNIVERSARY_BIRTHDAY_TITLE = 120806010;
    public const int ANNIVERSARY_PERIOD_TEXT = 120806008;
    public const int ANNIVERSARY_RESULT_BONUS_TEXT = 120806013;

    /// <summary>
    /// The icon is with the result texts at 614000001, while the title and the options are in
    /// 52015. Most options follow the order of the list, but the birthday subtitle is 52015025,
    /// after the buttons, and the progress name is 52015002, before the decks.
    /// </summary>
    public const int REHEARSAL_SETTING_POPUP_ICON = 614000001;
    public const int REHEARSAL_SETTING_POPUP_TITLE = 52015000;
    public const int REHEARSAL_SETTING_POPUP_DECK_NAME = 52015003;
    public const int REHEARSAL_SETTING_POPUP_MY_DECK = 52015004;
    public const int REHEARSAL_SETTING_POPUP_SPECIAL_DECK = 52015005;
    public const int REHEARSAL_SETTING_POPUP_DECK_DEC = 52015006;
    public const int REHEARSAL_SETTING_POPUP_RELEASE_NAME = 52015007;
    public const int REHEARSAL_SETTING_POPUP_BIRTHDAY_NAME = 52015008;
    public const int REHEARSAL_SETTING_POPUP_BIRTHDAY_SUBTITLE = 52015025;
    public const int REHEARSAL_SETTING_POPUP_SOUND_NAME = 52015009;
    public const int REHEARSAL_SETTING_POPUP_HUD_NAME = 52015010;
    public const int REHEARSAL_SETTING_POPUP_ON = 52015016;
    public const int REHEARSAL_SETTING_POPUP_OFF = 52015017;
    public const int REHEARSAL_SETTING_POPUP_START = 52015018;
    public const int REHEARSAL_SETTING_POPUP_CANCEL = 52015019;
    public const int REHEARSAL_PROGRESS_NAME = 52015002;

    public const int EVENT_BANNER_POPUP_ICON = 21705002;
    public const int EVENT_BANNER_POPUP_TITLE = 21705003;
    public const int EVENT_BANNER_POPUP_NOW_TIMEINFO_TEXT = 21705004;
    public const int EVENT_BANNER_POPUP_NOW_TIMEINFO_FORMAT = 21705005;
    public const int EVENT_BANNER_POPUP_ITEM_NOTTING_TEXT = 21705006;
    /// <summary>
    /// New and limited have the offsets 0 and 2 both here and in STORE_BADGE_NEW, but offset 1 is
    /// popular here and event in the store. A badge index must not be passed between the two.
    /// </summary>
    public const int EVENT_BANNER_POPUP_ITEM_BADGE_NEW = 21705007;
    public const int EVENT_BANNER_POPUP_ITEM_BADGE_POPULAR = 21705008;
    public const int EVENT_BANNER_POPUP_ITEM_BADGE_LIMITED = 21705009;
    public const int EVENT_BANNER_POPUP_ITEM_STARTTIME_FORMAT = 21705010;

    public const int PUBLIC_END_TIME_TURM_FORMAT = 21705011;
    public const int PUBLIC_END_TIME_HOUR_FORMAT = 40405002;
    public const int PUBLIC_NOON_KR_TEXT = 40405005;
    public const int PUBLIC_END_TIME_DAY_FORMAT = 40405006;
    /// <summary>
    /// Morning and afternoon are neighbours, so with an hour from 0 to 23 the text is 40405007 +
    /// hour / 12: 15 gives 40405008. Noon has its own number, 40405005, and has to be picked before
    /// that sum is used.
    /// </summary>
    public const int PUBLIC_AM_KR_TEXT = 40405007;
    public const int PUBLIC_PM_KR_TEXT = 40405008;

    public const int ARENA_NAME_MASTERS = 43000001;
    public const int ARENA_NAME_TITLE = 43003012;
    public const int ARENA_JOIN_MYLEAGUE_TITLE = 43003015;
    /// <summary>
    /// The three best classes are 43003035 to 43003037, and the general class text follows at
    /// 43003038. As with the league places, a class of 4 or more can be led to that last number.
    /// </summary>
    public const int ARENA_JOIN_MYLEAGUE_FIRST_CLASS = 43003035;
    public const int ARENA_JOIN_MYLEAGUE_SECOND_CLASS = 43003036;
    public const int ARENA_JOIN_MYLEAGUE_THIRD_CLASS = 43003037;
    public const int ARENA_JOIN_MYLEAGUE_CLASS = 43003038;
    public const int ARENA_JOIN_MYLEAGUE_SCORE = 43003039;
    public const int ARENA_JOIN_CONDITION_TITLE = 43003016;
    public const int ARENA_JOIN_CONDITION_INFO = 43003017;
    public const int ARENA_JOIN_CONDITION_COST = 43003018;
    public const int ARENA_JOIN_CONDITION_GIFT = 43003019;
    public const int ARENA_JOIN_MESSAGE = 43003022;
    public const int MIC_MAX_TEXT = 43003034;

    public const int GOOGLE_FAMILY_POLICY_TEXT = 21700224;
    public const int GOOGLE_FAMILY_POLICY_INPUT_TEXT = 21700225;
    public const int GOOGLE_FAMILY_POLICY_ERROR_TEXT = 21700226;
    public const int GOOGLE_FAMILY_POLICY_VERIFY_TEXT = 21700227;

    /// <summary>
    /// Hour and minute are neighbours right after the family policy texts, and the enabled state is
    /// 21700232. There is no text for seconds in this block.
    /// </summary>
    public const int ICON_AD_REMAINING_TIME_HOUR = 21700228;
    public const int ICON_AD_REMAINING_TIME_MINUTE = 21700229;
    public const int ICON_AD_ENABLE = 21700232;

    public const int LIVE_THEME_MYCARD_BUTTON_TEXT = 181417004;
    public const int LIVE_THEME_ALL_TEXT = 181417002;
    public const int LIVE_THEME_EQUIP_TEXT = 181417006;
    public const int LIVE_THEME_BACKGROUND_TEXT = 181417010;
    public const int LIVE_THEME_TOGGLE_ON_TEXT = 181417007;
    public const int LIVE_THEME_TOGGLE_OFF_TEXT = 181417008;
    public const int LIVE_THEME_LIVE_MODE_TEXT = 181417019;
    public const int LIVE_THEME_OTHER_MEMEBER_TEXT = 181417013;
    /// <summary>
    /// Despite its general name this lies in the live theme range. It is one of several texts for
    /// all, beside LIVE_THEME_ALL_TEXT, MYLOBBY_ALL_TEXT and BGSTORE_ALL, each with its own number,
    /// so a change here does not alter those.
    /// </summary>
    public const int COMMON_ALL = 181417016;

    public const int LIVE_THEME_SOUND_GET_TEXT = 181417027;
    public const int LIVE_THEME_VIDEO_GET_TEXT = 181417028;
    public const int LIVE_THEME_BOOK_SCENE_CARD_BOOK_TEXT = 181417029;
    public const int LIVE_THEME_CARD_COUNT_TEXT = 181417031;
    public const int LIVE_THEME_SOUND_COUNT_TEXT = 181417032;
    public const int LIVE_THEME_LIVE_PHOTO_COUNT_TEXT = 181417033;

    public const int CARDBOOK_MAIN_TAB_TEXT = 181414004;
    public const int CARDBOOK_GROUP_TAB_TEXT = 181414005;
    public const int CARDBOOK_GROUP_SELECT_BTN_TEXT = 181414006;
    public const int CARDBOOK_MAIN_MY_FAVORITE_GROUP_FIVE = 181414008;
    public const int CARDBOOK_MAIN_THEME_COLLECTION_POINT = 181414010;
    public const int CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_GET_BTN_TEXT = 181414011;
    public const int CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_COMPLETED_TEXT = 181414012;
    public const int CARDBOOK_MAIN_CARD_COLLECTION_MESSAGE_TEXT = 181414025;
    public const int CARDBOOK_MAIN_THEME_COLLECTION_MESSAGE_TEXT = 181414026;

    /// <summary>
    /// A full list of favourites has its own message, 181414015, apart from those for adding and
    /// removing at 181414023 and 181414024. The first is the case where nothing is added.
    /// </summary>
    public const int POPUP_GROUP_CARD_DETAILE_FAVORITE_FULL_TEXT = 181414015;
    public const int POPUP_GROUP_CARD_DETAILE_FAVORITE_ADD_TEXT = 181414023;
    public const int POPUP_GROUP_CARD_DETAILE_FAVORITE_REMOVE_TEXT = 181414024;

    public const int GRADE_R_POINT_TEXT = 181414016;
    public const int GRADE_S_POINT_TEXT = 181414017;
    public const int GRADE_A_POINT_TEXT = 181414018;
    public const int GRADE_B_POINT_TEXT = 181414019;
    public const int GRADE_C_POINT_TEXT = 181414020;
    public const int CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_REWARD_TITLE_TEXT = 181414021;

    public const int INGAME_RESULT_BONUS_POINT_WEEKLY_TEXT = 181415001;
    public const int INGAME_RESULT_BONUS_POINT_THEME_TEXT = 181415002;

    public const int ALBUM_SORTING_RELEASE_DATE_NEW = 40104103;
    public const int ALBUM_SORTING_RELEASE_DATE_OLD = 40104104;
    public const int ALBUM_SORTING_NAME = 40104105;

    /// <summary>
    /// Five sort orders, 40104106 to 40104110, are followed directly by three filters. A sort index
    /// of 5 would therefore show a filter's name, the one for this week's popular songs.
    /// </summary>
    public const int MUSIC_SORTING_NEWLY_UPDATED = 40104106;
    public const int MUSIC_SORTING_DIFFICULTY_EASY = 40104107;
    public const int MUSIC_SORTING_DIFFICULTY_HARD = 40104108;
    public const int MUSIC_SORTING_GENRE = 40104109;
    public const int MUSIC_SORTING_SONG_NAME = 40104110;
    public const int MUSIC_FILTER_POPULAR_THISWEEK = 40104111;
    public const int MUSIC_FILTER_RANKING_SONG = 40104112;
    public const int MUSIC_FILTER_MOST_PLAYED_SONG = 40104113;
    public const int MUSIC_FILTER_TAP_ALBUM_TEXT = 40104044;
    public const int MUSIC_FILTER_TAP_MUSIC_TEXT = 40104045;
    public const int MUSIC_FILTER_DESC_TEXT = 40104046;
    public const int MUSIC_FILTER_FILTER_TEXT = 40104047;

    public const int SETTING_POPUP_ARTIST_VOICE_TEXT = 40104114;
    public const int SETTING_POPUP_ARTIST_LETTER_TEXT = 40104115;
    public const int SETTING_POPUP_SUPPORT_TEXT = 40104116;
    public const int SETTING_POPUP_SUPPORT_BTN_TEXT = 40104117;
    public const int SETTING_POPUP_TERMS_BTN_TEXT = 40104118;
    public const int SETTING_POPUP_CLEAR_DATA_BTN_TEXT = 40104119;
    public const int CARDBOOK_LIMITED_NOT_ADD_TEXT = 181414027;

    /// <summary>
    /// The parts of this popup come from three ranges: the button is the common OK, the title
    /// 181470002 and the icon 40701001. Moving the 181470 texts leaves the icon and button behind.
    /// </summary>
    public const int POINT_REWARD_ITEM_DETAIL_BUTTON = 21600000;
    public const int POINT_REWARD_ITEM_DETAIL_TITLE = 181470002;
    public const int POINT_REWARD_DESCRIPTION_TITLE = 181470001;
    public const int POINT_REWARD_ITEM_DETAIL_ICON = 40701001;
    public const int POINT_REWARD_REWARD = 181470004;
    public const int POINT_REWARD_CHOICE_HINT = 522100300;
    public const int POINT_REWARD_OVER = 522100301;
    public const int POINT_REWARD_TIME = 181470005;
    public const int POINT_REWARD_POINT_VALUE = 181470006;
    public const int POINT_REWARD_POPUP_TITLE = 181471003;
    public const int POINT_REWARD_POPUP_LATER_BUTTON = 181471004;
    /// <summary>
    /// The store run is full from 522000001 to 522000019. The label for a sold-out item is 002 and
    /// its message 019, with the practice store's texts at 011 to 018 between them, so the label
    /// does not lead to the message by a small step.
    /// </summary>
    public const int STORE_TITLE = 522000001;
    public const int STORE_SOLD_OUT = 522000002;
    public const int STORE_USE = 522000003;
    public const int STORE_BADGE_NEW = 522000004;
    public const int STORE_BADGE_EVENT = 522000005;
    public const int STORE_BADGE_LIMITED = 522000006;
    public const int STORE_BADGE_BEST = 522000007;
    public const int STORE_STOCK = 522000008;
    public const int STORE_OFFERWALL = 522000009;
    public const int STORE_PURCHASE_DEFERRED = 522000010;
    public const int PRACTICE_STORE_TITLE = 522000011;
    public const int PRACTICE_STORE_MSG = 522000012;
    public const int PRACTICE_STORE_PAY = 522000013;
    public const int PRACTICE_STORE_OTHER = 522000014;
    public const int PRACTICE_STORE_FAIL = 522000015;
    public const int PRACTICE_STORE_WAIT = 522000016;
    public const int PRACTICE_STORE_SPOIL = 522000017;
    public const int PRACTICE_STORE_TWICE = 522000018;
    public const int STORE_SOLD_OUT_MSG = 522000019;
    public const int POINT_REWARD_CANCEL = 21004005;
    public const int POINT_REWARD_USENOW = 21700013;

    public const int MISSION_GO = 70003020;
    /// <summary>
    /// By number the three states are in the order a mission goes through them: incomplete
    /// 40103089, ready to receive 40103090, complete 40103091. The list writes the last two the
    /// other way round, so take the order from the numbers when adding a state to a base.
    /// </summary>
    public const int MISSION_INCOMPLETE = 40103089;
    public const int MISSION_COMPLETE = 40103091;
    public const int MISSION_RECEIVE = 40103090;
    public const int STORE_POP_MENU_MYSTORE = 181600001;

    /// <summary>
    /// For the free refresh time and the paid refresh count, the format is the title plus 4:
    /// 181600002 leads to 181600006 and 181600003 to 181600007. The title for the paid refresh
    /// itself has no format, and adding 4 to it gives the text about an item's remaining time.
    /// </summary>
    public const int MYSTORE_FREE_REFRESH_TIME_TITLE = 181600002;
    public const int MYSTORE_PAID_REFRESH_REMAIN_COUNT_TITLE = 181600003;
    public const int MYSTORE_PAID_REFRESH_TITLE = 181600004;
    public const int MYSTORE_TIME_END_TEXT = 181600005;
    public const int MYSTORE_FREE_REFRESH_TIME_FORMAT = 181600006;
    public const int MYSTORE_PAID_REFRESH_REMAIN_COUNT_FORMAT = 181600007;
    public const int MYSTORE_BUY_ITEM_REMAIN_TIME_POPUP_TEXT = 181600008;
    public const int MYSTORE_RANDOMBOX = 181600034;
    public const int MYSTORE_PAID_REFRESH_PRICE_FREE = 181600041;
    public const int MYSTORE_REMAIN = 181600042;
    /// <summary>
    /// Names of goods use the short numbers from 300 to 332, with holes such as 304, 309 and 311.
    /// The store's other wording has long numbers, so a value of this size points to the thing
    /// itself, not to a sentence about it.
    /// </summary>
    public const int DIAMOND = 300;
    public const int RPOINT = 301;
    public const int HEADPHONE = 302;
    public const int QUORVACOIN = 303;

    /// <summary>
    /// The figure in the name is not an offset. 305 for the pack of 5 may look like 300 + 5, but 10
    /// is 306, 30 is 307 and 0 is 317, and 300 + 10 is CARD. Choose the constant by a table or a
    /// switch.
    /// </summary>
    public const int PREMIUM_PACK_5 = 305;
    public const int PREMIUM_PACK_10 = 306;
    public const int PREMIUM_PACK_30 = 307;
    public const int CARD_PACK = 308;
    public const int CARD = 310;
    public const int MATERIAL_10_CARD = 312;
    /// <summary>
    /// Written before 313 but numbered after 315, this one interrupts the three selection cards,
    /// which are 313 for any, 314 by artist and 315 by group.
    /// </summary>
    public const int THMEMCHANGE = 316;
    public const int SELECT_CARD = 313;
    public const int ARTIST_SELECT_CARD = 314;
    public const int GROUP_SELECT_CARD = 315;
    public const int PREMIUM_PACK_0 = 317;
    public const int LIVETHEME = 320;
    public const int LOBBYBACKGROUND = 321;
    public const int LIVETHEMEVOICE = 322;
    public const int LIVETHEMEVIDEO = 323;
    public const int EVENTSELECTCARD = 324;
    public const int CARD_SLOTS = 329;
    public const int JUMP_TICKET = 330;
    public const int PROFILE_PICTURE = 331;
    public const int ARTIST_PACK = 332;

    public const int MESSAGEDEFAULT = 399;
    public const int WEEKLY_LEAGUE_MY_RANK = 40103036;

    public const int WEEKLY_LEAGUE_RANKING_TEXT = 40103038;
    public const int WEEKLY_LEAGUE_NO_SCORE_TEXT = 40103039;

    public const int USER_INFO_POPUP_TITLE_TEXT = 40103040;

    public const int SELECT_MUSIC_EVENT_TEXT = 40103045;
    public const int SELECT_MUSIC_SELECT_GROUP_TEXT = 40103046;
    public const int SELECT_MUSIC_SELECT_EASY_TEXT = 40103047;
    public const int SELECT_MUSIC_SELECT_NORMAL_TEXT = 40103048;
    public const int SELECT_MUSIC_SELECT_HARD_TEXT = 40103049;

    public const int MUSIC_INFO_POPUP_MUSIC_NAME_TEXT = 40103050;
    public const int MUSIC_INFO_POPUP_ALBUM_TEXT = 40103051;
    public const int MUSIC_INFO_POPUP_TRACK_TEXT = 40103052;
    public const int MUSIC_INFO_POPUP_RELEASE_TEXT = 40103053;
    public const int MUSIC_INFO_POPUP_GENRE_TEXT = 40103054;

    public const int INVENTORY_THEME_EQUIP_TEXT = 40103055;
    public const int INVENTORY_ALL_UNEQUIP_TEXT = 40103032;
    public const int INVENTORY_LOCK_TEXT = 40103056;
    public const int INVENTORY_UNLOCKED_TEXT = 40103057;
    /// <summary>
    /// The guides swap the order of the states above: locked is 40103056 and unlocked 40103057, but
    /// the guide for unlocked is 40103058 and the one for locked 40103059. Adding 2 to a state's
    /// number gives the guide for the other state.
    /// </summary>
    public const int INVENTORY_THEME_UNLOCKED_GUIDE_TEXT = 40103058;
    public const int INVENTORY_THEME_LOCK_GUIDE_TEXT = 40103059;
    public const int INVENTORY_THEME_EQUIP_GUIDE_TEXT = 40103060;

    public const int FREE_CARD_PACK_FREE_TEXT = 40103061;
    public const int FREE_CARD_PACK_REMAINING_TEXT = 40103062;
    public const int FREE_CARD_PACK_TIME_TEXT = 40103065;

    public const int STORE_REMAIN_TIME = 40103076;
    public const int STORE_AVAILABLE_BUYCOUNT = 40103077;
    public const int BGSTORE_ALL = 40103078;
    public const int ONDAYSELL = 40103081;
    public const int INVENTORY_SELECT_MUSIC_TEXT = 40103202;

    public const int POPUP_STORE_WELCOME_PACKAGE = 40103204;
    public const int POPUP_STORE_COMEBACK_PACKAGE = 40103205;

    public const int PLAYTIME_ATTENDANCE_CUCMULTIME = 40103208;
    public const int PLAYTIME_ATTENDANCE_TIP = 40103209;

    public const int NEW_AND_COMEBACK_ATTENDANCE_REWARD_DAY = 40103211;
    public const int NEW_AND_COMEBACK_ATTENDANCE_REWARD_TEXT = 40103212;
    public const int NEW_AND_COMEBACK_ATTENDANCE_COMPLETE = 40103213;

    public const int PLAYTIME_ITEM_VIEW_STEP = 40103214;
    public const int PLAYTIME_ITEM_VIEW_MIN = 40103215;
    public const int INFINITE_PAYMENT = 40103066;

    /// <summary>
    /// The order here is diamonds, rhythm points, Quorva coins. STORE_BUY_FAILED_POP_MSG_DIAMOND
    /// begins a similar run whose third entry is headphones, so an index of 2 means a different
    /// currency in each, and headphones have no text in this run.
    /// </summary>
    public const int STORE_BUY_FAILED_PAY_MSG_DIAMOND = 40103607;
    public const int STORE_BUY_FAILED_PAY_MSG_RHYTHM_POINT = 40103608;
    public const int STORE_BUY_FAILED_PAY_MSG_QUORVA_COIN = 40103609;
    public const int STORE_BUY_FAILED_POP_MSG_SHORTAGE_COIN = 40103611;
    public const int STORE_BUY_FAILED_PAY_MSG_COUNT = 40103612;
    public const int STORE_BUY_FAILED_PAY_MSG_SHORTAGE_COUNT = 40103613;

    /// <summary>
    /// The guide, 181700001, comes before the description, and the choices for all and for a
    /// selection have the short numbers 500 and 501. The 1 in the name is not the last digit of the
    /// number.
    /// </summary>
    public const int EVENTSELECTCARD_DESC_1 = 181700002;
    public const int EVENTSELECTCARD_GUIDE = 181700001;
    public const int EVENTSELECTCARD_ALL = 500;
    public const int EVENTSELECTCARD_SELECT = 501;

    public const int MUSIC_BATTLE_INFO_POPUP_START_TITLE = 185000002;
    public const int MUSIC_BATTLE_INFO_POPUP_MUSIC_BATTLE_TEXT = 185000003;
    public const int MUSIC_BATTLE_INFO_POPUP_MESSAGE = 185000004;
    public const int MUSIC_BATTLE_MUSIC_REWARD_INFO_TEXT = 185000101;
    public const int MUSIC_BATTLE_TEXT = 185000102;
    public const int MUSIC_BATTLE_PLAY_ABLE_TEXT = 185000103;
    /// <summary>
    /// Win, draw, lose is the order in every battle run: the counts here, the labels from
    /// 185000111, the loading texts from 185000907 and the verdicts from 627000032. With an index
    /// of 1 they all speak of a draw: 185000105, 185000112, 185000908 and 627000033.
    /// </summary>
    public const int MUSIC_BATTLE_WIN_COUNT_TEXT = 185000104;
    public const int MUSIC_BATTLE_DRAW_COUNT_TEXT = 185000105;
    public const int MUSIC_BATTLE_LOSE_COUNT_TEXT = 185000106;
    public const int MUSIC_BATTLE_MYINFO_TEXT = 185000107;
    public const int MUSIC_BATTLE_MUSIC_LIST_TEXT = 185000108;
    public const int MUSIC_BATTLE_RATE_TEXT = 185000110;
    public const int MUSIC_BATTLE_WIN_TEXT = 185000111;
    public const int MUSIC_BATTLE_DRAW_TEXT = 185000112;
    public const int MUSIC_BATTLE_LOSE_TEXT = 185000113;
    public const int MUSIC_BATTLE_GLOBAL_TEXT = 185000114;
    public const int MUSIC_BATTLE_EVERYDAY_TEXT = 185000116;
    public const int MUSIC_BATTLE_AVALIABLE_TEXT = 185000118;
    /// <summary>
    /// SPLIT_2 is 185000119 and SPLIT_1 is 185000120, the reverse of their names, so the digit in
    /// the name cannot be added to a base.
    /// </summary>
    public const int MUSIC_BATTLE_SPLIT_2 = 185000119;
    public const int MUSIC_BATTLE_SPLIT_1 = 185000120;
    public const int MUSIC_BATTLE_MUSIC_START_TEXT = 185000121;
    public const int MUSIC_BATTLE_RANKING_REWARD_TEXT = 185000302;
    public const int MUSIC_BATTLE_REWARD_WIN_TEXT = 185000305;
    public const int MUSIC_BATTLE_MATCH_TITLE_TEXT = 185000601;
    public const int MUSIC_BATTLE_MATCH_FINDING_USER_TEXT = 185000602;
    public const int MUSIC_BATTLE_MATCH_FINDED_USER_TEXT = 185000603;
    public const int MUSIC_BATTLE_MATCH_START_TEXT = 185000604;
    public const int MUSIC_BATTLE_MATCH_USE_TICKET_TEXT = 185000605;
    public const int MUSIC_BATTLE_MATCH_CANCEL_OR_EXIT_TEXT = 185000606;
    public const int MUSIC_BATTLE_LOADING_ERROR_TITLE = 185000607;
    public const int MUSIC_BATTLE_LOADING_ERROR_DESC = 185000608;
    public const int MUSIC_BATTLE_LOADING_ERROR_OK_BTN = 185000609;
    public const int MUSIC_BATTLE_COOLTIME_FIND_SERVER = 185000610;
    /// <summary>
    /// The two info lines are not neighbours: 185000611 and 185000613, with the cancel button
    /// between them. A short queue has its own message, 185000615, directly after the general one.
    /// </summary>
    public const int MUSIC_BATTLE_WAITLINE_INFO_1 = 185000611;
    public const int MUSIC_BATTLE_WAITLINE_CANCEL = 185000612;
    public const int MUSIC_BATTLE_WAITLINE_INFO_2 = 185000613;
    public const int MUSIC_BATTLE_WAITLINE_MSG = 185000614;
    public const int MUSIC_BATTLE_WAITLINE_MSG_LESS_HUNDRED = 185000615;
    public const int MUSIC_BATTLE_MATCH_CANCEL_DESC_TEXT = 185000702;
    public const int MUSIC_BATTLE_MATCH_CANCEL_BACK_TO_MATCHING_TEXT = 185000703;
    public const int MUSIC_BATTLE_MATCH_CANCEL_BTN_TEXT = 185000704;
    public const int MUSIC_BATTLE_MATCH_FAIL_DESC_TEXT = 185000902;
    public const int MUSIC_BATTLE_MATCH_FAIL_OK_BTN_TEXT = 185000903;
    public const int MUSIC_BATTLE_LOADING_NAME = 185000904;
    public const int MUSIC_BATTLE_LOADING_RANK_TEXT = 185000905;
    public const int MUSIC_BATTLE_LOADING_RANK_PERCENTAGE_TEXT = 185000906;
    public const int MUSIC_BATTLE_LOADING_WIN_TEXT = 185000907;
    public const int MUSIC_BATTLE_LOADING_DRAW_TEXT = 185000908;
    public const int MUSIC_BATTLE_LOADING_LOSE_TEXT = 185000909;
    public const int MUSIC_BATTLE_LOADING_CARD_THEME_TEXT = 185000910;
    public const int MUSIC_BATTLE_RESULT_SCENE_LOBBY_TEXT = 185001002;
    public const int MUSIC_BATTLE_RESULT_SCENE_HIT_TEXT = 185001003;
    public const int MUSIC_BATTLE_RESULT_SCENE_SCORE_TEXT = 185001004;
    public const int MUSIC_BATTLE_RESULT_SCENE_HIT_SCORE_TEXT = 185001005;
    /// <summary>
    /// A missing result has a text of its own just before the three verdicts. Treat it before
    /// working out win, draw or lose, since an index of -1 from the verdict for a win ends up on
    /// it.
    /// </summary>
    public const int MUSIC_BATTLE_RESULT_MISSING = 627000031;
    public const int MUSIC_BATTLE_VERDICT_WIN = 627000032;
    public const int MUSIC_BATTLE_VERDICT_DRAW = 627000033;
    public const int MUSIC_BATTLE_VERDICT_LOSE = 627000034;
    public const int MUSIC_BATTLE_END_TITLE = 627000035;
    public const int MUSIC_BATTLE_END_MESSAGE = 627000036;
    public const int MUSIC_BATTLE_RESULT_POPUP_END_TEXT = 185001102;
    public const int MUSIC_BATTLE_RESULT_POPUP_RANK = 185001103;
    public const int MUSIC_BATTLE_RESULT_POPUP_MESSAGE = 185001105;
    public const int MUSIC_BATTLE_LOADING_JOIN_FAIL = 185001209;
    public const int MUSIC_BATTLE_JOIN_DENIED = 185001210;
    public const int MUSIC_BATTLE_RESOUCE_DOWNLOAD_SIZE = 185000502;
    public const int MUSIC_BATTLE_RESOUCE_DOWNLOAD_TIP = 185000503;

    public const int ANNIVERSARY_TOTAL_RP_BONUS_TEXT = 120807153;
    public const int ANNIVERSARY_TOTAL_RP_BONUS_REWARD_TEXT = 120807154;
    public const int FAVORITE_TOAST_MESSAGE_FILTER_BONUS_NOT_FOUND = 120807155;

    /// <summary>
    /// Skill, total and skill score go on from the result scene texts above, which end at
    /// 185001005. Hit has its score label two numbers on, 003 and 005, and so does skill, 006 and
    /// 008.
    /// </summary>
    public const int MUSIC_BATTLE_RESULT_SKILL_TEXT = 185001006;
    public const int MUSIC_BATTLE_RESULT_TOTAL_TEXT = 185001007;
    public const int MUSIC_BATTLE_RESULT_SKILL_SCORE_TEXT = 185001008;
    public const int MUSIC_CONTENT_POPUP_TITLE = 186000001;
    public const int MUSIC_CONTENT_NOTICE_POPUP_TITLE = 186000002;
    public const int MUSIC_CONTENT_POPUP_OK = 186000003;
    /// <summary>
    /// What is to be unlocked and what has been unlocked are separate texts, and the finished
    /// state, 186000006, exists only for content and not for a song. The download texts follow
    /// directly at 186000007.
    /// </summary>
    public const int MUSIC_CONTENT_POPUP_DESC_MUSIC_UNLOCK = 186000004;
    public const int MUSIC_CONTENT_POPUP_DESC_CONTENT_UNLOCK = 186000005;
    public const int MUSIC_CONTENT_POPUP_DESC_CONTENT_UNLOCKED = 186000006;
    public const int MUSIC_CONTENT_POPUP_TITLE_RES_DOWNLOAD = 186000007;
    public const int MUSIC_CONTENT_POPUP_DESC_RES_DOWNLOAD = 186000008;
    public const int MUSIC_CONTENT_POPUP_RES_DOWNLOAD_CANCEL = 186000009;
    public const int MUSIC_CONTENT_POPUP_RES_DOWNLOAD_OK = 186000010;
    public const int MUSIC_CONTENT_POPUP_RES_DOWNLOAD_DONE_TITLE = 186000011;
    public const int MUSIC_CONTENT_POPUP_GO = 186000012;

    public const int DUPLICATE_NOTICE_POPUP_TITLE = 186001001;
    public const int DUPLICATE_POPUP_OK_BUTTON = 186001002;
    public const int DUPLICATE_POPUP_CANCEL_BUTTON = 186001003;
    public const int DUPLICATE_NOTICE_POPUP_ITEM_LIST = 186001004;
    public const int DUPLICATE_NOTICE_POPUP_DESCRITION = 186001005;
    public const int DUPLICATE_HAVE_ITEM_LIST = 186001006;
    public const int DUPLICATE_ACQUISITION_GUIDE_TEXT = 186001007;

    /// <summary>
    /// The two descriptions are 200120001 and 200120004, with the texts for starting and for
    /// skipping between them. The title has the lowest number and ends in zero.
    /// </summary>
    public const int TUTORIAL_SKIP_TITLE = 200120000;
    public const int TUTORIAL_SKIP_DESC_1 = 200120001;
    public const int TUTORIAL_SKIP_START_TUTORIAL_MSG = 200120002;
    public const int TUTORIAL_SKIP_START_TUTORIAL_SKIP_MSG = 200120003;
    public const int TUTORIAL_SKIP_DESC_2 = 200120004;

    /// <summary>
    /// Titles and their texts are not always neighbours. Leaving has 104 and 105, but the pause
    /// itself has 101 and 109, and the case without a restart 108 and 110. Adding one to the pause
    /// title gives the restart button.
    /// </summary>
    public const int PAUSE_TITLE = 700000101;
    public const int PAUSE_RESTART = 700000102;
    public const int PAUSE_RESUME = 700000103;
    public const int PAUSE_LEAVE_TITLE = 700000104;
    public const int PAUSE_LEAVE_TEXT = 700000105;
    public const int PAUSE_STAY = 700000106;
    public const int PAUSE_LEAVE = 700000107;
    public const int PAUSE_NO_RESTART_TITLE = 700000108;
    public const int PAUSE_TEXT = 700000109;
    public const int PAUSE_NO_RESTART_TEXT = 700000110;

    public const int GAME_OVER_TITLE = 700000201;
    public const int GAME_OVER_TEXT = 700000202;
    public const int GAME_OVER_RETRY = 700000203;
    public const int HUD_GOAL = 700000204;
    public const int THEME_BONUS_NONE_TITLE = 700000205;
    public const int THEME_BONUS_HINT = 700000206;
    public const int THEME_BONUS_FEVER = 700000207;
    public const int HIDDEN_SONG_TITLE = 700000208;
    public const int HIDDEN_SONG_TEXT = 700000209;

    /// <summary>
    /// Each lesson has a title with an odd number and a text right after it. Lesson k, from 0 for
    /// loading, has its title at 700000301 + 2 * k: the slide lesson is 3, so its title is
    /// 700000307 and its text 700000308. The closing button comes after the last pair at 313.
    /// </summary>
    public const int LESSON_LOADING_TITLE = 700000301;
    public const int LESSON_LOADING_TEXT = 700000302;
    public const int LESSON_TAP_TITLE = 700000303;
    public const int LESSON_TAP_TEXT = 700000304;
    public const int LESSON_HOLD_TITLE = 700000305;
    public const int LESSON_HOLD_TEXT = 700000306;
    public const int LESSON_SLIDE_TITLE = 700000307;
    public const int LESSON_SLIDE_TEXT = 700000308;
    public const int LESSON_SCORE_TITLE = 700000309;
    public const int LESSON_SCORE_TEXT = 700000310;
    public const int LESSON_END_TITLE = 700000311;
    public const int LESSON_END_TEXT = 700000312;
    public const int LESSON_END_BUTTON = 700000313;

    public const int TIMING_LOADING_TITLE = 700000401;
    public const int TIMING_LOADING_TEXT = 700000402;
    public const int TIMING_INVITATION = 700000403;
    public const int TIMING_START = 700000404;
    public const int TIMING_RESULT = 700000405;
    public const int TIMING_APPLY = 700000406;
    public const int TIMING_AGAIN = 700000407;
    public const int TIMING_FAILED = 700000408;
    public const int TIMING_SET = 700000409;
    public const int TIMING_DONE = 700000410;
    public const int TIMING_MARKERS = 700000411;
    /// <summary>
    /// This is 700000415, written among lower numbers and after the stored values. It is not the
    /// early value of the stored trio, which is TIMING_STORED_EARLY at 700000413.
    /// </summary>
    public const int TIMING_EARLY = 700000415;
    /// <summary>
    /// A stored timing can be late, early or none, and each case has its own text, 412 to 414. None
    /// must be tested for separately, as it is not a point between the other two in the numbering.
    /// </summary>
    public const int TIMING_STORED_LATE = 700000412;
    public const int TIMING_STORED_EARLY = 700000413;
    public const int TIMING_STORED_NONE = 700000414;

    public const int DUEL_COMING = 700000501;
    public const int DUEL_LEVEL_UP = 700000502;
    /// <summary>
    /// Attack and being attacked are two sides of one event, with neighbouring numbers and names
    /// two letters apart. Mixing them up compiles without complaint and tells the player the
    /// opposite of what happened.
    /// </summary>
    public const int DUEL_ATTACK = 700000503;
    public const int DUEL_ATTACKED = 700000504;
    public const int DUEL_READY = 700000505;
    public const int DUEL_FINISH = 700000506;
    /// <summary>
    /// Title and text of a lost duel stand in the middle of the short calls, at 507 and 508. The
    /// run of effects begins only after them at 509, so an effect index starts from DUEL_SPEED_UP.
    /// </summary>
    public const int DUEL_LOST_TITLE = 700000507;
    public const int DUEL_LOST_TEXT = 700000508;
    public const int DUEL_SPEED_UP = 700000509;
    public const int DUEL_SPEED_DOWN = 700000510;
    public const int DUEL_FADE_OUT = 700000511;
    public const int DUEL_BOMB = 700000512;
    public const int DUEL_SHIELD = 700000513;
    /// <summary>
    /// At 700000514 this is the highest number in the list, well below the 2147483647 that an int
    /// can hold. The duel run has no holes from 501 on, so a further duel text can take 515.
    /// </summary>
    public const int DUEL_GONE = 700000514;
}
