using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>The game's own tree with none of its services: enough for scenes, popups and overlays to be seen as players see them.</summary>
static class PictureStage
{
    /// <summary>Adds a picture in every language.</summary>
    public static void Add(string name, Action stage)
    {
        foreach (Language language in Enum.GetValues<Language>())
            Pictures.AddStaged(name, () => Begin(language, stage), language);
    }

    static void Begin(Language language, Action stage)
    {
        PictureTexts.Open(language);
        WWWFile.Location.BuiltInVersion = VersionControl.VersionBuiltIn;
        SceneObject game = Templates.Make(Scenes.Folder + SceneControl.SceneName[0])!;
        game.Get<Startup>()!.Enabled = false;
        game.Add<FileLoads>();
        SceneObject evening = Pieces.Box("Evening", Scenery.DuskSky(), Scenery.Crowd()).Filling();
        game.FindObject("BackgroundSystemCanvas/Layout")!.With(evening);
        evening.Transform.ToBack();
        stage();
    }

    /// <summary>Pictures come from files.</summary>
    sealed class FileLoads : Component, IEachFrame
    {
        public void EachFrame() => WWWFile.Update();
    }
}
