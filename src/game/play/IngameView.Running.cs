/*
 * Keeps the state, notes and sequence context of a play, and publishes the live view through the
 * static Instance between WakeUp and Destroying. GameFireRun and Reset set State without looking
 * at its former value.
 */
namespace Glimmerix.Play;

/// <summary>The play that runs.</summary>
public sealed partial class IngameView
{
    public enum STATE { Waiting, Idle, ReadyToStart, Intro, DelayTime, Running, Stopped, EndingRaveFinal, Ending }

    public enum EVENT
    {
        Clear, Gameover, Lobby, SelectMusic, Retry, Restart, Error, DeprecatedInterface_SendLeague, DeprecatedInterface_ClearAutoSync,
        DeprecatedInterface_ClearTutorial, ForceClear,
    }

    public enum INGAME_SFX { SELECT = 7, CANCEL = 8 }

    public static IngameView? Instance { get; private set; }
    public static bool IsTutorialPlay { get; set; }
    public static bool IsTutorialNext { get; set; }

    public STATE State { get; set; }
    public List<Note> Notes { get; } = [];
    public SeqContext Context { get; } = new();

    /// <summary>What the back key does while the player's timing is measured.</summary>
    public Action? SyncModeOnBackDel { get; set; }

    public Transform Root => Transform;

    public void ResyncNotes() { }
    public void GameFireRun() => State = STATE.Running;
    public void Reset() => State = STATE.ReadyToStart;
    public void PlaySfx(INGAME_SFX sfx) { }

    protected override void WakeUp() => Instance = this;

    protected override void Destroying()
    {
        // Another view may have woken before this one is destroyed. The comparison keeps the old
        // view from clearing the entry of the new one.
        if (Instance == this)
            Instance = null;
    }
}
