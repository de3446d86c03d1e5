namespace Glimmerix.Battle;

/// <summary>Shows the arena's rewards.</summary>
[Unbuilt]
public static class ArenaRewardInfoAssist
{
    public static void Open(Action<bool>? callback) => callback?.Invoke(false);
}
