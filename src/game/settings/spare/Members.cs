using Glimmerix.Net;
using Glimmerix.Session;

namespace Glimmerix.Settings;

// Members that nothing needs yet, of classes that are in use.

public static partial class PopupHelpControl
{
    public static string GetTitle(short code) => Find(code)?.Title ?? "";

    public static string[] GetDescription(short code) =>
        Find(code) is { } help ? [.. Enumerable.Range(0, help.MaxCount()).Select(help.GetDescription)] : [];

    /// <summary>A button is only shown while its help is there.</summary>
    public static void HelpButtonActive(short code, SceneObject button) => button.Active = FindCode(code);
}

public static partial class Setting
{
    /// <summary>The bounds of <see cref="Calibration"/>.</summary>
    public const float CALI_MIN = -0.2f, CALI_MAX = 0.2f;

    public static bool MusicInfo { get => musicInfo.IsOn; set => musicInfo.IsOn = value; }
}

public static partial class TutorialControl
{
    public const string CLASSNAME = "TutorialControl";

    /// <summary>Starts the calibration, unless the player has done it. Returns whether it has started.</summary>
    public static bool PlayTutorialAutoSync() =>
        Play(nameof(PlayTutorialAutoSync), Step < (int)TutorialStep.AUTOSYNC_PLAY, GameControl.PLAYMODE_TYPE.AutoSync);
}
