/*
 * GetFloat hands back the caller's own default for every code; opening and closing do nothing.
 */
namespace Glimmerix.Battle;

/// <summary>The rules of battles.</summary>
[Unbuilt]
public static class MusicBattleCommonControl
{
    public static void Open() { }
    public static void Close() { }
    public static float GetFloat(Net.MusicBattleCommonCodes code, float defaultValue) => defaultValue;
}
