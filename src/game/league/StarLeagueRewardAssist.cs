namespace Glimmerix.League;

/// <summary>Shows what each place of the star league earns.</summary>
[Unbuilt]
public static class StarLeagueRewardAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
