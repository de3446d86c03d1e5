using Glimmerix.App;

namespace Glimmerix.Util;

/// <summary>Scenes by their number, which is their place in <see cref="SceneControl.SceneName"/>.</summary>
public static partial class OrvelExtension
{
    public static SceneLoad LoadSceneAsync(int sceneBuildIndex, bool isAdditive) =>
        LoadSceneAsync(SceneControl.SceneName[sceneBuildIndex], isAdditive);

    public static void LoadScene(int sceneBuildIndex, bool isAdditive) => LoadSceneAsync(sceneBuildIndex, isAdditive);
}
