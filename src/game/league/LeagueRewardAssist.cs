namespace Glimmerix.League;

/// <summary>Shows the week's result and pays its reward.</summary>
[Unbuilt]
public static class LeagueRewardAssist
{
    public static void Open(Action<bool>? callback) => callback?.Invoke(false);
    public static void Close() { }
}
