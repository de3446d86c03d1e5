using System.Text;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Play;
using Glimmerix.Settings;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests.App;

/// <summary>96 ticks are a second.</summary>
public sealed class CalibrationTests : GameStage
{
    readonly IngameView play;
    readonly IngameAutoSync screen;

    public CalibrationTests()
    {
        seq.seq_open(1, 1, 1);
        play = new SceneObject("Play").Add<IngameView>();
        play.Context.OpenFromMemory(Encoding.UTF8.GetBytes("chart 1\ntype 104\nlength 960\ntempo 0 120 4\nobject 1 song.a.bytes\n0 0 31 1 0\n"));
        play.Notes.Add(new Note { IsPlayNote = false });
        for (int i = 0; i < 8; i++)
            play.Notes.Add(new Note { IsPlayNote = true, TickCali = i * 96 });

        Setting.Calibration = 0.1f;
        screen = Templates.Make(Scenes.Folder + nameof(IngameLoadingAsyncAutoSyncObj))!.Get<IngameLoadingAsyncAutoSyncObj>()!.Obj;
        Step(2);
    }

    public override void Dispose()
    {
        base.Dispose();
        seq.seq_close();
    }

    [Theory]
    [InlineData(0.035, -0.05, 0.0, 0.01, 0.03, 0.04, 0.06, 0.07, 0.16)]
    [InlineData(null, -0.10, -0.09, -0.08, -0.07, 0.10, 0.11, 0.12, 0.13)]
    [InlineData(0.07, 0.08, 0.095, 0.105, 0.12, 0.14, 0.165)]
    [InlineData(null, 0.08, 0.095, 0.105, 0.12, 0.14)]
    [InlineData(-0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15)]
    [InlineData(null, 0.0, 0.0, 0.0, 0.0, 0.2, 0.2, 0.2, 0.2)]
    public void TheResultIsTheMiddleWithoutTheOutliers(double? expected, params double[] taps)
    {
        for (int i = 0; i < taps.Length; i++)
            screen.SyncNotes[i].PlayTimingAppear((float)taps[i]);

        screen.CalculateTotalSyncSec();
        Assert.Equal((expected != null, (float)(expected ?? 0)), (screen.IsAutoSyncSucceed, MathF.Round(screen.TotalSyncSec, 4)));
    }

    [Fact]
    public void TwoPassesMeasureAndApplyTheCalibration()
    {
        play.State = IngameView.STATE.ReadyToStart;
        Step(3);
        Assert.Equal((IngameAutoSync.STATE.Step1_CheckYourRhythmReady, 0f), (screen.State, Setting.Calibration));

        screen.OnTouchToStart(null);
        Tap(late: 6);
        Assert.Equal((IngameAutoSync.STATE.Step4_1_Nice, 0f), (screen.State, Setting.Calibration));

        play.SyncModeOnBackDel!();
        Assert.Equal(0.0625f, Setting.Calibration);
        Tap(late: 0);
        Assert.Equal(IngameAutoSync.STATE.Step8_Great, screen.State);
    }

    [Fact]
    public void MissesAndWildTapsGiveNoResultAndTouchesComeBack()
    {
        play.State = IngameView.STATE.ReadyToStart;
        Step(3);
        screen.OnTouchToStart(null);
        Assert.False(UICamera.EnableProcessTouch);
        Tap(late: 21);
        Assert.Equal((IngameAutoSync.STATE.Step4_2_Bad, 0f, true), (screen.State, Setting.Calibration, UICamera.EnableProcessTouch));

        screen.SetState(IngameAutoSync.STATE.Step2_DefaultPlay);
        play.Object.Destroy();
        Step();
        Assert.True(UICamera.EnableProcessTouch);
    }

    /// <summary>Plays all notes, and waits until the markers have gathered.</summary>
    void Tap(int late)
    {
        foreach (Note note in play.Notes)
            (note.PosCali01, note.Judge) = (0.95f, Note.JUDGEMENT.Max);
        Step();
        foreach (Note note in play.Notes)
            (note.Judge, note.JudgeTick) = (Note.JUDGEMENT.Good, note.TickCali + late);
        Step();
        play.State = IngameView.STATE.Stopped;
        Step(1000);
    }
}
