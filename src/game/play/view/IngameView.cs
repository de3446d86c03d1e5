using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The play that runs.</summary>
[Unbuilt]
public sealed partial class IngameView : MainView
{
    public static IngameView? Instance { get; private set; }
    public static double CurrentRaveBonusRate { get; private set; }

    public IngameRenderer Renderer = null!;
    public IngamePaused PopupPaused = null!;
    public UICache WaitCollider = new(), RehearsalMode = new();

    /// <summary>Those of ordinary plays, and those of the star league and of hidden songs.</summary>
    public UICache[] GameOverButtons = [new(), new()];

    /// <summary>The white ticket of the second group's button, to be tinted.</summary>
    public UISprite GameOverSelectMusicBox = null!;

    public STATE State { get; set; }
    public FastArray<Note> Notes { get; } = new();
    public SeqContext? Context { get; set; }
    public SeqSequencer? Sequencer { get; set; }
    public ScoreData Score { get; private set; } = null!;
    public int[] JudgementCount { get; } = new int[4];
    public int[,] SpecialJudgementCount { get; } = new int[5, 4];
    public int PlayNoteCount { get; private set; }
    public int LongExceptCount { get; private set; }
    public int RehearsalMissCount { get; private set; }
    public uint ComboCount { get; private set; }
    public uint ComboCountMax { get; private set; }
    public bool IsGameOver { get; private set; }
    public bool IsPaused { get; private set; }
    public int ForceClear { get; set; }
    public Action? SyncModeOnBackDel { get; set; }
    public Transform Root => Transform;

    public void SetLoadingDatas(IngameLoadingDatas datas) { }
    public void SetDifficult(DIFFICULT_MODE difficult) { }
    public void Load(bool isChallengeMission) { }
    public void Unload() { }
    public void ShowGameOverPopup() { }
    public void OnBack() { }
    public void AppSuspend() { }
    public void AppResume() { }
    public void ResyncNotes() { }
    public void GameFireRun() => State = STATE.Running;
    public void Reset() { }
    public void Stop() { }
    public void Pause() { }
    public void Resume() { }
    public int PlaySfx(INGAME_SFX sfx) => -1;
    public void OnClickResume() { }
    public void OnClickSelectMusic() { }
    public void OnClickLobbyCheck() { }
    public void OnClickLobby() { }
    public void OnClickRetry() { }
    public void OnClickGameRestart() { }
    public void OnClickGameRestartError() { }

    protected override void WakeUp() => Instance = this;

    protected override void Destroying()
    {
        if (Instance == this)
            Instance = null;
    }
}
