using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>Tells on which of the thirteen channels a chart has lanes.</summary>
public static class Lanes
{
    /// <summary>The layout for a chart type. An unknown type has four lanes.</summary>
    public static IngameView.MODE ModeOf(int chartType) =>
        (IngameView.MODE)chartType is IngameView.MODE._13K or IngameView.MODE._7K ? (IngameView.MODE)chartType : IngameView.MODE._4K;

    /// <summary>The distance from one lane to the next, in channels.</summary>
    public static int Stride(this IngameView.MODE mode) => ChartRules.LaneStride((int)mode);

    public static bool HasLane(this IngameView.MODE mode, int channel) => ChartRules.IsLane((int)mode, channel);
}
