using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>
/// Runs the card in 3D and the videos on its face: the theme's loop behind the member, and the live photo that takes the whole face
/// for one run. Both are opened with the card. It lives below "Game".
/// </summary>
public sealed class LiveThemeCanvasControl : Component
{
    /// <summary>The picture stays this long after a live photo was started, so that no stale frame is seen.</summary>
    const float LivePhotoDelay = 0.1f;

    static LiveThemeCanvasControl? instance;

    MediaPlayer loop = null!, livePhoto = null!;
    LiveThemeCanvas.Params? shown;
    Action<bool>? loadedCallback;

    /// <summary>None unless the live photo is due or plays.</summary>
    Action? finishCallback;
    Wait.Data? uncovering;

    public static LiveThemeCanvasControl Instance => instance = instance.Live() ?? Make();

    public LiveThemeCanvas LiveThemeCanvas { get; private set; } = null!;

    /// <summary>The player whose picture is on the card.</summary>
    public MediaPlayer CurrentMediaPlayer => HasLoop && finishCallback == null ? loop : livePhoto;

    static LiveThemeCanvas Set => Instance.LiveThemeCanvas;
    bool HasLoop => shown?.Card.backgroundViedeoPath.Length > 0;

    /// <param name="screen">Where the card is to be seen.</param>
    public static void InitMedia(RawImage screen) => Set.Screen = screen;

    /// <param name="loaded">Hears true when the card shows; false when its video can't be played, and the player was told so.</param>
    public static void SetLiveThemeCanvas(LiveThemeCanvas.Params p, Action<bool> loaded) => Instance.Show(p, loaded);

    /// <summary>Plays the live photo once.</summary>
    public static void PlayVideo(Action finished) => Instance.PlayLivePhoto(finished);

    /// <summary>Ends the live photo: the picture comes back, and so does the loop behind it.</summary>
    public static void CurrentVideoStop() => Instance.EndLivePhoto();

    public static void HideLiveThemeCanvas() => instance.Live()?.Hide();

    public static void ResetRotateCard() => Set.Torque.Reset();
    public static void SetPresentation(bool isPortrait) => Set.SetPresentation(isPortrait);
    public static void RotateAnimationPlay() => Set.AutoAnimPlay();
    public static void RefreshAura(int index, Color32 color) => Set.RefreshAura(index, color);
    public static void HideAura() => Set.HideAura();

    static LiveThemeCanvasControl Make() => Templates.Make(static () =>
    {
        var control = new LiveThemeCanvasControl { LiveThemeCanvas = LiveThemeCanvas.Make() };
        (control.loop, control.livePhoto) = (Player("Loop"), Player("LivePhoto"));
        return new SceneObject("LiveTheme3D").With(control.LiveThemeCanvas, control.loop, control.livePhoto).Add(control);

        MediaPlayer Player(string name)
        {
            MediaPlayer player = new SceneObject(name).Add<MediaPlayer>();
            player.FirstFrameReady += control.OnFirstFrame;
            player.Finished += _ => control.finishCallback?.Invoke();
            player.Failed += _ => control.Fail();
            return player;
        }
    }, World.FindRoot(SceneControl.SceneName[0])?.Transform).Get<LiveThemeCanvasControl>()!;

    protected override void WakeUp() => Object.SetLayerOfTree(GameTemplate.ViewerLayer);

    void Show(LiveThemeCanvas.Params p, Action<bool> loaded)
    {
        EndLivePhoto();
        (string loopFile, string? photoFile) = (p.Card.backgroundViedeoPath, p.LivePhoto?.File);

        // The cards of a theme share their loop, which goes on when one takes the other's place.
        bool isLoopOpen = HasLoop && shown!.Card.backgroundViedeoPath == loopFile;
        (shown, loadedCallback) = (p, loaded);
        LiveThemeCanvas.SetLiveThemeCard(p);
        if (HasLoop && !File.Exists(loopFile) || photoFile != null && !File.Exists(photoFile))
        {
            Fail();
            return;
        }

        if (!isLoopOpen)
            Open(loop, loopFile, isMuted: true);
        Open(livePhoto, photoFile, isMuted: p.LivePhoto is { IsVideoSound: false });
        loop.Loops = true;
        if (CurrentMediaPlayer.Texture != null || !CurrentMediaPlayer.HasControl)
            ShowCard();
    }

    static void Open(MediaPlayer player, string? file, bool isMuted)
    {
        if (string.IsNullOrEmpty(file))
            player.CloseVideo();
        else
            player.OpenVideoFromFile(false, file, autoPlay: false);
        player.IsMuted = isMuted;
    }

    void OnFirstFrame(MediaPlayer player)
    {
        if (player != CurrentMediaPlayer)
            return;

        if (finishCallback != null)
            StartLivePhoto();
        else
            ShowCard();
    }

    void ShowCard()
    {
        ShowLoop();
        TellShown();
    }

    void TellShown()
    {
        LiveThemeCanvas.ShowLiveThemeCard();
        loadedCallback?.Invoke(true);
    }

    void ShowLoop()
    {
        LiveThemeCanvas.Card.Video.Texture = loop.Texture;
        if (HasLoop)
            loop.Play();
    }

    void PlayLivePhoto(Action finished)
    {
        if (shown?.LivePhoto == null)
        {
            finished();
            return;
        }

        finishCallback = finished;
        LiveThemeCanvas.Torque.Reset();
        if (livePhoto.Texture != null)
            StartLivePhoto();
    }

    void StartLivePhoto()
    {
        loop.Pause();
        LiveThemeCanvas.Card.Video.Texture = livePhoto.Texture;
        livePhoto.Play();
        uncovering = Wait.Active(LivePhotoDelay, true, _ => LiveThemeCanvas.Card.Photo.IsHidden = true);

        // It may have been started before the loop had a picture.
        TellShown();
    }

    void EndLivePhoto()
    {
        if (finishCallback == null)
            return;

        Wait.Stop(uncovering);
        (finishCallback, LiveThemeCanvas.Card.Photo.IsHidden) = (null, false);
        livePhoto.Stop();
        ShowLoop();
    }

    void Fail()
    {
        Action<bool>? loaded = loadedCallback;
        Hide();
        ViewControl.OpenLiveThemeLivePhotoLoadFailPopup(() => loaded?.Invoke(false));
    }

    void Hide()
    {
        Wait.Stop(uncovering);
        (shown, loadedCallback, finishCallback) = (null, null, null);
        loop.CloseVideo();
        livePhoto.CloseVideo();
        LiveThemeCanvas.HideLiveThemeCard();
    }
}
