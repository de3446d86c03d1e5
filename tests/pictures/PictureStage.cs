using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>The game's own tree with none of its services: enough for scenes, popups and overlays to be seen as players see them.</summary>
static class PictureStage
{
    /// <summary>Adds a picture in English and in Korean.</summary>
    public static void Add(string name, Action stage)
    {
        Pictures.AddStaged(name, () => Begin(Language.enUS, stage));
        Pictures.AddStaged(name + ".ko", () => Begin(Language.koKR, stage));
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

    /// <summary>Shows a scene over the picture in motion that the game brings for it.</summary>
    public static T Show<T>(SceneControl.SCENE_TYPE type) where T : SceneView
    {
        VideoControl.Instance!.StartVideoPlayer();
        string movie = type == SceneControl.SCENE_TYPE.Title ? "title" : "main";
        VideoControl.Instance.GetNextMediaPlayer.OpenVideoFromFile(true, $"video/{movie}_24.webm", true);
        T view = Templates.Make(Scenes.Folder + SceneControl.SceneName[(int)type])!.Get<T>()!;
        foreach (Canvas canvas in view.Canvases ?? [])
            canvas.Camera = _2DSystem.Camera;

        return view;
    }

    /// <summary>A group's packaged emblem, for whatever shows a picture that was downloaded.</summary>
    public static WWWFile.DownloadPath Emblem(int group) =>
        new(WWWFile.TYPE.Texture, $"groups/{group}.png?b=1", $"{EmblemInfo.PATH_INSTALL_FOLDER}{group}.i.bytes", "b=1");

    /// <summary>Pictures come from files.</summary>
    sealed class FileLoads : Component, IEachFrame
    {
        public void EachFrame() => WWWFile.Update();
    }
}
