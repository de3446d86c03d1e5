/*
 * Gives the pass's missions an open and close pair with empty bodies.
 */
namespace Glimmerix.Pass;

/// <summary>The pass's missions.</summary>
[Unbuilt]
public static class PassMissionControl
{
    public static void Open() { }
    public static void Close() { }
}
