namespace Glimmerix.Battle;

/// <summary>Shows the last season's result, once.</summary>
[Unbuilt]
public static class MusicBattleResultAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
