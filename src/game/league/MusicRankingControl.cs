/*
 * Keeps settings whose defaults can be replaced at run time; opening and closing do nothing.
 */
namespace Glimmerix.League;

/// <summary>The songs' rankings.</summary>
[Unbuilt]
public static class MusicRankingControl
{
    public static int DisplayCount { get; set; } = 100;
    /// <summary>
    /// 864,000 seconds are ten days.
    /// </summary>
    public static long RefreshSummarySeconds { get; set; } = 864_000;
    public static long RefreshViewSeconds { get; set; } = 1800;

    public static void Open() { }
    public static void Close() { }
}
