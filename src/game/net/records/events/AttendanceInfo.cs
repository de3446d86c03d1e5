/*
 * Keeps one flag per day of a month and hands them out as an array for callers that go by index.
 */
namespace Glimmerix.Net;

/// <summary>The monthly attendance sheet: which days' rewards were taken.</summary>
public sealed class AttendanceInfo
{
    public bool day1, day2, day3, day4, day5, day6, day7, day8, day9, day10, day11, day12, day13, day14, day15, day16,
        day17, day18, day19, day20, day21, day22, day23, day24, day25, day26, day27, day28, day29, day30, day31;
    public short consecutiveCount { get; set; }
    public short replenishmentCount { get; set; }

    /// <summary>
    /// Builds a new array on each call, so writing to it doesn't change the flags. Day n sits at
    /// index n - 1.
    /// </summary>
    public bool[] GetTakeRewardArray() =>
    [
        day1, day2, day3, day4, day5, day6, day7, day8, day9, day10, day11, day12, day13, day14, day15, day16,
        day17, day18, day19, day20, day21, day22, day23, day24, day25, day26, day27, day28, day29, day30, day31,
    ];
}
