namespace Glimmerix.Battle;

public static class MusicBattleControl
{
    [Unbuilt]
    public static int MusicBattleWaitCount { set { } }
}
