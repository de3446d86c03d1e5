namespace Glimmerix.Battle;

/// <summary>Announces a new season, once.</summary>
[Unbuilt]
public static class MusicBattleInfoAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
