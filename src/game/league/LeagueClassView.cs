using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>The badge of a league's class.</summary>
[Unbuilt]
public sealed class LeagueClassView : View
{
    public Label? className;

    public int Index { get; set; }
    public bool UseLight { get; set; }
}
