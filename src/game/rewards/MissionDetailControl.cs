/*
 * Knows no details: each lookup gives null, which callers must handle.
 */
namespace Glimmerix.Rewards;

/// <summary>What missions ask for.</summary>
[Unbuilt]
public static class MissionDetailControl
{
    public static void Open() { }

    public sealed class Data;

    public static Data? GetData(short code) => null;
}
