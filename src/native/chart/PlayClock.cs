namespace Glimmerix.Native;

/// <summary>
/// The position in one chart, moved on by the machine's monotonic clock while it plays.
/// It is always counted from the last start or seek, so it neither drifts nor loses a stalled frame.
/// </summary>
sealed partial class PlayClock(Chart chart, int viewCapacity)
{
    double secAtStart;
    double timeAtStart;

    public Chart Chart { get; } = chart;
    public int State { get; private set; } = seq.SEQ_STATE_STOP;
    public double Sec { get; private set; }
    public double Tick { get; private set; }

    /// <summary>The position at this very moment. <see cref="Sec"/> only changes with <see cref="Update"/>.</summary>
    public double SecNow => State == seq.SEQ_STATE_PLAYING ? secAtStart + seq.Time() - timeAtStart : Sec;
    public SEQTempo Tempo => Chart.Tempos[Chart.Tempos.TempoIdAtSec(Sec)];

    /// <summary>Measures since the start; each tempo begins a new one.</summary>
    public double Measure => Tempo.measureStart + MeasureInTempo;
    public double MeasureInTempo => TickInTempo * Tempo.measurePerTick;
    public double TickInTempo => Tick - Tempo.tick;
    public double TickInBeat => TickInTempo % seq.SEQ_DEFAULT_TICK_PER_BEAT;

    /// <summary>The ids of the events that <see cref="View"/> found, in rising order.</summary>
    public List<int> ViewEvents { get; } = new(viewCapacity);

    public int Play()
    {
        if (State == seq.SEQ_STATE_PLAYING)
            return seq.SEQ_ERROR_SEQUENCER_PLAY_ALREADY;

        State = seq.SEQ_STATE_PLAYING;
        CountFromHere();
        return seq.SEQ_OK;
    }

    public int Pause()
    {
        if (State != seq.SEQ_STATE_PLAYING)
            return State == seq.SEQ_STATE_PAUSED ? seq.SEQ_ERROR_SEQUENCER_PAUSE_ALREADY : seq.SEQ_ERROR_SEQUENCER_NOT_PLAYING;

        if (Update() > 0)
            State = seq.SEQ_STATE_PAUSED;
        return seq.SEQ_OK;
    }

    /// <summary>Stops the clock. Its position stays where it is.</summary>
    public int Stop()
    {
        if (State == seq.SEQ_STATE_STOP)
            return seq.SEQ_ERROR_SEQUENCER_STOP_ALREADY;

        State = seq.SEQ_STATE_STOP;
        return seq.SEQ_OK;
    }

    /// <summary>Sets the position. A tick outside the chart becomes its nearest end.</summary>
    public int Seek(int tick)
    {
        Tick = Math.Clamp(tick, 0, Chart.Info.tickLength);
        Sec = Chart.Tempos.TickToSec(Tick);
        CountFromHere();
        return seq.SEQ_OK;
    }

    /// <summary>1 while the clock runs on, 0 once it has stopped, which it does at the chart's end.</summary>
    public int Update()
    {
        if (State != seq.SEQ_STATE_PLAYING)
            return 0;

        Sec = SecNow;
        if (Sec < Chart.Info.secLength)
        {
            // The rounding removes errors of the division, so that a whole tick is exactly one.
            Tick = Math.Round(Chart.Tempos.SecToTick(Sec), 6);
            return 1;
        }

        Sec = Chart.Info.secLength;
        Tick = Chart.Info.tickLength;
        State = seq.SEQ_STATE_STOP;
        return 0;
    }

    /// <summary>Finds the events within some ticks, without those before an event that the caller is done with.</summary>
    /// <param name="isSkip">Whether to leave out events that began before these ticks and last into them.</param>
    public bool View(int tickStart, int duration, bool isSkip, int beforeStartEventId)
    {
        ViewEvents.Clear();
        SEQEvent[] events = Chart.Events;
        long tickEnd = (long)tickStart + duration;
        for (int i = Math.Max(0, beforeStartEventId); i < events.Length && events[i].tick <= tickEnd; i++)
        {
            if (events[i].tick >= tickStart || (!isSkip && events[i].tickEnd >= tickStart))
                ViewEvents.Add(i);
        }

        return ViewEvents.Count > 0;
    }

    void CountFromHere()
    {
        secAtStart = Sec;
        timeAtStart = seq.Time();
    }
}
