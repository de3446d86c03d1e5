/*
 * Opening and closing do nothing here, and no state is kept.
 */
namespace Glimmerix.Battle;

/// <summary>The battles' rewards.</summary>
[Unbuilt]
public static class MusicBattleRewardControl
{
    public static void Open() { }
    public static void Close() { }
}
