/*
 * Copies tuning values from the server's configuration into the static settings of many parts of
 * the game. Apply runs five steps, one per area, and nearly every line has the same shape: GetSafe
 * gets the current setting as the fallback and a GameConfig key, and its result goes back into the
 * same setting. The exceptions are the theme bonuses and abilities, which fall back to a standard
 * value or 0, and the release and birthday bonuses, which read two columns of one row. Some lines
 * depend on earlier ones, such as the bonus table on the highest theme level, so keep their order.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.ConfigControl;
using static Glimmerix.Storage.GameConfig;

namespace Glimmerix.Content;

/// <summary>
/// Applies the server's configuration, which tunes the game without a new version. Values that the server doesn't send stay as they are.
/// </summary>
static class ServerConfiguration
{
    /// <summary>
    /// The configuration must have been read before this runs, since a key without a value leaves
    /// its setting alone. Because the fallback is the current value and not a built-in default, a
    /// second call doesn't reset anything by itself: if the server first sent 5 and later drops the
    /// key, the setting stays 5.
    /// </summary>
    public static void Apply()
    {
        ConfigureSystem();
        ConfigureAccounts();
        ConfigureCards();
        ConfigurePlay();
        ConfigureCommunity();
    }

    /// <summary>
    /// Sets timers, limits and switches of the app itself. The last lines also push new values to
    /// objects that may have used the old ones already.
    /// </summary>
    static void ConfigureSystem()
    {
        // The setting appears twice, as target and as fallback, and both must name the same
        // member. A wrong fallback goes unnoticed while the server sends the key, and shows up
        // only when the key is missing.
        SystemControl.RestartDelay = GetSafe(SystemControl.RestartDelay, TIMER_RESTART);
        SystemControl.BaseSoundFile = GetSafe(SystemControl.BaseSoundFile, BASE_SOUND_FILE_COUNT);
        SystemControl.SaveSoundFile = GetSafe(SystemControl.SaveSoundFile, SAVE_SOUND_FILE_COUNT);
        SystemControl.SaveNewsFile = GetSafe(SystemControl.SaveNewsFile, SAVE_NEWS_FILE_PERIOD);
        Toast.ShowTime = GetSafe(Toast.ShowTime, TOAST_SHOW_TIME);
        Toast.Touchable = GetSafe(Toast.Touchable, TOAST_TOUCHABLE);
        NetworkControl.TimeSyncCheckRange = GetSafe(NetworkControl.TimeSyncCheckRange, TIMER_TIME_SYNC);
        ViewControl.LoadingTipCount = GetSafe(ViewControl.LoadingTipCount, LOADING_TIP_COUNT);
        ViewControl.LoadingTipStarCount = GetSafe(ViewControl.LoadingTipStarCount, LOADING_TIP_STAR_COUNT);
        ViewControl.LoadingTipMusicBattleCount = GetSafe(ViewControl.LoadingTipMusicBattleCount, LOADING_TIP_MUSICBATTLE_COUNT);
        ViewControl.LoadingTipTerm = GetSafe(ViewControl.LoadingTipTerm, LOADING_TIP_TERM);
        StoreControl.ReadProductTimeout = GetSafe(StoreControl.ReadProductTimeout, READ_PRODUCT_TIMEOUT);

        HelpControl.IsEnableHelp = GetSafe(HelpControl.IsEnableHelp, HELP_ENABLE);
        // The button doesn't follow the setting by itself, so it is told here, after the new value
        // is in place. Without a top view there is nothing to refresh and the call is skipped.
        TopViewControl.Instance?.RefreshHelpButton(HelpControl.IsEnableHelp);
        LocaleControl.IsOnJapanese = GetSafe(LocaleControl.IsOnJapanese, LANGUAGE_JAPANESE_ON);
        // Has to come after IsOnJapanese is set, so that the language is checked again under the
        // new value.
        LocaleControl.RecheckDeviceLanguage();
    }

    /// <summary>
    /// Sets the limits for names, passwords and account IDs, the sign-in options, and the starting
    /// values of a player's headphones and card inventory.
    /// </summary>
    static void ConfigureAccounts()
    {
        // The two ends of each range are separate keys. If the server sends just one, it is
        // combined with the current value of the other: a new minimum of 4 then applies together
        // with the old maximum. Change both when a range moves.
        LoginControl.NicknameMinLength = GetSafe(LoginControl.NicknameMinLength, NICKNAME_MINIMUM_LENGTH);
        LoginControl.NicknameMaxLength = GetSafe(LoginControl.NicknameMaxLength, NICKNAME_MAXIMUM_LENGTH);
        LoginControl.PasswordMinLength = GetSafe(LoginControl.PasswordMinLength, MIN_PASSWORD_COUNT);
        LoginControl.PasswordMaxLength = GetSafe(LoginControl.PasswordMaxLength, MAX_PASSWORD_COUNT);
        LoginControl.QuorvaAccountID_MinLength = GetSafe(LoginControl.QuorvaAccountID_MinLength, QUORVA_ACCOUNT_ID_MINIMUM_LENGTH);
        LoginControl.QuorvaAccountID_MaxLength = GetSafe(LoginControl.QuorvaAccountID_MaxLength, QUORVA_ACCOUNT_ID_MAXIMUM_LENGTH);
        LoginControl.sequentialLoginPopupSkipTime = GetSafe(LoginControl.sequentialLoginPopupSkipTime, SEQUENTIAL_LOGIN_POPUP_SKIP_TIME);
        LoginControl.sequentialLoginMaxWaitTime = GetSafe(LoginControl.sequentialLoginMaxWaitTime, SEQUENTIAL_LOGIN_MAX_WAIT_TIME);
        UserControl.HeadphoneChargeTermMs = GetSafe(UserControl.HeadphoneChargeTermMs, HEADPHONE_RECHARGE_PERIOD);
        UserControl.InitMaxCardInvenCount = GetSafe(UserControl.InitMaxCardInvenCount, INIT_MAX_CARD_INVENTORY);
        UserControl.MaxCardInvenExpandCount = GetSafe(UserControl.MaxCardInvenExpandCount, MAX_EXPAND_CARD_INVENTORY);
        UserControl.MaxRechagableHeadphone = GetSafe(UserControl.MaxRechagableHeadphone, MAX_RECHARGABBLE_HEADPHONE);
        UserControl.NicknameChangeDiamondCost = GetSafe(UserControl.NicknameChangeDiamondCost, NICKNAME_CHANGE_DIAMOND_COST);
        QuorvaAccountControl._isQuorvaAccountJoinEventPopup =
            GetSafe(QuorvaAccountControl._isQuorvaAccountJoinEventPopup, QUORVA_ACCOUNT_JOIN_EVENT_POPUP);
        QuorvaAccountControl._isEnableQuorvaAccountJoin =
            GetSafe(QuorvaAccountControl._isEnableQuorvaAccountJoin, ENABLE_QUORVA_ACCOUNT_JOIN);
        GameControl.GoogleLoginValue = GetSafe(GameControl.GoogleLoginValue, GOOGLE_LOGIN_VALUE);
        GameControl.FacebookLoginValue = GetSafe(GameControl.FacebookLoginValue, FACEBOOK_LOGIN_VALUE);
        GameControl.AppleLoginValue = GetSafe(GameControl.AppleLoginValue, APPLE_LOGIN_VALUE);
    }

    /// <summary>
    /// Sets the limits of cards and themes, then rebuilds the two lists of theme values.
    /// MaxThemeLevel has to be set before the loop over the grades, which takes its length from it.
    /// </summary>
    static void ConfigureCards()
    {
        InventoryControl.MaxCardLevel = GetSafe(InventoryControl.MaxCardLevel, MAX_CARD_LEVEL);
        InventoryControl.MaxRCardLevel = GetSafe(InventoryControl.MaxRCardLevel, MAX_R_CARD_LEVEL);
        InventoryControl.MaxThemeLevel = GetSafe(InventoryControl.MaxThemeLevel, MAX_THEME_LEVEL);
        InventoryControl.MaxCardScore = GetSafe(InventoryControl.MaxCardScore, MAX_CARD_SCORE_VALUE);
        InventoryControl.MaxCardEnergy = GetSafe(InventoryControl.MaxCardEnergy, MAX_CARD_ENERGY_VALUE);
        InventoryControl.MinRCardScore = GetSafe(InventoryControl.MinRCardScore, MIN_R_CARD_SCORE_VALUE);
        InventoryControl.MaxRCardScore = GetSafe(InventoryControl.MaxRCardScore, MAX_R_CARD_SCORE_VALUE);
        InventoryControl.MaxRCardTierRange = GetSafe(InventoryControl.MaxRCardTierRange, MAX_R_CARD_TIER_RANGE);
        InventoryControl.MaxMaterial = GetSafe(InventoryControl.MaxMaterial, MAX_MATERIAL_CARD);
        InventoryControl.Intensify_Percent_1 = GetSafe(InventoryControl.Intensify_Percent_1, INTENSIFY_PERCENT_1);
        InventoryControl.Intensify_Percent_2 = GetSafe(InventoryControl.Intensify_Percent_2, INTENSIFY_PERCENT_2);
        InventoryControl.Intensify_Percent_3 = GetSafe(InventoryControl.Intensify_Percent_3, INTENSIFY_PERCENT_3);
        InventoryControl.Intensify_Percent_4 = GetSafe(InventoryControl.Intensify_Percent_4, INTENSIFY_PERCENT_4);
        CardBookControl.UpdateNotice = GetSafe(CardBookControl.UpdateNotice, CARD_BOOK_UPATE_NOTICE);
        CardBookControl.BadgeGo = GetSafe(CardBookControl.BadgeGo, CARD_BOOK_BADGE_GO);
        CardBookControl.IsAddLimitedThemePoint = GetSafe(CardBookControl.IsAddLimitedThemePoint, CARDBOOK_ADD_LIMITED_THEMEPOINT_ON);
        LiveThemeControl.IsLiveThemeOpen = GetSafe(LiveThemeControl.IsLiveThemeOpen, LIVE_THEME_BOOK_OPEN);
        ArtistPackDataControl.IsOnArtistPack = GetSafe(ArtistPackDataControl.IsOnArtistPack, ARTIST_PACK_SYSTEM);

        // The fallback here is the standard bonus and not the current one. Without the key, the
        // setting therefore returns to the standard, even if an earlier configuration had changed
        // it.
        InventoryControl.ExtraThemeBonus = GetSafe(InventoryControl.StandardExtraThemeBonus, EXTRA_THEME_BONUS);

        // Six groups of grades, each from theme level 0 to the highest.
        InventoryControl.InitGradeThemeBonusMap();
        // One member of CardGrade gets no bonus group, so seven members give the six groups. A new
        // grade makes the loop read MaxThemeLevel + 1 more keys, which must follow the existing
        // ones in GameConfig.
        int grades = Enum.GetValues<CardGrade>().Length - 1;
        // Index and key run in step: group times (MaxThemeLevel + 1) plus level. If MaxThemeLevel
        // were 5, there would be 6 × 6 = 36 values at 0 to 35, and level 3 of the third group
        // would be 2 × 6 + 3 = 15. A different highest level moves the start of every group but
        // the first, so the server has to number its rows to match. A missing row counts as 0 and
        // doesn't keep an earlier bonus.
        for (int i = 0; i < grades * (InventoryControl.MaxThemeLevel + 1); i++)
            InventoryControl.SetGradeThemeBonus(i, GetSafe(0, GROUP_GRADE_THEME_BONUS_NO0 + i));

        // The list is filled with Add, so without Clear a second Apply would append the values
        // again behind the old ones.
        InventoryControl.ThemeAbilityValues.Clear();
        // Walks the numeric values of the enum, both ends included, so the ability keys must stay
        // next to each other in GameConfig. A missing key adds 0 and isn't skipped, since
        // otherwise the later values would move to a lower index.
        for (GameConfig key = THEME_ABILITY_VALUE_FIRST; key <= THEME_ABILITY_VALUE_THIRD; key++)
            InventoryControl.ThemeAbilityValues.Add(GetSafe(0, key));
    }

    /// <summary>
    /// Sets the scoring, fever, life gauge and rhythm point values of a round. The end of the
    /// method may be skipped, so put new settings above the release and birthday bonuses.
    /// </summary>
    static void ConfigurePlay()
    {
        IngameView.JudgementScoreMiss = GetSafe(IngameView.JudgementScoreMiss, JUDGEMENT_SCORE_MISS);
        IngameView.JudgementScoreGood = GetSafe(IngameView.JudgementScoreGood, JUDGEMENT_SCORE_GOOD);
        IngameView.JudgementScorePerfect = GetSafe(IngameView.JudgementScorePerfect, JUDGEMENT_SCORE_PERFECT);
        IngameView.JudgementScoreSuperPerfect = GetSafe(IngameView.JudgementScoreSuperPerfect, JUDGEMENT_SCORE_SPERFECT);
        ScoreData.CardBalanceValue = GetSafe(ScoreData.CardBalanceValue, CARD_BALANCE_VALUE);
        ScoreData.NoteBalanceValue = GetSafe(ScoreData.NoteBalanceValue, NOTE_BALANCE_VALUE);
        ScoreData.DifficultyBonusEasy = GetSafe(ScoreData.DifficultyBonusEasy, DIFFICULT_BONUS_EASY);
        ScoreData.DifficultyBonusNormal = GetSafe(ScoreData.DifficultyBonusNormal, DIFFICULT_BONUS_NORMAL);
        ScoreData.DifficultyBonusHard = GetSafe(ScoreData.DifficultyBonusHard, DIFFICULT_BONUS_HARD);
        // Fever has four scores but five enter values, so the two runs can't be paired one to one.
        IngameView.FeverLevel_1_Score = GetSafe(IngameView.FeverLevel_1_Score, FEVER_LEVEL_SCORE_1);
        IngameView.FeverLevel_2_Score = GetSafe(IngameView.FeverLevel_2_Score, FEVER_LEVEL_SCORE_2);
        IngameView.FeverLevel_3_Score = GetSafe(IngameView.FeverLevel_3_Score, FEVER_LEVEL_SCORE_3);
        IngameView.FeverLevel_4_Score = GetSafe(IngameView.FeverLevel_4_Score, FEVER_LEVEL_SCORE_4);
        IngameView.FeverLevelEnterCount = GetSafe(IngameView.FeverLevelEnterCount, FEVER_LEVEL_ENTER_COUNT);
        IngameView.FeverLevel_1_Enter = GetSafe(IngameView.FeverLevel_1_Enter, FEVER_LEVEL_ENTER_1);
        IngameView.FeverLevel_2_Enter = GetSafe(IngameView.FeverLevel_2_Enter, FEVER_LEVEL_ENTER_2);
        IngameView.FeverLevel_3_Enter = GetSafe(IngameView.FeverLevel_3_Enter, FEVER_LEVEL_ENTER_3);
        IngameView.FeverLevel_4_Enter = GetSafe(IngameView.FeverLevel_4_Enter, FEVER_LEVEL_ENTER_4);
        IngameView.FeverLevel_5_Enter = GetSafe(IngameView.FeverLevel_5_Enter, FEVER_LEVEL_ENTER_5);
        IngameView.LifeGaugeMax = GetSafe(IngameView.LifeGaugeMax, LIFE_GAUGE);
        // Each difficulty has the same four values: penalty and recovery, and the same two for
        // cards. That makes twelve lines that differ only in the difficulty and the kind, so a
        // copied line has to be changed in the target, the fallback and the key.
        IngameView.LifeGaugeEasyPenalty = GetSafe(IngameView.LifeGaugeEasyPenalty, LIFE_EASY_PENALTY);
        IngameView.LifeGaugeEasyRecover = GetSafe(IngameView.LifeGaugeEasyRecover, LIFE_EASY_RECOVER);
        IngameView.LifeGaugeEasyCardPenalty = GetSafe(IngameView.LifeGaugeEasyCardPenalty, LIFE_EASY_CARD_PENALTY);
        IngameView.LifeGaugeEasyCardRecover = GetSafe(IngameView.LifeGaugeEasyCardRecover, LIFE_EASY_CARD_RECOVER);
        IngameView.LifeGaugeNormalPenalty = GetSafe(IngameView.LifeGaugeNormalPenalty, LIFE_NORMAL_PENALTY);
        IngameView.LifeGaugeNormalRecover = GetSafe(IngameView.LifeGaugeNormalRecover, LIFE_NORMAL_RECOVER);
        IngameView.LifeGaugeNormalCardPenalty = GetSafe(IngameView.LifeGaugeNormalCardPenalty, LIFE_NORMAL_CARD_PENALTY);
        IngameView.LifeGaugeNormalCardRecover = GetSafe(IngameView.LifeGaugeNormalCardRecover, LIFE_NORMAL_CARD_RECOVER);
        IngameView.LifeGaugeHardPenalty = GetSafe(IngameView.LifeGaugeHardPenalty, LIFE_HARD_PENALTY);
        IngameView.LifeGaugeHardRecover = GetSafe(IngameView.LifeGaugeHardRecover, LIFE_HARD_RECOVER);
        IngameView.LifeGaugeHardCardPenalty = GetSafe(IngameView.LifeGaugeHardCardPenalty, LIFE_HARD_CARD_PENALTY);
        IngameView.LifeGaugeHardCardRecover = GetSafe(IngameView.LifeGaugeHardCardRecover, LIFE_HARD_CARD_RECOVER);
        // Unlike the judgement scores, these life values have no entry for a miss.
        IngameView.JudgementLifeGood = GetSafe(IngameView.JudgementLifeGood, LIFE_JUDGEMENT_GOOD);
        IngameView.JudgementLifePerfect = GetSafe(IngameView.JudgementLifePerfect, LIFE_JUDGEMENT_PERFECT);
        IngameView.JudgementLifeSuperPerfect = GetSafe(IngameView.JudgementLifeSuperPerfect, LIFE_JUDGEMENT_SPERFECT);
        IngameView.DelayMillisecondsMax = GetSafe(IngameView.DelayMillisecondsMax, MAX_DELAY_MILLISECONDS);
        GameControl.RPBonus = GetSafe(GameControl.RPBonus, RP_BONUS);
        GameControl.RPBonusRevision = GetSafe(GameControl.RPBonusRevision, RP_BONUS_REVISION);
        GameControl.RPBonusEasy = GetSafe(GameControl.RPBonusEasy, RP_BONUS_EASY);
        GameControl.RPBonusNormal = GetSafe(GameControl.RPBonusNormal, RP_BONUS_NORMAL);
        GameControl.RPBonusHard = GetSafe(GameControl.RPBonusHard, RP_BONUS_HARD);
        GameControl.ReleaseBonusDays = GetSafe(GameControl.ReleaseBonusDays, RELEASE_BONUS_DAYS);
        GameControl.BirthdayBonusDays = GetSafe(GameControl.BirthdayBonusDays, BIRTHDAY_BONUS_DAYS);

        // A row can hold two bonuses: for the score in its float column, for rhythm points in its integer column. Most have only one.
        GameControl.ReleaseBonusValue = GetSafeValue(GameControl.ReleaseBonusValue, RELEASE_BONUS_VALUE);
        GameControl.BirthdayBonusValue = GetSafeValue(GameControl.BirthdayBonusValue, BIRTHDAY_BONUS_VALUE);
        // The integer column of the release row decides for both rhythm point bonuses. If it is
        // empty, both keep their current values and the method ends here.
        if (!IsIntegerHasValue(RELEASE_BONUS_VALUE))
            return;

        // Reads the same two rows again. As the key is the same as above, it is the type of the
        // first argument that selects the integer column, so changing the type of one of these
        // settings would also change the column it is read from.
        GameControl.ReleaseBonusRhythmPoint = GetSafeValue(GameControl.ReleaseBonusRhythmPoint, RELEASE_BONUS_VALUE);
        GameControl.BirthdayBonusRhythmPoint = GetSafeValue(GameControl.BirthdayBonusRhythmPoint, BIRTHDAY_BONUS_VALUE);
    }

    /// <summary>
    /// Sets the values of leagues, rankings, events, the lobby and messages, among them the times
    /// after which lists are refreshed.
    /// </summary>
    static void ConfigureCommunity()
    {
        LeagueControl.MaxCount = GetSafe(LeagueControl.MaxCount, LEAGUE_WEEKLY_MAX_MEMBER_COUNT);
        LeagueControl.ForcedPromote = GetSafe(LeagueControl.ForcedPromote, LEAGUE_WEEKLY_FORCED_PROMOTE);
        MusicRankingControl.DisplayCount = GetSafe(MusicRankingControl.DisplayCount, MUSIC_RANKING_DISPLAY);
        MusicRankingControl.RefreshSummarySeconds =
            GetSafe(MusicRankingControl.RefreshSummarySeconds, MUSIC_RANKING_REFRESH_SUMMARY_SECONDS);
        MusicRankingControl.RefreshViewSeconds = GetSafe(MusicRankingControl.RefreshViewSeconds, MUSIC_RANKING_REFRESH_VIEW_SECONDS);
        GlimmerixLeagueControl.RankingSeparate = GetSafe(GlimmerixLeagueControl.RankingSeparate, GLIMMERIX_LEAGUE_RANKING_SEPARATE);
        MusicBattleControl.IsEnableMusicBattle = GetSafe(MusicBattleControl.IsEnableMusicBattle, ENABLE_MUSIC_BATTLE);
        EventManagementControl.IsMissionNavigator = GetSafe(EventManagementControl.IsMissionNavigator, ENABLE_MISSION_NAVIGATOR);
        // Daily and event attendance each have a gift box code and a key of their own, so changing
        // one leaves the other as it is.
        AttendanceControl.GiftBoxCode = GetSafe(AttendanceControl.GiftBoxCode, ICON_GIFT_BOX_CODE);
        EventAttendanceControl.GiftBoxCode = GetSafe(EventAttendanceControl.GiftBoxCode, ICON_EVENT_GIFT_BOX_CODE);
        ProfileControl.FixedReplaceProfileCode = GetSafe(ProfileControl.FixedReplaceProfileCode, FIXED_REPLACE_PROFILE);
        LobbyBgDataControl.DefaultBG = GetSafe(LobbyBgDataControl.DefaultBG, DEFAULT_BG_LIST);
        MyLobbyControl.SlideAppearTime = GetSafe(MyLobbyControl.SlideAppearTime, LOBBY_BG_SLIDE_APPEAR_TIME);
        MyLobbyControl.MaxEquipBGCount = GetSafe(MyLobbyControl.MaxEquipBGCount, LOBBY_BG_SLIDE_MAX_COUNT);
        MessageControl.RefreshTime = GetSafe(MessageControl.RefreshTime, MESSAGE_REFRESH_TIME);
        NewsControl.RefreshTime = GetSafe(NewsControl.RefreshTime, NEWS_REFRESH_TIME);
        NewsControl.LobbyEventIcon = GetSafe(NewsControl.LobbyEventIcon, LOBBY_EVENT_BANNER_ICON);
        UpdateNoticeControl.RefreshTime = GetSafe(UpdateNoticeControl.RefreshTime, UPDATE_NOTICE_REFRESH_TIME);

        // The length of the array decides how many keys are read, counted up from
        // COLLECT_EVENT_EASY: index 2 reads COLLECT_EVENT_EASY + 2. The keys must therefore be
        // consecutive and in the order of the array. A missing key keeps the count at that index.
        for (int i = 0; i < CollectEventControl.NoteCount.Length; i++)
            CollectEventControl.NoteCount[i] = GetSafe(CollectEventControl.NoteCount[i], COLLECT_EVENT_EASY + i);
    }
}
