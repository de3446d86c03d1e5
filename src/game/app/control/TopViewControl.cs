/*
 * Holds a top view with no effect: Instance is null for each reader, and the methods have empty
 * bodies.
 */
namespace Glimmerix.App;

[Unbuilt]
public sealed class TopViewControl : Component
{
    public static TopViewControl? Instance => null;
    public void Open() { }
    public void RefreshHelpButton(bool isShow) { }
    public void OnMoreAreaClose() { }
    public void UpdateScene(SceneControl.SCENE_TYPE sceneType) { }
    public void HideSceneLayout() { }
    public void ShowSceneLayout() { }
}
