/*
 * Knows no season: the code is -1 for every date, and opening and closing do nothing.
 */
namespace Glimmerix.League;

/// <summary>The seasons of world records.</summary>
[Unbuilt]
public static class WorldRecordControl
{
    public static void Open() { }
    public static void Close() { }

    public static short GetCurrentWorldRecordSeasonCode(DateTime date) => -1;
}
