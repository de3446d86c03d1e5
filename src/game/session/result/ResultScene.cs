using Glimmerix.App;

namespace Glimmerix.Session;

/// <summary>Tells how a play went.</summary>
[Unbuilt]
public sealed class ResultScene : Scene
{
    /// <summary>Leaves for the lobby.</summary>
    public void OnLobby() => SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
}
