/*
 * Measures whether the sound of a song and the sight of its notes agree in time. PrepareClicks
 * writes a song with a click for each note, the device's callback collects when clicks are heard,
 * Watch works out when notes cross the line, and AssertInStep compares the two lists. Between
 * these steps the tests disturb the play with pauses, stalls, sleep or a shifted song. Both lists
 * are in seconds of the stage's clock, which the device moves on.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Sounds;

namespace Glimmerix.Tests;

/// <summary>The song against the picture. It is a click for every note, and a device of numbers says when each is heard.</summary>
public sealed class SongTests : TrackStage
{
    /// <summary>The delay by mixer, limiter and the device's queue. Songs are made earlier by as much.</summary>
    const double HeardLater = 0.018;

    const int Rate = 44_100;

    readonly List<double> clicks = [];
    readonly Dictionary<Note, double> onTheLine = [];

    public SongTests()
    {
        IngameView.IsInvincible = true;
        Speaker = new TestDevice(MiniAudio.Engine!, Time)
        {
            Heard = (samples, at, frameSec) =>
            {
                int loud = Array.FindIndex(samples, static sample => sample > 0.3f);
                // The samples of left and right alternate, so half the index is the frame: sample
                // 200 is 100 frames after the buffer's start. A click that reaches into the next
                // buffer is not counted again, as 0.1 s must lie between two.
                if (loud >= 0 && at > clicks.LastOrDefault() + 0.1)
                    clicks.Add(at + loud / 2 * frameSec);
            },
        };
    }

    void PrepareClicks(string chart)
    {
        Prepare(chart);
        float[] song = new float[(int)(Datas.LoadedSequenceInfo.secLength * Rate)];
        // The song starts at 1 s of the chart, so a note at 3 s has its click at 3 - 1 - 0.018 =
        // 1.982 s, which is sample 87406. A note before about 1.018 s would give a negative place
        // and throw.
        foreach (Note note in Notes)
            song.AsSpan((int)((Datas.LoadedContext!.TickToSec(note.Tick) - 1 - HeardLater) * Rate), 40).Fill(0.8f);
        string path = Path.Combine(TestProcess.Folder, $"{Guid.NewGuid()}.ogg");
        File.WriteAllBytes(path, OggWriter.Encode(song, song, Rate));
        // This must follow Prepare, which clears the loaded data first.
        Datas.LoadedAudio = MiniAudioCS.OpenOneshot("file://" + path, streaming: false);
    }

    /// <summary>Runs uneven frames until a note has crossed the line, and keeps when that was.</summary>
    void Watch(params IEnumerable<Note> notes)
    {
        foreach (Note note in notes)
        {
            // The note must still be before the line, as these zeros are no real place or time. If
            // it was at 0.98 before a frame and at 1.03 after it, it crossed at 0.02 / 0.05 = 0.4
            // of that frame.
            double then = 0;
            float there = 0;
            while (note.Pos01 < 1)
            {
                (then, there) = (Time.Seconds, note.Pos01);
                Pass(0.012 + Clock.FrameCount % 3 * 0.005);
            }

            onTheLine[note] = double.Lerp(then, Time.Seconds, (1 - there) / (note.Pos01 - there));
        }

        Pass(0.05);
    }

    /// <summary>
    /// Takes the click nearest to each crossing and allows 3 ms either way. It does not see surplus
    /// clicks.
    /// </summary>
    void AssertInStep(double early = 0) =>
        Assert.All(onTheLine.Values,
            seen => Assert.InRange(clicks.MinBy(heard => Math.Abs(heard + early - seen)) + early - seen, -0.003, 0.003));

    [Fact]
    public void EachClickIsHeardAsItsNoteIsOnTheLineThroughTemposPausesAndStalls()
    {
        // The ticks lie in all three tempos, and about a minute passes between 2500 and 9000, in
        // which a slow drift would add up.
        int[] ticks = [300, 400, 500, 700, 800, 1200, 1700, 1900, 2000, 2300, 2500, 9000, 9100];
        PrepareClicks("chart 1\ntype 104\nlength 9300\ntempo 0 120 4\ntempo 576 180 4\ntempo 2112 133.3 3\nobject 1 song\n96 0 31 1 0\n"
            + string.Concat(ticks.Select(static tick => $"{tick} 0 0 0 0\n")));
        Start();
        Watch(Notes[..2]);

        View.OnBack();
        Pass(1.2345);
        View.OnBack();
        Watch(Notes[2..5]);

        // First only the game stands, then the whole machine.
        Pass(0.9);
        Watch(Notes[5]);
        Speaker!.Stall(0.9);
        Pass();
        Watch(Notes[6..8]);

        View.AppSuspend();
        Pass(3);
        View.AppResume();
        SpinWait.SpinUntil(static () => Workers.Busy == 0);
        View.OnBack();
        Watch(Notes[8..]);

        // A click that was played twice would pass the comparison below, but not this count.
        Assert.Equal(ticks.Length, clicks.Count);
        AssertInStep();
    }

    [Fact]
    public void APauseBeforeTheSongStartsNeitherTheClockNorTheSound()
    {
        PrepareClicks(Taps(2));
        Open();
        Pass();
        View.Pause();
        View.Resume();
        Assert.False(View.Sequencer!.IsPlaying);

        Until(() => View.Sequencer.Sec > 0.5);
        View.Pause();
        View.Resume();
        // The song is due at 1 s, so a resume at 0.5 s must not start it yet.
        Assert.Equal(-1, View.AudioHandle);

        Watch(Notes);
        AssertInStep();
    }

    /// <summary>While the stage fades in, during the theme bonus, and in the moment after it.</summary>
    [Theory]
    [InlineData(IngameView.STATE.Idle)]
    [InlineData(IngameView.STATE.Intro)]
    [InlineData(IngameView.STATE.DelayTime)]
    public void AMachineThatSleepsBeforeTheSongWakesToThePauseButWhoeverIsBackInTimeFindsNone(IngameView.STATE state)
    {
        IngameView.EnableThemeBonus = true;
        PrepareClicks(Taps(2));
        Fade.Out(Color.Black, 0);
        Open();
        Until(() => View.State == state);
        View.AppSuspend();
        View.AppResume();
        SpinWait.SpinUntil(static () => Workers.Busy == 0);
        Assert.False(View.PopupPanel.IsActive);

        Pass(10);
        Until(() => View.State == IngameView.STATE.Running);
        Pass();
        // The pause waits for the running state and holds the chart at 0, so no note is lost.
        Assert.Equal((true, true, 0), (View.IsPaused, View.PopupPanel.IsActive, View.Sequencer!.Sec));
        View.OnBack();
        Watch(Notes);
        AssertInStep();
    }

    [Fact]
    public void EarphonesHaveTheSongEarlierByTheirDelay()
    {
        (GameControl.IsBluetooth, GameControl.BluetoothEarphonesDelayTime) = (true, 0.2f);
        try
        {
            PrepareClicks(Taps(2));
            Start();
        }
        finally
        {
            GameControl.IsBluetooth = false;
        }

        Watch(Notes);
        // The setting is already off again while the notes are watched, so the delay must have
        // been taken over by the start.
        AssertInStep(early: 0.2);
    }

    [Fact]
    public void ASongThatIsFarOffForManyFramesIsBroughtBack()
    {
        PrepareClicks(Taps(2));
        Start();
        Until(() => MiniAudioCS.GetSecTime(View.AudioHandle) > 0.2);
        // This puts the song about 0.4 s ahead. The first click is almost 2 s into the song, which
        // leaves time to correct it.
        MiniAudioCS.SetSecTime(View.AudioHandle, 0.6f);
        Watch(Notes);
        AssertInStep();
    }

    [Fact]
    public void ASongThatStartsSlowlyIsOnTimeAllTheSame()
    {
        PrepareClicks(Taps(2));
        seq.Time = () =>
        {
            double now = Time.Seconds;
            // Each reading of the clock costs 30 ms until the song has a handle, as if opening it
            // were slow. Before there is a view, the comparison is false and time stands.
            if (View?.AudioHandle == -1)
                Time.Seconds += 0.03;
            return now;
        };
        Start();
        Until(() => MiniAudioCS.GetSecTime(View.AudioHandle) > 0.2);
        Assert.Equal(View.AudioSyncSec, MiniAudioCS.GetSecTime(View.AudioHandle), 0.002);
    }
}
