namespace Glimmerix.Battle;

public static class MusicBattleControl
{
    public static bool IsEnableMusicBattle { get; set; }

    [Unbuilt]
    public static int MusicBattleWaitCount { set { } }
}
