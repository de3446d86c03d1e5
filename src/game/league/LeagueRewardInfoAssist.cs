namespace Glimmerix.League;

/// <summary>Shows what each place of the weekly league earns.</summary>
[Unbuilt]
public static class LeagueRewardInfoAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
