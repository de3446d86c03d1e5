namespace Glimmerix.Util;

/// <summary>Scenes by their number.</summary>
public static partial class OrvelExtension
{
    /// <summary>The scenes' names, each in the place of its number. The game sets them.</summary>
    public static IReadOnlyList<string> SceneNames { get; set; } = [];

    public static SceneLoad LoadSceneAsync(int sceneBuildIndex, bool isAdditive) => LoadSceneAsync(SceneNames[sceneBuildIndex], isAdditive);

    public static void LoadScene(int sceneBuildIndex, bool isAdditive) => LoadSceneAsync(sceneBuildIndex, isAdditive);
}
