namespace Glimmerix.Play;

/// <summary>Which of the thirteen channels a chart plays on.</summary>
public static class Lanes
{
    /// <summary>Any chart type that is unknown has four lanes.</summary>
    public static IngameView.MODE ModeOf(int chartType) =>
        (IngameView.MODE)chartType is IngameView.MODE._13K or IngameView.MODE._7K ? (IngameView.MODE)chartType : IngameView.MODE._4K;

    /// <summary>How many channels lie from one lane to the next.</summary>
    public static int Stride(this IngameView.MODE mode) => mode switch { IngameView.MODE._13K => 1, IngameView.MODE._7K => 2, _ => 4 };

    public static bool HasLane(this IngameView.MODE mode, int channel) =>
        channel is >= 0 and < IngameView.TRACK_MAX_NUM && channel % mode.Stride() == 0;
}
