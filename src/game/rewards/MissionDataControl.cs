/*
 * Offers an Open that does nothing, so calling it changes nothing.
 */
namespace Glimmerix.Rewards;

/// <summary>The missions.</summary>
[Unbuilt]
public static class MissionDataControl
{
    public static void Open() { }
}
