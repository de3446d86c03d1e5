namespace Glimmerix.Native;

/// <summary>What the numbers in a chart mean. Both the reader of charts and the play use this.</summary>
public static class ChartRules
{
    /// <summary>The properties that start a long note. There are two kinds, and one of each can run at a time.</summary>
    public const int FirstRunStart = 11, SecondRunStart = 21;

    const int LastLane = 12;

    /// <summary>Points up to this property belong to long notes of the first kind, points from it on to those of the second.</summary>
    const int SharedPoint = 20;

    /// <summary>How many channels lie from one lane to the next. Any type that is unknown has four lanes.</summary>
    public static int LaneStride(int type) => type switch { 113 => 1, 107 => 2, _ => 4 };

    public static bool IsLane(int type, int channel) => channel is >= 0 and <= LastLane && channel % LaneStride(type) == 0;

    /// <summary>Whether a point can belong to a long note that began with this property.</summary>
    public static bool Takes(int start, int point) => start == FirstRunStart ? point <= SharedPoint : point >= SharedPoint;
}
