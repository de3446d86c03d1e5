using System.Runtime.CompilerServices;
using Glimmerix.Settings;

namespace Glimmerix.App;

/// <summary>The scenes that show nothing.</summary>
static class SceneTemplates
{
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add(Scenes.Folder + "NextScene", static () => new SceneObject("NextScene"));
        Templates.Add(Scenes.Folder + "Restart", static () =>
        {
            var restart = new SceneObject("Restart");
            restart.Add<Restart>();
            return restart;
        });

        foreach (SceneControl.SCENE_TYPE type in Empty)
            Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)type], () => new SceneObject(SceneControl.SceneName[(int)type]));
    }

    /// <summary>Whoever builds one of these scenes takes it out here.</summary>
    [Unbuilt]
    static SceneControl.SCENE_TYPE[] Empty =>
    [
        SceneControl.SCENE_TYPE.MusicBattleResult,
    ];
}
