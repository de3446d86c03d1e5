using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>How far ahead notes are seen. They keep their speed when the tempo changes.</summary>
public sealed partial class IngameView
{
    /// <summary>A part of the chart with one tempo.</summary>
    public sealed class TempoInfo(SEQTempo tempo)
    {
        public double TickStart { get; } = tempo.tick;
        public double TickEnd { get; } = tempo.tickEnd;
        public double BeatPerMinute { get; } = tempo.beatPerMinute;

        /// <summary>The tick at which it would begin if the present tempo continued.</summary>
        public double CalculatedStartTick { get; set; } = tempo.tick;
    }

    const int HoldStepsPerBeat = 6;

    /// <summary>How many seconds a note is visible before its time, by difficulty.</summary>
    static readonly float[] viewSeconds = [5, 4.25f, 3.5f];

    /// <summary>The sections by their id. Empty for a song with one tempo.</summary>
    TempoInfo[] dynamicTempos = [];

    int nowTempoId = -1;
    float noteSyncSec, speed = 1;

    public SEQTempo Tempo { get; private set; } = new();

    /// <summary>How many ticks before its time a note comes into view.</summary>
    public int ViewDuration { get; private set; }

    /// <summary>How many seconds there are between two hold steps.</summary>
    float ComboDivision => (float)(Tempo.secPerBeat / HoldStepsPerBeat);

    bool IsMultiTempo => dynamicTempos.Length > 0;

    void SetUpTempo()
    {
        if (Sequencer is null)
            return;

        if (IsTestMode ? SequenceInfo.tempoCount > 1 : currentSelectedMusicData?.IsMultiTempo == true)
        {
            dynamicTempos = [.. Enumerable.Range(0, SequenceInfo.tempoCount).Select(id => new TempoInfo(Sequencer.GetTempoContext(id)!))];
            MappingBPMToNotes();
        }

        UpdateTempo();
    }

    void MappingBPMToNotes()
    {
        int id = 0;
        foreach (Note note in Notes)
        {
            // The last tempo continues beyond the end of the chart.
            while (id + 1 < dynamicTempos.Length && dynamicTempos[id].TickEnd < note.Tick)
                id++;
            note.tempoId = id;
        }
    }

    void UpdateTempo()
    {
        if (IsMultiTempo && Sequencer!.TempoId != nowTempoId)
        {
            (Tempo, nowTempoId) = (Sequencer.GetTempo()!, Sequencer.TempoId);
            CalculateEndTick_Push();
        }

        float seconds = viewSeconds[(int)(IsBattle ? DIFFICULT_MODE.Hard : Difficult)] + addSpeed;
        ViewDuration = (int)(Tempo.tickPerSec * seconds / speed);
    }

    /// <summary>Converts the start of this section and of all that follow to ticks of the present tempo.</summary>
    void CalculateEndTick_Push()
    {
        double tick = Tempo.tick;
        foreach (TempoInfo section in dynamicTempos.AsSpan(nowTempoId))
        {
            section.CalculatedStartTick = tick;
            tick += Tempo.beatPerMinute / section.BeatPerMinute * (section.TickEnd - section.TickStart);
        }
    }

    void PlaceNote(Note note, float tickReal)
    {
        float tick = note.Tick;
        if (IsMultiTempo)
        {
            TempoInfo section = dynamicTempos[note.tempoId];
            tick = note.tempoId < nowTempoId
                ? tick - (float)(section.BeatPerMinute / Tempo.beatPerMinute * (section.TickEnd - tick))
                : (float)(section.CalculatedStartTick + Tempo.beatPerMinute / section.BeatPerMinute * (tick - section.TickStart));
        }

        Renderer.UpdateNotePosition(note, tick, tickReal + ViewDuration, ViewDuration);
    }

    /// <summary>Moves the stage with the beat that is heard, which is also that of the notes on the line.</summary>
    void RenderBeat(float tickReal)
    {
        float sinceTempo = tickReal - Tempo.tick - MathF.Round(noteSyncSec * (float)Tempo.tickPerSec);
        Renderer.RenderBeat(sinceTempo / SequenceInfo.tickPerBeat, (float)ViewDuration / SequenceInfo.tickPerBeat);
    }
}
