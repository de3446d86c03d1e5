/*
 * Builds the lobby's object tree in code and registers it under the scene's path. A plate at the
 * upper left holds the label for the player's name, which NickName fills later.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>What the lobby shows: the player's name, before the evening outside.</summary>
[Unbuilt]
public sealed class LobbyView : SceneView
{
    public NickName? nickname;

    public void SetMenuButton(bool isActive) { }

    /// <summary>
    /// The name is looked up by the number of the enum value, so SceneName must keep the order of
    /// SCENE_TYPE.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Lobby], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("LobbyScene");
        SceneObject sheet = SceneObject.WithRect("Canvas", scene.Transform);
        Label name = Text.Row(color: Palette.Paper).Filling(24, 0, 24);
        SceneObject plate = Pieces.Shape("Player", Shapes.Pill, Palette.Night.WithAlpha(0.62f)).Sized(256, 48).At(0, 1, 24, -18).Object.With(name);
        sheet.With(plate);
        // NickName gets the same label that the plate shows. Without it, SetNickName would do
        // nothing.
        scene.Add(new LobbyView { canvases = [sheet.Add<Canvas>()], nickname = plate.Add(new NickName { label = name }) });
        return scene;
    }
}
