/*
 * Gives several session classes small extra members that work on the state of their own class:
 * lookups in the table of hidden songs, the pay count of the pause, two ways to end a play as
 * cleared, and a check for open results. They don't call one another.
 */
using Glimmerix.App;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Session;

// Members that nothing needs yet, of classes that are in use.

public static partial class HiddenGameControl
{
    public const string CLASSNAME = "HiddenGameControl";

    public sealed partial class Data
    {
        public short Code => model.code;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static Data? Find(short code) => table.Find(code);
}

public sealed partial class IngamePaused
{
    public void SetUsePay()
    {
        // The count goes down only in the ACTIVATES state and stops at 0.
        if (activeType == ACTIVE.ACTIVATES && payCount.Value > 0)
            payCount.Value--;
    }
}

public sealed partial class IngameScene
{
    public void ExecuteForceClearMusicBattle() => Cleared(STATE.ForceClear, isChallengeMission, SCENE.MusicBattleResult);

    public void SetStateChallengeClear()
    {
        VoiceControl.TryPlay(VoiceControl.VoiceType.Challenge_Success);
        // Counts as a challenge in any case, whereas ExecuteForceClearMusicBattle passes on
        // isChallengeMission.
        Cleared(STATE.ChallengeClear, isChallenge: true, SCENE.Result);
    }
}

public static partial class ResultControl
{
    public static bool IsOpened => NoteList != null;
}

public static partial class ScreenReducer
{
    public static void LogCurrentScreen() =>
        DebugX.Log($"Screen.width:{Screen.Width}, Screen.height:{Screen.Height}, Screen.fullScreen:{false}");
}
