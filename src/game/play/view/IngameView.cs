using Glimmerix.App;
using Glimmerix.Native;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// Runs one play. It takes over what was loaded, reads the touches, judges the notes, keeps life and fever, and lets the renderer show
/// everything. Its scene gets the outcome as events. From the first note to the last it allocates nothing, except for reports to a battle's
/// server.
/// </summary>
public sealed partial class IngameView : MainView, NoteDelegate, IEachFrame
{
    public const float DefaultNoteSyncSec = 0.08f, DefaultCalibrationSec = 0.1f;
    const float NoteSyncStepSec = 0.04f;

    public IngameRenderer Renderer = null!;
    public IngameThemeBonus ThemeBonus = null!;

    /// <summary>Takes all touches while the scene is being left.</summary>
    public UICache WaitCollider = null!;

    /// <summary>Marks for a practice, and for the delay of earphones.</summary>
    public UICache RehearsalMode = null!, BluetoothMark = null!;

    IngameLoadingDatas? loadingDatas;
    bool isChallengeMission;

    // Read once at the start, since reading a setting allocates memory.
    bool isPractice, showsPracticeCounts;

    public static IngameView? Instance { get; private set; }

    /// <summary>How long after its time in the chart a note is drawn on the line.</summary>
    public static float NoteSyncSec => Setting.NoteSync * NoteSyncStepSec + DefaultNoteSyncSec;

    /// <summary>How long after its time in the chart a note is to be touched.</summary>
    public static float CalibrationSec => Setting.Calibration + DefaultCalibrationSec;

    static bool IsBattle => GameControl.IsMusicBattle;

    public Transform Root => Transform;
    public DIFFICULT_MODE Difficult { get; private set; }
    public bool IsLoaded { get; private set; }

    /// <summary>The notes of all events, by id.</summary>
    public FastArray<Note> Notes { get; private set; } = new();

    public int PlayNoteCount { get; private set; }
    public SeqContext? Context { get; private set; }
    public SeqSequencer? Sequencer { get; private set; }
    public SEQInfo SequenceInfo { get; private set; } = new();
    public ScoreData Score { get; private set; } = new(1, 1, 0, 0, 0);

    /// <summary>How many notes got each <see cref="Note.JUDGEMENT"/>.</summary>
    public int[] JudgementCount { get; } = new int[(int)Note.JUDGEMENT.Max];

    /// <summary>The same for each <see cref="Note.SPECIAL_TYPE"/>. Only notes that were touched count.</summary>
    public int[,] SpecialJudgementCount { get; } = new int[(int)Note.SPECIAL_TYPE.Max, (int)Note.JUDGEMENT.Max];

    /// <summary>How many points of long notes were left when the long note ended. They count as good.</summary>
    public int LongExceptCount { get; private set; }

    /// <summary>How many notes were missed in a practice. A long note counts once.</summary>
    public int RehearsalMissCount { get; private set; }

    public uint ComboCount { get; private set; }
    public uint ComboCountMax { get; private set; }

    public void SetLoadingDatas(IngameLoadingDatas? datas) => loadingDatas = datas;

    public void SetDifficult(DIFFICULT_MODE difficult) => Difficult = difficult;

    protected override void WakeUp()
    {
        PauseButton.Object.Active = !IsSyncMode && !IsBattle;
        ReadOnlySpan<double> rates = [JudgementScoreMiss, JudgementScoreGood, JudgementScorePerfect, JudgementScoreSuperPerfect];
        rates.CopyTo(ScoreData.JudgementScoreRate);
        SystemControl.OnAudioInterruptBeginCallback = OnBeginSuspendAudio;
        SystemControl.OnAudioInterruptEndCallback = OnEndSuspendAudio;
        AppEvents.FocusChanged += OnFocus;
    }

    protected override void FirstFrame()
    {
        Instance = this;
        PreparePopups();
        WaitCollider.SetActive(false);
        BluetoothMark.SetActive(GameControl.IsBluetooth);
    }

    protected override void Destroying()
    {
        Unload();
        (SystemControl.OnAudioInterruptBeginCallback, SystemControl.OnAudioInterruptEndCallback) = (null, null);
        AppEvents.FocusChanged -= OnFocus;
    }

    /// <summary>Takes over the prepared play, or opens the test chart if there is none. The play then starts by itself.</summary>
    public void Load(bool isChallengeMission)
    {
        this.isChallengeMission = isChallengeMission;
        isPractice = IsLogin && GameControl.RehearsalModeState;
        showsPracticeCounts = isPractice && GameControl.SelectedRehearsalHUD == RehearsalHUD.HUD_ON;
        if (!IngameLoadingDatas.IsSucceed(loadingDatas))
            LoadTestChart();

        LoadCard(loadingDatas);
        Take(loadingDatas);
        if (GameControl.IsBluetooth)
            StartSongEarlier(GameControl.BluetoothEarphonesDelayTime);
        if (isPractice)
            Renderer.RehearsalBPM.Value = (uint)Tempo.beatPerMinute;

        SetUpTempo();
        SetUpBattle();
        SetUpLife();
        Renderer.ShowHud();
        Renderer.SetTopMission(EnableTopScore && EnableMission && IsLogin ? Math.Max(0, loadingDatas.LoadedMissionValue) : 0);
        Reset();
        if (IsBattle)
            Protocol?.OnSyncStart(Battle.PVPGameServer.GetStartSyncSeconds());
        IsLoaded = true;
    }

    void Take(IngameLoadingDatas datas)
    {
        Renderer.SetBackground(datas.LoadedBG);
        audioUri = datas.LoadedAudio?.Uri;
        KeepAudio(datas.LoadedAudio, datas.LoadedIngameSfxs);
        if (!IngameLoadingDatas.IsSucceed(datas))
            return;

        Context = datas.LoadedContext;
        Sequencer = datas.LoadedSequencer;
        SequenceInfo = datas.LoadedSequenceInfo;
        Tempo = datas.LoadedTempo;
        Notes = datas.LoadedNotes!;
        bottomNotes = datas.LoadedBottomNotes!;
        longNotes = datas.LoadedLongNotes!;
        PlayNoteCount = datas.LoadedPlayNoteCount;
        speed = datas.LoadedSpeed;
        Score = datas.LoadedScore!;
        feverTable = datas.LoadedFeverTable!;
        foreach (Note note in Notes)
            note._delegate = this;
        noteSyncSec = NoteSyncSec;
        LoadTrackInfo();
    }

    /// <summary>Starts the song before its notes, since wireless earphones play it late.</summary>
    void StartSongEarlier(float seconds)
    {
        if (Notes.FirstOrDefault(static note => note.ChannelId == MUSIC_START_ID) is not { } start)
            return;

        start.Sec -= seconds;
        start.SecCali -= seconds;
        start.SecOrigin -= seconds;
        start.SecEnd -= seconds;
        start.SecCaliEnd -= seconds;
        start.SecEndOrigin -= seconds;
    }

    /// <summary>Resets the play to the time before its first note. The state stays as it is.</summary>
    public void Reset()
    {
        if (Sequencer is null || loadingDatas is null)
            return;

        Renderer.NoteScale = loadingDatas.NoteScale;
        foreach (Note note in Notes)
            note.Clear();
        Array.Clear(JudgementCount);
        Array.Clear(SpecialJudgementCount);
        LongExceptCount = 0;
        RehearsalMissCount = 0;
        ComboCount = 0;
        ComboCountMax = 0;
        bottomNotes.Clear();
        longNotes.Clear();
        Sequencer.Tick = 0;
        beforePlayStartEventId = 0;
        longL = null;
        longR = null;
        ResetLife();
        Score.Reset();

        Renderer.Clear();
        ShowScore();
        ResetCards();

        IsUsingThemeBonus = EnableThemeBonus && !IsCustomMode && ThemeBonus.IsFirst;
        if (IsUsingThemeBonus)
            ThemeBonus.Open(Math.Max(0, loadingDatas.LoadedRaveBonus));
        else
            ThemeBonus.Close();
    }

    /// <summary>Frees the chart and the sounds. Counts and score can still be read.</summary>
    public void Unload()
    {
        if (Instance != this)
            return;

        Instance = null;
        Stop();
        CancelCountdown();
        Wait.Stop(payout);
        CloseAudio();
        loadingDatas?.Clear();
        Sequencer = null;
        Context = null;
        Notes = new FastArray<Note>();
        PlayNoteCount = 0;
        IsLoaded = false;
    }

    public void HideNoteGuide(Note note) => Renderer.HideNoteGuide(note);

    void ShowScore()
    {
        Renderer.RenderTopView(Score.CurrentScore);
        Protocol?.RefreshWinnerBG();
    }

    void Raise(EVENT happened) => DoEvent((int)happened, Object);
}
