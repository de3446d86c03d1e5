/*
 * Builds the object tree of the play screen and registers that builder under the scene's path.
 * Build creates one renderer and one view, and each helper or template then returns a branch of
 * the tree while storing the parts that move or change later in fields of those two. The order
 * matters: the lanes must exist before the stage is built, and the lights come before the stage
 * because it takes their list.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Session;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The play screen, from the back to the front.</summary>
static class IngameTemplate
{
    /// <summary>
    /// The sorter has room for both batches when they are full: 256 notes and 96 bodies of 3 quads
    /// make 256 + 288 = 544 rectangles.
    /// </summary>
    const int MostNotes = 256, MostBodies = 96, BodyQuads = 3;

    /// <summary>
    /// The runtime calls this before other code of the module runs, so the scene can be found
    /// without an explicit call.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Ingame], Build);

    static SceneObject Build()
    {
        SceneObject root = KitPieces.Root(SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Ingame]);
        IngameLoadingAsyncResources? art = IngameLoadingScene.Datas.LoadedIngameResources.Live();

        // The test chart is played without a loading scene, so the atlases don't exist yet.
        if (art is null)
            root.With(art = IngameLoadingAsyncResources.Build());

        // One LaneFx for each channel from 0. They are made before the tree because StageTemplate
        // puts each lane's Ground on the road.
        var renderer = new IngameRenderer
        {
            Lanes = [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM).Select(channel => new LaneFx(channel, art.StageAtlas, art.HudAtlas))],
        };
        IngameView view = root.Add(new IngameView { Renderer = renderer });
        // Arguments are evaluated from left to right, so LightsTemplate has filled the lights by
        // the time StageTemplate reads them. The renderer joins its node only after all the
        // branches in it are built.
        root.With(
            KitPieces.Node("Renderer", 0, 0,
                Background(renderer, art.StageAtlas),
                LightsTemplate.Build(renderer, art.LightAtlas, out LightsTemplate.Level[] lights),
                StageTemplate.Build(renderer, art.StageAtlas, lights),
                view.fadeinoutPannel = Notes(renderer, art.NoteAtlas),
                HudTemplate.Build(view, art.HudAtlas),
                HudTemplate.Cards(renderer, art.Cards.Atlas),
                HudTemplate.Labels(view, art.LabelAtlas)).Add(renderer),
            view.ThemeBonus = ThemeBonusTemplate.Build(view, art.PopupAtlas, art.Cards.Atlas),
            Popups(view, art.PopupAtlas),
            Barrier(view));

        // Added last, when the templates above have already filled the view's fields.
        if (GameControl.IsMusicBattle)
            BattleHudTemplate.AddTo(view);
        return root;
    }

    /// <summary>
    /// The sky and the picture need different fits, and an IngameBackground has one screen type for
    /// all its pictures, so each gets its own component. The second one keeps the enum's default,
    /// Background.
    /// </summary>
    static UIPanel Background(IngameRenderer renderer, UIAtlas atlas)
    {
        renderer.BG = RoadPieces.Picture("BG");
        UIPanel panel = KitPieces.Panel("Background", PlayLayers.Background, renderer.BG, renderer.Sky = KitPieces.Sprite(atlas, "sky"));
        panel.Object.Add(new IngameBackground { background = [renderer.Sky.Transform], screentype = IngameBackground.ScreenType.GameOver });
        panel.Object.Add(new IngameBackground { background = [renderer.BG.Transform] });
        return panel;
    }

    static UIPanel Notes(IngameRenderer renderer, UIAtlas atlas)
    {
        UIPanel panel =
            RoadPieces.BusyPanel("Notes", PlayLayers.Notes, renderer.NoteBatchSorter = new SceneObject("Sorter").Add(new UIBatchSpriteSorter
            {
                Atlas = atlas, IsSorting = true, RectangleMaxNum = MostNotes + MostBodies * BodyQuads, ClippingSize = new Vector2(4000),
            }));
        // The names are in the atlas's own order, so an index into them is also an index into the
        // atlas's sprites.
        renderer.NoteBatchSprite = panel.Object.Add(new UIBatchSprite
        {
            Atlas = atlas, SpriteMaxCount = MostNotes, SpriteNames = [.. atlas.sprites.Select(static sprite => sprite.name)],
        });
        renderer.LineBatchPolySprite = panel.Object.Add(new UIBatchPolySprite
        {
            Atlas = atlas, SpriteMaxCount = MostBodies, QuadCapacity = BodyQuads, SpriteNames = [NoteArt.Plain],
        });

        // The window through which notes are visible. In battles, items move it.
        panel.clipRange = new Vector4(0, -80, 4000, 680);
        return panel;
    }

    static SceneObject Popups(IngameView view, UIAtlas atlas)
    {
        // Built first because the view keeps the countdown itself, while the node below takes its
        // object.
        view.PauseContinue = ResumeCountdown.Build();
        SceneObject popups = KitPieces.Node("Popups", 0, 0,
            view.PopupPaused = IngamePausedTemplate.Build(view), GameOverTemplate.Build(view, atlas), view.PauseContinue.gameObject!);
        view.PopupPanel = popups.Cached();
        return popups;
    }

    static SceneObject Barrier(IngameView view)
    {
        // Nothing hides it here, so it stays on until it is switched off through the view.
        SceneObject barrier = new SceneObject("WaitCollider").Add(new BoxCollider { Size = new Vector3(6000, 6000, 0) });
        view.WaitCollider = barrier.Cached();
        return barrier;
    }
}
