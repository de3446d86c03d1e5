using Glimmerix.App;
using Glimmerix.Play;

namespace Glimmerix.Session;

/// <summary>What lies over a paused play.</summary>
[Unbuilt]
public sealed class IngamePaused : NView
{
    public enum ACTIVE { ACTIVATES, DEACTIVATES, LOBBYPOPUP, ERRORPOPUP }

    ACTIVE activeType = ACTIVE.DEACTIVATES;

    public ACTIVE GetActiveType() => activeType;

    public void Rebuild() { }

    public void SetActive(ACTIVE type, GameControl.LEAGUE_TYPE lType = GameControl.LEAGUE_TYPE.Weekly, int myCashCount = 0) => activeType = type;
}

[Unbuilt]
static class IngamePausedTemplate
{
    public static IngamePaused Build(IngameView view) => new SceneObject("Paused").Add<IngamePaused>();
}
