/*
 * Lays a card out in full size and switches between the plain card, a video in its frame and a
 * large picture. Register builds the scene once per popup, OnAwake connects the player and the
 * play button, and OnBuild loads what Params names. ShowVideo switches between film and play
 * button; ShowZoom swaps the card for the large picture once that has loaded. If both a video path
 * and a picture are given, the video wins and the picture serves as its preview.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>A card in full size. A video plays within its frame. A large picture replaces the card; a touch closes it.</summary>
public sealed class CardPortraitPopup : Popup<CardPortraitPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params cardLargeParam;

        /// <summary>The picture that is shown until the video plays, or the large picture if there is no video.</summary>
        public WWWFile.DownloadPath? secondImgPath;

        /// <summary>
        /// Used only for the large picture, so they have no effect if there is a video.
        /// </summary>
        public WWWFile.DownloadPath? secondFramePath, secondArtistPath, secondThemePath;

        /// <summary>Null if there is no video.</summary>
        public string? videoPath;

        public bool videoSoundOn;
        /// <summary>
        /// The play button does nothing else than call this. The receiver has to call PlayVideo if
        /// the video may start.
        /// </summary>
        public Action<CardPortraitPopup>? onClickPlayVideo;
    }

    /// <summary>
    /// Applies to both the card and the large picture, so that one covers the same area as the
    /// other.
    /// </summary>
    const float Scale = 1.72f;

    static readonly Vector2 size = CardPieces.LargeSize;

    readonly CardLargeView card = CardPieces.Large(Scale);
    readonly MediaPlayer mediaPlayer = MediaPlayer.Make(size.X, size.Y);
    readonly RawImage secondPhoto = Raw("SecondPhoto"), zoomPhoto = Raw("Photo"), zoomFrame = Raw("Frame");
    readonly RawImage zoomThemeName = Raw("ThemeName"), zoomArtistName = Raw("ArtistName");
    readonly Button btnPlayVideo = Buttons.Round("i-play", 88, Palette.Paper, iconSize: 44).Named("BtnPlayVideo");
    /// <summary>
    /// Set by the template in Register, not by the constructor.
    /// </summary>
    SceneObject zoom = null!, zoomEffect = null!, zoomBack = null!;

    /// <summary>
    /// CardPortraitAssist polls this to know how long to hold the music back, so it has to turn
    /// false on each way a playback ends.
    /// </summary>
    public bool IsVideoPlaying { get; private set; }

    public void PlayVideo()
    {
        ShowVideo(true);
        // A video that has finished starts again from its beginning.
        mediaPlayer.Rewind();
        mediaPlayer.Play();
    }

    protected override void OnAwake()
    {
        // The end and a failure are treated alike: the film disappears and the card is visible
        // again.
        mediaPlayer.Finished += _ => ShowVideo(false);
        mediaPlayer.Failed += _ => ShowVideo(false);
        btnPlayVideo.Clicked += ViewPieces.Pressing(() => Shown.onClickPlayVideo?.Invoke(this));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        card.Refresh(p.cardLargeParam);
        card.ShowReflection();
        // The large picture stays hidden until ShowZoom. A popup without a second picture never
        // gets there and keeps the plain card.
        zoom.Active = zoomBack.Active = false;
        if (p.videoPath != null)
        {
            secondPhoto.ShowFitted(p.secondImgPath, size);
            mediaPlayer.IsMuted = !p.videoSoundOn;
            // Only opened here; playing waits for the button.
            mediaPlayer.OpenVideoFromFile(packaged: false, p.videoPath, autoPlay: false);
        }
        else if (p.secondImgPath != null)
        {
            // The plain card stays until the picture is loaded, and if it can't be loaded.
            zoomFrame.ShowFitted(p.secondFramePath, size + new Vector2(28),
                _ => zoomPhoto.ShowFitted(p.secondImgPath, new Vector2(size.Y), ShowZoom));
            zoomThemeName.ShowFitted(p.secondThemePath, new Vector2(96, 24));
            zoomArtistName.ShowFitted(p.secondArtistPath, new Vector2(130, 28));
        }

        // Has to follow the opening of the video, because the play button is shown only if the
        // player has one open.
        ShowVideo(false);
    }

    protected override void OnClose()
    {
        mediaPlayer.CloseVideo();
        // Set directly, so that a popup closed in the middle of a video also stops holding the
        // music back.
        IsVideoPlaying = false;
    }

    /// <summary>
    /// Runs after the frame's loading callback has started the photo and the photo has reported
    /// back. The popup may have been closed in the meantime, so that is checked too.
    /// </summary>
    void ShowZoom(bool isLoaded)
    {
        if (!isLoaded || !IsOpened)
            return;

        zoom.Active = zoomBack.Active = true;
        // The card's own buttons go with it. From here a touch on the picture or the back button
        // closes the popup, both through OnX.
        card.Object.Active = btnOk!.gameObject!.Active = BtnXVisible = false;
        zoomEffect.Active = Shown.cardLargeParam.isRCard;
    }

    void ShowVideo(bool isPlaying)
    {
        IsVideoPlaying = isPlaying;
        // Without an open video, as for a card with a large picture, the button stays hidden.
        btnPlayVideo.Object.Active = !isPlaying && mediaPlayer.IsOpened;
        mediaPlayer.Picture!.Object.Active = isPlaying;
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardPortraitPopup>("Custom/Popup_Card_PortraitView", static () =>
    {
        var popup = new CardPortraitPopup();
        SceneObject film = Window(popup.secondPhoto, popup.mediaPlayer);
        popup.card.photo.Transform.Parent!.Object.With(film);
        // Places the film directly after the card's photo among its siblings, so it covers the
        // photo but not the parts of the card that follow.
        film.Transform.SiblingIndex = popup.card.photo.Transform.SiblingIndex + 1;
        popup.secondPhoto.Object.Active = false;

        popup.zoomArtistName.Color = Palette.Ink;
        popup.zoomEffect = Picture("Rays", CardArt.Rays, Color.Parse("FF7FA6")).Sized(560, 560).Object.Plays(Moves.RaysTurn);
        popup.zoom = Box("Zoom", popup.zoomEffect, Window(popup.zoomPhoto), popup.zoomFrame,
            popup.zoomArtistName.MiddleAt(0, 0, 62, 31), popup.zoomThemeName.MiddleAt(1, 0, -66, 31)).Sized(size.X, size.Y);
        // The zoom box is laid out in the card's unscaled size, so it needs the same scale as the
        // card.
        popup.zoom.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        popup.zoom.Add<TouchArea>();
        popup.zoom.Add(new Button { Clicked = popup.OnX });
        Button back = Buttons.Back().At(0, 1, 24, -22);
        popup.zoomBack = back;
        back.Clicked = popup.OnX;

        Label message = Text.Body(lines: 6, color: Palette.Paper).Filling();
        SceneObject messageBase = Box("MessageBase", message).Sized(290, 180).At(0, 0.5f, 36);
        SceneObject ok = Buttons.Make(ButtonLook.Primary.OnNight, width: 214, height: 64).Named("BtnOk").At(1, 0, -40, 40);
        SceneObject close = Buttons.Close().At(1, 1, -32, -24);
        SceneObject contents = Box("Contents", Spotlight.Light(420), popup.card, popup.zoom,
            popup.btnPlayVideo.MiddleAt(0.5f, 0.5f, 0, -96),
            messageBase, ok, close, back).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        // Reaches 2000 beyond each edge and takes touches, so that they don't get through to what
        // lies behind.
        Image blind = Picture("Blind", null, Palette.Night.WithAlpha(0.88f)).Filling(-2000, -2000, -2000, -2000);
        blind.Touchable = true;
        SceneObject root = Box("Popup_Card_PortraitView", blind, contents).Filling();
        (popup.contentsBase, popup.messageBase) = (new UICache(contents), new UICache(messageBase));
        popup.btnOk = new ButtonCache(ok);
        popup.btnX = new ButtonCache(close);
        popup.messageText = [message];
        return root.Add(popup);
    });

    /// <summary>Cuts pictures to the card's shape, inside its frame.</summary>
    static SceneObject Window(params ReadOnlySpan<SceneObject> pictures)
    {
        // Stays 3 inside the frame on each side. The shape only cuts the pictures and isn't drawn
        // itself.
        SceneObject window = Shape("Window", Shapes.Ticket(Bite.Large), Color.White).Filling(3, 3, 3, 3).Object.With(pictures);
        window.Add<ShapeMask>().ShowsShape = false;
        return window;
    }

    /// <summary>
    /// The pictures take no touches, which leaves them to the button on the zoom box.
    /// </summary>
    static RawImage Raw(string name) => SceneObject.WithRect(name).Add(new RawImage { Touchable = false });
}
