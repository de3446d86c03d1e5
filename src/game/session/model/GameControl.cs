using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>The next or the running play: which song, how hard, in which mode and league, and who pays for it.</summary>
public static partial class GameControl
{
    public enum PLAYMODE_TYPE { Game, AutoSync, HiddenGame, Tutorial, MusicBattle }

    public enum LEAGUE_TYPE { Weekly, Glimmerix, Arena }

    public enum ANNIVERSARY_BONUS_TYPE { Score, RhythmPoint }

    public enum URI_MUSIC_TYPE { None, Music, Group }

    /// <summary>Stands for the difficulty in the look of the stars, once a song was cleared with nothing but the best judgement.</summary>
    public const int AllSuperPerfectDifficult = 3;

    const string MusicKey = "fdgsnjrgsergvern", DifficultKey = "cfg_dif";

    public static bool IsOpened { get; private set; }
    public static PLAYMODE_TYPE PlayMode { get; set; }

    /// <summary>Which league the song select serves.</summary>
    public static LEAGUE_TYPE LeagueMode { get; set; }

    /// <summary>The hidden song drawn for the next play. It goes before the player's own choice.</summary>
    public static HiddenGameControl.Data? SelectedHiddenGame { get; set; }

    /// <summary>The song that the match server chose.</summary>
    public static short SelectedPVPMusicCode { get; set; }

    /// <summary>What a link asks the song select to pick: the song or the group of <see cref="UriCode"/>.</summary>
    public static URI_MUSIC_TYPE UriMusicType { get; set; }
    public static int UriCode { get; set; }

    /// <summary>When the play began by the server's clock; the first of all dates when that isn't known.</summary>
    public static DateTime CurrentGameStartTime { get; set; }

    /// <summary>A watched advert pays for the next play, not a headphone.</summary>
    public static bool IsADFreeGamePlay { get; private set; }

    public static ANNIVERSARY_BONUS_TYPE AnniversaryType { get; private set; }

    /// <summary>Percent on top of this play's score.</summary>
    public static double AnniversaryBonusValue { get; set; }

    /// <summary>The share of the song that a practice reached before its life ran out.</summary>
    public static float RehearsalProgress { get; set; } = 1;

    public static bool IsGlimmerixLeague => IsLeagueModeGlimmerix && PlayMode is PLAYMODE_TYPE.Game or PLAYMODE_TYPE.HiddenGame;
    public static bool IsMusicBattle => PlayMode == PLAYMODE_TYPE.MusicBattle;
    public static bool IsArenaLeague => IsLeagueModeArena && PlayMode == PLAYMODE_TYPE.Game;
    public static bool IsLeagueModeWeekly => LeagueMode == LEAGUE_TYPE.Weekly;
    public static bool IsLeagueModeGlimmerix => LeagueMode == LEAGUE_TYPE.Glimmerix;
    public static bool IsLeagueModeArena => LeagueMode == LEAGUE_TYPE.Arena;

    /// <summary>
    /// The song to play, which may not be the one that was chosen last: a hidden song goes before that, and the answer is -1 while the
    /// catalogue doesn't list the choice. What was chosen is kept in <see cref="SelectedTutorialMusicCode"/>.
    /// </summary>
    public static short SelectedMusicCode
    {
        get
        {
            short stored = SelectedTutorialMusicCode;

            // The songs of the tutorial and the calibration are in no list.
            if (PlayMode is PLAYMODE_TYPE.Tutorial or PLAYMODE_TYPE.AutoSync)
                return stored;
            if (stored >= 0 && !MusicControl.IsDisplayMusic(stored))
                return -1;
            return SelectedHiddenGame?.MusicCode ?? stored;
        }
        set => SelectedTutorialMusicCode = value;
    }

    /// <summary>
    /// The player's choice as it is stored, listed or not. The tutorial and the calibration put their own songs here, which no list has.
    /// </summary>
    public static short SelectedTutorialMusicCode
    {
        get => (short)Preferences.GetInt(MusicKey, -1);
        set => Preferences.SetInt(MusicKey, value);
    }

    public static Difficult SelectedDifficult
    {
        get => SelectedHiddenGame?.ForceDifficult ?? (Difficult)UserControl.Prefs.GetInt(DifficultKey, 0);
        set => UserControl.Prefs.SetInt(DifficultKey, (int)value);
    }

    public static MusicControl.Data? SelectedMusic => PrescribedOr(SelectedMusicCode);
    public static MusicControl.Data? SelectedTutorialMusic => PrescribedOr(SelectedTutorialMusicCode);
    public static MusicControl.Data? SelectedPVPMusic => MusicControl.GetData(SelectedPVPMusicCode);

    public static void Open()
    {
        Close();
        IsOpened = true;
        CurrentGameStartTime = DateTime.MinValue;
        SetAnniversaryType();
    }

    public static void Close()
    {
        // A restart may come in the middle of any play, also of the tutorial, for which nothing was opened.
        ResetPlayMode();
        if (!IsOpened)
            return;

        (IsOpened, ownChapterRewards) = (false, null);
        (LeagueMode, IsADFreeGamePlay, AnniversaryBonusValue) = (LEAGUE_TYPE.Weekly, false, 0);
    }

    /// <summary>
    /// The cards that play for a group: the player's own, or those of a practice. None when the player has no deck of it.
    /// </summary>
    public static InventoryControl.GroupItem? SelectedDeck(int groupCode) =>
        RehearsalModeState && SelectedRehearsalDeck == RehearsalDeck.SPECIAL
        ? InventoryControl.CreateRehearsalCard(groupCode)
        : InventoryControl.FindToGroupItem(groupCode);

    public static void SetADFreeGamePlay(bool isFree) => IsADFreeGamePlay = isFree;

    /// <summary>After a play that leads to no result: the next one is an ordinary one.</summary>
    public static void ResetPlayMode() => (PlayMode, SelectedHiddenGame) = (PLAYMODE_TYPE.Game, null);

    /// <summary>A whole number in the configuration makes anniversaries pay rhythm points; otherwise they raise the score.</summary>
    public static void SetAnniversaryType()
    {
        if (ConfigControl.IsIntegerHasValue(GameConfig.RELEASE_BONUS_VALUE))
            (AnniversaryType, ReleaseBonusValue, BirthdayBonusValue) = (ANNIVERSARY_BONUS_TYPE.RhythmPoint, 0, 0);
        else
            (AnniversaryType, ReleaseBonusRhythmPoint, BirthdayBonusRhythmPoint) = (ANNIVERSARY_BONUS_TYPE.Score, 0, 0);
    }

    static MusicControl.Data? PrescribedOr(short chosen) =>
        IsGlimmerixLeague ? GlimmerixLeagueControl.Music?.TodayMusicData : IsMusicBattle ? SelectedPVPMusic : MusicControl.GetData(chosen);
}
