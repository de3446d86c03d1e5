using Glimmerix.Music;

namespace Glimmerix.Play;

/// <summary>Switches for the parts of a play. The loading scene sets them for the kind of play.</summary>
public sealed partial class IngameView
{
    public static bool EnableHud { get; set; } = true;
    public static bool EnableLeftHud { get; set; } = true;
    public static bool EnableRightHud { get; set; } = true;
    public static bool EnableMiss { get; set; } = true;
    public static bool EnableJudgement { get; set; } = true;

    /// <summary>The burst of a hit, and its repetition while a long note is held.</summary>
    public static bool EnableCoolbomb { get; set; } = true;

    public static bool EnableCoolbombLong { get; set; } = true;
    public static bool EnableNoteGuide { get; set; } = true;

    /// <summary>Whether the cards' values count.</summary>
    public static bool EnableCardData { get; set; } = true;

    public static bool EnableCardBonus { get; set; } = true;
    public static bool EnableCardAction { get; set; } = true;
    public static bool EnableCardChange { get; set; } = true;
    public static bool EnableTopScore { get; set; } = true;
    public static bool EnableMission { get; set; } = true;

    /// <summary>Whether the play has life and fever.</summary>
    public static bool EnableRaveAndGauge { get; set; } = true;

    public static bool EnableRaveFx { get; set; } = true;
    public static bool EnableRaveParticle { get; set; } = true;
    public static bool EnableThemeBonus { get; set; } = true;

    /// <summary>While off, every kind of play can be lost.</summary>
    public static bool EnableNetwork { get; set; } = true;

    public static bool EnableCollectEvent { get; set; }

    /// <summary>Whether this is a calibration or the tutorial. They start and end the song themselves.</summary>
    public static bool IsCustomMode { get; set; }

    public static bool IsTutorialPlay { get; set; }
    public static bool IsTutorialNext { get; set; }
    public static bool IsSyncMode { get; set; }
    public static bool IsInvincible { get; set; }
    public static bool IsLogin { get; set; }

    public static MusicControl.Data? currentSelectedMusicData { get; set; }

    /// <summary>For how many measures a card stays in front.</summary>
    public static float CardRotation { get; set; } = DefaultCardRotation;

    public const float DefaultCardRotation = 4;

    /// <summary>Sets all switches for a song, or for a calibration or the tutorial.</summary>
    public static void SetSwitches(bool isCustomMode)
    {
        EnableHud = EnableMiss = EnableJudgement = EnableCoolbomb = EnableCoolbombLong = EnableNoteGuide = true;
        EnableCardAction = EnableCardChange = EnableNetwork = true;
        EnableLeftHud = EnableRightHud = EnableCardData = EnableCardBonus = EnableTopScore = EnableMission = !isCustomMode;
        EnableRaveAndGauge = EnableRaveFx = EnableRaveParticle = EnableThemeBonus = !isCustomMode;
        IsCustomMode = IsInvincible = isCustomMode;
        EnableCollectEvent = IsSyncMode = IsTutorialPlay = false;
    }
}
