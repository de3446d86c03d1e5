/*
 * Shows either a photo or a video, depending on whether a video path was given. ShowPlaying sets
 * the buttons, the title and the playing flag together, and the play, stop and build steps go
 * through it. StopVideo is shared by the end of the video, the back key and the popup's own
 * buttons, and tells them whether there was something to stop. The size and angle of the picture
 * are worked out anew in LateFrame.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Shows a photo or a video as large as possible. A video starts with its button, plays once, and can be rotated.</summary>
public sealed class MusicInfoContentViewPopup : Popup<MusicInfoContentViewPopup.Params>, ILateFrame
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? photoPath;

        /// <summary>The file of the video.</summary>
        public string videoPath = "";
        public Action<MusicInfoContentViewPopup>? onClickPlayVideo;
    }

    /// <summary>The area into which the pictures are fitted.</summary>
    public required RectTransform room;
    public required RawImage photo;
    public required MediaPlayer videoPlayer;
    public required Button btnPlay, btnPause, btnRotate;
    public required SceneObject pauseIcon;

    bool isTurned;

    public bool IsVideoPlaying { get; private set; }

    /// <summary>Whether the video couldn't be played. The popup then closes by itself.</summary>
    public bool HasFailed { get; private set; }

    protected override void OnAwake()
    {
        btnPlay.Clicked += OnClickPlayVideo;
        btnPause.Clicked += OnClickPauseVideo;
        btnRotate.Clicked += OnClickRotateScreen;
        videoPlayer.Finished += _ => StopVideo();
        videoPlayer.Failed += _ =>
        {
            HasFailed = true;
            OnX();
        };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        videoPlayer.Object.Active = Shown.videoPath.Length > 0;
        if (videoPlayer.Object.Active)
            videoPlayer.OpenVideoFromFile(packaged: false, Shown.videoPath, autoPlay: false);
        else if (Shown.photoPath != null)
            URLsControl.SetCdnTexture(photo, Shown.photoPath, autoEnabled: true);
        ShowPlaying(false);
    }

    /// <summary>
    /// There are three looks. A photo has the X and the title; a waiting video has the play and OK
    /// buttons and the title, but no X; a playing video has the X, pause and rotate buttons and no
    /// title. Each change also undoes a rotation and hides the pause icon.
    /// </summary>
    void ShowPlaying(bool isPlaying)
    {
        bool isWaiting = videoPlayer.Object.Active && !isPlaying;
        (IsVideoPlaying, isTurned) = (isPlaying, false);
        BtnOkVisible = isWaiting;
        BtnXVisible = !isWaiting;
        btnPlay.Object.Active = isWaiting;
        btnPause.Object.Active = isPlaying;
        btnRotate.Object.Active = isPlaying;
        pauseIcon.Active = false;
        TitleVisible = !isPlaying;
    }

    void OnClickPlayVideo()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The flag has to be set before the callback below, because the opener's watch on the
        // music reads IsVideoPlaying.
        ShowPlaying(true);
        videoPlayer.Play();
        Shown.onClickPlayVideo?.Invoke(this);
    }

    /// <summary>
    /// The pause icon itself holds the paused state. IsVideoPlaying stays true during a pause, so
    /// closing still only stops the video.
    /// </summary>
    void OnClickPauseVideo()
    {
        pauseIcon.Active = !pauseIcon.Active;
        if (pauseIcon.Active)
            videoPlayer.Pause();
        else
            videoPlayer.Play();
    }

    void OnClickRotateScreen()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        isTurned = !isTurned;
    }

    // While a video plays, closing the popup only stops the video.

    protected override string XSound => IsVideoPlaying ? "" : base.XSound;
    protected override bool OnClickOverride(SceneObject? go) => !StopVideo();

    public override void OnBack()
    {
        if (!StopVideo())
            base.OnBack();
    }

    bool StopVideo()
    {
        if (!IsVideoPlaying)
            return false;

        videoPlayer.Stop();
        ShowPlaying(false);
        return true;
    }

    protected override void OnClose()
    {
        // The flag is cleared here too, so that a watch on IsVideoPlaying doesn't take a closed
        // popup for a playing one.
        IsVideoPlaying = false;
        TurnPage();
        videoPlayer.CloseVideo();
    }

    /// <summary>
    /// Fitting is repeated because a texture may arrive after the popup was built; until then Fit
    /// leaves the picture alone.
    /// </summary>
    public void LateFrame()
    {
        Fit(photo, isTurned: false);
        Fit(videoPlayer.Picture!, isTurned);
    }

    void Fit(RawImage picture, bool isTurned)
    {
        if (picture.Texture is not { } texture)
            return;

        // A turned picture has the room's height for its width, so the two sides are swapped. With
        // a room of 1000 x 600, a video of 1080 x 1920 is scaled by 0.3125 to 337.5 x 600. Turned,
        // it is fitted into 600 x 1000, scaled by about 0.52 to 562.5 x 1000.
        Vector2 size = new(texture.Width, texture.Height), free = isTurned ? new(room.Size.Y, room.Size.X) : room.Size;
        picture.Object.Rect!.SizeDelta = size * Math.Min(free.X / size.X, free.Y / size.Y);
        picture.Transform.LocalAngle = isTurned ? 90 : 0;
    }
}
