using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>Which of the thirteen channels a chart plays on.</summary>
public static class Lanes
{
    /// <summary>Any chart type that is unknown has four lanes.</summary>
    public static IngameView.MODE ModeOf(int chartType) =>
        (IngameView.MODE)chartType is IngameView.MODE._13K or IngameView.MODE._7K ? (IngameView.MODE)chartType : IngameView.MODE._4K;

    /// <summary>How many channels lie from one lane to the next.</summary>
    public static int Stride(this IngameView.MODE mode) => ChartRules.LaneStride((int)mode);

    public static bool HasLane(this IngameView.MODE mode, int channel) => ChartRules.IsLane((int)mode, channel);
}
