using System.Runtime.CompilerServices;
using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>What the lobby shows. So far that is the evening outside; the top bar has the player's name.</summary>
[Unbuilt]
public sealed class LobbyView : SceneView
{
    public void SetMenuButton(bool isActive) { }

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Lobby], static () =>
    {
        var scene = new SceneObject("LobbyScene");
        scene.Add<LobbyView>();
        return scene;
    });
}
