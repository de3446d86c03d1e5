/*
 * Holds a switch for help, on from the start, and the fixed numbers of its states.
 */
namespace Glimmerix.Settings;

/// <summary>The help pages.</summary>
[Unbuilt]
public static class HelpControl
{
    public static bool IsEnableHelp { get; set; } = true;

    public static void Open() { }
    public static void Close() { }
    public enum STATE { League = 0, Music = 1, Card = 2, StarLeague = 8, StarMusic = 9 }
}
