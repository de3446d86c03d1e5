/*
 * Registers two scene factories as the module loads, so no call is needed: one makes a bare
 * object, the other an object with a Restart component.
 */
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
    }
}
