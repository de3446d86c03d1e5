using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Session;

/// <summary>The play that is on, and what plays bring.</summary>
public static class GameControl
{
    [Unbuilt]
    public static DateTime CurrentGameStartTime => DateTime.MinValue;

    public static int RPBonus { get; set; } = 275;
    public static int RPBonusRevision { get; set; } = 9000;
    public static int RPBonusEasy { get; set; } = 30;
    public static int RPBonusNormal { get; set; } = 75;
    public static int RPBonusHard { get; set; } = 150;

    // Around the day of a song's release, and an artist's birthday.
    public static short ReleaseBonusDays { get; set; } = 3;
    public static short BirthdayBonusDays { get; set; } = 3;
    public static float ReleaseBonusValue { get; set; }
    public static float BirthdayBonusValue { get; set; }
    public static int ReleaseBonusRhythmPoint { get; set; }
    public static int BirthdayBonusRhythmPoint { get; set; }

    // Which ways to sign in are offered.
    public static bool GoogleLoginValue { get; set; } = true;
    public static bool FacebookLoginValue { get; set; } = true;
    public static bool AppleLoginValue { get; set; } = true;

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static bool IsGlimmerixLeague => false;

    /// <summary>How often was played on this device.</summary>
    [Unbuilt]
    public static int PlayCount { set { } }

    /// <summary>Whose lobby is shown next, and whose the player chose.</summary>
    [Unbuilt]
    public static int MyLobbyViewType { get; set; }

    [Unbuilt]
    public static int MyLobbyTypeState => 0;

    [Unbuilt]
    public static void GetStageStatus(Action<int> callback) => Game.getStageStatus((handle, _, _) => callback(handle.outcome));

    public enum LEAGUE_TYPE { Weekly, Glimmerix, Arena }

    [Unbuilt]
    public static LEAGUE_TYPE LeagueMode { get; set; }

    [Unbuilt]
    public static Difficult SelectedDifficult => Difficult.EASY;

    [Unbuilt]
    public static int GetMusicStarCount(short musicCode, Difficult difficult) => 0;

    [Unbuilt]
    public static bool IsAllSuperPerfectCleared(MusicControl.Data musicData, Difficult difficult) => false;

    [Unbuilt]
    public static bool IsCleared(MusicControl.Data musicData, Difficult difficult) => false;
}
