namespace Glimmerix.Battle;

/// <summary>Leads into a battle.</summary>
[Unbuilt]
public static class MusicBattleAssist
{
    public static void Open(Action? callback, Action? closeCallback, bool isAutoOpenLobby) => callback?.Invoke();
}
