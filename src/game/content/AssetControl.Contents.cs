/*
 * Opens and closes the game's data controls by running two fixed lists of steps. OpenAssetContents
 * and CloseAssetContents each hand their list to RunAll, which calls the steps one after another
 * and goes on past a step that throws. The lists don't mirror each other: SelectMusicControl is
 * only closed here, URLsControl is only opened, and closing doesn't reverse the opening order. A
 * new control therefore goes into the opening list behind those it looks up, and into the closing
 * list if its data must be dropped. IsUpdateNoticeLoaded is cleared at each opening and set by a
 * callback from the update notice.
 */
using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Content;

/// <summary>The controls that are filled from the data tables.</summary>
public static partial class AssetControl
{
    /// <summary>The order matters, since a control may look something up in those before it.</summary>
    static readonly Action[] openingOrder =
    [
        ServerConfiguration.Apply,
        URLsControl.Open, static () => UpdateNoticeControl.Open(static () => IsUpdateNoticeLoaded = true), LocalePopupControl.Open,
        ExtraResourceControl.Open, SpecialTypeDataControl.Open, ThemeTypeControl.Open, ArtistTypeControl.Open, ArtistControl.Open,
        ThemeControl.Open, MajorGroupControl.Open, GroupControl.Open, ProfileControl.Open, ComebackAttendanceControl.Open,
        LeagueWeeklyInfoControl.Open, LeagueWeeklyRewardControl.Open, MusicControl.Open, CardIntensifyControl.Open, CardControl.Open,
        CardPackYearControl.Open, CardStoreControl.Open, CardInvenExpandStoreControl.Open, SelectCardControl.Open,
        CashPurchaseEventDataControl.Open, DiamondStoreControl.Open, FreeDiamondStoreControl.Open, PopupListStoreControl.Open,
        MyStoreControl.Open, MyStoreInfoControl.Open, LiveThemeDataControl.Open, LiveThemeGifDataControl.Open,
        LiveThemeCardDataControl.Open, LiveThemeSoundDataControl.Open, LiveThemePackageDataControl.Open,
        CollectionAchievementDataControl.Open, CollectionPointDataControl.Open, LobbyBgDataControl.Open, LobbyBgStoreDataControl.Open,
        EventSelectCardControl.Open, SpecialUserControl.Open, RhythmPointStoreControl.Open, HeadphoneStoreControl.Open,
        SpecialStoreControl.Open, CommonControl.Open, InputControl.Open, ResultControl.Open, HelpControl.Open,
        GlimmerixLeagueRewardControl.Open, NpcControl.Open, GameControl.Open, AttendanceControl.Open, AttendanceConsecutiveControl.Open,
        WordFilterControl.Open, CollectEventDataControl.Open, MissionDetailControl.Open, MissionDataControl.Open,
        EventManagementControl.Open, EventMissionDataControl.Open, PopupHelpControl.Open, PremiumPassRewardControl.Open,
        FreePassRewardControl.Open, PassMissionControl.Open, StarPassStoreControl.Open, StarPassControl.Open, ArtistPackDataControl.Open,
        ArtistStoreDataControl.Open, GuideControl.Open, StoreMenuControl.Open, StoreNewsControl.Open,
        LocalPushControl.Open, EventAttendanceControl.Open, AttendanceManagementControl.Open, PlaytimeAttendanceControl.Open,
        PointRewardControl.Open, MyRecordControl.Open, WorldRecordControl.Open, OpenRecommendStore, MusicBattleCommonControl.Open,
        MusicBattleSeasonControl.Open, MusicBattleRewardControl.Open, ShareHashtagControl.Open, MusicContentsTabDataControl.Open,
        MusicContentsDataControl.Open, HiddenGameControl.Open,
    ];

    /// <summary>Some of these are opened elsewhere. Controls that are missing here keep their data until they are opened again.</summary>
    static readonly Action[] closingOrder =
    [
        LocalePopupControl.Close, ThemeTypeControl.Close, ThemeControl.Close, ArtistControl.Close, GroupControl.Close,
        ComebackAttendanceControl.Close, MusicControl.Close, SelectMusicControl.Close, CardIntensifyControl.Close, CardControl.Close,
        CardStoreControl.Close, CardInvenExpandStoreControl.Close, SelectCardControl.Close, DiamondStoreControl.Close,
        FreeDiamondStoreControl.Close, PopupListStoreControl.Close, RhythmPointStoreControl.Close, HeadphoneStoreControl.Close,
        SpecialStoreControl.Close, EventSelectCardControl.Close, MyStoreControl.Close, MyStoreInfoControl.Close,
        ExtraResourceControl.Close, InputControl.Close, ResultControl.Close, HelpControl.Close, HiddenGameControl.Close,
        NewsControl.Close, NpcControl.Close, LeagueWeeklyInfoControl.Close, LeagueWeeklyRewardControl.Close, GameControl.Close,
        AttendanceControl.Close, AttendanceConsecutiveControl.Close, RecommendStoreControl.Close, IntensifyEventControl.Close,
        CashPurchaseEventDataControl.Close, UpdateNoticeControl.Close, WordFilterControl.Close, ExtraNewsControl.Close,
        PopupHelpControl.Close, MyRecordControl.Close, WorldRecordControl.Close, ArtistTypeControl.Close, LiveThemeDataControl.Close,
        LiveThemeGifDataControl.Close, LiveThemeCardDataControl.Close, LiveThemeSoundDataControl.Close,
        LiveThemePackageDataControl.Close, CollectionAchievementDataControl.Close, CollectionPointDataControl.Close,
        StarPassControl.Close, StarPassStoreControl.Close, PassMissionControl.Close, PremiumPassRewardControl.Close,
        FreePassRewardControl.Close, ArtistPackDataControl.Close, ArtistStoreDataControl.Close, GuideControl.Close,
        PlaytimeAttendanceControl.Close, MusicBattleCommonControl.Close, MusicBattleSeasonControl.Close, MusicBattleRewardControl.Close,
        SpecialTypeDataControl.Close, ShareHashtagControl.Close, MusicContentsTabDataControl.Close, MusicContentsDataControl.Close,
    ];

    /// <summary>Whether the notice about new things in the game has arrived, or could not be loaded.</summary>
    public static bool IsUpdateNoticeLoaded { get; private set; }

    /// <summary>Opens every control from its table. If one fails, that is logged and the others go on.</summary>
    public static void OpenAssetContents()
    {
        // Cleared before the steps run, because the callback that sets it may come while they do.
        // Clearing it afterwards could wipe out that answer, and whoever waits for the notice
        // would wait on.
        IsUpdateNoticeLoaded = false;
        // When this returns, each step has been called, but what a step has started may still be
        // loading. The update notice, for one, reports through its callback.
        RunAll(openingOrder);
    }

    /// <summary>
    /// Runs each Close whether or not the matching Open went well, so a Close must cope with a
    /// control that is empty or half filled. IsUpdateNoticeLoaded keeps its value until the next
    /// opening.
    /// </summary>
    public static void CloseAssetContents() => RunAll(closingOrder);

    /// <summary>
    /// Steps run in the order of the array, and the caller isn't told about failures. If
    /// ThemeControl.Open throws, MajorGroupControl.Open still runs next, and a later control that
    /// looks up themes finds only what was filled in before the exception.
    /// </summary>
    static void RunAll(Action[] steps)
    {
        foreach (Action step in steps)
        {
            // The try is inside the loop, so an exception costs one step. Around the loop it would
            // drop all the steps that follow.
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Warning(e);
            }
        }
    }

    /// <summary>
    /// Stands in the opening list in place of RecommendStoreControl.Open, because the version of
    /// the table has to be passed on as well. Closing needs no such step and calls the control
    /// directly.
    /// </summary>
    static void OpenRecommendStore()
    {
        // Opened first: if this throws, the lines below are skipped and the version isn't changed.
        RecommendStoreControl.Open();
        // The comparison with true also covers a missing bundle or context, where the result is
        // null. In those cases, and when the table isn't listed, the version stays as it is. The
        // key is the name of the data class, so renaming RecommendStoreData changes which entry is
        // looked up.
        if (Bundle?.context?.TryGetValue(nameof(RecommendStoreData), out AssetContext.Context? table) == true)
            RecommendStoreControl.Version = table.version;
    }
}
