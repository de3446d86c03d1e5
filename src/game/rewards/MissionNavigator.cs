using Glimmerix.App;

namespace Glimmerix.Rewards;

/// <summary>Points to a newcomer's or returning player's next mission.</summary>
[Unbuilt]
public sealed class MissionNavigator : View
{
    public sealed class Params;
    public static MissionNavigator Make(float width, float height) => SceneObject.WithRect("MissionNavigator").Add<MissionNavigator>();
    public static Params? Next() => null;
    public void Refresh(Params p) { }
}
