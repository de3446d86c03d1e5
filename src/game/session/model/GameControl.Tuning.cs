namespace Glimmerix.Session;

/// <summary>Numbers and switches that the server's configuration replaces.</summary>
public static partial class GameControl
{
    public static int RPBonus { get; set; } = 275;
    public static int RPBonusRevision { get; set; } = 9000;
    public static int RPBonusEasy { get; set; } = 30;
    public static int RPBonusNormal { get; set; } = 75;
    public static int RPBonusHard { get; set; } = 150;

    // Bonuses around the day of a song's release and an artist's birthday.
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
}
