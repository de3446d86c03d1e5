namespace Glimmerix.League;

/// <summary>Another player's card.</summary>
[Unbuilt]
public static class LeagueUserInfoAssist
{
    public enum TYPE { Weekly, Arena }

    public static void Open(long userObjectID, TYPE viewType, Action<bool>? callback) => callback?.Invoke(false);
}
