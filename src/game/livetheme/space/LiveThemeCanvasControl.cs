using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>
/// Controls the 3D card and the two videos on its face. One is the theme's loop behind the member. The other is the live photo, which
/// covers the whole face and plays once. Both are opened together with the card. Its object is below "Game".
/// </summary>
public sealed class LiveThemeCanvasControl : Component
{
    /// <summary>How long the picture stays after the live photo was started, so that no old frame is visible.</summary>
    const float LivePhotoDelay = 0.1f;

    static LiveThemeCanvasControl? instance;

    MediaPlayer loop = null!, livePhoto = null!;
    LiveThemeCanvas.Params? shown;
    Action<bool>? loadedCallback;

    /// <summary>Null unless the live photo plays or is about to.</summary>
    Action? finishCallback;
    Wait.Data? uncovering;

    public static LiveThemeCanvasControl Instance => instance = instance.Live() ?? Make();

    public LiveThemeCanvas LiveThemeCanvas { get; private set; } = null!;

    /// <summary>The player whose video is visible on the card.</summary>
    public MediaPlayer CurrentMediaPlayer => HasLoop && finishCallback == null ? loop : livePhoto;

    static LiveThemeCanvas Set => Instance.LiveThemeCanvas;
    bool HasLoop => shown?.Card.backgroundViedeoPath.Length > 0;

    /// <param name="screen">The image that shows the card.</param>
    public static void InitMedia(RawImage screen) => Set.Screen = screen;

    /// <param name="loaded">Gets true when the card is visible, false if its video can't be played. The player is told of that.</param>
    public static void SetLiveThemeCanvas(LiveThemeCanvas.Params p, Action<bool> loaded) => Instance.Show(p, loaded);

    /// <summary>Plays the live photo once.</summary>
    public static void PlayVideo(Action finished) => Instance.PlayLivePhoto(finished);

    /// <summary>Ends the live photo. The member's picture and the loop behind it return.</summary>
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
        string loopFile = p.Card.backgroundViedeoPath;
        string? photoFile = p.LivePhoto?.File;

        // All cards of a theme have the same loop. It continues when another card is shown.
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
        if (CurrentMediaPlayer.Texture != null || !CurrentMediaPlayer.IsOpened)
            ShowCard();
    }

    static void Open(MediaPlayer player, string? file, bool isMuted)
    {
        if (string.IsNullOrEmpty(file))
            player.CloseVideo();
        else
            player.OpenVideoFromFile(packaged: false, file, autoPlay: false);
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
        uncovering = Wait.Active(LivePhotoDelay, isUsingLock: true, _ => LiveThemeCanvas.Card.Photo.IsHidden = true);

        // The live photo may have been started before the loop had a picture.
        TellShown();
    }

    void EndLivePhoto()
    {
        if (finishCallback == null)
            return;

        Wait.Stop(uncovering);
        finishCallback = null;
        LiveThemeCanvas.Card.Photo.IsHidden = false;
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
        shown = null;
        loadedCallback = null;
        finishCallback = null;
        loop.CloseVideo();
        livePhoto.CloseVideo();
        LiveThemeCanvas.HideLiveThemeCard();
    }
}
