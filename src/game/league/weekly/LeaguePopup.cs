using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>A league's ranking.</summary>
[Unbuilt]
public sealed class LeaguePopup : Popup
{
    public enum TYPE { WeeklyLeague, GlimmerixLeague, Arena }
}
