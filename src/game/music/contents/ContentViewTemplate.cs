/*
 * Builds the popup's scene objects in code and hands them to a MusicInfoContentViewPopup on the
 * root object. The popup gets its pieces through the fields set at the end of Build, so a new
 * piece that it has to control must be assigned there too. The dark background lies outside
 * Contents and therefore stays when only the contents are hidden.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The popup that shows a photo or video on a dark background, with a few buttons in its corners.</summary>
static class ContentViewTemplate
{
    /// <summary>
    /// The runtime calls this when the module is loaded, so no other code has to. It passes Build
    /// on without running it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<MusicInfoContentViewPopup>("Custom/Popup_MusicInfo_ContentView", Build);

    static SceneObject Build()
    {
        Image night = Pieces.Picture("Blind", null, Palette.Night).Filling(-2000, -2000, -2000, -2000);
        night.Touchable = true;
        RawImage photo = Picture("Photo"), film = Picture("Picture");
        // The player sits on the box around the film's picture, and without looping a video ends
        // instead of starting over.
        MediaPlayer player = Pieces.Box("Video", film).Filling().Add(new MediaPlayer { Picture = film, Loops = false });

        // A press anywhere on the picture pauses it.
        SceneObject paused = Pieces.Shape("Paused", Shapes.Pill, Palette.Blind).Sized(64, 64).At(0.5f, 0, 0, 24).Object
            .With(Pieces.Icon("i-pause", Palette.Paper, 36));
        SceneObject pause = Pieces.Box("BtnPause", paused).Filling(96, 0, 96);
        pause.Add<TouchArea>();
        // Has the size and place of the pause icon, so the two have to be moved together.
        Button play = Buttons.Round("i-play", 64, Palette.Marigold, iconSize: 36).Named("BtnPlay").At(0.5f, 0, 0, 24);
        Button turn = Buttons.Round("RotateLeft", 48, rim: Palette.Blue).Named("BtnRotate").At(1, 0, -24, 24);
        Button close = Buttons.Close().At(1, 1, -24, -24);
        // Shares the bottom right corner with the rotate button; they overlap if both are shown.
        TicketButton ok = Buttons.Make(ButtonLook.Secondary.OnNight).Named("BtnOk").At(1, 0, -24, 28);
        Label name = Text.Row(color: Palette.Paper, align: TextAlign.Center).Filling(16, 0, 16);
        SceneObject caption = Pieces.Shape("Caption", Shapes.Pill, Palette.Surface).Sized(260, 48).At(0, 0, 24, 28).Object.With(name);

        SceneObject contents = Pieces.Box("Contents", photo, player, pause, play, turn, close, ok, caption).Filling();
        SceneObject root = Pieces.Box("Popup_MusicInfo_ContentView", night, contents).Filling();
        return root.Add(new MusicInfoContentViewPopup
        {
            contentsBase = new UICache(contents), room = contents.Rect!, photo = photo, videoPlayer = player,
            titleBase = new UICache(caption), title = name,
            btnPlay = play, btnPause = pause.Add(new Button { Transition = ControlTransition.None }), pauseIcon = paused, btnRotate = turn,
            btnOk = new ButtonCache(ok.Object), btnX = new ButtonCache(close.Object),
        }).Object;
    }

    /// <summary>
    /// Starts disabled, so nothing is drawn until the picture is enabled, and leaves presses to the
    /// pause area.
    /// </summary>
    static RawImage Picture(string name) => SceneObject.WithRect(name).Add(new RawImage { Touchable = false, Enabled = false });
}
