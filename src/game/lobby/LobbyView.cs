using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>What the lobby shows.</summary>
[Unbuilt]
public sealed class LobbyView : SceneView
{
    public void SetMenuButton(bool isActive) { }
}
