using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>The next or current play: the song, the difficulty, the mode, the league, and how it is paid.</summary>
public static partial class GameControl
{
    public enum PLAYMODE_TYPE { Game, AutoSync, HiddenGame, Tutorial, MusicBattle }

    public enum LEAGUE_TYPE { Weekly, Glimmerix, Arena }

    public enum ANNIVERSARY_BONUS_TYPE { Score, RhythmPoint }

    public enum URI_MUSIC_TYPE { None, Music, Group }

    /// <summary>Used in place of a difficulty for the colour of the stars, if every note was judged with the best judgement.</summary>
    public const int AllSuperPerfectDifficult = 3;

    const string MusicKey = "fdgsnjrgsergvern", DifficultKey = "cfg_dif";

    public static bool IsOpened { get; private set; }
    public static PLAYMODE_TYPE PlayMode { get; set; }

    /// <summary>The league for which songs are selected now.</summary>
    public static LEAGUE_TYPE LeagueMode { get; set; }

    /// <summary>The hidden song that is played next. While it is set, the player's own choice is ignored.</summary>
    public static HiddenGameControl.Data? SelectedHiddenGame { get; set; }

    /// <summary>The song that the match server chose.</summary>
    public static short SelectedPVPMusicCode { get; set; }

    /// <summary>What a link selects at the song select: the song or the group with the code <see cref="UriCode"/>.</summary>
    public static URI_MUSIC_TYPE UriMusicType { get; set; }
    public static int UriCode { get; set; }

    /// <summary>Whether the song select opens for a retry. Then it keeps the lost song, and chooses none to unlock.</summary>
    public static bool IsRetry { get; set; }

    /// <summary>When the play began by the server's clock. The earliest possible date if that isn't known.</summary>
    public static DateTime CurrentGameStartTime { get; set; }

    /// <summary>Whether the next play is paid by an advert that the player has watched, instead of a headphone.</summary>
    public static bool IsADFreeGamePlay { get; private set; }

    public static ANNIVERSARY_BONUS_TYPE AnniversaryType { get; private set; }

    /// <summary>The anniversary bonus in percent, which is added to this play's score.</summary>
    public static double AnniversaryBonusValue { get; set; }

    /// <summary>How much of the song was over when the life ran out in a practice, from 0 to 1.</summary>
    public static float RehearsalProgress { get; set; } = 1;

    public static bool IsGlimmerixLeague => IsLeagueModeGlimmerix && PlayMode is PLAYMODE_TYPE.Game or PLAYMODE_TYPE.HiddenGame;
    public static bool IsMusicBattle => PlayMode == PLAYMODE_TYPE.MusicBattle;
    public static bool IsArenaLeague => IsLeagueModeArena && PlayMode == PLAYMODE_TYPE.Game;
    public static bool IsLeagueModeWeekly => LeagueMode == LEAGUE_TYPE.Weekly;
    public static bool IsLeagueModeGlimmerix => LeagueMode == LEAGUE_TYPE.Glimmerix;
    public static bool IsLeagueModeArena => LeagueMode == LEAGUE_TYPE.Arena;

    /// <summary>
    /// The song to play. A hidden song comes before the player's choice, and a choice that isn't in the catalogue gives -1. The choice
    /// itself is <see cref="SelectedTutorialMusicCode"/>.
    /// </summary>
    public static short SelectedMusicCode
    {
        get
        {
            short stored = SelectedTutorialMusicCode;

            // The songs of the tutorial and the calibration aren't in the catalogue.
            if (PlayMode is PLAYMODE_TYPE.Tutorial or PLAYMODE_TYPE.AutoSync)
                return stored;
            if (stored >= 0 && !MusicControl.IsDisplayMusic(stored))
                return -1;
            return SelectedHiddenGame?.MusicCode ?? stored;
        }
        set => SelectedTutorialMusicCode = value;
    }

    /// <summary>
    /// The player's choice as it is stored, even if it isn't in the catalogue. The tutorial and the calibration store their own songs here.
    /// </summary>
    public static short SelectedTutorialMusicCode
    {
        get => (short)Preferences.GetInt(MusicKey, -1);
        set => Preferences.SetInt(MusicKey, value);
    }

    /// <summary>The player's choice, while the tutorial's or the calibration's song is stored in its place. Otherwise null.</summary>
    public static short? ReplacedMusicCode { get; set; }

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
        // A restart may come during any play, even in the tutorial, before this class was opened.
        ResetPlayMode();
        if (!IsOpened)
            return;

        (IsOpened, ownChapterRewards) = (false, null);
        LeagueMode = LEAGUE_TYPE.Weekly;
        IsADFreeGamePlay = false;
        AnniversaryBonusValue = 0;
    }

    /// <summary>
    /// Returns the cards that play for a group: the player's own, or those of a practice. Null if the player has no deck for it.
    /// </summary>
    public static InventoryControl.GroupItem? SelectedDeck(int groupCode) =>
        RehearsalModeState && SelectedRehearsalDeck == RehearsalDeck.SPECIAL
        ? InventoryControl.CreateRehearsalCard(groupCode)
        : InventoryControl.FindToGroupItem(groupCode);

    public static void SetADFreeGamePlay(bool isFree) => IsADFreeGamePlay = isFree;

    /// <summary>Makes the next play an ordinary one again, of the song that the player had chosen.</summary>
    public static void ResetPlayMode()
    {
        PlayMode = PLAYMODE_TYPE.Game;
        SelectedHiddenGame = null;
        IsRetry = false;
        if (ReplacedMusicCode is { } chosen)
            (SelectedMusicCode, ReplacedMusicCode) = (chosen, null);
    }

    /// <summary>If the configured bonus is a whole number, anniversaries give rhythm points. Otherwise they raise the score.</summary>
    public static void SetAnniversaryType()
    {
        if (ConfigControl.IsIntegerHasValue(GameConfig.RELEASE_BONUS_VALUE))
        {
            AnniversaryType = ANNIVERSARY_BONUS_TYPE.RhythmPoint;
            ReleaseBonusValue = 0;
            BirthdayBonusValue = 0;
        }
        else
        {
            AnniversaryType = ANNIVERSARY_BONUS_TYPE.Score;
            ReleaseBonusRhythmPoint = 0;
            BirthdayBonusRhythmPoint = 0;
        }
    }

    static MusicControl.Data? PrescribedOr(short chosen) =>
        IsGlimmerixLeague ? GlimmerixLeagueControl.Music?.TodayMusicData : IsMusicBattle ? SelectedPVPMusic : MusicControl.GetData(chosen);
}
