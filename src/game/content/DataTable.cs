/*
 * Ties every data table in the list to a manifest name, a local file and a way to open its rows.
 * All builds the list, with Small, Large and Of as factories that differ in how a row gets its
 * key. Of takes the name from the row class and wraps AssetControl.OpenStorage in a delegate, so
 * building the list parses nothing: the JSON is handled when a caller invokes Open. The table of
 * sizes differs, with a fixed name and no delegate, so callers must check Open for null.
 */
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.AssetPathControl;

namespace Glimmerix.Content;

/// <summary>A data table that the game knows: its name in the content manifest, its local file, and how its rows are opened.</summary>
/// <param name="Open">Opens the table from its rows' JSON; false if that is damaged. Null for the sizes, which URLsControl reads.</param>
sealed record DataTable(string Name, string FilePath, Func<string, bool>? Open)
{
    /// <summary>The table with the size of every file.</summary>
    public const string Sizes = "AssetURLData";

    /// <summary>
    /// Each read builds a new array with new records, so keep the result in a variable if it is
    /// needed more than once. Records from two reads don't compare equal, except the one for the
    /// sizes, because every call of Of makes its own delegate; compare by Name instead. A new table
    /// needs a line here: Small for a short key, Large for code32, and Of for other keys, as
    /// CollectEventData does with a long from code64 and EventSelectCardData with an int from code.
    /// List a row class once, since its name becomes the table's name.
    /// </summary>
    public static DataTable[] All =>
    [
        new(Sizes, PATH_FILE_ASSET_URL_V2, Open: null),
        Small<ComebackAttendanceData>(PATH_FILE_ASSET_COMEBACK_ATTENDANCE),
        Large<GameConfigData>(PATH_FILE_ASSET_GAME_CONFIG),
        Small<LanguageData>(PATH_FILE_ASSET_LANGUAGE),
        Large<LocaleData>(PATH_FILE_ASSET_LOCALE),
        Large<LocalePopupData>(PATH_FILE_ASSET_LOCALE_POPUP),
        Small<ExtraResourceData>(PATH_FILE_ASSET_EXTRA_RESOURCE),
        Large<ThemeData>(PATH_FILE_ASSET_THEME),
        Small<ThemeTypeData>(PATH_FILE_ASSET_THEME_TYPE),
        Large<ArtistData>(PATH_FILE_ASSET_ARTIST),
        Small<ArtistTypeData>(PATH_FILE_ASSET_ARTISTTYPE),
        Small<MajorGroupData>(PATH_FILE_ASSET_MAJOR_GROUP),
        Large<GroupData>(PATH_FILE_ASSET_GROUP),
        Large<ProfileData>(PATH_FILE_ASSET_PROFILE),
        Small<MusicData>(PATH_FILE_ASSET_MUSIC),
        Small<CardGradeBonusData>(PATH_FILE_ASSET_CARD_GRADE_BONUS),
        Small<CardBalanceData>(PATH_FILE_ASSET_CARD_BALANCE),
        Large<CardData>(PATH_FILE_ASSET_CARD),
        Small<CardSellData>(PATH_FILE_ASSET_CARD_SELL),
        Small<CardIntensifyData>(PATH_FILE_ASSET_CARD_INTENSIFY),
        Large<SelectCardData>(PATH_FILE_ASSET_SELECT_CARD),
        Small<CommonData>(PATH_FILE_ASSET_COMMON),
        Small<InputCharRangeData>(PATH_FILE_ASSET_INPUT_CHAR_RANGE),
        Small<HiddenGameData>(PATH_FILE_ASSET_HIDDEN_GAME),
        Small<LeagueWeeklyInfoData>(PATH_FILE_ASSET_LEAGUE_WEEKLY_INFO),
        Small<LeagueWeeklyRewardData>(PATH_FILE_ASSET_LEAGUE_WEEKLY_REWARD),
        Small<QuorvaStageRewardData>(PATH_FILE_ASSET_GLIMMERIX_LEAGUE_REWARD),
        Small<NpcData>(PATH_FILE_ASSET_NPC),
        Small<AttendanceData>(PATH_FILE_ASSET_ATTENDANCE),
        Small<AttendanceConsecutiveData>(PATH_FILE_ASSET_ATTENDANCE_CONSECUTIVE),
        Small<SpecialUserData>(PATH_FILE_ASSET_SPECIAL_USER),
        Small<MyRecordData>(PATH_FILE_ASSET_MYRECORD),
        Small<WorldRecordData>(PATH_FILE_ASSET_WORLDRECORD),
        Small<LiveThemeData>(PATH_FILE_ASSET_LIVETHEME),
        Small<LiveThemeGifData>(PATH_FILE_ASSET_LIVETHEME_GIF),
        Small<LiveThemeCardData>(PATH_FILE_ASSET_LIVETHEME_CARD),
        Small<LiveThemeSoundData>(PATH_FILE_ASSET_LIVETHEME_SOUND),
        Small<LiveThemePackageData>(PATH_FILE_ASSET_LIVETHEME_PACKAGE),
        Small<CollectionAchievementData>(PATH_FILE_ASSET_COLLECTION_ACHIEVEMENT),
        Small<CollectionPointData>(PATH_FILE_ASSET_COLLECTION_ACHIEVEMENT_POINT),
        Small<LobbyBgData>(PATH_FILE_ASSET_LOBBY_BG),
        Small<LobbyBgStoreData>(PATH_FILE_ASSET_LOBBY_BGSTORE),
        Small<StarPassData>(PATH_FILE_ASSET_STARPASS),
        Small<StarPassStoreData>(PATH_FILE_ASSET_STARPASS_STORE),
        Small<PremiumPassRewardData>(PATH_FILE_ASSET_PREMIUMPASS_REWARD),
        Small<FreePassRewardData>(PATH_FILE_ASSET_FREEPASS_REWARD),
        Small<PassMissionData>(PATH_FILE_ASSET_PASSMISSION),
        Small<ArtistPackData>(PATH_FILE_ASSET_ARTISTPACK),
        Small<ArtistStoreData>(PATH_FILE_ASSET_ARTISTSTORE),
        Small<HelpData>(PATH_FILE_ASSET_GUIDE),
        Small<MyStoreData>(PATH_FILE_ASSET_MYSTORE),
        Small<MyStoreInfoData>(PATH_FILE_ASSET_MYSTOREINFO),
        Large<CardPackYearData>(PATH_FILE_ASSET_CARD_PACK_YEAR),
        Small<CardStoreData>(PATH_FILE_ASSET_CARD_STORE),
        Small<CardInvenExpandStoreData>(PATH_FILE_ASSET_CARD_INVEN_EXPAND_STORE),
        Small<HeadphoneStoreData>(PATH_FILE_ASSET_HEADPHONE_STORE),
        Small<RhythmPointStoreData>(PATH_FILE_ASSET_RHYTHMPOINT_STORE),
        Small<RecommendStoreData>(PATH_FILE_ASSET_RECOMMEND_STORE),
        Small<SpecialStoreData>(PATH_FILE_ASSET_SPECIAL_STORE),
        Small<CashPurchaseEventData>(PATH_FILE_ASSET_CASH_PUREVENT_DATA),
        Small<UpdateNoticeData>(PATH_FILE_ASSET_UPDATE_NOTICE_DATA),
        Small<WordFilterData>(PATH_FILE_ASSET_WORD_FILTER_DATA),
        Small<PopupStoreData>(PATH_FILE_ASSET_POPUP_STORE),
        Of<long, CollectEventData>(PATH_FILE_ASSET_COLLECT_EVENT, static row => row.code64),
        Small<MissionDetailData>(PATH_FILE_ASSET_MISSION_DETAIL),
        Small<MissionData>(PATH_FILE_ASSET_MISSION),
        Small<EventMissionData>(PATH_FILE_ASSET_EVENT_MISSION),
        Small<EventManagementData>(PATH_FILE_ASSET_EVENT_MANAGEMENT),
        Small<PopupHelpData>(PATH_FILE_ASSET_POPUP_HELP),
        Small<DiamondStoreData>(PATH_FILE_ASSET_DIAMOND_STORE),
        Small<FreeDiamondStoreData>(PATH_FILE_ASSET_FREE_DIAMOND_STORE),
        Small<PointRewardData>(PATH_FILE_ASSET_POINT_REWARD),
        Small<StoreMenuData>(PATH_FILE_ASSET_STOREMENU),
        Small<StoreHomeData>(PATH_FILE_ASSET_STOREHOME),
        Small<LocalNoticeData>(PATH_FILE_ASSET_LOCALPUSH),
        Small<EventAttendanceData>(PATH_FILE_ASSET_EVENT_ATTENDANCE),
        Small<AttendanceManagementData>(PATH_FILE_ASSET_ATTENDANCE_MANAGEMENT),
        Small<PlaytimeAttendanceData>(PATH_FILE_ASSET_PLAYTIME_ATTENDANCE),
        Of<int, EventSelectCardData>(PATH_FILE_ASSET_EVENTSELECTCARD, static row => row.code),
        Small<MusicBattleCommonData>(PATH_FILE_ASSET_MUSICBATTLE_COMMON),
        Small<MusicBattleSeasonData>(PATH_FILE_ASSET_MUSICBATTLE_SEASON),
        Small<MusicBattleRewardData>(PATH_FILE_ASSET_MUSICBATTLE_REWARD),
        Small<SpecialTypeData>(PATH_FILE_ASSET_SPECIAL_TYPE),
        Small<ShareHashtagData>(PATH_FILE_ASSET_SHARE_HASHTAG),
        Small<MusicContentsTabData>(PATH_FILE_ASSET_MUSICCONTENT_TAP),
        Small<MusicContentsData>(PATH_FILE_ASSET_MUSICCONTENT),
    ];

    /// <summary>
    /// Keys the rows by code as a short, so a code can be at most 32,767. The name comes from the
    /// class and not from the path: Small&lt;HelpData&gt;(PATH_FILE_ASSET_GUIDE) gives a table
    /// named HelpData.
    /// </summary>
    static DataTable Small<V>(string filePath) where V : IAsset => Of<short, V>(filePath, static row => row.code);
    /// <summary>
    /// Keys the rows by code32 as an int, for tables whose codes may outgrow a short. Moving a
    /// table between Small and Large changes the key type of its Storage, so lookups in it have to
    /// change too.
    /// </summary>
    static DataTable Large<V>(string filePath) where V : IAsset32 => Of<int, V>(filePath, static row => row.code32);

    /// <summary>
    /// The name of the row class has to equal the table's name in the manifest, so renaming such a
    /// class breaks the match unless the server's name changes with it. The delegate holds on to
    /// getKey and passes on the result of OpenStorage, false for damaged JSON. It gets the text and
    /// not the path, so whoever calls Open has to read FilePath first.
    /// </summary>
    static DataTable Of<K, V>(string filePath, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class =>
        new(typeof(V).Name, filePath, json => AssetControl.OpenStorage(json, getKey));
}
