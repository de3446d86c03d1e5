namespace Glimmerix.Native;

// Members that nothing needs yet, of classes that are in use.

sealed partial class AudioEngine
{
    public int PlayMax => playMax;

    /// <summary>How many plays are ready, playing or paused.</summary>
    public int PlayCount => plays.Count(play => play is { State: not PlayState.Ended });
}

sealed partial class Chart
{
    public SEQMeasure? Measure(int measureId) => At(measures, measureId);
    public SEQChannel? Channel(int channelId) => At(channels, channelId);
}

sealed partial class PlayClock
{
    public double TickInMeasure => TickInTempo % Tempo.tickPerMeasure;
}
