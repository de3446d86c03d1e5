using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>
/// Runs the card in 3D and the videos on its face: the theme's loop behind the member, and the live photo that takes the whole face
/// for one run. Two players take turns, so that a new video shows only once it has a picture. It lives below "Game".
/// </summary>
public sealed class LiveThemeCanvasControl : Component
{
    /// <summary>The picture stays this long after a live photo was started, so that no stale frame is seen.</summary>
    const float LivePhotoDelay = 0.1f;

    static LiveThemeCanvasControl? instance;

    MediaPlayer current = null!, next = null!;
    LiveThemeCanvas.Params? shown;
    Action<bool>? loadedCallback;
    Action? finishCallback;
    Wait.Data? uncovering;

    /// <summary>Whether the loop has made way for the live photo, and waits in the other player.</summary>
    bool isLoopWaiting;

    public static LiveThemeCanvasControl Instance => instance = instance.Live() ?? Make();

    public LiveThemeCanvas LiveThemeCanvas { get; private set; } = null!;

    /// <summary>The player whose picture is on the card.</summary>
    public MediaPlayer CurrentMediaPlayer => current;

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
        (control.current, control.next) = (Player("Player0"), Player("Player1"));
        return new SceneObject("LiveTheme3D").With(control.LiveThemeCanvas, control.current, control.next).Add(control);

        MediaPlayer Player(string name)
        {
            MediaPlayer player = new SceneObject(name).Add<MediaPlayer>();
            player.FirstFrameReady += _ => control.OnFirstFrame();
            player.Finished += _ => control.finishCallback?.Invoke();
            player.Failed += _ => control.Fail();
            return player;
        }
    }, World.FindRoot(SceneControl.SceneName[0])?.Transform).Get<LiveThemeCanvasControl>()!;

    protected override void WakeUp() => Object.SetLayerOfTree(GameTemplate.ViewerLayer);

    void Show(LiveThemeCanvas.Params p, Action<bool> loaded)
    {
        EndLivePhoto();
        (shown, loadedCallback) = (p, loaded);
        LiveThemeCanvas.SetLiveThemeCard(p);
        if (HasLoop)
        {
            VideoPlay(p.Card.backgroundViedeoPath, isVideoSound: false, isBackground: true);
        }
        else if (p.LivePhoto is { } photo)
        {
            VideoPlay(photo.File, photo.IsVideoSound, isBackground: false);
        }
        else
        {
            CloseVideos();
            TellShown();
        }
    }

    void VideoPlay(string file, bool isVideoSound, bool isBackground)
    {
        if (!File.Exists(file))
        {
            Fail();
            return;
        }

        next.OpenVideoFromFile(false, file, autoPlay: false);
        (next.Loops, next.IsMuted) = (isBackground, !isVideoSound);
    }

    void OnFirstFrame()
    {
        isLoopWaiting = HasLoop && !next.Loops;
        Swap();
        if (!isLoopWaiting)
            next.CloseVideo();

        if (current.Loops)
            current.Play();
        else if (finishCallback != null)
            StartLivePhoto();
        TellShown();
    }

    void PlayLivePhoto(Action finished)
    {
        if (shown?.LivePhoto is not { } photo)
        {
            finished();
            return;
        }

        finishCallback = finished;
        LiveThemeCanvas.Torque.Reset();
        if (HasLoop)
            VideoPlay(photo.File, photo.IsVideoSound, isBackground: false);
        else if (!next.HasControl)
            StartLivePhoto();
    }

    void StartLivePhoto()
    {
        current.Play();
        uncovering = Wait.Active(LivePhotoDelay, true, _ => LiveThemeCanvas.Card.Photo.IsHidden = true);
    }

    void EndLivePhoto()
    {
        if (finishCallback == null)
            return;

        Wait.Stop(uncovering);
        (finishCallback, LiveThemeCanvas.Card.Photo.IsHidden) = (null, false);
        if (!HasLoop)
        {
            current.Stop();
            return;
        }

        if (isLoopWaiting)
            Swap();
        isLoopWaiting = false;
        next.CloseVideo();

        // The live photo may have taken the place of a loop that was still loading.
        if (current.HasControl)
            current.Play();
        else
            VideoPlay(shown!.Card.backgroundViedeoPath, isVideoSound: false, isBackground: true);
    }

    void Swap()
    {
        current.Pause();
        (current, next) = (next, current);
        LiveThemeCanvas.Card.Video.Texture = current.Texture;
    }

    void TellShown()
    {
        LiveThemeCanvas.ShowLiveThemeCard();
        loadedCallback?.Invoke(true);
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
        (shown, loadedCallback, finishCallback, isLoopWaiting) = (null, null, null, false);
        CloseVideos();
        LiveThemeCanvas.HideLiveThemeCard();
    }

    void CloseVideos()
    {
        LiveThemeCanvas.Card.Video.Texture = null;
        current.CloseVideo();
        next.CloseVideo();
    }
}
