/*
 * Shows nothing and runs the callback at once, so that the caller's flow continues.
 */
namespace Glimmerix.League;

/// <summary>Shows the league.</summary>
[Unbuilt]
public static class LeagueAssist
{
    public static void Open(LeaguePopup.TYPE type, Action? callback) => callback?.Invoke();
}
