/*
 * Builds the lasting root object with its services, cameras and canvases. Register files Build
 * under the first scene's path when the module loads. Build makes the cameras from back to front
 * and then adds the canvases through AddSheet, whose order numbers decide what covers what. Other
 * classes find some of these objects by path, so names and nesting can't be changed here alone.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Messages;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;

namespace Glimmerix.App;

/// <summary>
/// The object "Game", which is part of the first scene and stays in all others. It has the start-up, the cameras, and the canvases in front
/// of and behind the scenes.
/// </summary>
static class GameTemplate
{
    /// <summary>The layer of objects that are shown by the cameras in front of and behind the scenes, but not by a scene's own.</summary>
    public const int SystemLayer = 30;

    /// <summary>The layer of objects that only the viewer of live-theme cards shows.</summary>
    public const int ViewerLayer = 29;

    /// <summary>
    /// All bits except 29 and 30, which is 0x9FFFFFFF. Scene cameras thus show neither the system's
    /// objects nor those of the card viewer.
    /// </summary>
    const int SceneLayers = ~(1 << SystemLayer | 1 << ViewerLayer);
    /// <summary>
    /// Canvas orders, with higher ones in front. The afterimages at 19 lie just below the popups at
    /// 20, while the popups' own afterimages at 26 lie above them and the pages. Locks at 70 cover
    /// everything else.
    /// </summary>
    const int Background = 0, TopBar = 10, Afterimages = 19, Popups = 20, Pages = 25, PopupAfterimages = 26, Banners = 27, Fades = 30,
        Busy = 40, Toasts = 50, Foremost = 60, Locks = 70;

    /// <summary>
    /// The runtime calls this by itself before other code of the module is used, so no start-up
    /// code has to register the template.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[0], Build);

    internal static SceneObject Build()
    {
        var game = new SceneObject(SceneControl.SceneName[0]) { Layer = SystemLayer };
        game.Add<SystemBridgeComponent>();
        game.Add<CoroutineTaskManager>();
        game.Add<ScreenResolutionChecker>();
        game.Add<ForceAwakeView>();
        game.Add<FocusRing>();
        new SceneObject("GoogleMobileAds", game.Transform).Add<GoogleMobileAdsScript>();
        game.Add<NotifyControl>();

        // The lowest depth, so it draws first. It is the only camera given a clear colour here,
        // and the others draw over its picture.
        Camera behind = AddCamera(game, "BackgroundCamera", -10, 1 << SystemLayer);
        (behind.Clear, behind.ClearColor) = (CameraClear.Color, new Color32(0x0C, 0x10, 0x34));
        _2DSystem flat = new SceneObject("2DSystem", game.Transform).Add<_2DSystem>();
        flat.camera = AddCamera(flat.Object, "Camera", 0, SceneLayers);
        SceneObject kit = AddCamera(game, "MainUICamera", 1, SceneLayers).Object;
        // Starts switched off; Startup receives its UICamera below. While it is off, only the
        // camera at depth 0 draws the scene layers.
        kit.Active = false;
        // Its range reaches equally far behind and in front of it, from -Fade.Nearest to
        // Fade.Nearest.
        Camera front = AddCamera(game, "ForegroundCamera", 10, 1 << SystemLayer);
        (front.Near, front.Far) = (-Fade.Nearest, Fade.Nearest);

        SceneObject backdrop = AddSheet(game, "BackgroundSystemCanvas", behind, Background);
        AddVideo(backdrop);
        AddTitlePicture(backdrop);
        // TopViewControl looks for "ForegroundSystemCanvas/Layout/TopView". Renaming this canvas
        // or the inner "Layout" would leave it without its view.
        AddSheet(game, "ForegroundSystemCanvas", front, TopBar).With(TopBarTemplate.Build());

        AddSheet(game, "AfterimageCanvas", front, Afterimages).With(OverlayTemplates.Afterimage(hasPopups: false));

        // Made before the popups because PopupRoot needs its canvas. Its place in front comes from
        // its order of 60, not from this position in the code.
        SceneObject foremost = AddSheet(game, "ForemostCanvas", front, Foremost);
        SceneObject popups = Fill("PopupRoot", AddSheet(game, "PopupCanvas", front, Popups));
        SpritesComponent cash = Widgets.Sprites(popups, [.. GoodsArt.Currencies.Select(static name => Pieces.GoodSprite(name))]);
        // The negative margins stretch the shade 2000 units past each edge of the popup root.
        Image night = Pieces.Picture("Night", null, Palette.Blind).Filling(-2000, -2000, -2000, -2000);
        // Makes the shade transparent at once, so that the screen isn't dark before a popup opens.
        night.FadeAlpha(0, 0);
        night.Object.Add(new Night { shade = night });
        popups.With(night).Add(new PopupRoot { foremostCanvas = foremost.Add<Canvas>(), cashSprites = cash });

        AddSheet(game, "WebviewCanvas", front, Pages).With(WebviewView.Build());
        AddSheet(game, "PopupAfterimageCanvas", front, PopupAfterimages).With(OverlayTemplates.Afterimage(hasPopups: true));
        AddSheet(game, "NoticeCanvas", front, Banners).With(NoticeTemplates.Ticker(), NoticeTemplates.Banners());
        AddSheet(game, "FadeCanvas", front, Fades).With(OverlayTemplates.Fade());
        AddSheet(game, "BusyCanvas", front, Busy).With(OverlayTemplates.Busy());
        AddSheet(game, "ToastCanvas", front, Toasts).With(OverlayTemplates.Toast());
        AddSheet(game, "LockCanvas", front, Locks).With(OverlayTemplates.Wait());

        // Added at the end, when the cameras and canvases exist. The UICamera goes on the object
        // that is still inactive.
        game.Add(new Startup { MainUICamera = kit.Add(new UICamera { ManualWidth = 1136, ManualHeight = 640 }) });
        return game;
    }

    /// <summary>
    /// The mask has one bit for each layer: 1 &lt;&lt; SystemLayer shows layer 30 alone.
    /// </summary>
    static Camera AddCamera(SceneObject parent, string name, float depth, int layers) =>
        new SceneObject(name, parent.Transform).Add(new Camera { Depth = depth, CullingMask = layers });

    /// <summary>Adds a canvas over the whole screen. Returns its object "Layout", to which everything in it is added.</summary>
    static SceneObject AddSheet(SceneObject game, string name, Camera camera, int order)
    {
        var sheet = SceneObject.WithRect(name, game.Transform);
        sheet.Add(new Canvas { Camera = camera, Order = order });
        // Callers get the inner object, not the canvas, so what they add lies one level deeper in
        // every path.
        return Fill("Layout", sheet);
    }

    /// <summary>
    /// WithRect gives the object its rectangle, so Rect can be used here without a check.
    /// </summary>
    static SceneObject Fill(string name, SceneObject parent)
    {
        var made = SceneObject.WithRect(name, parent.Transform);
        made.Rect!.Fill();
        return made;
    }

    static void AddTitlePicture(SceneObject layout)
    {
        SceneObject picture = Fill("Background", layout);
        // Hidden until ShowBackgroundImage. ForceAwakeView on the root wakes inactive views too,
        // so this one is set up all the same.
        picture.Active = false;
        picture.Add(new BackgroundImage { backgroundRawImage = Fill("Image", picture).Add(new RawImage { Touchable = false }) });
    }

    /// <summary>
    /// Both players lie below "Display", so hiding that one object hides whichever is playing.
    /// </summary>
    static void AddVideo(SceneObject layout)
    {
        SceneObject video = Fill("VideoPlayer", layout), display = Fill("Display", video);
        video.Add(new VideoControl { display = display, mediaPlayer = [AddPlayer("Player1"), AddPlayer("Player2")] });

        MediaPlayer AddPlayer(string name)
        {
            SceneObject player = Fill(name, display), picture = SceneObject.WithRect("Picture", player.Transform);
            // Disabled at first, so a player without a film draws nothing, and untouchable, so it
            // doesn't catch touches.
            RawImage image = picture.Add(new RawImage { Enabled = false, Touchable = false });
            return player.Add(new MediaPlayer { Picture = image, Loops = true, IsMuted = true });
        }
    }
}
