using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>
/// Plays a video, once or in a loop. If there is a template with the name of a packaged video, the video is drawn by that template's clips,
/// so it is sharp at any size. All others are a <see cref="Film"/>.
/// </summary>
public sealed class MediaPlayer : Component, IEachFrame
{
    SceneObject? drawn;
    Film? film;
    bool isReady, isFinished;
    (Vector2 Area, bool Covers)? frame;

    /// <summary>Shows the video. If it is null, <see cref="Texture"/> can be used for a material.</summary>
    public RawImage? Picture { get; init; }

    /// <summary>The current picture, in the video's own proportions. Each video has a new texture.</summary>
    public Texture? Texture => film?.Texture;

    /// <summary>Whether the video repeats. A change applies when a video starts, so it can still be set right after opening one.</summary>
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }

    /// <summary>Raised when the first picture of a newly opened video can be shown.</summary>
    public event Action<MediaPlayer>? FirstFrameReady;

    /// <summary>Raised when a video that doesn't loop has ended. Its last picture stays visible.</summary>
    public event Action<MediaPlayer>? Finished;

    /// <summary>Raised when the opened video can't be shown: its file is damaged, or there is no program to decode it.</summary>
    public event Action<MediaPlayer>? Failed;

    /// <summary>Whether a video is open, playing or not.</summary>
    public bool IsOpened => drawn.IsAlive() || film != null;
    public bool IsPlaying { get; private set; }

    /// <summary>Whether the first picture of the file is being read, after opening or rewinding.</summary>
    internal bool IsStarting => film is { IsStarting: true };

    /// <summary>The time since the video's start, in seconds.</summary>
    public double Position => film?.Position ?? 0;

    /// <summary>Makes a player whose picture fits into this size. If <paramref name="covers"/> is set, it fills it and is cut.</summary>
    public static MediaPlayer Make(float width, float height, bool covers = false)
    {
        var box = SceneObject.WithRect("Video");
        box.Rect!.Resize(width, height);
        if (covers)
            box.Add<RectMask>();

        RawImage picture = SceneObject.WithRect("Picture", box.Transform).Add(new RawImage { Enabled = false, Touchable = false });
        return box.Add(new MediaPlayer { Picture = picture, frame = (new Vector2(width, height), covers) });
    }

    /// <param name="path">Absolute, or in the packaged folder or else that of stored files.</param>
    public void OpenVideoFromFile(bool packaged, string path, bool autoPlay)
    {
        CloseVideo();
        if (packaged && Templates.Make(path, Transform) is { } made)
            drawn = made;
        else
            film = new Film(Path.Combine(packaged ? AppPaths.Packaged : AppPaths.Persistent, path));

        Switch(autoPlay);
    }

    /// <summary>Continues the video, or starts it again if it has ended.</summary>
    public void Play()
    {
        if (isFinished)
            Rewind();
        Switch(true);
    }

    public void Pause() => Switch(false);

    /// <summary>Goes back to the first picture. Until that has been read, the current one stays visible.</summary>
    public void Rewind()
    {
        foreach (ClipPlayer clips in Clips)
            clips.Rewind();
        film?.Rewind();
        isFinished = false;
    }

    public void Stop()
    {
        Pause();
        Rewind();
    }

    public void CloseVideo()
    {
        Stop();
        drawn.Live()?.Destroy();
        film?.Dispose();
        drawn = null;
        film = null;
        isReady = false;
        if (Picture.IsAlive())
            (Picture.Texture, Picture.Enabled) = (null, false);
    }

    /// <summary>Enlarges the picture so that it covers an area. It may extend beyond it.</summary>
    public void Cover(Vector2 area) => Frame(area, covers: true);

    public void EachFrame()
    {
        if (drawn.IsAlive() && !isReady)
            TellReady();
        if (film is null || isFinished)
            return;

        switch (film.Advance(IsPlaying, Loops, IsMuted))
        {
            case Film.Step.FirstPicture when !isReady:
                TellReady();
                break;
            case Film.Step.End:
                Pause();
                isFinished = true;
                Finished?.Invoke(this);
                break;
            case Film.Step.Failure:
                CloseVideo();
                Failed?.Invoke(this);
                break;
        }
    }

    // Without this, the sound would continue while the picture stands still.
    protected override void Disabling() => film?.Silence();
    protected override void Destroying() => CloseVideo();

    void TellReady()
    {
        isReady = true;
        if (Picture.IsAlive())
            (Picture.Texture, Picture.Enabled) = (Texture, Texture != null);
        if (frame is var (area, covers))
            Frame(area, covers);
        FirstFrameReady?.Invoke(this);
    }

    void Frame(Vector2 area, bool covers)
    {
        frame = (area, covers);
        if (Texture is null || !Picture.IsAlive())
            return;

        Vector2 size = new(Texture.Width, Texture.Height), scale = area / size;
        Picture.Object.Rect!.SizeDelta = size * (covers ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y));
    }

    void Switch(bool plays)
    {
        IsPlaying = plays;
        if (!plays)
            film?.Silence();

        foreach (ClipPlayer clips in Clips)
            foreach (ClipState clip in clips.States)
                clip.Speed = plays ? 1 : 0;
    }

    IEnumerable<ClipPlayer> Clips => drawn.Live()?.GetAllInTree<ClipPlayer>() ?? [];
}
