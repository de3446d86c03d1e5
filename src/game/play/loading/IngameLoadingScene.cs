using Glimmerix.App;

namespace Glimmerix.Play;

/// <summary>Loads a song to play.</summary>
[Unbuilt]
public sealed class IngameLoadingScene : Scene
{
    public static IngameLoadingDatas Datas { get; } = new();
}
