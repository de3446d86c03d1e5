/*
 * Find returns null for every code, so callers must cope without a Data.
 */
namespace Glimmerix.Battle;

/// <summary>The battles' seasons.</summary>
[Unbuilt]
public static class MusicBattleSeasonControl
{
    public static void Open() { }
    public static void Close() { }
    public sealed record Data(bool IsAvaliablePlay);
    public static Data? Find(short code) => null;
}
