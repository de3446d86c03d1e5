/*
 * Holds one working switch, IsEnableMusicBattle, false until set. The rest is inert: assigned wait
 * counts are dropped, no battle is open, and the season is -1.
 */
namespace Glimmerix.Battle;

public static class MusicBattleControl
{
    public static bool IsEnableMusicBattle { get; set; }

    [Unbuilt]
    public static void PlaySoundFx(Net.MusicBattleCommonCodes code) { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static int MusicBattleWaitCount { set { } }

    [Unbuilt]
    public static bool IsOpenMusicBattle => false;

    [Unbuilt]
    public static short CurrentSeasonCode => -1;
}
