/*
 * Draws the large card and plays its video with two players that swap roles. Refresh opens a new
 * file in loadingPlayer while playingPlayer keeps supplying the visible picture. On a first frame,
 * TakeOver swaps them, gives the image the new texture and closes the old video. A failure or a
 * missing file leads straight to the callback instead.
 */
using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>
/// The large card, with the member's name, and the theme's video behind the member. A new video is loaded invisibly, and replaces the old
/// one with its first picture.
/// </summary>
public sealed class LiveThemeCardLargeView : LiveThemeCardView
{
    public new sealed class Params : LiveThemeCardView.Params
    {
        public WWWFile.DownloadPath? artistPath;

        /// <summary>The video file. Empty if there is none.</summary>
        public string backgroundViedeoPath = "";
    }

    readonly RawImage video = Raw("Video"), artistName = Raw("ArtistName");
    readonly Image artistNameBackground = Picture("Plate", LiveCardArt.Plate);

    /// <summary>
    /// PlayerA and PlayerB trade these roles at each takeover, so neither field stays with one
    /// object. Both therefore need the same event handlers.
    /// </summary>
    MediaPlayer playingPlayer = null!, loadingPlayer = null!;
    /// <summary>
    /// Replaced by each Refresh, with null if that brings no callback.
    /// </summary>
    Action? videoLoaded;

    protected override Vector2 Size => CardPieces.LargeSize;

    public static LiveThemeCardLargeView Make(float scale)
    {
        var view = new LiveThemeCardLargeView();
        Vector2 drawn = LiveCardArt.Around(view.Size), name = LiveCardArt.NamePlace, signature = LiveCardArt.SignaturePlace;
        SceneObject window = Shape("Window", Shapes.Ticket(Bite.Large), Color.White).Filling(3, 3, 3, 3).Object.With(view.video.Filling());
        // The white shape only cuts the video to the ticket's outline and isn't drawn itself.
        window.Add<ShapeMask>().ShowsShape = false;
        (view.playingPlayer, view.loadingPlayer) = (Player("PlayerA"), Player("PlayerB"));
        view.artistNameBackground.Object.Active = false;
        return view.Assemble(scale,
            window, view.playingPlayer, view.loadingPlayer, view.photo, view.artistNameBackground.Sized(drawn.X, drawn.Y),
            view.artistName.MiddleAt(0.5f, 0.5f, name.X, name.Y), view.signature.MiddleAt(0.5f, 0.5f, signature.X, signature.Y),
            view.frame).Add(view);

        MediaPlayer Player(string called)
        {
            MediaPlayer player = SceneObject.WithRect(called).Add(new MediaPlayer { Loops = true, IsMuted = true });
            player.FirstFrameReady += _ => view.TakeOver();
            player.Failed += _ => view.TellLoaded();
            return player;
        }
    }

    /// <param name="callback">Called when the video is visible, or can't be played. A card without a video doesn't call it.</param>
    public void Refresh(Params p, Action? callback = null)
    {
        videoLoaded = callback;
        Show(p, LiveCardArt.Frame, LiveCardArt.Place, LiveCardArt.SignatureSize);
        // Hidden before the name is requested, or the last card's plate would stay until
        // ShowFitted reports on the new one.
        artistNameBackground.Object.Active = false;
        artistName.ShowFitted(p.artistPath, LiveCardArt.NameSize, isLoaded => artistNameBackground.Object.Active = isLoaded);

        bool hasFile = File.Exists(p.backgroundViedeoPath);
        // The old picture stays until the new video's first frame. Before any video has played
        // there is no texture, and the image stays hidden.
        video.Object.Active = hasFile && video.Texture != null;
        if (hasFile)
        {
            // A card without a file may have paused the old video, which is visible again until
            // the takeover.
            playingPlayer.Play();
            loadingPlayer.OpenVideoFromFile(packaged: false, p.backgroundViedeoPath, autoPlay: true);
            return;
        }

        playingPlayer.Pause();
        // Drops a video that is still loading, whose first frame would otherwise appear on a card
        // without one.
        loadingPlayer.CloseVideo();
        // A named but missing file counts as unplayable, so that a waiting LiveThemeCardGetPopup
        // still appears.
        if (p.backgroundViedeoPath.Length > 0)
            TellLoaded();
    }

    void TakeOver()
    {
        (playingPlayer, loadingPlayer) = (loadingPlayer, playingPlayer);
        (video.Texture, video.Object.Active) = (playingPlayer.Texture, true);
        // After the swap this is the old player. It is closed only once the image has the new
        // texture.
        loadingPlayer.CloseVideo();
        TellLoaded();
    }

    void TellLoaded() => videoLoaded?.Invoke();
}
