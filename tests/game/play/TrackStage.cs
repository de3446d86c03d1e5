using System.Numerics;
using System.Text;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Tests.App;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests;

/// <summary>The play screen without its scene, on a clock that moves with the frames. A test brings the chart.</summary>
public abstract class TrackStage : GameStage
{
    const double FrameSec = 1.0 / Frame.PerSecond;

    readonly Func<double> timeBefore = seq.Time;

    protected TrackStage()
    {
        seq.Time = () => Time.Seconds;
        MiniAudio.Clock = Time;
        seq.seq_open(2, 2);
        PavoPosition.Setup(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        MiniAudioCS.StartUp(logFunc: null, logWarnFunc: null, logErrFunc: null);
        IngameView.SetSwitches(isCustomMode: false);
        IngameView.IsLogin = true;
        IngameView.EnableThemeBonus = false;
        Input.Multitouch = true;
    }

    private protected TestClock Time { get; } = new();

    /// <summary>If set, this device plays while time passes.</summary>
    private protected TestDevice? Speaker { get; set; }

    protected static IngameLoadingDatas Datas => IngameLoadingScene.Datas;
    protected IngameView View { get; private set; } = null!;

    /// <summary>What the view has told its scene.</summary>
    protected List<IngameView.EVENT> Told { get; } = [];

    protected IngameView.IngameCard?[] Deck { get; set; } = [null];
    protected IngameView.DIFFICULT_MODE Difficulty { get; set; }

    /// <summary>The play notes, in the chart's order.</summary>
    protected Note[] Notes { get; private set; } = [];

    /// <summary>A letter a note: Miss, Good, Perfect, Super perfect, or a dash.</summary>
    protected string Judgements => string.Concat(Notes.Select(static note => "MGPS-"[(int)note.Judge]));

    /// <summary>A chart of 96 ticks a second whose song starts at 1 s.</summary>
    /// <param name="notes">Each is "second channel property", or "second channel" for a tap.</param>
    protected static string Chart(int lanes, params IEnumerable<string> notes)
    {
        (int Tick, string Channel, string Property)[] events =
        [
            .. notes.Select(static note => note.Split(' ')).Select(static part =>
                ((int)Math.Round(96 * double.Parse(part[0], null)), part[1], part.ElementAtOrDefault(2) ?? "0")),
        ];
        return $"chart 1\ntype {100 + lanes}\nlength {events[^1].Tick + 192}\ntempo 0 120 4\nobject 1 song\n96 0 31 1 0\n"
            + string.Concat(events.Select(static note => $"{note.Tick} 0 {note.Channel} 0 {note.Property}\n"));
    }

    /// <summary>So many taps on the first lane, half a second apart from 3 s on.</summary>
    protected static string Taps(int count) =>
        Chart(4, Enumerable.Range(0, count).Select(static i => FormattableString.Invariant($"{3 + i * 0.5} 0")));

    /// <summary>Does what a loading scene does.</summary>
    protected void Prepare(string chart)
    {
        Datas.Clear();
        Datas.LoadedIngameResources =
            Templates.Make(Scenes.Folder + nameof(IngameLoadingAsyncResources))!.Get<IngameLoadingAsyncResources>();
        foreach (IngameView.IngameCard? card in Deck)
            Datas.LoadedCardList.Add(card);
        Datas.DealCards(Deck.Length, Datas.LoadedIngameResources!.Cards.Atlas);
        (Datas.LoadedContext = new SeqContext()).OpenFromMemory(Encoding.UTF8.GetBytes(chart));
        Datas.OpenClock();
        Datas.ReserveNotes();
        _ = Datas.BuildNotes().Concat(Datas.LinkRuns()).Count();
        Datas.LoadedScore = new ScoreData(Datas.LoadedPlayNoteCount, Deck.Length, (int)Difficulty, 0, 0);
        Datas.LoadedFeverTable = new IngameView.FeverTableData(Datas.LoadedPlayNoteCount);
        IngameView.currentSelectedMusicData =
            new Glimmerix.Music.MusicControl.Data(new Glimmerix.Net.MusicData { isMultiTempo = Datas.LoadedSequenceInfo.tempoCount > 1 });
        Notes = [.. Datas.LoadedNotes!.Where(static note => note.IsPlayNote)];
    }

    /// <summary>Opens the screen with what was prepared.</summary>
    protected void Open()
    {
        View = Templates.Make(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Ingame])!.Get<IngameView>()!;
        foreach (IngameView.EVENT outcome in Enum.GetValues<IngameView.EVENT>())
            View.AddEvent((int)outcome, (_, _) => Told.Add(outcome));
        View.SetLoadingDatas(Datas);
        View.SetDifficult(Difficulty);
        Pass();
        View.Load(isChallengeMission: false);
    }

    /// <summary>Runs up to the first frame of the chart; without one, of what was prepared.</summary>
    protected void Start(string? chart = null)
    {
        if (chart != null)
            Prepare(chart);
        Open();
        Until(() => View.State == IngameView.STATE.Running);
    }

    /// <summary>One frame, which comes after so long.</summary>
    protected void Pass(double seconds = FrameSec)
    {
        if (Speaker is null)
            Time.Seconds += seconds;
        else
            Speaker.Run(seconds);
        Milliseconds = (long)(Time.Seconds * 1000);
        Step(1, seconds);
    }

    protected void Until(Func<bool> isSo, Action? beforeFrame = null)
    {
        for (double end = Time.Seconds + 200; !isSo(); Pass())
        {
            Assert.True(Time.Seconds < end, "It never came");
            beforeFrame?.Invoke();
        }
    }

    /// <summary>Does something so that the play sees it in a frame at just so many seconds after a note is due.</summary>
    protected void At(Note note, double late, Action? act = null)
    {
        Until(() => View.Sequencer!.Sec + FrameSec >= note.SecCali + late);
        act?.Invoke();
        Pass(Math.Max(0, note.SecCali + late - View.Sequencer!.Sec));
    }

    protected void ToTheEnd() => Until(() => View.State != IngameView.STATE.Running);

    /// <summary>Plays by keys until something is so, or else to the end.</summary>
    protected void PlayByKeys(Func<Note, float?>? late = null, Func<bool>? until = null) => Until(
        () => View.State != IngameView.STATE.Running || View.IsGameOver || until?.Invoke() == true, new KeyPlayer(View, late).BeforeFrame);

    protected void Key(int channel, bool isDown) => KeyPlayer.Report(isDown, KeyTouches.KeyOf(View.Mode, channel));

    /// <summary>Down and up again within one frame.</summary>
    protected void Tap(params int[] channels)
    {
        foreach (int channel in channels)
        {
            Key(channel, isDown: true);
            Key(channel, isDown: false);
        }
    }

    /// <summary>A finger, so far to the right of a lane's centre, on the line or at another height.</summary>
    protected static void Finger(InputKind kind, int channel, float right = 0, float y = Track.Line, int finger = 0) => Input.Report(
        new InputEvent(kind) { Position = Canvas.DesignSize / 2 + new Vector2(Track.CenterOf(channel) + right, y), Touch = finger });

    public override void Dispose()
    {
        base.Dispose();
        Datas.Clear();
        seq.seq_close();
        seq.Time = timeBefore;
        MiniAudio.Clock = TimeProvider.System;
        IngameView.CardRotation = IngameView.DefaultCardRotation;
        IngameView.IsLogin = false;
        IngameView.Tool = null;
        IngameView.currentSelectedMusicData = null;
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        Input.Multitouch = false;
        UICamera.EnableProcessTouch = true;
    }
}
